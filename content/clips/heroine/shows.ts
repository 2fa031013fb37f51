// The two shows that end a dress-up stage, and how she takes the result. The dress changes at a fixed
// moment of each show.

import * as arm from './arms.ts';
import type { Clip } from './bake.ts';
import * as g from './gestures.ts';

/**
 * The clips are tables of poses and faces, each on its own timeline in seconds. In the two shows
 * the turn is a running sum of degrees that ends on whole circles, so she faces the front again
 * when the clip is over; the clips for winning and losing don't turn her at all. No field marks
 * the moment when the dress changes, so whoever moves the keys of a whirl must keep that moment in
 * mind.
 */
const { left, right, both, look, bow, leanOn, even, tiptoe } = g;
/**
 * An angle measured from the front, not a step from the key before: 190 followed by 355 turns her
 * 165 degrees further. Pose wants it as a list of one number.
 */
const spin = (degrees: number) => ({ turn: [degrees] });

/**
 * In the air, hips and feet each need their own height, because solve() places feet without regard
 * to the hips. At 2.5 s the hips are 0.2 m up and the feet 0.15 and 0.24 m, so the right knee
 * bends more. At 3.4 s she comes down on the ball of the left foot, heel raised by 34 degrees,
 * while the right foot still hangs. Fingers are thumb, first finger, others: [40, -4, 85] leaves
 * just the first one straight.
 */
export const SHOWS: Clip[] = [
  {
    // The plain show: she gathers light, whirls, and has changed at 3.4 s.
    name: 'ptjs_ptjs',
    length: 5.4,
    keys: [
      [0, spin(0)],
      [0.6, even(0.01), look(8), both(arm.pray)],
      [1.3, even(0.02), look(10), bow(4), both(arm.pray)],
      [1.9, tiptoe(), look(-8), bow(-6), both(arm.arcHigh)],
      [2.4, even(0.05), spin(-20), look(6, 12), bow(8, -10), both(arm.arcLow)],
      [3, tiptoe(), spin(190), look(-4), both(arm.wide)],
      [3.5, tiptoe(), spin(355), look(-4), both(arm.wide)],
      [3.8, even(0.03), spin(360), look(3), both(arm.skirt)],
      [4.25, leanOn('L', 1.2), look(-4, 0, 10), right(arm.high), left(arm.hip)],
      [5, leanOn('L', 1.2), look(-3, 0, 8), right(arm.high), left(arm.hip)],
      [5.4, spin(360)],
    ],
    moods: [
      [0.5, 'asleep'],
      [1.8, 'normal'],
      [2.8, 'smile'],
      [3.9, 'happy'],
      [5.2, 'smile'],
    ],
  },
  {
    // The grand show: she rises from the floor, has changed at 2.5 s, and lands with a flourish.
    name: 'gjjs_gjjs',
    length: 6,
    keys: [
      [0, spin(0)],
      [0.5, even(0.075), look(14), bow(16), both(arm.arcLow, { hand: [0.28, -0.7, 0.52] })],
      [
        1.3,
        spin(40),
        {
          hips: [0, 0.16, 0],
          footL: [0, 0.11, 0],
          footR: [0, 0.16, -0.07],
          stepL: [4, 0, 55],
          stepR: [4, 0, 62],
        },
        look(-12),
        bow(-12),
        both(arm.wide),
      ],
      [
        2.5,
        spin(400),
        {
          hips: [0, 0.2, 0],
          footL: [0, 0.15, 0],
          footR: [0, 0.24, -0.12],
          stepL: [4, 0, 58],
          stepR: [4, 0, 66],
        },
        look(-10),
        bow(-8),
        both(arm.arcHigh),
      ],
      [
        3.4,
        spin(720),
        {
          hips: [0, 0.03, 0],
          footL: [0, 0.006, 0],
          footR: [0, 0.04, -0.07],
          stepL: [4, 34, 0],
          stepR: [4, 0, 55],
        },
        look(0),
        both(arm.wide),
      ],
      [3.75, g.curtsy(0.06), look(8), bow(10), both(arm.lift)],
      [4.4, leanOn('R', 1.2), look(-5, 0, -9), left(arm.show), right(arm.heart)],
      [5.2, leanOn('R', 1.2), look(-4, 0, -8), left(arm.high), right(arm.heart)],
      [6, spin(720)],
    ],
    moods: [
      [0.4, 'asleep'],
      [1.4, 'normal'],
      [2.4, 'happy'],
      [3.6, 'smile'],
      [4.3, 'happy'],
      [5.7, 'smile'],
    ],
  },
  {
    name: 'shengli_shengli01',
    length: 3.4,
    keys: [
      [0.25, even(0.06), look(4), bow(12), both(arm.fist)],
      [0.5, tiptoe(0.04), look(-9), bow(-8), both(arm.high, { fingers: [42, 78, 82] })],
      [0.9, even(0.03), look(0, 0, 6), both(arm.paw)],
      [1.3, tiptoe(0.03), look(-8, 0, -8), left(arm.high), right(arm.hip)],
      [
        1.9,
        leanOn('R', 1.2),
        look(-4, 0, -10),
        left(arm.high, { fingers: [40, -4, 85] }),
        right(arm.hip),
      ],
      [
        2.8,
        leanOn('R', 1.2),
        look(-3, 0, -8),
        left(arm.high, { fingers: [40, -4, 85] }),
        right(arm.hip),
      ],
    ],
    moods: [
      [0.2, 'happy'],
      [2, 'wink'],
      [2.8, 'smile'],
    ],
  },
  {
    name: 'shibai_shibai01',
    length: 3.4,
    keys: [
      [0.4, even(0.01), look(-4), both(arm.cheek)],
      [1, g.bashful(0.02), look(26, 0, 6), bow(14), both(arm.hang, { hand: [0.36, -0.9, 0.28] })],
      [
        2,
        g.bashful(0.024),
        look(26, -8, -6),
        bow(15),
        both(arm.hang, { hand: [0.36, -0.9, 0.28] }),
      ],
      [2.8, even(), look(-4, 0, 5), bow(-2), both(arm.fist)],
    ],
    moods: [
      [0.1, 'surprised'],
      [0.8, 'sad'],
      [2.7, 'smile'],
    ],
  },
];
