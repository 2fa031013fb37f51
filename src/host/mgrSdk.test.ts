/*
 * Drives mgrSdk from both ends: the tests call it as the game does, and feed it the channel's
 * answers through `say`. Requests that no test intercepts are answered by the test channel, often
 * only after a `Loop.step`. Results are read from the bag, the tips and the payment callbacks,
 * while `economy` moves the clock for payments and recordings.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { channelGame } from '../../tests/channelGame.ts';
import { economy } from '../../tests/economy.ts';
import { cop_db } from '../core/cop_db.ts';
import { FileRecord } from '../core/FileRecord.ts';
import { Global } from '../core/Global.ts';
import { mgrNative } from '../core/mgrNative.ts';
import { registerClass } from '../core/requireModule.ts';
import { BaseFacade } from '../economy/BaseFacade.ts';
import { GameStatistics } from '../economy/GameStatistics.ts';
import { Loop } from '../engine/Loop.ts';
import { mgrSdk } from './mgrSdk.ts';

const GEM = 1;
const GOLD = 2;
const item = { initCount: 0, type: 1, switch: 0, autoSell: false, sellItemId: 0, sellPrice: 0 };
/**
 * The pay codes below decide the outcome: the channel sells code 1 and does not know code 7.
 */
const offer = { firstCostItemId: 0, costItemId: 1003, getItemId: GOLD, dropId: 0, switchId: 0 };

beforeEach(() => {
  channelGame.begin({
    item_db: { [GEM]: { ...item, id: GEM }, [GOLD]: { ...item, id: GOLD } },
    pay_db: {
      201: { ...offer, id: 201, payCode: 1, getCount: 600 },
      202: { ...offer, id: 202, payCode: 7, getCount: 9 },
    },
  });
});

/**
 * Taken once for all tests, so `tips` has to remain the same array from game to game.
 */
const { tips, say } = channelGame;
const bag = () => [GEM, GOLD].map((id) => BaseFacade.mItem.getItemAmount(id));

test('when the game starts, it learns what its channel can do, and what is tuned from afar', () => {
  expect(mgrSdk.isChnResult).toBe(true);
  expect(mgrSdk.h5_channel).toBe('cvsdkdemo');
  expect(mgrSdk.gameName).toBe('花信谷');
  // One finds a game again in an app, not in a page.
  expect([cop_db.isSupportFindMinigames, cop_db.isSupportRecordShare]).toEqual([false, true]);
  expect(cop_db.isShareEnabled).toBe(true);
  expect(cop_db.ad_video_ratios).toHaveLength(95);
});

// Even no description at all, or remote values that hold nothing, must let the game start. Where
// both name `isPayEnabled`, the remote "0" wins over the channel's true.
test.each([
  { told: undefined, isPayEnabled: true },
  { told: { copInfo: 'null' }, isPayEnabled: false },
  { told: { isPayEnabled: true, copInfo: '{"isPayEnabled":"0"}' }, isPayEnabled: false },
  { told: { isPayEnabled: true, copInfo: '' }, isPayEnabled: true },
])('the game starts, whatever the channel says: $told', ({ told, isPayEnabled }) => {
  // The start has already set this, so it is cleared to show that the answer sets it again.
  mgrSdk.isChnResult = false;
  say('/c/channelInfoResult', told);
  expect([mgrSdk.isChnResult, cop_db.isPayEnabled]).toEqual([true, isPayEnabled]);
});

test('money buys what was paid for, and nothing if the channel refuses', () => {
  BaseFacade.mPay.buyGoods(201);
  BaseFacade.mPay.buyGoods(202);
  Loop.step();
  expect([bag(), tips]).toEqual([[0, 600], ['计费点未找到']]);
});

// Code 2 leaves a payment open, any other code closes it. So 6 is heard twice, pending and then
// paid, while the second answers for 5 and 6 find no open payment. Codes count alike as numbers
// and as text.
test('each payment is settled once, by its own answer, however long that takes', () => {
  const heard: string[] = [];
  for (const payId of [5, 6]) {
    mgrSdk.openPay(0, payId, (isPaid, _, isPending) => {
      heard.push(`${payId} ${isPending ? 'pending' : isPaid}`);
    });
  }
  const answer = (payId: number, code: number | string) =>
    say('/c/payResult', { code, userData: JSON.stringify({ payId }) });
  answer(6, 2);
  answer(5, '0');
  answer(5, 1);
  answer(6, '1');
  answer(6, 1);
  expect(heard).toEqual(['6 pending', '5 false', '6 true']);
});

test('she hears that a slow payment is on its way, and that one has failed without a word', () => {
  vi.spyOn(mgrNative, 'callNative').mockReturnValueOnce(undefined);
  BaseFacade.mPay.buyGoods(201);
  // The waiting sign comes after 0.5 s and starts a second timer of 10 s, so the tip is due at
  // 10.5 s, within these 11. The payment stays open, and the later answer still reaches it.
  for (const seconds of [1, 10]) economy.wait(seconds);
  expect(tips).toEqual(['付款还在路上，到了就给你']);
  say('/c/payResult', { code: 0, userData: JSON.stringify({ payId: 201 }) });
  expect(tips.slice(1)).toEqual(['这次没有买成，等会儿再试吧']);
});

