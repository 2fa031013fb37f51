import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { WayBack } from './WayBack.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFindMeWeixin: void;
  }
}

/** The way back from a list of small games that one pulls down. */
export class PanelFindMeWeixin extends withNodes(WayBack, {
  CC_buttonClose: ScaleButton,
  CC_loaderIcon1: Loader,
  CC_loaderIcon2: Loader,
}) {
  static override readonly sourceName = 'ui://channel/PanelFindMeWeixin';
  override readonly PANEL_NAME = '找到我微信';

  protected override get pictures() {
    return [this.loaderIcon1, this.loaderIcon2];
  }
}
