import { beforeEach, expect, test, vi } from 'vitest';
import { economy, MONDAY } from '../../../tests/economy.ts';
import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Clock } from '../../engine/Clock.ts';
import { mgrInteraction } from './mgrInteraction.ts';

const { DIAMOND, GOLD } = BASE_ITEM_ID;
const CD = 100;
const DAY = 86400;
const price = { buyConsumeItemId: DIAMOND, buyConsumeItemAmount: 20 };
const rewards = { stage1Reward: 10, stage4Reward: 40, stage5Reward: 50 };
const commit = vi.fn();

beforeEach(() => {
  economy.begin({
    interaction_config_db: {
      magic: { gameName: 'magic', maxCount: 3, cd: CD, daiyBuyCount: 2, ...price },
      ball: { gameName: 'ball', maxCount: 1, cd: CD, daiyBuyCount: 2, ...price },
    },
    item_db: { [DIAMOND]: { id: DIAMOND, initCount: 50 }, [GOLD]: { id: GOLD, initCount: 0 } },
    link_start_reward_db: { 1: { id: 1, ...rewards } },
    ball_reward_db: { 5: { id: 5, stage1Reward: 7, stage5Reward: 9 } },
    date_db: { 1: { id: 1 }, 2: { id: 2 } },
    new_flower_part_db: {
      1: { id: 1, type: 63, sellItemId: 1 },
      2: { id: 2, type: 61, sellItemId: 0 },
      3: { id: 3, type: 61, sellItemId: 5 },
      4: { id: 4, type: 62, sellItemId: 1 },
    },
  });
  mgrInteraction.loadRecord();
  commit.mockClear();
  vi.spyOn(BaseFacade.mGoal, 'commit').mockImplementation(commit);
});

const play = (times: number) => {
  for (let i = 0; i < times; i++) mgrInteraction.startGame('magic');
};

test.each([
  { tries: 0, seconds: 0, left: 3, cd: 0 },
  { tries: 1, seconds: 0, left: 2, cd: CD },
  { tries: 2, seconds: 99, left: 1, cd: 1 },
  { tries: 2, seconds: 100, left: 2, cd: CD },
  { tries: 3, seconds: 230, left: 2, cd: 70 },
  { tries: 3, seconds: DAY, left: 3, cd: 0 },
  // A video has paid for the fourth.
  { tries: 4, seconds: 0, left: 0, cd: CD },
  { tries: 1, seconds: -DAY, left: 2, cd: CD },
])('$seconds s after $tries tries, $left are left', ({ tries, seconds, left, cd }) => {
  play(tries);
  economy.travelTo(MONDAY + seconds);
  mgrInteraction.getLeftCount('magic');
  economy.restart();
  mgrInteraction.loadRecord();
  expect(mgrInteraction.getLeftCount('magic')).toBe(left);
  expect(mgrInteraction.getFunCD('magic')).toBe(cd);
});

test('A second try does not make the first come back later', () => {
  play(1);
  economy.travelTo(MONDAY + 60);
  play(1);
  expect(mgrInteraction.getFunCD('magic')).toBe(40);
});

test('Tries cost diamonds, as many a day as the table says', () => {
  play(3);
  expect([1, 2, 3].map(() => mgrInteraction.buyCount('magic'))).toEqual([true, true, false]);
  expect([mgrInteraction.getLeftCount('magic'), mgrInteraction.getLeftBuyCount('magic')]).toEqual([
    2, 0,
  ]);
  // She has 10 diamonds left.
  expect([mgrInteraction.getLeftBuyCount('ball'), mgrInteraction.buyCount('ball')]).toEqual([
    2,
    false,
  ]);
  expect(BaseFacade.mItem.getItemAmount(DIAMOND)).toBe(10);
  economy.travelTo(MONDAY + DAY);
  expect(mgrInteraction.getLeftBuyCount('magic')).toBe(2);
});

test.each([
  { game: 'magic', step: 0, times: 1, paid: 10, action: BASE_ACTION_ID.INTERACTION_PRACTICE },
  { game: 'magic', step: 4, times: 2, paid: 80, action: BASE_ACTION_ID.INTERACTION_PRACTICE },
  { game: 'magic', step: 6, times: 1, paid: 50, action: BASE_ACTION_ID.INTERACTION_PRACTICE },
  { game: 'ball', step: 5, times: 1, paid: 9, action: BASE_ACTION_ID.INTERACTION_BALL },
  // The table has no such row: nothing is paid, and the bag stays sound.
  { game: 'date', step: 1, times: 1, paid: 0, action: BASE_ACTION_ID.INTERACTION_DATE },
] as const)(
  'Step $step of $game, $times times, pays $paid',
  ({ game, step, times, paid, action }) => {
    const shown = mgrInteraction.preSettlemetnFun(game, step, 5, times);
    expect([shown, BaseFacade.mItem.getItemAmount(GOLD)]).toEqual([
      { itemId: GOLD, ammount: paid },
      0,
    ]);
    expect(mgrInteraction.settlementFun(game, step, 5, times)).toEqual(shown);
    expect([BaseFacade.mItem.getItemAmount(GOLD), commit.mock.lastCall]).toEqual([paid, [action]]);
  },
);

test('One goes out with the same friend all day, and with another one the day after', () => {
  const luck = vi.spyOn(Clock, 'random').mockReturnValue(0);
  expect(mgrInteraction.getDateId()).toBe(1);
  luck.mockReturnValue(0.9);
  expect(mgrInteraction.getDateId()).toBe(1);
  luck.mockReturnValue(0);
  economy.travelTo(MONDAY + DAY);
  expect(mgrInteraction.getDateId()).toBe(2);
});

test('A customer wants paper, a flower and something on top', () => {
  expect(mgrInteraction.getFlowerTargetPartIds()).toEqual([3, 4, 1]);
});
