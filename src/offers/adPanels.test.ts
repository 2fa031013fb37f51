import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { economy, MONDAY } from '../../tests/economy.ts';
import { tap } from '../../tests/tap.ts';
import { cop_db } from '../core/cop_db.ts';
import { Global } from '../core/Global.ts';
import { registerClass } from '../core/requireModule.ts';
import { BaseFacade } from '../economy/BaseFacade.ts';
import { Loop } from '../engine/Loop.ts';
import { Stage } from '../engine/Stage.ts';
import { Director } from '../ui/Director.ts';
import { mgrTip } from '../ui/tips/mgrTip.ts';
import type { Given, PanelClass } from '../ui/Panels.ts';
import { UiPackage } from '../uikit/layout/UiPackage.ts';
import { mgrAdv } from '../host/mgrAdv.ts';
import { mgrChannel } from '../host/mgrChannel.ts';
import { PanelAdDialog } from './PanelAdDialog.ts';
import { PanelNativeAdv } from './PanelNativeAdv.ts';
import { PanelNativeBanner } from './PanelNativeBanner.ts';
import { PanelVideoDoubleReward } from './PanelVideoDoubleReward.ts';
import { PanelVideoFreeGold } from './PanelVideoFreeGold.ts';
import { PanelVideoRecordDialog } from './PanelVideoRecordDialog.ts';

const GOLD = 2;
const advName = 'free_gold';
const row = {
  advName,
  advType: 'video',
  rewardItemId: GOLD,
  rewardAmount: 500,
  copKey: '',
  copCountKey: '',
};
const offers = vi.spyOn(mgrAdv, 'checkActive');
const dispatch = vi.spyOn(mgrAdv, 'watch');

beforeAll(async () => {
  await Stage.start(0.1);
  await UiPackage.load('adv');
  registerClass('PanelAdDialog', PanelAdDialog);
  Director.init();
});

let days = 0;

beforeEach(() => {
  Director.disposeAllPanel();
  const item_db = { [GOLD]: { id: GOLD, name: '金币', icon: 'icon-coin', initCount: 0 } };
  economy.begin({ item_db, adv_db: { [advName]: row } }, MONDAY + 100 * ++days);
  Object.assign(cop_db, {
    isPayEnabled: true,
    native_insert_mode: 1,
    video_close_alerp_switchs: [0, 0, 0, 0, 0],
    video_touch_range_modes: [0, 0, 0, 0, 0, 0, 0],
  });
  offers.mockReturnValue(true);
  dispatch.mockReset().mockReturnValue(true);
  vi.spyOn(mgrTip, 'addGotItemTip').mockReturnValue();
});

function open<Screen extends PanelClass>(Panel: Screen, ...given: Given<Screen, () => void>) {
  const panel = Director.openPanel(Panel, ...given);
  if (!panel) throw new Error('nothing opens');
  Loop.skip(0.6);
  return panel;
}

/** All videos that were asked for. */
function watch() {
  for (const [, , pay] of dispatch.mock.calls) pay();
}

test('free gold is paid once for each video, and two taps ask for one', () => {
  const panel = open(PanelVideoFreeGold);
  for (let i = 0; i < 2; i++) tap(panel.buttonAdGet);
  for (const gold of [500, 1000]) {
    watch();
    expect(BaseFacade.mItem.getItemAmount(GOLD)).toBe(gold);
  }
});

test.each([
  { mode: 0, body: false, screen: false },
  { mode: 1, body: true, screen: false },
  { mode: 2, body: false, screen: true },
])('in range mode $mode, areas play the video: $body $screen', ({ mode, body, screen }) => {
  cop_db.video_touch_range_modes = [mode];
  const panel = open(PanelVideoFreeGold);
  expect([panel.buttonAdBodyRange.visible, panel.buttonAdFullScreenRange.visible]).toEqual([
    body,
    screen,
  ]);
  tap(panel.labelAmount);
  expect(dispatch).toHaveBeenCalledTimes(mode ? 1 : 0);
});

