import type { Container } from 'pixi.js';
import { Global } from '../../src/core/Global.ts';
import { MsgHandler } from '../../src/core/MsgHandler.ts';
import { Loop } from '../../src/engine/Loop.ts';
import { Scripts } from '../../src/engine/Scripts.ts';
import { Stage } from '../../src/engine/Stage.ts';
import { Timers } from '../../src/engine/Timers.ts';
import { TweenSystem } from '../../src/engine/TweenSystem.ts';
import type { RoleAvatar } from '../../src/people/heroine/RoleAvatar.ts';
import { Director } from '../../src/ui/Director.ts';
import { panelNamed, type Panels } from '../../src/ui/Panels.ts';

/** Milliseconds. */
const LONGEST_LOOK = 20_000;
/** All of a frame but its picture. */
const UNSEEN = ['clock', 'timers', 'tweens', 'updates', 'animators', 'lateUpdates'] as const;
/** Milliseconds for files, before the next tenth of a second begins. */
const PAUSE = 8;
let steps = 0;

/** Lets a girl change between some dresses, and gives the milliseconds that a change takes. */
export async function changeClothes(girl: RoleAvatar, partIds: number[], times: number) {
  for (const partId of partIds) {
    girl.fillByPartIds([partId]);
    while (girl.bLoading) await step();
  }
  const took: number[] = [];
  for (let i = 0; i < times; i++) {
    const partId = partIds[i % partIds.length];
    const start = performance.now();
    girl.replaceLoadedPart(partId);
    took.push(performance.now() - start);
    if (i % 10 === 0) Loop.step();
  }
  return took.sort((a, b) => a - b)[times >> 2];
}

/** Goes from one screen to the next and back, as quickly as the code allows. */
export async function visit(screens: [name: keyof Panels, context?: object][], times: number) {
  for (let i = 0; i < times; i++) {
    for (const [name, context = {}] of screens) {
      let isOpen = false;
      Director.openPanelWithClearLayer(panelNamed(name), context, () => (isOpen = true));
      while (!isOpen || Director.getLayer().panels.length > 1) await step();
      draw();
    }
  }
}

/** Opens a screen for a moment. Some show little without a story that leads to them, or close again. */
export async function look(name: keyof Panels) {
  let isOpen = false;
  const end = performance.now() + LONGEST_LOOK;
  Director.openPanelWithClearLayer(panelNamed(name), {}, () => (isOpen = true));
  while (!isOpen && performance.now() < end) await step();
  await settle(1);
}

/** Plays on for some seconds. */
export async function settle(seconds: number) {
  for (let left = seconds; left > 0; left -= 0.1) await step();
}

/** Files and answers may arrive in between. To draw takes the longest by far, so that happens once a second. */
function step() {
  Loop.step(0.1, UNSEEN);
  if (++steps % 10 === 0) draw();
  return new Promise((done) => setTimeout(done, PAUSE));
}

/** Waits until it has really been drawn: otherwise whole minutes of drawing pile up. */
export function draw() {
  const { gl } = Stage.pixi;
  Stage.draw();
  gl.readPixels(0, 0, 1, 1, gl.RGBA, gl.UNSIGNED_BYTE, new Uint8Array(4));
}

/** Everything that could pile up. */
export function count() {
  freeUnused();
  const { memory, programs } = Stage.three?.info ?? {};
  const nodes = (node: Container): number =>
    node.children.reduce((sum, child) => sum + nodes(child), 1);
  return {
    nodes: nodes(Stage.root),
    scripts: Scripts.count,
    listeners: [...MsgHandler['listeners'].values()].flat().length,
    shapes: memory?.geometries ?? 0,
    textures: (memory?.textures ?? 0) + Stage.pixi.texture.managedTextures.length,
    shaders: programs?.length ?? 0,
  };
}

/** The same, and whatever is under way or lent: that may differ a little between two moments. */
export function countAll() {
  return {
    ...count(),
    timers: Timers['seconds'].size + Timers['frames'].size,
    tweens: TweenSystem['running'].length,
    lent: Global.poolManager['stacks']().reduce(
      (sum, { referenceCount }) => sum + referenceCount,
      0,
    ),
  };
}

/** PixiJS waits a minute before it frees what is no longer shown. */
function freeUnused() {
  const { gc } = Stage.pixi;
  const { maxUnusedTime } = gc;
  gc.maxUnusedTime = 0;
  Stage.draw();
  gc.run();
  gc.maxUnusedTime = maxUnusedTime;
}
