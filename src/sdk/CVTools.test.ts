/*
 * Pins down what the SDK's tools return, mostly as tables of input and expected result. The tools
 * are called through CVTools, which gathers them from several modules. Only the draw depends on
 * chance, and for it Clock.random is replaced by fixed numbers.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Clock } from '../engine/Clock.ts';
import { CVTools } from './CVTools.ts';

/**
 * Kept so that the fixed chances of the draw test don't leak into later tests.
 */
const luck = Clock.random;
afterEach(() => void (Clock.random = luck));

test.each([
  { pattern: '%s-%s', values: [61, 8], text: '61-8' },
  { pattern: '%d', values: ['1'], text: '1' },
  { pattern: '%02d', values: [5], text: '05' },
  { pattern: '%X', values: [255], text: 'FF' },
  { pattern: '%.3s', values: ['abcdef'], text: 'abc' },
  { pattern: '%% %d', values: [5], text: '% 5' },
  { pattern: '%f', values: [-0.5], text: '-0.500000' },
  { pattern: '%.2f', values: [6], text: '6.00' },
  { pattern: '%05d|%5d|%-5d|%+d', values: [-3, -3, -3, 3], text: '-0003|   -3|-3   |+3' },
  { pattern: '%b %o %c', values: [5, 8, 65], text: '101 10 A' },
  { pattern: '%y %.12d', values: [1], text: '%y %.12d' },
  { pattern: '%d-%d', values: [], text: null },
  { pattern: 7, values: [], text: null },
])('format("$pattern", $values) is $text', ({ pattern, values, text }) => {
  // An unknown or malformed placeholder stays in the text as it is. Missing values or a pattern
  // that isn't a text give null.
  expect(CVTools.format(pattern, ...values)).toBe(text);
});

test.each([
  { pattern: 'yyyy-MM-dd HH:mm:ss', text: '2024-03-05 07:08:09' },
  { pattern: 'yy/M/d q SSS', text: '24/3/5 1 012' },
])('$pattern is $text', ({ pattern, text }) => {
  // Months count from 0 in a Date, so 2 is March, which lies in quarter 1.
  expect(CVTools.formatDate(new Date(2024, 2, 5, 7, 8, 9, 12), pattern)).toBe(text);
});

test.each([
  { seconds: 59.5, text: '0:01:00' },
  { seconds: 3661, text: '1:01:01' },
])('$seconds s are $text', ({ seconds, text }) => {
  // 59.5 seconds are rounded up to 60 before they are split, which gives one full minute and not
  // 59 or 60 seconds.
  expect(CVTools.formatTime(seconds, '%h:%M:%S')).toBe(text);
});

test('days and months change at midnight', () => {
  const [late, early] = [new Date(2024, 0, 31, 23, 59), new Date(2024, 1, 1, 0, 1)].map(
    (date) => Number(date) / 1000,
  );
  // The tools take seconds, not milliseconds. late and early are only two minutes apart, yet
  // midnight lies between them.
  expect([CVTools.isOneDay(late, late - 3600), CVTools.isOneDay(late, early)]).toEqual([
    true,
    false,
  ]);
  expect([CVTools.isOneMonth(late, late - 86400), CVTools.isOneMonth(late, early)]).toEqual([
    true,
    false,
  ]);
});

test('ids fit into 22 letters and come back', () => {
  const uuid = CVTools.generateUUID();
  expect(uuid).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
  expect(CVTools.compressUuid(uuid)).toHaveLength(22);
  expect(CVTools.decompressUuid(CVTools.compressUuid(uuid))).toBe(uuid);
  // A text of 21 letters is no compressed id and comes back unchanged.
  expect(CVTools.decompressUuid('a'.repeat(21))).toBe('a'.repeat(21));
});

test.each([
  { a: '1.2', b: '1.2.0', order: 0 },
  { a: '1.10', b: '1.9', order: 1 },
  { a: '1', b: '1.0.1', order: -1 },
  { a: '1.x', b: '1.3', order: 0 },
])('$a against $b is $order', ({ a, b, order }) => {
  // Parts are compared as numbers, so 10 beats 9, and a missing part counts as 0. A part that is
  // no number decides nothing.
  expect(CVTools.compareVersion(a, b)).toBe(order);
});

test('a draw follows the weights', () => {
  const rows = [{ weight: 1 }, { weight: 0 }, { weight: 2 }];
  const drawn = [0, 0.34, 0.99].map((chance) => {
    Clock.random = () => chance;
    // A null result would turn into index 1, the row of weight 0, which is not expected below and
    // so fails the test.
    return rows.indexOf(CVTools.calcWheelTarget(rows, 'weight') ?? rows[1]);
  });
  // The weights add up to 3. A chance of 0.34 gives 1.02, which is past the first row's 1 and
  // skips the empty second row.
  expect(drawn).toEqual([0, 2, 2]);
  expect(CVTools.calcWheelTarget([{ weight: 0 }, { weight: 0 }], 'weight')).toBeNull();

  vi.spyOn(console, 'warn').mockReturnValue();
  expect(CVTools.calcWheelTarget([{ weight: 'heavy' }], 'weight')).toBeNull();
});

test('rows are sorted by the first field on which they differ', () => {
  const rows = [
    { id: 1, level: 1 },
    { id: 2, level: 2 },
    { id: 3, level: 2 },
  ];
  const ids = CVTools.sortArrayByField(rows, ['-level', 'id']).map(({ id }) => id);
  expect(ids).toEqual([2, 3, 1]);
  // The sorted rows are a new array, and the caller's own keeps its order.
  expect(rows[0].id).toBe(1);
});

test('a visit passes over what is empty and ends when told', () => {
  const seen: string[] = [];
  // push returns the new length, so the visitor answers true at the second key, c, and d is not
  // visited.
  CVTools.forEachMap({ a: 1, b: null, c: 3, d: 4 }, (key) => seen.push(key) === 2);
  expect(seen).toEqual(['a', 'c']);
});

test.each([
  { type: 2, seconds: 10, msg: '录屏时间少于15秒' },
  { type: '7', seconds: 301, msg: '录屏时间大于300秒' },
  { type: 1, seconds: 3, msg: '' },
])('a recording of type $type and $seconds s: "$msg"', ({ type, seconds, msg }) => {
  // Types 2 and 7 have limits, and the type may come as a number or a text. Type 1 passes with 3
  // seconds.
  expect(CVTools.recordVideoTimeLimit(type, seconds)).toEqual({ isConform: !msg, msg });
});
