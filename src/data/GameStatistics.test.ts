/*
 * Checks what the statistics hand to the SDK, by spying on the bridge that carries it. Each test
 * starts from a new economy and a cleared spy, posts something and compares the recorded calls.
 * The tests change fields of GameStatistics itself, which they share, so these are put back after
 * each one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../tests/economy.ts';
import { SDKBridge } from '../channel/SDKBridge.ts';
import { GameStatistics } from './GameStatistics.ts';

const send = vi.spyOn(SDKBridge, 'sendToSdk').mockReturnValue();
/**
 * Kept before the setup replaces it, so that a test can bring the real answer back.
 */
const { isInTutorial } = GameStatistics;

beforeEach(() => {
  economy.begin({});
  GameStatistics.init();
  GameStatistics.isInTutorial = () => false;
  // Comes last, so that nothing sent during the setup is counted.
  send.mockClear();
});
afterEach(() => {
  GameStatistics.enable = true;
  GameStatistics.isInTutorial = isInTutorial;
});

// Numbers arrive as texts, and the -5 given to statisOnItemBought goes out as 5.
test.each([
  { post: () => GameStatistics.statisOnStageStart(12), event: 'levelStart 12 0 0' },
  { post: () => GameStatistics.statisOnStageEnd(999), event: 'levelComplete 999 0 0 0 0 0 0 0 0' },
  { post: () => GameStatistics.statisOnAddItemAmount(2, 30, 4), event: 'coinChange 2 1 30 4 0' },
  { post: () => GameStatistics.statisOnSubItemAmount(2, 30, 5), event: 'coinChange 2 0 30 5 0' },
  { post: () => GameStatistics.statisOnItemBought(7, -5), event: 'itemBuy 7 5 0 0' },
  { post: () => GameStatistics.statisOnBuyAction(1, 2, 3), event: 'buyAction 1 2 3 0' },
  { post: () => GameStatistics.statisCommonEvent(62001, 1), event: 'commonEvent 62001 1 0 0' },
])('the SDK gets the texts $event', ({ post, event }) => {
  post();
  expect(send.mock.calls).toEqual([['/c/postTallyhub', event.split(' ')]]);
});

test('the tag of an offer stays as it is, and the tutorial is marked', () => {
  GameStatistics.isInTutorial = isInTutorial;
  GameStatistics.statisVideoPointEvent(31, 2);
  expect(send.mock.calls).toEqual([['/c/postTallyhub', ['videoPointEvent', 31, '2', '1']]]);
});

test('some events are told once in the life of a player, and none if statistics are off', () => {
  GameStatistics.statisCommonEventOnce(5);
  economy.restart();
  GameStatistics.init();
  GameStatistics.statisCommonEventOnce(5);
  GameStatistics.enable = false;
  GameStatistics.statisCommonEvent(6);
  // One call for three tries: the second 5 is a repeat, and 6 comes while statistics are off.
  expect(send).toHaveBeenCalledOnce();
});
