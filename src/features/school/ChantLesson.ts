import { Logger } from '../../core/Logger.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { E_COURSE_ANI } from '../../people/pupil/E_COURSE_ANI.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { Chant, type ChantLine } from './Chant.ts';
import type { ClassStudent } from './ClassStudent.ts';
import type { Lesson } from './Lesson.ts';
import type { PanelSchool } from './PanelSchool.ts';
import { teach } from './teach.ts';

const FIRST_START = 1500;
const FIRST_TURN = 1501;
/** Seconds from one line to the next. */
const SLOW = 0.8;
/** Seconds for which a wrong line can be read, and until the teacher may try again. */
const SLIP = 1;
const PAUSE = 2;
/** The size of the letters. */
const LETTERS = 28;
/** What a pupil does while she says a line, by the number of the line. */
const GESTURES = ['clap', 'talk', 'wave', 'happy', 'laugh'];

/** The children chant, faster and faster, until a child or the teacher says the wrong line. */
export class ChantLesson implements Lesson {
  static readonly guideId = FIRST_TURN;
  private readonly chant = new Chant((roleId) => this.canChant(roleId));
  private xingquUpdate = false;
  private xingquTime = 0;
  private speaker?: ClassStudent;
  private done = () => {};

  constructor(private readonly school: PanelSchool) {}

  get isCalm() {
    return this.school.comChant.buttonXingquStart.visible;
  }

  playRound(done: () => void) {
    this.done = done;
    this.chant.restart();
    this.school.comRoom.allStudentIdle();
    this.school.comChant.showStart(() => this.goOn());
    teach(FIRST_START);
  }

  update(seconds: number) {
    if (!this.xingquUpdate) return;
    this.xingquTime -= seconds;
    if (this.xingquTime <= 0) this.goOn();
  }

  end() {
    this.xingquUpdate = false;
    this.school.comChant.hide();
  }

  private canChant(roleId: number) {
    return mgrSchool.isRoleUnlocked(roleId) && this.school.comRoom.find(roleId) !== undefined;
  }

  private goOn() {
    this.xingquTime = SLOW - (this.chant.isFast ? Mathf.random(20, 40) / 100 : 0);
    this.speaker?.playAnimation(E_COURSE_ANI.IDLE);
    this.speaker = undefined;
    const line = this.chant.next();
    this.xingquUpdate = line.speaker > 0 && !line.isWrong;
    if (line.speaker > 0) this.say(line);
    else this.askTeacher(line);
  }

  private say({ speaker, text, step, isWrong }: ChantLine) {
    const { comRoom } = this.school;
    const student = (this.speaker = comRoom.find(speaker));
    if (!student) return;
    student.playAnimation(GESTURES[step - 1]);
    student.playSound(`xingqu${step}`);
    student.showContext({ text, isWrong, letters: LETTERS }, isWrong ? SLIP : this.xingquTime);
    if (!isWrong) return;
    this.speaker = undefined;
    comRoom.allStudentAnim(E_COURSE_ANI.HAPPY, student);
    this.school.showRoundImage(true);
    student.punish(this.done);
  }

  private askTeacher({ right, wrong }: ChantLine) {
    Logger.log('兴趣课：兴趣选择按钮');
    const isFirstTurn = !mgrGuide.isFinished(FIRST_TURN);
    const isRightFirst = isFirstTurn || Mathf.random(1, 2) === 1;
    const choose = (line: string) => (line === right ? this.goOn() : this.fail());
    this.school.comChant.showXingquSelectButton(
      isRightFirst ? [right, wrong] : [wrong, right],
      choose,
    );
    teach(FIRST_TURN);
  }

  private fail() {
    this.chant.isFast = true;
    mgrSound.play('girlHappy');
    this.school.comRoom.allStudentAnim(E_COURSE_ANI.HAPPY);
    this.school.showRoundImage(false);
    Timer.callLater(PAUSE, this.done, this.school);
  }
}
