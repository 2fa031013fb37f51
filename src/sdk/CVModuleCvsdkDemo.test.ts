/*
 * Plays the game against the simulated channel and compares what it hears back. `sdkGame.ask`
 * sends a command and returns the answers that came during the call; later ones are found in
 * `sdkGame.heard`. Without `decide` things go well unasked, and with it each outcome is a question
 * to `confirm`. The SDK starts once for all tests, so what was bought, redeemed or received lasts
 * from one to the next, while `afterEach` takes back the mode, the configuration and the replaced
 * globals.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { sdkGame } from '../../tests/sdkGame.ts';
import { Clock } from '../engine/Clock.ts';
import { Loop } from '../engine/Loop.ts';
import { CVConfig } from './CVConfig.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVSdkManager } from './CVSdkManager.ts';
import { pocketMoney } from './pocketMoney.ts';

const VIDEO = '4';
const BANNER = '2';
const ICON = '7';

/** What the tester answers, in this order. Afterwards all goes well again. */
function decide(...decisions: boolean[]) {
  // Mode 1 is the one that asks the tester.
  sdkGame.ask('/c/setCvsdkdemoDebugMode', { debugMode: 1 });
  const confirm = vi.fn<() => boolean>(() => true);
  // Each decision is used up by one question. Once they are gone, the `true` from above answers
  // the rest.
  for (const decision of decisions) confirm.mockReturnValueOnce(decision);
  vi.stubGlobal('confirm', confirm);
  return confirm;
}

beforeAll(() => void sdkGame.start());
beforeEach(() =>
  Object.assign(CVSdkManager.getInstance().channelInfo, { isSupportJumpList: true }),
);
afterEach(() => {
  // The mode goes back before the globals do, so no question can reach the real `confirm` of the
  // browser.
  sdkGame.ask('/c/setCvsdkdemoDebugMode', { debugMode: 3 });
  CVConfig.updateValueByCop({});
  vi.unstubAllGlobals();
});

// The answers are compared whole, with their types: a purchase that succeeds has the number 1, one
// that fails the text '0'. A redeem code is answered under the command's own name. A score of 0
// counts as missing.
test.each([
  {
    cmd: '/c/openPay',
    data: { payId: 1, userData: 'u' },
    answer: ['/c/payResult', { code: 1, msg: '模拟成功', payId: 1, userData: 'u' }],
  },
  {
    cmd: '/c/openPay',
    data: { payId: 3 },
    answer: ['/c/payResult', { code: '0', msg: '计费点未找到', payId: 3, userData: '' }],
  },
  {
    cmd: '/c/useCdkey',
    data: { cdkStr: 'FLOWER' },
    answer: ['/c/useCdkey', { code: 1, message: '模拟成功', data: [{ goodsid: 2, count: 100 }] }],
  },
  {
    cmd: '/c/userIsLogin',
    data: {},
    answer: ['/c/userIsLoginResult', { code: 1 }],
  },
  {
    cmd: '/c/getShortcutState',
    data: {},
    answer: ['/c/getShortcutStateResult', { state: 0, bHasPrompt: false }],
  },
  {
    cmd: '/c/recorderGameVideo',
    data: { action: 'pause', type: 'x' },
    answer: [
      '/c/recorderGameVideoResult',
      { code: 2, msg: '模拟成功', action: 'pause', type: 'x' },
    ],
  },
  {
    cmd: '/c/followOfficialAccount',
    data: {},
    answer: ['/c/followOfficialAccountResult', { code: 1, type: 1, msg: '模拟成功' }],
  },
  {
    cmd: '/c/reportUserInfoInRank',
    data: { userInfo: { uid: 'me', score: 0 } },
    answer: [
      '/c/reportUserInfoInRankResult',
      {
        code: 0,
        msg: 'userInfo uid 或 score 为空',
        rankId: '',
        userData: '',
        userInfo: { uid: 'me', score: 0 },
      },
    ],
  },
  {
    cmd: '/c/modifyScoreByArray',
    data: {},
    answer: [
      '/c/modifyScoreByArrayResult',
      { code: 0, msg: 'info uids 或 scores 为空 或 rankid 未配置', userData: '' },
    ],
  },
])('$cmd with $data is answered at once', ({ cmd, data, answer: [name, fields] }) => {
  expect(sdkGame.ask(cmd, data)).toEqual([{ cmd: name, data: fields }]);
});

