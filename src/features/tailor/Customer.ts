import { Global } from '../../core/Global.ts';
import { Logger } from '../../core/Logger.ts';
import { Master } from '../../people/heroine/Master.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { Quad } from '../../render/Quad.ts';
import { Particle } from '../../render/Particle.ts';
import { mgrMakeClothMain } from './mgrMakeClothMain.ts';

/** Metres from a customer's head to her crown. */
const ABOVE = 0.06;

/** A customer who wants something to wear. Special ones have a crown, and pay with clothes. */
export class Customer extends Master {
  readonly bVip: boolean;

  /** She may wear what was just made for her. */
  constructor(roleId: number, partIds: number[] = []) {
    super(roleId, undefined, partIds);
    this.isMain = false;
    this.bUseTempDiy = true;
    this.bVip = mgrMakeClothMain.isVip(roleId);
    if (roleId === mgrRole.getNatalRoleId()) Logger.error('顾客不可能是我自己的!');
    else if (!mgrMakeClothMain.isCustomer(roleId))
      Logger.error('没有从我自己可以随机出的角色随机!');
    this.commanding();
    this.setShowAfterLoadedMain();
    const shade = new Quad('res/icon/shadow_01.png');
    shade.angles.x = -90;
    shade.scale.set(0.6, 0.5, 1);
    shade.position.y = 0.004;
    this.add(shade);
    if (this.bVip) this.registerLoadEndCallback(() => this.crown());
  }

  private crown() {
    const crown = Global.poolManager.get(Particle, 'e_wangguan');
    this.linMode2HeadTop(crown);
    crown.position.y = ABOVE;
  }
}
