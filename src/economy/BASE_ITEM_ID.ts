/** The items that code names. Only the tables know the other ones. */
export const BASE_ITEM_ID = {
  DIAMOND: 1,
  GOLD: 2,
  /** Letters cost it, and it comes back with time. */
  ENERGY: 3,
  FREE_SEED_TURN: 4,
  WEEKLY_LIKE: 800,
  /** In the bag once the player was thanked for rating the game. */
  IOS_INVITE_REWARDED: 900,
  SHARE_REWARD_TIMES: 994,
  /** A share pays as much gold as the player has of this item. */
  SHARE_REWARD_AMOUNT: 995,
  RECORD_REWARD_TIMES: 996,
  /** The same for a shared recording, in diamonds. */
  RECORD_REWARD_AMOUNT: 997,
  /** Never in the bag: as a price, it asks for yuan. */
  REAL_MONEY: 1003,
  /** The first dress, so that the first dressing has something to put on. */
  GUIDE_PART: 11011,
} as const;
