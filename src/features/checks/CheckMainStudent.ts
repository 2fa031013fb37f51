import type { PointData } from '../../engine/nodes.ts';
import { LOBBY } from './checkGames.ts';
import { anyGait, CheckStudent } from './CheckStudent.ts';

/** The ways through the place before the school. */
interface Room {
  getStart2SeatPath(seat: number): PointData[];
  getOut2SeatPathRight(seat: number): PointData[];
  getOut2SeatPathLeft(seat: number): PointData[];
}

/** A child who waits before the school, and the ways to her seat and from it. */
export class CheckMainStudent extends CheckStudent {
  constructor(
    private readonly room: Room,
    studentId: number,
    private readonly seat: number,
    onTap: (student: CheckStudent) => void,
  ) {
    super(studentId, LOBBY, onTap);
  }

  gotoSeat() {
    return this.walk(this.room.getStart2SeatPath(this.seat), anyGait());
  }

  /** @public */
  leaveSeatRight() {
    return this.walk(this.room.getOut2SeatPathRight(this.seat), anyGait());
  }

  /** @public */
  leaveSeatLeft() {
    return this.walk(this.room.getOut2SeatPathLeft(this.seat), anyGait());
  }
}
