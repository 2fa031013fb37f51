/*
 * Drives `mgrAdv` from both ends: the tests ask for advertisements as a screen would, and `say`
 * delivers what the channel answers. By default a request goes through to the test game's channel,
 * while `watchSlowly` holds one back so that the test chooses the answer and its time. Results are
 * read from `heard`, `tips` and the mocks. `mgrAdv` keeps its requests in static maps, so a video
 * left unanswered lasts beyond its test; `beforeEach` renews only the tables, the screen and the
 * records of what was heard.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { channelGame } from '../../tests/channelGame.ts';
import { economy, MONDAY } from '../../tests/economy.ts';
import type { AdvRequest } from '../core/BASE_MSG.ts';
import { cop_db } from '../core/cop_db.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Global } from '../core/Global.ts';
import { registerClass } from '../core/requireModule.ts';
import { Timer } from '../core/Timer.ts';
import { Clock } from '../engine/Clock.ts';
import { Loop } from '../engine/Loop.ts';
import { Layer } from '../ui/Layer.ts';
import { PanelBase } from '../ui/PanelBase.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { mgrAdv } from './mgrAdv.ts';
import { SDKBridge } from '../core/SDKBridge.ts';

/**
 * The row that the others vary. With `tag` 0 `report` sends no statistics, and `pauseSound` 1
 * silences the game only while music is enabled.
 */
const video = {
  advType: 'video',
  advId: '4',
  tag: 0,
  copKey: '',
  copIndex: 0,
  defaultRate: 100,
  copCdKey: '',
  copCdIndex: 0,
  copCountKey: '',
  copCountIndex: 0,
  pauseSound: 1,
};
/**
 * Each row changes what one rule looks at. An index points into the list of that name in `cop_db`:
 * with `copCountIndex` 1 and `[0, 2]` the limit is 2.
 */
const offers = {
  free_seed: video,
  unlock_seed: { ...video, copCountKey: 'ad_video_counts', copCountIndex: 1 },
  ad_seed_turn: { ...video, copCdKey: 'ad_video_cds', copCdIndex: 1 },
  extra_reward: { ...video, defaultRate: 30 },
  free_gold: { ...video, desc: '金币', copKey: 'ad_video_ratios', copIndex: 1 },
  foot: { ...video, advType: 'banner', advId: '2', copKey: 'ad_banner_ratios', copIndex: 4 },
  card: { ...video, advType: 'interstitial', advId: '1' },
  page: { ...video, advType: 'url', advId: '5' },
};

const { tips, say } = channelGame;
/**
 * Kept because the test of luck replaces `Clock.random`, and `afterEach` has to put it back.
 */
const { random } = Clock;

/** What is on the screen. */
let panel = {};
/**
 * Gives back its context, since `mgrAdv` takes an empty result for a dialog that did not open and
 * fails the video at once.
 */
const openPanel = vi.fn((_name: string, context?: Record<string, () => void>) => context);
const banner = {
  visible: true,
  setContext: vi.fn(),
  // Runs the callback at once, so a change to the banner can be checked in the same step.
  callIfLoaded: (run: () => void) => run(),
};
registerClass(
  'Director',
  class {
    /**
     * Both ways to open a panel share one mock, so their calls stand in one list in the order they
     * were made.
     */
    static openPanel = openPanel;
    static openPanelWithSingleton = openPanel;
    /**
     * Reads `panel` at each call, so a test changes the top screen by assigning another object.
     */
    static getLayer = () => ({ top: panel });
  },
);

/** What those hear who have offered videos. */
const heard: string[] = [];
/**
 * JSON leaves functions out, so a request made by `watch` reads the same as one without `pay`.
 * `findSame` relies on this too when it compares requests.
 */
const hear = (event: string) => (request: AdvRequest) =>
  void heard.push(`${event} ${JSON.stringify(request)}`);
Global.registerListeners(heard, { ADV_SHOW_SUC: hear('paid'), ADV_SHOW_FAIL: hear('failed') });

