/*
 * Opens small panels through `Director` and checks what `panelHooks` does by the rows under their
 * names: ads, counted calls, time on top, ways to other games. What would go to the statistics and
 * to `mgrAdv` lands in `events` and `ads`, in the order of the calls. Stage, package, classes and
 * spies are set up once, while each test fills its tables before it opens a panel, because the
 * hooks read them then.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../tests/economy.ts';
import { mgrAdv } from '../host/mgrAdv.ts';
import { cop_db } from '../core/cop_db.ts';
import { Manager } from '../core/Manager.ts';
import { registerClass } from '../core/requireModule.ts';
import { GameStatistics } from '../economy/GameStatistics.ts';
import { Loop } from '../engine/Loop.ts';
import { Stage } from '../engine/Stage.ts';
import { UiPackage } from '../uikit/layout/UiPackage.ts';
import { UiNode } from '../uikit/UiNode.ts';
import { Director } from './Director.ts';
import { mgrGuide } from './lessons/mgrGuide.ts';
import { PanelBase } from './PanelBase.ts';
import { panelNamed } from './Panels.ts';
import { ViewBase } from './ViewBase.ts';

/**
 * Borrows the layout of another panel. `water` is there to have its calls counted, `comJumpSingle`
 * to take the view in the corner.
 */
class PanelGarden extends PanelBase {
  static override readonly sourceName: string = 'ui://base/PanelWarpWithWhite';
  comJumpSingle = new UiNode();

  water() {
    return 'wet';
  }
}
class PanelPond extends PanelGarden {}
class PanelAttic extends PanelGarden {}

class mgrPlant extends Manager {
  static sow = () => 'sown';
  static harvest = () => 'mown';
}

class OtherGames extends ViewBase {
  static override readonly sourceName = 'ui://base/PanelWarpWithWhite';
}
const GAMES = ['ViewJumpGameSingle', 'ViewMoreGameBanner', 'ViewMoreGameLeft'];

/**
 * Bare ids are common events; `+5` and `-5` are the start and the end of the duration row with
 * index 5.
 */
const events: unknown[] = [];
const ads: string[] = [];
const isTaught = vi.spyOn(mgrGuide, 'isAllGuideFinished');

beforeAll(async () => {
  await Stage.start(0.1);
  await UiPackage.load('base');
  for (const Panel of [PanelGarden, PanelPond, PanelAttic]) registerClass(Panel.name, Panel);
  for (const name of GAMES) registerClass(name, class extends OtherGames {});
  registerClass('mgrGuide', mgrGuide);
  // `countManager` finds managers in `Manager.managerMap` and passes over a name that is not
  // there, such as `mgrNobody`.
  mgrPlant.__init();
  Director.init();
  vi.spyOn(GameStatistics, 'statisCommonEvent').mockImplementation((id) => void events.push(id));
  vi.spyOn(GameStatistics, 'statisOnStageStart').mockImplementation(
    (id) => void events.push(`+${id}`),
  );
  vi.spyOn(GameStatistics, 'statisOnStageEnd').mockImplementation(
    (id) => void events.push(`-${id}`),
  );
  vi.spyOn(mgrAdv, 'checkActive').mockReturnValue(true);
  // `push` gives the new length, so this is true. On false `adaptBannerAdv` would not remember the
  // banner, and no later screen would close it.
  vi.spyOn(mgrAdv, 'dispatchAdv').mockImplementation((name) => ads.push(name) > 0);
  vi.spyOn(mgrAdv, 'closeAdv').mockImplementation((name) => void ads.push(`-${name}`));
});

beforeEach(() => {
  // The panels of the last test go before the lists are emptied, so that nothing their closing
  // reports counts for the next one.
  Director.disposeAllPanel();
  isTaught.mockReturnValue(true);
  events.length = ads.length = 0;
});

test('a banner stays for a while, and goes with the first screen that wants none', () => {
  const row = { bBannerOpened: 1 };
  economy.begin({
    ad_banner_int_ui_db: {
      PanelGarden: { ...row, bannerEventId: 'garden', bInterOpened: 1, intEventId: 'card' },
      PanelPond: { ...row, bannerEventId: 'pond' },
    },
  });
  Director.openPanel(panelNamed('PanelGarden'));
  economy.wait(4);
  // At 4 seconds the garden's banner is still younger than `ad_banner_refresh_cd`, so the pond's
  // does not replace it.
  const pond = Director.openPanel(panelNamed('PanelPond'));
  expect(ads).toEqual(['garden', 'card']);
  pond?.close(true);
  economy.wait(0.1);
  economy.wait(8);
  // Now about 12 seconds old, the garden's banner gives way to the pond's. The attic has no row
  // and wants none, so the pond's closes whatever its age.
  Director.openPanel(panelNamed('PanelPond'));
  Director.openPanel(panelNamed('PanelAttic'));
  expect(ads).toEqual(['garden', 'card', '-garden', 'pond', '-pond']);
});

test('calls are counted, of the screen and of managers while it is open', () => {
  const calls = {
    1: ['water', 6],
    2: ['mgrPlant.sow', 7],
    3: ['mgrPlant.harvest', 8],
    4: ['mgrNobody.sow', 9],
  };
  const rows = Object.entries(calls).map(([i, [methodName, pointEventId]]) => [
    i,
    { methodName, pointEventId },
  ]);
  economy.begin({
    view_method_call_point_event_db: { PanelGarden: Object.fromEntries(rows) },
    ui_statis_duration_db: { PanelGarden: { index: 5 } },
  });
  const garden = Director.openPanel(panelNamed('PanelGarden')) as PanelGarden;
  // `water` posts 6. The one call of `sow` posts 8 and then 7, since a counted method runs all
  // counters of its manager, the newest first. The results come through unchanged.
  expect([garden?.water(), mgrPlant.sow()]).toEqual(['wet', 'sown']);
  garden?.close(true);
  Loop.skip(0.1);
  // The garden is closed, so its counters are dropped and this call posts nothing.
  mgrPlant.harvest();
  expect(events).toEqual(['+5', 6, 8, 7, '-5']);
});

// With a corner and an unfinished guide the hook ends before it reaches the banner and the left
// view, hence 0. Without a corner the guide is not asked, and those two show.
test.each([
  { isFinished: true, hasCorner: true, shown: 3 },
  { isFinished: false, hasCorner: true, shown: 0 },
  { isFinished: false, hasCorner: false, shown: 2 },
])('other games show at $shown places', ({ isFinished, hasCorner, shown }) => {
  isTaught.mockReturnValue(isFinished);
  const row = { index: 0, bJumpSingle: Number(hasCorner), bJumpBanner: 1, bJumpLeft: 1 };
  const places = ['b_jump_other_game', 'b_jump_other_game_banner', 'b_jump_other_game_left'];
  economy.begin({
    jump_point_event_db: { PanelGarden: row },
    sub_cop: Object.fromEntries(
      places.map((name, idx) => [name, { copKey: 'some_function', idx }]),
    ),
  });
  // Each switch reads its own place in this list and must be exactly 1.
  cop_db.some_function = [1, 1, 1];
  const garden = Director.openPanel(panelNamed('PanelGarden')) as PanelGarden;
  // The corner view hangs on `comJumpSingle`, the other two on `resNode`, so both are searched.
  const views = [garden?.resNode, garden?.comJumpSingle].flatMap((node) => node?.children ?? []);
  expect(views.filter((view) => view instanceof OtherGames)).toHaveLength(shown);
});
