import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import rows from '../../../content/tables/guide_db.json';
import { economy } from '../../../tests/economy.ts';
import { tap } from '../../../tests/tap.ts';
import { cop_db } from '../../core/cop_db.ts';
import { Loop, type Phase } from '../../engine/Loop.ts';
import { Stage } from '../../engine/Stage.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { Director } from '../Director.ts';
import { PANEL_STYLE } from '../Layer.ts';
import { mgrGuide } from './mgrGuide.ts';
import { PanelBase } from '../PanelBase.ts';
import { PanelGuide } from './PanelGuide.ts';

type Row = (typeof rows)[number];

/** Any screen of the game: lessons may point at something on it, and there is a way out. */
class PanelAnywhere extends PanelBase {
  static override readonly sourceName = 'ui://base/PanelWarpWithoutAnim';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  readonly onExit = vi.fn();
  declare exit: UiNode;

  override buildUi() {
    this.exit = this.add(60, 60);
    this.exit.onClick(this, this.onExit);
  }

  add(x: number, y: number) {
    const node = this.resNode.addChild(new UiNode());
    node.resize(80, 80);
    node.centerAt(x, y);
    return node;
  }
}

let screen: PanelAnywhere;

const overlay = () => Director.findPanel(PanelGuide);
const lesson = (row: object) => ({
  ...rows[0],
  bindNodeName: 'a',
  finishEventId: ['tap a'],
  ...row,
});

/** Without drawing. */
function play(seconds: number) {
  const unseen: Phase[] = ['clock', 'timers', 'tweens', 'updates', 'lateUpdates'];
  for (let left = seconds; left > 0; left -= 0.1) Loop.step(0.1, unseen);
}

function enter() {
  screen = Director.openPanelWithClearLayer(PanelAnywhere) as PanelAnywhere;
  play(0.5);
}

/** The game starts, with these lessons, and with what was saved or as new. */
function start(lessons: Row[], isNew = true) {
  const guide_db = Object.fromEntries(lessons.map((row) => [row.id, row]));
  if (isNew) economy.begin({ guide_db });
  else economy.restart();
  mgrGuide['leave']();
  mgrGuide.loadRecord();
  enter();
}

beforeAll(async () => {
  await Stage.start(0.1);
  await UiPackage.load('base');
  Director.init();
  mgrGuide.onLoad();
});

beforeEach(() => {
  cop_db.b_defaultUnlock = 0;
});

test('a step waits for its node and for what must happen before, and leads to the next', () => {
  start([
    lesson({ id: 1, preEventId: ['before'], bSave: 0, nextId: 2 }),
    lesson({ id: 2, bindNodeName: 'b', finishEventId: ['tap b', 'drag b'] }),
  ]);
  mgrGuide.startGuide(1);
  mgrGuide.registerGuideNode('a', screen.add(200, 500));
  mgrGuide.sendGuideMsg('tap a');
  expect(overlay()).toBeUndefined();
  mgrGuide.sendGuideMsg('before');
  expect(overlay()?.isPointing).toBe(true);

  mgrGuide.startGuide(2);
  mgrGuide.sendGuideMsg('tap a');
  expect(mgrGuide.curExecutingGuideId).toBe(2);
  mgrGuide.registerGuideNode('b', screen.add(400, 500));
  mgrGuide.sendGuideMsg('drag b');
  expect(mgrGuide.isGuiding()).toBe(true);
  mgrGuide.sendGuideMsg('tap b');
  expect(mgrGuide.isGuiding()).toBe(false);
  expect([1, 2].map((id) => mgrGuide.isFinished(id))).toEqual([false, true]);
});

test('a player who has done it before the hand could point there has learned it', () => {
  start([lesson({ id: 1, nextId: 2 }), lesson({ id: 2, bindNodeName: 'b' })]);
  mgrGuide.startGuide(1);
  mgrGuide.sendGuideMsg('tap a');
  expect([mgrGuide.isFinished(1), mgrGuide.curExecutingGuideId]).toEqual([true, 2]);
});

test('what has happened since the last lesson counts for the next one', () => {
  start([lesson({ id: 1 }), lesson({ id: 2, preEventId: ['before'] })]);
  mgrGuide.registerGuideNode('a', screen.add(200, 500));
  const isPointing = () => overlay()?.isPointing ?? false;
  for (const event of ['before', 'tap a']) {
    mgrGuide.startGuide(1);
    mgrGuide.sendGuideMsg(event);
  }
  mgrGuide.startGuide(2);
  expect(isPointing()).toBe(false);
  mgrGuide['leave']();
  mgrGuide.sendGuideMsg('before');
  mgrGuide.startGuide(2);
  expect(isPointing()).toBe(true);
});

