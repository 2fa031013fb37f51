// Sleeves: a tube around the arm between two places along it (0 = shoulder, 1 = elbow, 2 = wrist).

import {
  Path,
  TAU,
  type V3,
  add,
  cross,
  dot,
  length,
  lerp,
  mul,
  profile,
  smooth,
  sub,
  unit,
} from '../base/math.ts';
import type { Mesh } from '../base/mesh.ts';
import { rgb, sheet } from '../base/mesh.ts';
import { handSkin } from '../body/hand.ts';
import { blend } from '../body/skeleton.ts';
import type { Tailor } from './tailor.ts';
import { type Piecework, SIDES, type Varies, type Weigh, tint, value } from './tailor.ts';

interface SleeveOptions extends Piecework {
  from: number;
  to: number;
  /** Distance from the skin over the length (0..1) and around the arm (0 = forward). */
  offset: Varies;
  light?: Varies;
  /** Begins inside the shoulder of a shirt. */
  shirt?: boolean;
}

/** A place along the arm. */
function onArm(t: Tailor, s: number, x: number): V3 {
  const [shoulder, elbow, wrist] = ['UpperArm', 'Forearm', 'Hand'].map((n) => t.bone(s, n));
  return x < 1
    ? add(shoulder, mul(sub(elbow, shoulder), x))
    : add(elbow, mul(sub(wrist, elbow), x - 1));
}

export function sleeve(t: Tailor, s: number, o: SleeveOptions): Mesh {
  const shoulder = t.bone(s, 'UpperArm');
  const inner: V3 = [shoulder[0] * 0.5, shoulder[1] - 0.006, shoulder[2]];
  const steps = [0, 0.25, 0.5, 0.75, 1].map((k) => onArm(t, s, lerp(o.from, o.to, k)));
  const path = new Path(o.shirt ? [inner, ...steps] : steps);
  const rows = (o.rows ?? 8) + 1;
  const field = o.shirt ? t.figure.field : (p: V3) => t.figure.arm(p, s);
  const m = sheet(
    o.cols ?? 16,
    rows,
    (u, v) => {
      const k = Math.min(1, (v * rows) / (rows - 1));
      const last = v > (rows - 1) / rows + 1e-6;
      const c = path.at(k);
      const along = path.tangent(k);
      const front = unit(sub([0, 0, 1], mul(along, along[2])));
      const dir = add(mul(front, Math.cos(u * TAU)), mul(cross(front, along), Math.sin(u * TAU)));
      const skin = t.figure.reach(c, dir, 0.04 * t.build.girth, 0, field);
      // No line where it dives into the shirt.
      const hidden =
        t.cloth.isSheer(o.fabric) || (o.shirt && (k < 0.2 || (k < 0.6 && dir[0] * s < 0.25)));
      return {
        p: add(c, mul(dir, skin + value(o.offset, k, u) - (last ? 0.004 : 0))),
        uv: t.cloth.uv(o.fabric, u * (o.repeat ?? 2), k),
        color: tint(o.color, k, u),
        light: value(o.light, k, u, 1) * (last ? 0.8 : 1),
        line: hidden ? 0 : 1,
      };
    },
    { wrap: true },
  );
  return t.add(m, o.weights ?? armOnly(t, s), true);
}

/** What moves a sleeve: the arm, however far the cloth stands away from it. */
const armOnly =
  (t: Tailor, s: number): Weigh =>
  (p) => {
    const shoulder = t.bone(s, 'UpperArm');
    const dir = t.skeleton.armDirection(s);
    const axis = add(shoulder, mul(dir, dot(sub(p, shoulder), dir)));
    const off = sub(p, axis);
    return t.skeleton.weigh(add(axis, mul(off, Math.min(1, 0.026 / (length(off) || 1)))));
  };

type Look = Omit<SleeveOptions, 'from' | 'to' | 'offset'>;
const each = (t: Tailor, o: SleeveOptions) => SIDES.forEach((s) => sleeve(t, s, o));

