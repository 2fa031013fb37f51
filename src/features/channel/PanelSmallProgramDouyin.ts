/*
 * Lends `WayBack` one loader for the channel's picture; the base class does the rest.
 */
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { WayBack } from './WayBack.ts';

/**
 * Adds the panel's name to the shared `Panels` type; `void` says that it takes no data when it is
 * opened.
 */
declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelSmallProgramDouyin: void;
  }
}

/** Where small programs are to be found. */
export class PanelSmallProgramDouyin extends withNodes(WayBack, {
  CC_buttonClose: ScaleButton,
  CC_loaderIcon: Loader,
}) {
  static override readonly sourceName = 'ui://channel/PanelSmallProgramDouyin';
  override readonly PANEL_NAME = '抖音小程序';

  protected override get pictures() {
    return [this.loaderIcon];
  }
}
