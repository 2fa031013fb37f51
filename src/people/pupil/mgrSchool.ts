import { cop_db } from '../../core/cop_db.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { Manager } from '../../core/Manager.ts';
import { Mathf } from '../../core/Mathf.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';

/** Where a pupil is. */
export enum E_SCHOOL_STATE {
  classRoom = 1,
  playground,
}

export interface StudentState {
  state: E_SCHOOL_STATE;
  roleId: number;
  /** From 1 on. A pupil with seat 0 is not shown in the classroom. */
  seatNumber: number;
  unlock: boolean;
  /** The pupil has just changed places, and still has to walk in. */
  bNewIn: boolean;
  /** The pupil sweeps the playground. */
  punish: boolean;
}

export interface ClassState {
  classId: number;
  /** Videos that the player has watched to open it. */
  advCount: number;
  /** Lessons that are left today. */
  count: number;
}

/** True almost one time in two. */
const isLucky = () => Mathf.random(0, 100) > 50;

/** Remembers the school: where each pupil is, how many lessons are left today, which flowers the player owns. */
export class mgrSchool extends Manager {
  protected static override saved = this.fresh();
  /** The tables have been compared with the record since it was loaded. */
  private static bInit = false;

  static override fresh() {
    return {
      lastDailyRefreshTime: 0,
      roleStates: {} as Record<number, StudentState>,
      /** The pupils by their seats, from seat 1 on. */
      classRoomStates: [1, 2, 3, 4, 5, 6, 7, 8],
      classStates: {} as Record<number, ClassState>,
      flowerStates: {} as Record<number, boolean>,
    };
  }

  static override loadRecord() {
    super.loadRecord();
    this.bInit = false;
  }

  /** Brings the record up to date with the tables, before a state is asked for. */
  static init() {
    if (this.bInit) return;
    this.bInit = true;
    this.checkStudent();
    this.checkClass();
    this.checkFlower();
    this.saveRecord();
  }

  /** The pupils themselves, by their ids. */
  static getRoleStates() {
    this.init();
    return this.saved.roleStates;
  }

  static getRoleState(roleId: number): StudentState | undefined {
    return this.getRoleStates()[roleId];
  }

  static getClassState(classId: number): ClassState | undefined {
    this.init();
    // A page may stay open for days.
    this.checkClass();
    return this.saved.classStates[classId];
  }

  static getFlowerState(partId: number): boolean {
    this.init();
    return Boolean(this.saved.flowerStates[partId]);
  }

  static isRoleUnlocked(roleId: number) {
    return this.getRoleState(roleId)?.unlock ?? false;
  }

  /** The seat of a pupil, from 1 on; 0 if she has none. */
  static getClassRoomSeat(roleId: number) {
    return this.saved.classRoomStates.indexOf(roleId) + 1;
  }

  static isGameResVersionOpened(roleId: number) {
    return mgrGameResVersion.isRowOpened(db.get_course_role_db(roleId));
  }

  /** Whether it still takes videos to open a class. */
  static canClassAdv(classId: number) {
    return (this.getClassState(classId)?.advCount ?? 0) < this.needAdvCount(classId);
  }

  static needAdvCount(classId: number): number {
    const row = db.get_course_class_db(classId);
    return (row && cop_db.class_adv_count[row.copIndex]) || (row?.advCount ?? 0);
  }

  /** The class that came last, or -1. */
  static getCurSeniorClassId(): number {
    return mgrGameResVersion.getNewest(db.get_course_class_db_map(), 0)?.id ?? -1;
  }

  static isMusicSongUnlcoked(songId: number) {
    const song = db.get_course_music_song_db(songId);
    if (cop_db.b_defaultUnlock === 1 || !song?.unlockNeedItemId) return true;
    return BaseFacade.mItem.getItemAmount(song.unlockNeedItemId) >= song.unlockNeedItemAmount;
  }

  static unlockRole(roleId: number) {
    this.change(roleId, (student) => {
      student.unlock = true;
      Global.sendMsg('MSG_STUDENT_UNLOCKED');
    });
  }

