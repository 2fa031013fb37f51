import { Manager } from '../../core/Manager.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';

/** Where a pupil was in those days. @public */
export enum E_COURSE_ROLE_STATE {
  locked = 1,
  idle,
  coursing,
  punishing,
  out,
  rest,
}

/** Seconds from one newcomer to the next, and free lessons a day, as they were then. @public */
export const NEW_COURSE_ROLE_CD = 3;
/** @public */
export const DAILY_FREE_COUNT = 2;

/**
 * The school of older versions. Its record is read and never written, so no player who still has one loses
 * it; today `mgrSchool` remembers the school.
 */
export class mgrCourse extends Manager {
  protected static override saved = this.fresh();

  static override fresh() {
    return {
      roleStates: {} as Record<number, { state: E_COURSE_ROLE_STATE }>,
      classRoomStates: {},
      playgroundStates: {},
      lastRoomStateRefreshTime: 0,
      lastDailyRefreshTime: 0,
    };
  }

  static isGameResVersionOpened(roleId: number) {
    return mgrSchool.isGameResVersionOpened(roleId);
  }
}
