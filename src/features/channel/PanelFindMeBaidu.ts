import { withNodes } from '../../ui/withNodes.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { WayBack } from './WayBack.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFindMeBaidu: void;
  }
}

/** The way back where the channel sends no picture of it. */
export class PanelFindMeBaidu extends withNodes(WayBack, { CC_buttonClose: ScaleButton }) {
  static override readonly sourceName = 'ui://channel/PanelFindMeBaidu';
  override readonly PANEL_NAME = '找到我百度';
}
