import type { BASE_ACTION_ID } from '../BASE_ACTION_ID.ts';
import type { Flag } from './columns.ts';

/** A thing in the bag. Seeds, pieces, clothes and paints join this table when the game starts. */
export interface ItemRow {
  id: number;
  name: string;
  icon: string;
  type: number;
  /** Stars. */
  quality: number;
  initCount: number;
  /** The switch that opens when it is gained, or 0. */
  switch: number;
  /** A player who has it already gets `sellPrice` of `sellItemId` instead. */
  autoSell: boolean;
  sellItemId: number;
  sellPrice: number;
}

/** A piece of a heroine's or fairy's card. */
export interface FragmentRow {
  id: number;
  name: string;
  /** A part of a heroine's or fairy's portrait. */
  pic: string;
  /** In the bag, if it is a thing of its own. */
  icon?: string;
}

/** What refills by itself: `increaseCount` every `increaseDelta` seconds, up to `maxAmount`. */
export interface AutoIncreaseRow {
  itemId: number;
  increaseDelta: number;
  increaseCount: number;
  /** 0 means: as many as the player has of `maxCheckItemId`. */
  maxAmount: number;
  maxCheckItemId: number;
  /** Full again each morning. */
  dayUpdate: Flag;
}

export interface DropRow {
  id: number;
  /** 1: each entry has a chance of its own. 2: one of them is drawn. 3: they come in turn. */
  type: 1 | 2 | 3;
  /** `rate` is in ten-thousandths, `idx` finds the flag in `bDrops`. */
  items: { id: number; min: number; max: number; rate: number; idx: number }[];
  /** Marks entries that are drops themselves. */
  bDrops: Flag[];
  /** Opens this drop so many times a day; 0 leaves it open. */
  switchId: number;
  /** After the last one in turn: 0 nothing more, 1 the first again, 2 the last again. */
  loop: 0 | 1 | 2;
}

/** An offer of the shop. A seed's offer has the seed's id. */
export interface PayRow {
  id: number;
  /** Which shop: 1 is the mall. */
  gid: number;
  order: number;
  icon: string;
  /** Paid with this if the player has enough of it, else with `costItemId`. */
  firstCostItemId: number;
  firstCostCount: number;
  /** 1003 is real money, in yuan. */
  costItemId: number;
  costCount: number;
  /** What the channel calls this purchase. */
  payCode: number;
  getItemId: number;
  getCount: number;
  dropId: number;
  switchId: number;
  statistics: number;
}

export interface SwitchRow {
  id: number;
  /** 0 opens by the clock, 1 rests when it is used up, 2 opens with a goal. */
  type: 0 | 1 | 2;
  /** Uses in one period. */
  count: number;
  /** `hour:minute[:year:month:day]` of the first opening, or the goal. */
  params: string;
  /** Hours that it stays open; 0 is for ever. */
  duration: number;
  /** From one opening to the next: hours by the clock, seconds of rest. */
  delta: number;
}

export interface GoalRow {
  id: number;
  /** What must be done. */
  actionId: BASE_ACTION_ID;
  /** To what, or '' for anything. */
  targetId: string;
  value: number;
  /** Done from this value on, or up to it. */
  type: 'min' | 'max';
  /** Counts from the moment when a quest or switch first asks for it. */
  bReset: Flag;
}

/** Where the task bar leads for a deed: a router of the main screen. */
export interface GoalRouterRow {
  type: string;
  router: number;
}

export interface QuestRow {
  id: number;
  /** The number in it counts down. */
  name: string;
  /** 0 is the main chain, 1 comes back each day. */
  type: number;
  gid: number;
  order: number;
  goals: number[];
  dropId: number;
  switchId: number;
  statistics: number;
}

/** One stamp of a day. The day's next one may be had `rewardGap` seconds later. */
export interface SignRow {
  rewardItemId: number[];
  rewardAmount: number[];
  rewardGap: number;
}

/** What the fairy brings after `rewardGap` seconds. */
export interface OnlineRewardRow {
  rewardItemId: number;
  rewardAmount: number;
  rewardGap: number;
}

export interface MoneyTreeConfigRow {
  id: number;
  baseRewardAmount: number;
}

/** Which reasons for a gain are counted, and as what. */
export interface ItemAddSubStatisRow {
  index: number;
  desc: string;
  bAddItem: Flag;
}
