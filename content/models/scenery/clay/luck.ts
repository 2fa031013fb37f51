// One source of luck for all recipes. A place starts it anew, so every build looks the same.

import { type V3, lerp, random, unit } from '../../doll/base/math.ts';

let next = random(1);

export const reseed = (seed: number) => (next = random(seed));

/** 0 to 1. */
export const roll = () => next();
export const between = (low: number, high: number) => lerp(low, high, roll());
export const pick = <T>(list: T[]) => list[Math.floor(roll() * list.length)];
/** Any direction. */
export const wander = (): V3 => unit([roll() - 0.5, roll() - 0.5, roll() - 0.5]);
