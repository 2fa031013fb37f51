import { db } from '../../core/db.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Tools } from '../../core/Tools.ts';
import type { PointData } from '../../engine/nodes.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { walkPath } from '../../people/place/walkPath.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { CustomMusicStage } from './CustomMusicStage.ts';
import type { E_COURSE_STUDENT_STUDENT_ACTION as ACTION } from './E_COURSE_STUDENT_STUDENT_ACTION.ts';
import { ViewCourseMusicStudent } from './ViewCourseMusicStudent.ts';

type Done = () => void;

const { IDLE, HAPPY, SADNESS, MOVE_NORMAL, MOVE_HAPPY, MOVE_SADNESS } = E_COURSE_ANI;
/** Pixels a second. */
const SPEED = 200;
const SIZE = { width: 150, height: 294, feet: 0.85 };
/** The seat on the left: from there a pupil looks to the right to see the stage. */
const LEFT_SEAT = 3;

/** What the teacher has thought of a song. */
export enum RATING {
  none,
  praised,
  punished,
}

/** A pupil in the singing class: walks between the seats and the stage, sings, listens and takes part. */
export class CourseMusicStudent extends UiNode {
  showRating = RATING.none;
  readonly view: ViewCourseMusicStudent;

  constructor(
    private readonly stage: CustomMusicStage,
    readonly studentId: number,
    /** From 1 to 3. */
    readonly seatId: number,
  ) {
    super();
    this.resize(SIZE.width, SIZE.height);
    this.setAnchor(0.5, SIZE.feet);
    this.view = this.addChild(new ViewCourseMusicStudent(studentId, () => stage.onTap(this)));
    this.view.create();
    this.view.centerAt(SIZE.width / 2, SIZE.height / 2);
    this.position.copyFrom(stage.entrance);
    this.playAnimation(IDLE);
  }

  /** Where the own seat is empty as long as its pupil stands on the stage: -1 is left, 0 is behind. */
  get freeSide() {
    const { center } = this.stage;
    return this.y < center.y ? 0 : Math.sign(this.stage.seatOf(this.seatId).x - center.x);
  }

  /** From the door, or from wherever a great show has led. */
  gotoSeat(done: Done) {
    this.walk(this.stage.seatOf(this.seatId), MOVE_HAPPY, () => {
      this.settle();
      done();
    });
  }

  gotoCenter(done: Done) {
    this.walk(this.stage.center, MOVE_HAPPY, done);
  }

  gotoBack(isHappy: boolean, done: Done) {
    this.walk(this.stage.seatOf(this.seatId), isHappy ? MOVE_HAPPY : MOVE_SADNESS, () => {
      this.settle();
      done();
    });
  }

  /** Out of the room, for good. */
  gotoEnd(done?: Done) {
    this.walk(this.stage.exit, MOVE_HAPPY, () => {
      this.destroy();
      done?.();
    });
  }

  /** One of the reactions that the table has for this pupil, over and over, until something else is to do. */
  playActionByType(type: ACTION, isSilent = false) {
    const rows = Object.values(db.get_course_music_role_feedback_db_map());
    const isOurs = (row: (typeof rows)[number]) =>
      row.type === type && row.roleIds.includes(this.studentId);
    const row = Tools.randomOne(rows.filter(isOurs));
    if (row) this.playAction(row.id, isSilent);
    else this.playAnimation(IDLE);
  }

  playAction(rowId: number, isSilent = false, step = 0) {
    const { animIds, soundIds, dialogs } = db.get_course_music_role_feedback_db(rowId) ?? {};
    if (!animIds?.length) return this.playAnimation(IDLE);
    if (!isSilent) {
      if (soundIds?.[step]) mgrSound.play(soundIds[step]);
      this.view.playBubble(dialogs?.[step]);
    }
    const next = (step + 1) % animIds.length;
    this.view.pupil.playAnimation(animIds[step], false, () =>
      this.playAction(rowId, isSilent, next),
    );
  }

  raise() {
    this.showRating = RATING.praised;
    this.playAnimation(HAPPY);
  }

  punish() {
    this.showRating = RATING.punished;
    this.playAnimation(SADNESS);
  }

  /** Flies out of the room for joy, comes back by the door and sings along, again and again. */
  specialFlyOut() {
    this.playOneByOne(['fly'], () => {
      this.position.copyFrom(this.stage.exit);
      this.walk(this.stage.seatOf(this.seatId), MOVE_NORMAL, () =>
        this.playOneByOne(['sing5', 'sing5', 'sing5'], () => this.specialFlyOut()),
      );
    });
  }

  /** Screams, sways and blows bubbles. */
  specialYundao() {
    const tricks = ['sing5', 'sing5', 'sing5', 'dizzy', 'paopao', 'paopao', 'paopao'];
    this.playOneByOne(Mathf.shuffle(tricks), () => this.specialYundao());
  }

  playAnimation(name: string) {
    this.view.pupil.playAnimation(name);
  }

  private playOneByOne([name, ...more]: string[], done: Done) {
    if (!name) return done();
    this.view.pupil.playAnimation(name, false, () => this.playOneByOne(more, done));
  }

  private settle() {
    this.view.pupil.facesRight = this.seatId === LEFT_SEAT;
    this.playAnimation(IDLE);
  }

  private walk(to: PointData, animation: string, arrive: Done) {
    this.playAnimation(animation);
    const turn = (toRight: boolean) => (this.view.pupil.facesRight = toRight);
    walkPath(this, [to], { speed: SPEED, turn }, arrive);
  }
}
