import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { CVCopManager } from './CVCopManager.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVNativeControllerHtml5 } from './CVNativeControllerHtml5.ts';
import { CVSdkManager } from './CVSdkManager.ts';

interface Answer {
  cmd: string;
  data: Record<string, unknown>;
}

const answers: Answer[] = [];
const names = () => answers.map(({ cmd }) => cmd);
const ask = (cmd: string, data = {}) =>
  CVNativeControllerHtml5.sendMsgToSdk(JSON.stringify({ cmd, data }));

beforeEach(() => {
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
  answers.length = 0;
});
afterEach(() => void vi.useRealTimers());

// The SDK starts once in a run, so these follow each other.

test('a part that fails does not keep the game from starting', () => {
  vi.spyOn(CVCopManager.prototype, 'init').mockImplementation(() => {
    throw new Error('on purpose');
  });
  CVNativeControllerHtml5.init((text) => answers.push(JSON.parse(text) as Answer));
  expect(CVNativeControllerHtml5.initCvsdk()).toBe('{"ret":true}');
  expect(CVNativeControllerHtml5.isAllowStartGame()).toBe(true);
});

test('until the game knows its channel it only hears the basics', () => {
  ask('/c/userIsLogin');
  ask('/c/getClipboardData');
  expect(names()).toEqual([]);
  ask('/c/getBaseChannelInfo');
  expect(answers).toMatchObject([
    { cmd: '/c/getBaseChannelInfoResult', data: { gameName: '花信谷', channelName: 'cvsdkdemo' } },
  ]);

  vi.useFakeTimers();
  const { channelInfo } = CVSdkManager.getInstance();
  channelInfo.addPreparationFlag('cop');
  ask('/c/setVersion');
  vi.advanceTimersByTime(2900);
  expect(answers).toHaveLength(1);
  vi.advanceTimersByTime(200);
  expect(names().slice(1)).toEqual([
    '/c/channelInfoResult',
    '/c/userIsLoginResult',
    '/c/getClipboardDataResult',
  ]);
  channelInfo.removePreparationFlag('cop');
});

test('the channel is complete, and asked again it answers again', () => {
  CVSdkManager.getInstance().channelInfo.jumpInfo.push({ index: '1', url: '' });
  ask('/c/setVersion');
  expect(names()).toEqual(['/c/channelInfoResult']);
  const [{ data }] = answers;
  expect(Object.keys(data)).toHaveLength(48);
  expect(data).toMatchObject({
    appName: 'cvsdkdemo',
    referenceBannerHeight: 110,
    isSupportClipboardData: true,
    // Switched off by the configuration, whatever the channel can do.
    isSupportVibrate: false,
    isSupportJumpList: true,
    customerServiceInfo: [],
  });
  expect(data.jumpInfo).not.toContainEqual(expect.objectContaining({ url: '' }));
});

test.each([
  { text: 'not JSON', error: '请仔细阅读文档,消息必须为json字符串类型' },
  { text: 'null', error: '请仔细阅读文档,消息必须为json字符串类型' },
  { text: '{}', error: 'cmd为空,请检查是否按照文档规范配置消息' },
  { text: '{"cmd":"/c/unheardOf"}', error: '未检测到[/c/unheardOf]监听器' },
])('$text is told to the developer and not answered', ({ text, error }) => {
  CVNativeControllerHtml5.sendMsgToSdk(text);
  const told = [...vi.mocked(console.error).mock.calls, ...vi.mocked(console.warn).mock.calls];
  expect(told).toContainEqual([error]);
  expect(answers).toEqual([]);
});

test('the testers find the last hundred messages', () => {
  for (let i = 0; i <= 100; i++) CVSdkManager.getInstance().recordSdkCommunicationLog(String(i));
  const log = CVSdkManager.getInstance().getSdkCommunicationLog();
  expect([log.length, log[0], log[99]]).toEqual([100, '1', '100']);
});

test('however often the page says so, the player leaves once and comes back once', () => {
  const heard: string[] = [];
  for (const name of ['/sdk/onGamePause', '/sdk/onGameResume']) {
    CVEventDispatcher.getInstance().addListener(name, 1, () => heard.push(name));
  }
  for (const name of ['pageshow', 'pagehide', 'pagehide', 'pageshow', 'focus']) {
    window.dispatchEvent(new Event(name));
  }
  expect(heard).toEqual(['/sdk/onGamePause', '/sdk/onGameResume']);
});
