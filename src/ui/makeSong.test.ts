import { expect, test, vi } from 'vitest';
import { phrase, SINGERS, SONGS } from '../../content/sounds/songs/index.ts';
import { type Sung, singing } from '../../content/sounds/songs/voice.ts';
import { Luck } from '../../content/sounds/synth/Luck.ts';
import { atOnce } from '../../content/sounds/synth/steps.ts';
import { RATE } from '../../content/sounds/synth/wave.ts';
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
  expect(song?.duration).toBeCloseTo(16, 0);
  expect(frames).toBeGreaterThan(10);
});

/** The pitch that one hears a moment after a note has begun, in Hz. */
function pitchAt(wave: Float32Array, { at, seconds }: Sung) {
  const start = Math.round((at + Math.min(0.16, seconds * 0.5)) * RATE) - 600;
  const part = wave.subarray(start, start + 1200);
  const alike = (lag: number) => {
    let sum = 0;
    for (let i = 0; i < 800; i++) sum += part[i] * part[i + lag];
    return sum;
  };
  let best = 26;
  for (let lag = 26; lag < 300; lag++) if (alike(lag) > 1.08 * alike(best)) best = lag;
  while (alike(best + 1) > alike(best)) best++;
  return RATE / best;
}

test.each(SINGERS.map((singer, i) => [i + 1, singer] as const))(
  'pupil %i meets the notes of a song that she knows, and misses those of another',
  (_, singer) => {
    const song = SONGS[0];
    const tune = phrase(song, { ...singer, ornament: undefined });
    const share = (line: Sung[]) => {
      const wave = atOnce(singing(line, 16, singer.size, new Luck(1)));
      const hits = tune.filter((note) => Math.abs(Math.log2(pitchAt(wave, note) / note.hz)) < 0.03);
      return hits.length / tune.length;
    };
    expect(share(tune)).toBeGreaterThan(0.8);
    expect(share(singer.slip(tune, 7.35))).toBeLessThan(0.6);
  },
);