test('a tester who says no gets the failures', () => {
  // One no for the purchase and one for the share.
  decide(false, false);
  expect(sdkGame.ask('/c/openPay', { payId: 1 })).toMatchObject([{ data: { code: '0' } }]);
  expect(sdkGame.ask('/c/openShare')).toMatchObject([
    { cmd: '/c/shareResult', data: { code: 0, msg: '模拟失败', userData: '' } },
  ]);
});

// Text is kept as it is, anything else as its JSON, and the game gets that text back, not the
// object.
test.each([
  { text: 'abc', kept: 'abc' },
  { text: { level: 3 }, kept: '{"level":3}' },
])('what is copied or saved comes back: $text', ({ text, kept }) => {
  sdkGame.ask('/c/saveUserData', { userData: text });
  expect(sdkGame.ask('/c/getUserData')).toMatchObject([{ data: { code: 1, userData: kept } }]);
  expect(localStorage.getItem('CVModuleCvsdkDemo.userData')).toBe(kept);

  sdkGame.ask('/c/setClipboardData', { clipboardData: 'copied' });
  expect(sdkGame.ask('/c/getClipboardData')).toMatchObject([
    { cmd: '/c/getClipboardDataResult', data: { code: 1, clipboardData: 'copied' } },
  ]);
});

test('a code brings its present once, however one writes it', () => {
  const redeem = (cdkStr: string) =>
    sdkGame.ask('/c/useCdkey', { cdkStr }).map(({ data }) => data.code);
  // The second is the first again once blanks and capitals are ignored, so it is already used.
  // `toString` is a member that plain objects inherit and must not pass for a known code, and
  // neither must empty text.
  expect(['24feng', ' 24FENG ', '花信谷', 'toString', ''].map(redeem)).toEqual([
    [1],
    [-1],
    [1],
    [-1],
    [-1],
  ]);
});

test('the till sells so much a day and says so before, also to those who set their clocks back', () => {
  CVConfig.updateValueByCop({ i_sdk_demo_pay_daily_limit: 12 });
  const buy = (payId: number) => Number(sdkGame.ask('/c/openPay', { payId })[0].data.code);
  const travel = vi.spyOn(Clock, 'wall');
  // The clock counts in seconds, and a day has 86400. Whole days apart, two times never fall on
  // the same date.
  const day = (number: number) => travel.mockReturnValue(86400 * (30000 + number));
  day(0);
  // Item 2 alone is over the limit of 12, and being refused costs nothing. Item 1 fits twice but
  // not three times, so its price is above 4 and at most 6.
  expect([buy(2), buy(1), buy(1), buy(1)]).toEqual([0, 1, 1, 0]);
  // Going back a day brings no new money: what was spent on the later day still counts.
  day(-1);
  expect(buy(1)).toBe(0);
  day(1);
  expect(buy(1)).toBe(1);
  // A clock that was a year ahead once keeps nobody from buying until then.
  day(365);
  // The day far ahead has its own 12, again enough for two.
  expect([buy(1), buy(1), buy(1)]).toEqual([1, 1, 0]);
  day(2);
  expect(buy(1)).toBe(1);
  travel.mockRestore();
  // Read while the limit of 12 is still set, because the notice names the amount.
  expect(pocketMoney.notice).toContain('每天有12元');
});

