import type { BASE_ACTION_ID } from '../core/BASE_ACTION_ID.ts';
import type { GoalStateChangeEvent, Id } from '../core/BASE_MSG.ts';
import { db, type Row } from '../core/db.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Global } from '../core/Global.ts';
import type { GoalOwner } from '../core/GOAL_TYPE.ts';
import { Logger } from '../core/Logger.ts';
import { Mathf } from '../core/Mathf.ts';
import { _mBase } from './_mBase.ts';

interface Entry {
  /** The quest or switch that hears when the goal is reached. */
  userData?: GoalOwner;
  commits: number;
}

type GoalList = Record<string, Entry | undefined>;

/** Goals that ask for no target in particular, and deeds without one. */
const DEFAULT_TARGET_ID = '_default_';

/** What a deed does to the counter: it adds, it sets it, or it keeps the best. */
const MODES = [
  (commits: number, amount: number) => commits + amount,
  (_: number, amount: number) => amount,
  Math.max,
];

/** Counts what the player does, for quests and switches. A goal counts from its registration on. */
export class mGoal extends _mBase {
  /** By action, then by target, then by goal. */
  private m_data: Record<string, Record<string, GoalList | undefined> | undefined> = {};

  override onLoad() {
    this.loadRecord();
  }

  loadRecord() {
    // No code reads the list, but records have always begun with it.
    this.m_data = FileRecord.restore('s_goal_data', { goalList: {} }, {});
  }

  saveRecord() {
    FileRecord.setData('s_goal_data', this.m_data);
  }

  getGoalList(actionId: string, targetId: Id, create: true): GoalList;
  getGoalList(actionId: string, targetId: Id, create?: boolean): GoalList | undefined;
  getGoalList(actionId: string, targetId: Id, create = false) {
    const target = targetId || DEFAULT_TARGET_ID;
    if (!create) return this.m_data[actionId]?.[target];
    const targets = (this.m_data[actionId] ??= {});
    return (targets[target] ??= {});
  }

  register(goalId: Id, userData?: GoalOwner) {
    const row = db.get_goal_db(goalId);
    if (!row) return;
    const goals = this.getGoalList(row.actionId, row.targetId, true);
    if (goals[goalId] && !row.bReset) {
      Logger.warn(`mGoal.registerGold: goal[${goalId}] is registered and it will be not reset!!!`);
      return;
    }
    if (goals[goalId]) {
      Logger.log(`mGoal.registerGold: goal[${goalId}] is registered and it will be reset!!!`);
    }
    goals[goalId] = { userData, commits: 0 };
    this.saveRecord();
  }

  /** Goals without a reset go on counting, for the next quest that registers them. */
  unregister(goalId: Id) {
    const row = db.get_goal_db(goalId);
    if (!row?.bReset) return;
    delete this.getGoalList(row.actionId, row.targetId)?.[goalId];
    this.saveRecord();
  }

  /**
   * The player has done something. Goals for any target hear of it first, then those for this one. Mode 0 adds
   * the amount, 1 sets the counter to it, 2 keeps the larger of both.
   */
  commit(actionId: BASE_ACTION_ID, amount = 1, targetId: Id = '', mode = 0) {
    if (targetId && targetId !== DEFAULT_TARGET_ID) this.commit(actionId, amount, '', mode);

    const goals = this.getGoalList(actionId, targetId) ?? {};
    for (const goalId of Object.keys(goals)) {
      const entry = goals[goalId];
      const row = db.get_goal_db(goalId);
      // A quest that reached its goal a moment ago may have unregistered this one.
      if (!entry || !row) continue;

      const wasDone = isReached(row, entry.commits);
      entry.commits = MODES[mode]?.(entry.commits, amount) ?? entry.commits;
      const isDone = isReached(row, entry.commits);
      if (entry.userData && isDone !== wasDone) announce(entry.userData, goalId, isDone);
      this.saveRecord();
    }
  }

  isDone(goalId: Id): boolean {
    const row = db.get_goal_db(goalId);
    return row !== undefined && isReached(row, this.getCurValue(goalId));
  }

  getCurValue(goalId: Id): number {
    const row = db.get_goal_db(goalId);
    const goals = row && this.getGoalList(row.actionId, row.targetId);
    if (!goals) return 0;
    if (!goals[goalId]) Logger.warn(`can't find goal entry by entryId ${goalId}`);
    return goals[goalId]?.commits ?? 0;
  }

  getDbValue(goalId: Id): number {
    return db.get_goal_db(goalId)?.value ?? 0;
  }

  getDeltaValue(goalId: Id): number {
    return this.getDbValue(goalId) - this.getCurValue(goalId);
  }

  /** From 0 to 1. */
  getProgress(goalId: Id): number {
    const value = this.getDbValue(goalId);
    return value > 0 ? Mathf.clamp01(this.getCurValue(goalId) / value) : 0;
  }

  exists(goalId: Id): boolean {
    const row = db.get_goal_db(goalId);
    const goals = row && this.getGoalList(row.actionId, row.targetId);
    return goals?.[goalId] !== undefined;
  }
}

function isReached({ type, value }: Row<'goal_db'>, commits: number): boolean {
  if (type === 'min') return commits >= value;
  if (type === 'max') return commits <= value;
  Logger.error(`can't find goal type ${type}`);
  return false;
}

function announce(userData: GoalOwner, goalId: string, isDone: boolean) {
  const event = Global.pool.getObject('GoalStateChangeEvent') as GoalStateChangeEvent;
  event.userData = userData;
  event.goalId = goalId;
  event.isDone = isDone;
  Global.sendMsg('GOAL_STATE_CHANGE', event);
  Global.pool.put(event);
}
