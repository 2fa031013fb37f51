import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import type { Reward, Style } from './mgrMakeClothMain.ts';

/** What the player has used at the workshop. What she has used twice stands there twice. */
export interface Used {
  usedColors: number[];
  usedPrints: number[];
  usedHangings: number[];
}

/** Who waits in the shop while the player is at the workshop. */
export interface Order {
  styleData: Style;
  /** The customer. */
  roleId: number;
  rewardsData: Reward;
  /** For the customer, and not for the player herself. */
  bMakeCustomer?: boolean;
  bFreedomMake?: boolean;
}

/** How the player comes back from the workshop. */
export interface Work extends Used {
  userData?: Order;
  bFinished: boolean;
  /** What was made: the player may have cut another pattern than the customer had in mind. */
  partId?: number;
  /** What the customer has paid for it. The player has it already. */
  pay?: Pay;
}

export interface Pay {
  itemId: number;
  amount: number;
}

export const newWork = (): Work => ({
  usedColors: [],
  usedPrints: [],
  usedHangings: [],
  bFinished: false,
});

/** The item that a customer offers, which may be gold. */
export const payOf = ({ items }: Reward) => items.at(-1) ?? BASE_ITEM_ID.GOLD;

/** How many of the things are used that a style asks for, and how many it asks for. */
function matchesOf(style: Style, { usedColors, usedPrints, usedHangings }: Used) {
  const wishes = [
    [style.colorId, usedColors],
    [style.printingId, usedPrints],
    [style.decorativeId, usedHangings],
  ] as const;
  const wanted = wishes.filter(([id]) => id);
  return { wanted: wanted.length, met: wanted.filter(([id, used]) => used.includes(id)).length };
}

/** Nothing of what was asked for is there. */
export function isOther(style: Style, used: Used) {
  const { wanted, met } = matchesOf(style, used);
  return wanted > 0 && met === 0;
}

/** What the customer pays when she sees the work. Other things than gold do not depend on how good it is. */
export function payFor({ styleData, rewardsData }: Order, work: Work): Pay {
  const itemId = payOf(rewardsData);
  const isGold = itemId === BASE_ITEM_ID.GOLD;
  return { itemId, amount: isGold ? goldFor(styleData, work, rewardsData) : 1 };
}

/** All that was asked for pays all, a part of it a part, and work that has nothing of it a little. */
export function goldFor(style: Style, used: Used, { amounts, minReward }: Reward) {
  const { wanted, met } = matchesOf(style, used);
  const [gold = 0] = amounts;
  if (met === wanted) return gold;
  return met ? Math.round((gold * met) / wanted) : minReward;
}
