import { audio } from '../engine/audio.ts';
import { Timers } from '../engine/Timers.ts';

/** The pupils sing: no file holds their songs. A step in each frame, and the game goes on meanwhile. */
export async function makeSong(file: string) {
  const { songs, RATE } = await import('../../content/sounds/songs/index.ts');
  const steps = songs[file.replace(/^.*\/|\.\w+$/g, '')].perform();
  let step = steps.next();
  while (!step.done) {
    await new Promise<void>((done) => Timers.afterFrames(1, done));
    step = steps.next();
  }
  const buffer = audio.createBuffer(1, step.value.length, RATE);
  buffer.getChannelData(0).set(step.value);
  return buffer;
}
