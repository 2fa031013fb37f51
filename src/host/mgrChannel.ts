/*
 * Turns the messages that mgrSdk sends about gifts, early payments, shares and leaving into items,
 * tips and a question. Rewards follow one path: a getter gives the amount, or 0 if that kind of
 * share is off or no ticket is left, and `thank` then takes a ticket and pays. The only thing
 * saved is the player's own switch for recordings, which counts only where the channel can record.
 */
import type { Id } from '../core/BASE_MSG.ts';
import { cop_db } from '../core/cop_db.ts';
import { Global } from '../core/Global.ts';
import { isNodeVaild } from '../core/isNodeVaild.ts';
import { Manager } from '../core/Manager.ts';
import { BASE_ITEM_ID } from '../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../economy/BaseFacade.ts';
import { mgrNative } from '../core/mgrNative.ts';
import { mgrSdk } from './mgrSdk.ts';
import { service } from '../core/Services.ts';

const {
  DIAMOND,
  GOLD,
  SHARE_REWARD_TIMES,
  SHARE_REWARD_AMOUNT,
  RECORD_REWARD_TIMES,
  RECORD_REWARD_AMOUNT,
} = BASE_ITEM_ID;

/** Hands over what the channel gives, thanks players who share, and asks before they leave. */
export class mgrChannel extends Manager {
  protected static override saved = this.fresh();
  /** Whether to leave the game. The player may press the back button many times. */
  private static question?: object;

  /** Recordings are off until the player switches them on. */
  static override fresh() {
    return { _userOpenVideoRecord: false };
  }

  static override onLoad() {
    Global.registerListeners(this, {
      SDK_ADD_ITEM: this.onAddItem,
      SDK_PRE_PAY: this.onPrePay,
      SDK_EXIT_GAME: this.onExitGame,
      SDK_SHARE_SUC: this.onShared,
      SDK_VIDEO_SHARE_SUC: this.onVideoShared,
    });
    super.onLoad();
  }

  /**
   * Takes any value by its truthiness, so even the text "false" switches recordings on. It is
   * saved at once.
   */
  static setUserOpenVideoRecord(isOn: unknown) {
    this.saved._userOpenVideoRecord = Boolean(isOn);
    this.saveRecord();
  }

  static getUserOpenVideoRecord() {
    return this.saved._userOpenVideoRecord;
  }

  static haveVideoRecord() {
    return cop_db.isSupportRecordShare;
  }

  /** Ask before every recording, and before offering to share one. */
  static canUseVideoRecord() {
    return this.haveVideoRecord() && this.saved._userOpenVideoRecord;
  }

  /**
   * A missing row or list reads as 0, so sharing stays off unless the remote value is exactly the
   * number 1.
   */
  static canShare() {
    return mgrSdk.getSubCop('b_share') === 1;
  }

  /**
   * Spends nothing, so it can be asked at any time. The size of the reward is itself the amount of
   * an item.
   */
  static getShareRewardAmount(): number {
    const { mItem } = BaseFacade;
    const isPaid = this.canShare() && mItem.isOwned(SHARE_REWARD_TIMES);
    return isPaid ? mItem.getItemAmount(SHARE_REWARD_AMOUNT) : 0;
  }

  static getRecordRewardAmount(): number {
    const { mItem } = BaseFacade;
    const isPaid = this.canUseVideoRecord() && mItem.isOwned(RECORD_REWARD_TIMES);
    return isPaid ? mItem.getItemAmount(RECORD_REWARD_AMOUNT) : 0;
  }

  private static onAddItem({
    itemId,
    count,
    reason,
  }: {
    itemId: Id;
    count: number;
    reason: string;
  }) {
    BaseFacade.mItem.addItem(itemId, count, reason);
    service('mgrTip')?.addGotItemTip(itemId, Number(count));
  }

  /**
   * Only the tips are shown here; the goods themselves are left to `_onGetGoods`, so adding them
   * again would pay twice.
   */
  private static onPrePay(payId: Id) {
    const goods = BaseFacade.mPay._onGetGoods(payId, 'BEFORE_PAY');
    for (const { itemId, count } of goods) service('mgrTip')?.addGotItemTip(itemId, count);
  }

  private static onExitGame() {
    // No question during a lesson, nor while an earlier one is still open. Once that is no longer
    // valid, the back button asks again.
    if (Global.isGuiding || isNodeVaild(this.question)) return;
    this.question = service('mgrTip')?.alertPrompt({
      desc: '要离开游戏了吗？',
      title: '提示',
      confirmText: '离开',
      cancelText: '继续',
      // Without an app, as in a page, confirming does nothing.
      confirm: () => mgrNative.app?.exit(),
    });
  }

  private static onShared() {
    thank(GOLD, this.getShareRewardAmount(), SHARE_REWARD_TIMES, '分享');
  }

  private static onVideoShared() {
    thank(DIAMOND, this.getRecordRewardAmount(), RECORD_REWARD_TIMES, '录屏分享');
  }
}

/** Thanks the player for a share. Each thanks uses up one of her tickets. */
function thank(itemId: number, amount: number, ticket: number, reason: string) {
  // The caller works out the amount before the ticket goes; afterwards the last ticket would
  // already make it 0. Checking the amount first also keeps a share without reward from costing a
  // ticket.
  if (amount <= 0 || !BaseFacade.mItem.subItem(ticket, 1, reason)) return;
  BaseFacade.mItem.addItem(itemId, amount, reason);
  service('mgrTip')?.addGotItemTipGroup([{ itemId, amount }]);
}
