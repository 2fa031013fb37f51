/*
 * Keeps one flag, set anew by each answer to a 'reward' request. Requests go out on loading, after
 * a reward, and at the first question on a new day.
 */
import { Global } from '../../core/Global.ts';
import { Manager } from '../../core/Manager.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { hearOfGames } from './hearOfGames.ts';

/** Knows whether another game has a present for the player today. The channel keeps which she has had. */
export class mgrTryGame extends Manager {
  private static hasPresent = false;
  private static askedAt = 0;

  static override onLoad() {
    this.askedAt = Timer.time;
    hearOfGames(this, 'reward', (games) => {
      // An empty list gives false, as does one where everything has been received.
      this.hasPresent = games.some(({ bReceived }) => !bReceived);
    });
    Global.registerListeners(this, { SDK_JUMP_GAME_REWARD: this.ask });
    super.onLoad();
  }

  static isPresentWaiting(): boolean {
    if (!Tools.isOneDay(this.askedAt, Timer.time)) this.ask();
    return this.hasPresent;
  }

  private static ask() {
    // Noted before the answer comes, so that further questions on the same day send no more
    // requests.
    this.askedAt = Timer.time;
    mgrSdk.openJump('reward');
  }
}
