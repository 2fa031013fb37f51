import { RES_TYPE } from '../../core/RES_TYPE.ts';
import { Vector3, type PointData } from '../../engine/nodes.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { Master } from '../../people/heroine/Master.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { Sky } from '../../people/place/Sky.ts';
import { fairyRound, LEAVING } from '../../people/fairy/fairyRound.ts';
import { GameButtons, START } from '../../offers/GameButtons.ts';
import { Goal, GOAL } from '../../offers/Goal.ts';
import type { View } from '../../ui/scene/CameraFollow.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrAlertRouter, MOMENT } from '../../ui/news/mgrAlertRouter.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { Story } from '../../ui/Story.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { chooseFigure } from './chooseFigure.ts';
import { STAR_PICTURES } from './StarFigure.ts';
import { BALL, StarGame } from './StarGame.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelInteractionPractice: void;
  }
}

const ENTRANCE = 'come02_come02';
const CASTING = 'hd_shifa02_hd_shifa02';
const WIN = { animation: 'shengli_shengli01', sound: 'win', burst: 'e_lianxing_dabao' } as const;
const ALMOST = {
  animation: 'hd_shifa_hd_shifa03',
  sound: 'almost',
  burst: 'e_lianxing_dabao_hei',
} as const;

/** Where the heroine floats. */
const HEROINE = new Vector3(0, 7.8, 0);

/** How the camera looks at the heroine: as she comes, before the game, and while the player draws. */
const VIEWS = {
  entrance: { distance: 2.7, fov: 60, rotation: [-12, 0, 0], offset: [0, 9.29, 0], speed: 0.07 },
  stage: { rotation: [-5, 0, 0], offset: [0, 8.39, 0], speed: 0.02 },
  draw: { distance: 2.6, fov: 45, offset: [0, 8.7, 0], speed: 0.07 },
} satisfies Record<string, View>;

/** Figures until the present. A player who has no fairy yet needs only one. */
const PRACTICES = 4;
/** Seconds after which the game begins, even if the heroine has not flown in yet. */
const LATE = 8;

