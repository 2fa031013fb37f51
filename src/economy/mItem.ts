import { BASE_ACTION_ID } from '../core/BASE_ACTION_ID.ts';
import type { Id, ItemChangeEvent } from '../core/BASE_MSG.ts';
import { db } from '../core/db.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Global } from '../core/Global.ts';
import { Logger } from '../core/Logger.ts';
import { _mBase } from './_mBase.ts';
import { GameStatistics } from './GameStatistics.ts';

interface Entry {
  amount: number;
  /** What came last was sold at once, for the player had one already. */
  bRepeated: boolean;
}

/** The bag. Everything that the player owns or spends is an item in it, diamonds and dresses alike. */
export class mItem extends _mBase {
  readonly uid = '';
  private m_data: Record<Id, Entry | undefined> = {};

  override onLoad() {
    this.loadRecord();
  }

  override onStart() {
    this.checkItems();
  }

  loadRecord() {
    this.m_data = FileRecord.restore('items_data', {}, {});
  }

  saveRecord() {
    FileRecord.setData('items_data', this.m_data);
  }

  /** Each item is given once what a new player has of it, also when an update brings the item. */
  checkItems() {
    const items = Object.values(db.get_item_db_map()).filter(({ id }) => !this.m_data[id]);
    for (const { id, initCount } of items) {
      this.m_data[id] = { amount: initCount, bRepeated: false };
    }
    if (items.length) this.saveRecord();
  }

  getItemAmount(itemId: Id): number {
    this.facade.mAutoIncreaseItem.refresh(itemId);
    return this.m_data[itemId]?.amount ?? 0;
  }

  isItemRepeated(itemId: Id): boolean {
    this.facade.mAutoIncreaseItem.refresh(itemId);
    return this.m_data[itemId]?.bRepeated ?? false;
  }

  enoughItem(itemId: Id, count: number): boolean {
    return count <= 0 || this.getItemAmount(itemId) >= count;
  }

  isOwned(itemId: Id): boolean {
    return this.enoughItem(itemId, 1);
  }

  /**
   * When it returns, the gain is saved and counted, and all listeners have heard of it. The reason says for
   * what it was. True if something was sold because the player had it already.
   */
  addItem(itemId: Id, count: number, reason?: string): boolean {
    const gain = Math.floor(toNumber(count));
    if (Number.isNaN(gain) || gain <= 0) return false;
    const row = db.get_item_db(itemId);
    if (!row) return false;

    const previous = this.getItemAmount(itemId);
    if (row.autoSell && previous > 0) {
      const isSold = this.autoSellItem(itemId, gain);
      // A listener that heard of the sale may have spent some meanwhile.
      this.setEntry(itemId, this.getItemAmount(itemId), isSold);
      return isSold;
    }
    const kept = row.autoSell ? 1 : gain;
    const isSold = this.autoSellItem(itemId, gain - kept);
    this.setEntry(itemId, previous + kept, isSold);

    this.facade.mSwitch.active(row.switch);
    const isPart = itemId in db.get_part_db_map();
    const action = isPart ? BASE_ACTION_ID.ADD_PART : BASE_ACTION_ID.ADD_ITEM;
    this.facade.mGoal.commit(action, kept, itemId);
    const index = statisIndex(reason, true);
    if (index > 0) GameStatistics.statisOnAddItemAmount(itemId, kept, index);
    this.announce(itemId, previous, previous + kept, reason);
    return isSold;
  }

  /** False if the player has too little. Then nothing has happened. */
  subItem(itemId: Id, count: number, reason?: string): boolean {
    const price = Math.ceil(toNumber(count));
    if (price <= 0) return true;
    if (Number.isNaN(price) || !itemId) return false;
    const previous = this.getItemAmount(itemId);
    if (previous < price) return false;

    this.setEntry(itemId, previous - price);
    this.facade.mGoal.commit(BASE_ACTION_ID.CONSUME_ITME, price, itemId);
    const index = statisIndex(reason, false);
    if (index > 0) GameStatistics.statisOnSubItemAmount(itemId, price, index);
    this.announce(itemId, previous, previous - price, reason);
    return true;
  }

  /** For tests and developers: no goal moves, and nothing is counted. */
  setItem(itemId: Id, amount: number) {
    const next = Math.floor(toNumber(amount));
    if (Number.isNaN(next) || next < 0 || !db.get_item_db(itemId)) return;
    const previous = this.getItemAmount(itemId);
    if (next === previous) return;
    this.setEntry(itemId, next);
    this.announce(itemId, previous, next);
  }

  /** Pays for copies that do not go into the bag. */
  autoSellItem(itemId: Id, count: number): boolean {
    const row = db.get_item_db(itemId);
    if (!row?.sellItemId || !count) return false;
    this.addItem(row.sellItemId, row.sellPrice * count, 'AUTO_SELL');
    return true;
  }

  /** @public */
  sellItem(itemId: Id, count = this.getItemAmount(itemId)) {
    const row = db.get_item_db(itemId);
    if (!this.subItem(itemId, count, 'SELL') || !row?.sellItemId) return;
    this.addItem(row.sellItemId, row.sellPrice * count, 'SELL');
  }

  /** Tells that the player uses an item. The feature that knows what it does takes it away. @public */
  useItem(itemId: Id, count: number) {
    if (!this.enoughItem(itemId, count)) return;
    Global.sendMsg('ITEM_USE', { uid: this.uid, itemId, count });
  }

  /** @public */
  getAllItemInBag() {
    return this.m_data;
  }

  getItemByType(type: number): string[] {
    return mItem.getAllItem(type).filter((id) => (this.m_data[id]?.amount ?? 0) > 0);
  }

  /** @public */
  getItemCountByType(type: number): number {
    return this.getItemByType(type).length;
  }

  /** All items of a type, whether the player has them or not. */
  static getAllItem(type: number): string[] {
    const items = Object.values(db.get_item_db_map());
    return items.filter((row) => row.type === type).map(({ id }) => String(id));
  }

  private setEntry(itemId: Id, amount: number, bRepeated = false) {
    this.m_data[itemId] = { amount, bRepeated };
    this.saveRecord();
  }

  private announce(itemId: Id, lastCount: number, count: number, reason?: string) {
    const event = Global.pool.getObject('ItemChangeEvent') as ItemChangeEvent;
    event.uid = this.uid;
    event.itemId = itemId;
    event.count = count;
    event.lastCount = lastCount;
    event.changeCount = count - lastCount;
    event.reason = reason;
    event.itemDb = db.get_item_db(itemId);
    Global.sendMsg('ITEM_CHANGE', event);
    Global.pool.put(event);
  }
}

/** Redeem codes write numbers as texts. What is no number must never reach the bag: it would stay there. */
function toNumber(count: number | string | undefined): number {
  const number = Number(count ?? NaN);
  if (Number.isSafeInteger(Math.trunc(number))) return number;
  Logger.error('add item null count');
  return NaN;
}

/** What the statistics call a reason; 0 if they do not ask for it. */
function statisIndex(reason: string | undefined, isGain: boolean): number {
  const rows = Object.values(db.get_item_add_sub_statis_db_map());
  const row = rows.findLast(({ desc, bAddItem }) => desc === reason && !!bAddItem === isGain);
  return row?.index ?? 0;
}
