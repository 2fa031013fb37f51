// How she stands, looks around, walks and runs.

import { TAU } from '../../models/doll/base/math.ts';
import type { Clip } from './bake.ts';
import * as arm from './arms.ts';
import * as g from './gestures.ts';
import type { Pose } from './pose.ts';

const { left, right, both, look, bow, leanOn, even } = g;

/** Same feet, the weight on the other leg. */
const shift = (side: 'L' | 'R', depth = 1) => {
  const { hips, hipsTurn, spine, chest } = leanOn(side, depth);
  return { hips, hipsTurn, spine, chest };
};

/** One leg of a stride: on the ground from 0 to `plant` of the cycle, then through the air. */
export function stride(
  p: Pose,
  side: 'L' | 'R',
  k: number,
  reach: number,
  plant: number,
  lift: number,
) {
  const foot = p[`foot${side}`];
  const step = p[`step${side}`];
  const roll = 26 + lift * 180;
  step[0] = 2;
  foot[0] = -0.012;
  p[`knee${side}`] = [2];
  if (k < plant) {
    // On the ground the foot moves back at an even speed: no sliding.
    const g = k / plant;
    foot[2] = reach - 2 * reach * g;
    foot[1] = 0;
    step[2] = -16 * Math.max(0, 1 - g * 6);
    step[1] = roll * Math.max(0, (g - 0.6) / 0.4) ** 1.4;
    return;
  }
  const g = (k - plant) / (1 - plant);
  // The foot leaves and meets the floor at the floor's own speed.
  const speed = -2 * reach * ((1 - plant) / plant);
  foot[2] = reach * (2 * g * g * (3 - 2 * g) - 1) + speed * g * (1 - g) * (1 - 2 * g);
  foot[1] = lift * Math.sin(Math.PI * g ** 0.8);
  step[1] = roll * (1 - g) ** 2;
  step[2] =
    (16 + lift * 240) * Math.sin(Math.PI * Math.min(1, g * 1.15)) - 16 * Math.max(0, g * 4 - 3);
}

/** Walking on a line like a model, arms swinging loosely, hips in the lead. */
const walk = (t: number, p: Pose) => {
  const a = t * TAU;
  for (const [side, phase] of [
    ['L', 0],
    ['R', 0.5],
  ] as const) {
    stride(p, side, (t + phase) % 1, 0.135, 0.57, 0.045);
    const swing = Math.cos(a + phase * TAU);
    p[`hand${side}`] = [0.45, -0.85 + 0.05 * Math.abs(swing), 0.1 - 0.32 * swing];
    p[`elbow${side}`] = [0.6, 0, -1];
    p[`palm${side}`] = [-0.8, -0.6, 0];
    p[`wrist${side}`] = [-16 - 10 * Math.sin(a + phase * TAU - 0.6), 0];
  }
  p.hips = [0.012 * Math.sin(a), -0.014 + 0.009 * Math.cos(a * 2 - 2.4), 0];
  p.hipsTurn = [2, 8 * Math.cos(a), 4 * Math.sin(a)];
  p.spine = [0, -4 * Math.cos(a), -2 * Math.sin(a)];
  p.chest = [-2, -9 * Math.cos(a), -3.5 * Math.sin(a)];
  p.head = [-2 + 1.5 * Math.cos(a * 2 - 1.5), 5 * Math.cos(a), 2 * Math.sin(a)];
  p.neck = [3, 0, 0];
};

const run = (time: number, p: Pose) => {
  const t = time / 0.6;
  const a = t * TAU;
  for (const [side, phase] of [
    ['L', 0],
    ['R', 0.5],
  ] as const) {
    stride(p, side, (t + phase) % 1, 0.17, 0.38, 0.13);
    const swing = Math.cos(a + phase * TAU);
    p[`hand${side}`] = [0.42, -0.34 - 0.12 * swing, 0.26 - 0.42 * swing];
    p[`elbow${side}`] = [1, 0, -0.8];
    p[`palm${side}`] = [-1, 0, 0];
    p[`fingers${side}`] = [20, 30, 40];
  }
  p.hips = [0.008 * Math.sin(a), -0.006 + 0.026 * Math.cos(a * 2 - 3.3), 0.01];
  p.hipsTurn = [9, 11 * Math.cos(a), 3 * Math.sin(a)];
  p.chest = [3, -14 * Math.cos(a), 0];
  p.head = [-8, 5 * Math.cos(a), 3 * Math.sin(a)];
};

