// What she does when the player taps her.

import * as arm from './arms.ts';
import type { Clip } from './bake.ts';
import * as g from './gestures.ts';
import { swing } from './swing.ts';

const { left, right, both, look, bow, leanOn, even } = g;

const HEAD: Clip[] = [
  {
    // Startled, then both hands on her hair, swaying with pleasure.
    name: 'dianji_tou01_dianji_tou01',
    length: 2.8,
    keys: [
      [0.14, even(0.035), look(20), both(arm.dainty, { shrug: 20, fingers: [-8, -8, -6] })],
      [0.5, leanOn('R', 0.8), look(-8, 0, 9), both(arm.crown, { shrug: 14 })],
      [1.1, leanOn('L', 0.9), look(-4, 0, -9), both(arm.crown, { shrug: 14 })],
      [1.75, leanOn('R', 0.9), look(-5, 0, 9), both(arm.crown, { shrug: 14 })],
    ],
    moods: [
      [0, 'surprised'],
      [0.45, 'happy'],
      [2.4, 'smile'],
    ],
  },
  {
    // Peeks up, then straightens whatever she wears on her head.
    name: 'dianji_tou02_dianji_tou02',
    length: 2.9,
    keys: [
      [0.3, even(0.01), look(-16, 0, 4), both(arm.dainty)],
      [
        0.8,
        leanOn('L'),
        look(-5, -8, 8),
        right(arm.crown, { hand: [0.26, 0.66, 0.12] }),
        left(arm.hip),
      ],
      [1.3, leanOn('L', 1.1), look(-3, 8, 12), right(arm.crown, { hand: [0.32, 0.6, 0.12] })],
      [
        2,
        leanOn('L', 1.1),
        look(-4, 4, 11),
        right(arm.crown, { hand: [0.5, 0.5, 0.3] }),
        left(arm.hip),
      ],
    ],
    moods: [
      [0, 'surprised'],
      [0.7, 'smile'],
      [1.5, 'wink'],
      [2.3, 'smile'],
    ],
  },
];

const BODY: Clip[] = [
  {
    // Into the knees, up on her toes, once around and a pose: "How do I look?"
    name: 'dianji_body01_dianji_body01',
    length: 3.2,
    keys: [
      [0, { turn: [0] }],
      [0.3, even(0.045), { turn: [-18] }, look(4, 16), bow(5, -8), both(arm.arcLow)],
      [0.85, g.tiptoe(), { turn: [190] }, look(-3, 18), bow(-5, 6), both(arm.wide)],
      [
        1.25,
        g.tiptoe(0.012),
        { turn: [352] },
        look(-3, 8),
        both(arm.wide, { hand: [0.8, -0.3, 0.2] }),
      ],
      [1.5, leanOn('R'), { turn: [360] }, look(2, 0, -4), both(arm.skirt)],
      [1.8, leanOn('R', 1.2), look(-4, -4, -10), left(arm.hip), right(arm.show)],
      [2.6, leanOn('R', 1.2), look(-3, 2, -8), left(arm.hip), right(arm.show)],
      [3.2, { turn: [360] }],
    ],
    moods: [
      [0.1, 'smile'],
      [0.8, 'happy'],
      [2, 'wink'],
      [2.8, 'smile'],
    ],
  },
  {
    // Ticklish: folds up, giggles behind her hand.
    name: 'dianji_body02_dianji_body02',
    length: 3,
    keys: [
      [0.2, g.bashful(0.03), look(12, 8), bow(16, 10), both(arm.clasp, { shrug: 16 })],
      [
        0.6,
        g.bashful(0.014),
        look(6, -10, 8),
        bow(8, -6, 3),
        left(arm.heart),
        right(arm.mouth, { shrug: 12 }),
      ],
      [
        1.3,
        g.bashful(0.02),
        look(8, 8, -8),
        bow(10, 6, -3),
        left(arm.heart),
        right(arm.mouth, { shrug: 12 }),
      ],
      [2.1, g.bashful(0.01), look(0, 0, 9), bow(2), left(arm.heart), right(arm.mouth)],
    ],
    layer: (t, p) => void (p.chest[0] += 3 * swing(t, 0.4, 2, 4)),
    moods: [
      [0.05, 'surprised'],
      [0.35, 'happy'],
      [2.2, 'shy'],
      [2.8, 'smile'],
    ],
  },
  {
    // Shy: hands together before her, knees in, swaying from side to side.
    name: 'dianji_body03_dianji_body03',
    length: 3.6,
    keys: [
      [0.45, g.bashful(), look(8, 14, 8), bow(5, 12, 3), both(arm.clasp, { shrug: 10 })],
      [1.4, g.bashful(0.016), look(7, -14, -8), bow(5, -12, -3), both(arm.clasp, { shrug: 10 })],
      [2.3, g.bashful(), look(-3, 0, 10), bow(1, 6, 2), both(arm.clasp, { shrug: 12 })],
      [2.9, g.bashful(0.01), look(-2, 0, 8), both(arm.clasp)],
    ],
    moods: [
      [0.2, 'shy'],
      [2.4, 'smile'],
    ],
  },
];

