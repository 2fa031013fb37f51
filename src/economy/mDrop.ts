import type { Id } from '../core/BASE_MSG.ts';
import { db, type Row } from '../core/db.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Logger } from '../core/Logger.ts';
import { Mathf } from '../core/Mathf.ts';
import { _mBase } from './_mBase.ts';

export interface Goods {
  itemId: number;
  count: number;
}

/** `index` says which entry of its drop it was. */
export interface DropResult extends Goods {
  index: number;
}

type DropRow = Row<'drop_db'>;
type Entry = DropRow['items'][number];

/** Draws presents. What is drawn is only a list: the caller puts it into the bag. */
export class mDrop extends _mBase {
  /** Which entry comes next in drops that give one after the other. */
  private m_lotteryData: Record<Id, number | undefined> = {};

  override onLoad() {
    this.loadRecord();
  }

  loadRecord() {
    this.m_lotteryData = FileRecord.restore('lotter_data', {}, 0);
  }

  saveLotteryRecord() {
    FileRecord.setData('lotter_data', this.m_lotteryData);
  }

  makeDrop(dropId: Id): DropResult[] {
    const row = this.findOpen(dropId);
    if (!row) return [];
    const results = this.draw(row);
    // A draw that brought nothing was a draw, too.
    if (results) this.facade.mSwitch.active(row.switchId);
    return results ?? [];
  }

  /** The next entry of a sequence. After a peek it is still the next one. */
  makeLottery(dropId: Id, peek = false): DropResult[] {
    const row = this.findOpen(dropId);
    const index = this.getCurLotteryIndex(dropId);
    const entry = row?.type === 3 && row.items[index];
    if (!row || !entry) return [];

    if (!peek) {
      const next = index + 1 < row.items.length ? index + 1 : afterLast(row);
      if (next === undefined) return [];
      this.m_lotteryData[dropId] = next;
      this.saveLotteryRecord();
    }
    return row.bDrops[entry.idx] ? this.makeDrop(entry.id) : [toItem(entry, index)];
  }

  /** What a drop may bring at best, to be shown. */
  getAllDropItems(dropId: Id): Goods[] {
    const row = dropId ? db.get_drop_db(dropId) : undefined;
    return (row?.items ?? []).map(({ id, max }) => ({ itemId: id, count: max }));
  }

  /** All of a drop at its best, as buyers get it. Only drops within it are left to luck. */
  makeAllDropItems(dropId: Id): Goods[] {
    const row = dropId ? db.get_drop_db(dropId) : undefined;
    return (row?.items ?? []).flatMap((entry) =>
      row?.bDrops[entry.idx]
        ? this.makeTimes(entry.id, entry.max)
        : [{ itemId: entry.id, count: entry.max }],
    );
  }

  /** @public */
  getDropActive(dropId: Id): boolean {
    return this.findOpen(dropId) !== undefined;
  }

  getLotteryActive(dropId: Id): boolean {
    const row = this.findOpen(dropId);
    return row?.type === 3 && this.getCurLotteryIndex(dropId) < row.items.length;
  }

  getCurLotteryIndex(dropId: Id): number {
    return this.m_lotteryData[dropId] ?? 0;
  }

  /** 1: drawn already, 0: comes next, 2: comes later or never. @public */
  getLotteryState(dropId: Id, index: number): 0 | 1 | 2 {
    const current = this.getCurLotteryIndex(dropId);
    if (index < current) return 1;
    return index === current && this.getLotteryActive(dropId) ? 0 : 2;
  }

  private findOpen(dropId: Id): DropRow | undefined {
    const row = dropId ? db.get_drop_db(dropId) : undefined;
    return row && this.facade.mSwitch.check(row.switchId) ? row : undefined;
  }

  /** Nothing for a drop of an unknown type. */
  private draw(row: DropRow): DropResult[] | undefined {
    if (row.type === 1) {
      return row.items.flatMap((entry, index) =>
        Mathf.random(10000) <= entry.rate ? this.open(row, entry, index) : [],
      );
    }
    if (row.type === 2) return this.drawOne(row);
    return row.type === 3 ? this.makeLottery(row.id) : undefined;
  }

  /** Rates that do not add up to 10000 leave a chance of nothing. */
  private drawOne(row: DropRow): DropResult[] {
    let roll = Mathf.random(10000);
    for (const [index, entry] of row.items.entries()) {
      if (roll <= entry.rate) return this.open(row, entry, index);
      roll -= entry.rate;
    }
    return [];
  }

  private open(row: DropRow, entry: Entry, index: number): DropResult[] {
    const item = toItem(entry, index);
    return row.bDrops[entry.idx] ? this.makeTimes(entry.id, item.count) : [item];
  }

  private makeTimes(dropId: Id, times: number): DropResult[] {
    return Array.from({ length: times }, () => this.makeDrop(dropId)).flat();
  }
}

function toItem({ id, min, max }: Entry, index: number): DropResult {
  return { itemId: id, count: Mathf.random(min, max), index };
}

/** What comes after the last entry: nothing more, the first, or the last again. */
function afterLast({ id, items, loop }: DropRow): number | undefined {
  const next = [items.length, 0, items.length - 1][loop];
  if (next === undefined) Logger.error(`未知循环类型，lotteryId:[${id}]`);
  return next;
}
