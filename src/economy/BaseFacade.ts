import { FileRecord } from '../core/FileRecord.ts';
import { guard } from '../engine/guard.ts';
import type { _mBase } from './_mBase.ts';
import { mAutoIncreaseItem } from './mAutoIncreaseItem.ts';
import { mDrop } from './mDrop.ts';
import { mGoal } from './mGoal.ts';
import { mItem } from './mItem.ts';
import { mPay } from './mPay.ts';
import { mQuest } from './mQuest.ts';
import { mSwitch } from './mSwitch.ts';

declare module '../core/Services.ts' {
  interface Services {
    BaseFacade: typeof BaseFacade;
  }
}

/** The player's economy, at hand for every feature: `BaseFacade.mItem.addItem(id, 1, '种花')`. */
export class BaseFacade {
  static mGoal: mGoal;
  static mSwitch: mSwitch;
  static mItem: mItem;
  static mAutoIncreaseItem: mAutoIncreaseItem;
  static mDrop: mDrop;
  static mQuest: mQuest;
  static mPay: mPay;
  static isLoaded = false;
  private static _mgrs: _mBase[] = [];

  /**
   * Each start of the game calls it, when record and tables are there and before any feature loads.
   * Switches and quests set goals while they load, and what refills needs a bag to look into: hence the
   * order.
   */
  static loadAllMgr() {
    for (const mgr of this._mgrs) mgr.destroyed = true;
    this._mgrs = [
      (this.mGoal = new mGoal(this)),
      (this.mSwitch = new mSwitch(this)),
      (this.mItem = new mItem(this)),
      (this.mAutoIncreaseItem = new mAutoIncreaseItem(this)),
      (this.mDrop = new mDrop(this)),
      (this.mQuest = new mQuest(this)),
      (this.mPay = new mPay(this)),
    ];
    for (const mgr of this._mgrs) FileRecord.tryToLoad(() => mgr.onLoad());
    for (const mgr of this._mgrs) guard(() => mgr.onStart());
    this.isLoaded = true;
  }
}
