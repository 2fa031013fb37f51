/*
 * Builds small views from layouts written here and follows them from `create` to `destroy`. `View`
 * and its widget `CustomPot` note in `heard` what reaches them, so a test can compare the order of
 * callbacks, taps and frames. The layouts belong to a package that is loaded beforehand, so a view
 * without files of its own is built within the call of `create`. The tests about loading replace
 * `ResLoader.fetch` or `UiPackage.load` with promises they settle themselves, and put the real
 * ones back at the end.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { tap } from '../../tests/tap.ts';
import { db } from '../core/db.ts';
import { registerClass } from '../core/requireModule.ts';
import { ResLoader } from '../core/ResLoader.ts';
import { Clock } from '../engine/Clock.ts';
import { GameFiles } from '../engine/GameFiles.ts';
import { Loop } from '../engine/Loop.ts';
import { Stage } from '../engine/Stage.ts';
import { addLayout } from '../uikit/layout/layouts.ts';
import { UiPackage } from '../uikit/layout/UiPackage.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { CustomComponent } from './CustomComponent.ts';
import { ViewBase } from './ViewBase.ts';
import { withNodes } from './withNodes.ts';

beforeAll(async () => {
  Clock.wind();
  await Stage.start(0.1);
  await UiPackage.load('base');
  addLayout(
    'base/ViewOfTests',
    `<panel>
      <scalebutton name="CC_buttonSow" w="100" h="100" x="100" />
      <CustomPot name="cc_pot" />
    </panel>`,
  );
  addLayout('base/CustomPot', '<node><scalebutton name="CC_buttonWater" w="100" h="100" /></node>');
});

/**
 * `CC_buttonWater` in the layout becomes the property `buttonWater`, and its taps go to
 * `on_click_buttonWater`.
 */
class CustomPot extends withNodes(CustomComponent, { CC_buttonWater: ScaleButton }) {
  static readonly sourceName = 'ui://base/CustomPot';
  readonly heard: string[] = [];

  override onCreate() {
    // Reading the label shows that the nodes are already bound when `onCreate` runs.
    this.heard.push(this.buttonWater.label);
  }
  on_click_buttonWater() {
    this.heard.push('water');
  }
}

class View extends withNodes(ViewBase, {
  CC_buttonSow: ScaleButton,
  CC_buttonWater: ScaleButton,
  cc_pot: CustomPot,
}) {
  /**
   * The type is written out because a readonly literal would get its own text as its type, and
   * `Late` could not override it with another one.
   */
  static override readonly sourceName: string = 'ui://base/ViewOfTests';
  readonly heard: string[] = [];

  override onCreate() {
    this.heard.push('created');
  }
  on_click_buttonSow() {
    this.heard.push('sow');
  }
  /**
   * The pot has a handler for the same button. The view must stay silent when the pot has heard
   * the tap, and this one would give it away.
   */
  on_click_buttonWater() {
    this.heard.push('water');
  }
  update() {
    this.heard.push('frame');
  }
}

// The layout knows the pot only by its tag, so the class is registered under that name before a
// view is built.
registerClass('CustomPot', CustomPot);

function build() {
  const view = new View();
  view.label = 'ViewOfTests';
  const callback = vi.fn(() => view.heard.push('callback'));
  view.create(callback);
  Stage.root.addChild(view).position.set(Stage.width / 2, Stage.height / 2);
  Loop.skip(0.2);
  return view;
}

test('a view of a loaded package is there at once, with its nodes and those of its widgets', () => {
  const view = new View();
  // Asked for before `create`, so it waits until the view is built and comes last, after the
  // callback and `onCreate`.
  view.safeCall((word: string) => view.heard.push(word), 'after it is built');
  view.create(() => view.heard.push('callback'));
  expect(view.heard).toEqual(['callback', 'created', 'after it is built']);
  expect(view.buttonWater).toBe(view.pot.buttonWater);

  const callback = vi.fn();
  // A view that is built already is not built again, but the callback still comes, with false.
  view.create(callback);
  expect(callback).toHaveBeenCalledExactlyOnceWith(false);
  view.destroy();
  view.callIfLoaded(callback);
  expect(callback).toHaveBeenCalledOnce();
});

test('taps are heard once and not too often, also after the clock was set back', () => {
  const view = build();
  const taps = () => view.heard.filter((word) => word === 'sow' || word === 'water');
  // The finger is quicker than ten taps in a second.
  tap(view.buttonSow);
  // Follows the first tap at once and is dropped, although it is on another button: the pause
  // holds for the view and its widgets together.
  tap(view.buttonWater);
  expect([taps(), view.pot.heard]).toEqual([['sow'], ['CC_buttonWater']]);
  // If the pause were measured by this clock, the next tap would have to wait for an hour.
  Clock.wind(Clock.wall() - 3600);
  Loop.skip(0.1);
  tap(view.buttonWater);
  expect([taps(), view.pot.heard]).toEqual([['sow'], ['CC_buttonWater', 'water']]);
  view.destroy();
});

