import { db, type Row } from '../../core/db.ts';
import { Manager } from '../../core/Manager.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { mgrName } from '../../ui/settings/mgrName.ts';
import { isRival, type RankEntry } from './RankEntry.ts';

/** What tells one list from another. */
interface Board {
  recordKey: string;
  tab: number;
  getConfig(): Row<'like_rank_offline_db'> | undefined;
  /** If nobody has more than this, some rivals are lifted above it. */
  getLevel(): number;
  /** No rival has more. Where there is an end, it is short of that: only the player can have all. */
  getMaxScore(): number;
}

/** What the save record keeps of a list, as a new player finds it. */
const newRank = () => ({
  pvpDatas: [] as RankEntry[],
  /** In seconds; 0 before the first season. */
  seasonBeginTime: 0,
  seasonEndTime: 0,
  /** The weekday up to which the rivals have grown, from Sunday, 0, on. */
  seasonUpdateDayOfWeek: 0,
  /** Nobody uses these two. Records have always had them. */
  seasonSubjectId: undefined as unknown,
  rewardCount: 0,
  /** When the last likes came, where they come by the hour. */
  lastUpdateTime: undefined as number | undefined,
});

const HOUR = 3600;
const DAY = 24 * HOUR;
/** After so many draws a rival gets a number in place of a name of her own. */
const PATIENCE = 200;
const LIFTED = 3;
const MOVED = 15;

/**
 * Makes the manager of a weekly list. There is no server: the rivals live on this device. When the game
 * starts or the player looks at them, they grow for each day that has come since they last did. On Sunday
 * the next week begins.
 */
