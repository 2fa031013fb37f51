import { db } from '../../core/db.ts';
import { Mathf } from '../../core/Mathf.ts';
import type { CourseYuwenRow } from '../../core/tables/school.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import type { ClassStudent } from './ClassStudent.ts';
import type { Lesson } from './Lesson.ts';
import type { PanelSchool } from './PanelSchool.ts';
import { teach } from './teach.ts';
import { throwStickers } from './throwStickers.ts';

/** Seconds for which a pupil thinks before she answers. */
const THOUGHT = 0.8;

/** A pupil answers a question, and the teacher says whether that is right. The whole class knows better. */
export class QuizLesson implements Lesson {
  static readonly guideId = 1400;
  private question?: CourseYuwenRow;
  private curYuwenStudent?: ClassStudent;
  /** Ends the round. Missing once the teacher has picked a pupil. */
  private done?: () => void;

  constructor(private readonly school: PanelSchool) {}

  get isCalm() {
    return this.done !== undefined;
  }

  playRound(done: () => void) {
    this.done = done;
    this.question = drawQuestion(this.question);
    // The table writes its one line break as two letters.
    const topic = this.question?.topic.replace('\\n', '\n') ?? '';
    this.school.comYuWen.showYuwenContext(topic, () => teach(QuizLesson.guideId));
    this.school.comRoom.randomStudentHandUp();
  }

  handleStudent(student: ClassStudent) {
    const { done, question, school } = this;
    if (!done || !question) return;
    this.done = undefined;
    this.curYuwenStudent = student;
    school.comRoom.allStudentIdle();
    student.playAnimation('look');
    student.showContext('嗯……');
    const speak = () => this.curYuwenStudent === student && this.answer(student, question, done);
    Timer.callLater(THOUGHT, speak, student);
  }

  end() {
    this.curYuwenStudent?.hideContext();
    this.curYuwenStudent = undefined;
    this.school.comYuWen.offerVerdict();
    this.school.comYuWen.visible = false;
  }

  private answer(student: ClassStudent, question: CourseYuwenRow, done: () => void) {
    const { reply1, reply2, reply3 } = question;
    const reply = Mathf.random(1, 3);
    student.playAnimation('talk');
    student.showContext([reply1, reply2, reply3][reply - 1]);
    this.school.comYuWen.offerVerdict((isPraised) => {
      this.judge(student, isPraised, isPraised === (reply === 1), done);
    });
  }

  private judge(student: ClassStudent, isPraised: boolean, knowsIt: boolean, done: () => void) {
    const { school, question } = this;
    this.curYuwenStudent = undefined;
    student.hideContext();
    school.showRoundImage(knowsIt);
    if (!knowsIt) student.playSound('laugh');
    school.comRoom.allStudentAnim(knowsIt ? E_COURSE_ANI.HAPPY : E_COURSE_ANI.LAUGH, student);
    if (isPraised) {
      throwStickers(student);
      student.raise(done);
    } else student.punish(done);
    school.comYuWen.showAnswer(question?.reply1 ?? '');
  }
}

/** Another one, as long as there are others. */
function drawQuestion(last?: CourseYuwenRow) {
  const questions = Object.values(db.get_course_yuwen_db_map());
  return Tools.randomOne(questions.filter((question) => question !== last)) ?? last;
}
