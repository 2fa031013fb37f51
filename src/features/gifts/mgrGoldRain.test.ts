import { beforeEach, expect, test, vi } from 'vitest';
import { economy, MONDAY } from '../../../tests/economy.ts';
import { cop_db } from '../../core/cop_db.ts';
import { Clock } from '../../engine/Clock.ts';
import { Director } from '../../ui/Director.ts';
import { mgrGoldRain } from './mgrGoldRain.ts';

const DAY = 86400;
const openPanel = vi.spyOn(Director, 'openPanel').mockReturnValue(undefined);

beforeEach(() => {
  Object.assign(cop_db, { gold_rain_ratios: [50, 0], gold_rain_count: 2, gold_rain_cd: 10 });
  Clock.random = () => 0.1;
  economy.begin({});
  mgrGoldRain.loadRecord();
  openPanel.mockClear();
});

/** Whether it comes so many seconds after the day's first start. */
const comesAfter = (seconds: number) => {
  economy.travelTo(MONDAY + seconds);
  return mgrGoldRain.openGoldRain(0);
};

test('the money tree rests after each visit, comes so often a day, and again tomorrow', () => {
  expect([10, 11, 21, 22, 40].map(comesAfter)).toEqual([false, true, false, true, false]);
  expect(openPanel.mock.calls).toEqual([['PanelMoneyTree'], ['PanelMoneyTree']]);

  economy.restart();
  mgrGoldRain.loadRecord();
  expect(comesAfter(60)).toBe(false);
  economy.travelTo(MONDAY + DAY);
  mgrGoldRain.loadRecord();
  expect([DAY + 10, DAY + 11].map(comesAfter)).toEqual([false, true]);
});

test('it rests from the moment at which its gold was taken, and not for ever if the clock goes back', () => {
  economy.travelTo(MONDAY + 30);
  mgrGoldRain.refreshOpenGoldRainTime();
  expect([40, 41].map(comesAfter)).toEqual([false, true]);
  expect(comesAfter(-3600)).toBe(true);
});

test.each([
  { caller: 0, luck: 0.49, comes: true },
  { caller: 0, luck: 0.5, comes: false },
  { caller: 1, luck: 0, comes: false },
  { caller: 7, luck: 0, comes: false },
])('from screen $caller with luck $luck it comes: $comes', ({ caller, luck, comes }) => {
  economy.travelTo(MONDAY + 11);
  Clock.random = () => luck;
  expect(mgrGoldRain.openGoldRain(caller)).toBe(comes);
});
