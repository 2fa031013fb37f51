import { Global } from '../../core/Global.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { payDiamonds } from '../../offers/payDiamonds.ts';

const PRICE = 100;

/**
 * Unlocks a pupil for a video, or for diamonds while there is none. The classroom hears of both, and lets
 * her in.
 */
export function unlockStudent(studentId: number) {
  if (mgrAdv.checkActive('unlock_student')) {
    mgrAdv.dispatchAdv('unlock_student', { studentId }, true);
  } else if (payDiamonds(PRICE, '解锁学生')) {
    Global.sendMsg('MSG_DIAMINT_SUC', { studentId });
  }
}