test('a rewarded video takes its time if it shall', () => {
  CVConfig.updateValueByCop({ i_sdk_demo_video_seconds: 3 });
  expect(sdkGame.ask('/c/openAdv', { advId: VIDEO })).toEqual([]);
  // The wait runs on the game's loop, so skipping moves it without real time passing. After 2.9 of
  // 3 seconds nothing may be heard, and after 3.1 the answer is there.
  Loop.skip(2.9);
  expect(sdkGame.heard).toEqual([]);
  Loop.skip(0.2);
  expect(sdkGame.heard[0]).toMatchObject({ cmd: '/c/openAdvResult', data: { code: 1 } });
});

test('otherwise it is watched at once, and no limit of the SDK counts it', () => {
  // A limit of 1 would stop the second video if the SDK counted these. All three succeed, each
  // with a result for the ad and one for its native data.
  CVConfig.updateValueByCop({ i_sdk_adv_type_video_daily_limit: 1 });
  for (let time = 0; time < 3; time++) {
    expect(sdkGame.ask('/c/openAdv', { advId: VIDEO, userData: 'u' })).toMatchObject([
      { cmd: '/c/openAdvResult', data: { code: 1, advId: VIDEO, userData: 'u' } },
      { cmd: '/c/openNativeAdvResult', data: { code: 1, nativeData: { title: '原生标题' } } },
    ]);
  }
});

test('there is one banner at a time', () => {
  // Opening brings two answers, one for the ad and one for its native data. A second banner is
  // refused in both.
  const open = () => sdkGame.ask('/c/openAdv', { advId: BANNER }).map(({ data }) => data.code);
  expect(open()).toEqual([1, 1]);
  expect(open()).toEqual([0, 0]);
  // It is gone even if the channel says that closing failed.
  decide(false);
  expect(sdkGame.ask('/c/closeAdv', { advId: BANNER })).toMatchObject([{ data: { code: 0 } }]);
  // The tester's only no went to the closing, so both questions of this opening are answered with
  // yes.
  expect(open()).toEqual([1, 1]);
});

test('an icon is marked on the screen until it is closed', () => {
  const { moduleCheckerManager } = CVSdkManager.getInstance();
  const show = vi.spyOn(moduleCheckerManager, 'showReferenceRect');
  const hide = vi.spyOn(moduleCheckerManager, 'hideReferenceRect');
  const style = { x: 0.5, y: 1, width: 90, height: 80 };
  expect(sdkGame.ask('/c/openAdv', { advId: ICON, style })).toHaveLength(1);
  // The name is a G and the kind of ad. Place and size are taken from `style` as they are, and the
  // mark hangs by its upper left corner.
  expect(show).toHaveBeenCalledWith('Gicon', 0.5, 1, 90, 80, 0, 1);
  sdkGame.ask('/c/closeAdv', { advId: ICON });
  expect(hide).toHaveBeenCalledWith('Gicon');

  // Forgets the mark of the icon, so the 9 below are those of the two masks together.
  show.mockClear();
  sdkGame.ask('/c/showChannelMask', { channel: 'all' });
  sdkGame.ask('/c/showChannelMask', { channel: 'qq' });
  expect(show).toHaveBeenCalledTimes(9);
  // A kind that nobody knows is still marked, at the lower left with a size of 80 by 120.
  sdkGame.ask('/c/openGridAd', { type: 'unheard of' });
  expect(show).toHaveBeenLastCalledWith('Gunheard of', 0, 0, 80, 120, 0, 1);
});

test('a video that is not native may be clicked', () => {
  // Where all goes well, a video also brings `openNativeAdvResult`. The no takes that away, and a
  // reported click comes instead.
  const confirm = decide(false, true, true);
  const answers = sdkGame.ask('/c/openAdv', { advId: VIDEO });
  expect(answers.map(({ cmd }) => cmd)).toEqual(['/c/openAdvResult', '/c/clickAdvResult']);
  expect(confirm).toHaveBeenCalledTimes(3);
});

