import { mgrAdv } from '../../host/mgrAdv.ts';
import { dressAdTag } from '../../offers/VideoOffer.ts';
import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Tools } from '../../core/Tools.ts';
import { Stage } from '../../engine/Stage.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { mgrSuit } from '../../people/heroine/mgrSuit.ts';
import { piecesOf } from '../../people/heroine/pieces.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { Particle } from '../../render/Particle.ts';
import { Director } from '../../ui/Director.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrAlertRouter, MOMENT } from '../../ui/news/mgrAlertRouter.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { PanelWarpWithoutAnim } from '../../ui/curtain/PanelWarpWithoutAnim.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import { withName } from '../../ui/settings/withName.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { Progress } from '../../uikit/Progress.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Contestant } from './Contestant.ts';
import { enterContest, makeDebut } from './debut.ts';
import { inviteRival } from './inviteRival.ts';
import { mgrLikeRank } from './mgrLikeRank.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelWeeklyCompetition: void;
  }
}

const TICKET = BASE_ITEM_ID.WEEKLY_LIKE;
const VIDEO = 'ad_like_count';
const GIFT = 5;
const LESSON = 1200;
const WELCOME = 336;
const HEART = 129;
/** Seconds that one counts down while somebody is late. */
const COUNT = 3;
/** Seconds from the moment when one begins to fly until the next one comes. */
const NEXT = 1;
/** Seconds for which she enjoys it. */
const APPLAUSE = 3;

