export interface CourseClassRow {
  id: number;
  name: string;
  defaultCount: number;
  advCount: number;
  copIndex: number;
  gameResVersion: number;
  cardIcon: string;
  lockIcon: string;
  bgColor: string;
  previewDesc: string;
  previewTexture: string;
  previewSoundId: number;
  statisPoint: string;
  dropId: number;
}

export interface CourseRoleRow {
  id: number;
  name: string;
  sex: number;
  spineId: string;
  headIcon: string;
  cardIcon: string;
  superCheckIcon: string;
  unlockDes: string;
  defaultUnlock: number;
  gameResVersion: number;
  temper: string;
}

export interface CourseYuwenRow {
  id: number;
  subject: string;
  topic: string;
  reply1: string;
  reply2: string;
  reply3: string;
}

export interface CourseMusicConfigRow {
  id: number;
  partId1s: number[];
  reserveReward: number;
  suit1Id: number;
}

export interface CourseMusicRecordRow {
  id: number;
  roleId: number;
  songId: number;
  singType: number;
  soundId: number;
  congnitionType: number;
}

export interface CourseMusicRoleFeedbackRow {
  id: number;
  type: number;
  roleIds: number[];
  animIds: string[];
  soundIds: number[];
  dialogs: string[];
}

export interface CourseMusicSongRow {
  id: number;
  name: string;
  icon: string;
  unlockNeedItemId: number;
  unlockNeedItemAmount: number;
  desc: string;
}

export interface FlowerPartRow {
  id: number;
  name: string;
  type: number;
  level: number;
  bIgnoreInGrade: number;
  resources: (number | string)[][];
}

export interface FlowerPartTypeRow {
  id: number;
  name: string;
  fixedPartCount: number;
  defaultId: number;
  beforeAddRemoveTypes: number[];
  orders: number[];
}

export interface NewFlowerPartRow {
  id: number;
  name: string;
  type: number;
  icon: string;
  oldPartIds: number[];
  bDefaultOwn: number;
  sellItemId: number;
}

export interface NewFlowerPartTypeRow {
  id: number;
  name: string;
  defaultId: number;
}

export interface CourseSeatRow {
  id: number;
  type: number;
  bDefaultUnlock: number;
}
