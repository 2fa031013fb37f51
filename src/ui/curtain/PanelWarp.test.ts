import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { tap } from '../../../tests/tap.ts';
import { expectOthers, registerClass } from '../../core/requireModule.ts';
import { Loop } from '../../engine/Loop.ts';
import { Stage } from '../../engine/Stage.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { Director } from '../Director.ts';
import { PANEL_STYLE } from '../Layer.ts';
import { leaveFor } from './leaveFor.ts';
import { PanelBase } from '../PanelBase.ts';
import { PanelBase3D } from '../PanelBase3D.ts';
import { panelNamed } from '../Panels.ts';
import { PanelWarp } from './PanelWarp.ts';
import { PanelWarp1 } from './PanelWarp1.ts';
import { PanelWarpWithAnim } from './PanelWarpWithAnim.ts';
import { PanelWarpWithoutAnim } from './PanelWarpWithoutAnim.ts';
import { PanelWarpWithWhite } from './PanelWarpWithWhite.ts';

/** By the panel that hears them, and the curtain that is there at that moment. */
const taps = vi.fn();

const CURTAINS = { PanelWarpWithAnim, PanelWarpWithWhite, PanelWarp1, PanelWarpWithoutAnim };

class PanelHome extends PanelBase {
  static override readonly sourceName: string = 'ui://base/PanelWarpWithWhite';
  override bShowMask = false;
  readonly button = new ScaleButton();

  override buildUi() {
    this.button.resize(200, 200);
    this.button.onClick(this, () => taps(this.name, ...names(5)));
    this.resNode.addChild(this.button).setXY(288, 512);
  }
}
class PanelGarden extends PanelHome {}
class PanelPond extends PanelHome {}
class PanelMoon extends PanelHome {
  override buildUi() {
    throw new Error('on purpose');
  }
}

beforeAll(async () => {
  await Stage.start(0.1);
  await UiPackage.load('base');
  Director.init();
  for (const Panel of [PanelHome, PanelGarden, PanelPond, PanelMoon]) {
    registerClass(Panel.name, Panel);
  }
});

beforeEach(() => {
  Director.disposeAllPanel();
  Director.openPanel(panelNamed('PanelHome'));
  taps.mockClear();
});

const names = (layer: number) => Director.layers2D[layer].panels.map(({ name }) => name);

/** Plays until the curtain is gone, and taps on the screen behind it all the time. */
async function pass() {
  let seconds = 0;
  while (names(5).length) {
    const screen = Director.layers2D[1].top as PanelHome;
    tap(screen.button);
    Loop.step();
    seconds += 3 / 60;
    // Pictures come meanwhile.
    await new Promise((done) => setTimeout(done));
  }
  return seconds;
}

async function play(frames: number) {
  for (; frames > 0; frames--) {
    Loop.step();
    // Answers come between the frames.
    await new Promise((done) => setTimeout(done));
  }
}

test.each([
  { name: 'PanelWarpWithAnim', way: 'warp', left: ['PanelGarden'], seconds: 1.1 },
  { name: 'PanelWarpWithAnim', way: 'open', left: ['PanelHome', 'PanelGarden'], seconds: 1.1 },
  { name: 'PanelWarpWithWhite', way: 'warp', left: ['PanelGarden'], seconds: 0.5 },
  { name: 'PanelWarpWithoutAnim', way: 'warp', left: ['PanelGarden'], seconds: 0 },
] as const)(
  '$name: $way leaves $left, and no finger reaches a screen before it is there',
  async ({ name, way, left, seconds }) => {
    const Warp = CURTAINS[name];
    const callback = vi.fn();
    Warp[way](panelNamed('PanelGarden'), { seed: 3 }, callback);
    expect(names(5)).toEqual([name]);
    expect(await pass()).toBeGreaterThanOrEqual(seconds);
    expect(names(1)).toEqual(left);
    expect(taps.mock.calls.filter(([, curtain]) => curtain)).toEqual([]);
    expect(callback).toHaveBeenCalledOnce();
    const garden = Director.findPanel(PanelGarden);
    expect(garden?.context).toEqual({ seed: 3 });
    Loop.skip(0.1);
    tap((garden as PanelHome).button);
    expect(taps).toHaveBeenLastCalledWith('PanelGarden');
  },
);

test('a screen begins once, when one sees it, and the curtain opens even if that fails', async () => {
  const onUncover = vi.fn(() => {
    throw new Error('on purpose');
  });
  class PanelStar extends PanelBase3D {
    static override readonly sourceName = PanelHome.sourceName;
    override panelStyle = PANEL_STYLE.FULL_SCREEN;
    override onUncover = onUncover;
    readonly button = new ScaleButton();
  }
  registerClass('PanelStar', PanelStar);
  for (const Warp of Object.values(CURTAINS)) {
    onUncover.mockClear();
    Warp.warp(panelNamed('PanelStar'));
    await pass();
    expect([Warp.name, onUncover.mock.calls.length]).toEqual([Warp.name, 1]);
  }
});

