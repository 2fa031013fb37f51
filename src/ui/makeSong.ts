import { audio } from '../engine/audio.ts';
import { Timers } from '../engine/Timers.ts';

/** Milliseconds of each frame in which the device works on a song, and that part of a long one. */
const SHARE = 6;
const PART = 0.35;

/** The pupils sing: no file holds their songs. A little in each frame, and the game goes on meanwhile. */
export async function makeSong(file: string) {
  const { songs, RATE } = await import('../../content/sounds/songs/index.ts');
  const steps = songs[file.replace(/^.*\/|\.\w+$/g, '')].perform();
  let step = steps.next();
  let last = performance.now();
  while (!step.done) {
    await new Promise<void>((done) => Timers.afterFrames(1, done));
    const start = performance.now();
    const share = Math.max(SHARE, PART * (start - last));
    last = start;
    do step = steps.next();
    while (!step.done && performance.now() - start < share);
  }
  const buffer = audio.createBuffer(1, step.value.length, RATE);
  buffer.getChannelData(0).set(step.value);
  return buffer;
}
