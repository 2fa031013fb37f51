export interface PartRow {
  id: number;
  name: string;
  desc: string;
  icon: string;
  type: number;
  level: number;
  modelId: string[];
  score1: number;
  score2: number;
  score3: number;
  score4: number;
  score5: number;
  score6: number;
  score7: number;
  score8: number;
  score9: number;
  score10: number;
  sellItemId: number;
  sellItemAmount: number;
  gameResVersion: number;
  router: number;
  bDefaultHave: number;
  assignLinkPoint?: string;
}

export interface PartTypeRow {
  id: number;
  name: string;
  bRequired: number;
  linkPoint: string;
}

export interface PartTagRow {
  id: number;
  name: string;
  icon: string;
}

export interface SuitRow {
  id: number;
  name: string;
  type: number;
  partIds: number[];
  showAnimationId: string;
  collectionRewards: number[][];
  gameResVersion: number;
}

export interface SuitLottoRow {
  id: number;
  suitId: number;
  partIds: number[];
}

export interface StageRow {
  id: number;
  name: string;
  desc: string;
  costs: number;
  rewards: number[][];
  passScore: number[];
  typeWeights: number[];
  tagWeights: number[];
  stageProgress: number;
  storyId: number;
  unlockAids: number[];
  statisPoint: string;
}

export interface StageChapterRow {
  id: number;
  name: string;
  type: number;
  bOpen: number;
  stageIds: number[];
}
