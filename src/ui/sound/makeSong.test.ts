import { expect, test, vi } from 'vitest';
import { Loop } from '../../engine/Loop.ts';
import { makeSong } from './makeSong.ts';

test('On a phone with few frames a second a third of each goes into a song', async () => {
  await import('../../../content/sounds/songs/index.ts');
  // Each of its hundred parts takes five milliseconds.
  let now = 0;
  vi.spyOn(performance, 'now').mockImplementation(() => (now += 5));
  let song: AudioBuffer | undefined;
  void makeSong('res/sounds/pupil1Song1.mp3').then((made) => (song = made));
  let frames = 0;
  for (; !song && frames < 100; frames++) {
    await new Promise((done) => setTimeout(done));
    now += 200;
    Loop.step(0.2);
  }
  expect(song?.duration).toBeGreaterThan(3);
  expect(frames).toBeLessThan(20);
});
