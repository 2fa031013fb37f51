import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { economy, MONDAY } from '../../../tests/economy.ts';
import { tap } from '../../../tests/tap.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { registerClass } from '../../core/requireModule.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { Loop } from '../../engine/Loop.ts';
import { Stage } from '../../engine/Stage.ts';
import { Director } from '../../ui/Director.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { mgrStage } from '../../people/story/mgrStage.ts';
import { PanelStagePreviewDialog } from './PanelStagePreviewDialog.ts';

const ENERGY = 3;
const COSTS = 5;
const roomFor = (energy: number) => ['PanelChangeCloth', { stageId: 1, isFree: !energy }];

const offers = vi.spyOn(mgrAdv, 'checkActive');
const dispatch = vi.spyOn(mgrAdv, 'watch');
const warp = vi.spyOn(PanelWarpWithAnim, 'warp');
const refuse = vi.spyOn(mgrTip, 'alertNotEnough');

beforeAll(async () => {
  await Stage.start(0.1);
  await Promise.all([UiPackage.load('base'), UiPackage.load('stage')]);
  registerClass('PanelStagePreviewDialog', PanelStagePreviewDialog);
  Director.init();
});

let day = 0;

beforeEach(() => {
  Director.disposeAllPanel();
  const rows = {
    item_db: { [ENERGY]: { id: ENERGY, name: '体力', icon: 'icon-energy', initCount: 0 } },
    stage_db: {
      1: {
        id: 1,
        name: '信',
        desc: '',
        costs: COSTS,
        rewards: [],
        stageProgress: 1,
        unlockAids: [],
      },
    },
  };
  // Taps of different tests must not count as one.
  economy.begin(rows, MONDAY + 100 * ++day);
  mgrStage.loadRecord();
  vi.spyOn(mgrTip, 'addGotItemTip').mockReturnValue();
  for (const spy of [warp, refuse]) spy.mockReset().mockReturnValue();
  dispatch.mockReset().mockReturnValue(true);
});

function open(energy: number, isOffered: boolean) {
  BaseFacade.mItem.addItem(ENERGY, energy);
  offers.mockReturnValue(isOffered);
  const dialog = Director.openPanel(PanelStagePreviewDialog, { stageId: 1 });
  if (!dialog) throw new Error('there is no dialog');
  Loop.skip(1);
  return dialog;
}

test.each([
  { energy: 12, isOffered: true, left: 7, ways: 1, videos: 0, refusals: 0 },
  { energy: 4, isOffered: true, left: 4, ways: 0, videos: 1, refusals: 0 },
  { energy: 4, isOffered: false, left: 4, ways: 0, videos: 0, refusals: 1 },
])('with $energy energy, a video on offer: $isOffered', (given) => {
  const dialog = open(given.energy, given.isOffered);
  tap(dialog.buttonStart);
  expect(BaseFacade.mItem.getItemAmount(ENERGY)).toBe(given.left);
  const calls = [warp, dispatch, refuse].map(({ mock }) => mock.calls.length);
  expect(calls).toEqual([given.ways, given.videos, given.refusals]);
});

test('a way is paid once, also if the next screen does not come at first', () => {
  const dialog = open(12, false);
  for (let i = 0; i < 3; i++) dialog.on_click_buttonStart();
  expect(BaseFacade.mItem.getItemAmount(ENERGY)).toBe(12 - COSTS);
  expect(warp.mock.calls).toEqual(Array(3).fill(roomFor(COSTS)));
});

test('a way that does not open is paid back to a player who gives up', () => {
  const dialog = open(12, false);
  dialog.on_click_buttonStart();
  for (let i = 0; i < 2; i++) dialog.on_click_buttonBack();
  expect(BaseFacade.mItem.getItemAmount(ENERGY)).toBe(12);
});

test('a video pays the way, and once she has rested she needs none', () => {
  const dialog = open(4, true);
  tap(dialog.buttonStart);
  const [, , pay] = dispatch.mock.calls[0];
  pay();
  expect([warp.mock.calls, BaseFacade.mItem.getItemAmount(ENERGY)]).toEqual([[roomFor(0)], 4]);

  Director.disposeAllPanel();
  const other = open(0, true);
  BaseFacade.mItem.addItem(ENERGY, 2);
  tap(other.buttonStart);
  expect([dispatch.mock.calls.length, BaseFacade.mItem.getItemAmount(ENERGY)]).toEqual([1, 1]);
});

test('each video that comes when she has gone brings the energy for another time', () => {
  const dialog = open(4, true);
  tap(dialog.buttonStart);
  const [, , pay] = dispatch.mock.calls[0];
  dialog.on_click_buttonBack();
  for (let i = 0; i < 2; i++) pay();
  expect([warp.mock.calls, BaseFacade.mItem.getItemAmount(ENERGY)]).toEqual([[], 4 + 2 * COSTS]);
});
