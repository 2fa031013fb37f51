export interface ActivityRow {
  id: number;
  name: string;
  router: number;
  param: string;
  statisPoint: string;
  mainActivityNamePic: string;
  mainActivityIcon: string;
  bannerSource: string;
}

export interface AdvRow {
  advName: string;
  desc: string;
  advType: string;
  advId: string;
  tag: number;
  copKey: string;
  copIndex: number;
  defaultRate: number;
  copCdKey: string;
  copCdIndex: number;
  copCountKey: string;
  copCountIndex: number;
  pauseSound: number;
  rewardItemId: number;
  rewardAmount: number;
}

export interface GuideRow {
  id: number;
  bindNodeName: string;
  dragNodeName: string[];
  preEventId: number[];
  finishEventId: string[];
  tipContent: string;
  tipStyle: number;
  tipWidgetX: number;
  tipWidgetY: number;
  tipDelayTime: number;
  bScene: number;
  nodeExtArena: number;
  maskType: number;
  soundId: number;
  statisPoint: number;
  startGuideEvent: string;
  completeGuideEvent: string;
  bSave: number;
  nextId: number;
}

/** What a panel shows beside its own content, by the name it was opened with. */
export interface AdBannerIntUiRow {
  viewName: string;
  bInterOpened: number;
  intEventId: string;
  bBannerOpened: number;
  bannerEventId: string;
}

export interface AlertRouterRow {
  routerId: number;
  index: number;
  weightFromCopKey: string;
  orderFromCopKey: string;
  cdFromCopKey: string;
  conditionFunctionName: string;
  openViewFunctionName: string;
  bRecordLastAlertTime: number;
}

export interface JumpPointEventRow {
  viewName: string;
  index: number;
  bJumpSingle: number;
  bJumpBanner: number;
  bJumpBannerOffsetY: number;
  bJumpLeft: number;
  bJumpLeftOffsetY: number;
}

/** One position of a list of remote values, under a name of its own. */
export interface SubCopRow {
  subCopKey: string;
  copKey: string;
  idx: number;
}

export interface UiStatisRow {
  viewName: string;
  index: number;
}

export interface ViewMethodCallPointEventRow {
  methodName: string;
  pointEventId: string;
}

export interface DouyinFollowConfigRow {
  id: number;
  partIds: number[];
}
