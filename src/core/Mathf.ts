import { Clock } from '../engine/Clock.ts';
import { ease } from '../engine/ease.ts';
import { Point, Rectangle, Vector3 } from '../engine/nodes.ts';

interface Place {
  x: number;
  y: number;
}

interface Place3D extends Place {
  z: number;
}

/** Until when each bounce of a falling ball lasts, and its middle and height. */
const BOUNCES = [
  { end: 1 / 2.75, middle: 0, height: 0 },
  { end: 2 / 2.75, middle: 1.5 / 2.75, height: 0.75 },
  { end: 2.5 / 2.75, middle: 2.25 / 2.75, height: 0.9375 },
  { end: Infinity, middle: 2.625 / 2.75, height: 0.984375 },
];

/** Numbers, and the game's luck. */
export const Mathf = {
  PI: Math.PI,
  Deg2Rad: Math.PI / 180,
  Rad2Deg: 180 / Math.PI,
  /** Numbers that are nearer to each other count as the same. */
  EPSILON: 0.000001,
  roundPower10Double: Array.from({ length: 16 }, (_, decimals) => 10 ** decimals),
  VEC3_UP: new Vector3(0, 1, 0),
  /** For a moment's work: the next function that is called may write over them. */
  TEMP_POINT: new Point(),
  TEMP_POINTS: Array.from({ length: 4 }, () => new Point()),
  TempRect: new Rectangle(),
  TEMP_VEC3: new Vector3(),
  TEMP_VEC3S: Array.from({ length: 4 }, () => new Vector3()),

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

  trueOrFalse: () => Mathf.random() > 0.5,

  /** Most draws are near the mean, two thirds of them within the deviation. */
  nextGaussian: (mean: number, deviation: number) =>
    mean + deviation * Mathf.uniform2NormalDistribution(),

  uniform2NormalDistribution: () =>
    Array.from({ length: 12 }, () => Mathf.random()).reduce((sum, draw) => sum + draw, -6),

  circleRandom: (...weights: number[]) => Mathf.arrCircleRandom(weights),

  /** Draws a place in the list: the larger its weight, the likelier. −1 if nothing has any. */
  arrCircleRandom(weights: readonly number[]) {
    const total = weights.reduce((sum, weight) => sum + weight, 0);
    let left = total > 0 ? Mathf.random(total) : Infinity;
    return weights.findIndex((weight) => (left -= weight) <= 0);
  },

  /** The numbers from 0 on, mixed unless you say otherwise. @public */
  makeArray(length: number, shuffled = true) {
    const numbers = Array.from({ length }, (_, i) => i);
    return shuffled ? Mathf.shuffle(numbers) : numbers;
  },

  /** @public */
  randomFromArray<Item>(list: Item[] = [], remove = false): Item | undefined {
    const place = Mathf.random(0, list.length - 1);
    return remove ? list.splice(place, 1)[0] : list[place];
  },

  /** So many different ones. With `inPlace` the list loses them. */
  randomArrFromArray<Item>(list: Item[] = [], count: number, inPlace = false): Item[] {
    const left = inPlace ? list : [...list];
    const drawn: Item[] = [];
    while (drawn.length < count && left.length) {
      drawn.push(...left.splice(Mathf.random(0, left.length - 1), 1));
    }
    return drawn;
  },

  /** Mixes the list itself, and gives it back. */
  shuffle<Item>(list: Item[]) {
    for (let i = list.length - 1; i > 0; i--) Mathf.swap(list, i, Mathf.random(0, i));
    return list;
  },

  swap(list: unknown[], i: number, j: number) {
    [list[i], list[j]] = [list[j], list[i]];
  },

  /** The first place of the smallest number, −1 in an empty list. */
  minIndex: (list: readonly number[]) => list.indexOf(Math.min(...list)),

  log: (value: number, base = 10) => Math.log(value) / Math.log(base),

  /** One less than its digits before the point. */
  getDigits: (value: number) => Math.trunc(Math.log10(value)),

  /** 0 counts as above zero. */
  sign: (value: number) => (value >= 0 ? 1 : -1),

  fuzzyEquals: (a: number, b: number) => Math.abs(a - b) < Mathf.EPSILON,

  /** How much to scale a box so that it just fits into another one. */
  getFitScale: (width: number, height: number, maxWidth: number, maxHeight: number) =>
    Math.min(maxWidth / width, maxHeight / height),

  /** Begins anew at `from` whenever it would reach `to`. With one bound it begins at 0. */
  loop(value: number, from: number, to?: number): number {
    if (to === undefined) return Mathf.loop(value, 0, from);
    return value < from ? from : from + ((value - from) % (to - from));
  },

  /** Goes to and fro between the two. With one bound it begins at 0. */
  pingPong(value: number, from: number, to?: number): number {
    if (to === undefined) return Mathf.pingPong(value, 0, from);
    const length = to - from;
    const way = Mathf.loop(value - from, 2 * length);
    return way <= length ? from + way : to + length - way;
  },

  clamp(value: number, min: number, max: number) {
    if (value < min) return min;
    return value > max ? max : value;
  },

  clamp01: (value: number) => Mathf.clamp(value, 0, 1),

  /** Halves are rounded up. */
  round(value: number, decimals = 0) {
    const scale = Mathf.roundPower10Double[decimals];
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

  distance: (a: Place, b: Place) => Math.hypot(a.x - b.x, a.y - b.y),

  distanceSqr: (a: Place, b: Place) => Mathf.distanceSqr2(a.x - b.x, a.y - b.y),

  distance2: (x: number, y: number) => Math.hypot(x, y),

  distanceSqr2: (x: number, y: number) => x * x + y * y,

  /** In radians. Without a direction there is no angle, which counts as 0. @public */
  calcAngleA2B(a?: Place3D, b?: Place3D) {
    if (!a || !b) return 0;
    const lengths = Math.hypot(a.x, a.y, a.z) * Math.hypot(b.x, b.y, b.z);
    if (lengths === 0) return 0;
    // Rounding may lift the cosine of equal directions above 1, where there is no angle.
    return Math.acos(Mathf.clamp((a.x * b.x + a.y * b.y + a.z * b.z) / lengths, -1, 1));
  },

  /** How far the third point is from the line through the other two. */
  point2line(a: Place3D, b: Place3D, c: Place3D) {
    const [along, across] = [b, c].map(({ x, y, z }) => new Vector3(x - a.x, y - a.y, z - a.z));
    return across.cross(along).length() / along.length();
  },

  /** Motions from 0 to 1. */
  easeInLogic: ease.sineIn,
  easeOutLogic: ease.sineOut,
  easeInOutLogic: (part: number) => part - Math.sin(2 * Math.PI * part) / (2 * Math.PI),
  /** @public */
  bounceLogic(part: number) {
    const { middle, height } = BOUNCES.find(({ end }) => part < end) ?? BOUNCES[3];
    return 7.5625 * (part - middle) ** 2 + height;
  },
};
