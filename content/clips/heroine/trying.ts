// She admires what was just put on.

import * as arm from './arms.ts';
import type { Clip } from './bake.ts';
import * as g from './gestures.ts';
import { swing } from './swing.ts';

const { left, right, both, look, bow, leanOn, even } = g;

export const TRYING: Clip[] = [
  {
    // New hair: strokes it, tosses it back.
    name: 'hd_shifa_hd_shifa01',
    length: 3,
    keys: [
      [0.4, leanOn('L'), look(4, -12, 10), right(arm.ear, { hand: [0.42, 0.3, 0.16] })],
      [0.9, leanOn('L', 1.1), look(6, -14, 12), right(arm.ear, { hand: [0.44, -0.06, 0.24] })],
      [1.35, even(), look(2, -18, -4), bow(2, -8), right(arm.ear, { hand: [0.36, 0.4, 0.1] })],
      [
        1.65,
        leanOn('R', 0.9),
        look(-10, 22, 6),
        bow(-5, 10),
        right(arm.wide, { hand: [0.92, 0.3, -0.1] }),
      ],
      [2.3, leanOn('R', 1.1), look(-5, 6, -8), right(arm.hip), left(arm.dainty)],
    ],
    moods: [
      [0.3, 'smile'],
      [1.6, 'happy'],
      [2.6, 'smile'],
    ],
  },
  {
    name: 'hz_ershi01_hz_ershi01',
    length: 2.6,
    keys: [
      [0.5, leanOn('R'), look(2, -20, -10), left(arm.ear), right(arm.dainty)],
      [1.1, leanOn('R', 1.1), look(0, -22, -14), left(arm.ear, { hand: [0.48, 0.26, 0.1] })],
      [1.9, leanOn('R'), look(-3, 4, 8), left(arm.ear, { hand: [0.5, 0.28, 0.12] })],
    ],
    layer: (t, p) => void (p.wristL[1] += 12 * swing(t, 0.6, 1.7, 3)),
    moods: [
      [0.4, 'smile'],
      [1.6, 'wink'],
      [2.2, 'smile'],
    ],
  },
  {
    // Holds out her hand and turns it in the light.
    name: 'hz_shoushi01_look_shoushi',
    length: 3,
    keys: [
      [
        0.5,
        leanOn('L'),
        look(10, -16, 4),
        left(arm.hang),
        right(arm.reach, { hand: [0.3, 0.02, 0.7], palm: [0, 0.2, 1] }),
      ],
      [
        1.2,
        look(8, -18, 8),
        right(arm.reach, { hand: [0.36, 0.12, 0.68], palm: [0.3, -0.2, -1], wrist: [-28, 0] }),
      ],
      [
        1.9,
        look(8, -16, 2),
        right(arm.reach, { hand: [0.3, 0.1, 0.66], palm: [0, 0.3, 1], wrist: [-20, 8] }),
      ],
      [2.4, look(-3, 2, 8), right(arm.heart)],
    ],
    moods: [
      [0.4, 'normal'],
      [1.1, 'smile'],
      [2.1, 'happy'],
      [2.8, 'smile'],
    ],
  },
  {
    // Shows her back, looks over her shoulder, comes round again.
    name: 'hz_chibang01_hz_chibang01',
    length: 4,
    keys: [
      [0, { turn: [0] }],
      [0.3, even(0.02), { turn: [-12] }, bow(4, -6), both(arm.arcLow)],
      [
        1,
        leanOn('L', 0.8),
        { turn: [155] },
        look(-3, 48, 6),
        bow(-3, 16),
        both(arm.wide, { hand: [0.8, -0.25, 0.14] }),
      ],
      [
        2.2,
        leanOn('L', 0.9),
        { turn: [160] },
        look(-4, 50, 10),
        bow(-3, 16),
        both(arm.wide, { hand: [0.84, -0.1, 0.1] }),
      ],
      [2.9, g.tiptoe(), { turn: [330] }, look(-2, 10), bow(-4), both(arm.wide)],
      [3.3, leanOn('L', 0.8), { turn: [360] }, look(-3, 0, 8), both(arm.dainty)],
      [4, { turn: [360] }],
    ],
    moods: [
      [0.3, 'smile'],
      [1.2, 'wink'],
      [2, 'smile'],
      [3, 'happy'],
      [3.7, 'smile'],
    ],
  },
  {
    name: 'hz_jingshi01_hz_jingshi01',
    length: 2.6,
    keys: [
      [0.5, leanOn('L'), look(16, 4, 5), bow(2), right(arm.collar), left(arm.hang)],
      [1.2, leanOn('L', 1.1), look(14, 2, 9), right(arm.collar, { hand: [0.02, -0.06, 0.33] })],
      [1.9, leanOn('L'), look(-4, 0, 8), bow(-3), both(arm.heart)],
    ],
    moods: [
      [0.4, 'normal'],
      [1.1, 'smile'],
      [1.8, 'happy'],
      [2.4, 'smile'],
    ],
  },
];
