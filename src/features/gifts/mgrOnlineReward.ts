import { mgrAdv } from '../../host/mgrAdv.ts';
import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { SignState } from './SignState.ts';
import { Timer } from '../../core/Timer.ts';
import { EFairyFunc, FairyMain } from '../../people/fairy/FairyMain.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { noGift, signCalendar, type SignResult } from './signCalendar.ts';

/** Gifts that the fairy brings while the game runs. The first of a day is free, the others cost a video. */
export class mgrOnlineReward extends signCalendar('mgrOnlineReward', db.get_online_reward_db_map) {
  /** The gift that luck has let the fairy bring. She holds it out until it is taken. */
  private static offered = '';

  static override onLoad() {
    super.onLoad();
    Timer.callLoop(1, () => this.remindFairy(), this);
  }

  /** Takes the next gift of the day, or only gives it up. */
  static sign(bReward = true): SignResult {
    const day = this.getSignDay();
    const gift = this.getSignConfig(day, this.getSignIndex(day));
    if (this.getState(day) !== SignState.canSign || !gift) return noGift();

    this.markSigned();
    const { rewardItemId, rewardAmount } = gift;
    if (bReward) BaseFacade.mItem.addItem(rewardItemId, rewardAmount, '在线奖励');
    BaseFacade.mGoal.commit(BASE_ACTION_ID.FAIRY_GIFT);
    const result = {
      bSuccessd: true,
      rewardItemIds: [rewardItemId],
      rewardAmounts: [rewardAmount],
    };
    Global.sendMsg('MSG_ONLINE_SIGNED', { result, bReward });
    return result;
  }

  /** The next gift costs nothing. */
  static isFree() {
    return this.getSignIndex(this.getSignDay()) === 1;
  }

  private static remindFairy() {
    if (!mgrGuide.isAllGuideFinished()) return;
    if (this.isOffered()) FairyMain.registerFunc(EFairyFunc.onlineReward);
    else FairyMain.unregisterFunc(EFairyFunc.onlineReward);
  }

  /** Luck decides once for each gift, or the fairy would turn back on her way. */
  private static isOffered() {
    const day = this.getSignDay();
    if (this.getState(day) !== SignState.canSign) return false;
    if (this.isFree()) return true;
    const gift = `${day} ${this.getSignIndex(day)}`;
    if (gift !== this.offered && mgrAdv.mayAsk('online_reward', gift)) this.offered = gift;
    return gift === this.offered;
  }
}
