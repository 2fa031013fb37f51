// Skirts. Cut as a shape that widens towards the hem, then laid in folds. A finished skirt knows its
// own surface, so that flounces, bows and petals can be sewn onto it.

import { TAU, type V3, crowd, lerp, profile, smooth } from '../base/math.ts';
import { sheet } from '../base/mesh.ts';
import type { Tailor } from './tailor.ts';
import { type Piecework, type Varies, outward, ring, tint, value } from './tailor.ts';
import { frill } from './trims.ts';

/** Extra distance from the body, from waist (0) to hem (1), for a skirt one metre long. */
export const SHAPES = {
  bell: profile([0, 0.004, 0.08, 0.035, 0.2, 0.083, 0.4, 0.132, 0.7, 0.183, 1, 0.212]),
  aLine: profile([0, 0.004, 0.2, 0.028, 1, 0.13]),
  cupcake: profile([0, 0.004, 0.12, 0.05, 0.35, 0.112, 0.7, 0.155, 1, 0.168]),
  /** Room for walking from the hips on. */
  full: profile([0, 0.004, 0.14, 0.032, 0.4, 0.078, 1, 0.14]),
  column: profile([0, 0.004, 0.15, 0.018, 0.5, 0.036, 1, 0.075]),
  pleated: profile([0, 0.003, 0.2, 0.022, 1, 0.088]),
  /** Close to the legs, then out like a trumpet. */
  trumpet: profile([0, 0.003, 0.25, 0.002, 0.55, -0.006, 0.7, 0.012, 0.86, 0.075, 1, 0.15]),
};

interface SkirtOptions extends Piecework {
  waist: number;
  /** Height of the hem; may change around her. */
  hem: number | ((turn: number) => number);
  shape: (t: number) => number;
  /** How many folds, how deep at the hem; 0 = soft waves, 1 = pressed pleats. */
  folds?: number;
  depth?: number;
  pleat?: number;
  light?: Varies;
  /** Part of the turn that stays open, and where the opening is (0 = front). */
  open?: number;
  at?: number;
  /** Hem cut in scallops: how many and how deep (metres). */
  scallops?: [count: number, depth: number];
}

export interface Skirt {
  /** A point on the cloth; `off` lifts it. */
  on: (turn: number, t: number, off?: number) => V3;
}

/** Skirts bend most just below the waist. */
const rowsAt = crowd([0.12, 0.14, 1.6]);

/** Uneven folds look sewn, not machined; pressed pleats stay regular. From -1 (valley) to 1. */
function fold(turn: number, folds: number, pleat: number): number {
  if (!folds) return 0;
  const a =
    turn + (1 - pleat) * (0.012 * Math.sin(turn * TAU * 2 + 1) + 0.009 * Math.sin(turn * TAU * 3));
  const k = (((a * folds) % 1) + 1) % 1;
  const soft = Math.abs(Math.sin(Math.PI * k)) ** 0.72;
  const sharp = k < 0.88 ? k / 0.88 : 1 - (k - 0.88) / 0.12;
  return lerp(soft, sharp, pleat) * 2 - 1;
}

export function skirt(t: Tailor, o: SkirtOptions): Skirt {
  const { waist, folds = 0, depth = 0.02, pleat = 0, open = 0, at = 0 } = o;
  const rows = o.rows ?? 12;
  const cols = o.cols ?? Math.max(32, folds * 6);
  const hem = (turn: number) => (typeof o.hem === 'function' ? o.hem(turn) : o.hem);
  const { build } = t;

  const on = (turn: number, k: number, off = 0): V3 => {
    const y = lerp(waist, hem(turn), k);
    const body = t.around(turn, Math.max(y, build.hip[1] - 0.04));
    const close = lerp(Math.hypot(body[0], body[2] + 0.004), 0.085 * build.girth, k * 0.7);
    const wave = fold(turn, folds, pleat) * depth * smooth(0, 0.4, k) * (0.55 + 0.45 * k);
    return ring(turn, y, close + o.shape(k) + wave + off);
  };

  const mesh = sheet(
    cols,
    rows + 1,
    (u, v) => {
      const turn = at + (open ? lerp(open / 2, 1 - open / 2, u) : u);
      // The last row turns inwards: a hem with a thickness.
      const last = v > rows / (rows + 1) + 1e-6;
      const k = rowsAt(Math.min(1, (v * (rows + 1)) / rows));
      const p = on(turn, k, last ? -0.005 : 0);
      const [count, deep] = o.scallops ?? [0, 0];
      p[1] -=
        deep * Math.abs(Math.sin(Math.PI * turn * count)) ** 0.7 * smooth(0.7, 1, k) -
        (last ? 0.002 : 0);
      const valley =
        smooth(0.2, 1, -fold(turn, folds, pleat)) * smooth(0, 0.35, k) * (pleat ? 0 : 0.8);
      return {
        p,
        uv: t.cloth.uv(o.fabric, turn * (o.repeat ?? 8), k),
        color: tint(o.color, k, turn),
        light: value(o.light, k, turn, 1) * (1 - valley - (last ? 0.2 : 0)),
      };
    },
    { wrap: !open },
  );
  t.add(mesh, o.weights ?? t.hanging, true);
  return { on };
}

/** A flounce sewn onto a skirt at height `k`, all around or between two turns. */
export function flounce(
  t: Tailor,
  s: Skirt,
  o: Piecework & {
    k: number;
    length: number;
    waves: number;
    depth?: number;
    from?: number;
    to?: number;
    flare?: number;
    lift?: number;
    sag?: number;
  },
) {
  const { from = 0, to = 1, flare = 0.3, sag = 0 } = o;
  const closed = to - from >= 1;
  frill(t, {
    fabric: o.fabric,
    repeat: o.repeat,
    color: o.color,
    rows: o.rows ?? 4,
    cols: o.cols,
    line: (u) => {
      const p = s.on(lerp(from, to, u), o.k, o.lift ?? 0.002);
      return [p[0], p[1] - sag * Math.sin(Math.PI * u), p[2]];
    },
    down: (p) => [outward(p)[0] * flare, -1, outward(p)[2] * flare],
    length: o.length,
    waves: o.waves,
    depth: o.depth ?? 0.012,
    closed,
    weights: o.weights ?? t.hanging,
  });
}
