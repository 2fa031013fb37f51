import { Tweens } from '../../core/Tweens.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { motions } from '../../ui/motion/motions.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Button } from '../../uikit/Button.ts';
import { Label } from '../../uikit/Label.ts';

/** How far above its place a question appears. */
const ABOVE = 200;

/** The paper with a question, on which the teacher says whether an answer is right. */
export class CustomQuiz extends withNodes(CustomComponent, {
  CC_labelYuwen: Label,
  CC_labelAnswer: Label,
  CC_buttonYuWenRight: Button,
  CC_buttonYuWenError: Button,
}) {
  static readonly sourceName = 'ui://course/Quiz';
  private home?: number;
  private judge?: (isRight: boolean) => void;

  override onCreate() {
    this.visible = false;
  }

  /** Unfolds above its place, and comes down. */
  showYuwenContext(topic: string, arrive: () => void) {
    const y = (this.home ??= this.y);
    this.labelYuwen.text = topic;
    this.labelAnswer.text = '';
    this.offerVerdict();
    Object.assign(this, { visible: true, y: y - ABOVE, scaleX: 1, scaleY: 0 });
    Tweens.tween(this)
      .to(0.2, { scaleY: 1 })
      .delay(0.5)
      .to(0.3, { y }, Tweens.OPTION.SINE_OUT)
      .call(arrive)
      .start();
  }

  /** Shows the buttons that ask the teacher. Without `judge` they go. */
  offerVerdict(judge?: (isRight: boolean) => void) {
    this.judge = judge;
    for (const button of [this.buttonYuWenRight, this.buttonYuWenError]) {
      button.visible = judge !== undefined;
      if (judge) void motions.pop(button);
    }
  }

  showAnswer(answer: string) {
    this.labelAnswer.text = `正确答案: ${answer}`;
  }

  on_click_buttonYuWenRight() {
    this.answer(true);
  }

  on_click_buttonYuWenError() {
    this.answer(false);
  }

  /** Once for each reply. */
  private answer(isRight: boolean) {
    const { judge } = this;
    this.offerVerdict();
    judge?.(isRight);
  }
}
