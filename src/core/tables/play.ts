import type { Flag, Versioned } from './columns.ts';

/** How often a game can be played: one try comes back every `cd` seconds, up to `maxCount`. */
export interface InteractionConfigRow {
  gameName: 'magic' | 'purify' | 'date' | 'ball';
  maxCount: number;
  cd: number;
  daiyBuyCount: number;
  buyConsumeItemId: number;
  buyConsumeItemAmount: number;
}

/** Gold for a game that ended with so many stars. */
export interface StarRewardRow {
  id: number;
  [reward: `stage${number}Reward`]: number;
}

export interface BallConfigRow {
  id: number;
  /** Gravity. */
  g: number;
  /** Seconds in which a tap hits. */
  canOperateTime: number;
  /** How long the ball flies. */
  minTime: number;
  maxTime: number;
}

/** Stars to be joined: a figure of `mergeEngineConfig.json`. */
export interface LinkStartRow {
  id: number;
  name: string;
  resPath: string;
}

export interface PurifyShapeRow {
  id: number;
  name: string;
  showIcon: string;
  shapeIcon: string;
}

export interface GuessGuessHappyRow extends Versioned {
  id: number;
  name: string;
  type: number;
  /** Not a count: the item that one try costs. */
  freeCount: number;
  guessPartType: number;
  randomPartTypes: number[];
  partIds: number[];
  /** What can be won in turn, and after how many games. */
  collectPartIds: number[];
  collectCounts: number[];
  roleId2d: number[];
  entrySoundId: number;
  titleIcon: string;
  entryIcon: string;
  previewPic: string;
}

/** Clothes of a drawn girl. */
export interface Part2dRow {
  id: number;
  type: number;
  icon: string;
  /** 1: a picture. 2: a figure of `spine_db`. */
  resources: [kind: number, path: string][];
}

export interface Part2dTypeRow {
  id: number;
  name: string;
  /** Which of its pictures lies over which. */
  orders: number[];
}

export interface Role2dRow {
  id: number;
  type: number;
  partIds: number[];
}

/** A dance of the festival. Its movements must end: one that goes round and round stops the dance. */
export interface FlowerCelebrationActionRow {
  id: number;
  name: string;
  icon: string;
  roleAnims: string[];
  fairyAnims: string[];
  npc1Anims: string[];
  soundId: number;
  /** Three decorations that bring it, as in "101,201,301". */
  optionIds: string[];
  bLimited: Flag;
  /** Speeds of the two dancers, as in "2,1". */
  limitedPlaySpeeds: string[];
}

export interface FlowerCelebrationConfigRow extends Versioned {
  id: number;
  preSoundId: number;
  backgroundSoundId: number;
  rewardPartIds: number[];
  suitId: number;
  /** Gold for a player who has all parts. */
  reserveReward: number;
  previewPic: string;
}

export interface FlowerCelebrationOptionRow {
  id: number;
  /** 1 in front, 2 behind, 3 from above. */
  turnIndex: number;
  modelId: string;
  icon: string;
  name: string;
}

/** Who may dance with the heroine of this id. */
export interface FlowerCelebrationSupportRoleRow {
  id: number;
  supportRoleIds: number[];
  limitedRoleIds: number[];
  limitedNpcIds: number[];
  limitedFairyIds: number[];
}

/** A road through the clouds. */
export interface WonderlandeLevelRow {
  id: number;
  type: number;
  /** Its model is `map_` and this number. */
  levelId: number;
  levelName: string;
  levelIconUrl: string;
  rewardCoinCount: number;
  /** How tall the heroine must be at its end. */
  needScale: number;
  defaultUnlock: Flag;
}

export interface WonderlandeRoleConfigRow extends Versioned {
  id: number;
  rewardItems: number[];
  /** Whose pieces are found here. */
  willUnlockRoleId: number;
  previewTexture: string;
}

/** A heroine on the road: her id, and the colour that suits her. */
export interface WonderlandeRoleRow {
  id: number;
  name: string;
  cardIcon: string;
  roleColor: number;
  defaultUnlock: Flag;
}
