import { db, type Row } from '../../core/db.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { TAB_LIKE } from './RankEntry.ts';
import { weeklyRank } from './weeklyRank.ts';

const HOUR = 3600;
/** More than a beginner gets. */
const FAMOUS = 10;

/**
 * Whose look is liked the most. Likes come by the day and by the hour, to the player as to the others.
 */
export class mgrLikeRank extends weeklyRank({
  recordKey: 'offline_like_rank',
  tab: TAB_LIKE,
  getConfig: () => db.get_like_rank_offline_db(1),
  getLevel: () => FAMOUS,
  getMaxScore: () => Infinity,
}) {
  static override onLoad() {
    super.onLoad();
    this.tryUpdateData();
  }

  static override loadRecord() {
    super.loadRecord();
    this.saved.lastUpdateTime ??= Timer.time;
  }

  static override startSeason() {
    this.saved.lastUpdateTime = Timer.time;
    super.startSeason();
  }

  /** The player enters with a new look, and the hours count from now on. */
  static override replacePlayerData(data: unknown, score = 0) {
    this.saved.lastUpdateTime = Timer.time;
    super.replacePlayerData(data, score);
  }

  static tryUpdateData() {
    const { pvpDatas, lastUpdateTime = Timer.time } = this.saved;
    const seconds = Timer.time - lastUpdateTime;
    if (seconds > HOUR) {
      const hours = Math.floor(seconds / HOUR);
      for (const entry of pvpDatas) entry.score += Mathf.random(1, 10) * hours;
    }
    // The player may have set the clock back.
    if (seconds > HOUR || seconds < 0) this.saved.lastUpdateTime = Timer.time;
    this.saveRecord();
  }

  protected static override isDrawn() {
    return true;
  }

  protected static override getLooks(role?: Row<'role_db'>) {
    return { ...super.getLooks(role), roleId: role?.id };
  }
}
