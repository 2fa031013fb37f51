import { db } from '../../core/db.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import { Spin } from '../../ui/motion/Spin.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { Progress } from '../../uikit/Progress.ts';
import { Stars } from '../../uikit/Stars.ts';
import { fillBar } from '../../ui/motion/fillBar.ts';
import { mgrWonderland } from './mgrWonderland.ts';
import { offerOfRoad, type Present } from './offerOfRoad.ts';

interface Context {
  rewardCoinCount: number;
  /** Comes once, when the player has seen what she got. */
  fEndCallback(isPiece: boolean): void;
}

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelWonderlandReward: Context;
  }
}

/** Gold for a player who does not want the present. */
const CONSOLATION = 500;
const THANKS = '谢谢你陪我走过云路，请收下我的礼物！';
const FRIENDSHIP = '谢谢你陪我走过云路，和我[color=#ff6fbc]做伙伴[/color]吧！';

/** What lay at the end of the road, for a video. */
export class PanelWonderlandReward extends withNodes(VideoOffer, {
  CC_imageLight: Picture,
  CC_loaderItemIcon: Loader,
  CC_labelItemName: Label,
  CC_listStar: Stars,
  CC_labelDes: Label,
  CC_progressBar: Progress,
  CC_labelProgress: Label,
  CC_imageNewRole: Picture,
  CC_imageNewSuit: Picture,
  CC_buttonGetRewardAd: Button,
  CC_loaderAdIcon: Loader,
  CC_labelAdvBtnName: Label,
  CC_buttonClose: Button,
}) {
  static override readonly sourceName = 'ui://sleepwalkingWonderland/PanelWonderlandReward';
  override readonly PANEL_NAME = '梦游仙境结算界面';
  declare context: Context;
  /** What is shown is what the player gets. */
  private present!: Present;
  private isSettled = false;

  protected override get advName() {
    return 'wonderland_get_reward';
  }

  override buildUi() {
    this.present = offerOfRoad(this.context.rewardCoinCount);
    if (this.present.kind === 'piece') void UiPackage.prepare('ui://natal/PanelNatalNewRoleSix');
    this.offer();
    dressAdTag(this.loaderAdIcon);
    this.describe();
    Scripts.add(this.imageLight, new Spin(20));
    this.addEffect('eff_ui_yykt_flare', this.loaderItemIcon);
    void motions.pop(this.loaderItemIcon, 0.3);
    for (const button of [this.buttonGetRewardAd, this.buttonClose]) void motions.pop(button, 0.6);
  }

  on_click_buttonGetRewardAd() {
    if (!this.isSettled) this.watch();
  }

  on_click_buttonClose() {
    if (this.isSettled) return;
    this.goWithout(() => this.settle(BASE_ITEM_ID.GOLD, CONSOLATION, '狠心拒绝'));
  }

  /** Also if the player has taken the gold before her video came. */
  protected override getReward() {
    this.settle(this.present.itemId, this.present.amount, '梦游仙境奖励');
  }

  private settle(itemId: number, amount: number, reason: string) {
    BaseFacade.mItem.addItem(itemId, amount, reason);
    mgrTip.addGotItemTip(itemId, amount);
    if (this.isSettled) return;
    this.isSettled = true;
    mgrTip.waitGotItemClear(this, () => {
      this.close();
      this.context.fEndCallback(this.present.kind === 'piece');
    });
  }

  private describe() {
    const { itemId, amount, kind } = this.present;
    const item = db.get_item_db(itemId);
    this.loaderItemIcon.src = item?.icon ?? '';
    this.listStar.visible = kind === 'clothes';
    this.listStar.count = kind === 'clothes' ? (item?.quality ?? 0) : 0;
    this.labelItemName.text = kind === 'gold' ? `x${amount}` : '';
    this.imageNewRole.visible = kind === 'piece';
    this.imageNewSuit.visible = kind === 'clothes';
    this.labelDes.text = kind === 'piece' ? FRIENDSHIP : THANKS;
    this.labelAdvBtnName.text = kind === 'piece' ? '收下碎片' : '收下礼物';
    this.progressBar.visible = kind !== 'gold';
    const found =
      kind === 'piece'
        ? mgrWonderland.getCurRewardProgerss()
        : mgrWonderland.getCurSuidRewardProgerss();
    fillBar(this.progressBar, this.labelProgress, found);
  }
}
