/** What she does in the cut-scenes of the cloud road. */
import * as arm from '../heroine/arms.ts';
import type { Clip } from '../heroine/bake.ts';
import { both, bow, even, look, tiptoe } from '../heroine/gestures.ts';

/** Feet together, toes hanging. */
const tucked = {
  footL: [0, 0.13, -0.06],
  footR: [0, 0.1, -0.02],
  stepL: [4, 0, 44],
  stepR: [4, 0, 36],
} as const;

export const DREAMS: Clip[] = [
  {
    // Swings, leaps half a second after the start, and comes down at 1.2.
    name: 'dream_jump',
    length: 2,
    flying: true,
    keys: [
      [0.34, even(0.12), bow(26), look(-10), both(arm.behind, { hand: [0.42, -0.6, -0.5] })],
      [0.52, tiptoe(0.04), bow(-6), look(-14), both(arm.high)],
      [0.85, { ...tucked } as object, { hips: [0, 0.02, 0] }, bow(10), look(4), both(arm.wide)],
      [1.16, even(0), bow(4), look(12), both(arm.wide)],
      [1.32, even(0.13), bow(24), look(-12), both(arm.wide, { hand: [0.8, -0.35, 0.3] })],
      [1.7, even(0), bow(-2), look(-4), both(arm.dainty)],
    ],
    moods: [
      [0, 'happy'],
      [1.3, 'smile'],
    ],
  },
];