/** The weekly contest: one dressed girl after the other, and each like or dislike takes a ticket. */
export class PanelWeeklyCompetition extends withNodes(PanelBase3D, {
  CC_spriteBg: Picture,
  CC_buttonRanking: ScaleButton,
  CC_buttonCompetition: ScaleButton,
  CC_buttonBack: ScaleButton,
  CC_buttonLike: ScaleButton,
  CC_buttonUnlike: ScaleButton,
  CC_comTitle: UiNode,
  CC_labelName: Label,
  CC_comLike: UiNode,
  CC_labelLikeNum: Label,
  CC_comBubble: UiNode,
  CC_labelSentence: Label,
  CC_buttonGiftBox: ScaleButton,
  CC_progressGift: Progress,
  CC_labelProgress: Label,
  CC_labelCount: Label,
  CC_comLeftCount: UiNode,
  CC_labelLeftCount: Label,
  CC_labelLeftCountCd: Label,
  CC_imageAd: Loader,
  CC_labelCountDownTime: Label,
}) {
  static override readonly sourceName = 'ui://periphery/PanelWeeklyCompetition';
  override readonly PANEL_NAME = '选美';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  /** She stands there and waits for an answer. */
  private bCanLove = false;
  private contestant?: Contestant;
  /** Her clothes may come while one looks at somebody else. */
  private next = makeDebut() ?? inviteRival();
  private isGiftReady = false;
  private seconds = 0;

  override getPreLoadModels() {
    const { roleId = 0, partIds = [] } = this.next ?? {};
    const all = [...mgrRole.getRoleDefaultPartIds(roleId), ...partIds];
    return [RoleAvatar.baseBodyModelId, ...all.flatMap((partId) => piecesOf(partId).modelIds)];
  }

  override getPreloadAnimations() {
    return Contestant.clips;
  }

  override buildUi() {
    mgrSound.play(WELCOME);
    mgrLikeRank.tryUpdateData();
    this.createScene();
    this.labelCountDownTime.visible = false;
    this.labelCountDownTime.centerAt(this.resNode.width / 2, this.resNode.height / 2);
    for (const node of [...this.plate, ...this.answers, this.comBubble]) node.visible = false;
    dressAdTag(this.imageAd);
    this.imageAd.visible = false;
    this.refresh();
    this.schedule(1, () => this.refresh());
    this.comLeftCount.onClick(this, () => this.imageAd.visible && this.tipAd());
    mgrAlertRouter.tryAlertView(MOMENT.feature);
  }

  override onUncover() {
    super.onUncover();
    this.showRandomRole();
  }

  on_click_buttonLike() {
    if (!this.judge()) return;
    mgrSound.play(HEART);
    this.labelLikeNum.text = Number(this.labelLikeNum.text) + 1;
    this.scheduleOnce(0.5, () => this.celebrate());
    this.answer(true);
    mgrGuide.sendGuideMsg('PanelMatch.clickButtonLike');
  }

  on_click_buttonUnlike() {
    if (this.judge()) this.answer(false);
  }

  on_click_buttonGiftBox() {
    mgrSuit.getWeeklyLikeReward();
    this.refresh();
  }

  on_click_buttonCompetition() {
    withName(() => {
      const context = { bfromComptition: true, fCompete: enterContest };
      PanelWarpWithoutAnim.warp('PanelChangeCloth', context);
      BaseFacade.mGoal.commit(BASE_ACTION_ID.MATCH);
    });
  }

  on_click_buttonRanking() {
    withName(() => Director.openPanelWithSingleton('PanelRank'));
  }

  on_click_buttonBack() {
    PanelWarpWithAnim.warp('PanelMain');
  }

  /** The next one, whoever it is. */
  showRandomRole() {
    const rival = this.next;
    if (!rival) return mgrTip.showMsgTip('今天还没有人上台，晚点再来看看吧');
    this.labelName.text = rival.name;
    this.labelLikeNum.text = rival.score;
    this.labelSentence.text = rival.theme;

    const { isPlayer } = rival;
    const partIds = isPlayer ? rival.partIds : mgrPart.randomMatchHavedParts(rival.partIds);
    this.contestant = new Contestant(rival.roleId, partIds);
    this.linkModelAtBack(this.contestant);
    this.seconds = COUNT;
    this.schedule(1, this.countDown);
    this.contestant.come(
      () => this.introduce(),
      () => (isPlayer ? this.applaud() : this.ask()),
      () => this.scheduleOnce(NEXT, () => this.callAnother()),
    );
  }

  /** Offers tickets for a video. */
  tipAd() {
    mgrTip.showAdTip(`是否看广告获得${GIFT}次点赞次数?`, VIDEO, () => {
      BaseFacade.mItem.addItem(TICKET, GIFT, '广告添加点赞次数');
      mgrTip.showMsgTip(`点赞次数+${GIFT}`);
      if (this.callable) this.refresh();
    });
  }

  /** Who it is, and how many like her. */
  private get plate() {
    return [this.comTitle, this.comLike];
  }

  private get answers() {
    return [this.buttonLike, this.buttonUnlike];
  }

  private createScene() {
    this.createScene3DBack(1);
    const { cameraFollow } = this;
    Object.assign(cameraFollow, { fov: 40, distance: 3.95 });
    cameraFollow.endRotation.set(-8, 0, 0);
    cameraFollow.offset.set(0, 0.7, 0);
    cameraFollow.setToEnd();
    // Behind her, or it would shine in her face.
    this.linkModelAtBack(Global.poolManager.get(Particle, 'eff_ui_light'))?.position.setZ(-0.8);
  }

  private readonly countDown = () => {
    const { labelCountDownTime: label, seconds } = this;
    label.visible = seconds > 0;
    if (!seconds) return this.unschedule(this.countDown);
    label.text = seconds;
    void motions.pop(label);
    this.seconds--;
  };

  /** The line is down, or was. */
  private callAnother() {
    this.unschedule(this.countDown);
    this.unLinkModelAtBack(this.contestant);
    this.next = inviteRival();
    this.showRandomRole();
  }

  private introduce() {
    this.unschedule(this.countDown);
    this.labelCountDownTime.visible = false;
    this.enter(this.plate);
    // While one looks at her, the next one dresses.
    this.next = inviteRival();
    if (this.next) void RoleAvatar.prepare(this.next.roleId, this.next.partIds);
  }

  /** The player's own heroine has come on the stage. */
  private applaud() {
    this.speak();
    mgrTip.showMsgTip('报名成功！大家都来给你点赞啦');
    this.celebrate();
    this.scheduleOnce(APPLAUSE, () => this.answer(true));
  }

  private speak() {
    const { comBubble } = this;
    comBubble.visible = true;
    void motions.pop(comBubble);
  }

  private ask() {
    this.bCanLove = true;
    this.speak();
    this.enter(this.answers);
    mgrGuide.registerGuideNode('PanelMatch.buttonLike', this.buttonLike);
    mgrGuide.startGuide(LESSON);
  }

  /** Takes a ticket, once for each contestant. */
  private judge(): boolean {
    if (!this.bCanLove) return false;
    if (!BaseFacade.mItem.subItem(TICKET, 1, '周比赛点赞')) {
      if (mgrAdv.checkActive(VIDEO)) this.tipAd();
      else mgrTip.showMsgTip('次数不足');
      return false;
    }
    this.bCanLove = false;
    mgrSuit.addWeeklyLikeProgress();
    BaseFacade.mGoal.commit(BASE_ACTION_ID.LIKE);
    this.refresh();
    return true;
  }

  private answer(isLiked: boolean) {
    for (const button of this.answers) void motions.leave(button);
    void motions.vanish(this.comBubble);
    this.contestant?.hear(isLiked, () => this.goOut(isLiked));
  }

  private celebrate() {
    const middle = { x: Stage.width / 2.1, y: Stage.height / 2.5 };
    this.addEffect('eff_ui_zhoubisai_win', middle, 2);
  }

  private goOut(isLiked: boolean) {
    const { contestant } = this;
    contestant?.flyAway(isLiked);
    this.scheduleOnce(Contestant.flight, () => this.unLinkModelAtBack(contestant));
    for (const node of this.plate) void motions.leave(node);
    this.scheduleOnce(NEXT, () => this.showRandomRole());
  }

  private enter(nodes: UiNode[]) {
    for (const node of nodes) {
      node.visible = true;
      void motions.enter(node);
    }
  }

  private refresh() {
    this.refreshGiftBoxState();
    this.refreshLikeCount();
  }

  private refreshGiftBoxState() {
    const [likes, wanted] = mgrSuit.getWeeklyLikeProgress();
    this.labelCount.text = `+${db.get_pvp_progress_db(1)?.rewards[1] ?? 0}`;
    this.labelProgress.text = `${likes}/${wanted}`;
    this.progressGift.value = Math.min(100, (likes / wanted) * 100);
    const isReady = likes >= wanted;
    if (isReady === this.isGiftReady) return;
    this.isGiftReady = isReady;
    if (isReady) UiHelper.playBreathe(this.buttonGiftBox);
    else UiHelper.removeBreathe(this.buttonGiftBox);
  }

  private refreshLikeCount() {
    const { imageAd } = this;
    const count = BaseFacade.mItem.getItemAmount(TICKET);
    const isOffered = count <= 0 && mgrAdv.checkActive(VIDEO);
    if (isOffered && !imageAd.visible) mgrAdv.statisVideoShow(VIDEO);
    imageAd.visible = isOffered;
    this.labelLeftCount.text = isOffered ? '' : count;
    const { mAutoIncreaseItem } = BaseFacade;
    const isFull = mAutoIncreaseItem.isMax(TICKET);
    this.labelLeftCountCd.text = isFull ? '' : Tools.formatTime(mAutoIncreaseItem.getCd(TICKET));
  }
}
