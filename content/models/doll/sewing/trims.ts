// Everything that makes a dress pretty at its edges: frills, belts, beads, fur, piping.

import { Path, TAU, type V2, type V3, add, mul, random, smooth, unit } from '../base/math.ts';
import type { Mesh } from '../base/mesh.ts';
import { sheet } from '../base/mesh.ts';
import { blob, tube } from '../base/shapes.ts';
import type { Tailor } from './tailor.ts';
import { type Piecework, type Tint, type Weigh, outward, tint } from './tailor.ts';

interface FrillOptions extends Piecework {
  /** The seam, and the way the cloth falls from it. */
  line: (u: number) => V3;
  down: (p: V3, u: number) => V3;
  length: number;
  waves: number;
  depth: number;
  closed?: boolean;
  out?: (p: V3, u: number) => V3;
  light?: number;
}

export function frill(t: Tailor, o: FrillOptions): Mesh {
  const out = o.out ?? outward;
  const m = sheet(
    o.cols ?? Math.round(o.waves * 6),
    o.rows ?? 3,
    (u, v) => {
      const p = o.line(u);
      const w = Math.sin(u * TAU * o.waves) * 0.8 + 0.2 * Math.sin(u * TAU * o.waves * 0.5 + 1);
      const fall = mul(unit(o.down(p, u)), o.length * v * (1 + 0.06 * w));
      const wave = mul(out(p, u), o.depth * (0.25 + w) * v ** 0.8);
      // Dark at the seam and in the valleys.
      const light =
        (o.light ?? 1) * (1 - 0.75 * smooth(0.1, 1, -w) * v ** 0.5 - 0.35 * (1 - v) ** 2);
      return {
        p: add(p, add(fall, wave)),
        uv: t.cloth.uv(o.fabric, u * (o.repeat ?? o.waves / 2), v),
        color: tint(o.color, v, u),
        light,
        line: o.fabric ? 0 : 1 - 0.6 * v,
      };
    },
    { wrap: o.closed ?? true },
  );
  return t.add(m, o.weights ?? t.skeleton.weigh, true);
}

/** A band around her trunk: belts, sashes, waistbands. */
export function belt(
  t: Tailor,
  o: Piecework & {
    y: number | ((turn: number) => number);
    width: number;
    offset?: number;
    thick?: number;
  },
): Mesh {
  const cuts: V2[] = [
    [0, 0.5],
    [0.7, 0.46],
    [1, 0],
    [0.7, -0.46],
    [0, -0.5],
  ];
  const y = (u: number) => (typeof o.y === 'function' ? o.y(u) : o.y);
  const m = sheet(
    o.cols ?? 40,
    4,
    (u, v) => {
      const p = t.around(u, y(u), o.offset ?? 0.006);
      const [x, h] = cuts[Math.round(v * 4)];
      const q = add(p, add(mul(outward(p), x * (o.thick ?? 0.005)), [0, h * o.width, 0]));
      return { p: q, uv: t.cloth.uv(o.fabric, u * (o.repeat ?? 6), v), color: tint(o.color, v, u) };
    },
    { wrap: true },
  );
  return t.add(m, o.weights ?? t.trunk, true);
}

/** A cord or piping along a line. */
export const cord = (
  t: Tailor,
  points: V3[],
  radius: number,
  color: Tint,
  weights?: Weigh,
  rows = points.length * 2,
) =>
  t.add(
    tube(new Path(points), () => radius, rows, 6, { color: () => tint(color, 0, 0) }),
    weights,
  );

/** Beads, buttons, gems: one small egg at each place. */
export function beads(t: Tailor, places: V3[], size: number, color: Tint, weights?: Weigh) {
  const n = places.length;
  places.forEach((p, i) =>
    t.add(blob(p, [size, size, size], 7, 4, tint(color, i / n, i / n)), weights),
  );
}

/** A thick roll of fur along a closed line. */
export function fur(
  t: Tailor,
  o: {
    line: (u: number) => V3;
    radius: number;
    cols?: number;
    color?: Tint;
    out?: (p: V3) => V3;
    weights?: Weigh;
  },
) {
  const next = random(11);
  const cols = o.cols ?? 40;
  const tufts = Array.from({ length: cols * 9 }, () => 0.82 + next() * 0.36);
  const m = sheet(
    cols,
    8,
    (u, v) => {
      const p = o.line(u);
      const out = (o.out ?? outward)(p);
      const i = (Math.round(u * cols) % cols) * 9 + (Math.round(v * 8) % 8);
      const r = o.radius * tufts[i];
      const q = add(p, add(mul(out, Math.cos(v * TAU) * r), [0, -Math.sin(v * TAU) * r * 1.1, 0]));
      return {
        p: q,
        color: tint(o.color ?? '#fffaf6', v, u),
        light: 0.72 + 0.28 * tufts[i],
        line: 0.5,
      };
    },
    { wrap: true, roll: true },
  );
  t.add(m, o.weights);
}
