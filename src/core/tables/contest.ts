import type { Reward } from './columns.ts';

/** How many rivals there are, and how fast they and their likes grow. */
export interface RankOfflineRow {
  id: number;
  initCountMin: number;
  initCountMax: number;
  dailyCountMin: number;
  dailyCountMax: number;
  dailyLikeCountMin: number;
  dailyLikeCountMax: number;
}

/** What a rival says of her look. */
export interface PvpConversationRow {
  id: number;
  sentence: string;
  theme: string;
}

/** After so many likes there is a present. */
export interface PvpProgressRow {
  id: number;
  maxProgress: number;
  rewards: Reward;
}

/** A name takes one word from each column. */
export interface RandomNameRow {
  word1: string;
  word2: string;
  word3: string;
}
