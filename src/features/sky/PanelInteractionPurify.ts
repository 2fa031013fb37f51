import { db } from '../../core/db.ts';
import { Mathf } from '../../core/Mathf.ts';
import { service } from '../../core/Services.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Tween } from '../../engine/Tween.ts';
import { ease } from '../../engine/ease.ts';
import { GameButtons, START } from '../../offers/GameButtons.ts';
import { Goal, GOAL } from '../../offers/Goal.ts';
import { fairyRound, LEAVING } from '../../people/fairy/fairyRound.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';
import { Sky } from '../../people/place/Sky.ts';
import type { View } from '../../ui/scene/CameraFollow.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrAlertRouter, MOMENT } from '../../ui/news/mgrAlertRouter.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { Story } from '../../ui/Story.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { BRUSH, DrawingBoard, PAINTS, type Paint } from './DrawingBoard.ts';
import { GloomyFairy } from './GloomyFairy.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelInteractionPurify: void;
  }
}

/** Drawings until the present. */
const DRAWINGS = 4;
const LESSON = 900;
/** Points of a circle, in pixels around the middle of the board, along which the hand of the lesson draws. */
const MARKS = { count: 8, radius: 118 };
/** Seconds after which the stars around the board stand elsewhere. */
const TWINKLE = 0.25;
/** Ids of `purify_shape_db`: the lesson has the easiest shape, and after it any up to the last may come. */
const SHAPES = { lesson: 8, last: 11 };

/** How the camera looks at the fairy: at first, while the player draws, and when she is happy again. */
const VIEWS = {
  entrance: { distance: 2.45, fov: 55, rotation: [-12, 0, 0], offset: [0.05, 9.1, 0], speed: 0.07 },
  draw: { distance: 3.3, fov: 55, rotation: [-9, 0, 0], offset: [0.05, 8.9, 0], speed: 0.07 },
  near: { distance: 1.5, fov: 45, rotation: [4, 0, 0], offset: [0, 9.72, 0], speed: 1 },
  far: { distance: 3.4, rotation: [4, 0, 0], offset: [0, 9.55, 0], speed: 0.02 },
} satisfies Record<string, View>;

