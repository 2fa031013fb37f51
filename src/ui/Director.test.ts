/*
 * Runs the real Director on a started stage with the base package and checks which panels are
 * seen, focused, replaced and closed. The tests share that one Director, so each begins with all
 * panels disposed and the records emptied. Closing and loading take time in the loop, which the
 * tests move on by hand with `Loop.skip` or `Loop.step`. The tests of the waiting sign replace
 * `openPanel` and `close` and only count calls.
 */
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { tap } from '../../tests/tap.ts';
import { Global } from '../core/Global.ts';
import { Loop } from '../engine/Loop.ts';
import { Stage } from '../engine/Stage.ts';
import { mgrAdv } from '../host/mgrAdv.ts';
import { UiPackage } from '../uikit/layout/UiPackage.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { Director } from './Director.ts';
import { PANEL_STYLE } from './Layer.ts';
import { PanelBase } from './PanelBase.ts';

/** A panel without anything in it. */
class Plain extends PanelBase {
  /**
   * Typed as a plain string, because the literal type would forbid subclasses to name another
   * layout.
   */
  static override readonly sourceName: string = 'ui://base/PanelWarpWithWhite';
}
class Full extends Plain {
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
}
class Always extends Plain {
  override panelStyle = PANEL_STYLE.ALWAYS;
}
/**
 * Lies on another layer than the rest, so a full screen or a cleared layer below does not touch
 * it.
 */
class Prompt extends Plain {
  override panelLayer = 2;
}

const tips: string[] = [];
const closed = vi.fn();
Global.registerListeners(tips, {
  UI_SHOW_TIP: (text) => tips.push(text),
  UI_PANEL_CLOSED: closed,
});

beforeAll(async () => {
  await Stage.start(0.1);
  await UiPackage.load('base');
  Director.init();
});

beforeEach(() => {
  Director.disposeAllPanel();
  tips.length = 0;
  closed.mockClear();
});

/**
 * Opens in the given order and returns in the same order, so an index below means the place in
 * which a panel was opened.
 */
const open = (...classes: (typeof Plain)[]) =>
  classes.map((Panel) => {
    const panel = Director.openPanel(Panel);
    if (!panel) throw new Error('nothing opens');
    return panel;
  });
const seen = (panels: PanelBase[]) => panels.map(({ visible }) => visible);
const focused = (panels: PanelBase[]) => panels.map(({ isFocus }) => isFocus);

test('a full screen hides its layer, except for those who always show, until it closes', () => {
  const panels = open(Plain, Always, Plain, Prompt, Full, Plain);
  // The full screen is at 4. It hides the plain ones at 0 and 2, but not the one at 1 that always
  // shows, the prompt on its own layer, or the one at 5 that came later.
  expect(seen(panels)).toEqual([false, true, false, true, true, true]);
  // A player who is asked something can do nothing else.
  expect(focused(panels)).toEqual([false, false, false, true, false, false]);

  panels[4].close();
  Loop.skip(0.1);
  // With the full screen gone, the five that remain are all visible again.
  expect(seen(panels.filter((panel) => !panel.destroyed))).toEqual([true, true, true, true, true]);
  panels[5].close();
  Loop.skip(0.1);
  panels[3].close();
  Loop.skip(0.1);
  // Once the later panel and the prompt are gone too, focus falls to the topmost of the three that
  // are left.
  expect(focused(panels.slice(0, 3))).toEqual([false, false, true]);
});

test('a panel that is asked for once more comes to the top, with its new context', () => {
  const [first] = open(Plain, Full);
  const callback = vi.fn();
  const context = { soil: 3 };
  // The same instance is returned although a full screen had covered it, and the callback hears
  // success.
  expect(Director.openPanelWithSingleton(Plain, context, callback)).toBe(first);
  expect(callback).toHaveBeenCalledWith(true);
  expect([first.context, first.isFocus, first.visible]).toEqual([context, true, true]);

  // One that is about to go is of no use.
  first.close();
  expect(Director.openPanelWithSingleton(Plain)).not.toBe(first);
});

test('a panel that waits for an answer lies below the question, whichever came first', () => {
  const panels = open(Full, Plain, Plain, Always);
  const [, question, waiting] = panels;
  question.name = 'PanelQuestion';
  // The first call has to move the question from below to above. The second finds the order
  // already right and must leave it so.
  for (let times = 0; times < 2; times++) Director.uncover('PanelQuestion', waiting);
  expect(Director.getLayer().panels).toEqual([panels[0], waiting, panels[3], question]);
  // These are in the order of opening, so the focused one at 1 is the question, now on top.
  expect(focused(panels)).toEqual([false, true, false, false]);
});

test('a new screen takes the place of those below it, and only of those', () => {
  const panels = open(Plain, Plain, Prompt);
  Director.openPanelWithClearLayer(Full);
  const [later] = open(Plain);
  Loop.skip(0.1);
  // The two plain panels shared the layer of the new screen and go; the prompt lies on another and
  // stays. The panel opened after the request must survive the clearing as well.
  expect(panels.map(({ destroyed }) => destroyed)).toEqual([true, true, false]);
  expect(later.destroyed).toBe(false);
});

