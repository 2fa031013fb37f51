import type { Id } from '../../core/BASE_MSG.ts';
import { Logger } from '../../core/Logger.ts';
import { Manager } from '../../core/Manager.ts';
import { SignState } from './SignState.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';

/** What the save record keeps of a day: when its last gift was taken, 0 if none was, and how many. */
interface SignDay {
  lastSignTime: number;
  signCount: number;
}

interface Gift {
  /** Seconds after the gift before it. */
  rewardGap: number;
}

/** What there was to get, in order. Nothing if nothing was due. */
export interface SignResult {
  bSuccessd: boolean;
  rewardItemIds: Id[];
  rewardAmounts: number[];
}

export const noGift = (): SignResult => ({
  bSuccessd: false,
  rewardItemIds: [],
  rewardAmounts: [],
});

/**
 * Makes a manager of gifts for those who come back: some each day, each a while after the one before.
 * Its table has the days, and in each the gifts, both from 1 on. Only days on which the player took
 * something count, so she misses none by staying away.
 */
export function signCalendar<Row extends Gift>(
  recordKey: string,
  getTable: () => Record<Id, Record<Id, Row>>,
) {
  return class extends Manager {
    protected static override readonly recordKey: string = recordKey;
    protected static override saved = this.fresh();
    /** After the last day of the table comes the first one again. */
    static bLoopSign = true;

    static override fresh() {
      return {
        signDatas: [] as SignDay[],
        /** When a day last began or the player last took something: earlier dates no longer count. */
        latestTime: 0,
      };
    }

    static override loadRecord() {
      super.loadRecord();
      Logger.log(`初始化${recordKey}`);
    }

    static get signDatas() {
      return this.saved.signDatas;
    }

    /** The current day, from 0 on. A new one begins on the day after the player took something. */
    static getSignDay(): number {
      const last = this.signDatas.at(-1);
      this.comeBack(last);
      const latest = Math.max(this.saved.latestTime, last?.lastSignTime ?? 0);
      const isLater = Timer.time > latest && !Tools.isOneDay(latest, Timer.time);
      if (!last || (last.lastSignTime > 0 && isLater)) {
        this.signDatas.push({ lastSignTime: 0, signCount: 0 });
        this.saved.latestTime = Math.max(latest, Timer.time);
        this.saveRecord();
      }
      return this.signDatas.length - 1;
    }

    static getState(day: number): SignState {
      if (!this.getSignConfig(day, 1)) return SignState.invaild;
      const today = this.getSignDay();
      if (day > today) return SignState.inFuture;
      const next = this.getSignConfig(day, this.signDatas[day].signCount + 1);
      if (day < today || !next) return SignState.signed;
      return this.getRemainTime() > 0 ? SignState.waitGap : SignState.canSign;
    }

    /** The gift that comes next. */
    static getSignIndex(day: number): number {
      const state = this.getState(day);
      if (state === SignState.invaild) return 0;
      const isToday = state === SignState.canSign || state === SignState.waitGap;
      return isToday ? this.signDatas[day].signCount + 1 : 1;
    }

    static getSignConfig(day: number, index: number): Row | undefined {
      const table = getTable();
      const count = Tools.getObjSize(table);
      if (day >= count && !this.bLoopSign) return undefined;
      return table[(day % count) + 1]?.[index];
    }

    /** Seconds until the next gift of the day. */
    static getRemainTime(): number {
      const day = this.getSignDay();
      const { lastSignTime, signCount } = this.signDatas[day];
      const gap = this.getSignConfig(day, signCount + 1)?.rewardGap ?? 0;
      const waited = Timer.time - lastSignTime;
      // The player may have set the clock back.
      return waited < 0 ? 0 : Math.max(0, gap - waited);
    }

    /** The device's clock was ahead once. The player must not wait until that day comes again. */
    private static comeBack(last?: SignDay) {
      if (!Tools.isFarAhead(Math.max(this.saved.latestTime, last?.lastSignTime ?? 0))) return;
      const now = Timer.time;
      this.saved.latestTime = now;
      if (last) last.lastSignTime = Math.min(last.lastSignTime, now);
      this.saveRecord();
    }

    /** Comes before the gift itself, so that the player cannot take it twice. */
    protected static markSigned() {
      const day = this.signDatas[this.getSignDay()];
      day.lastSignTime = Timer.time;
      this.saved.latestTime = Math.max(this.saved.latestTime, Timer.time);
      day.signCount++;
      this.saveRecord();
    }
  };
}
