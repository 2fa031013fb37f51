import { Tools } from '../../core/Tools.ts';
import { CheckSeats, SEATS } from './CheckSeats.ts';

/** The three pupils who wait at the school gate: others each time, and two of them unlocked. */
export class mgrCheckMain extends CheckSeats {
  static randomStudent() {
    this.clear();
    const unlocked = this.getUnlockedStudentIds();
    const chosen = [Tools.extractOne(unlocked), Tools.extractOne(unlocked)];
    const others = [...unlocked, ...this.getLockStudentIds()];
    while (chosen.length < SEATS.length) chosen.push(undefined);
    const ids = chosen.flatMap((id) => id ?? Tools.extractOne(others) ?? []);
    ids.forEach((id, i) => this.takeSeat(SEATS[i], id));
    this.saveRecord();
  }

  /** From seat 1 on. */
  static get seatedIds() {
    return SEATS.map((seat) => this.getSeatStudentById(seat));
  }

  static getSeatStudentById(seat: number): number {
    return this.getSeatState(seat).studentId;
  }
}
