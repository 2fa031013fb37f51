import { beforeEach, expect, test, vi } from 'vitest';
import { economy, MONDAY } from '../../../tests/economy.ts';
import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import { Global } from '../../core/Global.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Clock } from '../../engine/Clock.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { EStageRating, mgrStage } from './mgrStage.ts';

const [GOLD, ENERGY] = [2, 3];
const [PLAIN, PRETTY, HAT] = [21, 22, 51];
const HARD = 101;
const { pass, unpass } = EStageRating;

beforeEach(() => {
  const styles = Object.fromEntries(Array.from({ length: 10 }, (_, i) => [`score${i + 1}`, 0]));
  const part = (id: number, type: number, more: object) => [id, { id, type, ...styles, ...more }];
  const stage = (id: number, more = {}) => [
    id,
    {
      id,
      costs: 5,
      rewards: [[GOLD, 7]],
      passScore: [30],
      typeWeights: [0, 3],
      tagWeights: [0, 2, 0, 0, 5, 0, 0, 0, 0, 0],
      stageProgress: id < 100 ? id : 0,
      unlockAids: [],
      ...more,
    },
  ];
  const single = {
    rewards: [
      [HAT, 1],
      [GOLD, 7],
    ],
    tagWeights: [0, 0, 4, 0, 0, 0, 0, 0, 0, 0],
    unlockAids: [9],
  };
  const stages = [1, 2, 3, 4, 5, 6, 7].map((id) => stage(id, id === 2 ? single : {}));
  economy.begin({
    part_db: Object.fromEntries([
      part(PLAIN, 2, { score2: 3, score3: 9 }),
      part(PRETTY, 2, { score2: 5 }),
      part(HAT, 5, { score2: 9, score5: 9 }),
    ]),
    part_tag_db: Object.fromEntries(
      Array.from({ length: 10 }, (_, i) => [i + 1, { id: i + 1, icon: `tag${i + 1}` }]),
    ),
    item_db: { [GOLD]: { id: GOLD }, [ENERGY]: { id: ENERGY } },
    goal_db: { 9: { id: 9, actionId: BASE_ACTION_ID.STAGE_COUNT, type: 'min', value: 1 } },
    stage_db: Object.fromEntries([...stages, stage(HARD)]),
    stage_chapter_db: {
      1: { id: 1, type: 1, bOpen: 0, stageIds: [1, 2, 3, 4, 5, 6, 7] },
      6: { id: 6, type: 1, bOpen: 1, stageIds: [] },
      999: { id: 999, type: 2, bOpen: 0, stageIds: [HARD] },
    },
  });
  vi.spyOn(mgrTip, 'addGotItemTip').mockImplementation(() => {});
  mgrStage.onLoad();
});

test.each([
  { why: 'one dress', partIds: [PLAIN], score: 18, rating: unpass },
  { why: 'a dress that just does', partIds: [PRETTY], score: 30, rating: pass },
  { why: 'a hat where hats do not count', partIds: [HAT, PLAIN], score: 18, rating: unpass },
  { why: 'what was worn twice', partIds: [PLAIN, PLAIN], score: 36, rating: pass },
])('$why scores $score', ({ partIds, score, rating }) => {
  expect(mgrStage.calcScore(1, partIds)).toBe(score);
  expect(mgrStage.getRating(1, score)).toBe(rating);
});

test('A letter is delivered when she is dressed for it, and pays each time', () => {
  const commit = vi.spyOn(BaseFacade.mGoal, 'commit');
  const say = vi.spyOn(Global, 'sendMsg');
  const heard = () => say.mock.calls.filter(([name]) => name === 'MSG_STAGE_RATING_CHAGNED').length;

  const failed = mgrStage.finishStage(1, [PLAIN]);
  expect(failed).toEqual({ stageId: 1, rating: unpass, rewards: [], score: 18 });
  expect(commit).toHaveBeenCalledWith(BASE_ACTION_ID.STAGE, unpass, 1, 2);
  expect(commit).toHaveBeenCalledWith(BASE_ACTION_ID.STAGE_COUNT);
  expect([mgrStage.getCurrentStageId(), BaseFacade.mItem.getItemAmount(GOLD)]).toEqual([1, 0]);

  const rewards = [{ itemId: GOLD, amount: 7 }];
  expect(mgrStage.finishStage(1, [PLAIN], 12)).toEqual({
    stageId: 1,
    rating: pass,
    rewards,
    score: 30,
  });
  mgrStage.finishStage(1, [PRETTY]);
  expect([BaseFacade.mItem.getItemAmount(GOLD), heard()]).toEqual([14, 1]);

  economy.restart();
  mgrStage.loadRecord();
  expect([mgrStage.getCurrentStageId(), mgrStage.getStageRating(1)]).toEqual([2, pass]);
});

