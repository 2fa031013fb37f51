/*
 * Turns changes of items into one line of text, as `GotItemQueue` needs for its tips.
 */
import type { Id } from '../../core/BASE_MSG.ts';
import { db } from '../../core/db.ts';

export interface ItemChange {
  itemId: Id;
  count: number;
}

/** `玫瑰种子+3, 金币-50` */
export function describeChanges(changes: readonly ItemChange[]) {
  return changes
    .map(({ itemId, count }) => {
      // Without a name only the sign and number remain, like `+3`.
      const name = db.get_item_db(itemId)?.name ?? '';
      return `${name}${count > 0 ? '+' : '-'}${Math.abs(count)}`;
    })
    .join(', ');
}
