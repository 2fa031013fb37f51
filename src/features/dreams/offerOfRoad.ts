import { db } from '../../core/db.ts';
import { Tools } from '../../core/Tools.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { SLEEPWALKER } from './mgrWonderland.ts';

/** Gold for a road that has none of its own. */
const GOLD = 1000;

export interface Present {
  itemId: number;
  amount: number;
  kind: 'piece' | 'clothes' | 'gold';
}

/** What lies at the end of the road: the next piece of the sleepwalker, then clothes, then gold. */
export function offerOfRoad(rewardCoinCount: number): Present {
  const missing = (ids: number[] = []) => ids.filter((id) => !BaseFacade.mItem.isOwned(id));
  const [piece] = missing(db.get_role_db(SLEEPWALKER)?.fragments);
  if (piece) return { itemId: piece, amount: 1, kind: 'piece' };
  const part = Tools.randomOne(missing(db.get_wonderlande_role_config_db(1)?.rewardItems));
  if (part) return { itemId: part, amount: 1, kind: 'clothes' };
  return { itemId: BASE_ITEM_ID.GOLD, amount: rewardCoinCount || GOLD, kind: 'gold' };
}
