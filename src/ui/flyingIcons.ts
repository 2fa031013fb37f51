import type { Id } from '../core/BASE_MSG.ts';
import { db } from '../core/db.ts';
import { BASE_ITEM_ID } from '../economy/BASE_ITEM_ID.ts';
import type { PointData } from '../engine/nodes.ts';
import { DropIcon } from './DropIcon.ts';

const VITALITY = 1002;
const SIZE = 0.42;

/** Where the bars of the currencies are on the stage, once a screen has said so. */
const bars = new Map<number, PointData>();

export function initCurrencyIconPosition(coin: PointData, diamond: PointData, vitality: PointData) {
  bars.set(BASE_ITEM_ID.GOLD, coin).set(BASE_ITEM_ID.DIAMOND, diamond).set(VITALITY, vitality);
}

/** Lets so many icons of a currency fly into its bar. */
export function playItemToCurrency(itemId: Id, from: PointData, count: number) {
  const icon = db.get_item_db(itemId)?.icon;
  return icon ? playIconTo(from, count, icon, bars.get(Number(itemId)), SIZE) : undefined;
}

export function playIconTo(
  from: PointData,
  count = 2,
  picture: string,
  to?: PointData,
  scale = 0.5,
) {
  let icon: DropIcon | undefined;
  for (let i = 0; to && i < count; i++) {
    icon = DropIcon.from(from, picture, scale);
    icon.burstOutAndJumpTo(to, scale);
  }
  return icon;
}
