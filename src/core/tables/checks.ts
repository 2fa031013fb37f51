export interface CheckItemRow {
  id: number;
  name: string;
  desc: string;
  icon: string;
  gameResVersion: number;
  termCheckVersion: number[];
  cognitionType: number;
  preFeedBackAnims: string[];
  feedBackAnims: string[];
  role1FeedBackSounds: number[];
  role2FeedBackSounds: number[];
  role3FeedBackSounds: number[];
  role4FeedBackSounds: number[];
  role5FeedBackSounds: number[];
  role6FeedBackSounds: number[];
  role7FeedBackSounds: number[];
  role8FeedBackSounds: number[];
}

export interface CheckItemFeedbackRow {
  id: number;
  bCanChecked: number;
  options: number[];
}

export interface CheckItemFeedbackOptionRow {
  id: number;
  name: string;
  icon: string;
  isNeedWatchAd: number;
  studentType: number;
  cognitionType: number;
  itemShowType: number;
  checkerActionIds: number[];
  checkedActionIds: number[];
}

export interface CheckRoleActionRow {
  id: number;
  type: number[];
  roleIDs: number[];
  clickActions: number[];
  defaultAnims: string[];
  soundIds: number[];
  defaultDialog: string[];
}

export interface TermCheckConfigRow {
  id: number;
  gameResVersion: number;
  willUnlockRoleId: number;
  previewTexture: string;
}

export interface TravelcheckConfigRow {
  id: number;
  gameResVersion: number;
  unlockNeedItemId: number;
  rewardPartIds: number[];
  suitId: number;
  previewTexture: string;
}

export interface TravelcheckFakeTicketRow {
  id: number;
  roleID: number;
  bRight: number;
  name: string;
  icon: string;
  checkerActionIds: number[];
  checkedActionIds: number[];
}

export interface TravelcheckPartGameRow {
  id: number;
  name: string;
  icon: string;
}