export const DAILY: Clip[] = [
  {
    // The weight goes slowly from one leg to the other; now and then she glances aside.
    name: 'idle_01_idle_01',
    length: 9,
    loop: true,
    keys: [
      [0, leanOn('L'), look(0, 5, 6), left(arm.hang), right(arm.dainty)],
      [2.2, shift('L', 1.1), look(0, -13, 4)],
      [3.4, shift('L', 1.06), look(-1, 3, 7)],
      [5, shift('R', 0.8), look(0, -4, -6), left(arm.dainty), right(arm.hang)],
      [6.8, shift('R', 0.9), look(-2, 12, -4)],
      [7.8, shift('R', 0.8), look(1, 2, -5)],
    ],
    moods: [
      [0, 'smile'],
      [4.6, 'normal'],
      [6.6, 'smile'],
    ],
  },
  {
    // Arrived: a little bounce, hands swing together behind her.
    name: 'idle_01_idle_02',
    length: 4,
    keys: [
      [0.18, even(0.012), look(5), both(arm.offGown)],
      [0.42, even(0.006), look(2), both(arm.behind)],
      [0.7, g.tiptoe(0.02), look(-3, 0, 6), both(arm.behind), bow(-5)],
      [1.2, leanOn('R'), look(-2, -10, -7), both(arm.behind)],
      [2.9, leanOn('R', 1.1), look(-1, 9, 8), both(arm.behind)],
    ],
    moods: [
      [0.5, 'smile'],
      [3.4, 'normal'],
    ],
  },
  {
    // Strokes a lock behind her ear, looks at her shoe, smooths her skirt.
    name: 'idle02_idle02',
    length: 6.4,
    keys: [
      [0.7, leanOn('L'), look(4, 10, 4), right(arm.ear)],
      [1.5, look(2, 12, 9), right(arm.ear, { hand: [0.5, 0.22, -0.04] })],
      [
        2.4,
        leanOn('R', 0.9),
        right(arm.dainty),
        g.tap('L'),
        look(16, 14, -3),
        bow(7, 5),
        both(arm.skirt),
      ],
      [3.6, look(18, 12, 4), bow(8, 4), both(arm.skirt)],
      [4.5, leanOn('R', 0.7), look(-4, 0, 7), bow(-3), both(arm.skirt)],
      [5.3, even(), look(-2, -3, -4), both(arm.dainty)],
    ],
    moods: [
      [1.2, 'smile'],
      [2.4, 'normal'],
      [4.4, 'happy'],
      [5.6, 'smile'],
    ],
  },
  {
    name: 'move02_move03',
    length: 1,
    loop: true,
    speed: 0.474,
    keys: [[0, even()]],
    layer: walk,
    moods: [[0, 'smile']],
  },
  {
    name: 'myxj_huanrenpao_huanrenpao',
    length: 0.6,
    loop: true,
    speed: 1.49,
    keys: [[0, even()]],
    layer: run,
    moods: [[0, 'happy']],
  },
  {
    // Falling softly from above, arms out, legs dangling.
    name: 'myxj_dxl_dxl',
    length: 1.6,
    loop: true,
    flying: true,
    keys: [
      [
        0,
        both(arm.wide, { hand: [0.86, 0.42, 0.1] }),
        look(12),
        bow(6),
        { hips: [0, 0, 0], hipsTurn: [10, 0, 0] },
      ],
    ],
    layer: (t, p) => {
      const a = (t / 1.6) * TAU;
      p.hipsTurn[2] = 6 * Math.sin(a);
      p.handL[1] += 0.12 * Math.sin(a);
      p.handR[1] += 0.12 * Math.sin(a + 1);
      for (const [side, phase] of [
        ['L', 0],
        ['R', 2.6],
      ] as const) {
        p[`foot${side}`] = [0.01, 0.07 + 0.05 * Math.sin(a + phase), -0.1];
        p[`step${side}`] = [4, 0, 52 + 10 * Math.sin(a + phase)];
      }
    },
    moods: [[0, 'surprised']],
  },
];
