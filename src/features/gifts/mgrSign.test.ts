import { beforeEach, expect, test } from 'vitest';
import { economy, MONDAY } from '../../../tests/economy.ts';
import { SignState } from './SignState.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrSign } from './mgrSign.ts';

const DAY = 86400;
const [GEM, GOLD, SEED] = [1, 2, 302];
const gift = (rewardGap: number, ...rewards: [id: number, amount: number][]) => ({
  rewardItemId: rewards.map(([id]) => id),
  rewardAmount: rewards.map(([, amount]) => amount),
  rewardGap,
});
const item = (id: number) => ({ [id]: { id, name: '', initCount: 0 } });

const bag = () => [GEM, GOLD, SEED].map((id) => BaseFacade.mItem.getItemAmount(id));
const today = () => {
  const day = mgrSign.getSignDay();
  return { day, slot: mgrSign.getSignIndex(day), state: SignState[mgrSign.getState(day)] };
};

beforeEach(() => {
  economy.begin({
    item_db: { ...item(GEM), ...item(GOLD), ...item(SEED) },
    sign_db: {
      1: {
        1: gift(0, [GEM, 40]),
        2: gift(300, [GOLD, 500], [SEED, 2]),
        3: gift(600, [GEM, 1]),
        4: gift(900, [GEM, 2]),
      },
      2: { 1: gift(60, [GOLD, 7]) },
    },
  });
  mgrSign.loadRecord();
});

test('The next gift comes when its time has come, and each is paid once', () => {
  expect(today()).toEqual({ day: 0, slot: 1, state: 'canSign' });
  expect(mgrSign.sign()).toEqual({ bSuccessd: true, rewardItemIds: [GEM], rewardAmounts: [40] });
  expect(mgrSign.sign().bSuccessd).toBe(false);
  expect([today().state, mgrSign.getRemainTime()]).toEqual(['waitGap', 300]);

  economy.travelTo(MONDAY + 299);
  expect(mgrSign.sign().bSuccessd).toBe(false);
  economy.travelTo(MONDAY + 300);
  expect([mgrSign.sign().bSuccessd, bag()]).toEqual([true, [40, 500, 2]]);

  economy.restart();
  mgrSign.loadRecord();
  expect(today()).toEqual({ day: 0, slot: 3, state: 'waitGap' });
  // She has set her clock back, and need not wait until then.
  economy.travelTo(MONDAY - 3600);
  expect(mgrSign.getRemainTime()).toBe(0);
});

test('All that is left of a day can be had at once, and then there is nothing until tomorrow', () => {
  mgrSign.sign();
  const all = { rewardItemIds: [GOLD, SEED, GEM, GEM], rewardAmounts: [500, 2, 1, 2] };
  expect(mgrSign.signAll()).toEqual({ bSuccessd: true, ...all });
  expect(today()).toEqual({ day: 0, slot: 1, state: 'signed' });
  expect([mgrSign.signAll().bSuccessd, mgrSign.sign(true).bSuccessd]).toEqual([false, false]);
  expect(bag()).toEqual([43, 500, 2]);
});

test('A clock that goes back and forth brings no day twice', () => {
  mgrSign.sign();
  for (const days of [-1, 0, -1, 0]) {
    economy.travelTo(MONDAY + days * DAY);
    mgrSign.signAll();
  }
  expect(bag()).toEqual([43, 500, 2]);
  // A new day has begun, and is taken with yesterday's date.
  economy.travelTo(MONDAY + DAY);
  expect(today()).toEqual({ day: 1, slot: 1, state: 'canSign' });
  economy.travelTo(MONDAY);
  mgrSign.sign();
  economy.travelTo(MONDAY + DAY + 60);
  expect(today()).toEqual({ day: 1, slot: 1, state: 'signed' });
});

test('A clock that was a year ahead once keeps nothing back', () => {
  economy.travelTo(MONDAY + 365 * DAY);
  mgrSign.signAll();
  economy.travelTo(MONDAY);
  expect(today()).toEqual({ day: 0, slot: 1, state: 'signed' });
  economy.travelTo(MONDAY + DAY);
  expect(today()).toEqual({ day: 1, slot: 1, state: 'canSign' });
});

test('Only days on which she came count, and after the last one the first comes again', () => {
  economy.travelTo(MONDAY + 3 * DAY);
  expect(today()).toEqual({ day: 0, slot: 1, state: 'canSign' });
  mgrSign.sign();
  expect(SignState[mgrSign.getState(1)]).toBe('inFuture');

  economy.travelTo(MONDAY + 9 * DAY);
  expect(today()).toEqual({ day: 1, slot: 1, state: 'canSign' });
  expect(SignState[mgrSign.getState(0)]).toBe('signed');
  mgrSign.sign();
  economy.travelTo(MONDAY + 10 * DAY);
  expect([today().day, mgrSign.sign().rewardAmounts, bag()]).toEqual([2, [40], [80, 7, 0]]);
});

test('Without a table there is nothing to take', () => {
  economy.begin({});
  mgrSign.loadRecord();
  expect(today()).toEqual({ day: 0, slot: 0, state: 'invaild' });
  expect([mgrSign.sign(true).bSuccessd, mgrSign.signAll().bSuccessd]).toEqual([false, false]);
});
