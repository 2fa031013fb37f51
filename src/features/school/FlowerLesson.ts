import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { Director } from '../../ui/Director.ts';
import type { PanelBase } from '../../ui/PanelBase.ts';
import type { Closing, Panels } from '../../ui/Panels.ts';
import { motions } from '../../ui/motion/motions.ts';
import type { ClassStudent } from './ClassStudent.ts';
import type { Lesson } from './Lesson.ts';
import type { PanelSchool } from './PanelSchool.ts';
import { READING, say } from './say.ts';
import { throwStickers } from './throwStickers.ts';
import { vAvatarFlower } from './vAvatarFlower.ts';

/** This class in `course_class_db`. */
const CLASS = 1;
/** The size of the sample on the wall. */
const SIZE = 0.28;
/** Seconds until a friend answers a pupil, whose own words have been read by then. */
const ECHO = READING + 0.1;

/** The teacher shows how to make a bouquet, and then three pupils show what has become of it. */
export class FlowerLesson implements Lesson {
  static readonly guideId = 802;
  /** What all shall copy. Nothing until the teacher has made it. */
  private curFlowerPart?: readonly number[];
  private readonly targetAvatar = new vAvatarFlower();
  /** Ends the round. Missing once the teacher has picked a pupil. */
  private done?: () => void;
  /** The dialog in which the teacher looks at a pupil's bouquet. */
  private work?: PanelBase;
  private isOver = false;

  constructor(private readonly school: PanelSchool) {
    school.comTargetPoint.addChild(this.targetAvatar).scale.set(SIZE);
  }

  get isCalm() {
    return this.done !== undefined;
  }

  begin(ready: () => void) {
    const context: Panels['PanelFlowerClass'] & Closing = {
      confirmCallback: (partIds) => {
        this.curFlowerPart = partIds;
        this.targetAvatar.fillByPartIds(partIds);
        this.school.comFlowerTarget.visible = true;
        void motions.enter(this.school.comFlowerTarget);
        ready();
      },
      // Without a sample there is nothing to learn.
      fOnClose: () => this.curFlowerPart || this.school.quitClass(),
    };
    const makeUp = () => mgrSchool.addClassCount(CLASS);
    Director.openPanel('PanelFlowerClass', context, (isOpen) => isOpen || makeUp());
  }

  playRound(done: () => void) {
    this.done = done;
    this.school.comRoom.randomStudentHandUp('flowersReady');
  }

  handleStudent(student: ClassStudent) {
    const { done, school } = this;
    if (!done) return;
    this.done = undefined;
    school.actionBackOut();
    school.comRoom.allStudentIdle();
    student.moveToCenter(() => this.grade(student, done));
  }

  end() {
    this.isOver = true;
    this.work?.close();
    const { comFlowerTarget } = this.school;
    void motions.leave(comFlowerTarget).then(() => {
      comFlowerTarget.visible = false;
      this.targetAvatar.destroy();
    });
  }

  private grade(student: ClassStudent, done: () => void) {
    if (this.isOver) return this.sendBack(student);
    let judge = (isPunished: boolean) => {
      judge = () => {};
      if (this.isOver) this.sendBack(student);
      else this.judge(student, isPunished, done);
    };
    this.work = Director.openPanel('PanelCorrect', {
      roleId: student.studentId,
      targetPartIds: this.curFlowerPart ?? [],
      fOperateStudent: (isPunished) => judge(isPunished),
      // If her work has got lost, it was certainly good.
      fOnClose: () => judge(false),
    });
  }

  /** The class has ended before the pupil's turn, and she may be on her way out already. */
  private sendBack(student: ClassStudent) {
    if (this.school.comRoom.find(student.studentId) === student) student.raise(() => {});
  }

  private judge(student: ClassStudent, isPunished: boolean, done: () => void) {
    const { comRoom } = this.school;
    this.school.showRoundImage(true);
    comRoom.allStudentAnim(E_COURSE_ANI.HAPPY, student);
    student.showContext(say(isPunished ? 'flowersPunish' : 'flowersRaise'), READING);
    const friend = Tools.randomOne(
      comRoom.awake.filter((one) => one !== student && mgrSchool.isRoleUnlocked(one.studentId)),
    );
    const answer = say(isPunished ? 'flowersComforted' : 'flowersEnvied');
    if (friend) Timer.callLater(ECHO, () => friend.showContext(answer, READING), friend);
    if (isPunished) return student.punish(done);
    throwStickers(student);
    student.raise(done);
  }
}
