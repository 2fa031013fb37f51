/*
 * Compares the small helpers for texts, lists, tables, draws and packed data with worked results.
 * Many cases are tables whose rows call `Tools` while the tests are being collected, so a helper
 * that throws there fails the whole file and not one case. Spies are put on `Clock.random` and
 * `Logger.error` within single tests, and a hook takes them off again.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { Clock } from '../engine/Clock.ts';
import { Logger } from './Logger.ts';
import { Tools } from './Tools.ts';

/** As other programs have it. */
const MD5_OF_FLOWERS = 'd0f8010432edb63f5a904d07c362b617';
const TYPES = ['array', 'null', 'regExp', 'date', undefined];

afterEach(() => vi.restoreAllMocks());

describe('Times and numbers as texts', () => {
  // Dates are built from local parts, with months counted from 0, so the expected texts hold in
  // any time zone. `formatTime` rounds up (59.2 gives 01:00) while `_formatTime` cuts (3725.9 ends
  // in 05). Big numbers change their unit only above 10000, and beyond the last unit the figure
  // just grows. In `%04d` the sign takes one of the four places: -12 becomes -012.
  test.each([
    [Tools.formatTime(59.2), '01:00'],
    [Tools.formatTime(3600), '1:00:00'],
    [Tools.formatTime(360000), '100:00:00'],
    [Tools.formatTime(-3), '00:00'],
    [Tools.formatDate(new Date(2021, 2, 7).getTime()), '2021-3-7'],
    [Tools._formatTime(3725.9, '%H:%M:%S'), '01:02:05'],
    [Tools._formatTime(3725.9, '%h-%m-%s'), '1-2-5'],
    [Tools.formatFullTime(new Date(2021, 2, 7, 9, 5).getTime()), '2021-03-07 09:05:00'],
    [Tools.getPath('res/icon/rose.png'), 'res/icon/'],
    [Tools.getPath('/rose.png'), ';;'],
    [Tools.getMd5(''), 'd41d8cd98f00b204e9800998ecf8427e'],
    [Tools.getMd5('花'.repeat(40)), MD5_OF_FLOWERS],
    [Tools._dump([5, 'a']), '    0 => 5\n    1 => "a"\n'],
    [Tools._dump({ a: { b: null } }), "    'a' ...\n        'b' ...\n"],
    [Tools._dump(7), '===>7<===(number)'],
    [Tools.getBigNumberStr(12.5), '12.5'],
    [Tools.getBigNumberStr(10000), '10000'],
    [Tools.getBigNumberStr(10001), '1.0万'],
    [Tools.getBigNumberStr(123000000), '1.2亿'],
    [Tools.getBigNumberStr(1500, 3), '1.5K'],
    [Tools.getBigNumberStr(1e60), `${(1e16).toFixed(1)}载`],
    [Tools.format('第%d关：%s %%', 3.7, '花'), '第3关：花 %'],
    [
      Tools.format('%02x%02X|%+d|%-4d|%04d|%.2f|%5s', 255, 10, 5, 7, -12, -0.5, 'ab'),
      'ff0A|+5|7   |-012|-0.50|   ab',
    ],
  ])('%s', (text, expected) => expect(text).toBe(expected));

  test('Days end at midnight', () => {
    // In seconds, as `isOneDay` takes them. 86000 seconds earlier is 00:06:39 of the same day,
    // while one second later is already the next.
    const night = new Date(2021, 2, 7, 23, 59, 59).getTime() / 1000;
    expect([Tools.isOneDay(night, night - 86000), Tools.isOneDay(night, night + 1)]).toEqual([
      true,
      false,
    ]);
    expect(Tools.isOneDay(night, undefined)).toBe(false);
  });
});

