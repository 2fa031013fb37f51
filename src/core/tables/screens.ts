import type { Flag } from './columns.ts';

/** One step of the tutorial. */
export interface GuideRow {
  id: number;
  /** What the hand points at, and where it drags that. */
  bindNodeName: string;
  dragNodeName: string[];
  /** What must have happened before, and what ends the step. */
  preEventId: string[];
  finishEventId: string[];
  tipContent: string;
  tipStyle: number;
  /** As parts of the screen. */
  tipWidgetX: number;
  tipWidgetY: number;
  tipDelayTime: number;
  bScene: Flag;
  nodeExtArena: number;
  /** 0 dark, 2 clear; 1 and 3 the same, but nothing can be tapped. */
  maskType: 0 | 1 | 2 | 3;
  soundId: number;
  statisPoint: number;
  /** Messages at its start and end. */
  startGuideEvent: string;
  completeGuideEvent: string;
  bSave: Flag;
  nextId: number;
}

/** Something going on that the main screen tells of. */
export interface ActivityRow {
  id: number;
  name: string;
  router: number;
  param: string;
  statisPoint: number;
  mainActivityNamePic: string;
  mainActivityIcon: string;
  bannerSource: string;
}

/** A screen that may open by itself at one of three moments. */
export interface AlertRouterRow {
  routerId: number;
  index: number;
  /** Names of `sub_cop`: how likely, in which order, and how many seconds apart. */
  weightFromCopKey: string;
  orderFromCopKey: string;
  cdFromCopKey: string;
  /** Operations of `mgrAlertRouter`. */
  conditionFunctionName: string;
  openViewFunctionName: string;
  /** Keeps the pause over a restart. */
  bRecordLastAlertTime: Flag;
  /** Whatever the pause is. */
  bOnceADay?: Flag;
  statisPoint: number;
}

/** One place of a remote list, under a name of its own. */
export interface SubCopRow {
  subCopKey: string;
  copKey: string;
  idx: number;
}

/** An offer with an advertisement. */
export interface AdvRow {
  advName: string;
  desc: string;
  advType: 'video' | 'banner' | 'interstitial' | 'embedded' | 'url';
  /** What the publisher calls this type. */
  advId: string;
  tag: number;
  /** How likely it is, in percent: a place of a remote list, or `defaultRate` where there is none. */
  copKey: string;
  copIndex: number;
  defaultRate: number;
  /** Seconds of rest, and how often a day. */
  copCdKey: string;
  copCdIndex: number;
  copCountKey: string;
  copCountIndex: number;
  pauseSound: Flag;
  rewardItemId: number;
  rewardAmount: number;
}

// What a panel shows or counts beside its own content, by the name under which it was opened

export interface AdBannerIntUiRow {
  viewName: string;
  bInterOpened: Flag;
  intEventId: string;
  bBannerOpened: Flag;
  bannerEventId: string;
}

export interface JumpPointEventRow {
  viewName: string;
  index: number;
  bJumpSingle: Flag;
  bJumpBanner: Flag;
  bJumpBannerOffsetY: number;
  bJumpLeft: Flag;
  bJumpLeftOffsetY: number;
}

/** For a button, its panel's name, `_`, and its own. */
export interface UiStatisRow {
  viewName: string;
  index: number;
}

/** A method of a screen, or of a manager while the screen is open: `mgrPlant.sow`. */
export interface ViewMethodCallPointEventRow {
  viewName: string;
  methodName: string;
  pointEventId: number;
}

export interface DouyinFollowConfigRow {
  id: number;
  partIds: number[];
}
