import { beforeEach, expect, test } from 'vitest';
import { economy } from '../../tests/economy.ts';
import { BASE_ACTION_ID } from '../core/BASE_ACTION_ID.ts';
import { Global } from '../core/Global.ts';
import { GOAL_TYPE } from '../core/GOAL_TYPE.ts';
import { BaseFacade } from './BaseFacade.ts';

const { STAGE } = BASE_ACTION_ID;
const ANY = 1;
const TWELVE = 2;
const AT_MOST = 3;

const goal = { actionId: STAGE, targetId: '', value: 5, type: 'min', bReset: 1 };
const owner = (data: number) => ({ type: GOAL_TYPE.QUEST, data });
const heard: string[] = [];
Global.registerListeners(heard, {
  GOAL_STATE_CHANGE: ({ goalId, userData, isDone }) =>
    void heard.push(`${goalId} of ${userData.data}: ${isDone}`),
});

beforeEach(() => {
  economy.begin({
    goal_db: {
      [ANY]: { ...goal, id: ANY, bReset: 0 },
      [TWELVE]: { ...goal, id: TWELVE, targetId: '12', value: 3 },
      [AT_MOST]: { ...goal, id: AT_MOST, targetId: '13', value: 0, type: 'max' },
    },
  });
  heard.length = 0;
  for (const id of [ANY, TWELVE, AT_MOST]) BaseFacade.mGoal.register(id, owner(id));
});

const values = () => [ANY, TWELVE].map((id) => BaseFacade.mGoal.getCurValue(id));

test.each([
  { name: 'adds', mode: 0, expected: [6, 6] },
  { name: 'sets', mode: 1, expected: [2, 2] },
  { name: 'keeps the best', mode: 2, expected: [4, 4] },
])('a deed $name, for its target and for any', ({ mode, expected }) => {
  BaseFacade.mGoal.commit(STAGE, 4, 12, mode);
  BaseFacade.mGoal.commit(STAGE, 2, '12', mode);
  expect(values()).toEqual(expected);
});

test('other targets move only the goal for any', () => {
  BaseFacade.mGoal.commit(STAGE);
  BaseFacade.mGoal.commit(STAGE, 1, 13);
  expect(values()).toEqual([2, 0]);
});

test('a goal tells its owner when it is reached or lost, once, the one for any target first', () => {
  const { mGoal } = BaseFacade;
  mGoal.commit(STAGE, 5, 12);
  mGoal.commit(STAGE, 1, 12);
  mGoal.commit(STAGE, 1, 13);
  mGoal.commit(STAGE, 1, 12, 1);
  expect(heard).toEqual([
    '1 of 1: true',
    '2 of 2: true',
    '3 of 3: false',
    '1 of 1: false',
    '2 of 2: false',
  ]);
});

test('a new registration begins anew, except for goals that always count', () => {
  const { mGoal } = BaseFacade;
  mGoal.commit(STAGE, 2, 12);
  for (const id of [ANY, TWELVE]) mGoal.register(id, owner(99));
  expect(values()).toEqual([2, 0]);

  for (const id of [ANY, TWELVE]) mGoal.unregister(id);
  mGoal.commit(STAGE, 3, 12);
  expect(values()).toEqual([5, 0]);
  expect(heard).toEqual(['1 of 1: true']);
});

test('a listener who hears of one goal may let go of the next while it is his turn', () => {
  const { mGoal } = BaseFacade;
  const owner = { destroyed: false };
  Global.registerListeners(owner, { GOAL_STATE_CHANGE: () => mGoal.unregister(TWELVE) });
  mGoal.commit(STAGE, 5, 12);
  owner.destroyed = true;
  expect(heard).toEqual(['1 of 1: true']);
});

test('progress is a part of the whole, and goes on after a restart', () => {
  BaseFacade.mGoal.commit(STAGE, 2, 12);
  economy.restart();
  const { mGoal } = BaseFacade;
  expect([ANY, TWELVE, AT_MOST].map((id) => mGoal.getProgress(id))).toEqual([2 / 5, 2 / 3, 0]);
  expect(mGoal.getDeltaValue(ANY)).toBe(3);
  expect([mGoal.isDone(AT_MOST), mGoal.isDone(77), mGoal.exists(77)]).toEqual([true, false, false]);
});
