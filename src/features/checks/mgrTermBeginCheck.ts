import { db } from '../../core/db.ts';
import { Logger } from '../../core/Logger.ts';
import { Tools } from '../../core/Tools.ts';
import { CheckRecord } from './CheckRecord.ts';
import { SEATS } from './CheckSeats.ts';

/** The inspection on the first day of school. */
export class mgrTermBeginCheck extends CheckRecord {
  protected static override get items() {
    return db.get__2d_role_item_db_map();
  }
  protected static override get feedbacks() {
    return db.get_check_item_feedback_db_map();
  }

  /** False if there is no round to be played. */
  static startTermBeginCheck(roleIds: number[]): boolean {
    if (!this.isLineComplete(roleIds)) return false;
    this.clear();
    const items = this.deal();
    if (items.length < SEATS.length) {
      Logger.error('没有可以检查的物品');
      return false;
    }
    const seats = [...SEATS];
    for (const studentId of roleIds.slice(0, SEATS.length)) {
      this.seat(Tools.extractOne(seats) ?? 0, studentId, { itemId: Tools.extractOne(items) });
    }
    this.saveRecord();
    return true;
  }

  /** Two that a magnifier finds and one that it does not, as far as there are such things. */
  private static deal() {
    const normal = this.getAllNormalItems();
    const special = this.getAllSpecialItemIds();
    const items = [Tools.extractOne(normal), Tools.extractOne(normal), Tools.extractOne(special)];
    const others = [...normal, ...special];
    // If all are dealt, some come twice.
    const all = this.getOpenItems().map(({ id }) => id);
    return items.flatMap((id) => id ?? Tools.extractOne(others) ?? Tools.randomOne(all) ?? []);
  }
}