export function weeklyRank(board: Board) {
  return class extends Manager {
    protected static override readonly recordKey: string = board.recordKey;
    protected static override saved = this.fresh();

    static override fresh() {
      return newRank();
    }

    static override onLoad() {
      super.onLoad();
      this.tryUpdateRank();
    }

    /** From the first to the last. Those of a copy may be changed. */
    static getPvpDatas(byReference = false): RankEntry[] {
      this.tryUpdateRank();
      const { pvpDatas } = this.saved;
      this.sort();
      pvpDatas.forEach((entry, i) => (entry.rank = i + 1));
      return byReference ? pvpDatas : Tools.deepCopy(pvpDatas);
    }

    static getPlayerData(): RankEntry | undefined {
      this.tryUpdateRank();
      const { pvpDatas } = this.saved;
      const index = pvpDatas.findIndex((entry) => !isRival(entry));
      if (index >= 0) pvpDatas[index].rank = index + 1;
      return pvpDatas[index];
    }

    /** The player stands below everybody who has as much as she. */
    static replacePlayerData(data: unknown, score = 0) {
      this.tryUpdateRank();
      const player = {
        ...this.getLooks(db.get_role_db(mgrRole.getNatalRoleId())),
        uid: mgrName.getUid(),
        name: mgrName.getShownName(),
      };
      this.saved.pvpDatas = this.saved.pvpDatas.filter(isRival);
      this.saved.pvpDatas.push({ ...player, data, score, rank: 0, weight: 1, tab: board.tab });
      this.sort();
      this.saveRecord();
    }

    static tryUpdateRank() {
      const isNew = !isThisWeek(this.saved);
      if (isNew) this.startSeason();
      const today = new Date(Timer.time * 1000).getDay();
      const days = today - this.saved.seasonUpdateDayOfWeek;
      const config = board.getConfig();
      if ((days <= 0 && !isNew) || !config) return;

      const { dailyCountMin, dailyCountMax, dailyLikeCountMin, dailyLikeCountMax } = config;
      for (let day = 0; day < days; day++) {
        this.addRivals(dailyCountMin, dailyCountMax);
        this.doRandomLike(dailyLikeCountMin, dailyLikeCountMax);
      }
      this.adaptRankScore(dailyLikeCountMin, dailyLikeCountMax);
      this.saved.seasonUpdateDayOfWeek = today;
      this.saveRecord();
    }

    /** Everybody has made a first step by then: on Sundays the others have not grown yet. */
    static startSeason() {
      this.stopSeason();
      const config = board.getConfig();
      if (config) {
        this.addRivals(config.initCountMin, config.initCountMax);
        this.doRandomLike(config.dailyLikeCountMin, config.dailyLikeCountMax);
      }
      Object.assign(this.saved, seasonOf(Timer.time));
      this.saveRecord();
    }

    static stopSeason() {
      Object.assign(this.saved, { pvpDatas: [], seasonBeginTime: 0, seasonUpdateDayOfWeek: 0 });
      this.saveRecord();
    }

    static createRandomData(): RankEntry {
      return {
        ...this.getLooks(Tools.randomOne(Object.values(db.get_role_db_map()))),
        uid: `random_${this.saved.pvpDatas.length + 1}`,
        name: this.createUniqueRandomName(),
        data: '',
        score: 0,
        rank: 0,
        weight: 1,
        tab: board.tab,
      };
    }

    static createUniqueRandomName(): string {
      const taken = new Set(this.saved.pvpDatas.map(({ name }) => name));
      for (let draw = 0; draw < PATIENCE; draw++) {
        const name = mgrName.calcRandomName();
        // There are no words to make names of, and there will be none later.
        if (!name) break;
        if (!taken.has(name)) return name;
      }
      let number = taken.size + 1;
      while (taken.has(`花友${number}`)) number++;
      return `花友${number}`;
    }

    /** What a day brings. */
    static doRandomLike(min: number, max: number) {
      for (const entry of this.saved.pvpDatas.filter(this.isDrawn)) {
        entry.score = this.limit(entry.score + Mathf.random(min, max));
      }
    }

    /** Some rivals are always ahead of the player, so that there is something to reach for. */
    static adaptRankScore(min: number, max: number) {
      const { pvpDatas } = this.saved;
      const level = board.getLevel();
      if (pvpDatas.some(({ score }) => score > level)) return;
      Tools.randomGotArrayDatas(pvpDatas, MOVED).forEach((entry, i) => {
        const distance = Mathf.random(min, max);
        const score = i < LIFTED ? level + distance : level - distance;
        if (this.isDrawn(entry)) entry.score = Mathf.clamp(score, 0, board.getMaxScore());
      });
    }

    /** 0 if the player is not in the list. */
    static getPlayerRank() {
      return this.getPlayerData()?.rank ?? 0;
    }

    /** At least two neighbours, if there are so many. */
    static getPvpDatasRange(first: number, last = this.saved.pvpDatas.length) {
      const to = Math.max(last, 2);
      const from = Math.min(first, to - 1);
      return this.getPvpDatas().filter(({ rank }) => rank >= from && rank <= to);
    }

    /** The rival who has that rank, and the one right before her. */
    static getStoreResultData(rank: number) {
      return this.getPvpDatasRange(rank - 1, rank);
    }

    static getPkList() {
      return Tools.randomGotArrayDatas(this.getPvpDatas(), 3);
    }

    static resetRewardCount() {
      this.saved.rewardCount = 0;
      this.saveRecord();
    }

    static buildRemainTimeStr(endTime: number) {
      const hours = Math.floor((endTime - Timer.time) / HOUR);
      if (hours <= 0) return '即将结束';
      return hours < 24 ? `${hours}小时` : `${Math.floor(hours / 24)}天${hours % 24}小时`;
    }

    /** Whose score is a matter of luck. The player's own is counted elsewhere. */
    protected static isDrawn(entry: RankEntry) {
      return isRival(entry);
    }

    protected static limit(score: number) {
      return Math.min(score, board.getMaxScore());
    }

    protected static getLooks(role?: Row<'role_db'>): Pick<RankEntry, 'headIcon' | 'roleId'> {
      return { headIcon: role?.headIcon ?? '' };
    }

    private static addRivals(min: number, max: number) {
      for (let count = Mathf.random(min, max); count > 0; count--) {
        this.saved.pvpDatas.push(this.createRandomData());
      }
    }

    private static sort() {
      this.saved.pvpDatas.sort((a, b) => b.score - a.score);
    }
  };
}

type Season = Pick<ReturnType<typeof newRank>, 'seasonBeginTime' | 'seasonEndTime'>;

/** From Monday to Sunday, at this time of the day. On a Sunday it is the week to come. */
function seasonOf(time: number): Season {
  const date = new Date(time * 1000);
  const seasonBeginTime = date.setDate(date.getDate() - date.getDay() + 1) / 1000;
  const seasonEndTime = date.setDate(date.getDate() + 6) / 1000;
  return { seasonBeginTime, seasonEndTime };
}

/** A later week than this one is none either: the device's clock was ahead when it began. */
function isThisWeek({ seasonBeginTime, seasonEndTime }: Season) {
  const isAhead = seasonBeginTime > seasonOf(Timer.time).seasonBeginTime + DAY;
  return Timer.time < seasonEndTime && !isAhead;
}
