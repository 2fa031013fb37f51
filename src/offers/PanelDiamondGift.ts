import { db } from '../core/db.ts';
import { mgrSdk } from '../host/mgrSdk.ts';
import { PanelBase3D } from '../ui/PanelBase3D.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Button } from '../uikit/Button.ts';
import { Label } from '../uikit/Label.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { buy } from './FreeOffer.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    PanelDiamondGift: void;
  }
}

const CHEST = 202;

/** A chest of diamonds, for money. */
export class PanelDiamondGift extends withNodes(PanelBase3D, {
  CC_labelAmount: Label,
  CC_labelNotice: Label,
  CC_buttonBuy: Button,
  CC_buttonClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://adv/PanelDiamondGift';
  override readonly PANEL_NAME = '超值钻石礼包';
  override bOpenAndCloseAnim = true;

  override buildUi() {
    const { getCount = 0, costCount = 0 } = db.get_pay_db(CHEST) ?? {};
    this.labelAmount.text = getCount;
    if (mgrSdk.payNotice) this.labelNotice.text = mgrSdk.payNotice;
    this.buttonBuy.title = `${costCount}元购买`;
  }

  on_click_buttonBuy() {
    buy(CHEST);
  }

  on_click_buttonClose() {
    this.close();
  }
}
