import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import { Global } from '../../core/Global.ts';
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
import { withName } from '../../ui/settings/withName.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Contestant } from './Contestant.ts';
import { enterContest, makeDebut } from './debut.ts';
import { GIFT_BOX, GiftBox } from './GiftBox.ts';
import { inviteRival } from './inviteRival.ts';
import { LikeTickets, TICKETS } from './LikeTickets.ts';
import { mgrLikeRank } from './mgrLikeRank.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelWeeklyCompetition: void;
  }
}

const LESSON = 1200;
const WELCOME = 336;
const HEART = 129;
/** Seconds that are counted down while a contestant is on her way. */
const COUNT = 3;
/** Seconds from when a contestant begins to fly away until the next one comes. */
const NEXT = 1;
/** Seconds for which the player's heroine enjoys her applause. */
const APPLAUSE = 3;

/** The weekly contest: one dressed girl after the other, and each like or dislike takes a ticket. */
export class PanelWeeklyCompetition extends withNodes(PanelBase3D, {
  ...TICKETS,
  ...GIFT_BOX,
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
  CC_labelCountDownTime: Label,
}) {
  static override readonly sourceName = 'ui://periphery/PanelWeeklyCompetition';
  override readonly PANEL_NAME = '选美';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  /** The contestant stands there and waits for an answer. */
  private bCanLove = false;
  private contestant?: Contestant;
  /** Who comes next. Her clothes may arrive while the player looks at another one. */
  private next = makeDebut() ?? inviteRival();
  private tickets!: LikeTickets;
  private readonly giftBox = new GiftBox(this);
  /** Of the countdown. */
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
    this.tickets = new LikeTickets(this);
    this.refresh();
    this.schedule(1, () => this.refresh());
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

  /** The next contestant comes on the stage: a rival, or the player's own heroine. */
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

  /** Tells who the contestant is, and how many like her. */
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
    // Behind the contestant, or it would shine in her face.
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

  /** The clothes of this one have not come, for the line is down, or was. */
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
    if (!this.bCanLove || !this.tickets.take()) return false;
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
    this.giftBox.refreshGiftBoxState();
    this.tickets.refreshLikeCount();
  }
}