/**
 * `force` is true here, so limits, rests and luck do not stand in the way.
 */
const watch = () => mgrAdv.dispatchAdv('free_seed', { seedId: 3 }, true);
const PAID = 'paid {"advName":"free_seed","params":{"seedId":3}}';
const FAILED = 'failed {"advName":"free_seed","params":{"seedId":3}}';

const touch = () => void dispatchEvent(new Event('pointerup'));

const send = vi.spyOn(SDKBridge, 'sendToSdk');

/** Asks for a video, and lets the test say what comes of it. */
function watchSlowly(ask: () => void = watch) {
  // Swallows a single call, so no answer comes by itself. If `ask` sends nothing, the value stays
  // queued for the next call.
  send.mockReturnValueOnce(true);
  ask();
  const [, data] = send.mock.lastCall ?? [];
  // Repeats the data that was sent, because `mgrAdv` finds the request by the serial inside
  // `userData`. A function made here can therefore answer its own video long after others were
  // asked for.
  return (code: number, msg = '') => say('/c/openAdvResult', { ...data, code, msg });
}

beforeEach(() => {
  // Each row also carries its key as `advName`, which `succeed` uses to count the offer and start
  // its rest.
  const rows = Object.entries(offers).map(([advName, row]) => [advName, { advName, ...row }]);
  channelGame.begin({ adv_db: Object.fromEntries(rows) });
  panel = {};
  heard.length = 0;
  openPanel.mockClear();
});
afterEach(() => void (Clock.random = random));

test('a watched video pays, and says for what', () => {
  expect(watch()).toBe(true);
  Loop.step();
  expect([heard, tips]).toEqual([[PAID], ['看完视频可以获得奖励哟!']]);
});

// The second tap finds the same request still loading and joins it. The first answer that settles
// it removes its serial, so the later 1 and 0 find nothing.
test('one video pays once, however often one taps and the channel answers', () => {
  const answer = watchSlowly();
  expect(watch()).toBe(true);
  for (const code of [2, 1, 1, 0]) answer(code);
  Loop.step();
  expect(heard).toEqual([PAID]);
});

// Modes 0 and 7 have no entry in `RETRY`, so the video is given up without a question. An empty
// message falls back to the usual tip, and the 1 that follows finds its serial gone.
test.each([
  { mode: 0, code: 0, msg: '没有广告', tip: '没有广告' },
  { mode: 0, code: -101, msg: '', tip: '视频没有放完，这次没有奖励哦' },
  { mode: 7, code: 0, msg: '没有广告', tip: '没有广告' },
])('a failed video pays nothing, and she is told: $tip', ({ mode, code, msg, tip }) => {
  cop_db.video_failed_retry_mode = mode;
  const answer = watchSlowly();
  answer(code, msg);
  answer(1);
  expect([heard, tips.at(-1)]).toEqual([[FAILED], tip]);
});

test.each([
  { choice: 'sureCallback', heard: [PAID] },
  { choice: 'cancelCallBack', heard: [FAILED] },
  { choice: 'fOnClose', heard: [FAILED] },
])('she may try again: $choice', ({ choice, heard: expected }) => {
  // Mode 2 asks for another try with `bShowAd` false. Until she chooses, the video is still
  // awaited and nobody hears of a failure.
  cop_db.video_failed_retry_mode = 2;
  watchSlowly()(0);
  expect(heard).toEqual([]);
  const [name, context] = openPanel.mock.lastCall ?? [];
  expect([name, context?.bShowAd]).toEqual(['PanelAdRetryDialog', false]);
  // Whatever she taps, the dialog closes then.
  context?.[choice]();
  // Has no effect after a choice: either the request was given up already, or `sureCallback` has
  // replaced it with a copy, which is another key in `awaited`.
  context?.fOnClose();
  Loop.step();
  expect(heard).toEqual(expected);
});

