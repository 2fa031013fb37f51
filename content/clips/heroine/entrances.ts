// She comes on, or hands the stage to another girl. Some moments are fixed, because the game acts on
// them: a wand rises, a girl takes shape.

import * as arm from './arms.ts';
import type { Clip } from './bake.ts';
import * as g from './gestures.ts';
import { swing } from './swing.ts';

const { left, right, both, look, bow, leanOn, even, tiptoe } = g;
const spin = (degrees: number) => ({ turn: [degrees] });

const COMING: Clip[] = [
  {
    // Twirls in, lands softly and greets with a curtsy.
    name: 'come02_come02',
    length: 3.8,
    keys: [
      [0, spin(0), tiptoe(), both(arm.arcHigh)],
      [0.45, spin(170), tiptoe(), look(-3, 14), both(arm.arcHigh)],
      [0.9, spin(350), tiptoe(), look(-3, 6), both(arm.wide)],
      [1.15, spin(360), even(0.03), look(5), bow(4), both(arm.skirt)],
      [1.7, g.curtsy(), look(10, 0, 5), bow(12), both(arm.lift)],
      [2.2, g.curtsy(0.05), look(6, 0, 5), bow(8), both(arm.lift)],
      [2.7, leanOn('L'), look(-3, -3, 10), right(arm.wave), left(arm.hip)],
      [3.3, leanOn('L', 1.1), look(-2, 2, 8), right(arm.wave), left(arm.hip)],
      [3.8, spin(360)],
    ],
    layer: (t, p) => void (p.wristR[1] += 24 * swing(t, 2.5, 3.5, 2.4)),
    moods: [
      [0, 'smile'],
      [1, 'normal'],
      [1.5, 'smile'],
      [2.5, 'happy'],
      [3.6, 'smile'],
    ],
  },
  {
    // Skips to her place and swings around her own axis.
    name: 'zjm_jinchang01_zjm_jinchang01',
    length: 3.4,
    keys: [
      [0, spin(0), even(0.02), both(arm.skirt)],
      [0.35, { hips: [0.01, 0.05, 0] }, g.kickBack('R', 0.14), look(-4, 0, 8), both(arm.skirt)],
      [0.6, even(0.035), look(3), both(arm.skirt)],
      [0.95, { hips: [-0.01, 0.05, 0] }, g.kickBack('L', 0.14), look(-4, 0, -8), both(arm.skirt)],
      [1.2, even(0.04), spin(-10), both(arm.arcLow)],
      [1.75, tiptoe(), spin(200), look(-4, 12), bow(-5), both(arm.wide)],
      [2.15, even(0.015), spin(360), look(0), both(arm.arcFront)],
      [2.55, leanOn('R', 1.1), look(-4, 0, -10), left(arm.high), right(arm.hip)],
      [3, leanOn('R', 1.1), look(-3, 0, -8), left(arm.high), right(arm.hip)],
      [3.4, spin(360)],
    ],
    moods: [
      [0, 'happy'],
      [1.2, 'smile'],
      [2.4, 'happy'],
      [3.1, 'smile'],
    ],
  },
  {
    // Floats down, touches the floor with her toes and opens her arms.
    name: 'zjm_jinchang02_zjm_jinchang02',
    length: 3.4,
    keys: [
      [
        0,
        {
          hips: [0, 0.34, 0],
          footL: [0, 0.3, -0.04],
          footR: [0, 0.36, -0.1],
          stepL: [4, 0, 55],
          stepR: [4, 0, 62],
        },
        look(12),
        both(arm.wide, { hand: [0.9, 0.4, 0.1] }),
      ],
      [
        1.1,
        {
          hips: [0, 0.04, 0],
          footL: [0, 0.008, 0],
          footR: [0, 0.05, -0.08],
          stepL: [4, 36, 0],
          stepR: [4, 0, 55],
        },
        look(6),
        both(arm.wide),
      ],
      [1.5, even(0.05), look(6), bow(8), both(arm.arcLow)],
      [2.1, leanOn('L'), look(-5, 0, 7), bow(-4), both(arm.show)],
      [2.8, leanOn('L', 1.1), look(-3, 0, 8), both(arm.show)],
    ],
    moods: [
      [0, 'normal'],
      [1.9, 'happy'],
      [3, 'smile'],
    ],
  },
];

