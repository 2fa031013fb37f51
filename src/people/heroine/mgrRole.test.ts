import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import { cop_db } from '../../core/cop_db.ts';
import { FileRecord } from '../../core/FileRecord.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Clock } from '../../engine/Clock.ts';
import { mgrPart } from './mgrPart.ts';
import { mgrRole } from './mgrRole.ts';

const role = (id: number, passWord: number[], more = {}) => {
  const row = { id, passWord, partIds: [id * 10], bPrimary: 1, gameResVersion: 0, routerId: 9 };
  return { ...row, fragments: [], ...more };
};
const ROLES = {
  1: role(1, [1, 2, 3]),
  2: role(2, [1, 2, 3]),
  3: role(3, [5, 5, 5, 5, 5], { routerId: 16 }),
  6: role(6, [4, 4, 4, 4, 4], { bPrimary: 0, gameResVersion: 1, fragments: [171, 172, 173] }),
  7: role(7, [2, 2, 2, 2, 2], { bPrimary: 0, gameResVersion: 1, fragments: [181, 182] }),
  8: role(8, [3, 3, 3, 3, 3], { bPrimary: 0, gameResVersion: 5 }),
};
const commit = vi.fn();

beforeEach(() => {
  const parts = [10, 20, 30, 60, 70, 80, 99, 100].map((id) => {
    return [id, { id, type: 2, gameResVersion: id === 99 ? 999 : 0, level: 1 }];
  });
  const pieces = [171, 172, 173, 181, 182].map((id) => [id, { id, name: `${id}`, pic: '' }]);
  const fragment_db = Object.fromEntries(pieces);
  economy.begin({ role_db: ROLES, part_db: Object.fromEntries(parts), fragment_db });
  mgrRole.onLoad();
  mgrPart.loadRecord();
  commit.mockClear();
  vi.spyOn(BaseFacade.mGoal, 'commit').mockImplementation(commit);
});

const unlocked = () =>
  Object.keys(ROLES)
    .map(Number)
    .filter((id) => mgrRole.isRoleUnlocked(id));

test('The first heroine is free, brings her clothes once, and stays', () => {
  expect([mgrRole.getNatalRoleId(), unlocked()]).toEqual([0, [1, 2, 3]]);
  mgrPart.setLastClothes([10]);
  mgrRole.setNatalRoleId(3);
  mgrRole.setNatalRoleId(3);
  expect([mgrRole.getNatalRoleId(), unlocked()]).toEqual([3, [3]]);
  expect([BaseFacade.mItem.getItemAmount(30), mgrPart.getLastClothes()]).toEqual([1, []]);
  expect(commit).toHaveBeenCalledWith(BASE_ACTION_ID.SWITCH_ROLE);

  economy.restart();
  mgrRole.loadRecord();
  expect([mgrRole.getNatalRoleId(), unlocked()]).toEqual([3, [3]]);
});

test('A heroine comes with the last of her pieces, or at the next start', () => {
  const { mItem } = BaseFacade;
  for (const piece of [171, 172, 181]) mItem.addItem(piece, 1);
  expect(unlocked()).not.toContain(6);
  mItem.addItem(173, 1);
  expect([mgrRole.seniorRoleIsHave(6), mItem.getItemAmount(60)]).toEqual([true, 1]);

  FileRecord.setData('mgrRole', {});
  mgrRole.loadRecord();
  mgrRole.onStart();
  expect([mgrRole.seniorRoleIsHave(6), mgrRole.seniorRoleIsHave(7)]).toEqual([true, false]);
});

test('A damaged record costs nobody her heroine', () => {
  FileRecord.setData('mgrRole', { unlockedRoleIds: null, natalRoleId: 2, seniorFormulas: 0 });
  mgrRole.loadRecord();
  mgrRole.addSeniorProgress();
  mgrRole.unlockRoleById(6);
  expect([mgrRole.getNatalRoleId(), unlocked()]).toEqual([2, [6]]);
});

test.each([
  { order: [1, 2, 3, 4, 5], luck: 0, comes: 1, why: 'the first of two with one formula' },
  { order: [4, 4, 4, 4, 4], luck: 0, comes: 6, why: 'a new one whose formula it is' },
  { order: [5, 5, 5, 5, 5], luck: 0.9, comes: 2, why: 'nobody who lives elsewhere' },
  { order: [3, 3, 3, 3, 3], luck: 0, comes: 1, why: 'nobody who has not come to the valley yet' },
])('Out of the lake comes $why', ({ order, luck, comes }) => {
  vi.spyOn(Clock, 'random').mockReturnValue(luck);
  expect(mgrRole.randomNatalRole(order)).toBe(comes);
  expect(commit.mock.calls).toEqual([
    [BASE_ACTION_ID.ROLE_TEST_SPECIAL_ROLE, 1, comes, 1],
    [BASE_ACTION_ID.ROLE_TEST],
  ]);
});

test('Of the newest heroines the lower one comes first, and three hints show her formula', () => {
  expect([mgrRole.getCurSeniorRoleId(), mgrRole.getCurSeniorRoleIdAndUnlock()]).toEqual([6, 6]);
  mgrRole.unlockRoleById(6);
  expect([mgrRole.getCurSeniorRoleId(), mgrRole.getCurSeniorRoleIdAndUnlock()]).toEqual([6, 7]);
  for (const roleId of [0, 6, 0]) mgrRole.addSeniorProgress(roleId);
  expect([6, 7].map((id) => mgrRole.getSeniorRoleProgress(id))).toEqual([3, 0]);
});

test('She wears her own clothes and those of nobody else', () => {
  const wearable = [10, 20, 99, 100].filter((id) => mgrRole.isPartCanUse(1, id));
  expect(wearable).toEqual([10, 100]);
  cop_db.b_defaultUnlock = 1;
  expect(mgrRole.isRoleUnlocked(8)).toBe(true);
  cop_db.b_defaultUnlock = 0;
});
