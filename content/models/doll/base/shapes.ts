// Solid shapes pulled along a path or turned around a point: limbs, locks, laces, beads.

import type { Path } from './math.ts';
import { TAU, type V2, type V3, add, clamp, cross, dot, mul, sub, unit } from './math.ts';
import type { Mesh } from './mesh.ts';
import { WHITE, sheet } from './mesh.ts';

interface SweepOptions {
  rows: number;
  cols: number;
  /** Outline of the cut at t, as [sideways, outwards]; `a` runs once around. */
  cut: (t: number, a: number) => V2;
  /** Spreads the rows along the path (closer together where it bends). */
  at?: (v: number) => number;
  /** Which way is outwards at this point of the path. */
  out: (p: V3, t: number) => V3;
  color?: (t: number, a: number) => V3;
  light?: (t: number, a: number) => number;
  line?: (t: number) => number;
  uv?: (t: number, a: number) => V2;
}

/** Pulls a closed outline along a path: limbs, hair locks, straps, laces, petals. */
export function sweep(path: Path, o: SweepOptions): Mesh {
  const frames: { c: V3; s: V3; n: V3 }[] = [];
  return sheet(
    o.cols,
    o.rows,
    (u, row) => {
      const j = Math.round(row * o.rows);
      const v = o.at ? o.at(row) : row;
      if (!frames[j]) {
        const c = path.at(v);
        const t = path.tangent(v);
        let n = o.out(c, v);
        n = unit(sub(n, mul(t, dot(n, t))));
        frames[j] = { c, n, s: cross(n, t) };
      }
      const { c, s, n } = frames[j];
      const [x, y] = o.cut(v, u);
      return {
        p: add(c, add(mul(s, x), mul(n, y))),
        uv: o.uv?.(v, u) ?? [u, v],
        color: o.color?.(v, u),
        light: o.light?.(v, u),
        line: o.line?.(v),
      };
    },
    { wrap: true },
  );
}

/** A round tube with a radius that may change along the way; ends close when the radius reaches 0. */
export function tube(
  path: Path,
  radius: (t: number) => number,
  rows: number,
  cols: number,
  o: Partial<SweepOptions> = {},
): Mesh {
  const up = path.tangent(0);
  const hint: V3 = Math.abs(up[1]) < 0.8 ? [0, 1, 0] : [0, 0, 1];
  return sweep(path, {
    rows,
    cols,
    cut: (t, a) => [Math.sin(a * TAU) * radius(t), Math.cos(a * TAU) * radius(t)],
    out: () => hint,
    ...o,
  });
}

/** An egg: the starting point of beads, gems, buttons, pompons and cheeks. */
export function blob(
  center: V3,
  size: V3,
  cols = 10,
  rows = 7,
  color: V3 = WHITE,
  power = 1,
): Mesh {
  const e = (x: number) => Math.sign(x) * Math.abs(x) ** power;
  return sheet(
    cols,
    rows,
    (u, v) => {
      const a = u * TAU;
      const b = v * Math.PI;
      return {
        p: [
          center[0] + size[0] * e(Math.sin(a)) * e(Math.sin(b)),
          center[1] + size[1] * e(Math.cos(b)),
          center[2] + size[2] * e(Math.cos(a)) * e(Math.sin(b)),
        ],
        color,
      };
    },
    { wrap: true },
  );
}

/** A closed roll along a ring around the y axis: collars, cuffs, wreaths. */
export function hoop(
  line: (u: number) => V3,
  radius: (u: number, a: number) => number,
  cols: number,
  around: number,
  color: V3 | ((u: number) => V3) = WHITE,
): Mesh {
  return sheet(
    cols,
    around,
    (u, v) => {
      const p = line(u);
      const n = unit([p[0], 0, p[2]]);
      const out = Math.cos(v * TAU) * radius(u, v);
      return {
        p: add(p, [n[0] * out, -Math.sin(v * TAU) * radius(u, v), n[2] * out]),
        color: typeof color === 'function' ? color(u) : color,
      };
    },
    { wrap: true, roll: true },
  );
}

/** Radius profile that starts and ends round, for closed tubes: 0 at both ends, 1 between. */
export const roundEnds = (t: number, start = 0.1, end = start) => {
  const a = start ? Math.sqrt(Math.max(0, 1 - (1 - clamp(t / start)) ** 2)) : 1;
  const b = end ? Math.sqrt(Math.max(0, 1 - (1 - clamp((1 - t) / end)) ** 2)) : 1;
  return Math.min(a, b);
};
