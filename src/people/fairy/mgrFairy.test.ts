import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import { cop_db } from '../../core/cop_db.ts';
import { FileRecord } from '../../core/FileRecord.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Clock } from '../../engine/Clock.ts';
import { mgrFairy } from './mgrFairy.ts';

const fairy = (id: number, passWord: number[], more = {}) => {
  const row = { id, passWord, router: 10, gameResVersion: 0, randomWeight: 0 };
  return [id, { ...row, ...more }];
};
const FAIRIES = Object.fromEntries([
  fairy(1, []),
  fairy(2, [1, 2, 3, 4, 5]),
  fairy(3, [1, 2, 3, 4, 5], { randomWeight: 1 }),
  fairy(4, [2, 2, 2, 2]),
  fairy(5, [5, 5, 5, 5, 5], { router: 16, randomWeight: 3 }),
  fairy(6, [4, 4, 4, 4, 4], { gameResVersion: 1, randomWeight: 50 }),
  fairy(7, [3, 3, 3, 3, 3], { gameResVersion: 1 }),
  fairy(8, [1, 1, 1, 1, 1], { gameResVersion: 5 }),
]);
const commit = vi.fn();

beforeEach(() => {
  economy.begin({ fairy_tale_db: FAIRIES });
  mgrFairy.loadRecord();
  commit.mockClear();
  vi.spyOn(BaseFacade.mGoal, 'commit').mockImplementation(commit);
});

test('To the first test always comes the same fairy, and it counts for nothing', () => {
  expect(mgrFairy.getNatalFairy()).toBe(0);
  expect(mgrFairy.randomNatalFairy([1, 2, 3, 4, 5])).toBe(1);
  expect(commit).not.toHaveBeenCalled();
});

test.each([
  { colors: [1, 2, 3, 4, 5], luck: 0, comes: 2, why: 'the first of two with one formula' },
  { colors: [4, 4, 4, 4, 4], luck: 0, comes: 6, why: 'a new one whose formula it is' },
  { colors: [1, 2, 3, 5, 4], luck: 0, comes: 3, why: 'nobody who never comes by luck' },
  { colors: [2, 2, 2, 2, 2], luck: 0.24, comes: 3, why: 'the shy one, one time in four' },
  { colors: [5, 5, 5, 5, 5], luck: 0.26, comes: 5, why: 'the other one, else' },
  { colors: [1, 1, 1, 1, 1], luck: 0.999, comes: 5, why: 'nobody who is not in the valley yet' },
])('To five colours comes $why', ({ colors, luck, comes }) => {
  mgrFairy.setNatalFairy(1);
  commit.mockClear();
  vi.spyOn(Clock, 'random').mockReturnValue(luck);
  expect(mgrFairy.randomNatalFairy(colors)).toBe(comes);
  expect(commit.mock.calls).toEqual([
    [BASE_ACTION_ID.FAIRY_TEST],
    [BASE_ACTION_ID.FAIRY_TEST_SPECIAL_FAIRY, 1, comes, 1],
  ]);
});

test('A fairy is hers once, however often she comes, and stays', () => {
  for (const id of [4, 4, 0, -3, undefined]) mgrFairy.unlockFairyById(id);
  expect(commit.mock.calls).toEqual(Array(2).fill([BASE_ACTION_ID.UNLOCK_FAIRY, 1, 4, 1]));
  commit.mockClear();
  for (const id of [4, 1, 4]) mgrFairy.setNatalFairy(id);
  expect(commit.mock.calls.map(([, amount]) => amount)).toEqual([1, 2, 2]);

  economy.restart();
  mgrFairy.loadRecord();
  expect([mgrFairy.getNatalFairy(), mgrFairy.getUnlockedFairyNum()]).toEqual([4, 1]);
  expect(['4', 1].map((id) => mgrFairy.isFairyUnlocked(id))).toEqual([true, false]);
});

test('A damaged record costs nobody her companion', () => {
  FileRecord.setData('mgrFairy', { unlockedFairyIds: null, natalFairyId: 2, seniorFormulas: 0 });
  mgrFairy.loadRecord();
  mgrFairy.addSeniorProgress();
  mgrFairy.unlockFairyById(2);
  expect([mgrFairy.getNatalFairy(), mgrFairy.getUnlockedFairyNum()]).toEqual([2, 1]);
});

test.each([
  { owned: [1, 4], helpers: 0 },
  { owned: [1, 4, 7], helpers: 1 },
  { owned: [1, 4, 7, 6, 5], helpers: 2 },
])('With $owned.length fairies, $helpers help the companion in the garden', (garden) => {
  for (const id of garden.owned) mgrFairy.unlockFairyById(id);
  mgrFairy.setNatalFairy(1);
  const helpers = new Set(mgrFairy.random2OtherFairy());
  expect(helpers.size).toBe(garden.helpers);
  expect(helpers).not.toContain(1);
});

test('Of the newest fairies the lower one comes first, and three hints show her formula', () => {
  expect([mgrFairy.getCurSeniorFairyId(), mgrFairy.getCurSeniorFairyIdAndUnLock()]).toEqual([6, 6]);
  mgrFairy.unlockFairyById(6);
  expect([mgrFairy.getCurSeniorFairyId(), mgrFairy.getCurSeniorFairyIdAndUnLock()]).toEqual([6, 7]);
  for (const id of [0, 6, 0]) mgrFairy.addSeniorProgress(id);
  expect([6, 7].map((id) => mgrFairy.getSeniorFairyProgress(id))).toEqual([3, 0]);
});

test('The same fairy helps to purify until she has been thanked', () => {
  vi.spyOn(Clock, 'random').mockReturnValue(0.99);
  expect(mgrFairy.getPurifyFairyId()).toBe(7);
  vi.spyOn(Clock, 'random').mockReturnValue(0);
  economy.restart();
  mgrFairy.loadRecord();
  expect(mgrFairy.getPurifyFairyId()).toBe(7);
  mgrFairy.maskPurify();
  expect(mgrFairy.getPurifyFairyId()).toBe(1);
});

test('The switch that opens everything brings a companion, and writes nothing down', () => {
  cop_db.b_defaultUnlock = 1;
  mgrFairy.unlockFairyById(4);
  const { length } = [1, 2, 8].filter((id) => mgrFairy.isFairyUnlocked(id));
  expect([mgrFairy.getNatalFairy(), length, mgrFairy.getUnlockedFairyNum()]).toEqual([1, 3, 0]);
  cop_db.b_defaultUnlock = 0;
});
