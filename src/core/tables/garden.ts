import type { Flag, Versioned } from './columns.ts';

export interface SeedRow extends Versioned {
  id: number;
  name: string;
  icon: string;
  /** Stars. */
  quality: number;
  initCount: number;
  /** Who may come with the harvest, and how often: from 0 to 1. */
  fairyID: number;
  ratioForFairy: number;
  /** The eight parts on its wheel. */
  dropPartIds: number[];
  /** Stays locked until a video has been watched. */
  bNeedAdUnlock: Flag;
}

/** What it costs to bring a flower from this level to the next. */
export interface SeedLevelUpRow {
  id: number;
  seedId: number;
  level: number;
  consumeItemId: number;
  consumeItemAmount: number;
  flowerIcon: string;
}

/** One stage of growth, in seconds, with a model for each level of the flower. */
export interface PlantRow extends Record<`model${1 | 2 | 3 | 4 | 5}Id`, string> {
  id: number;
  seedId: number;
  /** 1 seed, 2 seedling, 3 bud, 4 in flower. */
  stageIndex: number;
  originDuration: number;
  /** What one act of care saves. */
  operatinReduceTime: number;
}

/** A plot. It is open from the start if it costs nothing. */
export interface SoilBlockRow {
  id: number;
  unlockItemId: number;
  unlockItemAmount: number;
}

/** What heroines and fairies have in common: how one finds them, and their pictures. */
interface Friend extends Versioned {
  id: number;
  name: string;
  headIcon: string;
  /** On the main screen, while she is the newest. */
  mainIcon: string;
  cardIcon: string;
  natalBg: string;
  natalTitle: string;
  /** Five colours that bring her. */
  passWord: number[];
  /** Pieces that bring her, where no colours do. */
  fragments: number[];
  suitId: number;
  /** The newest stand first. */
  version: number;
}

export interface FairyTaleRow extends Friend {
  modelId: string;
  flowerName: string;
  flowerLanguage: string;
  ability: string;
  color: string;
  seedId: number;
  /** Where the main screen leads a player who looks for the fairy: 10 is the fairy test. */
  router: number;
  /** How easily the fairy comes when the colours are wrong; 0 is never. */
  randomWeight: number;
  previewPicture: string;
  /** For those who write the fairy's lines. */
  temper: string;
}

export interface RoleRow extends Friend {
  desc: string;
  roleSelectIcon: string;
  /** What lies behind the heroine on that picture. */
  roleSelectSky: string;
  /** What the heroine wears when she comes. */
  partIds: number[];
  /** Can be chosen on the first day. */
  bPrimary: Flag;
  /** Where the main screen leads a player who looks for the heroine: 9 is the heroines' test. */
  routerId: number;
  routeTip: string;
  inSoundId: number;
  outSoundId: number;
  switchOutAnim: string;
  switchInAnim1: string;
  switchInAnim2: string;
  switchIdleAnim: string;
  /** How the heroine waits and greets, in a way of her own. */
  idleAnim: string;
  helloAnim: string;
  /** The wand with which the heroine is called. */
  moZhangModelId: string;
  flowerCelebrationHeadIcon: string;
  flowerCelebrationStartSound: number;
  preveiwPicture: string;
}

export interface ColoringColorsRow {
  id: number;
  name: string;
  buttonIcon: string;
}

/** A title for a player who knows so many fairies. */
export interface SpriteNumToTitleRow {
  id: number;
  spriteNumSection: [lowest: number, highest: number];
  icon: string;
}
