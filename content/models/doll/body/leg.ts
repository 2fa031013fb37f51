// Legs and feet. A leg is a stack of hand-drawn cuts: soft thigh, knee cap, calf, slim ankle.

import { type V3, add, clamp, lerp, mul, profile, smooth, sub } from '../base/math.ts';
import type { Build } from './skeleton.ts';
import { limb, melt } from '../base/soft.ts';

// Heights: 0 = hip, 1 = knee, 2 = ankle.
const inner = profile([
  0, 0.0505, 0.22, 0.0512, 0.55, 0.0425, 0.84, 0.0305, 1, 0.0288, 1.1, 0.0282, 1.36, 0.0368, 1.68,
  0.0228, 1.88, 0.0152, 2, 0.0162,
]);
const outer = profile([
  0, 0.0545, 0.24, 0.0565, 0.58, 0.0452, 0.84, 0.0305, 1, 0.028, 1.1, 0.0298, 1.3, 0.0412, 1.66,
  0.0238, 1.88, 0.015, 2, 0.016,
]);
const front = profile([
  0, 0.0505, 0.3, 0.0545, 0.6, 0.0465, 0.86, 0.0338, 0.97, 0.035, 1.08, 0.0296, 1.3, 0.0272, 1.66,
  0.0198, 1.9, 0.0165, 2, 0.018,
]);
const back = profile([
  0, 0.059, 0.25, 0.055, 0.6, 0.0412, 0.88, 0.0292, 1, 0.0284, 1.12, 0.0325, 1.34, 0.0478, 1.62,
  0.0312, 1.88, 0.0172, 2, 0.0185,
]);
/** The short legs of fairies taper with hardly any knee and calf. */
const plain = profile([0, 0.05, 1, 0.038, 2, 0.026]);
/** The middle of the leg sways: thigh forward, calf back. */
const sway = profile([0, 0, 0.4, 0.009, 0.95, 0.004, 1.35, -0.009, 1.8, -0.004, 2, 0]);

/** Points down the middle of one leg. */
export function legLine(b: Build, s: number): V3[] {
  return [0, 0.5, 1, 1.35, 2].map((k) => legMiddle(b, s, k));
}

function legMiddle(b: Build, s: number, k: number): V3 {
  const [from, to] = k < 1 ? [b.hip, b.knee] : [b.knee, b.ankle];
  const t = k < 1 ? k : k - 1;
  return [
    lerp(from[0], to[0], t) * s,
    lerp(from[1], to[1], t),
    lerp(from[2], to[2], t) + sway(k) * b.girth,
  ];
}

export function legField(b: Build, p: V3, s: number): number {
  const y = p[1];
  const k =
    y > b.knee[1]
      ? (b.hip[1] - y) / (b.hip[1] - b.knee[1])
      : 1 + (b.knee[1] - y) / (b.knee[1] - b.ankle[1]);
  const c = legMiddle(b, s, clamp(k, 0, 2));
  const x = (p[0] - c[0]) * s;
  const z = p[2] - c[2];
  const slender = clamp((b.hip[1] - b.ankle[1]) / (0.7 * b.girth)) ** 2;
  const [w, d] = [x > 0 ? outer(k) : inner(k), z > 0 ? front(k) : back(k)].map(
    (r) => lerp(plain(k), r, slender) * b.girth,
  );
  const side = (Math.hypot(x / w, z / d) - 1) * Math.min(w, d);
  return Math.max(side, y - b.hip[1] - 0.02, b.ankle[1] - 0.02 - y);
}

/** A slim foot with a high instep, flat on the floor. */
export function footField(b: Build, p: V3, s: number): number {
  const g = b.girth;
  const x = b.ankle[0] * s;
  const toe = b.toe[0] * s;
  const ankle: V3 = [x, b.ankle[1] * 0.95, b.ankle[2] - 0.001];
  const instep = limb(
    p,
    [ankle, [x, 0.04 * g, b.ankle[2] + 0.024 * g], [toe, 0.0185 * g, b.toe[2] - 0.008 * g]],
    (t) => lerp(0.0188, 0.0142, t) * g,
  );
  const heel = limb(
    p,
    [
      [x, 0.034 * g, b.ankle[2] - 0.012 * g],
      [x, 0.0178 * g, b.ankle[2] - 0.016 * g],
    ],
    () => 0.0158 * g,
  );
  const sole = limb(
    p,
    [
      [x, 0.017 * g, b.ankle[2] - 0.012 * g],
      [x + 0.002 * s, 0.021 * g, b.ankle[2] + 0.025 * g],
      [toe, 0.0162 * g, b.toe[2] - 0.004 * g],
      [toe - 0.003 * s, 0.0112 * g, b.toe[2] + 0.033 * g],
    ],
    (t) => (t < 0.35 ? 0.0155 : lerp(0.0182, 0.0112, smooth(0.6, 1, t))) * g,
  );
  return Math.max(melt(melt(instep, heel, 0.014 * g), sole, 0.014 * g), 0.0005 - p[1]);
}

/** The line inside the foot, from heel to toes. */
export const footLine = (b: Build, s: number): V3[] => [
  [b.ankle[0] * s, 0.02 * b.girth, b.ankle[2] - 0.031 * b.girth],
  [b.ankle[0] * s, 0.021 * b.girth, b.ankle[2]],
  [b.toe[0] * s, 0.0165 * b.girth, b.toe[2]],
  [(b.toe[0] - 0.003) * s, 0.0115 * b.girth, b.toe[2] + 0.0425 * b.girth],
];

/**
 * A heel bends the foot: everything behind the ball turns up. Shoes are modelled as they look
 * when worn and then laid flat again, because the skeleton rests with flat feet.
 */
export class Arch {
  /** How far the ball of the foot sinks while the ankle stays where it is. */
  readonly drop: number;

  constructor(
    private b: Build,
    readonly degrees: number,
  ) {
    const from = sub(b.toe, b.ankle);
    this.drop = from[1] - this.turn(from, 1)[1];
  }

  private turn(v: V3, way: number): V3 {
    const a = ((this.degrees * Math.PI) / 180) * way;
    return [v[0], v[1] * Math.cos(a) - v[2] * Math.sin(a), v[1] * Math.sin(a) + v[2] * Math.cos(a)];
  }

  /** Share of the toes, as the skeleton's own weights have it. */
  toes = (p: V3) => smooth(this.b.toe[2] - 0.014, this.b.toe[2] + 0.014, p[2]);

  /** From the flat foot to the bent one, with the ball of the foot left in place. */
  bend = (p: V3): V3 => {
    if (!this.degrees) return p;
    const at: V3 = [p[0], this.b.toe[1], this.b.toe[2]];
    const up = add(at, this.turn(sub(p, at), 1));
    const k = this.toes(p);
    return [p[0], lerp(up[1], p[1], k), lerp(up[2], p[2], k)];
  };

  flat = (q: V3): V3 => {
    if (!this.degrees) return q;
    const at: V3 = [q[0], this.b.toe[1], this.b.toe[2]];
    let p = q[2] > this.b.toe[2] ? q : add(at, this.turn(sub(q, at), -1));
    // Where toes and foot share the work, a few steps close in on the answer.
    for (let i = 0; i < 12; i++) p = add(p, mul(sub(q, this.bend(p)), 0.7));
    return p;
  };
}
