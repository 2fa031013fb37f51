import { withNodes } from '../ui/withNodes.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { DebugBase } from './DebugBase.ts';

/** An empty place for whatever one wants to try. */
export class DebugTest extends withNodes(DebugBase, { CC_btnClose: ScaleButton }) {
  static override readonly sourceName = 'ui://debug/DebugTest';
  override readonly PANEL_NAME = '测试测试';

  on_click_btnClose() {
    this.close();
  }
}
