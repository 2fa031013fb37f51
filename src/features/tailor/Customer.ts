import { Master } from '../../people/Master.ts';
import { effects } from '../../ui/effects.ts';
import { mgrMakeClothMain } from './mgrMakeClothMain.ts';

/** Somebody who wants something to wear. Special ones have a crown, and pay with clothes. */
export class Customer extends Master {
  readonly bVip: boolean;

  /** She may come in what was just made for her. */
  constructor(roleId: number, partIds: number[] = []) {
    super(roleId, undefined, partIds);
    this.isMain = false;
    this.bUseTempDiy = true;
    this.bVip = mgrMakeClothMain.isVip(roleId);
    this.commanding();
    this.setShowAfterLoadedMain();
    if (this.bVip) this.registerLoadEndCallback(() => this.crown());
  }

  private crown() {
    const head = this.baseBody?.getObjectByName('Head_top');
    if (head) effects.play('e_wangguan', head, { y: 0.06 });
  }
}
