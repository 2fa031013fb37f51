import type { GoalStateChangeEvent, Id } from '../core/BASE_MSG.ts';
import { db } from '../core/db.ts';
import { Global } from '../core/Global.ts';
import { GOAL_TYPE } from '../core/GOAL_TYPE.ts';
import { Logger } from '../core/Logger.ts';
import { GameStatistics } from './GameStatistics.ts';
import type { DropResult } from './mDrop.ts';
import { QUEST_STATE } from './QUEST_STATE.ts';
import { QuestBook, type QuestRow } from './QuestBook.ts';

/** The main chain: the player sees its first unfinished quest. */
const MAIN = 0;
const ONCE = 3;
/** These types begin anew each day. */
const DAILY = [1, 2, 4];
const REPEATED = 6;

/** Asks the player to reach goals, and rewards her. */
export class mQuest extends QuestBook {
  override onLoad() {
    super.onLoad();
    for (const { id, type } of Object.values(db.get_quest_db_map())) {
      if ((type === MAIN || type === ONCE) && !this.isAccept(id)) this.accept(id);
    }
    Global.registerListeners(this, {
      GOAL_STATE_CHANGE: this.onGoalStateChange,
      DAILY_SWITCH_ACTIVE: this.onNewDay,
    });
  }

  /** Begins a quest, or begins it anew. */
  accept(questId: Id, again = true): boolean {
    const row = db.get_quest_db(questId);
    if (!row || !this.facade.mSwitch.active(row.switchId)) return false;
    const old = this.query(questId);
    if (old && !again) return false;
    if (old) this.unregisterGoals(row);

    for (const goalId of row.goals) {
      this.facade.mGoal.register(goalId, { type: GOAL_TYPE.QUEST, data: row.id });
    }
    const state = row.goals.length ? QUEST_STATE.UPDATABLE : QUEST_STATE.COMMITABLE;
    this.m_data[questId] = {
      state,
      bFirst: !old || (old.state !== QUEST_STATE.FINISHED && old.bFirst),
      bMainShowed: old?.bMainShowed ?? false,
    };
    Global.sendMsg('QUEST_STATE_CHANGE', { state, questDb: row });
    this.saveRecord();
    return true;
  }

  /**
   * Puts the reward of a finished quest into the bag, and says what it was. A quest that is committed too
   * early has failed, unless it is forced.
   */
  commit(questId: Id, force = false): DropResult[] | undefined {
    const row = this.query(questId) && db.get_quest_db(questId);
    if (!row) return undefined;
    if (this.isUpdatable(questId)) this.finish(row, force);
    if (!this.isCommitable(questId)) return undefined;

    const results = this.facade.mDrop.makeDrop(row.dropId);
    for (const { itemId, count } of results) {
      this.facade.mItem.addItem(itemId, count, 'QUEST_COMMIT');
    }
    this.setState(row, QUEST_STATE.FINISHED);
    if (row.statistics) GameStatistics.statisCommonEvent(row.statistics, 1);

    if (row.type === REPEATED) this.accept(row.id);
    const next = row.type === MAIN ? this.getHeadMainQuest() : undefined;
    // Most goals count only from their turn on.
    if (next) this.accept(next);
    Global.sendMsg('QUEST_STATE_CHANGE', { state: QUEST_STATE.FINISHED, questDb: row });
    return results;
  }

  cancel(questId: Id) {
    const row = db.get_quest_db(questId);
    if (!row || !this.isAccept(questId)) return;
    delete this.m_data[questId];
    this.unregisterGoals(row);
    Global.sendMsg('QUEST_STATE_CHANGE', { state: QUEST_STATE.NONE, questDb: row });
    this.saveRecord();
  }

  /** For developers: its goals are reached at once. */
  finishQuest(questId: Id) {
    if (!this.isAccept(questId)) {
      Logger.warn(`mQuest.finishQuest 未接此任务[${questId}]`);
      return;
    }
    for (const goalId of db.get_quest_db(questId)?.goals ?? []) {
      const goal = db.get_goal_db(goalId);
      if (goal) this.facade.mGoal.commit(goal.actionId, goal.value, goal.targetId, 1);
    }
  }

  /** Whether the game has all that a quest asks for. Until then other quests come before it. */
  isPossible(_row: QuestRow) {
    return true;
  }

  /** The quest in the task bar. None once the player has finished them all. */
  getHeadMainQuest(): number | undefined {
    const quests = this.getQuestDbByType(MAIN);
    const row = quests.find((quest) => !this.isFinish(quest.id) && this.isPossible(quest));
    const entry = row && this.m_data[row.id];
    if (!row || !entry) return undefined;

    if (!entry.bMainShowed) {
      entry.bMainShowed = true;
      if (row.statistics) GameStatistics.statisCommonEvent(row.statistics, 0);
      this.saveRecord();
    }
    // A failed quest would stay in the task bar for ever.
    if (entry.state === QUEST_STATE.FAIL) this.accept(row.id);
    return row.id;
  }

  private finish(row: QuestRow, isDone: boolean) {
    const state = isDone ? QUEST_STATE.COMMITABLE : QUEST_STATE.FAIL;
    this.unregisterGoals(row);
    this.setState(row, state);
    Global.sendMsg('QUEST_STATE_CHANGE', { state, questDb: row });
  }

  private setState({ id }: QuestRow, state: QUEST_STATE) {
    const entry = this.m_data[id];
    if (entry) entry.state = state;
    this.saveRecord();
  }

  private onGoalStateChange({ userData, isDone }: GoalStateChangeEvent) {
    if (userData.type !== GOAL_TYPE.QUEST) return;
    // Asking makes the quest ready if this was its last goal. If all its goals are lost again, it has failed.
    const isWaiting = this.isUpdatable(userData.data);
    const row = db.get_quest_db(userData.data);
    if (!row || !isWaiting || isDone) return;
    if (!row.goals.some((goalId) => this.facade.mGoal.isDone(goalId))) this.finish(row, false);
  }

  private unregisterGoals({ goals }: QuestRow) {
    for (const goalId of goals) this.facade.mGoal.unregister(goalId);
  }

  private onNewDay() {
    for (const { id } of DAILY.flatMap((type) => this.m_allQuestWithType[type])) this.accept(id);
  }
}
