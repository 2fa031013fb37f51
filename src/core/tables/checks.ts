import type { Flag, Versioned } from './columns.ts';

/** What a child carries, and how it looks at you when you have found it. */
export interface CheckItemRow
  extends Versioned, Record<`role${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8}FeedBackSounds`, number[]> {
  id: number;
  name: string;
  desc: string;
  /** What a child says when it has been found. */
  plea: string;
  icon: string;
  /** In which terms it turns up. */
  termCheckVersion: number[];
  /** 1 and 4 may come along. */
  cognitionType: number;
  preFeedBackAnims: string[];
  feedBackAnims: string[];
}

/** What can be answered to a thing: the id is that of the thing. */
export interface CheckItemFeedbackRow {
  id: number;
  /** 0 for surprises, which need no looking for. */
  bCanChecked: Flag;
  options: number[];
}

export interface CheckItemFeedbackOptionRow {
  id: number;
  name: string;
  icon: string;
  isNeedWatchAd: Flag;
  /** 1: the child is praised and goes in. */
  studentType: number;
  /** 1 is right. */
  cognitionType: number;
  /** 1: the thing fades, else it flies to the checker. */
  itemShowType: number;
  /** One for each child; 0 does what the thing does. */
  checkerActionIds: number[];
  checkedActionIds: number[];
}

/** What a child does: the three lists go step by step. */
export interface CheckRoleActionRow {
  id: number;
  type: number[];
  roleIDs: number[];
  /** One of these follows when the child is tapped. */
  clickActions: number[];
  defaultAnims: string[];
  soundIds: number[];
  /** "0" says nothing. */
  defaultDialog: string[];
}

export interface TermCheckConfigRow extends Versioned {
  id: number;
  /** Whose pieces are found here. */
  willUnlockRoleId: number;
  previewTexture: string;
}

export interface TravelcheckConfigRow extends Versioned {
  id: number;
  unlockNeedItemId: number;
  rewardPartIds: number[];
  suitId: number;
  previewTexture: string;
}

export interface TravelcheckFakeTicketRow {
  id: number;
  name: string;
  roleID: number;
  bRight: Flag;
  icon: string;
  checkerActionIds: number[];
  checkedActionIds: number[];
}

/** What a child hopes for, in a bubble. */
export interface TravelcheckPartGameRow {
  id: number;
  name: string;
  icon: string;
}
