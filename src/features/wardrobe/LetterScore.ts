import { db } from '../../core/db.ts';
import { Tween } from '../../engine/Tween.ts';
import type { CustomStyleIcon } from '../../ui/CustomStyleIcon.ts';
import type { Label } from '../../uikit/Label.ts';
import type { List } from '../../uikit/List.ts';
import type { Progress } from '../../uikit/Progress.ts';
import { mgrStage } from '../../people/story/mgrStage.ts';

/** Where on the bar the score is that does. */
const ENOUGH = 0.85;

interface Nodes {
  readonly listTargetTag: List;
  readonly progressTargetScore: Progress;
  readonly labeltargetScore: Label;
}

/** What the reader of a letter likes, and how much of it the heroine wears. */
export class LetterScore {
  constructor(
    private readonly nodes: Nodes,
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

  show(partIds: number[]) {
    const { progressTargetScore } = this.nodes;
    const value = mgrStage.calcScore(this.stageId, partIds);
    progressTargetScore.text = String(Math.floor(value));
    void Tween.to(progressTargetScore, { value }, { seconds: 0.5 });
  }
}
