import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import { db } from '../../core/db.ts';
import { SignState } from './SignState.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { noGift, signCalendar, type SignResult } from './signCalendar.ts';

/** The gifts of a day, which one video brings all at once. */
const ALL = 4;

/** The daily sign-in. */
export class mgrSign extends signCalendar('mgrSign', db.get_sign_db_map) {
  /** When the sign-in screen last made one of its buttons breathe. */
  static lastOpenRandomStyle = 0;

  /** Takes the next gift of the day, with `force` before its time. */
  static sign(force = false): SignResult {
    const day = this.getSignDay();
    const state = this.getState(day);
    const gift = this.getSignConfig(day, this.getSignIndex(day));
    const isDue = state === SignState.canSign || (force && state === SignState.waitGap);
    if (!isDue || !gift) return noGift();

    this.markSigned();
    const { rewardItemId: rewardItemIds, rewardAmount: rewardAmounts } = gift;
    rewardItemIds.forEach((id, i) => BaseFacade.mItem.addItem(id, rewardAmounts[i], '签到'));
    BaseFacade.mGoal.commit(BASE_ACTION_ID.SIGN);
    return { bSuccessd: true, rewardItemIds, rewardAmounts };
  }

  /** Takes all that are left of the day. */
  static signAll(): SignResult {
    const all = noGift();
    for (let index = this.getSignIndex(this.getSignDay()); index <= ALL; index++) {
      const { bSuccessd, rewardItemIds, rewardAmounts } = this.sign(true);
      if (!bSuccessd) break;
      all.bSuccessd = true;
      all.rewardItemIds.push(...rewardItemIds);
      all.rewardAmounts.push(...rewardAmounts);
    }
    return all;
  }
}
