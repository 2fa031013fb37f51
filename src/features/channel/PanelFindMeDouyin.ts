/*
 * Gives `WayBack` a single loader for the channel's picture, and leaves building and closing to
 * it.
 */
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { WayBack } from './WayBack.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFindMeDouyin: void;
  }
}

/** The way back in an app of short films. */
export class PanelFindMeDouyin extends withNodes(WayBack, {
  CC_buttonClose: ScaleButton,
  CC_loaderIcon: Loader,
}) {
  static override readonly sourceName = 'ui://channel/PanelFindMeDouyin';
  override readonly PANEL_NAME = '找到我抖音';

  /**
   * Without this override `WayBack` would get its own empty list, and the channel's picture would
   * not be shown.
   */
  protected override get pictures() {
    return [this.loaderIcon];
  }
}
