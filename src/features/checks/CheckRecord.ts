import { cop_db } from '../../core/cop_db.ts';
import { Logger } from '../../core/Logger.ts';
import { Mathf } from '../../core/Mathf.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import type { CheckItemFeedbackRow, CheckItemRow } from '../../core/tables/checks.ts';
import { Tools } from '../../core/Tools.ts';
import { CheckSeats, SEATS, type SeatState } from './CheckSeats.ts';

enum E_CHECK_STATE {
  /** Plays no part in this round. */
  FREE = 1,
  WAIT,
  CHECKING,
  CHECKER,
}

enum E_ITEM_HIDDING_POS {
  HAIR = 1,
  BODY,
}

export enum E_TRAVEL_TITCKET_STATE {
  RIGHT = 1,
  WRONG_WITH_INFO,
  WRONG_WITH_TYPE,
}

/** What a pupil has to do with the round. */
export interface CheckedStudent {
  state: E_CHECK_STATE;
  /** Her place in the line, or 0 if she came from elsewhere. */
  oldSeatId: number;
  /** What she hides, or 0. */
  itemId: number;
  pos: E_ITEM_HIDDING_POS;
  /** Only for journeys: her ticket, and what she hopes for. */
  ticketState?: E_TRAVEL_TITCKET_STATE;
  gameId?: number;
}

const hide = () => (Mathf.random() > 0.5 ? E_ITEM_HIDDING_POS.BODY : E_ITEM_HIDDING_POS.HAIR);

/** Remembers who hides what in one round of an inspection, and all that has ever been found. */
export class CheckRecord extends CheckSeats {
  protected static override saved = this.fresh();

  static override fresh() {
    return {
      seatState: {} as Record<number, SeatState>,
      studentState: {} as Record<number, CheckedStudent>,
      /** In the order in which they were found. */
      checkedItemIds: [] as number[],
    };
  }

  /** All that can be hidden, and what a magnifier finds of it. */
  protected static get items(): Record<number, CheckItemRow> {
    return {};
  }
  protected static get feedbacks(): Record<number, CheckItemFeedbackRow> {
    return {};
  }

  static getStudentState(studentId: number): CheckedStudent {
    const student = this.saved.studentState[studentId];
    if (!student) Logger.warn(`${this.name} getStudentState 没有找到对应学生状态`);
    return student ?? this.newStudent();
  }

  static getSeatStudentId(seat: number): number {
    return this.getSeatState(seat).studentId;
  }

  /** In the order of their table. */
  static getOpenItems() {
    return Object.values(this.items).filter(
      (item) => mgrGameResVersion.isRowOpened(item) && this.isVersionOpened(item.termCheckVersion),
    );
  }

  static getAllNormalItems() {
    return this.getItemIds(true);
  }

  static getAllSpecialItemIds() {
    return this.getItemIds(false);
  }

  static isVersionOpened(versions: number[]) {
    return versions.some((version) => cop_db.termCheckVersion.includes(version));
  }

  /** Notes a find. False if it was known before. */
  static addCheckedItem(itemId: number): boolean {
    if (!itemId || this.isItemChecked(itemId)) return false;
    this.saved.checkedItemIds.push(itemId);
    this.saveRecord();
    return true;
  }

  static isItemChecked(itemId: number) {
    return this.saved.checkedItemIds.includes(itemId);
  }

  /**
   * Makes a pupil from the line, or from elsewhere, the checker. If she leaves a gap, the others move up, and
   * another one comes to the first seat. Gives the id of that one; 0 if nobody comes.
   */
  static setStudent2Checker(studentId: number): number {
    const checker = this.saved.studentState[studentId];
    if (!checker) return 0;
    const stoodInLine = checker.state === E_CHECK_STATE.WAIT;
    checker.state = E_CHECK_STATE.CHECKER;
    if (!stoodInLine) return 0;

    for (let seat = checker.oldSeatId - 1; seat > 0; seat--) {
      this.takeSeat(seat + 1, this.getSeatStudentId(seat));
    }
    const spareId = Tools.randomOne(this.free(this.getUnlockedStudentIds())) ?? this.lockedSpare;
    this.takeSeat(SEATS[0], spareId);
    if (spareId) Object.assign(this.getStudentState(spareId), this.dealToSpare(checker));
    this.saveRecord();
    return spareId;
  }

  protected static override newStudent(): CheckedStudent {
    return {
      state: E_CHECK_STATE.FREE,
      oldSeatId: 0,
      itemId: 0,
      pos: E_ITEM_HIDDING_POS.BODY,
    };
  }

  /** Puts a pupil into the line, with something to hide. */
  protected static seat(seat: number, studentId: number, more: Partial<CheckedStudent>) {
    this.takeSeat(seat, studentId);
    Object.assign(this.getStudentState(studentId), {
      state: E_CHECK_STATE.WAIT,
      pos: hide(),
      ...more,
    });
  }

  /** What a pupil hides who comes in the place of the checker. */
  protected static dealToSpare(_checker: CheckedStudent): Partial<CheckedStudent> {
    const itemId = Tools.randomOne(this.getOpenItems())?.id ?? 0;
    return { state: E_CHECK_STATE.WAIT, pos: hide(), itemId };
  }

  /** The log tells why there is no round if there are too few. */
  protected static isLineComplete(roleIds: number[]) {
    const known = roleIds.filter((id) => id in this.saved.studentState);
    if (roleIds.length > SEATS.length) Logger.warn('传入的角色id数量 > 3');
    if (known.length < SEATS.length) Logger.error('传入的角色id列表数量 < 3');
    return known.length >= SEATS.length;
  }

  private static get lockedSpare() {
    return Tools.randomOne(this.free(this.getLockStudentIds())) ?? 0;
  }

  static free(studentIds: number[]) {
    return studentIds.filter((id) => this.getStudentState(id).state === E_CHECK_STATE.FREE);
  }

  private static getItemIds(canBeFound: boolean) {
    const ids = this.getOpenItems().map(({ id }) => id);
    return ids.filter((id) => Boolean(this.feedbacks[id]?.bCanChecked) === canBeFound);
  }
}
