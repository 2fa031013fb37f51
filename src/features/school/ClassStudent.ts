import { Global } from '../../core/Global.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import type { PointData } from '../../engine/nodes.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import type { CustomRoom } from './CustomRoom.ts';
import { READING, say } from './say.ts';
import { Student } from './Student.ts';
import { ViewCourseAd } from './ViewCourseAd.ts';

const { IDLE, HAPPY, SADNESS, SLEEP, MOVE_NORMAL, MOVE_HAPPY, MOVE_SADNESS } = E_COURSE_ANI;
/** In so many of a hundred cases a pupil falls asleep. */
const SLEEPY = 25;
/** The last row never sleeps, for it wants to see everything. */
const LAST_ROW = 7;
/** Seconds for which a pupil is glad, or sad, before she goes. */
const JOY = 2;
const SHOCK = 1;
/** From the middle of a locked pupil to her lock, which hangs beside her hat, away from her neighbour. */
const LOCK = { x: 58, y: -178 };
/** In the last row it hangs lower, or it would cover the words on the blackboard. */
const LOWER_LOCK = { x: 78, y: -138 };

/** A pupil in class: she walks in, sits and dozes, comes to the front and goes out again. */
export class ClassStudent extends Student {
  /** She has come in. A class waits for that. */
  bInSeat = false;
  bSleep = false;
  /** From 1 on. */
  readonly seat: number;
  private isAtFront = false;
  private next?: Timer;
  private viewCourseAd?: ViewCourseAd;

  constructor(
    studentId: number,
    private readonly room: CustomRoom,
  ) {
    super(studentId, room.above, () => room.tap(studentId));
    const state = mgrSchool.getRoleState(studentId);
    this.seat = state?.seatNumber ?? 0;
    const unlock = () => mgrSchool.isRoleUnlocked(studentId) && this.unlock();
    unlock();
    Global.registerListeners(this, { MSG_STUDENT_UNLOCKED: unlock });
    this.position.copyFrom(room.findPathDoorToSeat(this.seat)[0]);
    if (state?.bNewIn) this.comeIn();
    else this.sit();
  }

  /** She walks to her seat: from the door, or from where she was on her way out. */
  comeIn() {
    this.next?.stop();
    this.bInSeat = this.isAtFront = false;
    this.walk(this.restOf(this.room.findPathDoorToSeat(this.seat)), MOVE_NORMAL, () => {
      mgrSchool.finishNewIn(this.studentId);
      this.sit();
    });
  }

  override unlock() {
    this.viewCourseAd?.destroy();
    this.viewCourseAd = undefined;
    super.unlock();
  }

  override update(seconds: number) {
    super.update(seconds);
    const side = this.seat % 2 ? -1 : 1;
    const lock = this.seat < LAST_ROW ? LOCK : LOWER_LOCK;
    this.viewCourseAd?.position.set(this.x + side * lock.x, this.y + lock.y);
  }

  /** She falls asleep, or wakes up. */
  randomSleep() {
    const isSleepy = Mathf.random(0, 100) < SLEEPY;
    this.bSleep = isSleepy && !this.room.isExciting && this.seat < LAST_ROW;
    this.playAnimation(this.bSleep ? SLEEP : IDLE);
  }

  /** Looks at another pupil, or to the front again. */
  turnTo({ x }: { x: number } = { x: Infinity }) {
    this.pupil.facesRight = x > this.x;
  }

  moveToCenter(arrive: () => void) {
    this.isAtFront = true;
    this.walk(this.room.findPathSeatToCenter(this.seat), MOVE_NORMAL, () => {
      this.playAnimation(IDLE);
      arrive();
    });
  }

  /** She is glad, and then back in her seat. */
  raise(done: () => void) {
    this.playSound('happy');
    this.playAnimation(HAPPY);
    const settle = () => {
      this.isAtFront = false;
      this.pupil.facesRight = true;
      this.playAnimation(IDLE);
      done();
    };
    this.plan(JOY, () => {
      const way = this.room.findPathSeatToCenter(this.seat).reverse();
      if (this.isAtFront) this.walk(way, MOVE_HAPPY, settle);
      else settle();
    });
  }

  /** She has to go out and sweep. `done` follows when the door has closed behind her. */
  punish(done?: () => void) {
    this.stand();
    this.room.addDeleteStudent(this);
    mgrSchool.punishRole(this.studentId);
    this.playSound('sadness');
    this.playAnimation(SADNESS);
    this.plan(SHOCK, () => this.goOut(MOVE_SADNESS, done));
  }

  /** She may go out and play. */
  goPlayground(seconds: number) {
    this.stand();
    this.room.addDeleteStudent(this);
    mgrSchool.goPlayground(this.studentId);
    this.plan(seconds, () => this.goOut(MOVE_HAPPY));
  }

  /** What she says when the teacher taps her between two classes. */
  answerTap() {
    if (!this.bSleep) return say('classroom');
    this.playSound('sleep');
    return 'zzzZZZ';
  }

  /** What she thinks of the teacher's answer, before she goes. */
  goSweeping() {
    this.bSleep = false;
    this.punish();
    this.showContext(say('punish'), READING);
  }
  goPlaying() {
    this.bSleep = false;
    this.playSound('happy');
    this.playAnimation(HAPPY);
    this.showContext(say('raise'), READING);
    this.goPlayground(READING);
  }

  override destroy() {
    if (!this.viewCourseAd?.destroyed) this.viewCourseAd?.destroy();
    super.destroy();
  }

  /** What she does in some seconds, unless she has to do something else by then. */
  private plan(seconds: number, act: () => void) {
    this.next?.stop();
    this.next = Timer.callLater(seconds, act, this);
  }

  private sit() {
    this.randomSleep();
    this.bInSeat = true;
    this.position.copyFrom(this.room.findSeatPos(this.seat));
    this.pupil.facesRight = true;
    if (mgrSchool.isRoleUnlocked(this.studentId) || this.viewCourseAd) return;
    this.viewCourseAd = this.above.addChild(new ViewCourseAd(() => this.room.tap(this.studentId)));
    this.viewCourseAd.create();
  }

  private goOut(animation: string, done?: () => void) {
    const { room, seat, isAtFront } = this;
    const wayOut = this.restOf(room.findPathDoorToSeat(seat).reverse());
    this.walk(isAtFront ? room.pathCenterToDoor : wayOut, animation, () => {
      this.destroy();
      done?.();
    });
  }

  /** From the mark on that is nearest to her: she may turn round anywhere. */
  private restOf(path: PointData[]) {
    const ways = path.map(({ x, y }) => Math.hypot(x - this.x, y - this.y));
    return path.slice(ways.indexOf(Math.min(...ways)));
  }
}
