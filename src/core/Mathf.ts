import { Clock } from '../engine/Clock.ts';

/** Numbers, and the game's luck. */
export const Mathf = {
  /**
   * Without bounds a fraction from 0 up to, but not including, 1; with one a whole number from 1 to it;
   * with two from the first to the second. All are equally likely, except in ranges that reach below
   * zero: there 0 comes twice as often, and the lowest number almost never.
   */
  random(from?: number, to?: number): number {
    if (from === undefined) return Clock.random();
    if (to === undefined) return Mathf.random(1, from);
    // Adding 0 makes a 0 of the −0 that `trunc` finds below zero.
    return Math.trunc(Clock.random() * (to - from + 1) + from) + 0;
  },

  /** −1 or 1. */
  randomPlusOrMinus: () => (Mathf.random(2) === 1 ? -1 : 1),

  /** Happens in so many of a hundred cases. */
  randomEnable: (percent: number) => Mathf.random(100) <= percent,

  clamp: (value: number, min: number, max: number) =>
    value < min ? min : value > max ? max : value,

  clamp01: (value: number) => Mathf.clamp(value, 0, 1),

  lerp: (from: number, to: number, part: number) => from + (to - from) * Mathf.clamp01(part),
};