test('a screen that opens while the curtain is closed for another one begins with that', async () => {
  const onUncover = vi.fn();
  class PanelComet extends PanelBase3D {
    static override readonly sourceName = PanelHome.sourceName;
    override panelStyle = PANEL_STYLE.FULL_SCREEN;
    override onUncover = onUncover;
  }
  registerClass('PanelComet', PanelComet);
  for (const target of ['PanelGarden', 'PanelMoon']) {
    onUncover.mockClear();
    PanelWarpWithWhite.open(panelNamed(target));
    Director.openPanel(panelNamed('PanelComet'));
    expect(onUncover).not.toHaveBeenCalled();
    while (names(5).length) await play(1);
    expect(onUncover).toHaveBeenCalledOnce();
  }
});

test('who wants to go elsewhere meanwhile does not get there, and confuses nobody', async () => {
  const [garden, pond] = [vi.fn(), vi.fn()];
  PanelWarpWithAnim.open(panelNamed('PanelGarden'), {}, garden);
  Loop.skip(0.1);
  PanelWarpWithAnim.warp(panelNamed('PanelPond'), {}, pond);
  PanelWarpWithWhite.warp(panelNamed('PanelPond'), {}, pond);
  await pass();
  expect(names(1)).toEqual(['PanelHome', 'PanelGarden']);
  expect([garden, pond].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
});

test.each([
  { target: 'PanelMoon', what: 'fails', curtains: 1 },
  { target: 'PanelOfNobody', what: 'does not exist', curtains: 0 },
])('the curtain opens on the old screen when the next one $what', async ({ target, curtains }) => {
  const callback = vi.fn();
  PanelWarpWithAnim.warp(panelNamed(target), {}, callback);
  expect(names(5)).toHaveLength(curtains);
  await pass();
  expect([names(1), callback.mock.calls.length]).toEqual([['PanelHome'], 1]);
});

test('a screen that is still on its way opens behind the curtain when it has come', async () => {
  class PanelLake extends PanelHome {}
  let arrive = () => {};
  const arrival = new Promise<void>((done) => (arrive = done));
  expectOthers(() => arrival);
  PanelWarpWithAnim.warp(panelNamed('PanelLake'));
  Loop.skip(2);
  expect([names(1), names(5)]).toEqual([['PanelHome'], ['PanelWarpWithAnim']]);
  registerClass('PanelLake', PanelLake);
  expectOthers(undefined);
  arrive();
  await pass();
  expect([names(1), names(5)]).toEqual([['PanelLake'], []]);
});

test('a screen that goes on by itself opens the next one once, whenever that is there', async () => {
  for (let frames = 0; frames < 20; frames++) {
    const target = `PanelIsland${frames}`;
    const buildUi = vi.fn();
    let arrive = () => {};
    const arrival = new Promise<void>((done) => (arrive = done));
    expectOthers(() => arrival);
    Director.disposeAllPanel();
    const home = Director.openPanel(PanelHome) as PanelHome;
    leaveFor(home, () => PanelWarpWithoutAnim.warp(panelNamed(target)));
    await play(frames);
    registerClass(
      target,
      class extends PanelHome {
        override buildUi = buildUi;
      },
    );
    expectOthers(undefined);
    arrive();
    await play(30);
    expect([frames, names(1), buildUi.mock.calls.length]).toEqual([frames, [target], 1]);
  }
});

test('a screen that cannot go on leads home', async () => {
  registerClass('PanelMain', class extends PanelHome {});
  Director.disposeAllPanel();
  const home = Director.openPanel(PanelGarden) as PanelGarden;
  const tries = vi.fn(() => PanelWarpWithoutAnim.warp(panelNamed('PanelMoon')));
  leaveFor(home, tries);
  for (let times = 0; times < 5; times++) {
    await pass();
    Loop.skip(0.3);
  }
  await pass();
  expect([names(1), tries.mock.calls.length]).toEqual([['PanelMain'], 3]);
});

test('a player who turns back from a screen that does not come is not sent there again', async () => {
  registerClass('PanelMain', class extends PanelHome {});
  Director.disposeAllPanel();
  const isUnderWay = vi.spyOn(PanelWarp, 'isUnderWay', 'get').mockReturnValue(false);
  const tries = vi.fn();
  leaveFor(Director.openPanel(PanelGarden) as PanelGarden, tries);
  isUnderWay.mockReturnValue(true);
  // Nobody is asked earlier.
  Loop.skip(4);
  isUnderWay.mockRestore();
  Loop.skip(0.3);
  await pass();
  expect([names(1), tries.mock.calls.length]).toEqual([['PanelMain'], 1]);
});
