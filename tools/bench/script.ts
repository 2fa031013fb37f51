import { Loop } from '../../src/engine/Loop.ts';
import { Stage } from '../../src/engine/Stage.ts';

const FRAMES = 300;
/** A cheap phone takes so many times as long as this machine. */
const SLOWER = 6;
/** Phones have a graphics card, which does this meanwhile. */
const DRAWING = [
  'clear',
  'drawArrays',
  'drawArraysInstanced',
  'drawElements',
  'drawElementsInstanced',
] as const;

/** Milliseconds that a cheap phone needs for all of a frame but the drawing itself. */
export async function measureScript() {
  const { gl } = Stage.pixi;
  for (const name of DRAWING) gl[name] = () => {};
  let best = Infinity;
  for (let frame = 0; frame < FRAMES; frame++) {
    // At the pace of the game: without pauses, frames are quicker than on any phone.
    await new Promise(requestAnimationFrame);
    // In the pause other programs have filled the caches, as none does on a phone that plays.
    Loop.step();
    const start = performance.now();
    Loop.step();
    // The slow ones tell more about what else this machine does.
    best = Math.min(best, performance.now() - start);
  }
  for (const name of DRAWING) Reflect.deleteProperty(gl, name);
  return best * SLOWER;
}
