export interface InteractionConfigRow {
  gameName: string;
  maxCount: number;
  cd: number;
  daiyBuyCount: number;
  buyConsumeItemId: number;
  buyConsumeItemAmount: number;
}

export interface BallConfigRow {
  id: number;
  g: number;
  canOperateTime: number;
  minTime: number;
  maxTime: number;
}

/** Gold for a game that ended with so many stars. */
export interface StarRewardRow {
  id: number;
  [reward: `stage${number}Reward`]: number;
}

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

export interface GuessGuessHappyRow {
  id: number;
  name: string;
  type: number;
  freeCount: number;
  guessPartType: number;
  randomPartTypes: number[];
  partIds: number[];
  collectPartIds: number[];
  collectCounts: number[];
  roleId2d: number[];
  entrySoundId: number;
  titleIcon: string;
  entryIcon: string;
  previewPic: string;
  gameResVersion: number;
}

export interface Part2dRow {
  id: number;
  type: number;
  icon: string;
  resources: (number | string)[][];
}

export interface Part2dTypeRow {
  id: number;
  name: string;
  orders: number[];
}

export interface Role2dRow {
  id: number;
  type: number;
  partIds: number[];
}

export interface FlowerCelebrationActionRow {
  id: number;
  name: string;
  icon: string;
  roleAnims: string[];
  fairyAnims: string[];
  npc1Anims: string[];
  soundId: number;
  optionIds: string[];
  bLimited: number;
  limitedPlaySpeeds: string[];
}

export interface FlowerCelebrationConfigRow {
  id: number;
  gameResVersion: number;
  preSoundId: number;
  backgroundSoundId: number;
  rewardPartIds: number[];
  suitId: number;
  reserveReward: number;
  previewPic: string;
}

export interface FlowerCelebrationOptionRow {
  id: number;
  turnIndex: number;
  modelId: string;
  icon: string;
  name: string;
}

export interface FlowerCelebrationSupportRoleRow {
  id: number;
  supportRoleIds: number[];
  limitedRoleIds: number[];
  limitedNpcIds: number[];
  limitedFairyIds: number[];
}

export interface WonderlandeLevelRow {
  id: number;
  type: number;
  levelId: number;
  levelName: string;
  levelIconUrl: string;
  rewardCoinCount: number;
  needScale: number;
  defaultUnlock: number;
}

export interface WonderlandeRoleConfigRow {
  id: number;
  gameResVersion: number;
  rewardItems: number[];
  willUnlockRoleId: number;
  previewTexture: string;
}

export interface WonderlandeRoleRow {
  id: number;
  name: string;
  cardIcon: string;
  roleColor: number;
  defaultUnlock: number;
}
