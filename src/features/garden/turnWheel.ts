import { mgrAdv } from '../../host/mgrAdv.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Tools } from '../../core/Tools.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';

const { DIAMOND, FREE_SEED_TURN } = BASE_ITEM_ID;

/** Diamonds for a turn without a ticket or a video. */
const TURN_PRICE = 400;
/** Seeds won, by sector of the wheel. */
const SEEDS_WON = [5, 1, 3, 1, 1, 3];

/** Where the wheel must stop, counted from 1, and how many of each seed the player has won. */
export interface Turn {
  sector: number;
  won: { seedId: number; count: number }[];
}

export function priceOfTurn(): 'ticket' | 'video' | 'diamonds' {
  if (BaseFacade.mItem.isOwned(FREE_SEED_TURN)) return 'ticket';
  return mgrAdv.checkActive('ad_seed_turn') ? 'video' : 'diamonds';
}

/** False if the player has too little. */
export function payTurn(price: 'ticket' | 'diamonds'): boolean {
  const { mItem } = BaseFacade;
  if (price === 'ticket') return mItem.subItem(FREE_SEED_TURN, 1, '免费抽花种子');
  return mItem.subItem(DIAMOND, TURN_PRICE, '钻石种子转盘');
}

/** Draws among these seeds. When it returns, they are in the player's bag. */
export function turnWheel(seedIds: number[]): Turn {
  const sector = Mathf.random(1, SEEDS_WON.length);
  const drawn = Array.from({ length: SEEDS_WON[sector - 1] }, () => Tools.randomOne(seedIds));
  const won = seedIds
    .map((seedId) => ({ seedId, count: drawn.filter((id) => id === seedId).length }))
    .filter(({ count }) => count > 0);
  for (const { seedId, count } of won) BaseFacade.mItem.addItem(seedId, count, '转盘获得种子');
  return { sector, won };
}
