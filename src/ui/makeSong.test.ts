import { expect, test, vi } from 'vitest';
import { Loop } from '../engine/Loop.ts';
import { makeSong } from './makeSong.ts';

test('the device makes a song of a pupil while the game goes on', async () => {
  let song: AudioBuffer | undefined;
  void makeSong('res/sounds/pupil1Song1.mp3').then((made) => (song = made));
  let frames = 0;
  await vi.waitUntil(
    () => {
      Loop.step();
      frames++;
      return song;
    },
    { interval: 1, timeout: 20_000 },
  );
  expect(song?.duration).toBeCloseTo(7.4, 0);
  expect(frames).toBeGreaterThan(50);
});
