/*
 * Tests effects from the shared pool: how long they play, what they follow and how they are
 * cleaned for the next user. `take` waits until the mocked file is there, so later orders act at
 * once and `play` can run its frames without waiting. The pool outlives a single test, so effects
 * that do not go home by themselves are put back by hand.
 */
import { Container } from 'pixi.js';
import { Group, OrthographicCamera, Vector3, Vector4 } from 'three';
import { beforeEach, expect, test, vi } from 'vitest';
import { db } from '../core/db.ts';
import { Global } from '../core/Global.ts';
import { Logger } from '../core/Logger.ts';
import { Effect } from '../engine/effects/Effect.ts';
import { Loop } from '../engine/Loop.ts';
import { SceneView } from '../engine/SceneView.ts';
import { shelves } from '../engine/shelves.ts';
import { Stage } from '../engine/Stage.ts';
import { Particle } from './Particle.ts';

/**
 * Shows 8 units across and 12 down, from which the place of a followed widget is worked out below.
 */
const view = Stage.root.addChild(new SceneView(new OrthographicCamera(-4, 4, 6, -6)));
view.camera.position.z = 50;
const { scene } = view;
const sparks = { emitters: [{ picture: 'star', color: '#ffffff', size: 1, life: 0.5, rate: 20 }] };

beforeEach(() => {
  const file = Object.assign(new Group(), { userData: sparks });
  vi.spyOn(shelves.model, 'make').mockResolvedValue({ scene: file, clips: {} });
  db.setAllDbs({ model_db: { e_star: { resPath: 'e_star.json' } } });
});

const play = (seconds: number) => {
  for (let frame = 0; frame < seconds * 60; frame++) Loop.step();
};
const take = async () => {
  const particle = Global.poolManager.get(Particle, 'e_star');
  scene.add(particle);
  await new Promise((done) => setTimeout(done));
  return particle;
};
const isBack = (particle: Particle) => !particle.parent;

test('An effect plays for its time, fades, and goes back to the pool, unless it is held', async () => {
  const [one, held] = [await take(), await take()];
  // Plays 1 second and fades for 2, so it is due back after 3: still out at 2.9, home at 3.1.
  for (const particle of [one, held]) particle.play(new Vector3(1, 2, 0), 1, 2);
  expect(one.getWorldPosition(new Vector3()).toArray()).toEqual([1, 2, 0]);
  play(0.5);
  // Stops the timer of the first second, so the fade and the way home never begin for this one.
  held.stopFollow();
  play(2.4);
  expect([one, held].map(isBack)).toEqual([false, false]);
  play(0.2);
  expect([one, held].map(isBack)).toEqual([true, false]);
  Global.poolManager.put(held);
});

test('It goes along with nodes and widgets, and home when they have gone', async () => {
  const [node, widget] = [new Group(), new Container()];
  scene.add(node);
  view.addChild(widget);
  node.position.set(3, 0, 1);
  node.scale.setScalar(2);
  const [behind, over] = [await take(), await take()];
  behind.followTarget(node);
  // `followTarget` has already moved it once, without the scale. The scale comes with the next
  // late update.
  behind.followScale(true);
  over.followTarget(widget, view.camera);
  widget.position.set(Stage.width / 4, Stage.height / 2);
  play(0.1);
  expect([...behind.position, behind.scale.x]).toEqual([3, 0, 1, 2]);
  // A quarter of the width is -4 + 8 / 4 = -2. Adding 0 turns -0 into 0, which `toEqual` tells
  // apart.
  expect(over.position.toArray().map((x) => Math.round(x * 10) / 10 + 0)).toEqual([-2, 0, 0]);

  // One that has gone with its scene follows nobody any more.
  const warn = vi.spyOn(Logger, 'warn').mockReturnValue();
  const gone = await take();
  gone.followTarget(node);
  // `destroy` ends the following. Otherwise the end of the node would send a destroyed effect to
  // the pool.
  gone.destroy();
  node.destroy();
  widget.destroy();
  play(0.1);
  expect([behind, over].map(isBack)).toEqual([true, true]);
  expect(warn).not.toHaveBeenCalled();
});

test('The next one who takes it has it in its own colours', async () => {
  const tint = vi.spyOn(Effect.prototype, 'tint');
  const particle = await take();
  particle.setColor(new Vector4(1, 0.5, 0, 1));
  // Half of 255 is rounded up to 128, which is 80 in hex. The fourth number is not used.
  expect(tint).toHaveBeenLastCalledWith('#ff8000');
  Global.poolManager.put(particle);
  expect(tint).toHaveBeenLastCalledWith();
});
