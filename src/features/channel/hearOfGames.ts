import { Global } from '../../core/Global.ts';
import type { JumpGame } from '../../host/channelInfo.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';

/** `single` is one that changes, `list` are all, and for a look at those of `reward` there is a present. */
export type GamesFor = 'single' | 'list' | 'reward';

/** Asks for other games, and tells of each list that comes for this use, as long as the view is there. */
export function hearOfGames(view: object, use: GamesFor, tell: (games: JumpGame[]) => void) {
  Global.registerListeners(view, {
    SDK_OPEN_JUMP_RESULT({ jumpInfo, type }) {
      if (type === use) tell((jumpInfo ?? []) as JumpGame[]);
    },
  });
  mgrSdk.openJump(use);
}
