import { Clock } from '../../engine/Clock.ts';
import { CVSDK } from '../CVSDK.ts';

/** From 0 up to 1; or a whole number from 1 to `a`, or from `a` to `b`. */
export function random(a?: number, b?: number) {
  if (a === undefined) return Clock.random();
  const [low, high] = b === undefined ? [1, a] : [a, b];
  return Math.floor(Clock.random() * (high - low + 1)) + low;
}

export function clampf(value: number, low: number, high: number) {
  return Math.max(low, Math.min(high, value));
}

/** Moves a value from the scale a…b, where it is kept, to the scale c…d. */
export function scaleInRange(value: number, a: number, b: number, c: number, d: number) {
  if (a === b) return c;
  const kept = clampf(value, Math.min(a, b), Math.max(a, b));
  return c + ((kept - a) / (b - a)) * (d - c);
}

/** Draws one of the rows. The higher its number in that field, the likelier. */
export function calcWheelTarget<Row extends object>(rows: Row[], field: keyof Row & string) {
  const weights = rows.map((row) => parseInt(String(row[field]), 10));
  if (weights.some(Number.isNaN)) {
    CVSDK.console.warn(`Tools.calcWheelTarget weight field not found! key=[${field}]`);
    return null;
  }
  let rest = random(sumNumberArray(weights));
  return rows.find((_, index) => (rest -= weights[index]) <= 0 && weights[index] > 0) ?? null;
}

export function getRandomValueInArray<Value>(list: Value[]): Value | null {
  return Array.isArray(list) ? list[random(list.length) - 1] : null;
}

export function sumNumberArray(list: number[]) {
  if (!Array.isArray(list)) return 0;
  return list.reduce((sum, value) => sum + (Number.isNaN(value) ? 0 : value), 0);
}