/** A fairy in a black mood floats above home. The player draws four shapes, and they cheer her up. */
export class PanelInteractionPurify extends withNodes(PanelBase3D, {
  ...GOAL,
  ...START,
  CC_buttonBack: ScaleButton,
  CC_buttonSummit: Button,
  CC_compBottom: UiNode,
  CC_compDrawArena: UiNode,
  CC_compEffectPro: UiNode,
  CC_comEff: UiNode,
  CC_loaderShowIcon: Loader,
  CC_buttonColorRed: ScaleButton,
  CC_buttonColorYellow: ScaleButton,
  CC_buttonColorGold: ScaleButton,
  CC_buttonColorGreen: ScaleButton,
  CC_buttonColorBlue: ScaleButton,
  CC_buttonColorPurple: ScaleButton,
  CC_buttonColorPink: ScaleButton,
}) {
  static override readonly sourceName = 'ui://interaction/PanelInteractionPurify';
  override readonly PANEL_NAME = '净化';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  private readonly round = fairyRound(this, {
    name: 'purify',
    getStep: () => this.rightCount + 1,
    goHome: () => this.goHome(),
  });
  private readonly story = new Story(this);
  private readonly isFine = service('mgrGameContentControl')?.bPurifyUseSmallBrush ?? false;
  private goal!: Goal;
  private buttons!: GameButtons;
  private sky!: Sky;
  private fairy!: GloomyFairy;
  private board!: DrawingBoard;
  /** The player has finished the drawing. */
  private submit = () => {};
  /** How many drawings there have been. */
  settlementCount = 0;
  private rightCount = 0;

  override getPreLoadImages() {
    return [BRUSH];
  }
  override getPreLoadModels() {
    return [...Sky.models, ...GloomyFairy.modelsFor(mgrFairy.getPurifyFairyId())];
  }
  override getPreloadAnimations() {
    return GloomyFairy.clips;
  }

  override buildUi() {
    this.goal = new Goal(this);
    this.buttons = new GameButtons(this, this.round, () => this.finishAtOnce(), this.buttonBack);
    mgrAlertRouter.tryAlertView(MOMENT.feature);
    this.sky = new Sky(this, VIEWS.entrance);
    this.fairy = new GloomyFairy(this, this.sky, this.story, mgrFairy.getPurifyFairyId());
    this.setUpBoard();
    this.refreshTarget();
    const glance = Tweens.tween(this.loaderShowIcon).to(0.5, { alpha: 0.3 }).to(0.5, { alpha: 1 });
    glance.union().repeatForever().start();
    this.schedule(TWINKLE, () => (this.comEff.scaleX *= -1));
    void this.welcome();
  }

  override onUncover() {
    // Here everything has its own moment to come in.
  }

  on_click_buttonBack() {
    this.round.askToLeave(LEAVING);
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
    void this.fairy.wonder();
    void this.play();
  }

  on_click_buttonSummit() {
    this.submit();
  }

  private setUpBoard() {
    const { compBottom, buttonSummit, compEffectPro, compDrawArena, loaderShowIcon } = this;
    for (const node of [compBottom, buttonSummit]) motions.hide(node);
    buttonSummit.visible = this.isFine;
    this.board = Scripts.add(
      compEffectPro,
      new DrawingBoard({
        arena: compDrawArena,
        model: loaderShowIcon,
        isFine: this.isFine,
        onStroke: () => {
          mgrGuide.sendGuideMsg('PanelPurify.drawFinish');
          if (!this.isFine) this.submit();
        },
      }),
    );
    for (const [paint, pot] of this.pots) pot.onClick(pot, () => this.choose(paint));
    this.choose(this.board.colour);
  }

  private get pots() {
    return (Object.keys(PAINTS) as Paint[]).map((paint) => {
      return [paint, this[`buttonColor${paint}`]] as const;
    });
  }

  private choose(colour: Paint) {
    this.board.colour = colour;
    // Above the picture of a pot lies its ring, which marks the one in use.
    for (const [paint, { children }] of this.pots) children[1].visible = paint === colour;
  }

  private async welcome() {
    await this.fairy.arrive();
    await this.goal.enter(this.buttonStart);
    if (!this.destroyed) this.buttons.enter();
  }

  private async play() {
    const { story, board, fairy } = this;
    while (this.settlementCount < DRAWINGS) {
      await this.showBoard();
      await story.until(Infinity, (done) => (this.submit = done));
      board.take();
      const isGood = board.isGood;
      await this.throwDrawing();
      await fairy.takeHit();
      this.settle(isGood);
    }
  }

  private async showBoard() {
    const { story, board, compBottom, compDrawArena, compEffectPro, comEff, resNode } = this;
    const isLesson = !mgrGuide.isFinished(LESSON);
    const shapeId = isLesson ? SHAPES.lesson : Mathf.random(1, SHAPES.last);
    const shape = db.get_purify_shape_db(shapeId);
    if (shape) board.offer(shape);
    void Tween.to(comEff, { alpha: 1 }, { seconds: 0.5 });
    for (const node of [this.buttonBack, this.buttonSummit]) void motions.enter(node);
    await story.see(motions.enter(compBottom), 1);
    compEffectPro.position.copyFrom(resNode.toLocal(compDrawArena.localToGlobal()));
    board.isOpen = true;
    if (isLesson) this.markForLesson();
  }

  /** The lesson shows how to draw the circle. */
  private markForLesson() {
    const { compDrawArena, resNode } = this;
    for (let i = 0; i < MARKS.count; i++) {
      const mark = resNode.addChild(new UiNode());
      const turn = (2 * Math.PI * i) / MARKS.count;
      const [x, y] = [MARKS.radius * Math.sin(turn), -MARKS.radius * Math.cos(turn)];
      mark.position.copyFrom(resNode.toLocal(compDrawArena.localToGlobal(x, y)));
      mgrGuide.registerGuideNode(`PanelPurify.guide${i + 1}`, mark);
    }
    mgrGuide.startGuide(LESSON);
  }

  /** The drawing flies up to the fairy, shines, and gets smaller. */
  private async throwDrawing() {
    const { story, board, compBottom, compEffectPro, comEff, resNode, fairy } = this;
    for (const node of [this.buttonBack, this.buttonSummit, compBottom]) void motions.leave(node);
    void Tween.to(comEff, { alpha: 0 }, { seconds: 0.5 });
    mgrSound.play('magicTrail');
    this.addEffect('eff_ui_jinghua_trail', compEffectPro);
    const { x, y } = resNode.toLocal(fairy.heart);
    void Tween.to(board, { light: 1 }, { seconds: 1 });
    const way = Tween.to(compEffectPro, { x, y, scale: 0 }, { seconds: 1, ease: ease.sineIn });
    await story.see(way, 2);
    this.removeEffectByOwner(compEffectPro);
    board.clear();
    compEffectPro.scale.set(1);
  }

  private finishAtOnce() {
    this.settlementCount = DRAWINGS - 1;
    this.settle(false);
  }

  private settle(isGood: boolean) {
    if (isGood) this.rightCount++;
    this.settlementCount++;
    this.refreshTarget();
  }

  private refreshTarget() {
    const { settlementCount } = this;
    const isOver = settlementCount >= DRAWINGS;
    if (isOver) {
      this.round.win();
      this.buttons.hide();
    }
    this.goal.show(`净化${settlementCount}/${DRAWINGS}次`, settlementCount / DRAWINGS, () => {
      if (isOver) void this.cheer();
    });
  }

  private async cheer() {
    const { story, cameraFollow } = this;
    cameraFollow.glideTo(VIEWS.near);
    mgrSound.play('dissolve');
    await story.wait(0.2);
    this.scheduleOnce(0.5, () => cameraFollow.glideTo(VIEWS.far));
    await this.fairy.brighten();
    this.round.celebrate();
  }

  private goHome() {
    this.story.end();
    this.goal.hide();
    this.buttons.hide();
    for (const node of [this.compBottom, this.compEffectPro, this.buttonSummit])
      node.visible = false;
    this.sky.goHome({ bFromPurify: true });
  }
}
