import type { Id } from '../../core/BASE_MSG.ts';
import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { dressAdTag, VideoOffer } from '../../offers/VideoOffer.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { effects } from '../../ui/scene/effects.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import type { Panels } from '../../ui/Panels.ts';
import { Spin } from '../../ui/motion/Spin.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Group } from '../../uikit/Group.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { Stars } from '../../uikit/Stars.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    /** The callback hears whether the player has taken the prize, as soon as it has been paid. */
    PanelCourseMusicSettlement: { endCallback(isTaken?: boolean): void };
  }
}

/** Gold for a player who wants no video. */
const CONSOLATION = 420;

/** The prize of a singing class: a piece of the stage dress that the player does not have yet, or gold. */
export class PanelCourseMusicSettlement extends withNodes(VideoOffer, {
  CC_imageLight: Picture,
  CC_loaderRewardIcon: Loader,
  CC_labelAmount: Label,
  CC_nodeList: Group,
  CC_listStar: Stars,
  CC_labelItemName: Label,
  CC_labelCollectProgress: Label,
  CC_buttonAd: Button,
  CC_imageAdYellowTag: Loader,
  CC_buttonClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://course/PanelCourseMusicSettlement';
  override readonly PANEL_NAME = '音乐课结算界面';
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelCourseMusicSettlement'];
  private rewardId: Id = BASE_ITEM_ID.GOLD;
  private rewardAmount = CONSOLATION;

  protected override get advName() {
    return 'course_music_raise_student';
  }

  override buildUi() {
    const { partId1s = [], reserveReward = CONSOLATION, suit1Id = 0 } = config() ?? {};
    const { mItem } = BaseFacade;
    const part = Tools.randomOne(partId1s.filter((id) => mItem.getItemAmount(id) === 0));
    this.rewardId = part ?? BASE_ITEM_ID.GOLD;
    this.rewardAmount = part ? 1 : reserveReward;
    this.showReward();
    this.labelCollectProgress.text = mgrPart.getSuitProgress(suit1Id).join('/');
    this.offer();
    dressAdTag(this.imageAdYellowTag);
    Scripts.add(this.imageLight, new Spin(20));
    effects.play('eff_ui_yykt_flare', this.loaderRewardIcon);
  }

  on_click_buttonAd() {
    this.watch();
  }

  on_click_buttonClose() {
    if (this.isClosing) return;
    this.goWithout(() => this.settle(BASE_ITEM_ID.GOLD, CONSOLATION, '音乐课放弃奖励'));
  }

  /** Also if the player has taken the gold before her video came. */
  protected override getReward() {
    this.settle(this.rewardId, this.rewardAmount, '音乐课表扬奖励', true);
  }

  private settle(itemId: Id, amount: number, reason: string, isTaken?: boolean) {
    BaseFacade.mItem.addItem(itemId, amount, reason);
    mgrTip.addGotItemTip(itemId, amount);
    this.closeWith(() => this.context.endCallback(isTaken));
  }

  private showReward() {
    const { icon = '', quality = 0, name = '' } = db.get_item_db(this.rewardId) ?? {};
    const isPart = this.rewardAmount === 1;
    this.loaderRewardIcon.src = icon;
    this.labelAmount.text = isPart ? '' : `x${this.rewardAmount}`;
    this.nodeList.visible = isPart;
    this.listStar.count = quality;
    this.labelItemName.text = name;
  }
}

const config = () => db.get_course_music_config_db(1);