test('without that dialog the video has failed', () => {
  cop_db.video_failed_retry_mode = 1;
  openPanel.mockReturnValueOnce(undefined);
  watchSlowly()(0);
  expect(heard).toEqual([FAILED]);
});

// Patience is 120 seconds: 119 are not enough, 121 are. Giving up takes the request out of
// `awaited` but not out of `asked`, so the late answer still finds it and pays.
test('nobody waits for ever, and a late video pays still', () => {
  const answer = watchSlowly();
  economy.wait(119);
  expect(heard).toEqual([]);
  economy.wait(2);
  expect([heard, tips.length]).toEqual([[FAILED], 2]);
  answer(1);
  expect(heard).toEqual([FAILED, PAID]);
});

// A video may begin within 10 seconds. At 0 she is told to wait; at 11 it counts as lost, and
// `goOn` runs.
test('a player who says no to a video that may still begin hears so; one that got lost holds her back no longer', () => {
  const goOn = vi.fn();
  const answer = watchSlowly();
  mgrAdv.goWithout(goOn);
  expect([goOn.mock.calls, tips.at(-1)]).toEqual([[], '视频马上就来']);
  economy.wait(11);
  mgrAdv.goWithout(goOn);
  expect(goOn).toHaveBeenCalledOnce();
  // Settles the request, which would otherwise stay in the static `awaited` after this test.
  answer(1);
});

