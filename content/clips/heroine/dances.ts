// Dances, counted in beats. A phrase of steps is repeated to the other side, as dancers do.

import * as arm from './arms.ts';
import type { Clip } from './bake.ts';
import * as g from './gestures.ts';
import { PARTY } from './party.ts';
import { type Dance, arms, other, score, spin, swayed, tilt } from './score.ts';

const { both, look, bow, leanOn, even, tap, kickBack, tiptoe } = g;

const CUTE: Dance = {
  name: 'dance_keai12_keai12',
  beat: 0.5,
  phrases: [
    // Paws up, hopping, a heel behind.
    swayed(
      (side) => [
        leanOn(other(side), 0.8),
        kickBack(side),
        both(arm.paw),
        look(-2, 0, tilt(side, 13)),
      ],
      [{ hips: [0, 0.014, 0] }, both(arm.paw, { hand: [0.3, 0.3, 0.42] })],
    ),
    // Hands on the hips, a foot taps out to each side.
    swayed(
      (side) => [
        leanOn(other(side), 0.9),
        tap(side),
        both(arm.hip),
        look(-2, tilt(side, -5), tilt(side, 10)),
      ],
      [even(-0.004), both(arm.hip)],
    ),
    // Gather, then a full turn on the toes with open arms.
    [
      4,
      [
        [0.6, even(0.05), spin(-16), bow(8, -10), look(6, 14), both(arm.arcLow)],
        [2, tiptoe(), spin(180), look(-5, 14), both(arm.wide)],
        [3, tiptoe(), spin(350), both(arm.high)],
        [3.5, even(0.03), spin(360), both(arm.wide)],
      ],
    ],
    // Point at the sky, left and right.
    swayed(
      (side) => [
        leanOn(other(side)),
        tap(side),
        ...arms(side, arm.point, arm.hip),
        look(-7, tilt(side, -8), tilt(side, -9)),
        bow(-4, 0, tilt(side, -5)),
      ],
      [even(0), both(arm.fist)],
    ),
    // A curtsy, and hands at the cheeks to finish.
    [
      4,
      [
        [1, g.curtsy(), bow(10), look(8, 0, 5), both(arm.skirt)],
        [2, leanOn('L', 1.1), kickBack('R', 0.09), both(arm.cheek), look(-3, 2, 12)],
        [3.3, leanOn('L', 1.1), kickBack('R', 0.09), both(arm.cheek), look(-3, -2, 9)],
        [4, spin(360)],
      ],
    ],
  ],
  moods: [
    [0, 'smile'],
    [2.2, 'happy'],
    [4.2, 'smile'],
    [5.2, 'happy'],
    [6.4, 'wink'],
    [7.2, 'smile'],
    [8.4, 'shy'],
    [9.4, 'happy'],
  ],
};

/** Slow and round, made for long sleeves and ribbons. */
const MOONLIGHT: Dance = {
  name: 'dance_minzu01_minzu01',
  beat: 0.75,
  phrases: [
    [
      4,
      [
        [1, even(0.02), both(arm.arcLow), look(10)],
        [
          2,
          leanOn('L', 1.2),
          ...arms('L', arm.arcHigh, arm.arcFront),
          look(-5, -16, -8),
          bow(-4, 0, 6),
        ],
        [
          3,
          leanOn('R', 1.2),
          ...arms('R', arm.arcHigh, arm.arcFront),
          look(-5, 16, 8),
          bow(-4, 0, -6),
        ],
      ],
    ],
    [
      4,
      [
        [1, even(0.05), spin(-20), both(arm.arcLow), look(10, 10), bow(10, -8)],
        [2, tiptoe(), spin(170), both(arm.wide), look(-4, 10)],
        [3, tiptoe(0.014), spin(360), both(arm.arcHigh), look(-10)],
      ],
    ],
    [
      4,
      [
        [1, leanOn('R'), tap('L'), ...arms('L', arm.show, arm.heart), look(0, 16, 7)],
        [2, leanOn('L'), tap('R'), ...arms('R', arm.show, arm.heart), look(0, -16, -7)],
        [3, g.curtsy(0.06), both(arm.arcFront), look(8)],
      ],
    ],
    [
      4,
      [
        [1, leanOn('L', 1.1), ...arms('R', arm.mouth, arm.wide), look(2, 8, 10)],
        [3, leanOn('L', 1.2), ...arms('R', arm.mouth, arm.wide), look(0, 2, 8)],
        [4, spin(360)],
      ],
    ],
  ],
  moods: [
    [0, 'normal'],
    [1.2, 'smile'],
    [9, 'shy'],
    [10, 'smile'],
  ],
};

/** Quick and cheeky, for the stage. */
const STARLIGHT: Dance = {
  name: 'dance_xiandai04_xiandai04',
  beat: 0.5,
  phrases: [
    swayed(
      (side) => [
        leanOn(side, 1.1),
        ...arms(side, arm.high, arm.hip),
        look(-4, tilt(side, 8), tilt(side, 8)),
      ],
      [even(0.03), both(arm.fist)],
    ),
    swayed(
      (side) => [
        leanOn(side, 1),
        ...arms(side, arm.chin, arm.fist),
        look(0, tilt(side, -14), tilt(side, -7)),
      ],
      [even(0.02), both(arm.paw)],
    ),
    [
      4,
      [
        [0.5, even(0.07), both(arm.behind), bow(16), look(-4)],
        [
          1.3,
          {
            hips: [0, 0.12, 0],
            footL: [0, 0.2, -0.14],
            footR: [0, 0.12, -0.04],
            stepL: [4, 0, 70],
            stepR: [4, 0, 40],
          },
          both(arm.high),
          look(-8),
        ],
        [2, even(0.06), both(arm.wide), bow(8)],
        [3, leanOn('R', 1.2), ...arms('R', arm.point, arm.hip), look(-6, 0, -9)],
      ],
    ],
    swayed(
      (side) => [
        leanOn(other(side), 1),
        kickBack(side, 0.12),
        ...arms(side, arm.wave, arm.hip),
        look(-3, 0, tilt(side, 10)),
      ],
      [even(0), both(arm.fist)],
    ),
    [
      4,
      [
        [1, leanOn('L', 1.2), both(arm.pray), look(0, 0, 8)],
        [2, leanOn('L', 1.2), both(arm.heart, { hand: [0.12, 0.02, 0.5] }), look(-3, 0, 12)],
        [3, leanOn('L', 1.2), both(arm.heart, { hand: [0.12, 0.02, 0.5] }), look(-3, 0, 9)],
      ],
    ],
  ],
  moods: [
    [0, 'happy'],
    [1.8, 'smile'],
    [3.7, 'happy'],
    [5.2, 'wink'],
    [6, 'sing'],
    [7.6, 'happy'],
    [8.8, 'wink'],
  ],
};

export const DANCES: Clip[] = [CUTE, MOONLIGHT, STARLIGHT, ...PARTY].map(score);
