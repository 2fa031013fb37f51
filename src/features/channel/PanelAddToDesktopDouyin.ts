/*
 * Hands its one loader to `WayBack`, which fills it with the channel's picture and closes the
 * panel on a tap.
 */
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { WayBack } from './WayBack.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelAddToDesktopDouyin: void;
  }
}

/** How the game gets a place among the apps of the phone. */
export class PanelAddToDesktopDouyin extends withNodes(WayBack, {
  CC_buttonClose: ScaleButton,
  CC_loaderIcon: Loader,
}) {
  static override readonly sourceName = 'ui://channel/PanelAddToDesktopDouyin';
  override readonly PANEL_NAME = '抖音添加到桌面';

  /**
   * A getter, because `WayBack.buildUi` asks for the loaders only when it has a picture to put in.
   */
  protected override get pictures() {
    return [this.loaderIcon];
  }
}
