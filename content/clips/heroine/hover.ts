// How a fairy hangs in the air, and the words that only she needs.

import { TAU } from '../../models/doll/base/math.ts';
import * as arm from './arms.ts';
import type { Clip, Key } from './bake.ts';
import { REST, both, bow, left, look, right } from './gestures.ts';
import type { Pose } from './pose.ts';

/** Arms that paddle a little, palms down. */
const afloat: arm.Arm = {
  hand: [0.72, -0.46, 0.24],
  elbow: [0.6, 0, -1],
  palm: [0, -1, 0.2],
  wrist: [-26, 0],
};
const HOVER: Pose = {
  ...REST,
  ...both(afloat),
  ...look(-1, 0, 5),
  hips: [0, 0, 0],
  hipsTurn: [4, 0, 3],
  spine: [0, 0, 0],
  chest: [0, 0, 0],
  footL: [0, 0.04, -0.02],
  footR: [0, 0.08, -0.07],
  stepL: [6, 0, 38],
  stepR: [6, 0, 50],
  kneeL: [4],
  kneeR: [-2],
};

/** Up and down on her wings; legs dangle a moment later. */
const float =
  (period: number, high = 0.03) =>
  (t: number, p: Pose) => {
    const a = (t / period) * TAU;
    p.hips[1] += high * Math.sin(a);
    p.footL[1] += high * Math.sin(a - 0.7);
    p.footR[1] += high * Math.sin(a - 1.1);
    p.stepL[2] += 8 * Math.sin(a - 1.4);
    p.stepR[2] += 8 * Math.sin(a - 1.7);
    p.chest[0] -= 3 * Math.sin(a - 0.4);
    p.head[0] += 3 * Math.sin(a - 0.9);
  };

export const fly = (name: string, length: number, keys: Key[], more: Partial<Clip> = {}): Clip => {
  const beats = Math.max(1, Math.round(length / 2.2));
  return { name, length, keys, from: HOVER, flying: true, layer: float(length / beats), ...more };
};
export const loop = { loop: true };
export const place = (x: number, y: number, turn = 0): Partial<Pose> => ({
  hips: [x, y, 0],
  turn: [turn],
});
/** Stretched out in flight, one arm ahead. */
export const dart: Partial<Pose> = {
  hipsTurn: [34, 0, 0],
  ...look(-30, 0, 3),
  ...bow(6),
  ...left(arm.behind, { hand: [0.6, -0.6, -0.5] }),
  ...right(arm.reach),
};
