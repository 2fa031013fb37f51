import { Clock } from '../engine/Clock.ts';

interface Point {
  x: number;
  y: number;
}

interface Point3D extends Point {
  z: number;
}

/** Numbers, and the game's luck. */
export const Mathf = {
  PI: Math.PI,

  /**
   * Without bounds a fraction from 0 up to, but not including, 1; with one a whole number from 1 to it;
   * with two one from the first to the second. All come equally often, except in ranges that reach below
   * zero: numbers are cut towards it, so that 0 comes twice as often and the lowest almost never.
   */
  random(from?: number, to?: number): number {
    if (from === undefined) return Clock.random();
    if (to === undefined) return Mathf.random(1, from);
    // Adding 0 turns the −0 of a cut fraction into 0.
    return Math.trunc(Clock.random() * (to - from + 1) + from) + 0;
  },

  /** −1 or 1. */
  randomPlusOrMinus: () => (Mathf.random(2) === 1 ? -1 : 1),

  /** True in so many of a hundred cases. */
  randomEnable: (percent: number) => Mathf.random(100) <= percent,

  clamp(value: number, min: number, max: number) {
    if (value < min) return min;
    return value > max ? max : value;
  },

  clamp01: (value: number) => Mathf.clamp(value, 0, 1),

  /** Halves are rounded up. */
  round(value: number, decimals = 0) {
    const scale = 10 ** decimals;
    return Math.round(value * scale) / scale;
  },

  /** From `from` to `to`, and never beyond. */
  lerp: (from: number, to: number, part: number) => from + (to - from) * Mathf.clamp01(part),

  lerpOr: (from: number, to: number, part: number) => Mathf.lerp(from, to, part),

  /** How far a value has come on its way from one number to another, as a part of 1. */
  inverseLerp: (from: number, to: number, value: number) =>
    from === to ? 0 : Mathf.clamp01((value - from) / (to - from)),

  /** What is to one range as the value is to another. */
  lerpFromInverseLerp: (
    from: number,
    to: number,
    valueFrom: number,
    valueTo: number,
    value: number,
  ) => Mathf.lerp(from, to, Mathf.inverseLerp(valueFrom, valueTo, value)),

  distance: (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y),

  distance2: (x: number, y: number) => Math.hypot(x, y),

  distanceSqr2: (x: number, y: number) => x * x + y * y,

  /** In radians. Without a direction there is no angle, which counts as 0. */
  calcAngleA2B(a?: Point3D, b?: Point3D) {
    if (!a || !b) return 0;
    const lengths = Math.hypot(a.x, a.y, a.z) * Math.hypot(b.x, b.y, b.z);
    if (lengths === 0) return 0;
    // Rounding may lift the cosine of equal directions above 1, where there is no angle.
    return Math.acos(Mathf.clamp((a.x * b.x + a.y * b.y + a.z * b.z) / lengths, -1, 1));
  },
};
