import { Logger } from '../../core/Logger.ts';
import { Manager } from '../../core/Manager.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';

/** The places in a line. Newcomers take the first, and all move up towards the last. */
export const SEATS = [1, 2, 3] as const;

export interface SeatState {
  /** 0 if nobody is there. */
  studentId: number;
}

/** Who stands where before an inspection begins. */
export class CheckSeats extends Manager {
  protected static override saved = this.fresh();

  static override fresh() {
    return {
      seatState: {} as Record<number, SeatState>,
      studentState: {} as Record<number, { oldSeatId: number }>,
    };
  }

  static override loadRecord() {
    super.loadRecord();
    this.init();
  }

  /** Adds seats and pupils that the record does not know yet. */
  static init() {
    const { seatState, studentState } = this.saved;
    for (const seat of SEATS) seatState[seat] ??= { studentId: 0 };
    for (const { roleId } of Object.values(mgrSchool.getRoleStates())) {
      studentState[roleId] ??= this.newStudent();
    }
    this.saveRecord();
  }

  static getSeatState(seat: number): SeatState {
    const state = this.saved.seatState[seat];
    if (!state) Logger.warn(`${this.name} getSeatState 没有找到对应座位`);
    return state ?? { studentId: -1 };
  }

  /** The seat of a pupil; 0 if she has none. */
  static getStudentSeatId(studentId: number): number {
    return SEATS.find((seat) => this.saved.seatState[seat]?.studentId === studentId) ?? 0;
  }

  static getUnlockedStudentIds() {
    return this.candidates.filter((id) => mgrSchool.isRoleUnlocked(id));
  }

  static getLockStudentIds() {
    return this.candidates.filter((id) => !mgrSchool.isRoleUnlocked(id));
  }

  protected static newStudent() {
    return { oldSeatId: 0 };
  }

  /** Forgets the last line. */
  protected static clear() {
    this.saved.seatState = {};
    this.saved.studentState = {};
    this.init();
  }

  protected static takeSeat(seat: number, studentId: number) {
    this.saved.seatState[seat] = { studentId };
    const student = this.saved.studentState[studentId];
    if (student) student.oldSeatId = seat;
  }

  private static get candidates() {
    const ids = Object.keys(this.saved.studentState).map(Number);
    return ids.filter((id) => mgrSchool.isGameResVersionOpened(id));
  }
}