/** One girl hands the stage to the next. */
const CHANGE_OF_ROLES: Clip[] = [
  {
    // The one who leaves waves, lifts her wand and whirls away.
    name: 'zjm_huanren01_zjm_huanren01',
    length: 3.6,
    keys: [
      [0, spin(0)],
      [
        0.4,
        leanOn('L'),
        look(-2, 0, 9),
        left(arm.wave, { hand: [0.6, 0.4, 0.34] }),
        right(arm.wand),
      ],
      [
        1.3,
        leanOn('L', 1.1),
        look(-2, 0, 7),
        left(arm.wave, { hand: [0.7, 0.44, 0.3] }),
        right(arm.wand),
      ],
      [1.8, even(0.05), spin(-24), look(6, 14), bow(8, -10), both(arm.arcLow), right(arm.wand)],
      [2.3, tiptoe(), spin(180), look(-8), bow(-6), left(arm.wide), right(arm.spell)],
      [2.9, tiptoe(), spin(540), look(-10), bow(-6), left(arm.arcHigh), right(arm.spell)],
      [3.6, tiptoe(), spin(720), look(-8), left(arm.arcHigh), right(arm.spell)],
    ],
    moods: [
      [0.2, 'happy'],
      [1.8, 'normal'],
      [2.3, 'smile'],
    ],
  },
  {
    // The one who comes opens her eyes; one second before the end her wand rises.
    name: 'zjm_huanren02_come01',
    length: 3,
    keys: [
      [0, even(), look(16), both(arm.pray)],
      [0.9, even(), look(12), both(arm.pray)],
      [1.5, even(0.01), look(0, -8, 4), left(arm.heart), right(arm.wand)],
      [
        2,
        even(0.02),
        look(-2, -10, 4),
        left(arm.heart),
        right(arm.wand, { hand: [0.44, -0.3, 0.46] }),
      ],
      [2.5, tiptoe(0.018), look(-12, -6, 5), bow(-6), left(arm.wide), right(arm.spell)],
      [3, leanOn('L', 0.6), look(-8, -5, 6), left(arm.dainty), right(arm.spell)],
    ],
    moods: [
      [0, 'asleep'],
      [1, 'normal'],
      [2.3, 'happy'],
    ],
  },
  {
    // She takes shape between 2.25 s and 3.75 s, in the middle of her turn.
    name: 'zjm_huanren02_come02',
    length: 5,
    keys: [
      [0, spin(0), leanOn('L', 0.6), look(-8, -5, 6), left(arm.dainty), right(arm.spell)],
      [0.9, even(0.03), spin(-15), look(4, 10), bow(6, -8), left(arm.arcLow), right(arm.wand)],
      [1.6, tiptoe(), spin(170), look(-6), left(arm.wide), right(arm.spell)],
      [2.3, tiptoe(), spin(350), look(-6), left(arm.arcHigh), right(arm.spell)],
      [3.2, tiptoe(0.016), spin(360), look(-8, 0, 6), bow(-4), both(arm.arcHigh)],
      [3.9, leanOn('R', 0.9), look(-2, 0, -8), left(arm.heart), right(arm.show)],
      [4.5, leanOn('R', 1.1), look(-3, 0, -9), left(arm.heart), right(arm.show)],
      [5, spin(360)],
    ],
    moods: [
      [0, 'happy'],
      [0.9, 'smile'],
      [3.5, 'happy'],
      [4.6, 'smile'],
    ],
  },
  {
    name: 'zjm_huanren02_idle01',
    length: 4,
    loop: true,
    keys: [
      [0, leanOn('L', 0.9), look(-2, 5, 7), left(arm.dainty), right(arm.wand)],
      [
        2,
        leanOn('L', 1.1),
        look(0, -7, 5),
        left(arm.dainty),
        right(arm.wand, { hand: [0.44, -0.14, 0.48] }),
      ],
    ],
    moods: [[0, 'smile']],
  },
];

export const ENTRANCES: Clip[] = [...COMING, ...CHANGE_OF_ROLES];
