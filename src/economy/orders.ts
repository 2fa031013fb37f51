import type { Id } from '../core/BASE_MSG.ts';
import { db } from '../core/db.ts';
import { Tools } from '../core/Tools.ts';
import { BaseFacade } from './BaseFacade.ts';
import { QUEST_STATE } from './QUEST_STATE.ts';

/** How lists of quests and of goods are sorted: `rows.sort(sort_quest_db_by_state)`. */
type Order<Item> = (a: Item, b: Item) => number;

interface Sorted {
  id: number;
  order: number;
}

export const sort_quest_db_by_order: Order<Sorted> = Tools.sort_db_by_order;

/** What can be finished now comes first, what is finished last. */
export const sort_quest_db_by_state = byRank(({ id }) => {
  const state = BaseFacade.mQuest.query(id)?.state;
  if (state === QUEST_STATE.COMMITABLE) return 0;
  if (state === QUEST_STATE.UPDATABLE) return 1;
  return state === QUEST_STATE.FINISHED ? 3 : 2;
});

/** What can be bought now comes first. */
export const sort_pay_db_by_switch = byRank(({ id }) => (BaseFacade.mPay.getActive(id) ? 0 : 1));

export const sort_quest_id_by_order = ofIds(db.get_quest_db, sort_quest_db_by_order);
export const sort_quest_id_by_state = ofIds(db.get_quest_db, sort_quest_db_by_state);
export const sort_pay_id_by_order = ofIds(db.get_pay_db, Tools.sort_db_by_order);
export const sort_pay_id_by_switch = ofIds(db.get_pay_db, sort_pay_db_by_switch);

function byRank(rank: (row: Sorted) => number): Order<Sorted> {
  return (a, b) => rank(a) - rank(b) || a.order - b.order;
}

function ofIds(find: (id: Id) => Sorted | undefined, order: Order<Sorted>): Order<Id> {
  return (a, b) => {
    const [rowA, rowB] = [find(a), find(b)];
    return rowA && rowB ? order(rowA, rowB) : 0;
  };
}
