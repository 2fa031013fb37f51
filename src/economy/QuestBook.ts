import type { Id } from '../core/BASE_MSG.ts';
import { db, type Row } from '../core/db.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Logger } from '../core/Logger.ts';
import { Tools } from '../core/Tools.ts';
import { _mBase } from './_mBase.ts';
import type { Goods } from './mDrop.ts';
import { QUEST_STATE } from './QUEST_STATE.ts';

export type QuestRow = Row<'quest_db'>;

interface Entry {
  state: QUEST_STATE;
  /** The player has not finished it before. */
  bFirst: boolean;
  /** The quest has been shown in the task bar. */
  bMainShowed: boolean;
}

/** Which quests the player has, and how far she is with them. `mQuest` moves them on. */
export abstract class QuestBook extends _mBase {
  protected m_data: Record<Id, Entry | undefined> = {};
  /** All quests by their type, in the order of the table. */
  protected m_allQuestWithType: QuestRow[][] = [];

  override onLoad() {
    this.m_allQuestWithType = Array.from({ length: 10 }, (_, type) =>
      findRows((row) => row.type === type).sort(Tools.sort_db_by_order),
    );
    this.loadRecord();
  }

  loadRecord() {
    this.m_data = FileRecord.restore('quest_data', {}, {});
  }

  saveRecord() {
    FileRecord.setData('quest_data', this.m_data);
  }

  /**
   * A quest whose goals are all reached is ready from this look on. Screens that show a quest also register
   * what is missing, for an update may have given it new goals.
   */
  query(questId: Id, registerMissing = false): Entry | undefined {
    const entry = this.m_data[questId];
    if (entry?.state !== QUEST_STATE.UPDATABLE) return entry;
    const { mGoal } = this.facade;
    const isDone = db.get_quest_db(questId)?.goals.every((goalId) => {
      if (registerMissing && !mGoal.exists(goalId)) mGoal.register(goalId);
      return mGoal.isDone(goalId);
    });
    if (isDone) entry.state = QUEST_STATE.COMMITABLE;
    return entry;
  }

  isAccept(questId: Id): boolean {
    return this.m_data[questId] !== undefined;
  }

  isFinish(questId: Id): boolean {
    return this.query(questId)?.state === QUEST_STATE.FINISHED;
  }

  isUpdatable(questId: Id): boolean {
    return this.query(questId)?.state === QUEST_STATE.UPDATABLE;
  }

  isCommitable(questId: Id): boolean {
    return this.query(questId)?.state === QUEST_STATE.COMMITABLE;
  }

  /** -1 if the quest does not wait for its goals. */
  getCurValue(questId: Id, goalIndex = 0): number {
    if (!this.isUpdatable(questId)) return -1;
    return this.facade.mGoal.getCurValue(goalOf(questId, goalIndex));
  }

  getDbValue(questId: Id, goalIndex = 0): number {
    return this.facade.mGoal.getDbValue(goalOf(questId, goalIndex));
  }

  /** -1 if the quest does not wait for its goals. */
  getDeltaValue(questId: Id, goalIndex = 0): number {
    if (!this.isUpdatable(questId)) return -1;
    return this.facade.mGoal.getDeltaValue(goalOf(questId, goalIndex));
  }

  getProgress(questId: Id, goalIndex = 0): number {
    if (!this.isUpdatable(questId)) return 0;
    return this.facade.mGoal.getProgress(goalOf(questId, goalIndex));
  }

  /** The reward at its best. @public */
  getAwardItems(questId: Id): Goods[] {
    return this.facade.mDrop.getAllDropItems(db.get_quest_db(questId)?.dropId ?? 0);
  }

  /** The quests that the player has, in the order of the table. */
  getQuestDbByType(type: number, gid?: number): QuestRow[] {
    const rows = this.m_allQuestWithType[type] ?? [];
    return rows.filter((row) => this.isAccept(row.id) && (gid === undefined || row.gid === gid));
  }

  getQuestByType(type: number, gid?: number): string[] {
    return this.getQuestDbByType(type, gid).map(({ id }) => String(id));
  }

  /** Whether the player has them or not. @public */
  static getAllQuest(type: number, gid?: number): string[] {
    const rows = findRows((row) => row.type === type && (gid === undefined || row.gid === gid));
    return rows.map(({ id }) => String(id));
  }

  /** Of each group the quest that the player is at: the first unfinished one, or the last. @public */
  getLastQuestDbByGid(type: number, fromGid: number, toGid: number): QuestRow[] {
    const found: QuestRow[] = [];
    for (let gid = fromGid; gid <= toGid; gid++) {
      const rows = this.getQuestDbByType(type, gid);
      const row = rows.find(({ id }) => !this.isFinish(id)) ?? rows.at(-1);
      if (row) found.push(row);
      else Logger.log('任务分组为空:', gid);
    }
    return found;
  }

  /** @public */
  hasCommitQuest(type: number): boolean {
    return this.getQuestDbByType(type).some(({ id }) => this.isCommitable(id));
  }

  /** @public */
  isAllFinish(type: number): boolean {
    return this.getQuestDbByType(type).every(({ id }) => this.isFinish(id));
  }
}

function findRows(isWanted: (row: QuestRow) => boolean): QuestRow[] {
  return Object.values(db.get_quest_db_map()).filter(isWanted);
}

function goalOf(questId: Id, index: number): Id {
  return db.get_quest_db(questId)?.goals[index] ?? 0;
}