// The page is no video, so only the timer of 120 seconds ends its silence. For a video a touch
// does, once the 10 seconds for loading are over.
test.each([
  { advName: 'page', event: 'time passes', silence: 119, end: () => economy.wait(2) },
  { advName: 'free_seed', event: 'she touches the game', silence: 11, end: touch },
])('without an answer the game is silent until $event: $advName', ({ advName, silence, end }) => {
  const [pauseSound, resumeSound] = [vi.fn(), vi.fn()];
  registerClass(
    'mgrSound',
    Object.assign(class {}, { musicEnabled: true, pauseSound, resumeSound }),
  );
  send.mockReturnValueOnce(true);
  mgrAdv.dispatchAdv(advName, null, true);
  // Too early to bring the sound back: the video may still begin, and for the page no video is
  // awaited at all.
  touch();
  economy.wait(silence);
  expect([pauseSound, resumeSound].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  end();
  expect(resumeSound).toHaveBeenCalledOnce();
});

test.each([
  { where: 'on its screen', hasClosed: false, isKept: true, told: [] },
  { where: 'elsewhere', hasClosed: true, isKept: true, told: ['视频看完啦，奖励归你啦！'] },
  { where: 'elsewhere, and too late for it', hasClosed: true, isKept: false, told: [] },
])('a player who is $where hears of her reward: $told', ({ hasClosed, isKept, told }) => {
  const give = () => {
    // Writing to the record is what changes its `age`. If that stays the same, nothing was given
    // and no tip is due.
    if (isKept) FileRecord.setData('seed', 3);
  };
  const answer = watchSlowly(() => mgrAdv.watch('free_seed', null, give));
  // Changes the object itself, because `watch` has already remembered it as the screen that asked.
  Object.assign(panel, { hasClosed });
  answer(1);
  expect(tips.slice(1)).toEqual(told);
});

test('a video that came too late to bring anything is kept, and the next one of that kind is free, once', () => {
  // `free_gold` reads index 1, so its rate is 0 and only a kept video can make it active.
  cop_db.ad_video_ratios = [0, 0];
  const pay = vi.fn();
  const ask = () => mgrAdv.watch('free_gold', null, pay);
  const answer = watchSlowly(() => mgrAdv.watch('free_gold', null, () => false));
  answer(1);
  expect(tips.at(-1)).toBe('视频没有白看，下次「金币」免费！');
  economy.restart();
  expect(mgrAdv.checkActive('free_gold')).toBe(true);
  send.mockClear();
  ask();
  expect([pay.mock.calls.length, send.mock.calls.length]).toEqual([1, 0]);
  expect(mgrAdv.checkActive('free_gold')).toBe(false);
  // The kept video is used up, so this one goes to the channel again, and its failure pays
  // nothing.
  watchSlowly(ask)(0);
  expect(pay).toHaveBeenCalledOnce();
});

test('a video that was asked for pays, even if its screen has closed meanwhile', () => {
  const layer = new Layer(1);
  const shop = new PanelBase();
  const [give, goOn] = [vi.fn(), vi.fn()];
  Global.registerListeners(shop, { ADV_SHOW_SUC: goOn, SDK_COP_CHANGED: goOn });
  Timer.callLoop(1, goOn, shop.addChild(new UiNode()));
  layer.add(shop);
  const answer = watchSlowly(() => mgrAdv.watch('free_seed', { seedId: 3 }, give));
  layer.remove(shop);
  expect([layer.panels, layer.children]).toEqual([[], []]);
  // It is there for the video alone.
  Global.sendMsg('SDK_COP_CHANGED');
  // Long enough for three rounds of the shop's timer, had it not stopped on closing.
  economy.wait(3);
  answer(1);
  // `ADV_SHOW_SUC` goes out before the waiting removal runs, so the 0 shows that the closed shop
  // no longer hears it.
  expect([give.mock.calls.length, goOn.mock.calls.length]).toEqual([1, 0]);
  expect(shop.destroyed).toBe(true);
});

// After 1 second the second request joins the first and only replaces its `pay`, so one answer
// pays the second. After 11 the first counts as lost and both are sent; each then pays by its own
// answer.
test.each([
  { seconds: 1, answers: [1], paid: ['second'] },
  { seconds: 11, answers: [1, 1], paid: ['first', 'second'] },
  { seconds: 11, answers: [0, 1], paid: ['second'] },
])(
  'asked for again after $seconds s, with the answers $answers, it pays for: $paid',
  ({ seconds, answers, paid: expected }) => {
    const paid: string[] = [];
    const ask = (name: string) =>
      watchSlowly(() => mgrAdv.watch('free_seed', { seedId: 3 }, () => void paid.push(name)));
    const first = ask('first');
    economy.wait(seconds);
    const second = ask('second');
    // In the case of 1 second the second request sent nothing, and its queued value must not
    // swallow a later call.
    send.mockReset();
    [first, second].forEach((answer, i) => answers[i] !== undefined && answer(answers[i]));
    expect(paid).toEqual(expected);
  },
);

test('an offer may be taken so often a day, also after a restart', () => {
  cop_db.ad_video_counts = [0, 2];
  const state = () => [mgrAdv.checkActive('unlock_seed'), mgrAdv.getLeftCount('unlock_seed')];
  for (let taken = 0; taken < 2; taken++) {
    expect(state()).toEqual([true, 2 - taken]);
    mgrAdv.dispatchAdv('unlock_seed');
    Loop.step();
  }
  // `init` loads the record again, so the 2 videos taken still count until the daily message
  // resets them.
  economy.restart();
  mgrAdv.init();
  expect(state()).toEqual([false, 0]);
  expect(mgrAdv.dispatchAdv('unlock_seed')).toBe(false);
  expect(tips.at(-1)).toBe('现在没有视频可以看，等会儿再来吧');
  Global.sendMsg('DAILY_SWITCH_ACTIVE');
  expect(state()).toEqual([true, 2]);
});

test('an offer rests after it was taken, but not until a clock set back is there again', () => {
  cop_db.ad_video_cds = [0, 60];
  mgrAdv.dispatchAdv('ad_seed_turn');
  // Asking does not start the rest; `succeed` does, once the answer is in.
  expect(mgrAdv.checkActive('ad_seed_turn')).toBe(true);
  Loop.step();
  expect(mgrAdv.checkActive('ad_seed_turn')).toBe(false);
  economy.wait(60);
  expect(mgrAdv.checkActive('ad_seed_turn')).toBe(true);
  mgrAdv.resetCD('ad_seed_turn');
  economy.travelTo(MONDAY);
  expect(mgrAdv.checkActive('ad_seed_turn')).toBe(true);
});

// At index 1, 0 hides the offer and 100 shows it. An entry that is there but undefined hides it,
// while a list that ends before the index leaves it active.
test.each([
  { offer: 'free_gold', values: { ad_video_ratios: [100, 0] }, isActive: false },
  { offer: 'free_gold', values: { ad_video_ratios: [0, 100] }, isActive: true },
  { offer: 'free_gold', values: { ad_video_ratios: [0, undefined] }, isActive: false },
  { offer: 'free_gold', values: { ad_video_ratios: [0] }, isActive: true },
  { offer: 'foot', values: { ad_banner_switchs: [1], ad_banner_ratios: [100] }, isActive: false },
  {
    offer: 'foot',
    values: { ad_banner_switchs: [1, 5], ad_banner_ratios: [0, 100] },
    isActive: true,
  },
  { offer: 'nobody', values: {}, isActive: false },
])('$values decides whether $offer shows: $isActive', ({ offer, values, isActive }) => {
  Object.assign(cop_db, values);
  expect(mgrAdv.checkActive(offer)).toBe(isActive);
});

test('luck decides once for each opening, and a tap finds what is shown', () => {
  const ask = (luck: number, thing?: number) => {
    Clock.random = () => luck;
    return mgrAdv.checkActive('extra_reward', false, thing);
  };
  // With a rate of 30, luck of 0.1 shows the offer and 0.9 does not. The first draw holds for the
  // screen, and thing 11 has a draw of its own.
  expect([ask(0.1), ask(0.9), ask(0.9, 11), ask(0.1, 11)]).toEqual([true, true, false, false]);
  const screen = panel;
  panel = { name: 'a dialog over it' };
  expect(ask(0.9)).toBe(true);
  expect(mgrAdv.dispatchAdv('extra_reward')).toBe(true);
  // Once the screen is destroyed its draw is gone. The next one, 0.9, says no, and 0.1 cannot
  // change that.
  Object.assign(screen, { destroyed: true });
  expect([ask(0.9), ask(0.1)]).toEqual([false, false]);
});

test('advertisements that the channel only describes are drawn by the game', () => {
  const told = vi.fn();
  Global.registerListeners(told, { NATIVE_ADV_LOADED: told });
  openPanel.mockReturnValueOnce(banner as never);
  for (const advName of ['foot', 'card']) {
    mgrAdv.dispatchAdv(advName, null, true);
    Loop.step();
  }
  const userData = { advName: 'card', params: null };
  const nativeData = expect.objectContaining({ title: '原生标题' });
  expect(openPanel.mock.calls).toEqual([
    ['PanelNativeBanner', { userData: { advName: 'foot', params: null } }],
    ['PanelNativeAdv', { nativeData, userData }],
  ]);
  expect(told).toHaveBeenCalledOnce();

  mgrAdv.closeAdv('foot');
  expect(banner.visible).toBe(false);
  // The banner that was hidden is shown again with a new context.
  mgrAdv.dispatchAdv('foot', 'again', true);
  expect(banner.visible).toBe(true);
  expect(banner.setContext).toHaveBeenCalledWith({
    userData: { advName: 'foot', params: 'again' },
  });
});

test('a type that the channel has not in store is not offered', () => {
  const offered = (video: number) => {
    say('/c/advValidCountResult', { video });
    return mgrAdv.checkActive('free_seed');
  };
  expect([offered(0), offered(3)]).toEqual([false, true]);
});

test('a player who has paid for no advertisements gets what they promise', () => {
  mgrAdv.setNoAds();
  send.mockClear();
  watch();
  // Without advertisements `mgrAdv` answers itself after 0.1 seconds, and nothing is sent to the
  // channel.
  economy.wait(0.2);
  expect([heard, send.mock.calls]).toEqual([[PAID], []]);
});
