// Whatever lies on the trunk: bodices, shirts, coats; and cloth laid over the shoulders.

import { Path, type V3, add, clamp, dot, lerp, mul, sub, unit } from '../base/math.ts';
import type { Mesh } from '../base/mesh.ts';
import { sheet } from '../base/mesh.ts';
import type { Tailor } from './tailor.ts';
import { type Piecework, type Varies, tint, value } from './tailor.ts';

interface BodiceOptions extends Piecework {
  top: number | ((turn: number) => number);
  bottom: number | ((turn: number) => number);
  /** Distance from the skin. */
  offset?: Varies;
  light?: Varies;
  /** Meets sleeves, so it reaches a little way into the arm. */
  shirt?: boolean;
  /** Part of the turn that stays open in front. */
  open?: number;
}

const edge = (line: BodiceOptions['top'], turn: number) =>
  typeof line === 'function' ? line(turn) : line;

export function bodice(t: Tailor, o: BodiceOptions): Mesh {
  const rows = (o.rows ?? 12) + 1;
  const cols = o.cols ?? 36;
  const { figure, skeleton } = t;
  const field = o.shirt ? figure.field : (p: V3) => figure.trunk(p);
  const gap = o.open ?? 0;
  const m = sheet(
    cols,
    rows,
    (u, v) => {
      const turn = gap ? lerp(gap / 2, 1 - gap / 2, u) : u;
      // The first row is turned inwards, so that the edge has a thickness.
      const k = clamp((v * rows - 1) / (rows - 1));
      const y = lerp(edge(o.top, turn), edge(o.bottom, turn), k);
      const off = value(o.offset, k, turn, 0.0045) - (v === 0 ? 0.004 : 0);
      return {
        p: t.around(turn, y, off, o.shirt),
        uv: t.cloth.uv(o.fabric, turn * (o.repeat ?? 4), k),
        color: tint(o.color, k, turn),
        light: value(o.light, k, turn, 1),
      };
    },
    { wrap: !gap },
  );
  m.each((v, i) => {
    // Under the arm, where sleeve and shirt slide over each other, no line is drawn.
    if (o.shirt && skeleton.weigh(v.p).some(([b, w]) => /UpperArm/.test(b) && w > 0.04)) v.line = 0;
    // Folds stay visible: the smooth normal of the body is mixed with that of the cloth.
    if (i > cols) v.n = unit(add(v.n, figure.normal(v.p, field)));
  });
  return t.add(m, o.weights ?? (o.shirt ? t.loose : t.trunk), true);
}

/** Walks over the body like a hand smoothing cloth: from a point, in a direction, for a length. */
function walk(t: Tailor, from: V3, toward: V3, length: number, offset: number): Path {
  const { field, normal } = t.figure;
  const steps = 10;
  const settle = (p: V3): V3 => {
    for (let i = 0; i < 4; i++) p = sub(p, mul(normal(p), field(p) - offset));
    return p;
  };
  const points = [settle(from)];
  for (let i = 0; i < steps; i++) {
    const p = points[i];
    const n = normal(p);
    points.push(settle(add(p, mul(unit(sub(toward, mul(n, dot(n, toward)))), length / steps))));
  }
  return new Path(points, 2);
}

interface DrapeOptions extends Piecework {
  cols: number;
  rows: number;
  /** Where it begins, which way it falls from there, and how far. */
  line: (u: number) => V3;
  toward: (u: number, p: V3) => V3;
  length: (u: number) => number;
  offset: (t: number) => number;
}

/** Cloth laid over the body from a line: collars, bibs, stoles. */
export function drape(t: Tailor, o: DrapeOptions): Mesh {
  const walks: Path[] = [];
  const m = sheet(o.cols, o.rows, (u, v) => {
    const i = Math.round(u * o.cols);
    const start = o.line(u);
    walks[i] ??= walk(t, start, o.toward(u, start), o.length(u), o.offset(0));
    const p = walks[i].at(v);
    const lift = mul(t.figure.normal(p), o.offset(v) - o.offset(0));
    return {
      p: add(p, lift),
      uv: t.cloth.uv(o.fabric, u * (o.repeat ?? 1), v),
      color: tint(o.color, v, u),
    };
  });
  return t.add(m, o.weights ?? t.skeleton.weigh, true);
}
