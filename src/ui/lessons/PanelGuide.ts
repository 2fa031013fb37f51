import { Global } from '../../core/Global.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Loop } from '../../engine/Loop.ts';
import { Graphics, type Container, type PointData } from '../../engine/nodes.ts';
import { Stage } from '../../engine/Stage.ts';
import { Label } from '../../uikit/Label.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { Veil } from '../../uikit/Veil.ts';
import { Butterfly } from '../motion/Butterfly.ts';
import { Director } from '../Director.ts';
import { GuideSpot } from './GuideSpot.ts';
import { LAYERS } from '../Layer.ts';
import { PanelBase } from '../PanelBase.ts';
import { PanelBase3D } from '../PanelBase3D.ts';
import type { Panels } from '../Panels.ts';
import { Rubbing } from '../motion/Rubbing.ts';
import { UiHelper, type TouchState } from '../UiHelper.ts';
import { withNodes } from '../withNodes.ts';

declare module '../Panels.ts' {
  interface Panels {
    PanelGuide: Lesson;
  }
}

/** What lies over the screen, as `guide_db` says it. */
enum E_GUIDE_MASK_TYPE {
  mask_click,
  mask_noclick,
  nomask_click,
  nomask_noclick,
}

/** By their types: whether all else becomes dark, and whether the target can be tapped. */
const COVERS = [
  { isDark: true, isOpen: true },
  { isDark: true, isOpen: false },
  { isDark: false, isOpen: true },
  { isDark: false, isOpen: false },
];

/** What there is to do, and where. */
interface Lesson {
  target?: UiNode;
  /** Where a finger drags it, one after the other. */
  dragTargets: UiNode[];
  content: string;
  /** The player has not met the fairy yet, so the butterfly of the first screen speaks. */
  isByButterfly?: boolean;
  /** Where the words would like to stand, as parts of the screen. With y = 0 it is beside the target. */
  widget: PointData;
  maskType: E_GUIDE_MASK_TYPE;
  /** The player wants no lessons. */
  giveUp(): void;
}

/**
 * Seconds for which fingers are kept from all else while there is nothing to tap for them, and after a
 * tap that did not help: the player may lack what the button costs.
 */
const HOLD = 5;
/** Seconds in which it gets dark, and light again. */
const DUSK = 0.5;
const DAWN = 0.15;
/** From the target to the edge of the hole. A finger that draws needs more. */
const RIM = 6;
const ROOM_TO_DRAW = 30;
const ROUND = 20;
/** From the hole to the words. The hand reaches out below it. */
const ABOVE = 20;
const BELOW = 60;
const OFF_STAGE = 1e5;
/** From the middle of the target to the fingertip, so that one can read what it points at. */
const ASIDE = { x: 60, y: 16 };
/** As large as the hand is, from its fingertip. */
const HAND = { x: 62, y: 74 };
/** Pixels a second, when it shows how to draw. */
const PACE = 220;
/** A player who rubs the screen so often wants to be rid of the lessons. */
const RUBS = 20;

