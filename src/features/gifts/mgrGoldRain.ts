import { cop_db } from '../../core/cop_db.ts';
import { FileRecord } from '../../core/FileRecord.ts';
import { Manager } from '../../core/Manager.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { Director } from '../../ui/Director.ts';

interface Saved {
  /** When the money tree was last opened by chance, or its gold was taken. */
  lastOpenGoldRainTime: number;
  /** Seconds for which it rests then. */
  deltaTime: number;
  /** How often it may come today still. */
  goldRainCount: number;
}

/** Lets the money tree come by chance, when somebody closes another screen. */
export class mgrGoldRain extends Manager {
  private static saved: Saved;

  /** What the publisher wants when a day begins holds for the whole day. */
  static override loadRecord() {
    const saved = FileRecord.getData<Saved>('gold_rain');
    const isToday = saved && Tools.isOneDay(saved.lastOpenGoldRainTime, Timer.time);
    this.saved = isToday
      ? saved
      : {
          lastOpenGoldRainTime: Timer.time,
          deltaTime: cop_db.gold_rain_cd,
          goldRainCount: cop_db.gold_rain_count,
        };
    this.saveRecord();
  }

  static override saveRecord() {
    FileRecord.setData('gold_rain', this.saved);
  }

  /** It has rested. */
  static bOpenGoldRain() {
    const { lastOpenGoldRainTime, deltaTime } = this.saved;
    const rested = Timer.time - lastOpenGoldRainTime;
    // Somebody may have set the clock back.
    return rested < 0 || rested > deltaTime;
  }

  static bHaveCount() {
    return this.saved.goldRainCount > 0;
  }

  /** Each screen that may bring it has a chance of its own. */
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
    this.saved.lastOpenGoldRainTime = Timer.time;
    this.saveRecord();
  }
}
