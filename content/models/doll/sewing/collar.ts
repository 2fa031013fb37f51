// Necklines: collars, ruffs, hoods and capes.

import { Path, TAU, type V3, add, cross, lerp, mul, smooth, unit } from '../base/math.ts';
import { rgb, sheet } from '../base/mesh.ts';
import { hoop } from '../base/shapes.ts';
import { blend } from '../body/skeleton.ts';
import { drape } from './bodice.ts';
import type { Tailor } from './tailor.ts';
import { type Piecework, type Tint, type Weigh, fromFront, outward, ring, tint } from './tailor.ts';
import { frill } from './trims.ts';

const NECK = 1.118;

/** A flat collar around the neck, open in front; `flap` makes it long and square behind. */
export function flatCollar(
  t: Tailor,
  o: Piecework & {
    width?: number;
    flap?: number;
    low?: number;
    open?: number;
    /** How far it lies above her skin. */
    over?: number;
  },
) {
  const { width = 0.045, flap = 0, low = 0.075, open = 0.035 } = o;
  const turn = (u: number) => lerp(open, 1 - open, u);
  drape(t, {
    cols: 36,
    rows: 5,
    repeat: 1,
    ...o,
    line: (u) => {
      const front = smooth(0.2, 0, fromFront(turn(u)));
      return add(ring(turn(u), NECK - low * front ** 1.3, 0.034 + 0.012 * front), [
        0,
        0,
        -0.008 + 0.012 * front,
      ]);
    },
    toward: (u) => {
      const back = smooth(0.3, 0.42, fromFront(turn(u))) * (flap ? 1 : 0);
      const s = Math.sin(turn(u) * TAU);
      const c = Math.cos(turn(u) * TAU);
      return unit([
        lerp(s * 1.2, s * 0.55, back),
        lerp(-0.35, -1, back),
        lerp(flap ? 0 : c * 0.6, -0.3, back),
      ]);
    },
    length: (u) => {
      const f = fromFront(turn(u));
      return (
        lerp(width * 0.3, width, smooth(0, flap ? 0.2 : 0.07, f)) + flap * smooth(0.3, 0.42, f)
      );
    },
    // A flap lies over the seams of the sleeves.
    offset: (k) => (o.over ?? (flap ? 0.0145 : 0.011)) - 0.001 * k,
  });
}

/** A band that stands around the neck. */
export function standCollar(t: Tailor, o: Piecework & { high?: number; open?: number }) {
  const { high = 0.03, open = 0 } = o;
  const m = sheet(
    28,
    4,
    (u, v) => {
      const turn = lerp(open / 2, 1 - open / 2, u);
      const k = [0, 1, 1, 0.5, 0][Math.round(v * 4)];
      const inner = v > 0.4 ? 0.0035 : 0;
      const r = 0.0385 + 0.004 * (1 - k) - inner;
      const p = ring(turn, 1.112 - 0.012 * Math.cos(turn * TAU) + high * k, r);
      return {
        p: [p[0], p[1], p[2] - 0.006],
        uv: t.cloth.uv(o.fabric, turn * (o.repeat ?? 2), 1 - k),
        color: tint(o.color, k, turn),
        light: inner ? 0.6 : 1,
      };
    },
    { wrap: !open },
  );
  t.add(m, o.weights ?? t.skeleton.weigh, true);
}

/** A frill around the neckline at height `y`, standing up or falling. */
export const ruff = (
  t: Tailor,
  o: Piecework & {
    y: number | ((u: number) => number);
    length: number;
    up?: boolean;
    waves?: number;
    offset?: number;
  },
) =>
  frill(t, {
    fabric: o.fabric,
    repeat: o.repeat,
    color: o.color,
    rows: 2,
    cols: o.cols ?? 90,
    line: (u) => t.around(u, (typeof o.y === 'function' ? o.y(u) : o.y) - 0.005, o.offset ?? 0.005),
    down: (p) => add([0, o.up ? 1 : -1, 0], mul(outward(p), o.up ? 0.45 : 0.7)),
    length: o.length,
    waves: o.waves ?? 16,
    depth: 0.0022,
    weights: o.weights ?? t.trunk,
  });

interface CapeOptions extends Piecework {
  top?: number;
  hem: number | ((turn: number) => number);
  /** Distance from her axis at the hem. */
  wide: number;
  /** How much farther it reaches at her sides, so that it falls over her arms and moves with them. */
  overArms?: number;
  /** Part of the turn that stays open in front. */
  open: number;
  folds?: number;
  /** Swings on bones of its own below this height; a capelet just follows the shoulders. */
  swing?: boolean;
}

