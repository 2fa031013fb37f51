import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Clock } from '../../engine/Clock.ts';
import type { PointData } from '../../engine/nodes.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { dressAdTag } from '../../offers/VideoOffer.ts';
import { CustomCoursorBubble } from '../../people/pupil/CustomCoursorBubble.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { Pupil } from '../../people/pupil/Pupil.ts';
import { Spine } from '../../render/Spine.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { motions } from '../../ui/motion/motions.ts';
import { ViewBase } from '../../ui/ViewBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { HiddenThing } from './HiddenThing.ts';

/** The height of a child of size 1. */
const TALL = 232;
/** From the hair to the middle of what hangs there. */
const OVER_HAIR = 34;
/** How far a bubble keeps from the edge of the room. */
const MARGIN = 8;
/** Seconds for which a line stays, and for which a picture does. */
const READING = 2;
const LOOKING = 5;

interface Context {
  /** 0 is the cat. */
  studentId: number;
  /** The video that unlocks her, if this place offers it. */
  unlockStudent?: string;
}

/** A child in an inspection, with all that hangs on it: words, an arrow, a magnifier, the safety gate. */
export class ViewCheckStudent extends withNodes(ViewBase, {
  CC_imageManifier: Picture,
  CC_imageArrow: Picture,
  CC_comUnlockAd: UiNode,
  CC_loaderUnlockAdTag: Loader,
  CC_comBubble: CustomCoursorBubble,
  CC_comSpinePos: UiNode,
  CC_buttonCheckGo: Button,
}) {
  static override readonly sourceName: string = 'ui://termBeginCheck/ViewCheckStudent';
  declare context: Context;
  readonly pupil: Pupil;
  private size = 1;
  private gate?: Spine;
  private item?: HiddenThing;
  private onOpened?: () => void;

  constructor(context: Context) {
    super(context);
    this.pupil = new Pupil(context.studentId, db.SPINE_DB_ID.maomi);
  }

  override onCreate() {
    this.comSpinePos.addChild(this.pupil);
    this.pupil.position.set(this.comSpinePos.width / 2, this.comSpinePos.height / 2);
    this.playAnimation(E_COURSE_ANI.IDLE);
    this.comBubble.scale.set(0);
    this.buttonCheckGo.visible = false;
    for (const node of [this.imageManifier, this.imageArrow]) node.alpha = 0;
    // Fingers go through all that hangs above her, to the children behind.
    for (const node of this.resNode.children) {
      if (node !== this.buttonCheckGo) node.eventMode = 'none';
    }
    dressAdTag(this.loaderUnlockAdTag);
    this.refreshAdState();
    Global.registerListeners(this, { MSG_STUDENT_UNLOCKED: this.refreshAdState });
    this.setSpineScale(this.size);
  }

  /** All that hangs above her keeps to her hair. */
  setSpineScale(size: number) {
    this.size = size;
    this.pupil.scale.set(size);
    if (!this.isLoaded) return;
    this.comBubble.y = this.hair;
    this.comUnlockAd.y = this.hair - OVER_HAIR;
    this.imageArrow.y = this.hair - OVER_HAIR - 14 * Math.abs(Math.sin(Clock.now * 4));
  }

  /** How high her hair reaches, in the box of the view. */
  get hair() {
    return this.heightOf(1);
  }

  playAnimation(clip: string, loop = true, done?: () => void) {
    this.pupil.playAnimation(clip, loop, done);
  }

  get isTalking() {
    return this.isLoaded && this.comBubble.scale.x > 0;
  }

  playBubble(text: string) {
    if (!text || text === '0') return;
    this.showBubble(READING, (bubble) => bubble.say(text));
  }

  playBubbleImage(url: string) {
    this.showBubble(LOOKING, (bubble) => bubble.show(url));
  }

  hideBubble() {
    this.callIfLoaded(() => Tweens.tween(this.comBubble).to(0.3, Tweens.PROP.SCALE0).start());
  }

  showArrow() {
    this.callIfLoaded(() => Tweens.tween(this.imageArrow).to(0.3, { alpha: 1 }).start());
  }

  hideArrow() {
    this.callIfLoaded(() => Tweens.tween(this.imageArrow).to(0.3, { alpha: 0 }).start());
  }

  /** The magnifier looks from head to toe, and once more at what was strange. */
  playManifierAction(done: () => void) {
    const lens = this.imageManifier;
    const [head, belly, toes] = [0.72, 0.32, 0.12].map((part) => this.heightOf(part));
    Object.assign(lens, { y: this.hair - OVER_HAIR, visible: true, alpha: 0 });
    Tweens.tween(lens)
      .to(0.3, { alpha: 1 })
      .to(1, { y: head }, Tweens.OPTION.SINE_IN_OUT)
      .to(1, { y: toes }, Tweens.OPTION.SINE_IN_OUT)
      .to(1, { y: belly }, Tweens.OPTION.SINE_IN_OUT)
      .call(done)
      .delay(0.5)
      .to(0.3, { alpha: 0 })
      .hide()
      .start();
  }

  /** What she has hidden comes out, or first only its shadow. */
  showItem(icon: string, isShadow = false) {
    const item = (this.item = this.resNode.addChild(new HiddenThing(icon, isShadow)));
    item.position.set(this.width / 2, this.heightOf(0.36));
    mgrSound.play('bubble');
    void motions.pop(item);
  }

  /** The safety gate falls around her, and looks. */
  playSafeDoorAction(done: () => void) {
    const gate = Spine.create(db.SPINE_DB_ID.anjianmen);
    if (!gate) return done();
    this.gate = this.resNode.addChild(gate);
    // What she says in the gate must stay readable.
    this.resNode.addChild(this.comBubble);
    const floor = this.heightOf(0);
    gate.position.set(this.width / 2, floor - 1000);
    gate.scale.set(this.size);
    gate.playAnimation('idle1_1');
    Tweens.tween(gate)
      .to(0.5, { y: floor }, Tweens.OPTION.SINE_IN)
      .call(() => mgrSound.play('bounce'))
      .to(0.1, { y: floor - 25 })
      .to(0.1, { y: floor })
      .call(() => gate.playAnimation('idle2_1'))
      .delay(2)
      .call(() => gate.playAnimation('idle3_1'))
      .call(done)
      .start();
  }

  /** The gate shows the shadow of what she hides, and a button that reveals it. */
  showInGate(icon: string, opened: () => void) {
    this.showItem(icon, true);
    this.onOpened = opened;
    // Drawn before the gate.
    const button = this.resNode.addChild(this.buttonCheckGo);
    button.visible = true;
    void motions.pop(button).then(() => !button.destroyed && motions.breathe(button));
  }

  on_click_buttonCheckGo() {
    const { onOpened, item } = this;
    if (!onOpened) return;
    this.onOpened = undefined;
    this.buttonCheckGo.visible = false;
    this.hideGate();
    item?.reveal();
    this.scheduleOnce(1, onOpened);
  }

  hideGate() {
    const { gate } = this;
    this.gate = undefined;
    if (gate) Tweens.tween(gate).to(0.5, { alpha: 0 }).removeSelf().start();
  }

  /** What she has hidden hops to a point of the stage, into the inspector's hands. */
  itemJumpTo(point: PointData) {
    const item = this.letGoOfItem();
    if (!item) return;
    const { x, y } = this.resNode.toLocal(point);
    mgrSound.play('toss');
    Tweens.tween(item)
      .sequence(Tweens.jumpTo(0.5, x, y, 200, 1))
      .removeSelf()
      .start();
  }

  itemFadeOut() {
    const item = this.letGoOfItem();
    if (item) Tweens.tween(item).to(0.5, { alpha: 0 }).removeSelf().start();
  }

  private refreshAdState() {
    const { studentId, unlockStudent } = this.context;
    const isLocked = mgrSchool.getRoleState(studentId)?.unlock === false;
    this.comUnlockAd.visible =
      isLocked && unlockStudent !== undefined && mgrAdv.checkActive(unlockStudent);
    if (this.comUnlockAd.visible && unlockStudent) mgrAdv.statisVideoShow(unlockStudent);
  }

  private showBubble(seconds: number, fill: (bubble: CustomCoursorBubble) => void) {
    this.callIfLoaded(() => {
      const bubble = this.comBubble;
      fill(bubble);
      bubble.lean = this.shiftIntoRoom(bubble.halfWidth + MARGIN);
      bubble.popUp(seconds);
    });
  }

  private shiftIntoRoom(reach: number) {
    const x = this.parent?.x ?? 0;
    const room = this.parent?.parent?.width ?? 2 * x;
    return Math.max(reach, Math.min(room - reach, x)) - x;
  }

  private letGoOfItem() {
    const { item } = this;
    this.item = undefined;
    return item;
  }

  /** The place of a part of her, from 0 at her feet to 1 at her hair. */
  private heightOf(part: number) {
    return this.comSpinePos.y - TALL * this.size * part;
  }
}
