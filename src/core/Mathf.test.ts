/*
 * Checks the numbers of `Mathf` and, at the end, what `Logger` tells. Where luck matters,
 * `Clock.random` is replaced by fixed fractions, so that each draw can be worked out by hand; the
 * mixing test leaves it real and checks only what holds for every draw.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Clock } from '../engine/Clock.ts';
import { Logger } from './Logger.ts';
import { Mathf } from './Mathf.ts';

// Gives `Clock.random` back, or the mixing test would draw with a fixed fraction.
afterEach(() => vi.restoreAllMocks());

// With bounds 1 and 100 the fraction 0.5 gives 0.5 × 100 + 1 = 51, and 0.999 gives 100.9, cut to
// 100. The last row goes beyond 32 bits, where cutting with a bitwise operator would give wrong
// numbers.
test.each([
  { bounds: [], draws: [0, 0.5, 0.999] },
  { bounds: [100], draws: [1, 51, 100] },
  { bounds: [1, 3], draws: [1, 2, 3] },
  { bounds: [0, 9], draws: [0, 5, 9] },
  { bounds: [-10, 10], draws: [-10, 0, 10] },
  { bounds: [0, 4e9], draws: [0, 2e9, 3996000000] },
])('random($bounds) goes from $draws.0 to $draws.2', ({ bounds, draws }) => {
  const luck = vi.spyOn(Clock, 'random');
  const drawn = [0, 0.5, 0.999].map(
    (part) => (luck.mockReturnValue(part), Mathf.random(...bounds)),
  );
  expect(drawn).toEqual(draws);
});

// The draw goes from 1 to 100 and is compared with `<=`, so even the lowest is above 0 and the
// highest is within 100.
test('A chance of 0 never comes true, and one of 100 always', () => {
  const luck = vi.spyOn(Clock, 'random');
  for (const part of [0, 0.999]) {
    luck.mockReturnValue(part);
    expect([Mathf.randomEnable(0), Mathf.randomEnable(100)]).toEqual([false, true]);
  }
});

/**
 * Compared with itself, such a vector can give a cosine just above 1, for which `Math.acos` would
 * return NaN.
 */
const parallel = { x: 0.1, y: 0.2, z: 0.3 };
test.each([
  ['round', Mathf.round(1.25, 1), 1.3],
  ['round, below zero', Mathf.round(-2.5), -2],
  ['lerp, beyond its end', Mathf.lerp(2, 4, 3), 4],
  ['lerpFromInverseLerp', Mathf.lerpFromInverseLerp(0, 100, 10, 20, 15), 50],
  ['lerpFromInverseLerp, without a range', Mathf.lerpFromInverseLerp(0, 100, 10, 10, 15), 0],
  ['log', Mathf.log(8, 2), 3],
  ['getDigits', Mathf.getDigits(1234), 3],
  ['getFitScale', Mathf.getFitScale(10, 40, 20, 20), 0.5],
  ['loop', Mathf.loop(370, 360), 10],
  ['loop, from the left', Mathf.loop(-5, 10, 20), 10],
  ['pingPong, on the way', Mathf.pingPong(5, 10), 5],
  ['pingPong, on the way back', Mathf.pingPong(12, 0, 10), 8],
  ['minIndex', Mathf.minIndex([3, 1, 1]), 1],
  ['arrCircleRandom, without weights', Mathf.arrCircleRandom([0, 0]), -1],
  ['point2line', Mathf.point2line(parallel, { x: 9, y: 0.2, z: 0.3 }, { x: 1, y: 4.2, z: 0.3 }), 4],
  ['easeInOutLogic', Mathf.easeInOutLogic(0.5), 0.5],
  ['bounceLogic, at the end', Mathf.bounceLogic(1), 1],
  ['bounceLogic, where it first lands', Mathf.bounceLogic(1 / 2.75), 1],
  ['calcAngleA2B', Mathf.calcAngleA2B({ x: 1, y: 0, z: 0 }, { x: 0, y: 2, z: 0 }), Math.PI / 2],
  ['calcAngleA2B, same direction', Mathf.calcAngleA2B(parallel, parallel), 0],
  ['calcAngleA2B, no direction', Mathf.calcAngleA2B(parallel, { x: 0, y: 0, z: 0 }), 0],
])('%s', (_, result, expected) => expect(result).toBeCloseTo(expected));

// The weights add up to 10, so the fractions draw 1, 3, 4 and 10. Taking off 0 and then 3 brings 1
// and 3 down to 0 or below at place 1; 4 and 10 have something left and end at place 2.
test('What weighs nothing is never drawn, and the rest by its weight', () => {
  const luck = vi.spyOn(Clock, 'random');
  const draws = [0, 0.29, 0.31, 0.999].map(
    (part) => (luck.mockReturnValue(part), Mathf.circleRandom(0, 3, 7)),
  );
  expect(draws).toEqual([1, 1, 2, 2]);
});

test('All that is mixed or drawn comes once', () => {
  const numbers = Mathf.makeArray(6);
  expect(Mathf.randomArrFromArray(numbers, 9).sort()).toEqual([0, 1, 2, 3, 4, 5]);
  // The call before worked on a copy, so all six are still there. These two take five out of the
  // list itself, and the one that remains must complete the set.
  const drawn = [
    ...Mathf.randomArrFromArray(numbers, 4, true),
    Mathf.randomFromArray(numbers, true),
  ];
  expect([...drawn, ...numbers].sort()).toEqual([0, 1, 2, 3, 4, 5]);
});

test('What is above the level of the log is not told', () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  Logger.setLogLevel(1);
  Logger.log('a note');
  // The level belongs to the module and outlives the test, so it has to end at 3, where it began.
  Logger.setLogLevel(3);
  Logger.log('another');
  expect(log.mock.calls).toEqual([['another']]);
});

/**
 * `JSON.stringify` throws on a circle, which leads `getErrorStr` to its plain `String`.
 */
const holdsItself: Record<string, unknown> = {};
holdsItself.self = holdsItself;
test.each([
  [new Error('oops'), /^message:oops stack:Error: oops/],
  ['oops', /^"oops"$/],
  [{ code: 3 }, /^{"code":3}$/],
  [0, /^0$/],
  [undefined, /^undefined$/],
  [holdsItself, /^\[object Object\]$/],
])('Whatever is thrown can be told: %s', (error, text) => {
  expect(Logger.getErrorStr(error)).toMatch(text);
});
