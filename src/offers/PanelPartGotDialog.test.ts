import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { economy, MONDAY } from '../../tests/economy.ts';
import { tap } from '../../tests/tap.ts';
import { CustomCheck1 } from './CustomCheck1.ts';
import { mgrAdv } from '../host/mgrAdv.ts';
import { cop_db } from '../core/cop_db.ts';
import { registerClass } from '../core/requireModule.ts';
import { BaseFacade } from '../economy/BaseFacade.ts';
import { Clock } from '../engine/Clock.ts';
import { Loop } from '../engine/Loop.ts';
import { Stage } from '../engine/Stage.ts';
import { UiPackage } from '../uikit/layout/UiPackage.ts';
import { Director } from '../ui/Director.ts';
import { mgrTip } from '../ui/tips/mgrTip.ts';
import { PanelPartGotDialog } from './PanelPartGotDialog.ts';

const [GOLD, DRESS, BUTTON] = [2, 11011, 300];
const items = { [GOLD]: '金币', [DRESS]: '星星卫衣', [BUTTON]: '纽扣' };
const rows = {
  item_db: Object.fromEntries(
    Object.entries(items).map(([id, name]) => [
      id,
      {
        id: Number(id),
        name,
        icon: 'icon-star',
        quality: 3,
        initCount: 0,
        sellItemId: BUTTON,
        sellPrice: 7,
      },
    ]),
  ),
  part_db: {
    [DRESS]: {
      id: DRESS,
      name: items[DRESS],
      icon: 'icon-star',
      level: 3,
    },
  },
  adv_db: {
    extra_reward: {
      advName: 'extra_reward',
      advType: 'video',
      rewardItemId: GOLD,
      rewardAmount: 300,
      copKey: '',
      copCountKey: '',
    },
  },
};

const offers = vi.spyOn(mgrAdv, 'checkActive');
const dispatch = vi.spyOn(mgrAdv, 'watch');

beforeAll(async () => {
  await Stage.start(0.1);
  await UiPackage.load('base');
  registerClass('CustomCheck1', CustomCheck1);
  registerClass('PanelPartGotDialog', PanelPartGotDialog);
  Director.init();
});

let day = 0;

beforeEach(() => {
  Director.disposeAllPanel();
  economy.begin(rows, MONDAY + 100 * ++day);
  Object.assign(cop_db, {
    check_mode: 0,
    random_style: 0,
    video_ad_close_button: 0,
    video_ad_close_delay: 0,
  });
  cop_db.video_touch_range_modes = [0];
  offers.mockReturnValue(true);
  dispatch.mockReset().mockReturnValue(true);
});

function open(context: object) {
  const dialog = Director.openPanel(PanelPartGotDialog, { itemId: GOLD, amount: 5, ...context });
  if (!dialog) throw new Error('there is no dialog');
  Loop.skip(1.2);
  return dialog;
}

test.each([
  { name: 'the first of a burst, with luck', context: { orderOfQueue: 0 }, isOffered: true },
  {
    name: 'the first of a burst, mostly',
    context: { orderOfQueue: 0 },
    isLucky: false,
    isOffered: false,
  },
  { name: 'the next', context: { orderOfQueue: 1 }, isOffered: false },
  { name: 'what a video has paid', context: { orderOfQueue: 0, bFromAd: true }, isOffered: false },
  { name: 'one of a group', context: {}, isOffered: false },
])('$name offers more: $isOffered', ({ context, isLucky = true, isOffered }) => {
  offers.mockReturnValue(isLucky);
  const { comExtra, buttonOk, buttonExtraGiveUp } = open(context);
  expect([comExtra.visible, buttonOk.visible]).toEqual([isOffered, !isOffered]);
  tap(isOffered ? buttonExtraGiveUp : buttonOk);
  Loop.skip(0.1);
  expect(Director.findPanel(PanelPartGotDialog)).toBeUndefined();
});

test.each([
  { name: 'money', itemId: GOLD, isTaken: true },
  { name: 'a dress', itemId: DRESS, isTaken: false },
])('a tap beside the button takes $name: $isTaken', ({ itemId, isTaken }) => {
  const dialog = open({ itemId });
  tap(dialog.panelMask ?? dialog);
  expect(dialog.isClosing).toBe(isTaken);
});

test('a video pays only the dialog that asked for it', () => {
  const addGotItemTip = vi.spyOn(mgrTip, 'addGotItemTip').mockReturnValue();
  const others = open({ orderOfQueue: 0 });
  const dialog = open({ orderOfQueue: 0 });
  tap(dialog.buttonExtraAd);
  const [, , pay] = dispatch.mock.calls[0];
  pay();
  expect(BaseFacade.mItem.getItemAmount(GOLD)).toBe(300);
  expect(addGotItemTip.mock.calls).toEqual([[GOLD, 300, undefined, { bFromAd: true }]]);
  expect([dialog.isClosing, others.isClosing]).toEqual([true, false]);
});

test.each([
  { mode: 1, isTouched: false, watches: true },
  { mode: 1, isTouched: true, watches: false },
  { mode: 2, isTouched: false, watches: false },
  { mode: 2, isTouched: true, watches: true },
  { mode: 3, isTouched: false, watches: false },
  { mode: 3, isTouched: true, watches: true },
  { mode: 4, isTouched: false, watches: true },
  { mode: 4, isTouched: true, watches: false },
])('with box $mode, touched: $isTouched, the button plays the video: $watches', (given) => {
  cop_db.check_mode = 1;
  vi.spyOn(Clock, 'random').mockReturnValue((given.mode - 1) / 4);
  const dialog = open({ orderOfQueue: 0 });
  if (given.isTouched) tap(dialog.checkAd);
  tap(dialog.buttonOk);
  expect([dispatch.mock.calls.length === 1, !dialog.isClosing]).toEqual([
    given.watches,
    given.watches,
  ]);
});

test('what she had already turns into something else before her eyes', () => {
  vi.spyOn(BaseFacade.mItem, 'isItemRepeated').mockReturnValue(true);
  const dialog = Director.openPanel(PanelPartGotDialog, { itemId: DRESS, amount: 1 });
  const look = () => [
    dialog?.labelName.text,
    dialog?.labelAmount.visible && dialog.labelAmount.text,
    dialog?.startList.visible,
  ];
  Loop.skip(1);
  expect(look()).toEqual(['星星卫衣', false, true]);
  expect(dialog?.imageGeted.alpha).toBe(1);
  Loop.skip(1.5);
  expect(look()).toEqual(['纽扣', 'x7', false]);
  expect(dialog?.buttonOk.scaleX).toBe(1);
});