  /** Sends a pupil out to sweep. */
  static punishRole(roleId: number) {
    this.change(roleId, (student) => {
      student.punish = true;
      leave(student);
    });
  }

  static goPlayground(roleId: number) {
    this.change(roleId, leave);
  }

  static cleanPunish(roleId: number) {
    this.change(roleId, (student) => (student.punish = false));
  }

  /** The pupil has arrived where she was going. */
  static finishNewIn(roleId: number) {
    this.change(roleId, (student) => (student.bNewIn = false));
  }

  static openFlowerState(partId: number) {
    this.init();
    this.saved.flowerStates[partId] = true;
    this.saveRecord();
  }

  /** Gives how many videos that makes. */
  static addClassAdv(classId: number): number | undefined {
    const lesson = this.getClassState(classId);
    if (!lesson) return undefined;
    lesson.advCount++;
    this.saveRecord();
    return lesson.advCount;
  }

  static addClassCount(classId: number) {
    const lesson = this.getClassState(classId);
    if (!lesson) return;
    lesson.count++;
    this.saveRecord();
  }

  /** Takes one of today's lessons, and all pupils come back from the playground. */
  static startClass(classId: number) {
    const lesson = this.getClassState(classId);
    if (lesson) lesson.count = Math.max(lesson.count - 1, 0);
    for (const student of Object.values(this.getRoleStates())) {
      if (student.state === E_SCHOOL_STATE.playground) this.comeBack(student);
    }
    this.saveRecord();
  }

  /** Between two lessons children come and go. The next change of the record saves it, too. */
  static endClass() {
    for (const student of Object.values(this.getRoleStates())) {
      if (student.state === E_SCHOOL_STATE.playground) {
        if (!student.punish && isLucky()) this.comeBack(student);
      } else if (student.unlock && isLucky()) {
        student.punish = false;
        leave(student);
      }
    }
  }

  private static comeBack(student: StudentState) {
    const seatNumber = this.getClassRoomSeat(student.roleId);
    if (!seatNumber) return;
    const state = E_SCHOOL_STATE.classRoom;
    Object.assign(student, { state, seatNumber, bNewIn: true, punish: false });
  }

  private static change(roleId: number, change: (student: StudentState) => void) {
    const student = this.getRoleState(roleId);
    if (!student) return;
    change(student);
    this.saveRecord();
  }

  private static checkStudent() {
    const { roleStates } = this.saved;
    for (const [key, student] of Object.entries(roleStates)) {
      if (!student || !db.get_course_role_db(student.roleId)) delete roleStates[Number(key)];
    }
    for (const { id, defaultUnlock } of Object.values(db.get_course_role_db_map())) {
      const isOut = defaultUnlock && !isLucky();
      roleStates[id] ??= {
        state: isOut ? E_SCHOOL_STATE.playground : E_SCHOOL_STATE.classRoom,
        roleId: id,
        seatNumber: this.getClassRoomSeat(id),
        unlock: Boolean(defaultUnlock),
        bNewIn: true,
        punish: false,
      };
    }
  }

  private static checkClass() {
    const { classStates, lastDailyRefreshTime } = this.saved;
    const isNewDay = Tools.hasDayBegun(lastDailyRefreshTime);
    // Classes without a row stay as they are: theirs may come back.
    for (const { id, defaultCount } of Object.values(db.get_course_class_db_map())) {
      const lesson = (classStates[id] ??= { classId: id, advCount: 0, count: defaultCount });
      if (isNewDay) lesson.count = defaultCount;
    }
    if (isNewDay) this.saved.lastDailyRefreshTime = Timer.time;
  }

  private static checkFlower() {
    for (const { id, bDefaultOwn } of Object.values(db.get_new_flower_part_db_map())) {
      this.saved.flowerStates[id] ??= Boolean(bDefaultOwn);
    }
  }
}

function leave(student: StudentState) {
  if (student.state === E_SCHOOL_STATE.playground) return;
  Object.assign(student, { state: E_SCHOOL_STATE.playground, bNewIn: true });
}
