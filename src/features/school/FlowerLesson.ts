import { mgrTip } from '../../ui/mgrTip.ts';
import type { Lesson } from './Lesson.ts';
import type { PanelSchool } from './PanelSchool.ts';

/** The flowers for this lesson are still growing. */
export class FlowerLesson implements Lesson {
  static readonly guideId = 802;

  constructor(private readonly school: PanelSchool) {}

  begin() {
    mgrTip.showMsgTip('敬请期待。。');
    this.school.quitClass();
  }

  playRound(done: () => void) {
    done();
  }
}
