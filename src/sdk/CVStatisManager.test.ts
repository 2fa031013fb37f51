/*
 * Drives the statistics through the one CVSdkManager and looks at both ends: the record in
 * localStorage and the requests that a Peer receives. Intervals and the clock are faked and moved
 * by hand, while requests run in real time. The manager and its cache live on from test to test,
 * so a test that expects an empty cache relies on what ran before it; others look only at the last
 * record or at what was added. Peer and server settings are new for each test.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Peer, until } from '../../tests/Peer.ts';
import type { Heard } from '../../tests/server.ts';
import { sdkGame } from '../../tests/sdkGame.ts';
import { CVConfig } from './CVConfig.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVSdkManager } from './CVSdkManager.ts';

interface Kept {
  cacheItems: { typeid: string; updata: string[] }[];
}

const { statisManager, channelInfo } = CVSdkManager.getInstance();
const bus = CVEventDispatcher.getInstance();
const RECORD = 'CVStatisManager_record_1';
/** What the device keeps a second later. */
function kept() {
  vi.advanceTimersByTime(1000);
  // A missing record becomes an empty text, on which JSON.parse throws, so the test fails instead
  // of taking it for an empty cache.
  return (JSON.parse(localStorage.getItem(RECORD) ?? '') as Kept).cacheItems;
}
/**
 * Time, player and an empty column come first, so index 3 holds the first value of the event, here
 * the level.
 */
const names = () => kept().map(({ updata }) => updata[3]);
let peer: Peer;

/** Levels are begun, one after the other. */
function begin(first: number, last: number) {
  for (let level = first; level <= last; level++) {
    statisManager.reportUserActionEvent([String(level), '', '0'], '61-8');
  }
}

function sentIn({ hex }: Heard) {
  // The body comes as hex, two digits to a byte: 7570 is "up". Behind the seven characters of
  // updata= stands a JSON array of records.
  const bytes = Uint8Array.from(hex.match(/../g) ?? [], (byte) => parseInt(byte, 16));
  const text = new TextDecoder().decode(bytes);
  expect(text.slice(0, 7)).toBe('updata=');
  return (JSON.parse(text.slice(7)) as Kept['cacheItems']).map(({ updata }) => updata[3]);
}

/** Lets the upload timer ring until it has done its work. */
function upload(isOver: () => void) {
  return until(() => {
    vi.advanceTimersByTime(5000);
    isOver();
  });
}

beforeAll(() => {
  // Just these three are faked. setTimeout stays real, so waiting for the network works while the
  // intervals stand still.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
  sdkGame.start();
});
beforeEach(() => {
  peer = new Peer();
  CVConfig.updateValueByCop({
    i_net_timeout: 600_000,
    i_sdk_tallyhub_mode: 1,
    s_sdk_tallyhub_url: peer.url,
    s_sdk_tallyhub_test_url: `${peer.url}/test`,
  });
});
afterEach(() => vi.restoreAllMocks());

test('records leave in the order in which they came, and stay until the server has them', async () => {
  await peer.answers({ status: 500 }, 'half', {});
  begin(1, 99);
  // Up to 99 waiting records cause no request. The hundredth does, without the clock being moved.
  expect(await peer.heard()).toEqual([]);
  begin(100, 250);
  await peer.isAsked();
  begin(251, 251);
  // The first hundred are still under way and the last record came in meanwhile; nothing may leave
  // the cache before the server has taken it.
  expect(names()).toHaveLength(251);
  await upload(() => expect(names()).toEqual([]));

  // Refused, broken off, taken; then all the others.
  const batches = (await peer.heard()).map(sentIn);
  // 251 records make batches of 100, 100 and 51. The first is repeated with the same content until
  // it is taken, though more records were waiting by then.
  expect(batches.map((batch) => [batch[0], batch.length])).toEqual([
    ['1', 100],
    ['1', 100],
    ['1', 100],
    ['101', 100],
    ['201', 51],
  ]);
});

