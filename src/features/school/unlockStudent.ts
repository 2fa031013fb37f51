import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { payDiamonds } from '../../offers/payDiamonds.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';

const PRICE = 100;

/** Unlocks a pupil for a video, or for diamonds while there is none. The classroom hears of both. */
export function unlockStudent(studentId: number) {
  const unlock = () => {
    if (mgrSchool.isRoleUnlocked(studentId)) return;
    mgrSchool.unlockRole(studentId);
    Global.sendMsg('MSG_DIAMINT_SUC', { studentId });
  };
  if (mgrAdv.checkActive('unlock_student')) {
    return void mgrAdv.watch('unlock_student', { studentId }, unlock);
  }
  if (!BaseFacade.mItem.enoughItem(BASE_ITEM_ID.DIAMOND, PRICE)) {
    return mgrTip.showMsgTip('钻石不足!');
  }
  const confirm = () => {
    // A double tap on the question may come twice.
    if (!mgrSchool.isRoleUnlocked(studentId) && payDiamonds(PRICE, '解锁学生')) unlock();
  };
  mgrTip.alertPrompt({
    title: `请${db.get_course_role_db(studentId)?.name ?? '同学'}来上课？`,
    desc: `花 ${PRICE} 颗钻石，\n从此每节课都能一起上。`,
    confirmText: '请进来',
    confirm,
    cancelText: '先不请',
  });
}
