/*
 * Feeds JSON texts to `hotfixCop` and checks what reaches the shared `cop_db`, and through it
 * which content is open. `cop_db` is one object for all tests, so its first values go back after
 * each.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { cop_db, hotfixCop } from './cop_db.ts';
import { Logger } from './Logger.ts';
import { mgrGameResVersion } from './mgrGameResVersion.ts';

/**
 * A shallow copy: its lists are those of `cop_db`, so this restores values only while lists are
 * replaced and not changed in place.
 */
const defaults = { ...cop_db };
const warn = vi.spyOn(Logger, 'warn').mockImplementation(() => {});
const error = vi.spyOn(Logger, 'error').mockImplementation(() => {});

beforeEach(() => void vi.clearAllMocks());
afterEach(() => void Object.assign(cop_db, defaults));

// The kind of the present value decides how a remote one is read: 'abc' becomes 0 for a number,
// and a single 10 becomes a list.
test.each([
  { key: 'ad_inst_cd', remote: '2.5', value: 2.5 },
  { key: 'ad_inst_cd', remote: 'abc', value: 0 },
  { key: 'isPayEnabled', remote: 'FALSE', value: false },
  { key: 'isPayEnabled', remote: 0, value: false },
  { key: 'isPayEnabled', remote: '', value: false },
  { key: 'isPayEnabled', remote: 'no', value: true },
  { key: 'isPayEnabled', remote: null, value: true },
  { key: 's_kefu_text', remote: 12, value: '12' },
  { key: 'game_res_version', remote: '0;1;5', value: [0, 1, 5] },
  { key: 'game_res_version', remote: 10, value: [10] },
  { key: 'game_res_version', remote: '', value: [] },
  { key: 'activity_list_version2', remote: '3;x;7', value: [3, undefined, 7] },
] as const)('$key takes $remote as $value', ({ key, remote, value }) => {
  expect(hotfixCop(JSON.stringify({ [key]: remote, unknown: 1 }))).toHaveProperty('unknown');
  expect(cop_db[key]).toEqual(value);
  expect(cop_db).not.toHaveProperty('unknown');
});

test('a list that was empty is taken for numbers, with a warning', () => {
  hotfixCop('{"activity_list": "9", "ad_h5": "9"}');
  expect(warn).toHaveBeenCalledOnce();
});

// The last two are valid JSON, but no objects.
test.each(['{"ad_inst_cd": ', '', 'null', '5'])('the text "%s" changes nothing', (text) => {
  expect(hotfixCop(text)).toBeUndefined();
  expect(error).toHaveBeenCalledOnce();
  expect(cop_db).toEqual(defaults);
});

test('content waits until its version is opened from afar', () => {
  expect([0, 1, 2].map((version) => mgrGameResVersion.isGameResOpened(version))).toEqual([
    true,
    true,
    false,
  ]);
  // The remote list replaces the old one as a whole and is no lower limit, so version 0 closes.
  hotfixCop('{"game_res_version": "2"}');
  expect(mgrGameResVersion.isGameResOpened(0)).toBe(false);
  expect(mgrGameResVersion.isGameResOpened(2)).toBe(true);
});
