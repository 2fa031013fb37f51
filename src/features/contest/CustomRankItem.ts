/*
 * Fills one line of the ranking from a `RankEntry`: rank and name go straight into their labels,
 * and `showScore` takes care of the nodes from `scoreNodes`.
 */
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import type { RankEntry } from './RankEntry.ts';
import { scoreNodes, showScore } from './rankNodes.ts';

/** A line of the ranking, for everybody below the first three. */
export class CustomRankItem extends withNodes(CustomComponent, {
  CC_labelRanking: Label,
  CC_labelName: Label,
  ...scoreNodes,
}) {
  static readonly sourceName = 'ui://periphery/CustomRankItem';

  /**
   * Bound names lose their `CC_` here: `CC_labelName` becomes `labelName`.
   */
  fillData({ playerData }: { playerData: RankEntry }) {
    this.labelRanking.text = playerData.rank;
    this.labelName.text = playerData.name;
    showScore(this, playerData);
  }
}
