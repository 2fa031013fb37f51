import { db } from '../../core/db.ts';
import { RES_TYPE } from '../../core/RES_TYPE.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Tween } from '../../engine/Tween.ts';
import { ease } from '../../engine/ease.ts';
import type { Object3D } from '../../engine/nodes.ts';
import { GameButtons, START } from '../../offers/GameButtons.ts';
import { Goal, GOAL } from '../../offers/Goal.ts';
import { enterPlace } from '../../people/place/enterPlace.ts';
import { fairyRound, LEAVING } from '../../people/fairy/fairyRound.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import type { PlaceView } from '../../render/PlaceView.ts';
import type { View } from '../../ui/scene/CameraFollow.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrAlertRouter, MOMENT } from '../../ui/news/mgrAlertRouter.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { Story } from '../../ui/Story.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { BOUNCE, FINISH, Juggling, LESSON, LIGHT, READY, TARGET } from './Juggling.ts';
import { RING } from './TapRing.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelInteractionBall: void;
  }
}

const PLACE = 'map_hudong';
const BALL = 'item_qiu';
/** Where the balls lie, in metres. */
const BALLS = [
  [0.48, 0.18, -0.38],
  [-0.38, 0.18, 0.491],
  [0.421, 0.18, 0.508],
];
/** The heroine stands so many metres behind the place where the ball comes down. */
const HEROINE = -0.4;

const VICTORY = 'shengli_shengli01';
const SORRY = 'shibai_shibai02';
const OVER = 'shibai_shibai01';
/** The most that a clip may take, in seconds, whatever has become of its file. */
const LONGEST = 8;

/** How the camera looks at the heroine: before the game, while she plays, and when she has lost a ball. */
const VIEWS = {
  entrance: { distance: 2.3, fov: 60, rotation: [-7, 0, 0], offset: [0, 0.65, 0], speed: 0.05 },
  play: { distance: 3.4, rotation: [1, 0, 0], offset: [0, 1.5, 0] },
  next: { distance: 1.95, rotation: [-2, 0, 0], offset: [-0.05, 0.65, 0] },
} satisfies Record<string, View>;

