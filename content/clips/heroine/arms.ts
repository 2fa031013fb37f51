// What one arm can say. Written for either side: x is always outwards.

import type { V3 } from '../../models/doll/base/math.ts';

/** One arm: see `Pose` for what the numbers mean. */
export interface Arm {
  hand: V3;
  elbow: V3;
  palm: V3;
  wrist?: [number, number];
  fingers?: V3;
  shrug?: number;
}

/** Fingers at ease. */
export const SOFT: V3 = [4, 3, 8];
const FIST: V3 = [42, 78, 82];
const OPEN: V3 = [-8, -6, -2];

export const hang: Arm = {
  hand: [0.34, -0.95, 0.06],
  elbow: [0.8, 0, -1],
  palm: [-1, 0, -0.1],
  wrist: [-6, 0],
};
/** Away from the skirt, the hand bent up like a dancer's. */
export const dainty: Arm = {
  hand: [0.5, -0.9, 0.1],
  elbow: [0.9, 0, -0.8],
  palm: [-0.6, -0.8, -0.1],
  wrist: [-34, 6],
  fingers: [0, -3, 5],
};
export const hip: Arm = {
  hand: [0.35, -0.53, 0.1],
  elbow: [1, 0, -0.55],
  palm: [-0.9, -0.3, 0],
  wrist: [-24, -10],
  fingers: [12, 14, 20],
};
export const skirt: Arm = {
  hand: [0.58, -0.78, 0.14],
  elbow: [1, 0.1, -0.7],
  palm: [-0.6, -0.2, -0.6],
  wrist: [12, 0],
  fingers: [26, 34, 52],
};
/** Lifts the hem a little to the side, for a curtsy. */
export const lift: Arm = {
  hand: [0.7, -0.68, 0.06],
  elbow: [0.7, 0, -1],
  palm: [-0.4, -0.9, -0.2],
  wrist: [-16, 0],
  fingers: [24, 22, 40],
};
/** Resting on the cloth of a ball gown, and beside it. */
export const onGown: Arm = {
  hand: [0.47, -0.62, 0.42],
  elbow: [1, 0.1, -0.5],
  palm: [-0.5, -0.8, -0.3],
  wrist: [-10, 0],
  fingers: [2, 2, 8],
};
export const offGown: Arm = {
  hand: [0.84, -0.62, 0.1],
  elbow: [0.7, 0.2, -0.8],
  palm: [-0.3, -1, 0],
  wrist: [-30, 6],
  fingers: [0, -3, 5],
};
export const behind: Arm = {
  hand: [0.06, -0.62, -0.32],
  elbow: [1, 0, -0.5],
  palm: [0, 0, -1],
  fingers: [12, 24, 30],
};
export const clasp: Arm = {
  hand: [0.05, -0.5, 0.5],
  elbow: [1, 0, -0.2],
  palm: [-0.7, 0.1, -0.6],
  wrist: [8, 0],
  fingers: [14, 26, 32],
};
export const pray: Arm = {
  hand: [0.06, -0.05, 0.4],
  elbow: [1, -0.7, 0],
  palm: [-1, 0, 0],
  wrist: [-14, 0],
  fingers: [10, 2, 4],
};
export const heart: Arm = {
  hand: [0.14, -0.2, 0.4],
  elbow: [1, -0.4, 0],
  palm: [-0.2, 0, -1],
  wrist: [6, 0],
  fingers: [6, 6, 10],
};
export const mouth: Arm = {
  hand: [0.1, 0.2, 0.42],
  elbow: [1, -0.9, 0.1],
  palm: [-0.4, 0, -1],
  wrist: [10, 6],
  fingers: [8, 14, 22],
};
export const cheek: Arm = {
  hand: [0.34, 0.2, 0.27],
  elbow: [1, -0.8, 0.3],
  palm: [-1, 0.2, -0.3],
  wrist: [-18, 0],
  fingers: [0, 2, 6],
};
export const chin: Arm = {
  hand: [0.12, 0.1, 0.42],
  elbow: [0.8, -1, 0.1],
  palm: [-0.5, 0.1, -0.9],
  wrist: [10, 0],
  fingers: [20, 4, 74],
};
export const ear: Arm = {
  hand: [0.44, 0.34, 0.08],
  elbow: [1, -0.5, 0.3],
  palm: [-1, 0.1, 0.2],
  wrist: [6, 0],
  fingers: [24, 18, 46],
};
export const crown: Arm = {
  hand: [0.3, 0.62, 0.1],
  elbow: [1, 0, 0.3],
  palm: [-0.7, -0.7, 0],
  wrist: [20, 0],
  fingers: [10, 14, 18],
};
export const collar: Arm = {
  hand: [0.04, -0.02, 0.34],
  elbow: [1, -0.7, 0],
  palm: [-0.2, -0.2, -1],
  wrist: [14, 0],
  fingers: [18, 14, 34],
};
export const wave: Arm = {
  hand: [0.66, 0.42, 0.32],
  elbow: [1, -0.9, -0.2],
  palm: [0, 0, 1],
  wrist: [-8, 0],
  fingers: OPEN,
  shrug: 8,
};
export const high: Arm = {
  hand: [0.58, 0.84, 0.14],
  elbow: [1, -0.3, 0.1],
  palm: [-0.4, 0, 1],
  fingers: OPEN,
  shrug: 16,
};
export const point: Arm = {
  hand: [0.5, 0.86, 0.18],
  elbow: [1, 0, 0.2],
  palm: [0, 0, 1],
  fingers: [40, -4, 85],
  shrug: 12,
};
export const wide: Arm = {
  hand: [0.98, 0.1, 0.22],
  elbow: [0.4, -1, -0.3],
  palm: [0, -0.5, 0.9],
  wrist: [-20, 4],
  fingers: [0, -2, 5],
};
/** "Look at this!" */
export const show: Arm = {
  hand: [0.82, -0.18, 0.46],
  elbow: [0.6, -1, -0.3],
  palm: [0, 1, 0.3],
  wrist: [-16, 0],
  fingers: [0, -2, 6],
};
export const reach: Arm = {
  hand: [0.28, -0.05, 0.92],
  elbow: [1, -0.6, 0],
  palm: [-0.3, 0.9, 0],
  wrist: [-10, 0],
  fingers: [0, 0, 6],
};
export const paw: Arm = {
  hand: [0.3, 0.06, 0.44],
  elbow: [1, -0.6, 0],
  palm: [-0.4, -0.1, 1],
  wrist: [24, 0],
  fingers: FIST,
};
export const fist: Arm = {
  hand: [0.36, -0.1, 0.46],
  elbow: [1, -0.6, -0.2],
  palm: [-0.8, 0.2, -0.5],
  fingers: FIST,
};
/** Holds a wand upright, or lifts it to the sky. */
export const wand: Arm = {
  hand: [0.66, -0.26, 0.46],
  elbow: [1, -0.8, -0.4],
  palm: [-1, 0, 0.15],
  wrist: [0, 16],
  fingers: [46, 64, 76],
};
export const spell: Arm = {
  hand: [0.36, 0.92, 0.26],
  elbow: [1, -0.2, 0.1],
  palm: [-1, 0, 0.1],
  wrist: [0, 6],
  fingers: [46, 64, 76],
  shrug: 16,
};
/** For things that hang from the hand, rest on the shoulder, or are held before the face. */
export const carry: Arm = {
  hand: [0.42, -0.9, 0.14],
  elbow: [0.8, 0, -1],
  palm: [-1, 0, -0.1],
  fingers: [46, 64, 76],
};
export const shoulder: Arm = {
  hand: [0.26, -0.22, 0.4],
  elbow: [1, -0.7, -0.2],
  palm: [-0.9, 0.2, -0.3],
  wrist: [0, 26],
  fingers: [46, 64, 76],
};
export const before: Arm = {
  hand: [0.3, -0.1, 0.56],
  elbow: [1, -0.9, -0.1],
  palm: [-0.8, 0.1, -0.6],
  wrist: [0, 10],
  fingers: [46, 60, 72],
};
export const beside: Arm = {
  hand: [0.62, -0.14, 0.54],
  elbow: [1, -0.8, -0.2],
  palm: [-0.9, 0.1, -0.4],
  wrist: [0, 14],
  fingers: [46, 60, 72],
};
/** The long line of a ballerina: low, in front, above. */
export const arcLow: Arm = {
  hand: [0.24, -0.78, 0.42],
  elbow: [1, 0.1, 0],
  palm: [-0.6, 0.6, -0.4],
  wrist: [6, 0],
  fingers: SOFT,
};
export const arcFront: Arm = {
  hand: [0.16, -0.12, 0.72],
  elbow: [1, 0, 0],
  palm: [-0.5, 0, -1],
  wrist: [6, 0],
  fingers: SOFT,
};
export const arcHigh: Arm = {
  // Far enough out and back that a wide sleeve does not fall before her face.
  hand: [0.5, 0.82, 0.02],
  elbow: [1, -0.2, -0.4],
  palm: [-0.6, -0.8, 0],
  wrist: [8, 0],
  fingers: SOFT,
  shrug: 12,
};
