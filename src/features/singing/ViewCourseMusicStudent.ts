import { Global } from '../../core/Global.ts';
import { Tweens } from '../../core/Tweens.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { writeAdTag } from '../../offers/VideoOffer.ts';
import { CustomCoursorBubble } from '../../people/pupil/CustomCoursorBubble.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { Pupil } from '../../people/pupil/Pupil.ts';
import { ViewBase } from '../../ui/ViewBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { UiNode } from '../../uikit/UiNode.ts';

/** Pixels from the feet of a pupil to the top of the hair. */
const HEIGHT = 232;
/** No bubble stands higher on the stage. */
const HIGHEST = 106;
/**
 * A bubble leans to the middle of the room, with its tail so far from its corner, or those at the edge could
 * not be read. From the middle it leans away from the last seat, where a sign may hang.
 */
const TAIL = 20;
const MIDDLE = 300;
/** From the top of the hair to the cheek, and from there to the edge of the room. */
const CHEEK = { x: 58, y: 55 };
const ROOM = 160;
/** A finger finds a pupil within this width, in pixels. */
const BODY = 130;
/** Seconds for which a bubble stays. */
const READING = 2;
/** Tables write it where there is nothing to say. */
const NOTHING = '0';

/** A pupil in the singing class, with a bubble above, or with the sign of a locked one. */
export class ViewCourseMusicStudent extends withNodes(ViewBase, {
  CC_comSpinePos: UiNode,
  CC_comUnlockAd: CustomCoursorBubble,
  CC_comBubble: CustomCoursorBubble,
}) {
  static override readonly sourceName = 'ui://course/ViewCourseMusicStudent';
  readonly pupil: Pupil;

  constructor(
    private readonly studentId: number,
    private readonly onTap: () => void,
  ) {
    super();
    this.pupil = new Pupil(studentId);
  }

  override onCreate() {
    const { comSpinePos, comBubble, comUnlockAd, pupil } = this;
    comSpinePos.addChild(pupil).position.set(comSpinePos.width / 2, comSpinePos.height / 2);
    const body = pupil.addChild(new UiNode());
    body.resize(BODY, HEIGHT);
    body.centerAt(0, -HEIGHT / 2);
    for (const node of [body, comUnlockAd]) node.onClick(this, this.onTap);
    comBubble.scale.set(0);
    comUnlockAd.say(`请上台${writeAdTag()}`);
    this.refreshAdState();
    Global.registerListeners(this, { MSG_STUDENT_UNLOCKED: this.refreshAdState });
  }

  refreshAdState() {
    const isLocked = !mgrSchool.isRoleUnlocked(this.studentId);
    this.comUnlockAd.visible = isLocked && mgrAdv.checkActive('course_music_unlockStudent');
    if (this.comUnlockAd.visible) mgrAdv.statisVideoShow('course_music_unlockStudent');
  }

  /** On the stage the words stand beside the face, on the free side: above it they would hide the classmates. */
  setScaleSpine(scale: number, freeSide = 0) {
    const { pupil, comSpinePos, comBubble, comUnlockAd } = this;
    const { x, y } = this.parent ?? this;
    pupil.scale.set(scale);
    const top = comSpinePos.y - HEIGHT * scale;
    // What is said at the back of the room must not leave the screen.
    const edge = HIGHEST - y + comSpinePos.y;
    const side = freeSide || (x > MIDDLE ? -1 : 1);
    for (const paper of [comBubble, comUnlockAd]) {
      const { halfWidth } = paper;
      const room = freeSide ? ROOM - halfWidth : Infinity;
      paper.x = comSpinePos.x + freeSide * CHEEK.x * scale;
      paper.y = freeSide ? top + CHEEK.y * scale : Math.max(top, edge);
      paper.lean = side * Math.min(halfWidth - TAIL, room);
    }
  }

  playBubble(text = NOTHING) {
    if (text === NOTHING) return;
    this.comBubble.say(text);
    this.comBubble.popUp(READING);
    // What a pupil says stands where the sign of a locked one hangs, which comes back afterwards.
    const { ALPHA0, ALPHA1 } = Tweens.PROP;
    Tweens.tween(this.comUnlockAd)
      .to(0.2, ALPHA0)
      .delay(READING + 0.6)
      .to(0.2, ALPHA1)
      .start();
  }
}
