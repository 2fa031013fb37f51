// How she greets, thanks, likes and thinks.

import * as arm from './arms.ts';
import type { Clip } from './bake.ts';
import * as g from './gestures.ts';
import { swing, waving } from './swing.ts';

const { left, right, both, look, bow, leanOn, even } = g;

const GIFTS: Clip[] = [
  {
    // Takes what the fairy brings (it changes hands at 0.47 s), tastes it, beams.
    name: 'chi02_chi02',
    length: 3.4,
    keys: [
      [0.44, leanOn('R', 0.8), look(4, -14, -4), right(arm.reach, { fingers: [40, 50, 56] })],
      [
        1,
        even(),
        look(6, 0),
        right(arm.mouth, {
          hand: [0.12, 0.14, 0.42],
          palm: [-0.9, 0.2, -0.5],
          fingers: [40, 50, 56],
        }),
        left(arm.heart),
      ],
      [
        1.5,
        look(2, 0, 6),
        right(arm.mouth, {
          hand: [0.12, 0.16, 0.4],
          palm: [-0.9, 0.2, -0.5],
          fingers: [40, 50, 56],
        }),
      ],
      [2.3, leanOn('L'), look(-6, 0, 10), right(arm.fist), left(arm.cheek)],
      [2.9, leanOn('L', 1.1), look(-5, 0, 8), right(arm.fist), left(arm.cheek)],
    ],
    layer: (t, p) => void (p.head[0] += 2.5 * swing(t, 1, 2.1, 3.4)),
    moods: [
      [0.2, 'surprised'],
      [0.6, 'smile'],
      [1, 'sing'],
      [1.3, 'smile'],
      [1.55, 'sing'],
      [1.8, 'happy'],
      [3.1, 'smile'],
    ],
  },
  {
    name: 'xihuan_xihuan01',
    length: 2.8,
    keys: [
      [0.2, even(0.03), look(8), both(arm.fist)],
      [0.5, g.tiptoe(), look(-5, 0, 8), bow(-4), both(arm.heart, { shrug: 10 })],
      [1.1, leanOn('L', 0.8), look(-3, 0, -9), both(arm.heart, { shrug: 10 })],
      [1.8, leanOn('R', 0.8), look(-3, 0, 9), both(arm.heart, { shrug: 8 })],
    ],
    moods: [
      [0.2, 'happy'],
      [2.3, 'smile'],
    ],
  },
  {
    // "Hm, no." Shakes her head, wags a finger.
    name: 'buxihuan_buxihuan01',
    length: 2.6,
    keys: [
      [
        0.4,
        leanOn('R'),
        look(2, 0, -5),
        left(arm.hip),
        right(arm.wave, { hand: [0.5, 0.2, 0.44], fingers: [40, -4, 85] }),
      ],
      [
        1.8,
        leanOn('R', 1.1),
        look(2, 0, -7),
        left(arm.hip),
        right(arm.wave, { hand: [0.5, 0.2, 0.44], fingers: [40, -4, 85] }),
      ],
    ],
    layer: (t, p) => {
      p.head[1] += 15 * swing(t, 0.3, 1.9, 1.5);
      p.wristR[1] += 26 * swing(t, 0.4, 1.9, 1.9);
    },
    moods: [
      [0.2, 'sad'],
      [2.2, 'smile'],
    ],
  },
  {
    name: 'sikao_sikao',
    length: 3.6,
    keys: [
      [
        0.5,
        leanOn('R'),
        look(-6, 16, -8),
        right(arm.chin),
        left(arm.heart, { hand: [-0.06, -0.34, 0.34] }),
      ],
      [
        1.7,
        leanOn('R', 1.1),
        look(-8, -14, 6),
        right(arm.chin),
        left(arm.heart, { hand: [-0.06, -0.34, 0.34] }),
      ],
      [
        2.5,
        leanOn('R', 0.8),
        look(-2, 0, -4),
        right(arm.point, { hand: [0.42, 0.5, 0.3] }),
        left(arm.hip),
      ],
      [
        3,
        leanOn('R', 0.8),
        look(-4, 0, -8),
        right(arm.point, { hand: [0.42, 0.54, 0.3] }),
        left(arm.hip),
      ],
    ],
    moods: [
      [0.3, 'normal'],
      [2.4, 'surprised'],
      [2.7, 'happy'],
      [3.4, 'smile'],
    ],
  },
];

const HELLO: Clip = {
  name: 'zjm_hello01_zjm_hello01',
  length: 3,
  keys: [
    [0.18, even(0.022), look(4), both(arm.dainty)],
    [0.55, leanOn('L'), look(-3, -4, 10), right(arm.wave), left(arm.hip)],
    [2.2, leanOn('L', 1.1), look(-2, -2, 8), right(arm.wave), left(arm.hip)],
  ],
  layer: waving(0.45, 2.25),
  moods: [
    [0.1, 'happy'],
    [1.5, 'smile'],
    [2.8, 'normal'],
  ],
};

export const ANSWERS: Clip[] = [...GIFTS, HELLO];