const FEET: Clip[] = [
  {
    // A jump for joy.
    name: 'dianji_jiao01_dianji_jiao01',
    length: 2.5,
    keys: [
      [
        0.26,
        even(0.085),
        look(-8),
        bow(20),
        both(arm.behind, { hand: [0.56, -0.7, -0.32], fingers: [30, 60, 70] }),
      ],
      [0.42, g.tiptoe(0.035), look(-8), bow(-10), both(arm.high)],
      [
        0.64,
        {
          hips: [0, 0.16, 0],
          footL: [0, 0.29, -0.17],
          footR: [0, 0.19, -0.05],
          stepL: [4, 0, 75],
          stepR: [4, 0, 42],
        },
        look(-8, 0, 8),
        bow(-10),
        both(arm.high),
      ],
      [
        0.86,
        {
          hips: [0, 0.03, 0],
          footL: [0, 0.012, 0],
          footR: [0, 0.012, 0],
          stepL: [7, 30, 0],
          stepR: [7, 30, 0],
        },
        both(arm.high),
      ],
      [1, even(0.07), look(-4, 0, 4), bow(14), both(arm.fist, { hand: [0.6, 0.2, 0.32] })],
      [1.3, leanOn('L', 0.8), look(-4, 0, 9), bow(-4), both(arm.paw)],
      [1.9, leanOn('L', 0.9), look(-4, 0, 7), bow(-3), both(arm.paw)],
    ],
    layer: (t, p) => {
      const w = swing(t, 1.15, 2, 2.6);
      p.hips[1] += 0.007 * w;
      p.handL[1] += 0.05 * w;
      p.handR[1] += 0.05 * w;
    },
    moods: [
      [0.05, 'happy'],
      [2.1, 'smile'],
    ],
  },
  {
    // Offended: stamps her foot and looks away, then peeks back.
    name: 'dianji_jiao02_dianji_jiao02',
    length: 3,
    keys: [
      [
        0.25,
        leanOn('L', 0.8),
        g.kickBack('R', 0.05),
        look(4),
        both(arm.fist, { hand: [0.5, -0.5, 0.3] }),
      ],
      [0.4, even(0.02), look(8), bow(6), both(arm.fist, { hand: [0.5, -0.75, 0.1] })],
      [0.9, leanOn('R'), look(-8, 30, -5), bow(-4, 10), both(arm.hip)],
      [1.7, leanOn('R'), look(-9, 32, -4), bow(-4, 10), both(arm.hip)],
      [2.2, leanOn('R', 0.9), look(0, -4, -8), both(arm.hip)],
    ],
    moods: [
      [0.1, 'angry'],
      [2, 'surprised'],
      [2.35, 'happy'],
      [2.8, 'smile'],
    ],
  },
  {
    // Turns out one foot, then the other: new shoes!
    name: 'dianji_jiao03_dianji_jiao03',
    length: 3.2,
    keys: [
      [0.5, leanOn('R', 0.9), g.tap('L'), look(22, 12), bow(8, 4), both(arm.skirt)],
      [1.1, leanOn('R', 0.9), g.tap('L'), look(20, 10, 6), bow(8, 4), both(arm.skirt)],
      [1.6, leanOn('L', 0.9), g.tap('R'), look(20, -12, -4), bow(8, -4), both(arm.skirt)],
      [2.2, leanOn('L', 0.9), g.kickBack('R', 0.12), look(-3, 3, 10), bow(-3), both(arm.skirt)],
      [2.6, leanOn('L', 0.9), g.kickBack('R', 0.12), look(-3, 0, 9), both(arm.skirt)],
    ],
    moods: [
      [0.4, 'normal'],
      [1, 'smile'],
      [2.1, 'happy'],
      [2.9, 'smile'],
    ],
  },
];

export const TAPS: Clip[] = [...HEAD, ...BODY, ...FEET];