/** Darkens the screen around the thing to tap, points there and says why. */
export class PanelGuide extends withNodes(PanelBase3D, {
  CC_comGuideTip: UiNode,
  CC_labelContent: Label,
  CC_pictureFairy: Picture,
}) {
  static override readonly sourceName = 'ui://base/PanelGuide';
  override readonly PANEL_NAME = '引导界面';
  override bShowMask = false;
  override bOpenAndCloseAnim = true;
  declare context: Panels['PanelGuide'];
  MASK_ALPHA_FACTOR = 0.5;
  /** The player sees what to do. */
  isPointing = false;
  private spot!: GuideSpot;
  private readonly cover = new Veil();
  private readonly ring = new Graphics();
  private readonly hand = new UiNode();
  private darkness = 0;
  private holding = HOLD;
  private hasTried = false;
  private readonly rubbing = new Rubbing();
  private endRefreshing?: () => void;

  override buildUi() {
    const { cover, hand, context } = this;
    const { target, dragTargets, content } = context;
    this.spot = new GuideSpot(
      target ? [target, ...dragTargets] : [],
      dragTargets.length ? ROOM_TO_DRAW : RIM,
    );
    this.resNode.touchable = false;
    this.addChildAt(cover, 0);
    cover.resize(Stage.width, Stage.height);
    cover.centerAt(this.width / 2, this.height / 2);
    cover.isOpen = this.kind.isOpen;
    UiHelper.registerTouchEvent(cover, (touch) => this.onTouch(touch));
    addEventListener('pointerdown', this.onPress);

    this.labelContent.text = content;
    if (context.isByButterfly) this.showButterfly();
    this.comGuideTip.visible = false;
    hand.label = 'guideHand';
    hand.x = OFF_STAGE;
    cover.addChild(this.ring, hand);
    if (target) this.addEffect(dragTargets.length ? 'eff_ui_xsyd_static' : 'eff_ui_xsyd', hand);
    else this.tryShowTip();
    this.endRefreshing = Loop.every('lateUpdates', (seconds) => this.refresh(seconds));
    this.refresh(0);
  }

  override onPanelOpenAnim(complete: () => void) {
    complete();
  }

  override onPanelCloseAnim(complete: () => void) {
    this.endRefreshing?.();
    this.removeEffectByOwner(this.hand);
    for (const node of [this.cover, this.comGuideTip]) {
      Tweens.tween(node).to(DAWN, Tweens.PROP.ALPHA0).start();
    }
    this.scheduleOnce(DAWN, complete);
  }

  override dispose() {
    this.endRefreshing?.();
    removeEventListener('pointerdown', this.onPress);
    super.dispose();
  }

  /** In every frame, for its target may move, hide and go. */
  refresh(seconds: number) {
    const { cover, spot } = this;
    const { target } = this.context;
    const isAway = target !== undefined && (target.destroyed || isCovered(target));
    this.point(!isAway && spot.find());

    if (isAway) this.holding = 0;
    else if (this.isPointing && cover.isOpen && !this.hasTried) this.holding = HOLD;
    else this.holding -= seconds;
    cover.touchable = this.holding > 0;

    const isDark = this.isPointing && cover.touchable && this.kind.isDark;
    const change = (seconds / DUSK) * this.MASK_ALPHA_FACTOR * (isDark ? 1 : -1);
    this.darkness = Math.min(Math.max(this.darkness + change, 0), this.MASK_ALPHA_FACTOR);
    cover.darkness = this.darkness;
  }

  private showButterfly() {
    const { pictureFairy, comGuideTip } = this;
    pictureFairy.visible = false;
    const butterfly = comGuideTip.addChild(new Butterfly());
    butterfly.position.set(pictureFairy.centerX, pictureFairy.centerY + 14);
  }

  private get kind() {
    return COVERS[this.context.maskType] ?? COVERS[E_GUIDE_MASK_TYPE.mask_noclick];
  }

  private point(isPointing: boolean) {
    const { spot, cover, hand, ring } = this;
    const wasPointing = this.isPointing;
    this.isPointing = isPointing;
    if (isPointing && !(wasPointing && !spot.hasMoved)) this.follow();
    if (isPointing === wasPointing) return;
    if (isPointing) {
      this.tryShowTip();
      this.showGuideHand();
      return;
    }
    for (const pen of [cover.hole, ring]) pen.clear();
    Tweens.clearTween(hand);
    hand.x = OFF_STAGE;
    this.comGuideTip.visible = false;
  }

  private follow() {
    const { spot, cover, hand, ring } = this;
    const { x, y, width, height } = spot;
    cover.hole.clear().roundRect(x, y, width, height, ROUND).fill();
    ring.visible = this.kind.isDark;
    ring.clear().roundRect(x, y, width, height, ROUND).stroke({ width: 4, color: '#fff7dc' });
    this.placeTip();
    if (this.context.dragTargets.length) return;
    const { middle } = spot;
    hand.position.set(
      Math.min(middle.x + Math.min(width / 4, ASIDE.x), Global.right - HAND.x),
      Math.min(middle.y + Math.min(height / 4, ASIDE.y), Global.bottom - HAND.y),
    );
  }

  private tryShowTip() {
    const { comGuideTip, context } = this;
    if (!context.content) return;
    this.placeTip();
    comGuideTip.visible = true;
    comGuideTip.scale.set(0);
    Tweens.tween(comGuideTip).to(0.3, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT).start();
  }

  /** Where its row wants it, unless it would cover what is to be tapped. */
  private placeTip() {
    const { comGuideTip, spot, resNode } = this;
    const { widget } = this.context;
    const half = comGuideTip.height / 2;
    const above = spot.y - ABOVE - half;
    const below = spot.y + spot.height + BELOW + half;
    let y = widget.y * Stage.height || (this.isPointing ? spot.middle.y : Stage.height / 2);
    if (this.isPointing && y > above && y < below) {
      const isNearer = y - above < below - y;
      const fitsAbove = above - half > Global.top;
      const fitsBelow = below + half < Global.bottom;
      if (fitsAbove && (isNearer || !fitsBelow)) y = above;
      else if (fitsBelow) y = below;
    }
    comGuideTip.position.copyFrom(resNode.toLocal({ x: (widget.x || 0.5) * Stage.width, y }));
  }

  /** The hand shows the way from the target to each place where that shall go, and back. */
  private showGuideHand() {
    const { hand, context } = this;
    const { target, dragTargets } = context;
    if (!target || !dragTargets.length) return;
    const middleOf = (node: UiNode) => node.toGlobal({ x: node.width / 2, y: node.height / 2 });
    hand.position.copyFrom(middleOf(target));
    const way = Tweens.tween(hand);
    let from: PointData = middleOf(target);
    for (const node of [...dragTargets, target]) {
      const { x, y } = middleOf(node);
      way.to(Math.hypot(x - from.x, y - from.y) / PACE, { x, y });
      from = { x, y };
    }
    way.union().repeatForever().start();
  }

  /** The cover hears nothing of what goes through its hole. */
  private onPress = ({ clientX, clientY }: PointerEvent) => {
    const { x, y } = Stage.fromPage(clientX, clientY);
    if (this.isPointing && this.spot.contains(x, y)) this.hasTried = true;
  };

  private onTouch({ bBeigin, bMove, bClick, stageX }: TouchState) {
    const { rubbing, context, comGuideTip } = this;
    if (bBeigin) rubbing.begin(stageX);
    else if (!bMove) rubbing.end();
    else if (rubbing.move(stageX) && rubbing.turns === RUBS) context.giveUp();
    if (!bClick) return;
    // The words hop, so that the player looks there.
    if (comGuideTip.visible) UiHelper.playBigSmallOnce(comGuideTip, 1, 1.06);
    Global.sendMsg('MSG_GUIDE_EVENT', { id: 'clickGuideMask' });
  }
}

/** A curtain is still on its way, or a dialog lies over it and wants to be answered first. */
function isCovered(node: Container) {
  if (Director.getLayer(LAYERS.curtains).top) return true;
  let panel = node.parent;
  while (panel && !(panel instanceof PanelBase)) panel = panel.parent;
  if (!panel) return false;
  const top = Director.getLayer(panel.panelLayer).panels.findLast(isInTheWay);
  return top !== undefined && top !== panel;
}

const isInTheWay = (panel: PanelBase) =>
  panel.visible && !panel.isClosing && !(panel instanceof PanelGuide);
