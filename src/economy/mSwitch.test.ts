import { expect, test } from 'vitest';
import { cdp } from 'vitest/browser';
import { economy, MONDAY } from '../../tests/economy.ts';
import { BASE_ACTION_ID } from '../core/BASE_ACTION_ID.ts';
import { Global } from '../core/Global.ts';
import { GOAL_TYPE } from '../core/GOAL_TYPE.ts';
import { BaseFacade } from './BaseFacade.ts';

const HOUR = 3600;
const DAY = 24 * HOUR;
const ID = 7;

const lunch = { id: ID, type: 0, count: 1, params: '12:30', duration: 2, delta: 24 };
const rest = { id: ID, type: 1, count: 3, params: '', duration: 0, delta: 600 };
const unlock = { id: ID, type: 2, count: 2, params: '5', duration: 3, delta: 0 };
const letters = {
  id: 5,
  actionId: BASE_ACTION_ID.STAGE,
  targetId: '',
  value: 2,
  type: 'min',
  bReset: 1,
};

const begin = (row: object) => economy.begin({ switch_db: { [ID]: row }, goal_db: { 5: letters } });
const isOpen = () => BaseFacade.mSwitch.check(ID);
const take = () => BaseFacade.mSwitch.active(ID);

test.each([
  { name: 'opens at its time', row: lunch, closed: [0, 1.49], open: [1.5, 3.5, 25.5, 49.5] },
  { name: 'stays open', row: { ...lunch, duration: 0 }, closed: [1], open: [2, 1000] },
  { name: 'opens once', row: { ...lunch, delta: 0 }, closed: [0, 4, 26], open: [2] },
  {
    name: 'opens on a date and then each week',
    row: { ...lunch, params: '12:0:2024:5:8', delta: 168 },
    closed: [1, 48, 51.1],
    open: [49, 49 + 168],
  },
  { name: 'never opens at an odd time', row: { ...lunch, params: '12' }, closed: [0, 2], open: [] },
  { name: 'of an unknown type stays shut', row: { ...lunch, type: 3 }, closed: [0, 2], open: [] },
])('a switch that $name', ({ row, closed, open }) => {
  for (const [hours, expected] of [
    ...closed.map((hour) => [hour, false] as const),
    ...open.map((hour) => [hour, true] as const),
  ]) {
    begin(row);
    economy.wait(hours * HOUR);
    expect(isOpen(), `after ${hours} hours`).toBe(expected);
  }
});

test('uses come back with the next opening', () => {
  begin(lunch);
  economy.wait(2 * HOUR);
  expect([take(), take(), isOpen()]).toEqual([true, false, false]);
  economy.wait(DAY);
  economy.restart();
  expect([take(), take()]).toEqual([true, false]);
});

test('a switch rests when it is used up; one that counts below zero never is', () => {
  begin(rest);
  expect([take(), take(), take(), take()]).toEqual([true, true, true, false]);
  economy.wait(599);
  expect(isOpen()).toBe(false);
  economy.wait(1);
  expect([take(), take(), take(), take()]).toEqual([true, true, true, false]);

  begin({ ...rest, count: -1 });
  expect(Array.from({ length: 9 }, take)).not.toContain(false);
});

test('a goal opens its switch for some hours; when these are over it stays open', () => {
  begin(unlock);
  const { mGoal } = BaseFacade;
  mGoal.commit(BASE_ACTION_ID.STAGE);
  expect(isOpen()).toBe(false);
  mGoal.commit(BASE_ACTION_ID.STAGE);
  expect([isOpen(), mGoal.exists(5)]).toEqual([true, false]);
  expect([take(), take(), take()]).toEqual([true, true, false]);
});

test('a goal for which another listener waits opens the switch, too', () => {
  begin(unlock);
  BaseFacade.mGoal.register(5, { type: GOAL_TYPE.QUEST, data: 1 });
  BaseFacade.mGoal.commit(BASE_ACTION_ID.STAGE, 2);
  expect(isOpen()).toBe(true);
});

test.each([
  { name: 'the clock', row: lunch, hours: 2 },
  { name: 'rest', row: { ...rest, count: 1 }, hours: 0.2 },
])('a device that was a year ahead once does not keep shut what opens after $name', (one) => {
  begin(one.row);
  economy.travelTo(MONDAY + 365 * DAY + 2 * HOUR);
  take();
  isOpen();
  economy.travelTo(MONDAY);
  isOpen();
  economy.wait(one.hours * HOUR);
  expect(isOpen()).toBe(true);
});

test('each day and each week is told once, also while the game is open', () => {
  let days = 0;
  Global.registerListeners({}, { DAILY_SWITCH_ACTIVE: () => void days++ });
  const daily = { id: 1, type: 0, count: 1, params: '0:0', duration: 24, delta: 24 };
  const weekly = { ...daily, id: 2, params: '0:0:2024:1:1', duration: 168, delta: 168 };
  economy.begin({ switch_db: { 1: daily, 2: weekly } });
  const today = () => [BaseFacade.mSwitch.dailyActive, BaseFacade.mSwitch.weeklyActive, days];
  expect(today()).toEqual([true, true, 1]);
  economy.restart();
  expect(today()).toEqual([false, false, 1]);
  const midnight = MONDAY + 13 * HOUR;
  for (const [time, day] of [
    [midnight - 60, 1],
    [midnight + 1, 2],
    [midnight + 3 * DAY, 3],
    // The player sets the clock back and forth.
    [midnight + 2 * DAY, 3],
    [midnight - 9 * DAY, 3],
  ]) {
    economy.travelTo(time);
    economy.wait(2);
    economy.wait(2);
    expect(days, `${(time - midnight) / DAY} days after the first midnight`).toBe(day);
  }
  economy.travelTo(MONDAY + 7 * DAY);
  economy.restart();
  expect(today()).toEqual([true, true, 4]);
});

test.each([
  { name: 'begins', eve: [2, 30] },
  { name: 'ends', eve: [9, 26] },
])('each day begins at midnight, also when summer time $name', async ({ eve: [month, date] }) => {
  const timezoneId = 'Europe/Berlin';
  await cdp().send('Emulation.setTimezoneOverride', { timezoneId });
  try {
    const midnight = (day: number) => new Date(2024, month, date + day).getTime() / 1000;
    const daily = { ...lunch, params: '0:0', duration: 24 };
    economy.begin({ switch_db: { [ID]: daily } }, midnight(0) + HOUR);
    expect(take()).toBe(true);
    for (const day of [1, 2, 3, 4]) {
      economy.travelTo(midnight(day) - 1);
      expect(take(), `before day ${day}`).toBe(false);
      economy.travelTo(midnight(day) + 1);
      expect(take(), `on day ${day}`).toBe(true);
    }
  } finally {
    await cdp().send('Emulation.setTimezoneOverride', { timezoneId: '' });
  }
});