// `utf8Len` counts bytes: 3 for the flower and 1 for each of the other three. `bitSub` clears a
// bit and does not subtract, so 3 without 4 stays 3. Among equal values `getMaxIndex` takes the
// first.
test.each([
  ['splitToInt', Tools.splitToInt('1;x;3.7', ';'), [1, undefined, 3]],
  ['utf8Len', Tools.utf8Len('花^ab'), 6],
  ['bitSub', [Tools.bitSub(7, 4), Tools.bitSub(3, 4)], [3, 3]],
  [
    'getMidnightTime',
    Tools.formatFullTime(Tools.getMidnightTime(1.6e9) * 1000).slice(11),
    '00:00:00',
  ],
  ['getType', [[], null, /a/, new Date(), new Map()].map(Tools.getType), TYPES],
  ['getMax', [Tools.getMax([3, 9]), Tools.getMax([])], [9, -Number.MAX_VALUE]],
  ['getMaxIndex', [Tools.getMaxIndex([3, 9, 9]), Tools.getMaxIndex([])], [1, -1]],
  ['serializeObject', Tools.serializeObject({ a: [1] }), '{"a":[1]}'],
])('%s', (_, result, expected) => expect(result).toEqual(expected));

test('What changes lists and objects changes them in place', () => {
  const list = [1, 2, 3, 4];
  // Puts 8 and 9 at the front, giving 8, 9, 3, 4. The swap makes it 4, 9, 3, 8, and the merge
  // appends 5.
  Tools.arrayCopy([7, 8, 9], 1, list, 0, 2);
  Tools.swap(list, 0, 3);
  Tools.mergeArray([5], list);
  expect(list).toEqual([4, 9, 3, 8, 5]);
  expect(() => Tools.arrayCopy([7], 0, list, 5, 1)).toThrow('arrayCopy: dest out of bound');
  const mixed = Tools.randomArray(list);
  expect([mixed.sort(), list]).toEqual([[3, 4, 5, 8, 9], []]);
  const table = { a: 0, b: null };
  Tools.clearNullValue(table);
  Tools.deserializeObject('{"c":1}', table);
  expect(table).toEqual({ a: 0, c: 1 });
});

test('Values are read from texts, or there is a fallback', () => {
  // The arrow keeps the index of `map` away from the second parameter, where it would replace the
  // fallback 7.
  expect([' 12px', 'x', undefined].map((text) => Tools.safeParseInt(text, 7))).toEqual([12, 7, 7]);
  expect(['FALSE', '0', '', undefined, 0, 'no', 1].map(Tools.safeParseBool)).toEqual([
    false,
    false,
    false,
    false,
    false,
    true,
    true,
  ]);
  expect(Tools.splitToNumber('1;x;.5', ';')).toEqual([1, undefined, 0.5]);
  expect(Tools.splitToNumber('', ';')).toEqual([]);
});

describe('Lists and tables', () => {
  test('forEachMap goes from the lowest number to the names, past gaps, until told to stop', () => {
    const walk = (last?: string) => {
      const keys: string[] = [];
      // JavaScript lists whole-number keys first and in rising order, however they were written:
      // 2, 10, then `name`. Key 3 holds undefined and is passed over. Returning true ends the
      // walk, after that key was visited.
      Tools.forEachMap({ 10: 1, name: 0, 2: 1, 3: undefined }, (key) => {
        keys.push(key);
        return key === last;
      });
      return keys;
    };
    expect([walk(), walk('2')]).toEqual([['2', '10', 'name'], ['2']]);
  });

  test('deepCopy shares nothing with the original', () => {
    const original = { rows: [{ id: 1 }], empty: null, name: 'a' };
    const copy = Tools.deepCopy(original);
    expect(copy).toEqual(original);
    expect(copy.rows[0]).not.toBe(original.rows[0]);
  });

  // The comparison goes one way: whatever the first value has must be in the second, which may
  // hold more. Swapping the arguments can therefore change the answer.
  test.each([
    [[1, 2], [1, 2, 3], true],
    [[1, 2, 3], [1, 2], false],
    [{ a: [{ b: 1 }] }, { a: [{ b: 1 }], c: 2 }, true],
    [{ a: 1 }, { a: '1' }, false],
    [{}, [], false],
    [Number.NaN, Number.NaN, false],
  ])('equal(%j, %j) is %s', (a, b, expected) => expect(Tools.equal(a, b)).toBe(expected));

  test('sortArrayByField sorts a copy by one field after the other', () => {
    const rows = [
      { id: 1, used: 0, time: 5 },
      { id: 2, used: 2, time: 1 },
      { id: 3, used: 0, time: 9 },
      { id: 4, used: 0, time: 5 },
    ];
    const idsBy = (...fields: Parameters<typeof Tools.sortArrayByField<(typeof rows)[0]>>[1][]) =>
      Tools.sortArrayByField(rows, fields.flat()).map(({ id }) => id);
    // A minus sorts downwards. Row 2 leads by `used`, row 3 follows by `time`, and the equal rows
    // 1 and 4 keep their order.
    expect(idsBy('-used', '-time')).toEqual([2, 3, 1, 4]);
    expect(idsBy('time')).toEqual([2, 1, 4, 3]);
    expect(rows[0].id).toBe(1);
  });

  test('Gaps count for the length of a list only', () => {
    const table = { a: 0, b: undefined, c: 'c' };
    expect([
      Tools.getObjSize(table),
      Tools.objLength(table),
      Tools.getObjSize([undefined, 1]),
    ]).toEqual([2, 1, 2]);
    expect([Tools.getObjSize(undefined), Tools.objLength(undefined)]).toEqual([0, 0]);
  });
});