/** Magic practice: the player links stars in the sky with one stroke, and they fly into a crystal ball. */
export class PanelInteractionPractice extends withNodes(PanelBase3D, {
  ...GOAL,
  ...START,
  CC_compOperation: UiNode,
  CC_comGuide1: UiNode,
  CC_comGuide2: UiNode,
  CC_comGuide3: UiNode,
  CC_buttonClose: ScaleButton,
}) {
  static override readonly sourceName = 'ui://interaction/PanelInteractionPractice';
  /** The one that is open. */
  static instance?: PanelInteractionPractice;
  override readonly PANEL_NAME = '练习魔法';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  private readonly round = fairyRound(this, {
    name: 'magic',
    getStep: () => this.rightCount + 1,
    goHome: () => this.goHome(),
  });
  private readonly story = new Story(this);
  private goal!: Goal;
  private buttons!: GameButtons;
  private sky!: Sky;
  private heroine!: Master;
  private stars!: StarGame;
  /** How many figures there have been. */
  settlementCount = 0;
  private rightCount = 0;

  override getPreLoadResoure() {
    return STAR_PICTURES.map((url) => ({ url, kind: RES_TYPE.TEXTURE2D }));
  }
  override getPreLoadModels() {
    return [...Sky.models, BALL];
  }
  override getPreloadAnimations() {
    return [ENTRANCE];
  }

  override buildUi() {
    PanelInteractionPractice.instance = this;
    this.buttonClose.visible = false;
    this.goal = new Goal(this);
    const exit = hasFairy() ? this.buttonClose : undefined;
    this.buttons = new GameButtons(this, this.round, () => this.finishAtOnce(), exit);
    mgrAlertRouter.tryAlertView(MOMENT.feature);
    this.sky = new Sky(this, VIEWS.entrance);
    this.createHeroine();
    this.refreshTarget();
    void this.welcome();
  }

  override onUncover() {
    // Here everything has its own moment to come in.
  }

  override dispose() {
    if (PanelInteractionPractice.instance === this) PanelInteractionPractice.instance = undefined;
    this.heroine?.destroy();
    super.dispose();
  }

  /** Where on the stage the stars are that wait for a finger. */
  get starsToLink(): PointData[] {
    return this.stars.stars;
  }

  on_click_buttonClose() {
    this.round.askToLeave(LEAVING);
  }

  on_click_buttonGift() {
    mgrTip.showMsgTip('游戏完成, 自动收集');
  }

  on_click_buttonOneKeyFinish() {
    mgrSound.play('letsGo');
    this.buttons.watch();
  }

  on_click_buttonOneKeyFinishHead() {
    this.on_click_buttonOneKeyFinish();
  }

  on_click_buttonStart() {
    if (!this.buttons.start()) return;
    mgrSound.play('letsGo');
    this.cameraFollow.glideTo(VIEWS.draw);
    this.scheduleOnce(0.5, () => this.stars.begin(this.compOperation));
    this.scheduleOnce(1.1, () => this.showFigure());
    mgrGuide.sendGuideMsg('PanelInteractionPractice.clickButtonStart');
  }

  private finishAtOnce() {
    this.settlementCount = this.target - 1;
    this.settle(true);
  }

  private goHome() {
    this.stars.clear();
    this.goal.hide();
    this.buttons.hide();
    this.sky.goHome({ bFromPractice: true });
  }

  private get target() {
    return hasFairy() ? PRACTICES : 1;
  }

  private createHeroine() {
    const heroine = (this.heroine = new Master(undefined, undefined, mgrPart.getLastClothes()));
    heroine.isMain = false;
    heroine.commanding();
    heroine.setShowAfterLoadedMain();
    heroine.position.copy(HEROINE);
    this.sky.place.welcome(heroine);
    this.stars = new StarGame(this, this.sky, heroine, {
      onStroke: (isComplete) => {
        if (isComplete) this.rightCount++;
        mgrGuide.sendGuideMsg('PanelInteractionPractice.finish');
      },
      onCaught: (isComplete) => this.settle(isComplete),
    });
  }

  /** The heroine flies in, and then the game can begin. */
  private async welcome() {
    const { story, heroine } = this;
    const onStart = () => this.cameraFollow.glideTo(VIEWS.stage);
    await story.until(LATE, (onEnd) => {
      heroine.registerAllLoadEndCallback(() => {
        heroine.timeScale = 1.5;
        heroine.playAnimation(ENTRANCE, { fade: 0, onStart, onEnd });
      });
    });
    heroine.timeScale = 1;
    await this.goal.enter(this.buttonStart);
    if (this.destroyed) return;
    this.buttons.enter();
    mgrGuide.registerGuideNode('PanelInteractionPractice.buttonStart', this.buttonStart);
  }

  private showFigure() {
    const points = chooseFigure(this.compOperation, mgrGuide.isGuiding());
    // No figure has any stars: the player shall not wait for one.
    if (!points) return this.finishAtOnce();

    // On a phone that stutters the camera is still on its way, and the stars would drift off.
    this.cameraFollow.setToEnd();
    this.stars.show(points);
    this.heroine.playAnimation(CASTING);
    this.markForLesson();
  }

  private markForLesson() {
    if (!mgrGuide.isGuiding()) return;
    const marks = [this.comGuide1, this.comGuide2, this.comGuide3];
    this.starsToLink.slice(0, marks.length).forEach((star, i) => {
      marks[i].position.copyFrom(this.resNode.toLocal(star));
      mgrGuide.registerGuideNode(`PanelInteractionPractice.star${i + 1}`, marks[i]);
    });
  }

  /** Counts a figure whose stars have arrived, and the heroine shows what she thinks of it. */
  private settle(isComplete: boolean) {
    const { animation, sound, burst } = isComplete ? WIN : ALMOST;
    mgrSound.play('result');
    this.stars.burst(burst, 0.5);
    this.settlementCount++;
    this.refreshTarget();
    this.scheduleOnce(0.5, () => {
      this.heroine.playAnimation(animation);
      mgrSound.play(sound);
      if (this.settlementCount >= this.target) return;
      this.cameraFollow.glideTo(VIEWS.draw);
      this.scheduleOnce(2, () => this.showFigure());
    });
  }

  private refreshTarget() {
    const { settlementCount, target } = this;
    const isOver = settlementCount >= target;
    if (isOver) {
      this.round.win();
      this.buttons.hide();
    }
    this.goal.show(`练习${settlementCount}/${target}次`, settlementCount / target, () => {
      if (isOver) this.round.celebrate();
    });
  }
}

const hasFairy = () => Boolean(mgrFairy.getNatalFairy());