test('what the tables want to know of a button is told after its tap', () => {
  const told: unknown[] = [];
  registerClass(
    'GameStatistics',
    class {
      /**
       * `view` is declared further down, which works because this runs only at the tap. The last
       * word heard is sent along to show that the handler ran first.
       */
      static statisCommonEvent = (point: number) => told.push(point, ...view.heard.slice(-1));
    },
  );
  db.setAllDbs({ ui_statis_button_db: { ViewOfTests_buttonSow: { index: 7 } } });
  const view = build();
  tap(view.buttonSow);
  expect(told).toEqual([7, 'sow']);
  view.destroy();
  // Empties the tables again, so that later taps are not counted.
  db.setAllDbs({});
});

const files = ['res/a.webp', 'res/b.webp'];
class Gallery extends View {
  override getPreLoadImages() {
    return files;
  }
}

test('all files are asked for at once, and stay as long as a screen uses them', async () => {
  const answers: (() => void)[] = [];
  // Each fetch hangs until its entry in `answers` is called, and then gives undefined, as for a
  // missing file.
  const fetch = vi.spyOn(ResLoader, 'fetch').mockImplementation(async () => {
    await new Promise<void>((done) => answers.push(done));
    return undefined;
  });
  const [kept, closed] = [new Gallery(), new Gallery()];
  const isBuilt = [kept, closed].map((view) => new Promise((done) => view.create(done)));
  // Two views with two files each: all four requests are out before one is answered.
  expect(fetch).toHaveBeenCalledTimes(4);
  expect([kept.isLoading, kept.callable]).toEqual([true, false]);
  // Closed while it is still loading, so its callback has to come with false, and it must not hold
  // on to the files.
  closed.destroy();
  for (const answer of answers) answer();
  // Pictures that are missing are no harm.
  expect(await Promise.all(isBuilt)).toEqual([true, false]);
  // `kept` is still using the file, so it cannot be freed until that view is destroyed too.
  expect(GameFiles.free(files[0])).toBe(false);
  kept.destroy();
  expect(GameFiles.free(files[0])).toBe(true);
  fetch.mockRestore();
});

test('a slow line may take long, but nobody waits for ever for a file that does not get on', async () => {
  let arrive = () => {};
  const first = new Promise<undefined>((done) => (arrive = () => done(undefined)));
  const fetch = vi
    .spyOn(ResLoader, 'fetch')
    .mockReturnValueOnce(first)
    .mockReturnValue(new Promise(() => {}));
  const view = new Gallery();
  const isBuilt = new Promise((done) => view.create(done));
  // The patience of 30 seconds starts with `create` and again with each file. The first file comes
  // at 20, which moves the end to 50: at 40 the view still waits, at 55 it has given up on the
  // other file and is built without it.
  Loop.step(20);
  arrive();
  // Lets the waiting promises go on, so that the arrival restarts the patience before more time
  // passes.
  await new Promise((done) => setTimeout(done));
  Loop.step(20);
  expect(view.isLoading).toBe(true);
  Loop.step(15);
  expect(await isBuilt).toBe(true);
  view.destroy();
  fetch.mockRestore();
});

test('a view waits for its layout, however long that is on its way', async () => {
  class Late extends View {
    static override readonly sourceName = 'ui://late/ViewOfTests';
  }
  let arrive = () => {};
  const load = vi
    .spyOn(UiPackage, 'load')
    .mockReturnValue(new Promise((done) => (arrive = () => done(true))));
  const view = new Late();
  const isBuilt = new Promise((done) => view.create(done));
  // Three minutes are far more than the patience for files, which does not apply to the layout.
  // The pause in each round lets the promises move on to `UiPackage.load`.
  for (let minute = 0; minute < 3; minute++) {
    Loop.step(60);
    await new Promise((done) => setTimeout(done));
  }
  expect(view.isLoading).toBe(true);
  // Has to be there before the load is answered, because the view is built from it right after.
  addLayout('late/ViewOfTests', '<panel />');
  arrive();
  expect(await isBuilt).toBe(true);
  view.destroy();
  load.mockRestore();
});

test('what a view does again and again ends with it', () => {
  const view = build();
  const ring = vi.fn();
  view.schedule(0.1, ring);
  const frames = () => view.heard.filter((word) => word === 'frame').length;
  Loop.skip(0.25);
  // Includes the frames that passed within `build`.
  const count = frames();
  // In 0.25 seconds a call every 0.1 comes twice.
  expect([ring.mock.calls.length, count > 10]).toEqual([2, true]);
  view.destroy();
  // Long enough for about ten more rings, had the timer outlived the view.
  Loop.skip(1);
  expect([ring.mock.calls.length, frames()]).toEqual([2, count]);
});
