// Ribbon bows and blossoms: small things that sit on a point and face one way.

import {
  Path,
  TAU,
  type V3,
  add,
  cross,
  dot,
  lerp,
  mul,
  profile,
  sub,
  unit,
} from '../base/math.ts';
import { Mesh, rgb, shadeColor } from '../base/mesh.ts';
import { blob, roundEnds, sweep } from '../base/shapes.ts';
import type { Tailor, Weigh } from './tailor.ts';

/** A little space of its own: x to the right, y up, z away from what it sits on. */
function frame(at: V3, out: V3, up: V3 = [0, 1, 0]) {
  const z = unit(out);
  const lean = Math.abs(dot(unit(up), z)) > 0.95 ? ([0, 0, -1] as V3) : up;
  const y = unit(sub(lean, mul(z, dot(z, lean))));
  const x = cross(y, z);
  const turn = (p: V3): V3 => add(add(mul(x, p[0]), mul(y, p[1])), mul(z, p[2]));
  return { turn, place: (p: V3, size: number): V3 => add(at, mul(turn(p), size)) };
}

/** Moves a mesh from such a space onto its place. */
export function putOn(m: Mesh, at: V3, out: V3, size = 1, up?: V3): Mesh {
  const { turn, place } = frame(at, out, up);
  return m.each((v) => {
    v.p = place(v.p, size);
    v.n = turn(v.n);
  });
}

interface BowOptions {
  at: V3;
  out: V3;
  size: number;
  color: string;
  /** Length of the tails compared with the bow. */
  tails?: number;
  up?: V3;
  droop?: number;
}

const loopWidth = profile([0, 0.16, 0.25, 0.3, 0.7, 0.46, 1, 0.4]);

export function makeBow({ at, out, size, color, tails = 0, up, droop = 0.12 }: BowOptions): Mesh {
  const main = rgb(color);
  const dark = shadeColor(main, 0.8);
  const m = new Mesh();
  const front = (): V3 => [0, 0, 1];
  for (const s of [1, -1]) {
    // A loop: puffy, pinched at the knot, with one crease.
    const loop: V3[] = [
      [0.04 * s, 0, 0.1],
      [0.35 * s, 0.1, 0.2],
      [0.72 * s, 0.1 - droop * 0.5, 0.16],
      [0.98 * s, 0.02 - droop, 0.06],
    ];
    m.add(
      sweep(new Path(loop), {
        rows: 7,
        cols: 10,
        out: front,
        cut: (t, a) => {
          const [x, c] = [Math.sin(a * TAU), Math.cos(a * TAU)];
          const w = loopWidth(t) * roundEnds(t, 0, 0.3);
          const crease = Math.exp(-((x / 0.22) ** 2)) * 0.4 * (1 - t) ** 0.6;
          return [x * w, c * (0.42 - crease) * w * (c > 0 ? 1 : 0.8)];
        },
        color: (t, a) => (Math.abs(Math.sin(a * TAU)) < 0.45 && t < 0.4 ? dark : main),
      }),
    );
    if (!tails) continue;
    const tail: V3[] = [
      [0.03 * s, -0.05, 0.06],
      [0.16 * s, -0.3, 0.14],
      [0.3 * s, -0.3 - tails * 0.5, 0.1],
      [0.36 * s, -0.3 - tails, 0.06],
    ];
    m.add(
      sweep(new Path(tail), {
        rows: 7,
        cols: 6,
        out: front,
        cut: (t, a) => [
          Math.sin(a * TAU) * lerp(0.08, 0.19, t),
          Math.cos(a * TAU) * 0.03 * (t < 1 ? 1 : 0.2) + 0.04 * Math.sin(t * 7),
        ],
        color: () => main,
      }),
    );
  }
  m.add(blob([0, 0, 0.16], [0.15, 0.17, 0.12], 10, 6, main, 0.8));
  return putOn(m, at, out, size, up);
}

export const bow = (t: Tailor, o: BowOptions & { weights?: Weigh }) =>
  t.add(makeBow(o), o.weights ?? (() => t.trunk(o.at)));

interface BlossomOptions {
  at: V3;
  out: V3;
  size: number;
  color: string;
  heart?: string;
  petals?: number;
}

/** A small flower with cupped petals. */
export function makeBlossom({
  at,
  out,
  size,
  color,
  heart = '#ffd873',
  petals = 5,
}: BlossomOptions): Mesh {
  const main = rgb(color);
  const m = new Mesh();
  for (let i = 0; i < petals; i++) {
    const a = (i / petals) * TAU + 0.3;
    const [s, c] = [Math.sin(a), Math.cos(a)];
    const petal = blob([0, 0, 0], [1.8 / petals, 0.42, 0.1], 7, 5, main);
    petal.each((v) => {
      const [x, y, z] = v.p;
      if (y < -0.12) v.color = [main[0] * 0.96, main[1] * 0.82, main[2] * 0.86];
      v.p = [x * c + (y + 0.44) * s, -x * s + (y + 0.44) * c, z + 0.18 * (y + 0.42) ** 2];
      v.n = [v.n[0] * c + v.n[1] * s, -v.n[0] * s + v.n[1] * c, v.n[2]];
    });
    m.add(petal);
  }
  m.add(blob([0, 0, 0.1], [0.2, 0.2, 0.14], 7, 5, rgb(heart)));
  return putOn(m, at, out, size);
}

export const blossom = (t: Tailor, o: BlossomOptions & { weights?: Weigh }) =>
  t.add(makeBlossom(o), o.weights ?? (() => t.trunk(o.at)));
