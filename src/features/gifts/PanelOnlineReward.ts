import { OFFER, VideoOffer } from '../../offers/VideoOffer.ts';
import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Tweens } from '../../core/Tweens.ts';
import type { PointData } from '../../engine/nodes.ts';
import { motions } from '../../ui/motion/motions.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { mgrOnlineReward } from './mgrOnlineReward.ts';
import type { SignResult } from './signCalendar.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelOnlineReward: void;
  }
}

/** Where remote lists keep what is for this dialog. */
const PLACE = 1;
/** Seconds. */
const FADE_IN = 0.5;
const FADE_OUT = 0.3;
/** Pixels from the top of the stage. Any higher, and the title would leave it. */
const TOP = 325;

/** The present in the fairy's hand. The first one of the day is free, the others cost a video. */
export class PanelOnlineReward extends withNodes(VideoOffer, {
  ...OFFER,
  CC_imageBg: UiNode,
  CC_comPos: UiNode,
  CC_sprite: Picture,
  CC_title: Picture,
  CC_loaderReward: Loader,
  CC_labelRewardAmount: Label,
  CC_buttonClose: ScaleButton,
  CC_buttonClose2: ScaleButton,
  CC_buttonAdGet: Button,
  CC_imageAdYellowTag: Loader,
}) {
  static override readonly sourceName = 'ui://periphery/PanelOnlineReward';
  override readonly PANEL_NAME = '在线奖励';
  override panelMaskAlpha = 0;
  override bOpenAndCloseAnim = true;
  /** What was in it, once the player has taken the present or refused it. */
  private settled?: SignResult;
  private isFree = false;

  protected override get advName() {
    return 'online_reward';
  }

  override buildUi() {
    Global.registerListeners(this, { MSG_MAIN_FAIRY_UPDATE_GIFT: this.follow });
    this.refresh();
    this.schedule(1, () => this.refresh());
    this.addEffect('eff_ui_lixian_xx', this.sprite);
    this.addEffect('eff_ui_lixian_lizi', this.title);
    for (const button of [this.buttonClose, this.buttonAdGet]) void motions.pop(button);

    this.adaptClose(this.buttonClose, this.buttonClose2);
    this.isFree = mgrOnlineReward.isFree();
    this.adaptAdTag(this.imageAdYellowTag, PLACE);
    this.adaptAdRange(this.isFree ? 0 : cop_db.video_touch_range_modes[PLACE]);
    if (this.isFree) this.imageAdYellowTag.visible = false;
    else this.offer();
  }

  on_click_buttonAdGet() {
    if (this.isFree) this.settle(true);
    else this.watch();
  }

  on_click_buttonClose() {
    if (this.isFree) this.refuse();
    else this.decline(PLACE, () => this.refuse());
  }

  on_click_buttonClose2() {
    this.on_click_buttonClose();
  }

  on_click_buttonTextClose() {
    this.on_click_buttonClose();
  }

  override onPanelOpenAnim(complete: () => void) {
    const { imageBg, comPos } = this;
    imageBg.alpha = 0;
    Tweens.tween(imageBg).to(FADE_IN, Tweens.PROP.ALPHA1).start();
    void motions.pop(comPos).then(complete);
  }

  override onPanelCloseAnim(complete: () => void) {
    Tweens.tween(this.imageBg).to(FADE_OUT, Tweens.PROP.ALPHA0).start();
    Tweens.tween(this.comPos).to(FADE_OUT, Tweens.PROP.SCALE0).start();
    this.scheduleOnce(FADE_OUT, complete);
  }

  /** Also if the player has refused it before her video came. */
  protected override getReward() {
    if (!this.settled) return this.settle(true);
    const { rewardItemIds, rewardAmounts } = this.settled;
    rewardItemIds.forEach((itemId, i) => {
      BaseFacade.mItem.addItem(itemId, rewardAmounts[i], '在线奖励');
      mgrTip.addGotItemTip(itemId, rewardAmounts[i], undefined, { bFromAd: true });
    });
  }

  /** Shows what is in it. At midnight that is the first present of another day. */
  private refresh() {
    if (this.settled) return;
    const day = mgrOnlineReward.getSignDay();
    const gift = mgrOnlineReward.getSignConfig(day, mgrOnlineReward.getSignIndex(day));
    this.loaderReward.src = db.get_item_db(gift?.rewardItemId ?? 0)?.icon ?? '';
    this.labelRewardAmount.text = `x${gift?.rewardAmount ?? 0}`;
  }

  private refuse() {
    this.goWithout(() => this.settle(false));
  }

  /** Taken or not, the next one is another present. */
  private settle(bReward: boolean) {
    if (this.settled) return;
    this.settled = mgrOnlineReward.sign(bReward);
    this.close();
  }

  /** The fairy holds it, and never stands quite still. */
  private follow({ x, y }: PointData) {
    this.comPos.position.copyFrom(this.resNode.toLocal({ x, y: Math.max(y, TOP) }));
  }
}
