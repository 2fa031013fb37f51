import type { Flag, Versioned } from './columns.ts';

/** A class. 9999 as its version means that it will never open. */
export interface CourseClassRow extends Versioned {
  id: number;
  name: string;
  /** Lessons a day. */
  defaultCount: number;
  /** Videos that unlock it, unless `class_adv_count` says otherwise at `copIndex`. */
  advCount: number;
  copIndex: number;
  cardIcon: string;
  lockIcon: string;
  bgColor: string;
  previewDesc: string;
  previewTexture: string;
  previewSoundId: number;
  statisPoint: number;
  /** What the children bring at its end, or 0. */
  dropId: number;
}

export interface CourseRoleRow extends Versioned {
  id: number;
  name: string;
  /** Chooses the voice. */
  sex: 0 | 1;
  spineId: string;
  headIcon: string;
  cardIcon: string;
  superCheckIcon: string;
  defaultUnlock: Flag;
  unlockDes: string;
  /** For those who write the child's lines. */
  temper: string;
}

export interface CourseSeatRow {
  id: number;
  type: number;
  bDefaultUnlock: Flag;
}

/** A question with its right answer and two others. */
export interface CourseYuwenRow {
  id: number;
  /** For those who add questions. */
  subject: string;
  topic: string;
  reply1: string;
  reply2: string;
  reply3: string;
}

export interface CourseMusicConfigRow {
  id: number;
  partId1s: number[];
  /** Gold for a player who has all of them. */
  reserveReward: number;
  suit1Id: number;
}

/** How a child sings a song. */
export interface CourseMusicRecordRow {
  id: number;
  roleId: number;
  songId: number;
  /** 1 in class, 2 on the great stage. */
  singType: 1 | 2;
  soundId: number;
  /** 2 is out of tune. */
  congnitionType: 1 | 2;
}

/** What a child in the audience does: the three lists go step by step. */
export interface CourseMusicRoleFeedbackRow {
  id: number;
  type: number;
  roleIds: number[];
  animIds: string[];
  soundIds: number[];
  /** "0" says nothing. */
  dialogs: string[];
}

export interface CourseMusicSongRow {
  id: number;
  name: string;
  desc: string;
  icon: string;
  /** 0 for songs that everybody knows. */
  unlockNeedItemId: number;
  unlockNeedItemAmount: number;
}

/** One picture of a bouquet. The id is that of its type and three digits more. */
export interface FlowerPartRow {
  id: number;
  name: string;
  type: number;
  level: number;
  bIgnoreInGrade: Flag;
  /** A tag, and the picture: 2 for eyes, which look around. */
  resources: [tag: number, path: string][];
}

/** One place in a bouquet. */
export interface FlowerPartTypeRow {
  id: number;
  name: string;
  fixedPartCount: number;
  defaultId: number;
  beforeAddRemoveTypes: number[];
  /** Which of its pictures lies over which. */
  orders: number[];
}

/** What the player chooses for a bouquet, in one of three groups. */
export interface NewFlowerPartRow {
  id: number;
  name: string;
  type: number;
  icon: string;
  /** The pictures it stands for. */
  oldPartIds: number[];
  bDefaultOwn: Flag;
  /** Not an item: how often a pupil takes it. */
  sellItemId: number;
}

export interface NewFlowerPartTypeRow {
  id: number;
  name: string;
  defaultId: number;
}
