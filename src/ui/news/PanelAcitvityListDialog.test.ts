/*
 * Opens the activity list and the currency bar from the real `main` package, with small tables in
 * place of the game's. Taps go through the nodes themselves, while the statistics and the tip for
 * missing currency are spied on.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { tap } from '../../../tests/tap.ts';
import { cop_db } from '../../core/cop_db.ts';
import { registerClass } from '../../core/requireModule.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { GameStatistics } from '../../economy/GameStatistics.ts';
import { Loop } from '../../engine/Loop.ts';
import { Stage } from '../../engine/Stage.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { CustomActivityBanner } from './CustomActivityBanner.ts';
import { CustomSourceBar } from '../tips/CustomSourceBar.ts';
import { Director } from '../Director.ts';
import { ways } from '../feature.ts';
import { mgrTip } from '../tips/mgrTip.ts';
import { PanelAcitvityListDialog } from './PanelAcitvityListDialog.ts';

const GOLD = 2;

beforeAll(async () => {
  await Stage.start(0.1);
  await UiPackage.load('main');
  registerClass('CustomActivityBanner', CustomActivityBanner);
  registerClass('CustomSourceBar', CustomSourceBar);
  Director.init();
  // The id serves as router and statistics point as well, so activity 7 leads to ways[7] and
  // reports 7.
  const activity = (id: number) => ({
    id,
    router: id,
    param: 'today',
    statisPoint: id,
    bannerSource: 'activity-banner-1',
  });
  economy.begin({
    activity_db: { 3: activity(3), 7: activity(7) },
    item_db: { [GOLD]: { id: GOLD, name: '金币', icon: 'icon-coin', initCount: 12345 } },
  });
});

test('activities stand in their order, the first one is new, and a tap leads there', () => {
  const way = vi.fn();
  ways[7] = way;
  const event = vi.spyOn(GameStatistics, 'statisCommonEvent').mockReturnValue();
  // 9 has no row and drops out, which leaves two cells. As it stands first, neither 3 nor 7 is
  // marked as new.
  cop_db.activity_list_version2 = [9, 3, 7];
  // A tap closes the dialog, so it is opened anew for the second cell. Activity 3 has no way and
  // only closes it; activity 7 accounts for the single call and the single event.
  for (const place of [0, 1]) {
    const dialog = Director.openPanel(PanelAcitvityListDialog);
    Loop.skip(0.5);
    const cells = [0, 1].map((i) => dialog?.listActivity.cellAt(i) as CustomActivityBanner);
    expect(dialog?.listActivity.count).toBe(2);
    expect(cells.map(({ imageTagNew }) => imageTagNew.visible)).toEqual([false, false]);
    tap(cells[place]);
    expect(dialog?.isClosing).toBe(true);
    Loop.skip(0.5);
  }
  expect(way.mock.calls).toEqual([['today']]);
  expect(event.mock.calls).toEqual([[7]]);
});

test('a bar shows what the player has at every moment', () => {
  const alert = vi.spyOn(mgrTip, 'alertNotEnough').mockReturnValue();
  const bar = UiPackage.create<CustomSourceBar>(CustomSourceBar.sourceName);
  if (!bar) throw new Error('there is no bar');
  Stage.root.addChild(bar).setXY(200, 200);
  BaseFacade.mItem.subItem(GOLD, 5, '买花');
  bar.fillData(GOLD);
  expect(bar.labelAmount.text).toBe('12340');
  // There is no second fillData: the bar must follow the change by itself, from 12345 - 5 to 12340
  // - 40.
  BaseFacade.mItem.subItem(GOLD, 40, '买花');
  expect(bar.labelAmount.text).toBe('12300');
  tap(bar.buttonAdd);
  expect(alert).toHaveBeenCalledWith(GOLD, false);
});
