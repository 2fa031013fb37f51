/*
 * Fills a tester's bag with fixed amounts of the two currencies, then with one of each row of four
 * tables and one of each item that unlocks a clothes model.
 */
import { db } from './core/db.ts';
import { BASE_ITEM_ID } from './economy/BASE_ITEM_ID.ts';
import { BaseFacade } from './economy/BaseFacade.ts';

/** Gives a tester all that there is. The channel switches it on from afar. */
export function grantEverything() {
  const bag = BaseFacade.mItem;
  bag.setItem(BASE_ITEM_ID.GOLD, 9999999);
  bag.setItem(BASE_ITEM_ID.DIAMOND, 99999);
  const things = [
    db.get_part_db_map(),
    db.get_paint_print_db_map(),
    db.get_paint_color_db_map(),
    db.get_paint_hangings_db_map(),
  ].flatMap((rows) => Object.values(rows));
  for (const { id } of things) bag.setItem(id, 1);
  const models = Object.values(db.get_make_clothes_model_db_map());
  // A model without `unlockItemId` has nothing to put in.
  for (const { unlockItemId } of models) if (unlockItemId) bag.setItem(unlockItemId, 1);
}
