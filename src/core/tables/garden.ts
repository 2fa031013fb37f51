export interface SeedRow {
  id: number;
  name: string;
  icon: string;
  quality: number;
  initCount: number;
  fairyID: number;
  ratioForFairy: number;
  dropPartIds: number[];
  bNeedAdUnlock: number;
  gameResVersion: number;
}

export interface SeedLevelUpRow {
  id: number;
  seedId: number;
  level: number;
  consumeItemId: number;
  consumeItemAmount: number;
  flowerIcon: string;
}

export interface PlantRow {
  id: number;
  seedId: number;
  stageIndex: number;
  originDuration: number;
  operatinReduceTime: number;
  model1Id: string;
  model2Id: string;
  model3Id: string;
  model4Id: string;
  model5Id: string;
}

export interface SoilBlockRow {
  id: number;
  unlockItemId: number;
  unlockItemAmount: number;
}

export interface FairyTaleRow {
  id: number;
  name: string;
  flowerName: string;
  color: string;
  ability: string;
  flowerLanguage: string;
  temper: string;
  modelId: string;
  headIcon: string;
  mainIcon: string;
  cardIcon: string;
  seedId: number;
  suitId: number;
  router: number;
  randomWeight: number;
  version: number;
  gameResVersion: number;
  passWord: number[];
  fragments: number[];
  natalBg: string;
  natalTitle: string;
  previewPicture: string;
}

export interface RoleRow {
  id: number;
  name: string;
  desc: string;
  bPrimary: number;
  gameResVersion: number;
  version: number;
  routerId: number;
  routeTip: string;
  passWord: number[];
  partIds: number[];
  suitId: number;
  fragments: number[];
  headIcon: string;
  mainIcon: string;
  cardIcon: string;
  roleSelectIcon: string;
  natalBg: string;
  natalTitle: string;
  preveiwPicture: string;
  flowerCelebrationHeadIcon: string;
  inSoundId: number;
  outSoundId: number;
  flowerCelebrationStartSound: number;
  switchOutAnim: string;
  switchInAnim1: string;
  switchInAnim2: string;
  switchIdleAnim: string;
  moZhangModelId: string;
}

export interface ColoringColorsRow {
  id: number;
  name: string;
  buttonIcon: string;
}

export interface SpriteNumToTitleRow {
  id: number;
  spriteNumSection: [lowest: number, highest: number];
  icon: string;
}
