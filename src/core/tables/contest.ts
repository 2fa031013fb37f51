export interface RankOfflineRow {
  id: number;
  initCountMin: number;
  initCountMax: number;
  dailyCountMin: number;
  dailyCountMax: number;
  dailyLikeCountMin: number;
  dailyLikeCountMax: number;
}

export interface PvpConversationRow {
  id: number;
  sentence: string;
  theme: string;
}

export interface PvpProgressRow {
  id: number;
  maxProgress: number;
  rewards: number[];
}

export interface RandomNameRow {
  word1: string;
  word2: string;
  word3: string;
}
