// Shoes are built around the foot as it stands in them, heel raised, and then laid flat again:
// the skeleton rests with flat feet, and the game bends them by `heel` degrees.

import {
  Path,
  TAU,
  type V3,
  add,
  clamp,
  cross,
  lerp,
  mul,
  profile,
  smooth,
  sub,
  unit,
} from '../base/math.ts';
import type { Mesh } from '../base/mesh.ts';
import { rgb, sheet } from '../base/mesh.ts';
import { roundEnds } from '../base/shapes.ts';
import type { Figure } from '../body/figure.ts';
import { Arch, footLine } from '../body/leg.ts';
import { trim } from '../body/skeleton.ts';
import { roundRows } from './legwear.ts';
import type { Tailor } from './tailor.ts';
import { SIDES, type Weigh } from './tailor.ts';

export interface ShoeOptions {
  color: string;
  sole: string;
  /** Thickness under the ball of the foot. */
  platform?: number;
  /** Degrees by which the heel raises the foot: 0 = flat, 38 = high. */
  heel?: number;
  /** Width of the heel compared with the foot: 0.25 = a fine stiletto. */
  heelWidth?: number;
  /** Half opening over the instep, as part of a turn, from heel (0) to toe (1). */
  open?: (t: number) => number;
  offset?: number;
  /** Another colour for the toe cap. */
  toe?: string;
}

/** Low-cut, as on a court shoe. */
export const PUMP = profile([0, 0.2, 0.1, 0.23, 0.35, 0.26, 0.6, 0.235, 0.73, 0.12, 0.79, 0, 1, 0]);
const CLOSED = () => 0;

/** One foot standing in its shoe. */
class Last {
  readonly arch: Arch;
  readonly path: Path;

  constructor(
    readonly figure: Figure,
    readonly side: number,
    heel: number,
    readonly offset: number,
  ) {
    const b = figure.skeleton.build;
    this.arch = new Arch(b, heel);
    this.path = new Path(footLine(b, side).map(this.arch.bend));
  }

  /** Distance to the inside of the shoe: the foot with a rounder toe box. */
  field = (p: V3): number => {
    const { toe, girth: g } = this.figure.skeleton.build;
    const flat = this.arch.flat(p);
    const q = sub(flat, [(toe[0] + 0.001) * this.side, 0.016 * g, toe[2] + 0.014 * g]);
    const box = (Math.hypot(q[0] / 0.0245, q[1] / 0.0175, q[2] / 0.0385) / g - 1) * 0.0175 * g;
    const foot = this.figure.foot(flat, this.side) - this.offset;
    const h = clamp(0.5 + (0.5 * (foot - box)) / 0.012);
    return Math.max(lerp(foot, box, h) - 0.012 * h * (1 - h), -0.001 - flat[1]);
  };

  /** A point over the foot, `t` from heel to toe, `a` turned sideways from the top. */
  on(t: number, a: number, lift = 0): V3 {
    const c = this.path.at(t);
    const along = this.path.tangent(t);
    const up = unit(sub([0, 1, 0], mul(along, along[1])));
    const dir = add(mul(up, Math.cos(a * TAU)), mul(cross(up, along), Math.sin(a * TAU)));
    return add(c, mul(dir, this.figure.reach(c, dir, 0.05, lift, this.field)));
  }
}

/** Makes both shoes; `decorate` adds straps and bows while the foot still stands in them. */
export function shoes(
  t: Tailor,
  o: ShoeOptions,
  decorate?: (last: Last, add: (m: Mesh) => void, s: number) => void,
) {
  for (const s of SIDES) {
    const last = new Last(t.figure, s, o.heel ?? 0, o.offset ?? 0.0042);
    const side = s > 0 ? 'L' : 'R';
    // A shoe bends at the ball of the foot and nowhere else.
    const stiff: Weigh = (p) => {
      const toes = last.arch.toes(p);
      return trim([
        [`Bip001 ${side} Foot`, 1 - toes],
        [`Bip001 ${side} Toe0`, toes],
      ]);
    };
    const take = (m: Mesh) => void t.add(m.bend(last.arch.flat), stiff);
    take(upper(last, o));
    take(sole(last, o));
    if (o.heel) take(heel(last, o));
    decorate?.(last, take, s);
  }
}

