import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { sdkGame } from '../../tests/sdkGame.ts';
import { CVConfig } from './CVConfig.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';

interface Record {
  typeid: string;
  updata: unknown[];
}

const bus = CVEventDispatcher.getInstance();
const records: Record[] = [];
const post = (...event: string[]) => sdkGame.ask('/c/postTallyhub', event);
const pass = (seconds: number) => void vi.setSystemTime(Date.now() + seconds * 1000);

/** Level, value and seconds of the levels that have ended since the last look. */
function ended() {
  const all = records.splice(0).filter(({ typeid }) => typeid === '61-9');
  return all.map(({ updata }) => [updata[3], updata[5], updata[11]]);
}

beforeAll(() => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
  sdkGame.start();
  bus.addListener<{ parameter: Record }>('/sdk/cvsdkTallyhubUpload', 1, (event) =>
    records.push(event.data.parameter),
  );
});
beforeEach(() => {
  records.length = 0;
  CVConfig.updateValueByCop({ s_sdk_tallyhub_close_table_type_ids: '' });
});

test.each([
  { begun: true, seconds: 42.9, told: '42' },
  { begun: true, seconds: 9999, told: '9999' },
  { begun: true, seconds: 10001, told: '0' },
  { begun: true, seconds: -60, told: '0' },
  { begun: false, seconds: 5, told: '0' },
])('a level that ends after $seconds s counts $told', ({ begun, seconds, told }) => {
  if (begun) post('levelStart', '3', '', '0');
  pass(seconds);
  post('levelComplete', '3', '1', 'stars', '0', '0', '0', '0', '0', '0');
  expect(ended()).toEqual([['3', 'stars', told]]);
});

test('levels are told when the player leaves, and go on when she is back', () => {
  post('levelStart', '3', '', '0');
  post('levelStart', '7', '', '0');
  pass(10);
  bus.dispatch('/sdk/onGamePause');
  expect(ended()).toEqual([
    ['3', 'pause', '10'],
    ['7', 'pause', '10'],
  ]);
  pass(3600);
  bus.dispatch('/sdk/onGameResume');
  pass(4);
  post('levelComplete', '3', '1', '', '0', '0', '0', '0', '0', '0');
  expect(ended()).toEqual([['3', '', '4']]);
});

test.each([
  { cmd: '/c/postTallyhub', event: ['coinChange', '2', '1', '50', '3', '0'], types: ['61-5'] },
  { cmd: '/c/postTallyhub', event: ['unheardOf'], types: [] },
  { cmd: '/c/tallyhubServer', event: ['pointEvent', '1001', '2'], types: ['61-7'] },
  { cmd: '/c/tallyhubServer', event: ['buyAction', 'x'], types: ['61-5'] },
])('$cmd $event becomes $types', ({ cmd, event, types }) => {
  expect(sdkGame.ask(cmd, event)).toMatchObject([{ data: { code: 1, message: '上报成功' } }]);
  expect(records.map(({ typeid }) => typeid)).toEqual(types);
});

test('an empty event is refused, and old events stay away from a new server', () => {
  for (const event of [[], {}]) {
    expect(sdkGame.ask('/c/postTallyhub', event)).toMatchObject([
      { cmd: '/c/postTallyhubResult', data: { code: 0, message: '数据异常' } },
    ]);
  }
  CVConfig.updateValueByCop({
    s_sdk_tallyhub_url: 'https://NEW.example/',
    s_sdk_tallyhub_v7_host: 'new',
  });
  sdkGame.ask('/c/tallyhubServer', ['pointEvent', '1001', '2']);
  expect(records).toEqual([]);
});
