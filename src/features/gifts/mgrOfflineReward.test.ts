import { expect, test } from 'vitest';
import { economy, MONDAY } from '../../../tests/economy.ts';
import { mgrOfflineReward } from './mgrOfflineReward.ts';

const HOUR = 3600;

test.each([
  { away: [HOUR - 1], seconds: 0, gold: 0 },
  { away: [HOUR + 1], seconds: HOUR + 1, gold: 1_800_500 },
  { away: [2 * HOUR, -5 * HOUR, 2 * HOUR, 9 * HOUR], seconds: 3 * HOUR, gold: 5_400_000 },
])('After $away seconds away, $seconds are worth $gold gold, once', ({ away, seconds, gold }) => {
  economy.begin({});
  mgrOfflineReward.onLoad();
  let now = MONDAY;
  for (const time of away) {
    economy.travelTo((now += time));
    economy.restart();
    mgrOfflineReward.onLoad();
  }
  expect(mgrOfflineReward.getOfflineReward()).toEqual([seconds, gold]);
  mgrOfflineReward.markOfflineRewardGeted();
  expect(mgrOfflineReward.getOfflineReward()).toEqual([0, 0]);
});