test.each([
  {
    fault: 'has no layout',
    Panel: class extends Plain {
      static override readonly sourceName = 'ui://base/PanelOfNobody';
    },
  },
  {
    fault: 'fails while it is built',
    Panel: class extends Full {
      override buildUi() {
        throw new Error('on purpose');
      }
    },
  },
  {
    fault: 'cannot say what it needs',
    Panel: class extends Plain {
      override getPreLoadModels(): string[] {
        throw new Error('on purpose');
      }
    },
  },
])('where a panel $fault, the old screens stay, and the player hears of it', async ({ Panel }) => {
  // A video is awaited: what closes stays in memory.
  const keep = vi.spyOn(mgrAdv, 'afterVideos').mockImplementation(() => {});
  // Registered at once, so the spy is removed even if an expectation below fails.
  onTestFinished(() => keep.mockRestore());
  const [home] = open(Plain);
  const [fOnClose, callback] = [vi.fn(), vi.fn()];
  Director.openPanelWithClearLayer(Panel, { fOnClose }, callback);
  // Each poll moves the loop one step and then hands over the callback, since the failure may be
  // reported only some frames later.
  await expect.poll(() => (Loop.step(), callback)).toHaveBeenCalledWith(false);
  Loop.skip(0.1);
  // The old screen may be cleared away only when the new one has succeeded, so here it is still
  // seen and focused.
  expect([home.destroyed, home.visible, home.isFocus]).toEqual([false, true, true]);
  expect(Director.layers2D[1].panels).toEqual([home]);
  // One failure gives one tip, not one for each step that went wrong.
  expect(tips).toHaveLength(1);
  // The caller who waits for the panel goes on.
  expect(fOnClose).toHaveBeenCalledOnce();
});

test('only the first wish to close a panel counts, and its buttons are dead from then on', () => {
  const pressed = vi.fn();
  class Asking extends Plain {
    /**
     * With an animation the panel stays on the stage for a while after `close`, and only then can
     * its button be tapped too late.
     */
    override bOpenAndCloseAnim = true;
    readonly button = new ScaleButton();

    override buildUi() {
      this.button.resize(200, 200);
      this.button.onClick(this, pressed);
      this.resNode.addChild(this.button).setXY(288, 512);
    }
  }
  const below = vi.fn();
  const [home] = open(Plain);
  // Hears any tap that falls through the closing panel to the screen below.
  home.resNode.onClick(home, below);
  // Throws on purpose: the panel must still be destroyed and its closing announced.
  const fOnClose = vi.fn(() => {
    throw new Error('on purpose');
  });
  const panel = Director.openPanel(Asking, { fOnClose });
  if (!panel) throw new Error('nothing opens');
  // Lets the opening animation pass before the first tap.
  Loop.skip(0.5);
  tap(panel.button);
  expect(pressed).toHaveBeenCalledOnce();

  panel.close();
  // The second wish differs in its argument, yet must not cut the running animation short: the
  // panel is not destroyed right after it.
  panel.close(true);
  for (let i = 0; i < 3; i++) tap(panel.button);
  expect([panel.destroyed, pressed.mock.calls.length, below.mock.calls.length]).toEqual([
    false,
    1,
    0,
  ]);
  Loop.skip(0.3);
  expect(panel.destroyed).toBe(true);
  expect(fOnClose).toHaveBeenCalledOnce();
  // Announced once despite two calls of `close`, and with the panel itself.
  expect(closed).toHaveBeenCalledExactlyOnceWith(panel);
  // Once the panel is gone, the screen below takes taps again.
  tap(home.resNode);
  expect(below).toHaveBeenCalledOnce();
});

test('the sign to wait stays until everybody has got what he waits for', () => {
  const openPanel = vi.spyOn(Director, 'openPanel').mockImplementation(() => new Plain());
  const close = vi.spyOn(Plain.prototype, 'close').mockImplementation(() => {});
  // Waits go by name and not by number of calls: b asks twice, but a single `hideWait` for it is
  // enough.
  for (const router of ['a', 'b', 'b']) Director.showWait(router);
  Director.hideWait('a');
  // Without a name it must not end the wait of b, so the sign is still open at the next check.
  Director.hideWait();
  expect([openPanel, close].map(({ mock }) => mock.calls.length)).toEqual([1, 0]);
  Director.hideWait('b');
  expect(close).toHaveBeenCalledOnce();
  vi.restoreAllMocks();
});

test('a sign that has closed with its screen comes back for the next wait', () => {
  const openPanel = vi.spyOn(Director, 'openPanel').mockImplementation(() => new Plain());
  vi.spyOn(Plain.prototype, 'close').mockImplementation(() => {});
  Director.showWait('a');
  // Stands for a sign that was closed from elsewhere, without `hideWait`. The wait of a is still
  // on, but the sign can't be used any more, so b needs a new one.
  (openPanel.mock.results[0].value as Plain).isClosing = true;
  Director.showWait('b');
  expect(openPanel).toHaveBeenCalledTimes(2);
  // Ends both waits, so that none is left over in the shared Director.
  for (const router of ['a', 'b']) Director.hideWait(router);
  vi.restoreAllMocks();
});

test('a scene is entered once its tasks are done, and one that fails may be tried again', () => {
  const heard: string[] = [];
  Global.registerListeners(heard, {
    RES_LOAD_START: () => heard.push('start'),
    RES_LOAD_END: () => heard.push('end'),
  });
  let fails = true;
  class Garden {
    getTaskManager() {
      // The first attempt fails here, after the start was announced and before the scene is
      // entered.
      if (fails) throw new Error('on purpose');
      return undefined;
    }
    onEnter(place: unknown) {
      heard.push(`enter ${place}`);
    }
  }
  Director.runScene(Garden, undefined, 'pond');
  // A failed attempt must not leave the Director believing that a scene is still opening, or the
  // second would have no chance.
  expect(Director.isSceneOpening()).toBe(false);
  fails = false;
  Director.runScene(Garden, undefined, 'pond');
  // The first start belongs to the failed attempt, which has no end. The second runs through at
  // once, since there are no tasks to wait for.
  expect(heard).toEqual(['start', 'start', 'enter pond', 'end']);
});
