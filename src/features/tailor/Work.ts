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
}

export const newWork = (): Work => ({
  usedColors: [],
  usedPrints: [],
  usedHangings: [],
  bFinished: false,
});

/** The item that a customer gives, which may be gold. */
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

/** All that was asked for pays all, a part of it a part, and work that has nothing of it a little. */
export function goldFor(style: Style, used: Used, { amounts, minReward }: Reward) {
  const { wanted, met } = matchesOf(style, used);
  const [gold = 0] = amounts;
  if (met === wanted) return gold;
  return met ? Math.round((gold * met) / wanted) : minReward;
}