/** Cloth that hangs from the shoulders. */
export function cape(t: Tailor, o: CapeOptions) {
  const { top = NECK - 0.004, open, wide, folds = 9 } = o;
  const hem = (turn: number) => (typeof o.hem === 'function' ? o.hem(turn) : o.hem);
  const onArms = o.overArms ? overArms(t) : t.loose;
  const weigh = o.swing ? capeBones(t, hem(0.5), wide, open) : onArms;
  const rows = o.rows ?? 14;
  const m = sheet(o.cols ?? 56, rows, (u, v) => {
    const turn = lerp(open / 2, 1 - open / 2, u);
    const y = lerp(top, hem(turn), v ** 1.1);
    // Over the shoulders first, then straight down to the hem.
    const slope = smooth(top, top - (o.overArms ? 0.038 : 0.075), y);
    const shoulder = 0.052 + 0.088 * slope * (0.72 + 0.28 * Math.abs(Math.sin(turn * TAU)));
    const wave = 0.012 * Math.cos(turn * TAU * folds) * smooth(0.15, 0.8, v);
    const reach = wide + (o.overArms ?? 0) * Math.sin(turn * TAU) ** 2;
    const r =
      lerp(shoulder, reach, o.overArms ? smooth(0, 1.1, v) : smooth(0.2, o.swing ? 0.8 : 1, v)) +
      wave;
    const p = ring(turn, y, r);
    // A long one has to fall over the widest skirt.
    const depth = o.swing ? 1 : 0.8 + 0.2 * Math.abs(Math.sin(turn * TAU));
    return {
      p: [p[0], p[1], p[2] * depth - 0.01],
      uv: t.cloth.uv(o.fabric, turn * (o.repeat ?? 3), v),
      color: tint(o.color, v, turn),
      light: 1 - 0.5 * smooth(0, -1, Math.cos(turn * TAU * folds)) * smooth(0.2, 0.8, v),
    };
  });
  t.add(m, o.weights ?? weigh, true);
}

/** Cloth over the arms goes with them as one piece, the more the farther it lies to the side. */
export const overArms =
  (t: Tailor): Weigh =>
  (p) => {
    const side = p[0] > 0 ? 'L' : 'R';
    const [shoulder] = t.build.shoulder;
    const held = smooth(shoulder * 0.3, shoulder * 1.15, Math.abs(p[0]));
    return blend(t.trunk(p), [[`Bip001 ${side} UpperArm`, 1]], held);
  };

function capeBones(t: Tailor, hem: number, wide: number, open: number): Weigh {
  const spring = { stiffness: 0.3, drag: 0.4, radius: 0.015 };
  const chains = [0.28, 0.5, 0.72].map((turn, i) => {
    const at = [0.98, lerp(0.98, hem, 0.35), lerp(0.98, hem, 0.7)].map((y, k) =>
      ring(lerp(0.5, turn, open > 0.4 ? 0.8 : 1), y, lerp(0.1, wide, 0.2 + k * 0.35)),
    );
    let parent = 'Bip001 Spine1';
    return {
      turn,
      at,
      bones: at.map(
        (p, k) => (parent = t.skeleton.extra(`pifeng_${i + 1}_${k + 1}`, parent, p, { spring })),
      ),
    };
  });
  return (p) => {
    const turn = (((Math.atan2(p[0], p[2]) / TAU) % 1) + 1) % 1;
    const near = [...chains].sort((a, b) => Math.abs(a.turn - turn) - Math.abs(b.turn - turn));
    const one = ({ at, bones }: (typeof chains)[number]) => {
      let w = t.trunk([0, Math.max(p[1], 1), 0]);
      bones.forEach(
        (bone, k) => (w = blend(w, [[bone, 1]], smooth(at[k][1] + 0.03, at[k][1] - 0.07, p[1]))),
      );
      return w;
    };
    const gap = Math.abs(near[0].turn - turn) / 0.22;
    return blend(one(near[0]), one(near[1]), smooth(0.15, 1, gap) * 0.5);
  };
}

/** A hood resting on her back, its lining in the shade. */
export function hood(t: Tailor, color: string, lining: Tint) {
  const neck = (u: number): V3 =>
    ring(u, 1.116 - 0.018 * Math.cos(u * TAU), 0.046 + 0.004 * Math.cos(u * TAU));
  t.add(hoop(neck, (u) => 0.0115 + 0.009 * smooth(0.2, 0.45, fromFront(u)), 32, 8, rgb(color)));
  t.add(
    sheet(
      18,
      10,
      (u, v) => {
        const [a, b] = [u * TAU, v * Math.PI];
        // An egg with its top pushed in.
        const dent = 0.03 * Math.exp(-((v / 0.3) ** 2)) * (0.6 + 0.4 * Math.cos(a));
        const x = Math.sin(a) * Math.sin(b) ** 0.8;
        const inside = v < 0.2;
        return {
          p: [
            x * 0.078 * (1 - 0.35 * v),
            1.088 + 0.046 * Math.cos(b) - dent - 0.03 * v,
            -0.062 + Math.cos(a) * Math.sin(b) * 0.036 - 0.008 * x * x,
          ],
          color: inside ? tint(lining, v, u) : rgb(color),
          light: inside ? 0.3 : 1,
        };
      },
      { wrap: true },
    ),
  );
}

/** A band laid flat on the trunk through some places: lapels, sashes, ribbons across the chest. */
export function lapel(
  t: Tailor,
  o: Piecework & { through: [turn: number, y: number][]; width: number; offset?: number },
) {
  const line = new Path(o.through.map(([turn, y]) => t.around(turn, y, o.offset ?? 0.009)));
  const m = sheet(2, o.rows ?? 14, (u, v) => {
    const p = line.at(v);
    const side = unit(cross(outward(p), line.tangent(v)));
    return {
      p: add(p, mul(side, (u - 0.5) * o.width)),
      uv: t.cloth.uv(o.fabric, v * (o.repeat ?? 1), u),
      color: tint(o.color, u, v),
    };
  });
  t.add(m, o.weights ?? t.trunk, true);
}
