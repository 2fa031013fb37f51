// Five ways to present a suit: a turn that shows it from all sides, then a pose of its own.

import * as arm from './arms.ts';
import type { Clip } from './bake.ts';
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
  tap,
  tiptoe,
} from './gestures.ts';
import type { Pose } from './pose.ts';

type Words = Partial<Pose>[];

const present = (i: number, mood: string, turning: Words, pose: Words): Clip => ({
  name: `dianzan_show01_dianzan_show0${i}`,
  length: 4,
  keys: [
    [0, { turn: [0] }],
    [0.35, even(0.04), { turn: [-16] }, bow(5, -8), look(4, 12), both(arm.arcLow)],
    [1, tiptoe(), { turn: [175] }, look(-3, 16), ...turning],
    [1.6, tiptoe(0.012), { turn: [355] }, look(-3, 5), ...turning],
    [2.2, { turn: [360] }, ...pose],
    [3.3, { turn: [360] }, ...pose],
    [4, { turn: [360] }],
  ],
  moods: [
    [0.2, 'smile'],
    [2, mood],
    [3.6, 'smile'],
  ],
});

export const SUIT_POSES: Clip[] = [
  // A princess bows.
  present(1, 'smile', [both(arm.wide)], [curtsy(0.055), bow(8), look(3, 0, 7), both(arm.lift)]),
  // Hand on the hip, one finger to the sky.
  present(
    2,
    'wink',
    [both(arm.high)],
    [leanOn('R', 1.2), tap('L'), look(-5, 0, -10), left(arm.point), right(arm.hip)],
  ),
  // A dancer's line.
  present(
    3,
    'proud',
    [both(arm.arcHigh)],
    [
      leanOn('L', 1.1),
      kickBack('R', 0.16),
      look(-7, -10, -8),
      bow(-5, 0, 4),
      left(arm.arcHigh),
      right(arm.wide),
    ],
  ),
  // Blows a kiss.
  present(
    4,
    'happy',
    [both(arm.heart)],
    [
      leanOn('L', 1.1),
      look(-2, 0, 10),
      left(arm.heart),
      right(arm.show, { hand: [0.5, 0.02, 0.66] }),
    ],
  ),
  // Shy, hands on her back, one toe drawing circles.
  present(
    5,
    'shy',
    [both(arm.skirt)],
    [leanOn('R', 1.1), tap('L'), look(2, 8, -9), both(arm.behind)],
  ),
];
