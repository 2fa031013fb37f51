import { db } from '../../core/db.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { QUEST_STATE } from '../../economy/QUEST_STATE.ts';
import { deadEnds, doors, isClosed } from '../../ui/feature.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import type { Fields } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';

/** The slip of paper with the next quest, as home binds it. */
export const SLIP = {
  CC_buttonTaskBar: ScaleButton,
  CC_labelTaskName: Label,
  CC_imageGet: UiNode,
  CC_imageGo: UiNode,
};

/** Where the red dot sits on it. */
const CORNER = { x: 26, y: 14 };

/** Leaves out quests that nobody can do in this build. */
export function skipClosedQuests() {
  BaseFacade.mQuest.isPossible = ({ goals }) => {
    const way = wayTo(goals);
    if (way && deadEnds[way]?.()) return false;
    return !Object.values(doors).some((door) => door.way && door.way === way && isClosed(door));
  };
}

/** Writes the quest that comes next on its slip: `收获1/2朵花`. */
export function showHeadQuest(slip: Fields<typeof SLIP>) {
  const { buttonTaskBar, labelTaskName, imageGet, imageGo } = slip;
  const questId = BaseFacade.mQuest.getHeadMainQuest();
  const quest = questId && db.get_quest_db(questId);
  buttonTaskBar.visible = Boolean(quest);
  if (!questId || !quest) return;

  const isReady = BaseFacade.mQuest.query(questId, true)?.state === QUEST_STATE.COMMITABLE;
  const [goalId] = quest.goals;
  const wanted = BaseFacade.mGoal.getDbValue(goalId);
  const reached = isReady ? wanted : BaseFacade.mGoal.getCurValue(goalId);
  labelTaskName.text = quest.name.replace(/\d+/, `${reached}/${wanted}`);
  imageGet.visible = isReady;
  imageGo.visible = !isReady;
  mgrTip.showBadgeWithNumber(buttonTaskBar, Number(isReady), CORNER);
}

/** Takes the reward of the quest, or gives the number of the way to where one can go on with it. */
export function followHeadQuest(): number | undefined {
  const questId = BaseFacade.mQuest.getHeadMainQuest();
  if (!questId) return undefined;
  if (BaseFacade.mQuest.query(questId)?.state === QUEST_STATE.COMMITABLE) {
    const rewards = BaseFacade.mQuest.commit(questId) ?? [];
    for (const { itemId, count } of rewards) mgrTip.addGotItemTip(itemId, count);
    return undefined;
  }
  return wayTo(db.get_quest_db(questId)?.goals);
}

function wayTo([goalId]: number[] = []) {
  const goal = db.get_goal_db(goalId);
  return goal && db.get_goal_router_db(goal.actionId)?.router;
}