/** Gathered at both ends, round between. */
export function puffSleeves(t: Tailor, o: Look & { from?: number; to?: number; size?: number }) {
  const { from = 0.12, to = 0.62, size = 0.031 } = o;
  const puff = profile([0, 0.1, 0.15, 0.6, 0.5, 1, 0.85, 0.65, 1, 0.1]);
  const gather = (u: number) => 0.5 - 0.5 * Math.cos(u * TAU * 8);
  each(t, {
    rows: 8,
    cols: 32,
    ...o,
    from,
    to,
    offset: (k, u) => puff(k) * size * (1.1 - 0.2 * gather(u)),
    light: (k, u) => 1 - 0.3 * gather(u) * (1 - Math.sin(k * Math.PI) * 0.8),
  });
}

/** Straight and easy, as on a shirt; `cuff` holds it together at the end. */
export function shirtSleeves(t: Tailor, o: Look & { to: number; wide?: number; cuff?: number }) {
  const { to, wide = 0.016, cuff = 0 } = o;
  const shape = cuff
    ? profile([
        0,
        -0.004,
        0.08,
        0.0085,
        0.4,
        wide * 0.8,
        0.8,
        wide * 1.2,
        1 - cuff,
        wide * 0.9,
        1 - cuff * 0.7,
        0.008,
        1,
        0.0078,
      ])
    : profile([0, -0.004, 0.12, 0.0075, 0.4, wide * 0.6, 1, wide]);
  const wrinkle = (k: number, u: number) =>
    0.0018 *
    Math.sin(k * to * 16 + Math.cos(u * TAU) * 1.5) *
    smooth(0.25, 0.5, k) *
    smooth(1, 0.8, k);
  each(t, {
    rows: Math.round(6 + to * 8),
    ...o,
    shirt: true,
    from: 0.05,
    to,
    offset: (k, u) => shape(k) + wrinkle(k, u),
  });
}

/** Close to the arm; from somewhere on it, like a long glove. */
export const slimSleeves = (t: Tailor, o: Look & { from: number; to: number; offset?: number }) =>
  each(t, { rows: 12, ...o, offset: o.offset ?? 0.003 });

/** The hands of gloves. They show below the longest sleeves. */
export const gloveHands = (t: Tailor, color: string) =>
  SIDES.forEach((s) => t.add(handSkin(t.figure, s, 0.002, 340).tint(() => rgb(color))));

/** Opens like a bell towards the hand. */
export const bellSleeves = (t: Tailor, o: Look & { from: number; to: number; wide?: number }) =>
  each(t, {
    rows: 10,
    cols: 24,
    ...o,
    offset: (k, u) => 0.005 + (o.wide ?? 0.05) * k ** 2.2 * (1 + 0.12 * Math.cos(u * TAU * 6)),
  });

/** The wide hanging sleeve of old robes: a bag below the forearm with bones of its own. */
export function wideSleeves(t: Tailor, o: Look & { drop?: number; lining?: string }) {
  const drop = o.drop ?? 0.2;
  for (const s of SIDES) {
    const side = s > 0 ? 'L' : 'R';
    const wrist = t.bone(s, 'Hand');
    const down = unit(cross(t.skeleton.armDirection(s), [0, 0, s]));
    const bag = (k: number): V3 => add(wrist, mul(down, drop * k));
    const spring = { stiffness: 0.1, drag: 0.4, free: true };
    const upper = t.skeleton.extra(`xiu_${side}_1`, `Bip001 ${side} Forearm`, bag(0.15), {
      spring,
    });
    const lower = t.skeleton.extra(`xiu_${side}_2`, upper, bag(0.6), { spring });
    const weigh: Weigh = (p) => {
      const rel = sub(p, wrist);
      // Only what hangs from the forearm, not the cloth at her side.
      const below = smooth(-0.17, -0.12, dot(rel, t.skeleton.armDirection(s)));
      const k = (dot(rel, down) / drop) * below;
      return blend(
        blend(armOnly(t, s)(p), [[upper, 1]], smooth(0.12, 0.4, k)),
        [[lower, 1]],
        smooth(0.5, 0.8, k),
      );
    };
    // Below the arm (u = 0.25 or 0.75, by side) the cloth hangs far down, above it lies close. It hangs
    // flat, or one would look into a barrel where she lifts her hand.
    sleeve(t, s, {
      rows: 12,
      cols: 28,
      ...o,
      shirt: true,
      from: 0.05,
      to: 2.02,
      weights: weigh,
      offset: (k, u) => {
        const below = Math.max(0, -Math.sin(u * TAU) * s);
        return 0.006 + 0.012 * k + drop * smooth(0.56, 0.9, k) * below ** 18;
      },
    });
  }
}
