import { Logger } from '../core/Logger.ts';
import { Manager } from '../core/Manager.ts';
import { Timer } from '../core/Timer.ts';
import { Tools } from '../core/Tools.ts';
import { BASE_ITEM_ID } from '../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../economy/BaseFacade.ts';
import { mgrNative } from '../core/mgrNative.ts';
import { mgrSdk } from './mgrSdk.ts';
import { service } from '../core/Services.ts';

/** Asks for stars in the store of iOS, the only one that has such a page. Once a day, until the player agrees. */
export class mgrReview extends Manager {
  protected static override readonly recordKey = 'review';
  protected static override saved = this.fresh();

  /** Dates in seconds; 0 stands for never. */
  static override fresh() {
    return { lastAlertTime: 0, lastReviewTime: 0 };
  }

  static tryShowReviewDialog() {
    if (!hasReviews()) return;
    if (this.isInvite()) return Logger.log('[warn] mgrReview.tryShowReviewDialog already reviewd');
    if (this.wasAskedToday()) return;
    service('mgrTip')?.alertPrompt({
      desc: '喜欢我们的游戏吗？喜欢就给游戏5星好评吧！',
      title: '温馨提示',
      confirmText: '以后',
      cancelText: '好的',
      confirm: () => this.remember({ lastAlertTime: Timer.time }),
      cancel: () => {
        this.remember({ lastAlertTime: Timer.time, lastReviewTime: Timer.time });
        mgrSdk.openReview();
      },
    });
  }

  /** Whether the main screen has a button that invites the player to rate the game. */
  static isShowInviteButton(): boolean {
    const isThanked = BaseFacade.mItem.isOwned(BASE_ITEM_ID.IOS_INVITE_REWARDED);
    return hasReviews() && !isThanked && !this.wasAskedToday();
  }

  /** The player has agreed to rate the game. */
  static isInvite(): boolean {
    return this.saved.lastReviewTime !== 0;
  }

  /** @public */
  static markUnreview() {
    this.remember(this.fresh());
  }

  private static wasAskedToday(): boolean {
    const isToday = Tools.isOneDay(this.saved.lastAlertTime, Timer.time);
    if (isToday) Logger.log('[warn] mgrReview.tryShowReviewDialog today already alerted');
    return isToday;
  }

  private static remember(times: Partial<typeof mgrReview.saved>) {
    Object.assign(this.saved, times);
    this.saveRecord();
  }
}

function hasReviews(): boolean {
  const { app } = mgrNative;
  if (app && app.system !== 'iOS') {
    Logger.log('[warn] mgrReview.tryShowReviewDialog mgrSdk.bHasReviewModule is false');
  }
  return app?.system === 'iOS';
}