/** The heroine keeps a ball in the air: the player taps whenever it comes down. Five times win. */
export class PanelInteractionBall extends withNodes(PanelBase3D, {
  ...GOAL,
  ...START,
  CC_compOperation: UiNode,
  CC_buttonBack: ScaleButton,
  CC_labelScore: Label,
  CC_imageStart1: UiNode,
  CC_imageStart2: UiNode,
  CC_imageStart3: UiNode,
  CC_imageBallBg: UiNode,
  CC_labelBallTip: UiNode,
  CC_imageLiftBall1: UiNode,
  CC_imageLiftBall2: UiNode,
  CC_imageLiftBall3: UiNode,
  CC_comGuide1: UiNode,
}) {
  static override readonly sourceName = 'ui://interaction/PanelInteractionBall';
  override readonly PANEL_NAME = '拍球';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  private readonly round = fairyRound(this, {
    name: 'ball',
    getStep: () => this.finishCount,
    goHome: (isWon) => this.goHome(isWon),
  });
  private readonly story = new Story(this);
  private goal!: Goal;
  private buttons!: GameButtons;
  private place!: PlaceView;
  private heroine!: RoleAvatar;
  private juggling?: Juggling;
  /** The balls that have not been in play yet. */
  private readonly balls: Object3D[] = [];
  /** Bounces of the last ball. */
  finishCount = 0;

  override getPreLoadResoure() {
    return [RING, LIGHT].map((url) => ({ url, kind: RES_TYPE.TEXTURE2D }));
  }
  override getPreLoadModels() {
    return [PLACE, BALL];
  }
  override getPreloadAnimations() {
    return [READY, BOUNCE, FINISH];
  }

  override buildUi() {
    this.goal = new Goal(this);
    this.buttons = new GameButtons(this, this.round, () => this.finishAtOnce(), this.buttonBack);
    for (const node of [...this.countdown, this.labelScore]) node.scale.set(0);
    this.createScene();
    UiHelper.registerTouchEvent(this.compOperation, ({ bBeigin }) => bBeigin && this.tap());
    this.refreshTarget();
    void this.goal.enter(this.buttonStart).then(() => this.destroyed || this.buttons.enter());
    mgrAlertRouter.tryAlertView(MOMENT.feature);
  }

  override onUncover() {
    // Here everything has its own moment to come in.
  }

  override dispose() {
    this.heroine?.destroy();
    super.dispose();
  }

  on_click_buttonBack() {
    this.round.askToLeave(LEAVING);
  }

  on_click_buttonOneKeyFinish() {
    this.buttons.watch();
  }

  on_click_buttonOneKeyFinishHead() {
    this.on_click_buttonOneKeyFinish();
  }

  on_click_buttonStart() {
    if (!this.buttons.start()) return;
    this.heroine.playAnimation(READY);
    this.cameraFollow.glideTo(VIEWS.play);
    void this.serve();
  }

  private get countdown() {
    return [this.imageStart3, this.imageStart2, this.imageStart1];
  }

  private createScene() {
    this.place = enterPlace(this, PLACE);
    this.cameraFollow.jumpTo(VIEWS.entrance);
    for (const spot of BALLS) {
      const ball = this.linkModelAtBack(BALL);
      ball?.position.fromArray(spot);
      ball?.angles.set(52, 0, -60 * spot[0]);
      if (ball) this.balls.push(ball);
    }
    const heroine = (this.heroine = new RoleAvatar(undefined, undefined, mgrPart.getLastClothes()));
    heroine.setShowAfterLoadedMain();
    heroine.position.z = HEROINE;
    this.place.welcome(heroine);
    const rules = db.get_ball_config_db(1);
    if (!rules) return;
    const listener = {
      isAsked: () => this.round.isAsking,
      onRing: () => this.juggling && this.markRing(this.juggling.ring),
      onCount: (count: number) => this.onCount(count),
      onEnd: (isWon: boolean) => this.onEnd(isWon),
    };
    this.juggling = Scripts.add(this.place, new Juggling(heroine, rules, listener));
  }

  /** Three, two, one: only the first ball comes as a surprise. */
  private async countDown() {
    mgrSound.play('countdown');
    for (const image of this.countdown) {
      void Tween.to(image, { scale: 1 }, { seconds: 0.2, ease: ease.backOut });
      await this.story.wait(1);
      image.scale.set(0);
    }
  }

  /** A ball comes flying. */
  private async serve() {
    const { balls, juggling } = this;
    if (balls.length === BALLS.length) await this.countDown();
    const ball = balls.shift();
    // Without a ball or its rules the player shall not wait for a game.
    if (!ball || !juggling) return this.finishAtOnce();
    this.refreshTarget();
    this.finishCount = 0;
    juggling.begin(ball);
    mgrGuide.startGuide(LESSON);
  }

  /** A ball is in the air. */
  get isPlaying() {
    return this.juggling?.isPlaying ?? false;
  }

  /** Whether a tap would count now. */
  get canHit() {
    return this.juggling?.canHit ?? false;
  }

  /** The player has touched the screen. */
  tap() {
    if (!this.canHit) return;
    this.juggling?.hit();
    mgrGuide.sendGuideMsg('PanelBall.clickBallClickTip');
  }

  /** The lesson points at the ring. */
  private markRing(ring: Object3D) {
    const { comGuide1, resNode, place } = this;
    comGuide1.position.copyFrom(resNode.toLocal(place.stagePoint(ring.position)));
    mgrGuide.registerGuideNode('PanelBall.ballClickTip', comGuide1);
  }

  private onCount(count: number) {
    const { labelScore, finishCount } = this;
    this.finishCount = count;
    this.refreshTarget();
    if (count >= TARGET) this.win();
    if (count <= finishCount) return;
    labelScore.text = `+${count}`;
    labelScore.scale.set(0.6);
    void Tween.to(labelScore, { scale: 1 }, { seconds: 0.3, ease: ease.backOut });
  }

  private onEnd(isWon: boolean) {
    const { heroine, balls } = this;
    void Tween.to(this.labelScore, { scale: 0 }, { seconds: 0.3, ease: ease.backIn });
    if (isWon || !balls.length) return void this.finish(isWon ? VICTORY : OVER);
    heroine.playAnimation(SORRY);
    this.buttonStart.visible = true;
    this.cameraFollow.glideTo(VIEWS.next);
  }

  private finishAtOnce() {
    this.onCount(TARGET);
    void this.finish(VICTORY);
  }

  /** Pays for as many bounces as there have been. */
  private win() {
    this.round.win();
    this.buttons.hide();
  }

  private async finish(animId: string) {
    this.win();
    await this.act(animId);
    this.round.celebrate();
  }

  private act(animId: string) {
    const { story, heroine } = this;
    return story.until(LONGEST, (onEnd) => heroine.playAnimation(animId, { onEnd }));
  }

  private refreshTarget() {
    const { finishCount, balls } = this;
    this.goal.show(`垫球${finishCount}/${TARGET}次`, finishCount / TARGET);
    const icons = [this.imageLiftBall1, this.imageLiftBall2, this.imageLiftBall3];
    icons.forEach((icon, i) => (icon.visible = i < balls.length));
    this.imageBallBg.visible = this.labelBallTip.visible = balls.length > 0;
  }

  private goHome(isWon: boolean) {
    this.story.end();
    const context = isWon ? { openInteraction: true } : undefined;
    leaveFor(this, () => PanelWarpWithAnim.warp('PanelMain', context));
  }
}
