import { beforeEach, expect, test, vi } from 'vitest';
import { Loop } from '../engine/Loop.ts';
import { Base64 } from './Base64.ts';
import { mgrNative, type NativeApp, type SdkController, type SdkMessage } from './mgrNative.ts';

const controller: SdkController = {
  init: vi.fn(),
  isAllowStartGame: () => false,
  initCvsdk: () => '{}',
  sendMsgToSdk: () => '{}',
};
const heard: SdkMessage[] = [];

beforeEach(() => void (heard.length = 0));

/** A phone whose SDK answers each request at once, by the name that it was told. */
function makePhone(system: NativeApp['system'], pack = (text: string) => Base64.encode(text)) {
  const calls: string[][] = [];
  let answer = '';
  const call = vi.fn((...words: [string, string, string]) => {
    calls.push(words);
    const [, method, text] = words;
    if (method.startsWith('setCall')) answer = /\w+CALLBACK/.exec(text)?.[0] ?? '';
    if (method.startsWith('sendMsg'))
      (Reflect.get(globalThis, answer) as (t: string) => void)(pack(text));
    return '{"ret":true}';
  });
  mgrNative.app = { system, exit() {}, call };
  mgrNative.onLoad(controller, (message) => heard.push(message));
  return calls;
}

test.each([
  {
    system: 'Android',
    calls: [
      ['demo/CVNativeController', 'setCallFuncName', 'JAVACALLBACK'],
      ['demo/CVNativeController', 'initCVSDK', '{}'],
      ['demo/CVNativeController', 'sendMsgToSdk', '{"cmd":"/c/花"}'],
    ],
  },
  {
    system: 'iOS',
    calls: [
      ['CVNativeController', 'setCallbackName:', '{"callbackName":"OCCALLBACK"}'],
      ['CVNativeController', 'initCVSDK:', '{}'],
      ['CVNativeController', 'sendMsgToSdk:', '{"cmd":"/c/花"}'],
    ],
  },
] as const)(
  'on $system the SDK of the app is asked, and its answers arrive',
  ({ system, calls }) => {
    const made = makePhone(system);
    expect(mgrNative.isAllowStartGame()).toBe(true);
    expect(mgrNative.callNative('sendMsgToSdk', { cmd: '/c/花' })).toEqual({ ret: true });
    expect(made).toEqual(calls);
    expect(heard).toEqual([]);
    Loop.step();
    expect(heard).toEqual([{ cmd: '/c/花' }]);
  },
);

test('a phone may answer without Base64, and one that breaks says so', () => {
  makePhone('Android', (text) => text);
  mgrNative.callNative('sendMsgToSdk', { cmd: 'plain' });
  Loop.step();
  expect(heard).toEqual([{ cmd: 'plain' }]);
  vi.spyOn(console, 'warn').mockReturnValue();
  Object.assign(mgrNative.app ?? {}, { call: () => 'no JSON' });
  expect(mgrNative.callNative('sendMsgToSdk')).toHaveProperty('error');
});
