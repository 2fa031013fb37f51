// How the people of the valley wait, walk, invite, and show what they think of an answer.

import { TAU } from '../base/math.ts';
import * as arm from '../../../clips/heroine/arms.ts';
import type { Clip } from '../../../clips/heroine/bake.ts';
import { stride } from '../../../clips/heroine/daily.ts';
import * as g from '../../../clips/heroine/gestures.ts';
import type { Pose } from '../../../clips/heroine/pose.ts';
import { swing } from '../../../clips/heroine/swing.ts';

const { left, right, both, look, bow, even } = g;

/** Hands resting on a round belly. */
const onBelly: arm.Arm = {
  hand: [0.34, -0.5, 0.62],
  elbow: [1, 0, -0.3],
  palm: [-0.7, -0.2, -0.6],
  wrist: [-8, 0],
};

/** Short legs make a waddle. */
const waddle = (t: number, p: Pose) => {
  const a = t * TAU;
  for (const [side, phase] of [
    ['L', 0],
    ['R', 0.5],
  ] as const) {
    stride(p, side, (t + phase) % 1, 0.062, 0.58, 0.03);
    const back = Math.cos(a + phase * TAU);
    p[`hand${side}`] = [0.62, -0.72, 0.12 - 0.34 * back];
    p[`elbow${side}`] = [0.8, 0, -1];
  }
  p.hips = [0.014 * Math.sin(a), 0.008 * Math.cos(a * 2 - 2.4), 0];
  p.hipsTurn = [0, 7 * Math.cos(a), 7 * Math.sin(a)];
  p.chest = [-3, -8 * Math.cos(a), -6 * Math.sin(a)];
  p.head = [-2, 4 * Math.cos(a), 5 * Math.sin(a)];
};

const waiting = (name: string): Clip => ({
  name,
  length: 5.6,
  loop: true,
  keys: [
    [0, even(), look(0, 8, 4), both(onBelly)],
    [1.9, even(0.008), look(-2, -14, -5), both(onBelly)],
    [3.6, even(), look(5, 0, 0), both(onBelly)],
    [4.6, even(0.006), look(-3, 12, 5), both(onBelly)],
  ],
  moods: [
    [0, 'smile'],
    [3.4, 'normal'],
    [4.6, 'smile'],
  ],
});

export const MANNERS: Clip[] = [
  waiting('pbn_idle01'),
  waiting('zj_chun_01_idle01'),
  {
    name: 'move_move',
    length: 1,
    loop: true,
    speed: 0.2,
    keys: [[0, even()]],
    layer: waddle,
    moods: [[0, 'smile']],
  },
  {
    // A bow, and an open hand: after you.
    name: 'pbn_yaoqing',
    length: 3,
    keys: [
      [0.6, even(0.01), look(10), bow(16), left(onBelly), right(arm.heart)],
      [1.3, even(), look(-4, -12, 8), bow(-3, -8), left(onBelly), right(arm.show)],
      [2.4, even(), look(-4, -8, 6), bow(-3, -6), left(onBelly), right(arm.show)],
    ],
    moods: [
      [0.4, 'smile'],
      [1.2, 'happy'],
    ],
  },
  {
    name: 'pbn_manyi',
    length: 2.6,
    keys: [
      [0.4, even(0.02), look(6), both(arm.fist)],
      [0.8, g.tiptoe(0.02), look(-7, 0, 6), bow(-4), both(arm.high)],
      [1.9, even(0.01), look(-5, 0, -7), bow(-3), both(arm.high)],
    ],
    layer: (t, p) => void (p.hips[1] += 0.014 * Math.abs(swing(t, 0.7, 2.1, 1.8))),
    moods: [[0.4, 'happy']],
  },
  {
    // Not unkind: only not today.
    name: 'pbn_bumanyi',
    length: 2.6,
    keys: [
      [0.5, even(), look(8, 0, 6), bow(5), left(onBelly), right(arm.chin)],
      [2, even(), look(9, 0, -6), bow(6), left(onBelly), right(arm.chin)],
    ],
    layer: (t, p) => void (p.head[1] += 13 * swing(t, 0.5, 2, 1.5)),
    moods: [
      [0.3, 'normal'],
      [0.8, 'sad'],
    ],
  },
];
