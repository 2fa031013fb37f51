// Stockings, boot legs and whatever else follows the leg.

import {
  Path,
  TAU,
  type V2,
  type V3,
  add,
  lerp,
  mix,
  mul,
  profile,
  smooth,
  sub,
  unit,
} from '../base/math.ts';
import type { Mesh } from '../base/mesh.ts';
import type { Figure } from '../body/figure.ts';
import { footLine } from '../body/leg.ts';
import { bodice } from './bodice.ts';
import type { Tailor } from './tailor.ts';
import { SIDES, type Tint, type Weigh, tint } from './tailor.ts';
import { frill } from './trims.ts';

/** The line inside one leg, from height `top` down to `low` (the ankle, if not said). */
export function legPath(
  figure: Figure,
  s: number,
  top: number,
  low = figure.skeleton.build.ankle[1] - 0.012,
): Path {
  const line = [...figure.legLine(s), add(figure.legLine(s).at(-1)!, [0, -0.03, 0])];
  const at = (y: number): V3 => {
    const i = Math.max(
      1,
      line.findIndex((p) => p[1] <= y),
    );
    const [a, b] = [line[i - 1], line[i]];
    return add(a, mul(sub(b, a), (a[1] - y) / (a[1] - b[1])));
  };
  return new Path([0, 0.2, 0.4, 0.6, 0.8, 1].map((k) => at(lerp(top, low, k))));
}

/** What moves cloth on one leg, even where a wide cuff reaches over to the other side. */
export const oneLeg =
  (t: Tailor, s: number): Weigh =>
  (p) =>
    t.skeleton.weigh([Math.max(p[0] * s, 0.014) * s, p[1], p[2]]);

/** More rings at the round ends. */
export const roundRows = (v: number) => 0.5 - 0.5 * Math.cos(v * Math.PI);

interface Stocking {
  top: number;
  offset?: number;
  fabric?: string;
  repeat?: number;
  color?: Tint;
  /** Tights reach up to here. */
  waist?: number;
}

/** Stockings up to `top`; their colour runs from the cuff (0) to the sole (1). */
export function stockings(
  t: Tailor,
  { top, offset = 0.0024, fabric, repeat = 2, color, waist }: Stocking,
) {
  const { figure } = t;
  const ankle = t.build.ankle[1] - 0.012;
  if (waist)
    bodice(t, {
      top: waist,
      bottom: t.build.hip[1] - 0.105,
      offset,
      fabric,
      repeat,
      color: tint(color, 0, 0),
      rows: 8,
      cols: 36,
      // Around trunk and thighs together, so that no straight edge crosses between them.
      shirt: true,
      weights: t.skeleton.weigh,
    });
  for (const s of SIDES) {
    const dot = (_t: number, a: number, p: V3) => {
      const v = 1 - Math.max(0, p[1]) / top;
      return { uv: t.cloth.uv(fabric, a * repeat, v) as V2, color: tint(color, v, a) };
    };
    const rows = Math.round(6 + (top - 0.07) * 34);
    const edge = (k: number) => offset * smooth(-0.02, 0.02, k);
    const m = figure.wrap(legPath(figure, s, top), {
      rows,
      cols: waist ? 20 : 14,
      max: 0.075,
      out: [0, 0, 1],
      // Slim to the end, inside the foot: heel and instep would spread it like a trouser leg.
      field: (p) => (p[1] < ankle + 0.03 ? figure.leg(p, s) : figure.field(p)),
      offset: edge,
      dot,
    });
    const path = new Path(footLine(t.build, s));
    m.add(
      figure.wrap(path, {
        rows: 12,
        cols: 12,
        max: 0.045,
        caps: true,
        at: roundRows,
        out: [0, 1, 0],
        offset: () => offset,
        field: (p) => figure.foot(p, s),
        dot,
      }),
    );
    // Leg and foot are two meshes, but one stocking: no crease and no line at the ankle.
    m.each((v) => {
      if (v.p[1] > ankle - 0.02) v.n = figure.normal(v.p);
      if (Math.abs(v.p[1] - ankle) < 0.015) v.line = 0;
    });
    t.add(m, oneLeg(t, s), true);
  }
}

/** Points of a ring around the leg at height `y`. */
export function aroundLeg(t: Tailor, s: number, y: number, offset: number) {
  const c = legPath(t.figure, s, y + 0.001, y - 0.002).at(0.3);
  const out = (p: V3): V3 => unit([p[0] - c[0], 0, p[2] - c[2]]);
  const line = (u: number): V3 => {
    const d: V3 = [Math.sin(u * TAU), 0, Math.cos(u * TAU)];
    return add(c, mul(d, t.figure.reach(c, d, 0.08, offset)));
  };
  return { line, out };
}

