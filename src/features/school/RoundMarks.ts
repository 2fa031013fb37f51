import { Tweens } from '../../core/Tweens.ts';
import type { PointData } from '../../engine/nodes.ts';
import type { Group } from '../../uikit/Group.ts';
import type { Loader } from '../../uikit/Loader.ts';

/** Where a mark is stamped before it flies to its place. */
const STAMP = { x: 288, y: 690 };
const { BACK_OUT } = Tweens.OPTION;

/** At the top of the classroom: what is taught, and how each round went. */
export class RoundMarks {
  private readonly homes: PointData[];

  constructor(
    private readonly group: Group,
    private readonly title: Loader,
    private readonly marks: Loader[],
  ) {
    this.homes = marks.map(({ x, y }) => ({ x, y }));
    this.hide();
  }

  showTitle(classId: number) {
    this.group.visible = true;
    this.title.src = `ui://course/text_class${classId}`;
    for (const mark of this.marks) mark.visible = false;
  }

  hide() {
    this.group.visible = false;
  }

  /** Whether the teacher was right in this round, from 1 on. */
  showRoundImage(round: number, isRight: boolean) {
    const mark = this.marks[round - 1];
    mark.src = `ui://course/${isRight ? 'right' : 'error'}`;
    mark.visible = true;
    Object.assign(mark, STAMP, Tweens.PROP.SCALE0);
    Tweens.tween(mark)
      .to(0.3, { scale: 3 }, BACK_OUT)
      .delay(0.2)
      .to(0.7, { scale: 0.5, ...this.homes[round - 1] }, Tweens.OPTION.SINE_IN_OUT)
      .to(0.3, { scale: 1 }, BACK_OUT)
      .start();
  }
}
