import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { channelGame } from '../../tests/channelGame.ts';
import { Global } from '../core/Global.ts';
import { SDKBridge } from '../core/SDKBridge.ts';
import { mgrAdv } from './mgrAdv.ts';
import { mgrSdk } from './mgrSdk.ts';

const video = {
  advName: 'free_seed',
  advType: 'video',
  advId: '4',
  tag: 0,
  copKey: '',
  copCdKey: '',
  copCountKey: '',
  pauseSound: 0,
};
const { say, tips } = channelGame;
const { SDK_VERSION } = Global;
const sent = vi.spyOn(SDKBridge, 'sendToSdk');

beforeEach(() => {
  channelGame.begin({ adv_db: { free_seed: video }, item_db: {} });
  Object.assign(Global, { SDK_VERSION: 'V5' });
  sent.mockReset().mockReturnValue(true);
});
afterEach(() => void Object.assign(Global, { SDK_VERSION }));

test.each([
  { ask: () => mgrSdk.setVersion(), request: ['setVersion', { patchPid: '' }] },
  { ask: () => mgrSdk.sendCDK('花'), request: ['/cdk/useCdkey', { cdkStr: '花' }] },
  {
    ask: () => mgrSdk.openPay(7, 201, () => {}),
    request: ['/c/openPay', { payInfo: { payId: 7 }, userInfo: '{"payId":201}' }],
  },
  {
    ask: () => mgrAdv.dispatchAdv('free_seed', null, true),
    request: ['/adv/openAdv', { advId: '4', type: 'video' }],
  },
  { ask: () => mgrSdk.share(), request: ['/c/openShare', { title: '' }] },
])('an older SDK is asked in its own words: $request.0', ({ ask, request }) => {
  ask();
  expect(sent.mock.lastCall).toMatchObject(request);
});

test('it can pay, redeem and show videos, and says how each ended', () => {
  const heard: unknown[] = [];
  Global.registerListeners(heard, {
    ADV_SHOW_SUC: () => void heard.push('seen'),
    ADV_SHOW_FAIL: () => void heard.push('missed'),
    ADV_CLICK_SUC: () => void heard.push('clicked'),
  });
  for (const codes of [[2, 5, '1'], ['0']]) {
    mgrAdv.dispatchAdv('free_seed', codes, true);
    const [, request] = sent.mock.lastCall ?? [];
    for (const code of codes) say('/adv/advShowResult', { ...request, code });
  }
  mgrSdk.openPay(7, 202, (isPaid) => void heard.push(isPaid));
  say('/c/payResult', { code: 1, userInfo: '{"payId":202}' });
  say('/cdk/useCdkey', { code: 0 });
  expect(heard).toEqual(['clicked', 'seen', 'missed', true]);
  expect(tips.at(-1)).toBe('兑换码兑换失败');
});
