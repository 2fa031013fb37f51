import type { Id } from '../core/BASE_MSG.ts';
import { db, type Row } from '../core/db.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Global } from '../core/Global.ts';
import { Logger } from '../core/Logger.ts';
import { Tools } from '../core/Tools.ts';
import { Clock } from '../engine/Clock.ts';
import { Storage } from '../engine/Storage.ts';
import { _mBase } from './_mBase.ts';
import { BASE_ITEM_ID } from './BASE_ITEM_ID.ts';
import { GameStatistics } from './GameStatistics.ts';
import type { Goods } from './mDrop.ts';

type Callback = (isBought: boolean, goods?: Goods[]) => void;

/**
 * Asks the channel for money. It may answer late, and at first with "pending". Each answer must reach
 * the callback of its own purchase: the payId tells them apart.
 */
export type OpenPay = (
  payCode: number,
  payId: number,
  callback: (isPaid: boolean, message: string, isPending: boolean) => void,
) => void;

/** Seconds after which the same thing may be ordered again. An answer that comes later still counts. */
const PATIENCE = 120;
const FAILED = '这次没有买成，等会儿再试吧';

/**
 * Where the device keeps what was paid for in a window that had lost the record to another one. The next start
 * hands it over.
 */
const OWED = 'owed_goods';
const owed = () => [Storage.get<Id[]>(OWED) ?? []].flat();

/** Sells what the pay table offers, for things in the bag or for real money. */
export class mPay extends _mBase {
  /** `mgrSdk` puts itself here. Until then nothing can be bought for money. */
  static openPay?: OpenPay;
  /** What was ordered for money, and when. No player shall pay twice because the first answer takes its time. */
  private readonly ordered = new Map<Id, number>();

  override onLoad() {
    Global.registerListeners(this, { BASE_MGR_LOADED: this.handOverOwed });
  }

  /** The callback hears whether the player has bought it, and what she got. */
  buyGoods(payId: Id, callback: Callback = () => {}, reason?: string, free = false) {
    const row = db.get_pay_db(payId);
    if (!row) {
      callback(false);
      return;
    }
    const { mItem } = this.facade;
    const isPaid =
      free ||
      (row.firstCostItemId > 0 && mItem.subItem(row.firstCostItemId, row.firstCostCount, reason));
    if (!isPaid && row.costItemId === BASE_ITEM_ID.REAL_MONEY) {
      this.payWithMoney(row, callback);
    } else if (isPaid || mItem.subItem(row.costItemId, row.costCount, reason)) {
      callback(true, this._onGetGoods(payId, reason));
    } else {
      callback(false);
    }
  }

  /** Hands over what was paid for, here or in an earlier run. */
  _onGetGoods(payId: Id, reason?: string): Goods[] {
    const row = db.get_pay_db(payId);
    if (!row) return [];
    // A player who has paid gets it, also if the offer has ended meanwhile.
    this.facade.mSwitch.active(row.switchId);
    const goods = this.facade.mDrop.makeAllDropItems(row.dropId);
    if (row.getItemId) goods.unshift({ itemId: row.getItemId, count: row.getCount });
    for (const { itemId, count } of goods) this.facade.mItem.addItem(itemId, count, reason);

    Global.sendMsg('PAY_SUC', payId);
    if (row.statistics) GameStatistics.statisOnItemBought(row.statistics, 1);
    FileRecord.flush();
    if (FileRecord.isLost) Storage.set(OWED, [...owed(), payId]);
    return goods;
  }

  getActive(payId: Id): boolean {
    const row = db.get_pay_db(payId);
    return row !== undefined && this.isOffered(row);
  }

  /** @public */
  isCostEnough(payId: Id): boolean {
    const row = db.get_pay_db(payId);
    if (!row) return false;
    const { mItem } = this.facade;
    return (
      row.costItemId === BASE_ITEM_ID.REAL_MONEY ||
      (row.firstCostItemId > 0 && mItem.enoughItem(row.firstCostItemId, row.firstCostCount)) ||
      mItem.enoughItem(row.costItemId, row.costCount)
    );
  }

  /** What a shop offers now, in its order. @public */
  getPays(gid: number): number[] {
    const rows = Object.values(db.get_pay_db_map()).filter((row) => row.gid === gid);
    return rows
      .filter((row) => this.isOffered(row))
      .sort(Tools.sort_db_by_order)
      .map(({ id }) => id);
  }

  /** @public */
  getAllPays(gid: number): number[] {
    const rows = Object.values(db.get_pay_db_map()).filter((row) => row.gid === gid);
    return rows.map(({ id }) => id);
  }

  private payWithMoney({ id, payCode }: Row<'pay_db'>, callback: Callback) {
    if (!mPay.openPay) {
      Logger.error(`mPay.buyGoods: nobody takes money for [${id}]`);
      callback(false);
      return;
    }
    const orderedAt = Clock.now;
    if (orderedAt - (this.ordered.get(id) ?? -PATIENCE) < PATIENCE) {
      Global.sendMsg('UI_SHOW_TIP', '正在付款，稍等一下哦');
      callback(false);
      return;
    }
    this.ordered.set(id, orderedAt);
    let isSettled = false;
    mPay.openPay(payCode, id, (isPaid, message, isPending) => {
      if (isSettled || isPending) return;
      isSettled = true;
      if (this.ordered.get(id) === orderedAt) this.ordered.delete(id);
      if (isPaid) {
        callback(true, this._onGetGoods(id));
      } else {
        Global.sendMsg('UI_SHOW_TIP', message || FAILED);
        callback(false);
      }
    });
  }

  private handOverOwed() {
    const payIds = owed();
    Storage.remove(OWED);
    for (const payId of payIds) Global.sendMsg('SDK_PRE_PAY', payId);
  }

  private isOffered({ switchId }: Row<'pay_db'>): boolean {
    return this.facade.mSwitch.check(switchId);
  }
}
