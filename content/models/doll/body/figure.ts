// The figure is one soft field: trunk, limbs and hands melt into each other.
// Skin, stockings and shirts are wrapped around it by rings of rays, which gives
// tidy quads that bend well, and shading without any visible seam.

import { type HandFrame, handField, handFrame } from './hand.ts';
import { footField, legField, legLine } from './leg.ts';
import type { Path } from '../base/math.ts';
import {
  TAU,
  type V3,
  add,
  cross,
  dot,
  lerp,
  mul,
  profile,
  smooth,
  sub,
  unit,
} from '../base/math.ts';
import type { Mesh } from '../base/mesh.ts';
import { type Dot, sheet } from '../base/mesh.ts';
import type { Skeleton } from './skeleton.ts';
import { HEROINE } from './skeleton.ts';
import { limb, melt } from '../base/soft.ts';

const half = profile([
  0.655, 0.05, 0.69, 0.086, 0.72, 0.0955, 0.76, 0.095, 0.8, 0.0875, 0.85, 0.0715, 0.89, 0.0625,
  0.93, 0.0655, 0.98, 0.0735, 1.03, 0.0795, 1.06, 0.081, 1.078, 0.077, 1.09, 0.067, 1.102, 0.056,
  1.114, 0.044, 1.126, 0.0355, 1.14, 0.0305, 1.16, 0.0275, 1.25, 0.0275,
]);
const front = profile([
  0.655, 0.04, 0.69, 0.052, 0.73, 0.057, 0.8, 0.053, 0.85, 0.048, 0.89, 0.0455, 0.93, 0.049, 0.98,
  0.0565, 1.015, 0.0585, 1.05, 0.052, 1.08, 0.0425, 1.11, 0.033, 1.13, 0.029, 1.16, 0.0265, 1.25,
  0.0265,
]);
const back = profile([
  0.655, 0.045, 0.69, 0.062, 0.72, 0.068, 0.76, 0.064, 0.8, 0.052, 0.85, 0.0425, 0.89, 0.041, 0.93,
  0.045, 0.98, 0.05, 1.03, 0.05, 1.07, 0.046, 1.1, 0.038, 1.13, 0.031, 1.16, 0.028, 1.25, 0.028,
]);
const spine = profile([0.7, 0, 0.89, -0.003, 1.0, -0.006, 1.12, -0.012, 1.2, -0.01]);
const armRadius = profile([
  0, 0.0272, 0.12, 0.0272, 0.28, 0.0248, 0.46, 0.0198, 0.52, 0.0192, 0.63, 0.0212, 0.78, 0.0176,
  0.94, 0.0119, 1.0, 0.0113,
]);

export class Figure {
  /** Heroine's height for a height of this build, so that the profiles above fit everyone. */
  private canon: (y: number) => number;
  private g: number;
  private hands: HandFrame[];

  constructor(readonly skeleton: Skeleton) {
    const b = skeleton.build;
    const h = HEROINE;
    const marks: [number, number][] = [
      [b.hip[1] - 0.12 * b.girth, h.hip[1] - 0.12],
      [b.hip[1], h.hip[1]],
      [b.spine, h.spine],
      [b.chest, h.chest],
      [b.shoulder[1], h.shoulder[1]],
      [b.neck, h.neck],
      [b.head, h.head],
    ];
    this.canon = (y) => {
      let i = 0;
      while (i < marks.length - 2 && y > marks[i + 1][0]) i++;
      const t = (y - marks[i][0]) / (marks[i + 1][0] - marks[i][0]);
      return lerp(marks[i][1], marks[i + 1][1], t);
    };
    this.g = b.girth;
    this.hands = [1, -1].map((side) => handFrame(skeleton, side));
  }

  trunk(p: V3): number {
    const y = this.canon(p[1]);
    const z = p[2] / this.g - spine(y);
    const w = half(y);
    const d = z > 0 ? front(y) : back(y);
    const n = 2.2;
    const r = (Math.abs(p[0] / this.g / w) ** n + Math.abs(z / d) ** n) ** (1 / n);
    const side = (r - 1) * Math.min(w, d);
    return Math.max(side, 0.66 - y) * this.g;
  }

