// Petals, leaves, fins and feathers: one flat shape with a crease, grown from a point.

import { Path, TAU, type V3, add, dot, mul, profile, sub, unit } from '../base/math.ts';
import type { Mesh } from '../base/mesh.ts';
import { mixColor, rgb } from '../base/mesh.ts';
import { sweep } from '../base/shapes.ts';
import type { Tailor, Weigh } from './tailor.ts';

interface PetalOptions {
  at: V3;
  /** The way it grows, and the side that shows. */
  along: V3;
  out: V3;
  length: number;
  width: number;
  /** How far the tip turns up, how round it is before that. */
  curl?: number;
  bend?: number;
  /** From the root to the tip. */
  colors: [string, string, string?];
  rows?: number;
  /** Where it is widest, and how pointed it ends (1 = round). */
  belly?: number;
  point?: number;
  /** A path of its own, instead of the usual arc; `out` is then the point it bends around. */
  path?: V3[];
}

export function makePetal(o: PetalOptions): Mesh {
  const { curl = 0.2, bend = 0.25, belly = 0.62, point = 1, length, width } = o;
  const along = unit(o.along);
  const out = unit(sub(o.out, mul(along, dot(o.out, along))));
  const arc = [0, 0.33, 0.66, 1].map((t) => {
    const reach = mul(along, length * t * (1 - 0.25 * Math.abs(curl) * t));
    return add(
      o.at,
      add(reach, mul(out, length * (bend * Math.sin(t * Math.PI * 0.6) + curl * t ** 3))),
    );
  });
  const wide = profile([
    0,
    0.3,
    belly / 2,
    0.78,
    belly,
    1,
    1 - (1 - belly) * 0.4,
    0.78 / point,
    1,
    0,
  ]);
  const [root, middle, tip = middle] = o.colors.map((c) => rgb(c!));
  return sweep(new Path(o.path ?? arc), {
    rows: o.rows ?? 8,
    cols: 8,
    out: (p) => (o.path ? sub(p, o.out) : out),
    at: (v) => 1 - (1 - v) ** 1.25,
    cut: (t, a) => {
      const x = (Math.sin(a * TAU) * wide(t) * width) / 2;
      // Hollow like a spoon.
      const cup = -(Math.abs((2 * x) / width) ** 1.6) * width * 0.16;
      return [x, cup + Math.cos(a * TAU) * 0.0016 * (t < 1 ? 1 : 0)];
    },
    color: (t, a) => {
      const c = t < 0.5 ? mixColor(root, middle, t * 2) : mixColor(middle, tip, t * 2 - 1);
      return Math.abs(Math.sin(a * TAU)) < 0.2 ? [c[0] * 0.97, c[1] * 0.94, c[2] * 0.95] : c;
    },
    light: (_t, a) => (Math.cos(a * TAU) < -0.2 ? 0.7 : 1),
  });
}

export const petal = (t: Tailor, o: PetalOptions, weights: Weigh = t.hanging) =>
  t.add(makePetal(o), weights);
