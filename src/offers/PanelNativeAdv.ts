import { cop_db } from '../core/cop_db.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Button } from '../uikit/Button.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { NATIVE, NativePanel } from './NativePanel.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    PanelNativeAdv: NativePanel['context'];
  }
}

/** An advertisement as a card in the middle of the screen. */
export class PanelNativeAdv extends withNodes(NativePanel, {
  ...NATIVE,
  CC_buttonClick: Button,
  CC_buttonPnlBig: ScaleButton,
  CC_buttonPnlScreen: ScaleButton,
  CC_buttonPnlSmall: ScaleButton,
}) {
  static override readonly sourceName = 'ui://adv/PanelNativeAdv';
  override readonly PANEL_NAME = '原生广告';
  override bOpenAndCloseAnim = true;
  protected override readonly rest = 0.05;

  override buildUi() {
    super.buildUi();
    // The larger the area, the more taps count.
    const { native_insert_mode: mode } = cop_db;
    this.buttonPnlBig.visible = mode === 2;
    this.buttonPnlScreen.visible = mode === 3;
    this.buttonPnlSmall.visible = mode === 4;
  }

  on_click_buttonClick() {
    this.report();
  }

  on_click_buttonPnlBig() {
    this.report();
  }

  on_click_buttonPnlScreen() {
    this.report();
  }

  on_click_buttonPnlSmall() {
    this.report();
  }

  on_click_buttonClose() {
    this.close();
  }
}
