import { cop_db } from '../core/cop_db.ts';
import { db } from '../core/db.ts';
import { BaseFacade } from '../economy/BaseFacade.ts';
import { mgrTip } from '../ui/tips/mgrTip.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Button } from '../uikit/Button.ts';
import { Label } from '../uikit/Label.ts';
import { Loader } from '../uikit/Loader.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { mgrAdv } from '../host/mgrAdv.ts';
import { mgrSdk } from '../host/mgrSdk.ts';
import { OFFER, VideoOffer } from './VideoOffer.ts';

/** The place of these dialogs in all remote lists. */
const PLACE = 0;

/** A currency: some for a video, or more for money. What is not to be had just now is hidden. */
export class FreeOffer extends withNodes(VideoOffer, {
  ...OFFER,
  CC_buttonClose: ScaleButton,
  CC_buttonAdGet: Button,
  CC_buttonBuy: Button,
  CC_imageAdYellowTag: Loader,
  CC_labelAmount: Label,
  CC_labelGoodAmount: Label,
  CC_labelPayNotice: Label,
  CC_comAd: UiNode,
  CC_comGood: UiNode,
}) {
  /** What the statistics call the gain, and the row of `pay_db` with the larger portion. */
  protected readonly reason: string = '';
  protected readonly payId: number = 0;

  override buildUi() {
    this.labelAmount.text = `x${mgrAdv.getAdvReward(this.advName).amount}`;
    this.comAd.visible = mgrAdv.checkActive(this.advName);
    this.comGood.visible = cop_db.isPayEnabled;
    const { getCount = 0, costCount = 0 } = db.get_pay_db(this.payId) ?? {};
    this.labelGoodAmount.text = getCount;
    this.buttonBuy.title = `${costCount}元购买`;

    this.labelPayNotice.text = this.comGood.visible ? mgrSdk.payNotice : '';
    this.buttonTextClose.visible = cop_db.video_ad_close_button === 1;
    this.buttonClose.visible = !this.buttonTextClose.visible;
    this.delayClose(this.buttonTextClose, this.buttonClose);
    this.adaptAdTag(this.imageAdYellowTag, PLACE);
    // Where there is no video, a tap on the dialog cannot play it.
    this.adaptAdRange(this.comAd.visible ? cop_db.video_touch_range_modes[PLACE] : 0);
    this.offer();
  }

  on_click_buttonAdGet() {
    this.watch();
  }

  on_click_buttonBuy() {
    buy(this.payId);
  }

  on_click_buttonClose() {
    this.decline(PLACE, () => this.close());
  }

  on_click_buttonTextClose() {
    this.on_click_buttonClose();
  }

  protected override getReward() {
    const { itemId, amount } = mgrAdv.getAdvReward(this.advName);
    this.close();
    BaseFacade.mItem.addItem(itemId, amount, this.reason);
    mgrTip.addGotItemTip(itemId, amount);
  }
}

/** Buys something for money, and shows the player what she got. */
export function buy(payId: number) {
  BaseFacade.mPay.buyGoods(payId, (isBought, goods = []) => {
    if (!isBought) return;
    for (const { itemId, count } of goods) mgrTip.addGotItemTip(itemId, count);
  });
}
