import { expect, test } from 'vitest';
import { SDKBridge } from '../src/channel/SDKBridge.ts';
import { mgrNative } from '../src/channel/mgrNative.ts';
import { Loop } from '../src/engine/Loop.ts';
import { CVNativeControllerHtml5 } from '../src/sdk/CVNativeControllerHtml5.ts';

test('the game starts its channel, and a video pays', () => {
  const heard: string[] = [];
  const hear = (name: string) =>
    SDKBridge.registerCmd<{ code?: number }>(name, ({ code }) => heard.push(`${name} ${code}`));
  ['/c/getBaseChannelInfoResult', '/c/channelInfoResult', '/c/openAdvResult'].forEach(hear);

  SDKBridge.init(CVNativeControllerHtml5);
  expect(mgrNative.isAllowStartGame()).toBe(true);
  SDKBridge.sendToSdk('/c/openAdv', { advId: '4', userData: '{}' });
  SDKBridge.sendToSdk('/c/getBaseChannelInfo', {});
  SDKBridge.sendToSdk('/c/setVersion', {});
  Loop.step();
  expect(heard).toEqual([
    '/c/getBaseChannelInfoResult undefined',
    '/c/channelInfoResult undefined',
    '/c/openAdvResult 1',
  ]);
});