// Ten is both what a list gives unasked and the most it gives. A single recommendation stays one,
// whatever `count` says.
test.each([
  { data: { type: 'list' }, count: 10 },
  { data: { type: 'list', count: 3 }, count: 3 },
  { data: { type: 'list', count: 20 }, count: 10 },
  { data: { type: 'single', count: 3 }, count: 1 },
])('$data recommends $count different games in the order of the list', ({ data, count }) => {
  const [answer] = sdkGame.ask('/c/openJump', data);
  const games = (answer?.data.jumpInfo ?? []) as { index: string }[];
  const indexes = games.map(({ index }) => index);
  expect(indexes).toHaveLength(count);
  // The set drops repeated games and sorting puts them in order, so either mistake makes a
  // difference. Sorting as text is enough, since the indexes are written with leading zeros, as in
  // '02'.
  expect(indexes).toEqual([...new Set(indexes)].sort());
  // A single game is picked from the first five.
  if (data.type === 'single') expect(Number(indexes[0])).toBeLessThanOrEqual(5);
});

test('another game gives its present once a day, unless the publisher is generous', () => {
  const jump = () => {
    const answers = sdkGame.ask('/c/jumpOtherGame', { gameIndex: '02', type: 'reward' });
    // A jump brings two answers: the first has only a code, the second the list of presents, which
    // is empty once today's has been given.
    return answers.map(({ data }) => data.rewards ?? data.code);
  };
  expect(jump()).toEqual([1, [[1, 2]]]);
  expect(jump()).toEqual([1, []]);
  const isTold = () => {
    const [{ data }] = sdkGame.ask('/c/openJump', { type: 'reward' });
    return (data.jumpInfo as { bReceived: boolean }[])
      .map(({ bReceived }) => bReceived)
      .slice(0, 3);
  };
  // Game '02' is the second of the list, so only the entry in the middle counts as received.
  expect(isTold()).toEqual([false, true, false]);
  // The spy still passes calls on when `Clock.wall()` is read for the sum, so this is the real
  // time plus one day.
  const tomorrow = vi.spyOn(Clock, 'wall').mockReturnValue(Clock.wall() + 86400);
  expect(isTold()).toEqual([false, false, false]);
  expect(jump()).toEqual([1, [[1, 2]]]);
  tomorrow.mockRestore();
  CVConfig.updateValueByCop({ i_sdk_weixin_jump_game_reward_type: 1 });
  expect(jump()).toEqual([1, [[1, 2]]]);
  // An index that belongs to no game gets a single answer with code 0.
  expect(sdkGame.ask('/c/jumpOtherGame', { gameIndex: 'x' })).toMatchObject([
    { data: { code: 0 } },
  ]);
});

test('events of the game pass on to the statistics', () => {
  const records: unknown[] = [];
  // Listens for good and not `once`, so a second upload would show in `records`.
  CVEventDispatcher.getInstance().addListener('/sdk/cvsdkTallyhubUpload', 1, (event) =>
    records.push(event.data),
  );
  const event = ['levelStart', '3', '', '0'];
  expect(sdkGame.ask('/c/postTallyhub', event)).toMatchObject([{ data: { code: 1 } }]);
  expect(sdkGame.ask('/c/tallyhubServer', event)).toMatchObject([{ cmd: '/c/tallyhubServer' }]);
  // Both commands are answered, but only one of them leads to an upload.
  expect(records).toHaveLength(1);
});

test('what the channel cannot do it says to the tester, not to the game', () => {
  const alert = vi.fn<(text: string) => void>();
  // Replaced because the browser's own `alert` would hold up the page until somebody closes it.
  vi.stubGlobal('alert', alert);
  expect(sdkGame.ask('/c/callPhone')).toEqual([]);
  expect(alert).toHaveBeenCalledExactlyOnceWith('h5 cvsdkv6 暂不支持CallPhone');
});
