/** The items that code names. All others are known to the tables alone. */
export const BASE_ITEM_ID = {
  DIAMOND: 1,
  GOLD: 2,
  /** Letters cost it, and it comes back with time. */
  ENERGY: 3,
  FREE_SEED_TURN: 4,
  WEEKLY_LIKE: 800,
  /** Whoever has it was thanked for her rating. */
  IOS_INVITE_REWARDED: 900,
  SHARE_REWARD_TIMES: 994,
  /** What a share pays in gold: as much as she has of it. */
  SHARE_REWARD_AMOUNT: 995,
  RECORD_REWARD_TIMES: 996,
  /** What a shared recording pays in diamonds. */
  RECORD_REWARD_AMOUNT: 997,
  /** Never in the bag: as a price, it asks for yuan. */
  REAL_MONEY: 1003,
  /** The first dress, so that the first dressing has something to put on. */
  GUIDE_PART: 11011,
} as const;
