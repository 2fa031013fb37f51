import { db } from '../../core/db.ts';
import { Tween } from '../../engine/Tween.ts';
import type { Fields } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Progress } from '../../uikit/Progress.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { GuessProgress } from './mgrGuessPart.ts';

/** Seconds in which the bar fills. */
const FILLING = 0.5;

/** What the game binds for it. */
export const PRIZE = {
  CC_progressBarGuess: Progress,
  CC_spriteReardProgressBg: UiNode,
  CC_labelRewardProgress: Label,
  CC_comWing: UiNode,
  CC_imageWing: Loader,
};

/** The next prize, and how far it still is. When the player has all there is nothing to see. */
export class PrizeBar {
  constructor(private readonly nodes: Fields<typeof PRIZE>) {}

  /** Ends when the bar has filled. */
  show({ partId, curCount, maxCount, isOver }: GuessProgress) {
    const { imageWing, labelRewardProgress, progressBarGuess } = this.nodes;
    for (const node of this.all) node.visible = !isOver;
    imageWing.src = db.get_part_db(partId)?.icon ?? '';
    labelRewardProgress.text = `${curCount}/${maxCount}`;
    const value = Math.floor((100 * curCount) / Math.max(1, maxCount));
    return Tween.to(progressBarGuess, { value }, { seconds: FILLING });
  }

  private get all(): UiNode[] {
    const { progressBarGuess, spriteReardProgressBg, labelRewardProgress, comWing, imageWing } =
      this.nodes;
    return [spriteReardProgressBg, comWing, imageWing, progressBarGuess, labelRewardProgress];
  }
}
