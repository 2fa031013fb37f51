import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import type { Goods } from '../../economy/mDrop.ts';
import { guard } from '../../engine/guard.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { startRecording } from '../../offers/offerRecording.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { E_SCHOOL_STATE, mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { Director } from '../../ui/Director.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { Story, type Answer } from '../../ui/Story.ts';
import type { Lesson, LessonKind } from './Lesson.ts';
import type { PanelSchool } from './PanelSchool.ts';

const { COURSE_HELP, COURSE_CHEEK, COURSE_RAISE, COURSE_PUNISH } = BASE_ACTION_ID;
const ROUNDS = 3;
/** Seconds for which the bell rings at least, and until the last child must have found her seat. */
const BELL = 2;
const LATEST = 12;
/** Seconds until a locked pupil knocks at the door, and for which all are sad that the class goes on. */
const KNOCK = 2;
const SIGH = 1.5;

/** One class, from the first bell to the reward. The teacher may leave it, and then there is none. */
export class ClassRun {
  /** From 1 to 3. */
  classRound = 0;
  /** What is being taught; nothing while a bell rings. */
  lesson?: Lesson;
  private readonly story: Story;

  constructor(
    private readonly school: PanelSchool,
    private readonly classId: number,
    private readonly kind: LessonKind,
  ) {
    this.story = new Story(school);
  }

  /** Lasts until the children may go, and whatever fails on the way, they may. */
  async play() {
    await this.story.tell(async () => {
      await this.ringIn();
      do await this.teach();
      while (await this.ringOut());
    });
    this.school.bell.hide();
    this.endLesson();
  }

  /** The teacher leaves the class. If the last bell has rung meanwhile, that is too late. */
  quit() {
    if (this.lesson) this.story.skip();
  }

  private async ringIn() {
    const { school, story } = this;
    const { comRoom, bell } = school;
    startRecording();
    for (const action of [COURSE_HELP, COURSE_CHEEK, COURSE_RAISE, COURSE_PUNISH]) {
      BaseFacade.mGoal.commit(action);
    }
    bell.ring('ui://course/startClass');
    mgrSound.play('bellStart');
    for (const student of comRoom.students) student.randomSleep();
    mgrSchool.startClass(this.classId);
    comRoom.refreshRoom();
    await story.wait(BELL);
    await story.until(LATEST, (done) => {
      const look = (timer: Timer) => {
        if (!comRoom.isComplete) return;
        timer.stop();
        done();
      };
      Timer.callLoopFrame(1, look, story);
    });
    bell.hide();
    if (mgrGuide.isFinished(this.kind.guideId)) this.letKnock();
  }

  private async teach() {
    const { school, story } = this;
    const lesson = (this.lesson = new this.kind(school));
    school.marks.showTitle(this.classId);
    if (lesson.begin) await story.until(Infinity, (ready) => lesson.begin?.(ready));
    for (this.classRound = 1; this.classRound <= ROUNDS; this.classRound++) {
      school.actionBackIn();
      await story.until(Infinity, (done) => lesson.playRound(done));
    }
    school.comRoom.allStudentIdle();
    this.endLesson();
  }

  /** Gives the reward, also if the player sees no more of it, and says whether three more rounds follow. */
  private async ringOut() {
    const { school, story, classId } = this;
    const { comRoom, bell } = school;
    const reward = takeReward(classId);
    bell.ring('ui://course/endClass');
    mgrSound.play('bellEnd');
    comRoom.allStudentAnim(E_COURSE_ANI.HAPPY);
    await story.wait(BELL);

    const goesOn = await story.ask('PanelSchoolReward', (answer: Answer<boolean>) => ({
      reward,
      studentCount: countListeners(),
      nextCallBack: () => answer(false),
      goOnCallBack: () => answer(true),
    }));
    bell.hide();
    comRoom.allStudentAnim(goesOn ? E_COURSE_ANI.SADNESS : E_COURSE_ANI.IDLE);
    if (goesOn) await story.wait(SIGH);
    return goesOn;
  }

  private endLesson() {
    const { lesson, school } = this;
    this.lesson = undefined;
    // Nobody has to decide any more whether to leave it.
    school.question?.close();
    guard(() => lesson?.end?.());
    school.actionBackOut();
    school.marks.hide();
  }

  /** Soon after the bell a pupil who is still locked may ask to come in. */
  private letKnock() {
    if (mgrGuide.isGuiding()) return;
    if (Mathf.random(0, 100) > cop_db.class_unlock_dialog_ratio) {
      return Logger.log('自动弹出解锁生死概率判断失败!');
    }
    const knock = (timer: Timer) => {
      if (!this.lesson?.isCalm) return;
      timer.stop();
      const isWelcome = ({ studentId }: { studentId: number }) =>
        !mgrSchool.isRoleUnlocked(studentId) && mgrAdv.checkActive('unlock_student');
      const student = this.school.comRoom.students.find(isWelcome);
      if (student && this.lesson) {
        Director.openPanel('PanelCourseAdv', { roleId: student.studentId });
      }
    };
    Timer.callLoop(KNOCK, knock, this.story);
  }
}

function takeReward(classId: number): Goods | undefined {
  const { dropId } = db.get_course_class_db(classId) ?? {};
  const [reward] = dropId ? BaseFacade.mDrop.makeDrop(dropId) : [];
  if (reward) BaseFacade.mItem.addItem(reward.itemId, reward.count, '课堂结算');
  return reward;
}

function countListeners() {
  const students = Object.values(mgrSchool.getRoleStates());
  return students.filter(({ unlock, state }) => unlock && state === E_SCHOOL_STATE.classRoom)
    .length;
}
