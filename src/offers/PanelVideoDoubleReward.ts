import type { Id } from '../core/BASE_MSG.ts';
import { cop_db } from '../core/cop_db.ts';
import { BASE_ITEM_ID } from '../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../economy/BaseFacade.ts';
import { mgrTip } from '../ui/tips/mgrTip.ts';
import type { Panels } from '../ui/Panels.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Button } from '../uikit/Button.ts';
import { Label } from '../uikit/Label.ts';
import { Loader } from '../uikit/Loader.ts';
import { Picture } from '../uikit/Picture.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { OFFER, VideoOffer } from './VideoOffer.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    PanelVideoDoubleReward: {
      advId: string;
      itemId: Id;
      amount: number;
      callback?(isDoubled: boolean): void;
    };
  }
}

/** Where remote lists keep what is for this dialog. */
const TAG = 6;
const RANGE = 6;
const QUESTION = 4;

/** Offers the same reward once more: see `mgrTip.doubleAdTip`. The caller gives it, and is called back once. */
export class PanelVideoDoubleReward extends withNodes(VideoOffer, {
  ...OFFER,
  CC_buttonClose: ScaleButton,
  CC_buttonClose2: ScaleButton,
  CC_buttonAdGet: Button,
  CC_imageAdYellowTag: Loader,
  CC_imageDiamondLeft: Picture,
  CC_imageDiamondRight: Picture,
  CC_imageGoldLeft: Picture,
  CC_imageGoldRight: Picture,
  CC_labelLeft: Label,
  CC_labelRight: Label,
}) {
  static override readonly sourceName = 'ui://adv/PanelVideoDoubleReward';
  override readonly PANEL_NAME = '广告双倍';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelVideoDoubleReward'];
  private isAnswered = false;

  protected override get advName() {
    return this.context.advId;
  }

  override buildUi() {
    const { itemId, amount } = this.context;
    const isDiamond = Number(itemId) === BASE_ITEM_ID.DIAMOND;
    for (const picture of [this.imageDiamondLeft, this.imageDiamondRight]) {
      picture.visible = isDiamond;
    }
    for (const picture of [this.imageGoldLeft, this.imageGoldRight]) picture.visible = !isDiamond;
    this.labelLeft.text = amount;
    this.labelRight.text = 2 * amount;

    this.adaptClose(this.buttonClose, this.buttonClose2);
    this.adaptAdTag(this.imageAdYellowTag, TAG);
    this.adaptAdRange(cop_db.video_touch_range_modes[RANGE]);
  }

  on_click_buttonAdGet() {
    this.watch();
  }

  on_click_buttonClose() {
    this.decline(QUESTION, () => this.answer(false));
  }

  on_click_buttonClose2() {
    this.on_click_buttonClose();
  }

  on_click_buttonTextClose() {
    this.on_click_buttonClose();
  }

  /** If the player said no before her video came, the caller gives nothing any more, and this does. */
  protected override getReward() {
    if (!this.isAnswered) return this.answer(true);
    const { itemId, amount } = this.context;
    BaseFacade.mItem.addItem(itemId, amount, '额外奖励');
    mgrTip.addGotItemTip(itemId, amount, undefined, { bFromAd: true });
  }

  private answer(isDoubled: boolean) {
    if (this.isAnswered) return;
    this.isAnswered = true;
    this.close();
    this.context.callback?.(isDoubled);
  }
}