  arm(p: V3, s: number): number {
    const n = s > 0 ? 'L' : 'R';
    const k = this.skeleton;
    return limb(
      p,
      [k.at(`Bip001 ${n} UpperArm`), k.at(`Bip001 ${n} Forearm`), k.at(`Bip001 ${n} Hand`)],
      (t) => armRadius(t) * this.g,
    );
  }

  legLine = (s: number) => legLine(this.skeleton.build, s);
  leg = (p: V3, s: number) => legField(this.skeleton.build, p, s);
  foot = (p: V3, s: number) => footField(this.skeleton.build, p, s);

  /** Negative inside the body. */
  field = (p: V3): number => {
    const s = p[0] >= 0 ? 1 : -1;
    const b = this.skeleton.build;
    let d = this.trunk(p);
    if (p[1] < b.spine) {
      d = melt(d, Math.min(this.leg(p, s), this.leg(p, -s)), 0.018 * this.g);
      if (p[1] < b.ankle[1] + 0.06) d = melt(d, this.foot(p, s), 0.014 * this.g);
    }
    const f = this.hands[s > 0 ? 0 : 1];
    const reach = dot(sub(p, f.at), f.d);
    let arm = this.arm(p, s);
    if (reach > -0.03) arm = melt(arm, handField(f, p), 0.006 * f.size);
    return melt(d, arm, 0.024 * this.g * smooth(-0.16, -0.3, reach) + 1e-4);
  };

  normal = (p: V3, field = this.field): V3 => {
    const e = 8e-4;
    const g = (i: number) => {
      const a: V3 = [...p];
      const b: V3 = [...p];
      a[i] += e;
      b[i] -= e;
      return field(a) - field(b);
    };
    return unit([g(0), g(1), g(2)]);
  };

  /** Distance along `dir` from `from` to the surface grown by `offset`. */
  reach(from: V3, dir: V3, max: number, offset = 0, field = this.field): number {
    const step = 0.002;
    let a = 0;
    if (field(from) - offset > 0) return 0;
    for (let r = step; r <= max; r += step) {
      if (field(add(from, mul(dir, r))) - offset > 0) {
        let b = r;
        a = r - step;
        for (let i = 0; i < 12; i++) {
          const m = (a + b) / 2;
          if (field(add(from, mul(dir, m))) - offset > 0) b = m;
          else a = m;
        }
        return (a + b) / 2;
      }
    }
    return max;
  }

  /** Wraps a tube of quads around `axis`, lying on the body grown by `offset`. */
  wrap(
    axis: Path,
    o: {
      rows: number;
      cols: number;
      max: number;
      out: V3;
      offset?: (t: number, a: number) => number;
      at?: (v: number) => number;
      /** Close the first and the last ring. */ caps?: boolean;
      dot?: (t: number, a: number, p: V3) => Partial<Dot>;
      field?: (p: V3) => number;
    },
  ): Mesh {
    const field = o.field ?? this.field;
    const m = sheet(
      o.cols,
      o.rows,
      (u, v) => {
        const t = o.at ? o.at(v) : v;
        const c = axis.at(t);
        const along = axis.tangent(t);
        const n = unit(sub(o.out, mul(along, dot(o.out, along))));
        const s = cross(n, along);
        const end = o.caps && (v < 1e-6 ? -1 : v > 1 - 1e-6 ? 1 : 0);
        const dir = end
          ? mul(along, end)
          : add(mul(n, Math.cos(u * TAU)), mul(s, Math.sin(u * TAU)));
        const off = o.offset?.(t, u) ?? 0;
        const p = add(c, mul(dir, this.reach(c, dir, o.max, off, field)));
        return { p, ...o.dot?.(t, u, p) };
      },
      { wrap: true },
    );
    return m.each((v) => (v.n = this.normal(v.p, field)));
  }
}
