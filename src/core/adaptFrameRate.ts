import { Stage } from '../engine/Stage.ts';
import { Global } from './Global.ts';

/** Milliseconds from one picture to the next, at most. */
const LONGEST = 20;

/**
 * From now on pictures come as quickly as the device draws them, and each one is announced. `Loop` finds a pace
 * without it.
 * @public
 */
export function adaptFrameRate() {
  const draw = Stage.draw.bind(Stage);
  let begin = -Infinity;
  let pause = LONGEST;
  let spent = 0;
  let pictures = 0;
  Stage.draw = () => {
    const now = performance.now();
    if (now - begin < pause) return;
    begin = now;
    draw();
    spent += performance.now() - now;
    pause = Math.min(spent / ++pictures + 1, LONGEST);
    Global.sendMsg('GLOBAL_LATE_UPATE');
  };
}
