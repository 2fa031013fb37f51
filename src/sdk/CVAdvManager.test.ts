/*
 * Plays both the game and the channel modules against the ad manager on a simulated clock. ask()
 * and open() send commands over the bus and return the immediate answers; listeners for video and
 * banner keep the item in shown, and play() hands it to a test, which then reports stages as a
 * module would. Answers and statistics land in heard in the order they occur. The tests share one
 * manager, so a day passes before each of them and the request left over is ended.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { CVAdvItem } from './CVAdvItem.ts';
import { CVConfig } from './CVConfig.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVSDK } from './CVSDK.ts';
import { CVSdkManager } from './CVSdkManager.ts';

const VIDEO = '4';
const BANNER = '2';
const ICON = '7';

// Without the simulated channel, which would take every request first.
const bus = CVEventDispatcher.getInstance();
const sdk = CVSdkManager.getInstance();
const { advManager } = sdk;

/** Answers to the game, and results in the statistics. */
const heard: string[] = [];
let shown: CVAdvItem | undefined;

/** The answers that come at once, as `code msg`. */
function ask(cmd: string, data: object) {
  heard.length = 0;
  bus.dispatch(cmd, data);
  // Answers begin with their code and results in the statistics with a letter, so the digit tells
  // them apart.
  return heard.filter((line) => /^\d/.test(line));
}
const open = (advId = VIDEO) => ask('/c/openAdv', { advId, userData: 'u', tag: 't' });

/** A channel module that shows whatever it gets. */
function play(type: string) {
  if (!shown) throw new Error('nothing to show');
  // The stages look at showAdvType, which is the module's to set; without this line a video would
  // be treated like other ads.
  shown.showAdvType = type;
  heard.length = 0;
  return shown;
}

beforeAll(() => {
  vi.useFakeTimers();
  CVSDK.console.allowConsole = false;
  vi.spyOn(sdk, 'response').mockImplementation((_cmd, data) => {
    const { code, msg } = data as { code: number; msg: string };
    heard.push(`${code} ${msg}`);
  });
  bus.addListener<{ parameter: { updata: unknown[] } }>('/sdk/cvsdkTallyhubUpload', 1, (event) =>
    heard.push(String(event.data.parameter.updata[5])),
  );
  advManager.init();
  for (const name of ['Video', 'Banner']) {
    // Listening is enough to take an ad. A known type without a listener gets the answer that no
    // module responded.
    bus.addListener(`/sdk/show${name}Adv`, 1, (event) => {
      shown = event.data as unknown as CVAdvItem;
    });
  }
});
beforeEach(() => {
  // A day later the counts begin anew.
  vi.setSystemTime(Date.now() + 86400_000);
  // A request still waiting would make the next one for the same id a duplicate.
  if (shown) advManager.onAdvFailed(shown);
});
afterEach(() => CVConfig.updateValueByCop({}));

test('a video that was seen is answered once and counted', () => {
  CVConfig.updateValueByCop({ i_sdk_adv_type_video_daily_limit: 2 });
  for (let time = 0; time < 2; time++) {
    expect(open()).toEqual([]);
    const item = play('video');
    advManager.onAdvLoad(item);
    advManager.onAdvReady(item);
    advManager.onAdvShow(item);
    // The repeat must leave no trace: a single playStart is expected.
    advManager.onAdvShow(item);
    advManager.onAdvClose(item);
    expect(heard).toEqual([
      'loadAdvRequest',
      'loadAdvSuccess',
      'playStart',
      '1 播放完成',
      'success',
      'playCompletion',
    ]);
  }
  // Two successes reach the limit of 2, so the third request is refused before a module sees it.
  expect(open()).toEqual(['0 暂时无法播放广告，请稍后再试 -110']);
  vi.setSystemTime(Date.now() + 86400_000);
  expect(open()).toEqual([]);
});

test.each([
  { what: 'closed early', end: 'onAdvClose', lines: ['0 未播放完成', 'failed'] },
  { what: 'clicked', end: 'onAdvClicked', lines: ['1 点击成功', '1 播放完成', 'success'] },
  { what: 'broken', end: 'onAdvFailed', lines: ['0 暂时无法播放广告，请稍后再试 -105', 'failed'] },
] as const)('a video that is $what', ({ end, lines }) => {
  // No show is reported in these cases, which is why the close counts as unfinished; a click
  // suffices without it.
  open();
  advManager[end](play('video'));
  expect(heard).toEqual(lines);
});

test('nobody waits for an ad for ever', () => {
  open();
  expect(open()).toEqual(['0 广告请求中，请勿重复请求']);
  vi.advanceTimersByTime(30_000);
  expect(heard).toContain('0 暂时无法播放广告，请稍后再试 -105');
  expect(open()).toEqual([]);
});

test('ads of one type keep their distance', () => {
  CVConfig.updateValueByCop({ i_sdk_adv_type_video_cd: 10_000 });
  open();
  advManager.onAdvClicked(play('video'));
  vi.setSystemTime(Date.now() + 10_000);
  expect(open()).toEqual(['0 广告准备中，请稍后再试 -109']);
  vi.setSystemTime(Date.now() + 1);
  expect(open()).toEqual([]);
});

test('a banner tells how long it was seen, without the time that the player was away', () => {
  const seconds = vi.spyOn(sdk.statisManager, 'reportAdvClose');
  open(BANNER);
  advManager.onAdvShow(play('banner'));
  expect(heard).toEqual(['1 播放成功', 'success']);
  vi.setSystemTime(Date.now() + 12_400);
  bus.dispatch('/sdk/onGamePause');
  vi.setSystemTime(Date.now() + 60_000);
  bus.dispatch('/sdk/onGameResume');
  vi.setSystemTime(Date.now() + 3000);
  expect(ask('/c/closeAdv', { advId: BANNER })).toEqual(['1 关闭成功']);
  // 12.4 seconds are rounded to 12 at the pause, the 60 away are dropped, and 3 follow at the
  // close.
  expect(seconds.mock.calls.map(([, text]) => text)).toEqual(['12', '3']);
});

test('an ad that one module cannot show goes to the next', () => {
  open();
  const first = play('video');
  advManager.onAdvLoad(first);
  advManager.showNextAdv(first);
  // Heard a second time, because showNextAdv() has cleared the stages already seen.
  advManager.onAdvLoad(first);
  expect(heard).toEqual(['loadAdvRequest', 'loadAdvRequest']);
  advManager.onAdvFailed(first);
  advManager.showNextAdv(first);
  // Two load requests, then the answer, the failure and the failed load make 5; showNextAdv() adds
  // nothing once the game has its answer.
  expect(heard).toHaveLength(5);
});

test.each([
  { cmd: '/c/openAdv', advId: 'none', answer: '0 advType not found' },
  { cmd: '/c/openAdv', advId: ICON, answer: '0 unknown advType' },
  { cmd: '/c/openAdv', advId: '5', answer: '0 无模块响应' },
  { cmd: '/c/closeAdv', advId: '6', answer: '0 adv not found!' },
  { cmd: '/c/clickNativeAdv', advId: '6', answer: '0 adv not found!' },
])('$cmd for ad $advId: $answer', ({ cmd, advId, answer }) => {
  expect(ask(cmd, { advId })).toEqual([answer]);
});
