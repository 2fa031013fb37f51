/*
 * Checks the festival against the real content tables: every choice of decorations must bring a
 * dance, and a kept festival must survive a restart. The economy is set up afresh before each
 * test, and the manager then loads its record from it.
 */
import { beforeEach, expect, test } from 'vitest';
import actions from '../../../content/tables/flower_celebration_action_db.json';
import options from '../../../content/tables/flower_celebration_option_db.json';
import { economy } from '../../../tests/economy.ts';
import { danceFor } from './dances.ts';
import { mgrFlowerCelebration } from './mgrFlowerCelebration.ts';

const byId = (rows: { id: number }[]) => Object.fromEntries(rows.map((row) => [row.id, row]));
const optionsOf = (turn: number) => options.filter(({ turnIndex }) => turnIndex === turn);

beforeEach(() => {
  economy.begin({
    flower_celebration_action_db: byId(actions),
    flower_celebration_option_db: byId(options),
  });
  // The manager keeps its state in static fields, which outlive a single test, so it has to load
  // again after the economy has begun.
  mgrFlowerCelebration.loadRecord();
});

test('whatever stands on the stage, it brings a dance, and no dance is seen all the time', () => {
  const seen: Record<string, number> = {};
  for (const front of optionsOf(1)) {
    for (const back of optionsOf(2)) {
      for (const rain of optionsOf(3)) {
        const { name = '' } = danceFor([front.id, back.id, rain.id]) ?? {};
        seen[name] = (seen[name] ?? 0) + 1;
      }
    }
  }
  // As many different names as there are unlimited dances: none of them is out of reach.
  expect(Object.keys(seen)).toHaveLength(actions.filter(({ bLimited }) => !bLimited).length);
  // The bound is 43.2, so a dance may come up 43 times at most.
  expect(Math.max(...Object.values(seen))).toBeLessThan(216 / 5);
});

test('a festival that the player keeps stands at home, also on the next day', () => {
  expect(mgrFlowerCelebration.getMainDecoration()).toBeUndefined();
  mgrFlowerCelebration.saveMainOption([101, 201, 301]);
  // The second festival replaces the first, as the last two checks show.
  mgrFlowerCelebration.saveMainOption([102, 202, 302]);
  economy.restart();
  mgrFlowerCelebration.loadRecord();
  const { modelIds = [] } = mgrFlowerCelebration.getMainDecoration() ?? {};
  // Three points for the first turn, three for the second and one for the third make seven, in the
  // order of the kept ids.
  expect(modelIds.map(({ point }) => point)).toEqual([1, 2, 3, 4, 5, 6, 7].map((i) => `point${i}`));
  expect(new Set(modelIds.map(({ modelId }) => modelId)).size).toBe(3);
  expect(mgrFlowerCelebration.isSameDecoration([102, 202, 302])).toBe(true);
  expect(mgrFlowerCelebration.isSameDecoration([101, 201, 301])).toBe(false);
});