test('Nothing begins without energy, and nobody sees a price that was not paid', () => {
  const tell = vi.mocked(mgrTip.addGotItemTip);
  expect([mgrStage.beginStage(1), tell.mock.calls]).toEqual([false, []]);
  expect(mgrStage.beginStage(1, true)).toBe(true);

  BaseFacade.mItem.addItem(ENERGY, 6);
  expect([mgrStage.beginStage(1), mgrStage.beginStage(1)]).toEqual([true, false]);
  expect(BaseFacade.mItem.getItemAmount(ENERGY)).toBe(1);
  expect(tell.mock.calls).toEqual([[ENERGY, -5]]);
});

test('When all is delivered, one of the last five letters comes again until it is delivered', () => {
  const random = vi.spyOn(Clock, 'random').mockReturnValue(0);
  for (let id = 1; id <= 7; id++) mgrStage.finishStage(id, [PRETTY, PLAIN]);
  expect(mgrStage.getCurrentStageId()).toBe(3);
  expect(mgrStage.isDelivered(7)).toBe(true);
  random.mockReturnValue(0.999);
  mgrStage.finishStage(3, []);
  expect(mgrStage.getCurrentStageId()).toBe(3);
  mgrStage.finishStage(3, [PRETTY]);
  expect(mgrStage.getCurrentStageId()).toBe(7);
});

test('A letter promises clothes only as long as the player does not have them', () => {
  expect(mgrStage.getPrize(2)).toEqual([HAT, 1]);
  BaseFacade.mItem.addItem(HAT, 1);
  expect(mgrStage.getPrize(2)).toEqual([GOLD, 7]);
});

test('Clothes that came to a letter after its delivery are given once', () => {
  mgrStage.finishStage(1, [PRETTY]);
  expect(mgrStage.catchUp()).toEqual([]);
  mgrStage.finishStage(2, [PRETTY, PLAIN], 30);
  BaseFacade.mItem.setItem(HAT, 0);
  expect([mgrStage.catchUp(), BaseFacade.mItem.isOwned(HAT), mgrStage.catchUp()]).toEqual([
    [HAT],
    true,
    [],
  ]);
});

test('Hard letters are counted by the day, and are no part of the way', () => {
  mgrStage.beginStage(HARD, true);
  mgrStage.beginStage(HARD, true);
  expect([mgrStage.getHardTodayInCount(), mgrStage.getHardStageId()]).toEqual([2, HARD]);
  mgrStage.finishStage(HARD, [PRETTY]);
  expect([mgrStage.getHardStageId(), mgrStage.getStageProgress()]).toEqual([0, 0]);
  economy.travelTo(MONDAY + 86400);
  expect(mgrStage.getHardTodayInCount()).toBe(0);
});

test('A locked letter says so, and one that nobody knows, too', () => {
  const say = vi.spyOn(mgrTip, 'showMsgTip').mockImplementation(() => {});
  BaseFacade.mGoal.register(9, { type: 'SWITCH', data: 0 });
  expect([1, 2, 77].map((id) => mgrStage.tryBeginStage(id))).toEqual([true, false, false]);
  expect(say.mock.calls).toEqual([['尚未解锁'], ['stage not found!77']]);
  expect([mgrStage.beginStage(77), mgrStage.finishStage(77, [])]).toEqual([false, undefined]);
  mgrStage.finishStage(1, []);
  expect(mgrStage.isStageUnlocked(2)).toBe(true);
});

test('A letter says what it likes: one style or two, and the two best parts', () => {
  expect([1, 2].map((id) => mgrStage.getRecommendTagsByStageIdPure(id))).toEqual([[4, 1], [2]]);
  expect(mgrStage.getRecommendPartByStageAndType(1, 2)).toEqual([
    { partId: PRETTY, score: 30 },
    { partId: PLAIN, score: 18 },
  ]);
  expect(mgrStage.getRecommendPartByStageAndType(undefined, 2)).toEqual([]);
});

test('The first chapters are open for everybody, also in a record that has none', () => {
  expect([1, 5, 6, 999].map((id) => mgrStage.isChapterOpen(id))).toEqual([true, true, true, false]);
  mgrStage['saved'].chapterOpened = {};
  mgrStage.saveRecord();
  mgrStage.onLoad();
  expect([1, 6, 0].map((id) => mgrStage.isChapterOpen(id))).toEqual([true, false, true]);
});