/** A frill around both legs. */
export function legFrills(
  t: Tailor,
  o: { y: number; length: number; color: Tint; fabric?: string; waves?: number; offset?: number },
) {
  for (const s of SIDES) {
    const { line, out } = aroundLeg(t, s, o.y, o.offset ?? 0.004);
    frill(t, {
      line,
      out,
      fabric: o.fabric,
      repeat: 2,
      color: o.color,
      cols: 48,
      waves: o.waves ?? 8,
      depth: 0.0035,
      length: o.length,
      down: (p) => add(mul(out(p), 0.42), [0, -1, 0]),
      weights: oneLeg(t, s),
    });
  }
}

interface BootLeg {
  top: number;
  color: Tint;
  /** Distance from the leg at the ankle and at the top. */
  offset?: [number, number];
  /** Turned-down cuff: its height and colour. */
  cuff?: [number, Tint];
  fabric?: string;
  /** How much it slouches into folds. */
  slouch?: number;
}

/** The leg of a boot; its edge is tucked in. */
export function bootLeg(t: Tailor, s: number, o: BootLeg): Mesh {
  const [low, high] = o.offset ?? [0.006, 0.008];
  const { figure } = t;
  const cuff = o.cuff ? o.cuff[0] / (o.top - 0.06) : 0;
  const cuffed = profile([
    0,
    0.006,
    Math.max(0.01, cuff),
    0.007,
    Math.max(0.02, cuff * 1.06),
    0,
    1,
    0,
  ]);
  const m = figure.wrap(legPath(figure, s, o.top), {
    rows: Math.round(8 + o.top * 24),
    cols: 16,
    max: 0.1,
    out: [0, 0, 1],
    // Only this leg: a wide cuff would jump over to the other one.
    field: (p) => Math.min(figure.leg(p, s), figure.foot(p, s)),
    offset: (k) => {
      if (k < 1e-6) return high - 0.007;
      const fold = (o.slouch ?? 0) * Math.sin(k * o.top * 90) * smooth(0.1, 0.3, k);
      return lerp(high, low, k) + fold + (cuff ? cuffed(k) : 0);
    },
    dot: (k, a) => ({
      color: tint(o.cuff && k < cuff * 1.03 ? o.cuff[1] : o.color, k, a),
      uv: t.cloth.uv(o.fabric, a * 2, k),
    }),
  });
  return t.add(m, oneLeg(t, s), true);
}

interface Trousers {
  waist: number;
  hem: number;
  /** Distance from the leg at the seat, at mid-thigh, above the hem and at the hem. */
  wide: [number, number, number, number];
  color?: Tint;
  fabric?: string;
}

/** Shorts, breeches, trousers: two legs and a seat, which meet where nobody sees it. */
export function trousers(t: Tailor, { waist, hem, wide, color, fabric }: Trousers) {
  const split = t.build.hip[1] - 0.085;
  const [top, end] = [split + 0.035, split - 0.014];
  const [seat, thigh, above, cuff] = wide;
  const style = { color, fabric, repeat: 2 };
  const { knee } = t.build;
  // Cloth hangs from hip to hem: it does not shade like the round skin below.
  const hang = ([x, y, z]: V3) => unit([x, y * 0.3, z]);

  const upper = bodice(t, {
    top: waist,
    bottom: end,
    offset: (k) => lerp(0.004, seat, smooth(0, 0.6, k)),
    rows: 10,
    // Over the body with its thighs, or these would stand out like a ledge.
    shirt: true,
    weights: t.skeleton.weigh,
    ...style,
  });
  const [, first] = t.cloth.uv(fabric, 0, 0);
  upper.each((v) => {
    v.n = hang(v.n);
    v.line *= smooth(end + 0.02, end + 0.05, v.p[1]);
    // The cloth runs on into the legs.
    v.uv = [v.uv[0], lerp(first, v.uv[1], 0.4)];
  });
  const meet = (top - end) / (top - hem);
  const shape = profile([
    0,
    seat - 0.012,
    meet * 0.9,
    seat - 0.0012,
    Math.max(0.42, meet * 1.6),
    thigh,
    0.86,
    above,
    0.95,
    cuff,
    1,
    cuff,
  ]);
  for (const s of SIDES) {
    const m = t.figure.wrap(legPath(t.figure, s, top, hem), {
      rows: Math.round(7 + (split - hem) * 26),
      cols: 16,
      max: 0.12,
      out: [0, 0, 1],
      field: (p) => t.figure.leg(p, s),
      offset: (k, a) =>
        shape(k) + 0.0016 * Math.sin(k * 26 + Math.cos(a * TAU) * 2) * smooth(0.3, 0.6, k),
      dot: (k, a) => ({
        color: tint(color, 0.4 + 0.6 * k, a),
        uv: t.cloth.uv(fabric, a * 2, 0.4 + 0.6 * k),
        line: smooth(meet, meet + 0.06, k),
      }),
    });
    // Each fold of wide cloth would lie in a shade of its own, like a stain: only the leg is round.
    m.each((v) => {
      const round = unit([v.p[0] - knee[0] * s, 0.01, v.p[2] - knee[2]]);
      v.n = unit(mix(hang(v.n), round, smooth(split + 0.005, split - 0.065, v.p[1])));
    });
    t.add(m, oneLeg(t, s), true);
  }
}
