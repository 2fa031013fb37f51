/** Before the music: a little sway to a tune in her head. */
import * as arm from '../heroine/arms.ts';
import type { Clip } from '../heroine/bake.ts';
import { both, bow, even, leanOn, look } from '../heroine/gestures.ts';
import { fly } from '../heroine/hover.ts';

const moods: [number, string][] = [[0, 'smile']];

export const SWAYING: Clip = {
  name: 'dance_idle_idle',
  length: 2,
  loop: true,
  keys: [
    [0, leanOn('L', 0.9), both(arm.skirt), look(-2, 4, 8)],
    [0.5, even(0.014), both(arm.skirt)],
    [1, leanOn('R', 0.9), both(arm.skirt), look(-2, -4, -8)],
    [1.5, even(0.014), both(arm.skirt)],
  ],
  moods,
};

export const SWAYING_IN_THE_AIR = fly(
  'sp_dance_idle_idle',
  2,
  [
    [0, bow(0, 0, -5), both(arm.skirt), look(-2, 4, 8)],
    [0.5, bow(2), both(arm.skirt)],
    [1, bow(0, 0, 5), both(arm.skirt), look(-2, -4, -8)],
    [1.5, bow(2), both(arm.skirt)],
  ],
  { loop: true, moods },
);
