/** The three weekly lists. Each entry carries the number of its own. */
export const TAB_SPRITE = 0;
export const TAB_LIKE = 1;
export const TAB_COLLECT = 2;

/** The player or a rival in a weekly list, as the save record keeps her. */
export interface RankEntry {
  /** Rivals have one that begins with `random_`. The player's may have come too late to be here. */
  uid?: string;
  /** Only where looks are compared. */
  roleId?: number;
  name: string;
  headIcon: string;
  score: number;
  /** From 1 on, as of the last time that the list was asked for. */
  rank: number;
  tab: number;
  /** Nobody reads these two. Records have always had them. */
  data: unknown;
  weight: number;
}

export const isRival = ({ uid }: RankEntry) => uid?.startsWith('random_') ?? false;
