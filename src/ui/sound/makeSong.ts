import { audio } from '../../engine/audio.ts';
import { Timers } from '../../engine/Timers.ts';

/** Milliseconds of each frame in which the device works on a song. Of long frames it takes a third. */
const LEAST = 6;
const SHARE = 1 / 3;

/** The pupils sing: no file holds their songs. A little in each frame, and the game goes on meanwhile. */
export async function makeSong(file: string) {
  const { songs, RATE } = await import('../../../content/sounds/songs/index.ts');
  const steps = songs[file.replace(/^.*\/|\.\w+$/g, '')].perform();
  let step = steps.next();
  let lastFrame = performance.now();
  while (!step.done) {
    await new Promise<void>((done) => Timers.afterFrames(1, done));
    const frame = performance.now();
    const end = frame + Math.max(LEAST, SHARE * (frame - lastFrame));
    lastFrame = frame;
    do step = steps.next();
    while (!step.done && performance.now() < end);
  }
  const buffer = audio.createBuffer(1, step.value.length, RATE);
  buffer.getChannelData(0).set(step.value);
  return buffer;
}
