import { Manager } from '../../core/Manager.ts';
import { Timer } from '../../core/Timer.ts';

/** In seconds: the shortest time away that counts, and how much is paid at most. */
const OFFLINE_SETTLE_MIN_TIME = 3600;
const OFFLINE_MAX_TIME = 10800;
/** Gold for a minute. */
const MINUTE_INCOME = 30000;
/** Seconds after which the record says again that the game is running. */
const HEARTBEAT = 60;

/** Knows how long the player was away since she was last paid for that. */
export class mgrOfflineReward extends Manager {
  protected static override readonly recordKey = 'offline_reward';
  protected static override saved = this.fresh();

  static override onLoad() {
    super.onLoad();
    this.trySettlementLastOfflineTime();
    this.beat();
    Timer.callLoop(HEARTBEAT, () => this.beat(), this);
  }

  /** When the game was last seen running, and the times away that nobody has paid yet. */
  static override fresh() {
    return { goOfflineTime: Timer.time, willSettlementOfflineTimeQueue: [] as number[] };
  }

  /** True if the player will be paid for her last time away. */
  static trySettlementLastOfflineTime(): boolean {
    const { goOfflineTime, willSettlementOfflineTimeQueue: times } = this.saved;
    const away = Math.floor(Timer.time - goOfflineTime);
    // More than that is never paid, and the record would grow for ever.
    if (away < OFFLINE_SETTLE_MIN_TIME || this.seconds >= OFFLINE_MAX_TIME) return false;
    times.push(away);
    return true;
  }

  static getOfflineReward(): [seconds: number, gold: number] {
    const seconds = Math.min(this.seconds, OFFLINE_MAX_TIME);
    return [seconds, Math.ceil((seconds * MINUTE_INCOME) / 60)];
  }

  static markOfflineRewardGeted() {
    this.saved.willSettlementOfflineTimeQueue = [];
    this.beat();
  }

  private static get seconds() {
    return this.saved.willSettlementOfflineTimeQueue.reduce((sum, time) => sum + time, 0);
  }

  private static beat() {
    this.saved.goOfflineTime = Timer.time;
    this.saveRecord();
  }
}
