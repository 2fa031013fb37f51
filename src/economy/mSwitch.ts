import type { GoalStateChangeEvent, Id } from '../core/BASE_MSG.ts';
import { BASE_SWITCH_ID } from './BASE_SWITCH_ID.ts';
import { db, type Row } from '../core/db.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Global } from '../core/Global.ts';
import { GOAL_TYPE } from '../core/GOAL_TYPE.ts';
import { Logger } from '../core/Logger.ts';
import { Timer } from '../core/Timer.ts';
import { _mBase } from './_mBase.ts';
import { LONG_DELTA_TIME, nextOpening } from './nextOpening.ts';

interface Entry {
  /** Uses that are left. A negative number never runs out. */
  count: number;
  startTime: number;
  endTime: number;
}

const CYCLE = 0;
const COOL_DOWN = 1;
const UNLOCK = 2;

/**
 * Says what may be done now, and how often still. A switch moves on to its next opening when code asks
 * for it. One opens with each day, and is asked for every second. What comes by the day follows its
 * message, or compares dates (`Tools.hasDayBegun`) when a screen looks at it.
 */
export class mSwitch extends _mBase {
  /** Whether a day has begun since the game was opened. */
  dailyActive = false;
  weeklyActive = false;
  private m_data: Record<Id, Entry | undefined> = {};

  override onLoad() {
    this.loadRecord();
    for (const row of Object.values(db.get_switch_db_map())) this.initSwitch(row);
    Global.registerListeners(this, { GOAL_STATE_CHANGE: this.onGoalStateChange });
  }

  override onStart() {
    this.tryBeginDay();
    // A page may stay open for days.
    Timer.callLoop(1, () => this.tryBeginDay(), this);
  }

  /** Tells all others once when a day has begun, wherever the player is at that moment. */
  tryBeginDay() {
    if (this.active(BASE_SWITCH_ID.DAILY)) {
      this.dailyActive = true;
      Global.sendMsg('DAILY_SWITCH_ACTIVE');
      Logger.log('---> daily switch active true.');
    }
    if (this.active(BASE_SWITCH_ID.WEEKLY)) {
      this.weeklyActive = true;
      Logger.log('---> weekly switch active true.');
    }
  }

  loadRecord() {
    this.m_data = FileRecord.restore('switch_data', {}, {});
  }

  saveRecord() {
    FileRecord.setData('switch_data', this.m_data);
  }

  /** What has no switch is always open. */
  check(switchId: Id): boolean {
    return !switchId || this.findOpen(switchId) !== undefined;
  }

  /** Takes one use. False if there is none now. */
  active(switchId: Id): boolean {
    if (!switchId) return true;
    const entry = this.findOpen(switchId);
    if (!entry) return false;

    entry.count--;
    const row = db.get_switch_db(switchId);
    if (entry.count === 0 && row?.type === COOL_DOWN) this.move(entry, row);
    this.saveRecord();
    return true;
  }

  query(switchId: Id): Entry | undefined {
    const entry = this.m_data[switchId];
    if (!entry) Logger.error(`mSwitch: can't find switch by switchId ${switchId}`);
    return entry;
  }

  getCount(switchId: Id): number {
    return this.query(switchId)?.count ?? 0;
  }

  /** @public */
  getCycleStartTime(switchId: Id): number {
    return this.query(switchId)?.startTime ?? 0;
  }

  /** @public */
  getCycleEndTime(switchId: Id): number {
    return this.query(switchId)?.endTime ?? 0;
  }

  private initSwitch(row: Row<'switch_db'>) {
    if (this.m_data[row.id]) return;
    const entry = { count: row.count, startTime: 0, endTime: 0 };
    this.m_data[row.id] = entry;
    if (row.type === CYCLE) this.move(entry, row);
    if (row.type === COOL_DOWN) {
      Object.assign(entry, { startTime: Timer.time, endTime: LONG_DELTA_TIME });
    }
    if (row.type === UNLOCK) {
      Object.assign(entry, { startTime: LONG_DELTA_TIME, endTime: LONG_DELTA_TIME });
      this.facade.mGoal.register(row.params, { type: GOAL_TYPE.SWITCH, data: row.id });
    }
    this.saveRecord();
  }

  private findOpen(switchId: Id): Entry | undefined {
    const entry = this.query(switchId);
    const row = entry && db.get_switch_db(switchId);
    if (!entry || !row) return undefined;

    if (row.type === UNLOCK && entry.startTime === LONG_DELTA_TIME) {
      // A goal tells only one owner, and only when it changes: it may have been reached long ago.
      if (this.facade.mGoal.isDone(row.params)) this.unlock(entry, row);
    } else if (Timer.time > entry.endTime || isAstray(entry, row)) {
      this.move(entry, row);
    }
    const isOpen = entry.startTime <= Timer.time && Timer.time <= entry.endTime;
    return isOpen && entry.count !== 0 ? entry : undefined;
  }

  /** On to the next opening, with all uses again. */
  private move(entry: Entry, row: Row<'switch_db'>) {
    if (row.type === CYCLE) {
      const wasAhead = isAstray(entry, row);
      const opening = nextOpening(row, wasAhead ? 0 : entry.startTime);
      // An opening into which the player sets the clock back has no new uses, so nothing is given twice.
      const count = wasAhead && opening.startTime <= Timer.time ? entry.count : row.count;
      Object.assign(entry, opening, { count });
    } else if (row.type === COOL_DOWN) {
      Object.assign(entry, { startTime: Timer.time + row.delta, count: row.count });
    } else if (row.type === UNLOCK) {
      Logger.error(`解锁类型开关无法重复check id: ${row.id}`);
      entry.endTime = LONG_DELTA_TIME;
    } else {
      Logger.error('暂不支持类型更新', row);
    }
  }

  private unlock(entry: Entry, row: Row<'switch_db'>) {
    this.facade.mGoal.unregister(row.params);
    const endTime = row.duration > 0 ? Timer.time + 3600 * row.duration : LONG_DELTA_TIME;
    Object.assign(entry, { startTime: Timer.time, endTime, count: row.count });
    this.saveRecord();
  }

  private onGoalStateChange({ userData, isDone }: GoalStateChangeEvent) {
    if (userData.type !== GOAL_TYPE.SWITCH || !isDone) return;
    const entry = this.m_data[userData.data];
    const row = db.get_switch_db(userData.data);
    if (entry && row) this.unlock(entry, row);
  }
}

/** The next opening is more than a period away: the device's clock was ahead when the switch last moved. */
function isAstray({ startTime }: Entry, { type, delta }: Row<'switch_db'>): boolean {
  const period = type === CYCLE ? 3600 * delta : delta;
  return type !== UNLOCK && period > 0 && startTime - Timer.time > period;
}
