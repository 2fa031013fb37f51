import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../tests/economy.ts';
import { BASE_ACTION_ID } from '../core/BASE_ACTION_ID.ts';
import { BaseFacade } from './BaseFacade.ts';
import { GameStatistics } from './GameStatistics.ts';
import { sort_quest_id_by_state } from './orders.ts';
import { QUEST_STATE } from './QUEST_STATE.ts';

const { STAGE, LIKE, COURSE_COLLECT_PART } = BASE_ACTION_ID;
const DAY = 86400;
const GOLD = 2;
const [LETTER, LIKES, CLOTHES, TODAY, AGAIN, GIFT] = [11, 12, 13, 21, 31, 41];

const goal = { targetId: '', value: 1, type: 'min', bReset: 1 };
const quest = { name: '', type: 0, gid: 1, dropId: 1, switchId: 0, statistics: 0 };

beforeEach(() => {
  economy.begin({
    item_db: { [GOLD]: { id: GOLD, initCount: 0, switch: 0 } },
    drop_db: {
      1: {
        id: 1,
        type: 1,
        items: [{ id: GOLD, min: 10, max: 10, rate: 10000, idx: 0 }],
        bDrops: [0],
        switchId: 0,
      },
    },
    switch_db: { 1: { id: 1, type: 0, count: 1, params: '0:0', duration: 24, delta: 24 } },
    goal_db: {
      1: { ...goal, id: 1, actionId: STAGE },
      2: { ...goal, id: 2, actionId: LIKE, value: 2 },
      3: { ...goal, id: 3, actionId: COURSE_COLLECT_PART, value: 5, bReset: 0 },
      4: { ...goal, id: 4, actionId: STAGE, value: 9 },
      5: { ...goal, id: 5, actionId: STAGE },
      6: { ...goal, id: 6, actionId: LIKE },
    },
    quest_db: {
      [CLOTHES]: { ...quest, id: CLOTHES, order: 3, goals: [3, 4] },
      [LETTER]: { ...quest, id: LETTER, order: 1, goals: [1], statistics: 500 },
      [LIKES]: { ...quest, id: LIKES, order: 2, goals: [2], statistics: 501 },
      [TODAY]: { ...quest, id: TODAY, type: 1, order: 1, goals: [5] },
      [AGAIN]: { ...quest, id: AGAIN, type: 6, order: 1, goals: [6] },
      [GIFT]: { ...quest, id: GIFT, type: 3, order: 1, goals: [] },
    },
  });
});

const gold = () => BaseFacade.mItem.getItemAmount(GOLD);
const state = (id: number) => BaseFacade.mQuest.query(id)?.state;

test('the main chain leads from quest to quest, and each counts from its turn on', () => {
  const { mQuest, mGoal } = BaseFacade;
  const told = vi.spyOn(GameStatistics, 'statisCommonEvent').mockReturnValue();
  mGoal.commit(LIKE, 2);
  expect([mQuest.getHeadMainQuest(), mQuest.commit(LETTER)]).toEqual([LETTER, undefined]);
  // Committing too early has cost her the quest, but the chain goes on.
  expect([mQuest.getHeadMainQuest(), state(LETTER)]).toEqual([LETTER, QUEST_STATE.UPDATABLE]);

  mGoal.commit(STAGE);
  expect(mQuest.commit(LETTER)).toEqual([{ itemId: GOLD, count: 10, index: 0 }]);
  expect([mQuest.commit(LETTER), gold()]).toEqual([undefined, 10]);
  expect([mQuest.getHeadMainQuest(), mQuest.getCurValue(LIKES)]).toEqual([LIKES, 0]);

  mQuest.finishQuest(LIKES);
  mQuest.commit(LIKES);
  mQuest.commit(CLOTHES, true);
  expect([mQuest.getHeadMainQuest(), gold()]).toEqual([undefined, 30]);
  expect(told.mock.calls).toEqual([
    [500, 0],
    [500, 1],
    [501, 0],
    [501, 1],
  ]);
});

test('a quest for which the game lacks something lets others come first, until it has that', () => {
  const { mQuest } = BaseFacade;
  const isPossible = vi.spyOn(mQuest, 'isPossible').mockImplementation(({ id }) => id !== LETTER);
  expect(mQuest.getHeadMainQuest()).toBe(LIKES);
  mQuest.commit(LIKES, true);
  expect(mQuest.getHeadMainQuest()).toBe(CLOTHES);
  isPossible.mockRestore();
  expect(mQuest.getHeadMainQuest()).toBe(LETTER);
});

test('a quest that has lost all its goals again does not end the chain', () => {
  const { mQuest, mGoal } = BaseFacade;
  for (const id of [LETTER, LIKES]) mQuest.commit(id, true);
  mGoal.commit(COURSE_COLLECT_PART, 5, '', 1);
  mGoal.commit(COURSE_COLLECT_PART, 4, '', 1);
  expect(state(CLOTHES)).toBe(QUEST_STATE.FAIL);

  expect(mQuest.getHeadMainQuest()).toBe(CLOTHES);
  mGoal.commit(COURSE_COLLECT_PART, 5, '', 1);
  mGoal.commit(STAGE, 9);
  expect(mQuest.isCommitable(CLOTHES)).toBe(true);
});

test('daily quests begin anew each day, finished or not', () => {
  BaseFacade.mGoal.commit(STAGE);
  BaseFacade.mQuest.commit(TODAY);
  economy.restart();
  expect(state(TODAY)).toBe(QUEST_STATE.FINISHED);
  economy.wait(DAY);
  economy.restart();
  expect([state(TODAY), BaseFacade.mQuest.getCurValue(TODAY)]).toEqual([QUEST_STATE.UPDATABLE, 0]);
});

test('some quests come back at once, and a quest without goals is a gift', () => {
  const { mQuest, mGoal } = BaseFacade;
  expect([state(AGAIN), mQuest.accept(AGAIN), mQuest.accept(AGAIN, false)]).toEqual([
    undefined,
    true,
    false,
  ]);
  for (let i = 0; i < 2; i++) {
    mGoal.commit(LIKE);
    mQuest.commit(AGAIN);
  }
  expect(mQuest.query(AGAIN)).toMatchObject({ state: QUEST_STATE.UPDATABLE, bFirst: false });
  mQuest.commit(GIFT);
  economy.restart();
  expect([gold(), state(GIFT)]).toEqual([30, QUEST_STATE.FINISHED]);
});

test('lists show what can be finished first, and nothing of quests that she does not have', () => {
  const { mQuest, mGoal } = BaseFacade;
  mGoal.commit(LIKE, 2);
  mQuest.commit(LETTER, true);
  mQuest.finishQuest(LIKES);
  expect(mQuest.getQuestByType(0).sort(sort_quest_id_by_state).map(Number)).toEqual([
    LIKES,
    CLOTHES,
    LETTER,
  ]);
  expect(mQuest.getLastQuestDbByGid(0, 1, 2).map(({ id }) => id)).toEqual([LIKES]);
  expect([mQuest.hasCommitQuest(0), mQuest.isAllFinish(0)]).toEqual([true, false]);

  mQuest.cancel(LIKES);
  expect([mQuest.isAccept(LIKES), mQuest.getQuestByType(6)]).toEqual([false, []]);
  expect([mQuest.getCurValue(AGAIN), mQuest.getProgress(AGAIN)]).toEqual([-1, 0]);
  expect(mQuest.getAwardItems(LIKES)).toEqual([{ itemId: GOLD, count: 10 }]);
});
