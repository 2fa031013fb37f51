/** All that only testers see, in one piece that players never fetch. */
export { showDebugInfo } from './debugInfo.ts';
export { hideAllReferenceRects, hideReferenceRect, showReferenceRect } from './marks.ts';
export { MCPanelEngine } from './MCPanelEngine.ts';
export {
  closeNationBanner,
  closeNationInter,
  showNationBanner,
  showNationInter,
} from './nativeViews.ts';
export { showPickerDialog } from './picker.ts';
export { showPromptDialog } from './prompt.ts';
export { showMsgTip } from './showMsgTip.ts';
