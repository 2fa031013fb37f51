/*
 * Gives `WayBack` two loaders to fill, and leaves building and closing to it.
 */
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { WayBack } from './WayBack.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFindMeToutiao: void;
  }
}

/** The way back in an app where it takes two steps. */
export class PanelFindMeToutiao extends withNodes(WayBack, {
  CC_buttonClose: ScaleButton,
  CC_loaderIcon1: Loader,
  CC_loaderIcon2: Loader,
}) {
  static override readonly sourceName = 'ui://channel/PanelFindMeToutiao';
  override readonly PANEL_NAME = '找到我头条';

  /**
   * Both loaders get the same `findmeImageUrl`, so one picture from the channel has to serve for
   * both places in the layout.
   */
  protected override get pictures() {
    return [this.loaderIcon1, this.loaderIcon2];
  }
}