/** What the game must know about a pair of shoes. */
export function shoeNotes(t: Tailor, o: ShoeOptions, hides: string[] = []) {
  const { drop } = new Arch(t.build, o.heel ?? 0);
  return { slot: 'shoe', lift: (o.platform ?? 0.006) + drop, heel: o.heel ?? 0, hides };
}

function upper(last: Last, o: ShoeOptions): Mesh {
  const open = o.open ?? CLOSED;
  const m = sheet(18, 16, (u, v) => {
    const t = roundRows(v);
    const gap = open(t);
    const c = last.path.at(t);
    const along = last.path.tangent(t);
    const end = v < 1e-6 ? -1 : v > 1 - 1e-6 ? 1 : 0;
    // The border of the opening is tucked in.
    const tuck = gap > 0.01 && (u < 0.001 || u > 0.999) ? -0.003 : 0;
    const p = end
      ? add(c, mul(along, end * last.figure.reach(c, mul(along, end), 0.05, 0, last.field)))
      : last.on(t, lerp(gap, 1 - gap, u), tuck);
    return { p, color: rgb(o.toe && t > 0.78 ? o.toe : o.color) };
  });
  return m.each((v) => (v.n = unit(add(v.n, mul(last.figure.normal(v.p, last.field), 0.8)))));
}

/** Follows the foot under the arch and meets the floor under ball and toes (or all along). */
function sole(last: Last, o: ShoeOptions): Mesh {
  const ground = -(o.platform ?? 0.006);
  const high = o.heel ? 1 : 0;
  return sheet(
    12,
    18,
    (u, v) => {
      const t = lerp(0.015, 0.99, v);
      const c = last.path.at(t);
      const reach = (dir: V3) => last.figure.reach(c, dir, 0.05, 0.0012, last.field);
      const under = c[1] - reach([0, -1, 0]);
      const w = reach([u < 0.5 ? 1 : -1, 0, 0]) * roundEnds(v, 0.14, 0.2);
      const top = Math.min(c[1], under + 0.005);
      const shank = Math.max(ground, under - 0.0045);
      const low = lerp(ground, shank, high * smooth(0.66, 0.5, t));
      // Around: right edge, down, across, up the left edge.
      const a = u * TAU;
      const x = Math.sign(Math.sin(a)) * Math.min(1, Math.abs(Math.sin(a)) * 1.5) * w;
      const y = lerp(low, top, smooth(-0.55, 0.75, Math.cos(a)));
      return { p: [c[0] + x, y, c[2]], color: rgb(o.sole) };
    },
    { wrap: true },
  );
}

function heel(last: Last, o: ShoeOptions): Mesh {
  const ground = -(o.platform ?? 0.006);
  const width = o.heelWidth ?? 0.5;
  const from = last.path.at(0.14);
  const top = from[1] - last.figure.reach(from, [0, -1, 0], 0.05, 0, last.field) + 0.004;
  return sheet(
    12,
    6,
    (u, v) => {
      const k = Math.min(1, v * 1.2);
      const r =
        v > 0.99
          ? 0
          : lerp(0.0155, 0.0175 * width, smooth(0, 0.55, k)) * (1 + 0.12 * smooth(0.7, 1, k));
      const a = u * TAU;
      return {
        p: [from[0] + Math.sin(a) * r, lerp(top, ground, k), from[2] - 0.004 + Math.cos(a) * r],
        color: rgb(o.sole),
      };
    },
    { wrap: true },
  );
}

/** A strap over the foot, from the sole on one side to the other. */
export function strap(last: Last, at: number, width: number, color: string, reach = 0.26): Mesh {
  const line = new Path(
    Array.from({ length: 9 }, (_, i) => last.on(at, lerp(-reach, reach, i / 8), 0.0012)),
  );
  const cuts = [
    [0.35, 0.5],
    [1, 0.42],
    [1.15, 0],
    [1, -0.42],
    [0.35, -0.5],
  ];
  const c = last.path.at(at);
  return sheet(
    14,
    4,
    (u, v) => {
      const p = line.at(u);
      const [x, z] = cuts[Math.round(v * 4)];
      const along = last.path.tangent(at);
      return {
        p: add(p, add(mul(unit(sub(p, c)), x * 0.003 - 0.001), mul(along, -z * width))),
        color: rgb(color),
      };
    },
    { flip: true },
  );
}
