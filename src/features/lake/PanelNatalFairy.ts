import { db } from '../../core/db.ts';
import { Tweens } from '../../core/Tweens.ts';
import type { PointData } from '../../engine/nodes.ts';
import { Director } from '../../ui/Director.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrAlertRouter, MOMENT } from '../../ui/news/mgrAlertRouter.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { PanelWarpWithoutAnim } from '../../ui/curtain/PanelWarpWithoutAnim.ts';
import { PanelWarpWithWhite } from '../../ui/curtain/PanelWarpWithWhite.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { CustomVersionFairyItem } from './CustomVersionFairyItem.ts';
import { FAIRY_FORMULAS, sellFormulas, type FormulaSale } from './formulas.ts';
import { guests } from './guests.ts';
import { isFirstFairy } from './isFirstFairy.ts';
import { mgrFairy } from '../../people/fairy/mgrFairy.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelNatalFairy: { backSceneName?: keyof Panels };
  }
}

const SOUNDS = {
  music: 'fairy',
  welcome: 'wonder',
  land: 'colourLands',
  done: 'testDone',
} as const;

/** Petals, and the colours that each may take. */
const PICKS = 5;
const COLOURS = [1, 2, 3, 4, 5];
/** Seconds in which an empty petal dreams of one colour, and in which a drop flies to it. */
const DREAM = 1;
const FLIGHT = 0.3;
const DROP = 104;