test('who asks an SDK that cannot be reached does not wait for it', () => {
  vi.spyOn(mgrNative, 'callNative').mockReturnValueOnce({ error: 'gone' });
  const callback = vi.fn();
  mgrSdk.openPay(1, 5, callback);
  // Well below the 0.5 s after which the waiting sign would appear.
  economy.wait(0.1);
  expect(callback).toHaveBeenCalledExactlyOnceWith(false, '现在连不上，等会儿再试吧', false);
});

// Only stage 4 starts while the display is on, so only that one is told. Whatever is written after
// the clean-up must not survive the restart either.
test('testers may see what is told of them, and begin anew', () => {
  GameStatistics.statisOnStageStart(3);
  say('/c/showPointDebugInfo', { state: 1 });
  GameStatistics.statisOnStageStart(4);
  say('/c/showPointDebugInfo', { state: 0 });
  GameStatistics.statisOnStageStart(5);
  FileRecord.setData('mine', 1);
  say('/c/cleanUpGameArchive');
  FileRecord.setData('mine', 2);
  economy.restart();
  expect(FileRecord.getData('mine')).toBeUndefined();
  expect(tips).toEqual(['levelStart 4 0 1', '存档已清理，重启后生效']);
});

// An empty code is turned down before anything is sent.
test.each([
  { code: '', tip: '请输入兑换码!', gold: 0 },
  { code: 'FLOWER', tip: '兑换码兑换成功！', gold: 100 },
])('the code "$code" brings $gold gold', ({ code, tip, gold }) => {
  mgrSdk.sendCDK(code);
  Loop.step();
  expect([bag(), tips]).toEqual([[0, gold], [tip]]);
});

// The channel's own words are shown in the first case only; the others get the general text.
test.each([
  { answer: { code: '-1', data: '已经用过了' }, tip: '已经用过了' },
  { answer: { code: '-1', data: '兑换码不在有效使用期' }, tip: '兑换码兑换失败' },
  { answer: { code: 0, message: 'no' }, tip: '兑换码兑换失败' },
])('a refused code is told: $answer', ({ answer, tip }) => {
  say('/c/useCdkey', answer);
  expect(tips).toEqual([tip]);
});

// The two limits differ at the edges. The dialog takes 3 s up to, but not including, 180 s;
// sharing itself needs more than 3 s and has no upper limit. So 3 s is offered but not shared, and
// 180 s is shared but not offered.
test.each([
  { seconds: 2, isOffered: false, isShared: false },
  { seconds: 3, isOffered: true, isShared: false },
  { seconds: 179, isOffered: true, isShared: true },
  { seconds: 180, isOffered: false, isShared: true },
])('a recording of $seconds s', ({ seconds, isOffered, isShared }) => {
  // Returns an object because a panel that fails to open would make the dialog call `onClose` at
  // once.
  const openPanel = vi.fn(() => ({}));
  registerClass(
    'Director',
    class {
      static openPanel = openPanel;
    },
  );
  mgrSdk.startRecordVideo();
  economy.wait(seconds);
  const onClose = vi.fn();
  // The recording still runs, so nothing is offered and `onClose` is called straight away. That is
  // the first of the two calls counted below.
  mgrSdk.showVideoRecordDialog('photo', 1, onClose);
  expect(openPanel).not.toHaveBeenCalled();
  mgrSdk.stopRecordVideo();
  mgrSdk.showVideoRecordDialog('photo', 1, onClose);
  expect(openPanel).toHaveBeenCalledTimes(isOffered ? 1 : 0);
  // An open panel keeps `onClose` for later, so only the call from before the stop has happened.
  expect(onClose).toHaveBeenCalledTimes(isOffered ? 1 : 2);

  mgrSdk.shareVideo();
  expect(tips).toEqual(isShared ? [] : ['视频分享失败']);
});

// After 20 s the film would be long enough, but the failed start discards it, and the stop that
// follows has nothing to end. The notice in the answer becomes a tip.
test('of a film that came to nothing nobody is asked', () => {
  mgrSdk.startRecordVideo();
  economy.wait(20);
  say('/c/recorderGameVideoResult', { code: 0, action: 'start', notice: 'too slow' });
  mgrSdk.stopRecordVideo();
  expect([mgrSdk.isRecordWorthSharing, tips]).toEqual([false, ['too slow']]);
});

// One is remembered from the channel's answer, the other after the game's own request; both must
// outlast a restart.
test('what she did once for the game is remembered', () => {
  expect([mgrSdk.isInstallShortcut, mgrSdk.hasAddGameToMyFavorite()]).toEqual([false, false]);
  say('/c/installShortcutResult', { code: 1 });
  mgrSdk.addGameToMyFavorite();
  Loop.step();
  economy.restart();
  expect([mgrSdk.isInstallShortcut, mgrSdk.hasAddGameToMyFavorite()]).toEqual([true, true]);
});

test('a test build answers itself', () => {
  Global.H5_TEST = true;
  mgrSdk.sendCDK('FLOWER');
  economy.wait(1);
  // Switched back before the check, so that a failed expectation cannot leave it on for later
  // tests.
  Global.H5_TEST = false;
  expect(bag()).toEqual([1, 1]);
});