describe('Draws', () => {
  test('Each comes once, until none is left', () => {
    const list = [1, 2, 3];
    expect(Tools.randomGotArrayDatas(list, 5).sort()).toEqual([1, 2, 3]);
    // `extractOne` takes its pick out of the list, so the fourth call finds nothing. That three
    // were still there shows that `randomGotArrayDatas` left the list whole.
    const drawn = [1, 2, 3, 4].map(() => Tools.extractOne(list));
    expect([drawn.sort(), list]).toEqual([[1, 2, 3, undefined], []]);
    expect([
      Tools.randomOne(list),
      Tools.randomOne(undefined),
      Tools.randomGotArrayDatas([1], 0),
    ]).toEqual([undefined, undefined, []]);
  });

  test.each([
    [0, 'b'],
    [0.3, 'b'],
    [0.31, 'd'],
    [0.999, 'd'],
  ])('With a draw of %d, the weights choose %s', (draw, name) => {
    // The weights add up to 10, so a draw of 0.3 means 3, which still belongs to `b`, and 0.31
    // means 3.1 and falls to `d`. A weight of 0 is not chosen even by a draw of 0.
    vi.spyOn(Clock, 'random').mockReturnValue(draw);
    const rows = {
      1: { name: 'a', weight: 0 },
      2: { name: 'b', weight: 3 },
      4: { name: 'd', weight: 7 },
    };
    expect(Tools.RoundTableProbability(rows, 'weight')?.name).toBe(name);
  });
});

describe('Packed data', () => {
  const text = '花仙子 🌸\r\n'.repeat(500);

  test('It is smaller, and the same again when unpacked', () => {
    const bytes = new TextEncoder().encode(text);
    expect(Tools.decompress(Tools.compress(text))).toBe(text);
    // One line of the text takes 16 bytes in UTF-8, 8000 for all 500, so at most 400 characters
    // before the padding prove that it shrank.
    expect(Tools.compressToBase64(text)).toMatch(/^[\w+/]{50,400}=*$/);
    expect(Tools.decompressFromBase64(Tools.compressToBase64(text))).toBe(text);
    expect(Tools.decompressArr(Tools.compressArr(bytes))).toEqual(bytes);
    expect(Tools.decompressArrToStr(Tools.compressArr(bytes))).toBe(text);
  });

  test('Damaged data is told and gives nothing', () => {
    vi.spyOn(Logger, 'error').mockReturnValue();
    expect(Tools.decompress('no gzip')).toBeUndefined();
    // Valid data cut to its first 8 bytes, as against a text that was never packed. Both give
    // undefined instead of throwing.
    expect(Tools.decompressArr(Tools.compressArr(new Uint8Array(900)).slice(0, 8))).toBeUndefined();
    expect(Logger.error).toHaveBeenCalledTimes(2);
  });
});
