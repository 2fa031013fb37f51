/*
 * Sends commands to an SDK that answers within the call itself, and checks when the receivers hear
 * of it. The bridge keeps its state in static fields, so the tests depend on their order: the
 * first must run before `init`, and the others need it done.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Loop } from '../engine/Loop.ts';
import type { SdkController } from './mgrNative.ts';
import { SDKBridge } from './SDKBridge.ts';

/** An SDK that answers every question at once with what it was told. */
const echo: SdkController & { answer(text: string): void } = {
  answer: () => {},
  // Until `init` hands over the real receiver, an answer goes nowhere.
  init: (onAnswer) => (echo.answer = onAnswer),
  initCvsdk: () => '{"ret":true}',
  isAllowStartGame: () => true,
  sendMsgToSdk(text) {
    echo.answer(text);
    return '{"ret":true}';
  },
};

const heard: unknown[] = [];
const hear = (data: unknown) => void heard.push(data);

beforeEach(() => {
  vi.spyOn(console, 'error').mockReturnValue();
  heard.length = 0;
});

test('what is sent before the start is dropped', () => {
  SDKBridge.registerCmd('early', hear);
  SDKBridge.sendToSdk('early', {});
  SDKBridge.init(echo);
  Loop.step();
  expect(heard).toEqual([]);
});

test('answers come at the next tick, in order, and never while the game still asks', () => {
  SDKBridge.registerCmd('count', hear);
  for (const number of [1, 2, 3]) SDKBridge.sendToSdk('count', { number });
  expect(heard).toEqual([]);
  Loop.step();
  expect(heard).toEqual([{ number: 1 }, { number: 2 }, { number: 3 }]);
});

test('one tick delivers everything, even if a receiver asks again and another fails', () => {
  // This question is asked while answers are being delivered, and its own answer still arrives in
  // the same tick.
  SDKBridge.registerCmd('ask again', () => SDKBridge.sendToSdk('again', { asked: true }));
  SDKBridge.registerCmd('fail', () => {
    throw new Error('a panel is gone');
  });
  SDKBridge.registerCmd('again', hear);
  SDKBridge.sendToSdk('fail', {});
  SDKBridge.sendToSdk('ask again', {});
  // Neither text is a usable message, and neither may hold up the rest.
  echo.answer('not JSON');
  echo.answer('null');
  SDKBridge.sendToSdk('nobody listens', {});
  Loop.step();
  expect(heard).toEqual([{ asked: true }]);
});
