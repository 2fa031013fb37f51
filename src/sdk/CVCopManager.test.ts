/*
 * Runs the real manager against a small HTTP peer and looks at what the game hears, what the
 * settings hold and which address was asked. Each test gets a fresh peer, whose address is written
 * into the built-in table. Interval timers are wound by hand, so timeouts and retries need no real
 * waiting.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Peer, until } from '../../tests/Peer.ts';
import { sdkGame } from '../../tests/sdkGame.ts';
import { cConfig } from './cConfig.ts';
import { CVConfig } from './CVConfig.ts';
import { CVSdkManager } from './CVSdkManager.ts';

const { copManager, channelInfo } = CVSdkManager.getInstance();
let peer: Peer;
/** Longer than any test: only a clock that is wound by hand gets there. */
const TIMEOUT = 600_000;

/** What the game is told once the server has answered, or has not. */
async function request() {
  sdkGame.heard = [];
  copManager.requestServerCop();
  // The flag goes up within the call itself, before an answer can arrive.
  expect(channelInfo.getPreparationFlags()).toEqual(['cop']);
  await until(() => expect(channelInfo.isReady()).toBe(true));
  // After a failure the flag is released without this command, so the result is undefined.
  const [answer] = sdkGame.heard.filter(({ cmd }) => cmd === '/c/copInfoResult');
  return answer && (JSON.parse(String(answer.data.copInfo)) as Record<string, unknown>);
}

beforeAll(() => {
  // Only intervals are faked; `setTimeout` and the network go on in real time.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  sdkGame.start();
});
beforeEach(() => {
  peer = new Peer();
  // Written into `cConfig` because every update starts from a fresh copy of it.
  Object.assign(cConfig, { s_sdk_cop_addr: `${peer.url}/getdata/`, i_net_timeout: TIMEOUT });
  copManager.serverCop = {};
  // With `serverCop` empty, this also removes from the settings what an earlier test laid over
  // them, and brings in the new address.
  copManager.processCop();
});

test('without an address nobody is asked and nothing waits', () => {
  CVConfig.updateValueByCop({ s_sdk_cop_addr: '' });
  copManager.requestServerCop();
  expect(channelInfo.isReady()).toBe(true);
  expect(JSON.parse(channelInfo.copInfo)).toMatchObject({ some_function: '1;1;1;1;1;1;1;1;1;1' });
});

test("the server's values come in their types and over the built-in ones", async () => {
  const answer = {
    i_net_timeout: '80ms',
    i_word: 'white',
    t_list: '[1,2]',
    t_broken: '[1,',
    s_number: '5',
    new_year: 'nil',
    random_style: null,
    cop_version: '999',
    s_sdk_weixin_appsecret: 'secret',
  };
  await peer.answers({ text: JSON.stringify(answer) });
  // `80ms` is read up to its digits, `white` stays text as it has no number, and the broken list
  // becomes empty. Null leaves the built-in `1`, and the server's `999` gives way to the SDK's own
  // version.
  expect(await request()).toMatchObject({
    i_net_timeout: 80,
    i_word: 'white',
    t_list: [1, 2],
    t_broken: '',
    s_number: '5',
    new_year: 'nil',
    random_style: '1',
    cop_version: '101',
  });
  expect(CVConfig.getNumber('i_net_timeout')).toBe(80);
  // `nil` reaches the game as it is, but is an empty text in the settings. The secret stays in the
  // settings and is kept from the game.
  expect(CVConfig.getConfig()).toMatchObject({ new_year: '', s_sdk_weixin_appsecret: 'secret' });
  expect(channelInfo.copInfo).not.toContain('secret');

  const [{ path } = { path: '' }] = await peer.heard();
  expect(path).toMatch(/^\/getdata\/\?gameid=1&qudao=0&version=101&uid=\w*$/);
});

// `[1]` and `null` are valid JSON but no objects, so they count as little as the HTML page.
test.each(['<html></html>', '[1]', 'null', ''])(
  'a reply like "%s" changes nothing',
  async (text) => {
    await peer.answers({ text });
    expect(await request()).toMatchObject({ some_function: '1;1;1;1;1;1;1;1;1;1', new_year: '0' });
  },
);

test.each([{ status: 500 }, 'silence', 'half'] as const)(
  'after %s the game goes on, and the server is asked again',
  async (reply) => {
    // The second reply is meant for the retry.
    await peer.answers(reply, { text: '{"new_year":"1"}' });
    const answered = request();
    // The request must be under way before the clock is wound, or there would be no timeout to run
    // out.
    await peer.isAsked();
    if (reply === 'silence') vi.advanceTimersByTime(TIMEOUT);
    expect(await answered).toBeUndefined();
    vi.advanceTimersByTime(30_000);
    await until(() => expect(copManager.get('new_year')).toBe('1'));
  },
);

test("testers see a city's values from the next request on", async () => {
  copManager.setSimulateCityId('101');
  copManager.setSimulateTemplateId('a&b');
  await request();
  expect(await peer.heard()).toMatchObject([
    { path: expect.stringMatching(/^\/getdatadebug\?.*&carrierid=0&zoneid=101&templateId=a%26b$/) },
  ]);
  // `'0'` stands for no city and is stored as an empty text.
  copManager.setSimulateCityId('0');
  copManager.setSimulateTemplateId('');
  expect(JSON.parse(localStorage.getItem('CVCopManager_record_1') ?? '')).toEqual({
    simulateCityId: '',
    simulateTemplateId: '',
  });
});
