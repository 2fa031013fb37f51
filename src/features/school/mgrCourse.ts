import { Manager } from '../../core/Manager.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';

/**
 * The school of older versions. Its record is read and never written, so nobody who still has one loses
 * it; today `mgrSchool` remembers the school.
 */
export class mgrCourse extends Manager {
  protected static override saved = this.fresh();

  static override fresh() {
    return {
      roleStates: {},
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
