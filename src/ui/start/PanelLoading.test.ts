import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { tap } from '../../../tests/tap.ts';
import { readBaseChannelInfo } from '../../host/channelInfo.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { Global } from '../../core/Global.ts';
import { registerClass } from '../../core/requireModule.ts';
import { Loop } from '../../engine/Loop.ts';
import { Stage } from '../../engine/Stage.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { CustomCloset } from './CustomCloset.ts';
import { Director } from '../Director.ts';
import { PanelLoading } from './PanelLoading.ts';

const finished = vi.fn();
Global.registerListeners(finished, { MSG_LOADING_PANEL_FINISHED: () => finished() });

let panel: PanelLoading;
beforeAll(async () => {
  await Stage.start(0.1);
  registerClass('CustomCloset', CustomCloset);
  await UiPackage.load('loading');
  Director.init();
});
beforeEach(() => {
  finished.mockClear();
  mgrSdk.baseChannelInfo = readBaseChannelInfo({});
  const opened = Director.openPanel(PanelLoading);
  if (!opened) throw new Error('there is no loading screen');
  panel = opened;
});
afterEach(() => {
  Director.disposeAllPanel();
});

const frames = (count: number) => Loop.skip(count / 60);
const load = (...parts: number[]) => {
  for (const part of parts) Global.sendMsg('RES_LOAD_PROGRESS', part);
};

test.each([
  { parts: [], flowers: 0 },
  { parts: [0.01], flowers: 1 },
  { parts: [0.5, 0.3], flowers: 3 },
  { parts: [-1, 0.51], flowers: 4 },
  { parts: [1.7], flowers: 6 },
])('after $parts of the way $flowers flowers are open', ({ parts, flowers }) => {
  load(...parts);
  frames(60);
  expect(panel.index).toBe(flowers);
});

test('where the bar leaps, it waits for a few frames and is there', () => {
  panel.barSytle = 1;
  load(0.5);
  frames(4);
  expect(panel.index).toBe(0);
  frames(1);
  expect(panel.index).toBe(3);
});

test('the game begins as soon as one has seen that all is there, and only once', () => {
  Global.sendMsg('RES_LOAD_END');
  frames(3);
  expect(finished).not.toHaveBeenCalled();
  frames(60);
  expect(finished).toHaveBeenCalledOnce();
  expect(Director.findPanel(PanelLoading)).toBeUndefined();
});

test.each([
  { arrival: 1.35, begins: 1.4 },
  { arrival: 9, begins: 2.1 },
])('a channel that speaks after $arrival s lets it begin after $begins s', (given) => {
  const { baseChannelInfo } = mgrSdk;
  mgrSdk.baseChannelInfo = undefined;
  Global.sendMsg('RES_LOAD_END');
  frames(5);
  let seconds = 0;
  for (; seconds < 3 && !finished.mock.calls.length; seconds += 0.05) {
    if (seconds >= given.arrival) mgrSdk.baseChannelInfo = baseChannelInfo;
    Loop.step(0.05);
  }
  expect(seconds).toBeCloseTo(given.begins, 0);
});

test('where the channel wants it, the game begins with a tap', () => {
  mgrSdk.baseChannelInfo = readBaseChannelInfo({
    isStartGameByTouch: true,
    isShowAgeLevelInfo: true,
    licenceInfo: '适度游戏\\n益脑',
  });
  Global.sendMsg('MSG_SDK_BASE_CHANNEL_INFO_CHANGED');
  expect(panel.labelLicence.text).toBe('适度游戏\n益脑');
  expect(panel.buttonAgeTip.visible).toBe(true);
  Global.sendMsg('RES_LOAD_END');
  frames(300);
  expect(finished).not.toHaveBeenCalled();
  for (let i = 0; i < 2; i++) tap(panel.buttonBg);
  expect(finished).toHaveBeenCalledOnce();
});
