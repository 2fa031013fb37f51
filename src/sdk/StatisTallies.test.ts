/*
 * Feeds repeated actions to one StatisTallies and checks three of its logs: equal keys merge into
 * one line, sums add up, and lines come out sorted.
 */
import { expect, test } from 'vitest';
import { StatisTallies } from './StatisTallies.ts';

test('levels, coins and points are counted by what they have in common', () => {
  const tallies = new StatisTallies();
  for (const seconds of ['4', '6']) {
    // The seconds are read from the end of the row, so 4 and 6 make 10.
    tallies.count('9', ['999', '0', '0', '0', '0', '0', '0', '0', 'guide', seconds]);
  }
  for (const amount of [50, 50]) tallies.count('5', ['2', '1', amount, '3']);
  tallies.countPoint(1001, 2);
  tallies.countPoint(5, 1);

  expect(tallies.getLevelCompletetLog()).toEqual(['999-0: 2   时长：10']);
  expect(tallies.getCoinChangeLog()).toEqual(['2-1-3  次数：2   货币数量：100']);
  // As texts, 1001-2 would stand before 5-1.
  expect(tallies.genPointEventLog()).toEqual(['5-1: 1', '1001-2: 1']);
});