/** A flower sleeps. Five drops of colour wake it, and the colours decide which fairy lives in it. */
export class PanelNatalFairy extends withNodes(PanelBase3D, {
  CC_imageTitle: Picture,
  CC_buttonClose: ScaleButton,
  CC_buttonIllustrate: ScaleButton,
  CC_buttonOldVerison: ScaleButton,
  CC_flowerPos: UiNode,
  CC_buttonColor1: ScaleButton,
  CC_buttonColor2: ScaleButton,
  CC_buttonColor3: ScaleButton,
  CC_buttonColor4: ScaleButton,
  CC_buttonColor5: ScaleButton,
  CC_imageNewRole: Picture,
  CC_compSeniorFairy: CustomVersionFairyItem,
}) {
  static override readonly sourceName = 'ui://natal/PanelNatalFairy';
  override readonly PANEL_NAME = '本命花精灵';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Panels['PanelNatalFairy'];
  private readonly selectColorIds: number[] = [];
  /** Nobody can choose a colour while a drop flies, or before the first one is asked for. */
  private isWaiting = false;
  private sale!: FormulaSale;

  override buildUi() {
    const { buttonClose, buttonIllustrate, buttonOldVerison } = this;
    for (let pick = 1; pick <= PICKS; pick++) {
      for (const petal of this.petalsOf(pick)) petal.alpha = 0;
    }
    for (const button of this.colours) button.scale.set(0);
    this.sale = sellFormulas(FAIRY_FORMULAS, this, () => this.showSenior());
    this.showSenior();

    void motions.enter(this.compSeniorFairy);
    void motions.enter(this.imageTitle);
    for (const button of [buttonClose, buttonIllustrate, buttonOldVerison]) {
      button.visible = !isFirstFairy();
      void motions.enter(button, 1);
    }
    mgrSound.play(SOUNDS.music);
    mgrSound.play(SOUNDS.welcome);
    if (guests.at('flower')) return;
    mgrAlertRouter.tryAlertView(MOMENT.feature);
    this.offerColours();
  }

  on_click_buttonClose() {
    PanelWarpWithAnim.warp(this.context.backSceneName ?? 'PanelMain');
  }

  on_click_buttonIllustrate() {
    PanelWarpWithWhite.open('PanelFairyIllustrateBook');
  }

  on_click_buttonOldVerison() {
    // The list sells the formula of this screen, too, and the player may have learned it there.
    Director.openPanel('PanelNatalFairyVersionList', { fOnClose: () => this.showSenior() });
  }

  on_click_buttonColor1() {
    this.choose(1);
  }
  on_click_buttonColor2() {
    this.choose(2);
  }
  on_click_buttonColor3() {
    this.choose(3);
  }
  on_click_buttonColor4() {
    this.choose(4);
  }
  on_click_buttonColor5() {
    this.choose(5);
  }

  /** The screen moves its nodes itself. A fairy who waits since an earlier visit only has to be woken. */
  override onUncover() {
    if (guests.at('flower')) this.wake();
  }

  private get colours() {
    const { buttonColor1, buttonColor2, buttonColor3, buttonColor4, buttonColor5 } = this;
    return [buttonColor1, buttonColor2, buttonColor3, buttonColor4, buttonColor5];
  }

  /** The number of the petal that is to be filled. */
  private get pick() {
    return this.selectColorIds.length + 1;
  }

  /** One petal in each of its colours. */
  private petalsOf(pick: number) {
    const find = (colorId: number) =>
      this.resNode.getChildByLabel(`CC_group${pick}${colorId}`, true) as Picture;
    return COLOURS.map(find);
  }

  /** The newest fairy whom the player does not have. The first fairy of all comes to any colours. */
  private showSenior() {
    if (this.destroyed) return;
    const isFirst = isFirstFairy();
    const fairyId = mgrFairy.getCurSeniorFairyIdAndUnLock();
    this.compSeniorFairy.visible = fairyId !== 0 && !isFirst;
    this.imageNewRole.visible = !fairyId && !isFirst;
    if (fairyId) this.compSeniorFairy.fillData({ ...this.sale, fairyId });
  }

  private offerColours() {
    const { pick, colours } = this;
    mgrGuide.registerGuideNode(`PanelNatalFairy.color${pick}`, colours[pick - 1]);
    this.petalsOf(pick).forEach((petal, i) => dream(petal, i));
    colours.forEach((button, i) => {
      // At first one after the other.
      const delay = 0.1 + (pick === 1 ? 0.1 * (i + 1) : 0);
      Tweens.tween(button).delay(delay).to(0.3, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT).start();
    });
    this.isWaiting = true;
  }

  private choose(colorId: number) {
    if (!this.isWaiting) return;
    this.isWaiting = false;
    const petals = this.petalsOf(this.pick);
    this.selectColorIds.push(colorId);
    mgrGuide.sendGuideMsg(`PanelNatalFairy.clickColor${colorId}`);
    for (const petal of petals) Tweens.tween(petal).to(0.1, Tweens.PROP.ALPHA0).start();
    const { position } = this.colours[colorId - 1];
    for (const button of this.colours) {
      Tweens.tween(button).to(0.1, Tweens.PROP.SCALE0).start();
    }
    this.pour(colorId, position, petals[colorId - 1]);
  }

  private pour(colorId: number, from: PointData, petal: Picture) {
    const drop = this.resNode.addChild(new Loader());
    drop.resize(DROP, DROP);
    drop.src = db.get_coloring_colors_db(colorId)?.buttonIcon ?? '';
    drop.centerAt(from.x, from.y);
    this.addEffect(`eff_ui_qsh_trail_${colorId}`, drop);
    Tweens.tween(drop)
      .delay(0.05)
      .to(FLIGHT, { x: petal.x, y: petal.y, scale: 0.8 }, Tweens.OPTION.SINE_IN)
      .call(() => this.land(colorId, petal))
      .removeSelf()
      .start();
  }

  private land(colorId: number, petal: Picture) {
    mgrSound.play(SOUNDS.land);
    this.addEffect(`eff_ui_qsh_boom_${colorId}`, petal, 1);
    Tweens.tween(petal).to(0.3, Tweens.PROP.ALPHA1).start();
    if (this.pick <= PICKS) this.offerColours();
    else this.wake();
  }

  /** All petals have their colours, and a fairy stirs in the flower. */
  private wake() {
    const { selectColorIds, context, flowerPos } = this;
    mgrSound.play(SOUNDS.done);
    this.showSenior();
    this.addEffect('eff_ui_switch_glow', flowerPos, 1);
    Tweens.tween(flowerPos)
      .to(0.2, { scale: 1.25 }, Tweens.OPTION.SINE_OUT)
      .to(0.4, { scale: 1 }, Tweens.OPTION.BACK_OUT)
      .start();
    const fairyId = guests.at('flower');
    const test = { colorIds: selectColorIds, backSceneName: context.backSceneName, fairyId };
    const goOn = () =>
      fairyId
        ? PanelWarpWithoutAnim.warp('PanelNatalFairyShow', test)
        : PanelWarpWithAnim.warp('PanelNatalFairyAd', test);
    this.scheduleOnce(1, () => leaveFor(this, goOn));
  }
}

/** An empty petal shows one colour after the other. */
function dream(petal: Picture, turn: number) {
  Tweens.tween(petal)
    .delay(turn * DREAM)
    .to(DREAM / 2, Tweens.PROP.ALPHA1)
    .to(DREAM / 2, Tweens.PROP.ALPHA0)
    .delay((COLOURS.length - 1 - turn) * DREAM)
    .union()
    .repeatForever()
    .start();
}
