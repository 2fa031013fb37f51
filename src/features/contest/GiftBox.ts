/*
 * Shows the progress towards the weekly present on nodes that the contest binds with `GIFT_BOX`
 * and hands over. Each refresh reads likes and reward anew, and only `isReady` is kept in between.
 */
import { db } from '../../core/db.ts';
import { mgrSuit } from '../../people/heroine/mgrSuit.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import type { Fields } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Progress } from '../../uikit/Progress.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';

/** What the contest binds for it. */
export const GIFT_BOX = {
  CC_buttonGiftBox: ScaleButton,
  CC_progressGift: Progress,
  CC_labelProgress: Label,
  CC_labelCount: Label,
};

/** The present for so many answers, and how many are still missing. */
export class GiftBox {
  /**
   * Remembers whether the button breathes, so that a refresh starts or stops the effect only when
   * this changes.
   */
  private isReady = false;

  constructor(private readonly nodes: Fields<typeof GIFT_BOX>) {}

  refreshGiftBoxState() {
    const { buttonGiftBox, progressGift, labelProgress, labelCount } = this.nodes;
    const [likes, wanted] = mgrSuit.getWeeklyLikeProgress();
    labelCount.text = `+${db.get_pvp_progress_db(1)?.rewards[1] ?? 0}`;
    labelProgress.text = `${likes}/${wanted}`;
    // Stops at 100: 12 likes of 10 would give 120, while the label still says 12/10.
    progressGift.value = Math.min(100, (likes / wanted) * 100);
    const isReady = likes >= wanted;
    if (isReady === this.isReady) return;
    this.isReady = isReady;
    if (isReady) UiHelper.playBreathe(buttonGiftBox);
    else UiHelper.removeBreathe(buttonGiftBox);
  }
}
