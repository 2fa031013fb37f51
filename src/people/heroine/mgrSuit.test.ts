import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { BASE_ITEM_ID } from '../../economy/BASE_ITEM_ID.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { mgrSuit } from './mgrSuit.ts';

const { DIAMOND, GOLD } = BASE_ITEM_ID;
/** Two suits of type 1, with 7 parts in all, and one that is not open yet. */
const [BALL, PICNIC, SECRET] = [1, 2, 3];

beforeEach(() => {
  const items = [DIAMOND, GOLD, ...range(11, 17), ...range(21, 28)];
  const suit = (id: number, partIds: number[], gameResVersion = 0) => ({
    id,
    type: id === SECRET ? 2 : 1,
    partIds,
    gameResVersion,
    collectionRewards: [
      [DIAMOND, 50],
      [GOLD, 300],
    ],
  });
  economy.begin({
    item_db: Object.fromEntries(items.map((id) => [id, { id, initCount: 0 }])),
    suit_db: {
      [BALL]: suit(BALL, range(11, 13)),
      [PICNIC]: suit(PICNIC, range(14, 17)),
      [SECRET]: suit(SECRET, [11], 99),
    },
    suit_lotto_db: {
      1: { id: 1, suitId: BALL, partIds: range(21, 28) },
      2: { id: 2, suitId: PICNIC, partIds: [14] },
    },
    pvp_progress_db: { 1: { id: 1, maxProgress: 10, rewards: [DIAMOND, 30] } },
  });
  vi.spyOn(mgrTip, 'addGotItemTip').mockImplementation(() => {});
  mgrSuit.loadRecord();
});

test('The book counts parts of open suits, and says where a reward waits', () => {
  own(...range(11, 13));
  const signs = () => [mgrSuit.hasSuitProgressFinish(), mgrSuit.hasSuitProgressFinishByType(1)];
  expect([1, 2].map((type) => mgrSuit.getSuitProgressByType(type))).toEqual([42, 0]);
  expect(mgrSuit.getSuitIdsByTypeId(1)).toEqual([BALL, PICNIC]);
  expect([signs(), mgrSuit.hasSuitProgressFinishByType(2)]).toEqual([[1, 1], 0]);
  mgrSuit.getRewardBySuitId(BALL);
  expect(signs()).toEqual([0, 0]);
});

test('A whole suit is rewarded once, also after a restart', () => {
  own(11, 12);
  expect(mgrSuit.getRewardBySuitId(BALL)).toBe(false);
  own(13);
  expect([1, 2].map(() => mgrSuit.getRewardBySuitId(BALL, 2))).toEqual([true, false]);
  economy.restart();
  mgrSuit.loadRecord();
  expect(mgrSuit.getRewardBySuitId(BALL)).toBe(false);
  expect([amountOf(DIAMOND), amountOf(GOLD)]).toEqual([100, 600]);
});

test('The next wheel comes when she has what she can see of the first one', () => {
  own(...range(21, 25));
  expect(mgrSuit.getCouldGetLottoId()).toBe(1);
  own(26);
  expect(mgrSuit.getCouldGetLottoId()).toBe(2);
  own(14);
  expect(mgrSuit.getCouldGetLottoId()).toBe(0);
});

test('Ten likes are one present, and the others count for the next', () => {
  for (let i = 0; i < 23; i++) mgrSuit.addWeeklyLikeProgress();
  const left = [1, 2, 3].map(() => {
    mgrSuit.getWeeklyLikeReward();
    return mgrSuit.getWeeklyLikeProgress();
  });
  expect([left, amountOf(DIAMOND)]).toEqual([
    [
      [13, 10],
      [3, 10],
      [3, 10],
    ],
    60,
  ]);
});

const own = (...ids: number[]) => ids.forEach((id) => BaseFacade.mItem.addItem(id, 1));
const amountOf = (id: number) => BaseFacade.mItem.getItemAmount(id);
const range = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, i) => from + i);
