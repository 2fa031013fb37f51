/*
 * Plays the game against a `Peer` as the server, for redeem codes and for saves in the cloud.
 * `ask` sends a command through `sdkGame` and gives back the data of the one answer that the game
 * hears, so a test compares server reply and game answer directly. The modules are set up once and
 * stay for the whole run, while each test gets a new peer and a configuration that points to it.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Peer, until } from '../../tests/Peer.ts';
import { sdkGame } from '../../tests/sdkGame.ts';
import { CVConfig } from './CVConfig.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVModuleCdk } from './CVModuleCdk.ts';
import { CVModuleUserData } from './CVModuleUserData.ts';

let peer: Peer;

/** Longer than any test: only a clock that is wound by hand gets there. */
const TIMEOUT = 600_000;

/**
 * With `isAnswered` false the peer keeps silent. The clock may only be wound once the request has
 * reached the peer, so this counts the requests before and waits for one more.
 */
async function ask(cmd: string, data: object = {}, isAnswered = true) {
  const before = (await peer.heard()).length;
  sdkGame.ask(cmd, data);
  if (!isAnswered) {
    await peer.isAsked(before + 1);
    vi.advanceTimersByTime(TIMEOUT);
  }
  // A result bears the command's own name or that name with an ending, so the beginning is
  // compared. Exactly one answer must come.
  const answers = () => sdkGame.heard.filter((answer) => answer.cmd.startsWith(cmd));
  await until(() => expect(answers()).toHaveLength(1));
  return answers()[0]?.data;
}

beforeAll(() => {
  // Only intervals are faked. Timeouts and promises keep running in real time, which the requests
  // to the peer and the waiting in `until` need.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  sdkGame.start();
  // The simulated channel would answer first.
  for (const cmd of ['/c/useCdkey', '/c/saveUserData', '/c/getUserData']) {
    CVEventDispatcher.getInstance().removeListenersByType(cmd);
  }
  // This must follow the removal, which drops whoever listens to these commands: the other way
  // round the module would lose its own listener.
  new CVModuleCdk().init();
  new CVModuleUserData().listen(1);
});
beforeEach(() => {
  peer = new Peer();
  CVConfig.updateValueByCop({
    i_net_timeout: TIMEOUT,
    s_sdk_cdk_url: `${peer.url}/usecdk`,
    s_sdk_user_data_save_url: `${peer.url}/save`,
    s_sdk_user_data_get_url: `${peer.url}/get`,
  });
});

const WON = { code: 1, message: '兑换成功', data: [{ goodsid: 2, count: 100 }] };
const lost = (message: string) => ({ code: 0, message, data: [] });

// The first row is no JSON until the quotes around the list are gone, and its texts "2" and "100"
// become numbers. A code of 1 with an empty list is still a failure. A message may begin with a
// bracket and be plain words, which then reach the game unchanged.
test.each([
  { text: '{"code":"0","message":"[{"goodsid":"2","count":"100"}]"}', answer: WON },
  { text: '{"code":"0","message":"[{\\"goodsid\\":2,\\"count\\":100}]"}', answer: WON },
  { text: '{"code":1,"data":[{"goodsid":2,"count":100}]}', answer: WON },
  { text: '{"code":1,"data":[]}', answer: lost('兑换失败') },
  { text: '{"code":"3","message":"[礼包]已领完，剩余"}', answer: lost('[礼包]已领完，剩余') },
  { text: '<html></html>', answer: lost('兑换失败') },
  { status: 500, answer: lost('请求超时') },
])('a redeem code that the server answers with $status $text', async ({ answer, ...reply }) => {
  await peer.answers(reply);
  expect(await ask('/c/useCdkey', { userId: 'me', cdkStr: 'a&b=c', channelId: '0' })).toEqual(
    answer,
  );
  // The code `a&b=c` has to arrive as one value, so its signs are escaped. `appId` comes from the
  // configuration, not from the game.
  expect(await peer.heard()).toMatchObject([
    { path: '/usecdk?userId=me&cdkStr=a%26b%3Dc&appId=0&channelId=0' },
  ]);
});

// One reply serves both commands in turn. A read that fails hands the game an empty object, and
// each way to fail has its own message.
test.each([
  { reply: { text: '{"code":0,"data":"kept"}' }, saved: '存档成功', read: ['模拟成功', 'kept'] },
  { reply: { text: '{"code":5}' }, saved: '存档失败', read: ['读取存档失败', {}] },
  { reply: { text: 'nonsense' }, saved: '存档失败', read: ['读取存档失败', {}] },
  { reply: 'silence', saved: '存档超时', read: ['读取存档超时', {}] },
] as const)('data in the cloud: $saved', async ({ reply, saved, read }) => {
  await peer.answers(reply);
  const isAnswered = reply !== 'silence';
  const sent = { userData: { gold: 5 } };
  expect(await ask('/c/saveUserData', sent, isAnswered)).toMatchObject({ msg: saved });
  const { msg, userData } = (await ask('/c/getUserData', {}, isAnswered)) ?? {};
  expect([msg, userData]).toEqual(read);
});

test('services without an address ask nobody', async () => {
  // An empty update takes back the addresses that `beforeEach` has set.
  CVConfig.updateValueByCop({});
  expect(await ask('/c/useCdkey', { cdkStr: 'x' })).toEqual(lost('兑换失败'));
  expect(await ask('/c/saveUserData')).toEqual({ code: 0, msg: '存档失败' });
  expect(await ask('/c/getUserData')).toMatchObject({ code: 0, userData: {} });
});