test('a server that is away does not fill the device, nor does a missing address lose anything', () => {
  CVConfig.updateValueByCop({ i_sdk_tallyhub_mode: 1, s_sdk_tallyhub_url: '' });
  begin(1, 1002);
  expect(names()).toHaveLength(1000);
  // There is room for 1000 of the 1002, so the two oldest give way and the third comes first.
  expect(names()[0]).toBe('3');
  vi.advanceTimersByTime(60_000);
  expect(names()).toHaveLength(1000);
});

test('what an earlier run has left is taken over, as far as it is sound', () => {
  const sound = { typeid: '61-8', updata: ['', '', '', '7'] };
  // Dropped are the null, the entry with a number as type id and no columns, and the bare text.
  localStorage.setItem(RECORD, JSON.stringify({ cacheItems: [sound, null, { typeid: 3 }, 'x'] }));
  statisManager.init();
  expect(kept()).toEqual([sound]);
  // JSON that breaks off counts as an empty record and must not make init throw.
  localStorage.setItem(RECORD, '{"cacheItems":');
  statisManager.init();
  expect(kept()).toEqual([]);
});

test('in mode 0 only channel modules hear of a record, and of a closed type nobody does', () => {
  const hook = vi.fn<(event: object) => void>();
  bus.addListener('/sdk/cvsdkTallyhubUpload', 1, hook);
  CVConfig.updateValueByCop({ i_sdk_tallyhub_mode: 0 });
  begin(1, 1);
  statisManager.reportUserEvent(['closed']);
  // The one call belongs to the level. The user event has a closed type and ends before it is
  // dispatched.
  expect(hook).toHaveBeenCalledTimes(1);
  expect(kept()).toEqual([]);
});

// In the expected columns 101 and unknown are the two versions and the 0 behind them is the
// channel id. Type 7 has room for three values in front, so its single value is followed by two
// empty ones.
test.each([
  { type: '7', values: ['100'], columns: ['100', '', '', '101', 'unknown', '0'] },
  {
    type: '9',
    values: ['3', '1', '2', '0', '0', '0', '0', '0', 'guide', '42'],
    columns: [...'31200000', '42', '101', 'unknown', '0', 'guide'],
  },
  {
    type: '10',
    values: ['5', '1', 'x', '0'],
    columns: ['5', '1', 'x', '101', 'unknown', '0', '0'],
  },
])('an action of type $type has its columns', ({ type, values, columns }) => {
  statisManager.reportUserActionEvent(values, `61-${type}`);
  expect(kept().pop()?.updata.slice(3)).toEqual(columns);
});

test.each([
  { id: '104', parameter: 3, columns: ['104', '3'] },
  { id: -3, parameter: 70000, columns: ['0', '65535'] },
  { id: 11000, parameter: 1, columns: undefined },
  { id: 70000, parameter: 1, columns: undefined },
])('point event $id', ({ id, parameter, columns }) => {
  channelInfo._sdkUserId = '1_ab0123456789012345678x_0';
  const before = kept().length;
  statisManager.reportPointEvent(id, parameter);
  const [record] = kept().slice(before);
  // If the category is closed nothing was added, and both sides are undefined.
  expect(record?.updata).toEqual(columns && ['0123456789012345678x', '0', ...columns]);
});

test('paid, shown and played: amounts, titles and seconds', async () => {
  sdkGame.ask('/c/openPay', { payId: 1 });
  expect(kept().at(-1)?.updata.slice(3, 7)).toEqual(['cvsdkdemo', '模拟', '6.00', 'success']);
  const now = Date.now();
  // Exactly 5 seconds is still too short and sends nothing. 12.7 seconds are sent at once as 12,
  // so the first request holds a single record.
  for (const seconds of [5, 12.7]) {
    bus.dispatch('/sdk/onGameResume');
    vi.setSystemTime(Date.now() + seconds * 1000);
    bus.dispatch('/sdk/onGamePause');
  }
  vi.setSystemTime(now);
  await peer.isAsked();
  const [request] = await peer.heard();
  expect(request && sentIn(request)).toHaveLength(1);
});
