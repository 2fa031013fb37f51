/** Customers of the tailor: how they take what has been sewn for them. */
import type { Clip } from '../heroine/bake.ts';
import * as arm from '../heroine/arms.ts';
import {
  both,
  bow,
  curtsy,
  even,
  kickBack,
  leanOn,
  left,
  look,
  right,
  tiptoe,
} from '../heroine/gestures.ts';

const spin = (degrees: number) => ({ turn: [degrees] });

export const TAILOR: Clip[] = [
  {
    // Looks down at herself, turns to see the back, and shows it to everybody.
    name: 'zzyf_show_zzyg_show',
    length: 5,
    keys: [
      [0, spin(0)],
      [0.5, even(0.01), bow(10), look(24, 10), both(arm.skirt)],
      [1.2, leanOn('L'), bow(4, -24), look(14, -40, -6), both(arm.skirt)],
      [1.8, even(0.04), spin(-14), bow(6, -8), look(4, 10), both(arm.arcLow)],
      [2.5, tiptoe(), spin(180), look(-4, 12), both(arm.wide)],
      [3.1, even(0.02), spin(355), look(2), both(arm.skirt)],
      [3.6, curtsy(0.04), spin(360), look(-2, 0, 8), both(arm.lift)],
      [4.4, leanOn('R'), spin(360), look(-4, 0, -9), both(arm.show)],
      [5, spin(360)],
    ],
    moods: [
      [0, 'surprised'],
      [0.9, 'smile'],
      [2.8, 'happy'],
      [4.7, 'smile'],
    ],
  },
  {
    // Exactly what she wanted! She hugs herself in it and hops.
    name: 'shengli_shengli02',
    length: 3.4,
    keys: [
      [0.3, even(0.03), bow(10), look(12), both(arm.cheek)],
      [0.6, tiptoe(0.05), look(-8), both(arm.paw)],
      [0.9, even(0.03), look(4), both(arm.paw)],
      [1.2, tiptoe(0.05), look(-8), both(arm.paw)],
      [
        1.7,
        leanOn('L', 1.1),
        kickBack('R', 0.14),
        look(-2, 0, 12),
        both(arm.clasp, { hand: [-0.04, -0.2, 0.42] }),
      ],
      [
        2.7,
        leanOn('L', 1.1),
        kickBack('R', 0.12),
        look(0, 0, 8),
        both(arm.clasp, { hand: [-0.04, -0.2, 0.42] }),
      ],
    ],
    moods: [
      [0, 'surprised'],
      [0.4, 'happy'],
      [2.9, 'smile'],
    ],
  },
  {
    // Well. She taps her foot, looks away, and peeks back with one eye.
    name: 'zzyf_shengqi_zzyf_shengqi',
    length: 3.6,
    keys: [
      [0.4, leanOn('R'), bow(-4), look(4, 0, -4), both(arm.hip)],
      [0.9, leanOn('R', 1.1), bow(-2, 16), look(-8, 34, -8), both(arm.hip)],
      [1.9, leanOn('R', 1.1), bow(-2, 16), look(-8, 36, -8), both(arm.hip)],
      [2.4, leanOn('R'), look(4, 8, 8), left(arm.hip), right(arm.chin)],
      [3, leanOn('R'), look(2, 4, 8), left(arm.hip), right(arm.chin)],
    ],
    layer: (t, p) => {
      if (t > 0.8 && t < 2) p.stepL[2] += 14 * Math.abs(Math.sin((t - 0.8) * 8));
    },
    moods: [
      [0.1, 'angry'],
      [2.3, 'wink'],
      [2.9, 'smile'],
    ],
  },
];
