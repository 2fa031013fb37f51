import { cop_db } from '../../core/cop_db.ts';
import { Global } from '../../core/Global.ts';
import { Manager } from '../../core/Manager.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { Director } from '../../ui/Director.ts';

/** Lets the money tree come by chance, when the player closes another screen. */
export class mgrGoldRain extends Manager {
  protected static override readonly recordKey = 'gold_rain';
  protected static override saved = this.fresh();

  static override fresh() {
    return {
      /** When the money tree was last opened by chance, or its gold was taken. */
      lastOpenGoldRainTime: 0,
      /** Seconds for which it rests then. */
      deltaTime: 0,
      /** How often it may come today still. */
      goldRainCount: 0,
    };
  }

  static override onLoad() {
    super.onLoad();
    Global.registerListeners(this, { DAILY_SWITCH_ACTIVE: this.beginDay });
  }

  static override loadRecord() {
    super.loadRecord();
    this.beginDay();
  }

  /** The money tree has rested long enough. */
  static bOpenGoldRain() {
    const { lastOpenGoldRainTime, deltaTime } = this.saved;
    const rested = Timer.time - lastOpenGoldRainTime;
    // The player may have set the clock back.
    return rested < 0 || rested > deltaTime;
  }

  static bHaveCount() {
    return this.saved.goldRainCount > 0;
  }

  /** Each screen after which it may come has a number, and a chance of its own. */
  static checkIsCanOpenGoldRain(caller: number) {
    const chance = cop_db.gold_rain_ratios[caller] ?? 0;
    return chance > Mathf.random(0, 100) && this.bOpenGoldRain() && this.bHaveCount();
  }

  static openGoldRain(caller: number) {
    if (!this.checkIsCanOpenGoldRain(caller)) return false;
    Director.openPanel('PanelMoneyTree');
    this.saved.goldRainCount--;
    this.refreshOpenGoldRainTime();
    return true;
  }

  static refreshOpenGoldRainTime() {
    this.beginDay();
    this.saved.lastOpenGoldRainTime = Timer.time;
    this.saveRecord();
  }

  /** What the publisher wants when a day begins holds for the whole day. */
  private static beginDay() {
    if (!Tools.hasDayBegun(this.saved.lastOpenGoldRainTime)) return;
    this.saved = {
      lastOpenGoldRainTime: Timer.time,
      deltaTime: cop_db.gold_rain_cd,
      goldRainCount: cop_db.gold_rain_count,
    };
    this.saveRecord();
  }
}
