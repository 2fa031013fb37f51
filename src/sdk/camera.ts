import { Film } from '../engine/Film.ts';
import { CVConst } from './CVConst.ts';
import type { Payload } from './CVEvent.ts';
import { CVSDK } from './CVSDK.ts';
import type { Deed } from './DemoService.ts';
import { shareFilm } from './friends.ts';
import { theSdk } from './theSdk.ts';

/** In seconds, for those who do not say how long a film may be. */
const LONGEST = 120;

/** The last film, or the one that is being made. */
let film: Film | undefined;
/** What was too slow once stays so. */
let isTooSlow = false;

/** Films the game, where the browser can and has the time for it. */
export const camera = {
  isThere: Film.isPossible,

  act({ action, durationTime }: Payload) {
    if (action === 'start') start(Number(durationTime) || LONGEST);
    if (action === 'pause') film?.pause();
    if (action === 'resume') film?.resume();
    if (action === 'stop') film?.stop();
  },

  async share(): Promise<Deed> {
    const file = await film?.file;
    return file ? shareFilm(file) : { isDone: false, notice: '这次没有录到小电影' };
  },
};

function start(seconds: number) {
  film?.stop();
  film = undefined;
  if (isTooSlow) return fail();
  try {
    film = new Film(seconds, () => {
      isTooSlow = true;
      fail('手机有点忙，先不录小电影啦');
    });
  } catch (error) {
    CVSDK.console.warn('camera:', error);
    fail();
  }
}

/** The game would offer to share what is not there. */
function fail(notice?: string) {
  const answer = { code: 0, msg: '录屏失败', action: 'start', notice };
  theSdk.manager.response(CVConst.CMD_RECORDER_GAME_VIDEO_RESULT, answer);
}
