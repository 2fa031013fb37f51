/** Yes or no, as the tables write it. */
export type Flag = 0 | 1;

/** So much of an item. */
export type Reward = [itemId: number, amount: number];

/** Whatever carries a content version waits until that version is opened from afar; 0 always is. */
export interface Versioned {
  gameResVersion: number;
}
