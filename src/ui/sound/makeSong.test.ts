import { expect, test } from 'vitest';
import { Loop } from '../../engine/Loop.ts';
import { makeSong } from './makeSong.ts';

test('On a phone with few frames a second a song is there after some of them', async () => {
  let frames = 0;
  let song: AudioBuffer | undefined;
  void makeSong('res/sounds/pupil1Song1.mp3').then((made) => (song = made));
  while (!song) {
    await new Promise((done) => setTimeout(done, 200));
    Loop.step(0.2);
    frames++;
  }
  expect(song.duration).toBeGreaterThan(3);
  expect(frames).toBeLessThan(20);
});
