import type { Flag, Reward, Versioned } from './columns.ts';

/** How much a part has of each of the ten styles of `part_tag_db`. */
type Scores = Record<`score${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10}`, number>;

/** Something to wear. */
export interface PartRow extends Scores, Versioned {
  id: number;
  name: string;
  desc: string;
  icon: string;
  /** A `PartType`. */
  type: number;
  /** Stars. */
  level: number;
  /** Some clothes are made of several pieces. */
  modelId: string[];
  bDefaultHave: Flag;
  /** What a second one turns into. */
  sellItemId: number;
  sellItemAmount: number;
  /** Where the main screen leads a player who wants it; 0 if quests and stamps at home bring it. */
  router: number;
  /** Where it hangs, instead of where its type does. */
  assignLinkPoint?: string;
  /** How the heroine holds herself with it. */
  assignAnimation?: string;
}

export interface PartTypeRow {
  id: number;
  name: string;
  /** The heroine always wears one of these. */
  bRequired: Flag;
  /** The bone it hangs on; '' for clothes that bend with her. */
  linkPoint: string;
}

export interface PartTagRow {
  id: number;
  name: string;
  icon: string;
}

export interface SuitRow extends Versioned {
  id: number;
  name: string;
  type: number;
  /** Suits of one colour lend each other ornaments. */
  color: string;
  partIds: number[];
  /** How the heroine shows it off. */
  showAnimationId: string;
  /** The first is in diamonds: the screen that doubles it shows them. */
  collectionRewards: Reward[];
}

/** A wheel with up to six parts of a suit. */
export interface SuitLottoRow {
  id: number;
  suitId: number;
  partIds: number[];
}

/** A letter, and what the heroine should wear to deliver it. From 100 on: dates and the hard letters. */
export interface StageRow {
  id: number;
  name: string;
  desc: string;
  /** Energy. */
  costs: number;
  rewards: Reward[];
  passScore: number[];
  /** What counts, by type of part and by style. */
  typeWeights: number[];
  tagWeights: number[];
  /** Its place in the campaign. */
  stageProgress: number;
  storyId: number;
  /** Goals that open it. */
  unlockAids: number[];
  statisPoint: number;
}

export interface StageChapterRow {
  id: number;
  name: string;
  /** Those of type 1 lie on the map. */
  type: number;
  bOpen: Flag;
  stageIds: number[];
}
