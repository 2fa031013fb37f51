import { Global } from './core/Global.ts';
import { Logger } from './core/Logger.ts';
import { GameFiles } from './engine/GameFiles.ts';
import { Timers } from './engine/Timers.ts';
import type { Trouble } from './ui/start/FirstPage.ts';

declare module './core/BASE_MSG.ts' {
  interface Messages {
    /** Something that the player waits for does not get on. Nothing once it does again. */
    MSG_START_TROUBLE: Trouble | undefined;
  }
}

/** Seconds after which the player is told why nothing happens. If the line is down she can help sooner. */
const PATIENCE = 15;
const PATIENCE_WITHOUT_LINE = 4;

/**
 * Makes a task of a loading job that always comes to an end: either it is done, or the player hears that
 * it fails or takes long, and may have it tried once more.
 */
export function patiently(task: () => void | Promise<void>) {
  return (next: () => void) => {
    let isDone = false;
    let hasTold = false;

    const attempt = async () => {
      const timers = [
        Timers.after(PATIENCE_WITHOUT_LINE, () => GameFiles.isLineDown && complain()),
        Timers.after(PATIENCE, complain),
      ];
      try {
        await task();
        // An earlier attempt may have come through in the end.
        if (!isDone) proceed();
      } catch (error) {
        Logger.catchError('patiently', error);
        complain();
      } finally {
        for (const cancel of timers) cancel();
      }
    };

    const complain = () => {
      if (isDone) return;
      hasTold = true;
      const text = GameFiles.isLineDown ? '网络睡着了，叫醒它再试一次？' : '这里有点慢，再试一次？';
      Global.sendMsg('MSG_START_TROUBLE', { text, retry: () => void attempt() });
    };

    const proceed = () => {
      isDone = true;
      if (hasTold) Global.sendMsg('MSG_START_TROUBLE', undefined);
      next();
    };

    void attempt();
  };
}
