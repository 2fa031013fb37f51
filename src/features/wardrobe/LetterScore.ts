import { db } from '../../core/db.ts';
import { Tween } from '../../engine/Tween.ts';
import type { CustomStyleIcon } from '../../ui/CustomStyleIcon.ts';
import type { Fields } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { List } from '../../uikit/List.ts';
import { Progress } from '../../uikit/Progress.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { mgrStage } from '../../people/story/mgrStage.ts';

/** How full the bar is when the score is enough. */
const ENOUGH = 0.85;

/** What the wardrobe binds for it. */
export const SCORE = {
  CC_listTargetTag: List,
  CC_progressTargetScore: Progress,
  CC_labeltargetScore: Label,
};

/** What the reader of a letter likes, and how much of it the heroine wears. */
export class LetterScore {
  constructor(
    private readonly nodes: Fields<typeof SCORE>,
    private readonly stageId: number,
  ) {
    const { listTargetTag, progressTargetScore, labeltargetScore } = nodes;
    const [enough] = db.get_stage_db(stageId)?.passScore ?? [0];
    labeltargetScore.text = enough;
    progressTargetScore.max = enough / ENOUGH;
    progressTargetScore.value = 0;
    listTargetTag.fill(mgrStage.getRecommendTagsByStageId(stageId), {
      draw: (cell: CustomStyleIcon, { index }) => cell.fillData(index + 1),
    });
  }

  likes(partId: number): boolean {
    const liked = mgrStage.getRecommendTagsByStageIdPure(this.stageId);
    return mgrPart.getRecommendTagsByPartId(partId).some(({ index }) => liked.includes(index));
  }

  show(partIds: number[]) {
    const { progressTargetScore } = this.nodes;
    const value = mgrStage.calcScore(this.stageId, partIds);
    progressTargetScore.text = String(Math.floor(value));
    void Tween.to(progressTargetScore, { value }, { seconds: 0.5 });
  }
}