test('what is not to be had is not offered', () => {
  offers.mockReturnValue(false);
  cop_db.isPayEnabled = false;
  const { comAd, comGood } = open(PanelVideoFreeGold);
  expect([comAd.visible, comGood.visible]).toEqual([false, false]);
});

const double = () => {
  const callback = vi.fn();
  return {
    callback,
    panel: open(PanelVideoDoubleReward, { advId: advName, itemId: GOLD, amount: 30, callback }),
  };
};

test('a caller who asks to double a reward hears one answer, and no video is in vain', () => {
  const declined = double();
  expect([declined.panel.labelRight.text, declined.panel.imageDiamondLeft.visible]).toEqual([
    '60',
    false,
  ]);
  tap(declined.panel.buttonAdGet);
  Loop.skip(0.2);
  tap(declined.panel.buttonClose);
  watch();
  expect(declined.callback.mock.calls).toEqual([[false]]);
  expect(BaseFacade.mItem.getItemAmount(GOLD)).toBe(30);
  Loop.skip(0.5);
  dispatch.mockClear();

  const watched = double();
  tap(watched.panel.buttonAdGet);
  for (let videos = 0; videos < 2; videos++) watch();
  // The caller gives the first one, and the second is worth as much.
  expect(watched.callback.mock.calls).toEqual([[true]]);
  expect(BaseFacade.mItem.getItemAmount(GOLD)).toBe(60);
});

test.each([
  { answer: 'buttonAd', isDoubled: true },
  { answer: 'buttonClose', isDoubled: false },
] as const)('asked once more, $answer means $isDoubled', ({ answer, isDoubled }) => {
  cop_db.video_close_alerp_switchs = [0, 0, 0, 0, 1];
  const { panel, callback } = double();
  tap(panel.buttonClose);
  Loop.skip(0.6);
  const question = Director.findPanel(PanelAdDialog);
  if (!question) throw new Error('nobody asks');
  tap(question[answer]);
  watch();
  expect(callback.mock.calls).toEqual([[isDoubled]]);
  expect([panel.isClosing, question.isClosing]).toEqual([true, true]);
});

test('a described advertisement hears taps when there is something to see', () => {
  const click = vi.spyOn(mgrAdv, 'onNativeAdvClick').mockReturnValue();
  cop_db.native_insert_mode = 3;
  const userData = { advName };
  const nativeData = { url: 'icon-album', title: '小游戏', desc: '好玩', targetTitle: '' };
  const card = open(PanelNativeAdv, { userData });
  tap(card.buttonPnlScreen);
  expect(click).not.toHaveBeenCalled();
  Global.sendMsg('NATIVE_ADV_LOADED', { nativeData, userData });
  Loop.skip(0.2);
  tap(card.buttonClick);
  expect(click).toHaveBeenCalledExactlyOnceWith(advName, userData);
  Global.sendMsg('ADV_CLICK_SUC', userData);
  Loop.skip(0.2);
  expect(card.isClosing).toBe(true);
});

test('a banner lies at the foot of the screen, and the channel hears who has closed it', () => {
  const close = vi.spyOn(mgrAdv, 'closeNativeAdv').mockReturnValue();
  const userData = { advName };
  const banner = open(PanelNativeBanner, { userData });
  expect(banner.bannerNode.visible).toBe(false);
  Global.sendMsg('NATIVE_ADV_LOADED', {
    nativeData: { url: '', title: 'a', desc: 'b', targetTitle: '' },
    userData,
  });
  expect(banner.bannerNode.visible).toBe(true);
  expect(banner.resNode.localToGlobal(0, 54).y).toBeCloseTo(Stage.height);
  Loop.skip(0.2);
  tap(banner.buttonClose);
  expect(close).toHaveBeenCalledExactlyOnceWith(advName, true);
});

test.each([0, 5])('a film is worth %i diamonds to show', (reward) => {
  vi.spyOn(mgrChannel, 'getRecordRewardAmount').mockReturnValue(reward);
  const panel = open(PanelVideoRecordDialog, { tScaleY: 1 });
  expect([panel.groupReward.visible, panel.labelRewardTip.visible]).toEqual([
    reward > 0,
    reward === 0,
  ]);
});
