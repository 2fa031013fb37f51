import { CustomComponent } from '../../ui/CustomComponent.ts';
import { motions } from '../../ui/motion/motions.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import type { Student } from './Student.ts';

/** Seconds that the teacher has to say what she thinks. */
const PATIENCE = 10;

interface Verdict {
  punish(): void;
  raise(): void;
}

/** What the teacher thinks of a pupil whom she has tapped between two classes. */
export class CustomJudge extends withNodes(CustomComponent, {
  CC_buttonPunish: Button,
  CC_buttonRaise: Button,
}) {
  static readonly sourceName = 'ui://course/Judge';
  curStudent?: Student;
  private inteTime = 0;
  private verdict?: Verdict;

  override onCreate() {
    this.visible = false;
  }

  /** The pupil says something, and waits for an answer. */
  ask(student: Student, words: string, verdict: Verdict) {
    if (student === this.curStudent) return;
    this.dismiss();
    student.showContext(words);
    Object.assign(this, { curStudent: student, inteTime: PATIENCE, verdict, visible: true });
    for (const button of [this.buttonPunish, this.buttonRaise]) void motions.pop(button);
  }

  /** There was no answer. */
  dismiss() {
    this.curStudent?.hideContext();
    this.curStudent = this.verdict = undefined;
    this.visible = false;
  }

  /** Called in each frame, as long as the buttons are visible. */
  update(seconds: number) {
    this.inteTime -= seconds;
    if (this.inteTime <= 0 && this.curStudent) this.dismiss();
  }

  on_click_buttonPunish() {
    this.answer(({ punish }) => punish());
  }

  on_click_buttonRaise() {
    this.answer(({ raise }) => raise());
  }

  private answer(say: (verdict: Verdict) => void) {
    const { verdict } = this;
    this.dismiss();
    if (verdict) say(verdict);
  }
}
