import { PanelWarp } from './PanelWarp.ts';

/** Changes the screen at once. */
export class PanelWarpWithoutAnim extends PanelWarp {
  static override readonly sourceName = 'ui://base/PanelWarpWithoutAnim';
  override readonly PANEL_NAME = '切屏无动画';
  protected override readonly isOpaque = false;
}
