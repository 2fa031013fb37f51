import type { Id } from '../core/BASE_MSG.ts';
import { db, type Row } from '../core/db.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Global } from '../core/Global.ts';
import { Timer } from '../core/Timer.ts';
import { Tools } from '../core/Tools.ts';
import { _mBase } from './_mBase.ts';

interface Entry {
  /** When the step began that is still under way. */
  time: number;
  /** What each step brings on top of what the table says. */
  added: number;
}

/**
 * What comes back with time: energy, like tickets, free tries. No timer runs here: the steps that have
 * passed, also while the game was closed, are added when code asks for the amount.
 */
export class mAutoIncreaseItem extends _mBase {
  private m_data: Record<Id, Entry | undefined> = {};
  private autoDayTime = 0;
  /** Adding an item asks for its amount, and that would begin here again. */
  private lock_tag = false;

  override onLoad() {
    this.loadRecord();
    Global.registerListeners(this, { DAILY_SWITCH_ACTIVE: this.fillDaily });
  }

  loadRecord() {
    const now = Timer.time;
    this.m_data = FileRecord.restore('aotu_increase_data', {}, {});
    this.autoDayTime = Number(FileRecord.getData('auto_time_data')) || now;
    for (const { itemId } of Object.values(db.get_auto_increase_db_map())) {
      this.m_data[itemId] ??= { time: now, added: 0 };
    }
    this.fillDaily();
    this.saveRecord();
  }

  saveRecord() {
    FileRecord.setData('aotu_increase_data', this.m_data);
    FileRecord.setData('auto_time_data', this.autoDayTime);
  }

  /** Adds what is due, of one item or of all. */
  refresh(itemId?: Id) {
    if (itemId === undefined) {
      for (const id of Object.keys(this.m_data)) this.refresh(id);
      return;
    }
    const entry = this.m_data[itemId];
    if (!entry || this.lock_tag) return;
    const row = db.get_auto_increase_db(itemId);
    if (!row) return;

    this.lock_tag = true;
    try {
      this.grow(entry, row);
    } finally {
      this.lock_tag = false;
    }
  }

  /** How many the player can have before it stops. */
  getMaxCount(itemId: Id): number {
    const row = db.get_auto_increase_db(itemId);
    if (row?.maxAmount) return row.maxAmount;
    if (row?.maxCheckItemId) return this.facade.mItem.getItemAmount(row.maxCheckItemId);
    return Number.MAX_VALUE;
  }

  getNextTime(itemId: Id): number {
    const entry = this.m_data[itemId];
    return entry ? entry.time + (this.getIncreaseDelta(itemId) ?? 0) : 0;
  }

  /** Seconds until the next one, or 0 if there is no room. */
  getCd(itemId: Id): number {
    if (this.facade.mItem.getItemAmount(itemId) >= this.getMaxCount(itemId)) return 0;
    return Math.max(0, Math.ceil(this.getNextTime(itemId) - Timer.time));
  }

  /** Only for items of which there is as much room as the player has of another item. */
  isMax(itemId: Id): boolean {
    const checkId = db.get_auto_increase_db(itemId)?.maxCheckItemId;
    const { mItem } = this.facade;
    return !!checkId && mItem.getItemAmount(itemId) >= mItem.getItemAmount(checkId);
  }

  /** Adds as many as there is room for. False if there is none. */
  accItem(itemId: Id, count: number, reason?: string): boolean {
    const room = this.getMaxCount(itemId) - this.facade.mItem.getItemAmount(itemId);
    if (count <= 0 || room <= 0) return false;
    this.facade.mItem.addItem(itemId, Math.min(count, room), reason);
    return true;
  }

  resetTime(itemId: Id) {
    const entry = this.m_data[itemId];
    if (entry) entry.time = Timer.time;
  }

  getIncreaseDelta(itemId: Id): number | undefined {
    return this.m_data[itemId] && db.get_auto_increase_db(itemId)?.increaseDelta;
  }

  /** @public */
  setIncreaseItemAddedPerSec(itemId: Id, perSecond: number) {
    const entry = this.m_data[itemId];
    if (!entry) return;
    entry.added = perSecond * (this.getIncreaseDelta(itemId) ?? 0);
    this.saveRecord();
  }

  /** @public */
  getItemIncreasePerSec(itemId: Id): number {
    const delta = this.getIncreaseDelta(itemId) ?? 0;
    return delta > 0 ? this.getItemIncreaseCount(itemId) / delta : 0;
  }

  getItemIncreaseCount(itemId: Id): number {
    return this.m_data[itemId]?.added ?? 0;
  }

  private fillDaily() {
    if (!Tools.hasDayBegun(this.autoDayTime)) return;
    this.autoDayTime = Timer.time;
    for (const row of Object.values(db.get_auto_increase_db_map())) {
      if (row.dayUpdate) this.fill(row);
    }
    this.saveRecord();
  }

  /** The present of a new day. */
  private fill({ itemId }: Row<'auto_increase_db'>) {
    if (this.accItem(itemId, Infinity, 'AUTO_INCREASE')) this.resetTime(itemId);
  }

  private grow(entry: Entry, row: Row<'auto_increase_db'>) {
    const now = Timer.time;
    const amount = this.facade.mItem.getItemAmount(row.itemId);
    const room = this.getMaxCount(row.itemId) - amount;
    // What is full begins its next step when something is taken. And the device's clock may have been
    // ahead once: the player must not wait for a date that is far away.
    if (room <= 0 || entry.time > now) {
      entry.time = now;
      return;
    }
    if (row.increaseDelta <= 0 || entry.time + row.increaseDelta > now) return;

    const steps = Math.trunc((now - entry.time) / row.increaseDelta);
    const grown = steps * (row.increaseCount + entry.added);
    entry.time = grown > room ? now : entry.time + steps * row.increaseDelta;
    this.facade.mItem.addItem(row.itemId, Math.min(grown, room), 'AUTO_INCREASE');
    this.saveRecord();
  }
}
