// Habits that are slung over the shoulder and rest on the hip.

import { TAU, add, lerp } from '../base/math.ts';
import type { Mesh } from '../base/mesh.ts';
import { rgb, sheet } from '../base/mesh.ts';
import { blob } from '../base/shapes.ts';
import { GOLD, heart, pearl } from '../sewing/jewels.ts';
import { cord } from '../sewing/trims.ts';
import { HIP, type Habit, box } from './habits.ts';

/** Hung from her shoulder, on the left hip. */
const slung =
  (strap: string, ...things: Mesh[]): Habit =>
  (t) => {
    const line = [
      t.around(-0.18, 0.635, 0.012),
      t.around(-0.04, 0.57, 0.014),
      t.around(0.1, 0.49, 0.02),
      add(HIP, [-0.01, 0.035, 0]),
    ];
    cord(t, line, 0.007, strap, t.trunk, 12);
    things.forEach((m) => t.add(m, t.trunk));
  };
/** The postmistress never leaves without her bag, and always with one letter too many. */
export const postBag = slung(
  '#8d5a4c',
  box(add(HIP, [0.012, -0.02, 0]), [0.05, 0.042, 0.026], '#c98a52'),
  box(add(HIP, [0.014, 0, 0.008]), [0.052, 0.024, 0.024], '#e0a86c'),
  box(add(HIP, [0.002, 0.034, 0.004]), [0.032, 0.026, 0.004], '#ffffff'),
  heart(add(HIP, [0.014, -0.004, 0.036]), [0.3, 0, 1], 0.011, '#ff6f8a'),
);

/** Four o'clock in the morning, in gold. */
export const horn = slung(
  '#ffe9a8',
  sheet(
    16,
    8,
    (u, v) => {
      const r = lerp(0.007, 0.044, v ** 2.6);
      return {
        p: [
          HIP[0] + lerp(-0.02, 0.035, v),
          HIP[1] + Math.cos(u * TAU) * r,
          lerp(-0.06, 0.085, v) + Math.sin(u * TAU) * r * 0.3,
        ],
        color: rgb(v > 0.9 ? '#fff3c4' : GOLD),
      };
    },
    { wrap: true },
  ),
);

/** Always packed. */
export const suitcase = slung(
  '#c98a52',
  box(add(HIP, [0.02, -0.03, 0]), [0.036, 0.048, 0.062], '#e8705e'),
  box(add(HIP, [0.024, -0.03, 0]), [0.037, 0.012, 0.063], '#ffd873'),
  box(add(HIP, [0.03, -0.014, 0.03]), [0.03, 0.014, 0.012], '#ffffff'),
);

/** The surprise that everybody smelled. */
export const scent = slung(
  '#e0a83c',
  blob(add(HIP, [0.012, -0.018, 0]), [0.034, 0.036, 0.026], 12, 8, rgb('#ffe6a0')),
  box(add(HIP, [0.012, 0.024, 0]), [0.012, 0.012, 0.012], GOLD),
  pearl(add(HIP, [0.012, 0.044, 0]), 0.015, '#ffffff'),
  heart(add(HIP, [0.024, -0.018, 0.026]), [0.4, 0, 1], 0.012, '#ff9a5c'),
);

/** Ahem. Ahem. Ahem. */
export const megaphone = slung(
  '#e8a0bc',
  sheet(
    16,
    5,
    (u, v) => {
      const r = lerp(0.013, 0.047, v);
      return {
        p: [
          HIP[0] + 0.01,
          HIP[1] + Math.cos(u * TAU) * r,
          HIP[2] + lerp(-0.055, 0.065, v) + Math.sin(u * TAU) * r * 0.2,
        ],
        color: rgb(v > 0.75 ? GOLD : '#fff6ee'),
      };
    },
    { wrap: true },
  ),
);
