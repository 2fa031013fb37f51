import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../tests/economy.ts';
import { SDKBridge } from '../core/SDKBridge.ts';
import { registerClass } from '../core/requireModule.ts';
import { GameStatistics } from './GameStatistics.ts';

const send = vi.spyOn(SDKBridge, 'sendToSdk').mockReturnValue(true);

class mgrGuide {
  static isFinished = true;
  static isRunning = false;
  static isAllGuideFinished = () => this.isFinished;
  static isGuiding = () => this.isRunning;
}

beforeEach(() => {
  economy.begin({});
  GameStatistics.init();
  Object.assign(mgrGuide, { isFinished: true, isRunning: false });
  registerClass('mgrGuide', mgrGuide);
  send.mockClear();
});
afterEach(() => void (GameStatistics.enable = true));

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

test.each([{ isFinished: false }, { isRunning: true }])(
  '%o marks a player in the tutorial',
  (state) => {
    Object.assign(mgrGuide, state);
    GameStatistics.statisVideoPointEvent(31, 2);
    // The tag of an offer stays as it is.
    expect(send.mock.calls).toEqual([['/c/postTallyhub', ['videoPointEvent', 31, '2', '1']]]);
  },
);

test('some events are told once in the life of a player, and none if statistics are off', () => {
  GameStatistics.statisCommonEventOnce(5);
  economy.restart();
  GameStatistics.init();
  GameStatistics.statisCommonEventOnce(5);
  GameStatistics.enable = false;
  GameStatistics.statisCommonEvent(6);
  expect(send).toHaveBeenCalledOnce();
});