test.each([
  { maskType: 0, isReached: true },
  { maskType: 1, isReached: false },
  { maskType: 2, isReached: true },
  { maskType: 3, isReached: false },
])('under a cover of type $maskType a finger reaches the target: $isReached', (given) => {
  start([lesson({ id: 1, maskType: given.maskType, finishEventId: ['never'] })]);
  const node = screen.add(200, 500);
  const onTap = vi.fn();
  node.onClick(node, onTap);
  mgrGuide.registerGuideNode('a', node);
  mgrGuide.startGuide(1);
  tap(node);
  expect(onTap).toHaveBeenCalledTimes(Number(given.isReached));
  tap(screen.exit);
  expect(screen.onExit).not.toHaveBeenCalled();
  // Whatever the tap was for, it did not help.
  play(6);
  tap(screen.exit);
  expect(screen.onExit).toHaveBeenCalledOnce();
});

test('words never lie on the target', () => {
  start([lesson({ id: 1, tipWidgetY: 0.3 })]);
  const node = screen.add(200, 0);
  mgrGuide.registerGuideNode('a', node);
  mgrGuide.startGuide(1);
  for (let y = 40; y < 1000; y += 80) {
    node.y = y;
    play(0.5);
    const { comGuideTip } = overlay() ?? {};
    const away = Math.abs((comGuideTip?.localToGlobal().y ?? 0) - node.localToGlobal().y);
    expect(away).toBeGreaterThan((150 + 80) / 2);
  }
});

test.each([
  { turns: 19, isOver: false },
  { turns: 20, isOver: true },
])('$turns turns of a finger end all lessons: $isOver', ({ turns, isOver }) => {
  start([lesson({ id: 1, nextId: 600 }), lesson({ id: 600 })]);
  mgrGuide.registerGuideNode('a', screen.add(200, 500));
  mgrGuide.startGuide(1);
  const touch = (type: string, x: number) => {
    const { x: clientX, y: clientY } = Stage.toPage({ x, y: 800 });
    const about = { clientX, clientY, isPrimary: true, bubbles: true, buttons: 1 };
    Stage.canvas.dispatchEvent(new PointerEvent(type, about));
  };
  Loop.step();
  touch('pointerdown', 300);
  for (let i = 0; i < turns; i++) touch('pointermove', i % 2 ? 330 : 270);
  touch('pointerup', 300);
  expect(mgrGuide.isAllGuideFinished()).toBe(isOver);
  expect(mgrGuide.isGuiding()).toBe(!isOver);
});

test('a chain can be taken back or skipped as a whole, and without lessons all is finished', () => {
  start([lesson({ id: 1, nextId: 2 }), lesson({ id: 2 }), lesson({ id: 3 })]);
  const finished = () => [1, 2, 3].filter((id) => mgrGuide.isFinished(id));
  mgrGuide.startGuide(1);
  mgrGuide.forceFinishGuide(1);
  expect([finished(), mgrGuide.isGuiding()]).toEqual([[1, 2], false]);
  mgrGuide.resetGuide(1);
  mgrGuide.startGuide(404);
  expect([finished(), mgrGuide.isGuiding()]).toEqual([[], false]);
  cop_db.b_defaultUnlock = 1;
  expect([finished(), mgrGuide.startGuide(1)]).toEqual([[1, 2, 3], true]);
});

/** How a player leaves a lesson in the middle. */
const EXITS: Record<string, (target?: UiNode) => void> = {
  'goes back to another screen': enter,
  'sees its button go': (target) => target?.destroy(),
  'starts the game again': () => start(rows, false),
};

test.each(Object.entries(EXITS))('a player who %s in any step can play on', (_, leave) => {
  const chained = new Set(rows.map(({ nextId }) => nextId));
  const stuck: string[] = [];
  for (const first of rows.filter(({ id }) => !chained.has(id))) {
    for (let last: Row | undefined = first; last; last = next(last)) {
      start(rows);
      const target = playTo(last, first);
      expect(mgrGuide.curExecutingGuideId).toBe(last.id);
      leave(target);
      play(6);
      tap(screen.exit);
      if (!screen.onExit.mock.calls.length) stuck.push(`nothing can be tapped after ${last.id}`);
      play(20);
      if (mgrGuide.isGuiding()) stuck.push(`${last.id} never ends`);
      mgrGuide.resetGuide(first.id);
      mgrGuide.startGuide(first.id);
      if (mgrGuide.curExecutingGuideId !== first.id) stuck.push(`no other lesson after ${last.id}`);
    }
  }
  expect(stuck).toEqual([]);
});

const next = ({ nextId }: Row) => rows.find(({ id }) => id === nextId);

/** Does all that a lesson asks for, up to one of its steps. */
function playTo(last: Row, first: Row) {
  mgrGuide.startGuide(first.id);
  for (let step: Row | undefined = first; step; step = next(step)) {
    const names = [step.bindNodeName, ...step.dragNodeName].filter(Boolean);
    const targets = names.map((_, i) => screen.add(200 + 90 * i, 500));
    targets.forEach((node, i) => mgrGuide.registerGuideNode(names[i], node));
    play(0.5);
    if (step === last) return targets.at(0);
    for (const event of step.finishEventId) mgrGuide.sendGuideMsg(event);
  }
  return undefined;
}
