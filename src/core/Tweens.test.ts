/*
 * Plays tweens frame by frame and compares where their objects stand with worked positions. `play`
 * feeds `Loop.step` short frames, and the running tweens write to plain objects, containers or 3D
 * nodes. Running tweens are shared by the whole file, so tests use objects of their own and clear
 * endless tweens at their end.
 */
import { expect, test, vi } from 'vitest';
import { Loop } from '../engine/Loop.ts';
import { Container, Object3D, OrthographicCamera } from '../engine/nodes.ts';
import { SceneView } from '../engine/SceneView.ts';
import { Tween } from '../engine/Tween.ts';
import { Tweens } from './Tweens.ts';

const { tween } = Tweens;
/**
 * The length of a frame in `play`, 1/16 of a second. Binary fractions add up exactly, so 16 frames
 * make 1 and `left` ends at 0 without a tiny extra frame.
 */
const QUARTER = 0.0625;

/** Numbers of halves and quarters, so that nothing has to be rounded. */
function play(seconds: number) {
  for (let left = seconds; left > 0; left -= QUARTER) Loop.step(Math.min(left, QUARTER));
}

const start = () => ({ x: 0, y: 0, text: '', visible: true });

test.each([
  { name: 'one step', steps: () => tween().to(1, { x: 8 }), at: [0.5, 1], x: [4, 8] },
  {
    name: 'relative steps',
    steps: () => tween().by(1, { x: 8 }).by(1, { x: 8 }),
    at: [2],
    x: [16],
  },
  { name: 'a pause', steps: () => tween().delay(1).to(1, { x: 8 }), at: [1, 1.5], x: [0, 4] },
  {
    name: 'a repeated step',
    // `repeat` concerns the last step only: 8 after the first second, then twice 8 more, which is
    // 24. Repeating both steps would end at 16.
    steps: () => tween().to(1, { x: 8 }).by(0.5, { x: 8 }).repeat(2),
    at: [2, 9],
    x: [24, 24],
  },
  {
    name: 'all steps so far, for ever',
    steps: () => tween().to(0.5, { x: 8 }).to(0.5, { x: 0 }).union().repeatForever(),
    at: [0.25, 10.25, 10.5, 11],
    x: [4, 4, 8, 0],
  },
  {
    name: 'side by side, then on from the longest',
    // The step after `parallel` waits for the slower part, `y` with its 2 seconds. Half a second
    // later `x` is halfway back, at 4.
    steps: () =>
      tween()
        .parallel(tween().to(1, { x: 8 }), tween().to(2, { y: 8 }))
        .to(1, { x: 0 }),
    at: [1, 2, 2.5],
    x: [8, 8, 4],
  },
])('a tween moves by $name', ({ steps, at, x }) => {
  const node = start();
  tween(node).sequence(steps()).start();
  let passed = 0;
  // `at` counts from the start, so only the difference is played and the times must rise.
  const seen = at.map((seconds) => {
    play(seconds - passed);
    passed = seconds;
    return node.x;
  });
  expect(seen).toEqual(x);
});

test('however a motion runs, it arrives exactly at its goal', () => {
  const ends = Object.entries(Tweens.Ease).map(([name, run]) => [name, run(1)]);
  expect(ends.filter(([, end]) => end !== 1)).toEqual([]);
});

test('what is left of a frame goes to the next step', () => {
  const node = start();
  const ended = vi.fn();
  const steps = Array.from({ length: 10 }, () => tween().by(0.0625, { x: 1 }));
  tween(node)
    .sequence(...steps)
    .call(ended)
    .start();
  // Seven frames last 0.65625 seconds, and the ten steps need 0.625. If a frame dropped what a
  // step leaves over, only seven steps would be done.
  for (let frame = 0; frame < 7; frame++) Loop.step(0.09375);
  expect([node.x, ended.mock.calls.length]).toEqual([10, 1]);
});

test('numbers within an object move with it', () => {
  const model = { alpha: 1, angles: { y: 30 }, scale: { x: 2, y: 2 } };
  tween(model)
    .to(1, { alpha: 0, angles: { y: 90 } })
    .start();
  tween(model, false)
    .by(1, { scale: { x: 2 } })
    .start();
  play(0.5);
  expect(model).toEqual({ alpha: 0.5, angles: { y: 60 }, scale: { x: 3, y: 2 } });
});

test('a new tween takes over its object, unless it comes beside the old one', () => {
  const node = start();
  tween(node).to(1, { x: 8 }).start();
  tween(node, false).to(1, { y: 8 }).start();
  play(0.5);
  expect(node).toMatchObject({ x: 4, y: 4 });
  // By default a new tween clears its object first, so both motions end at 4 though the new one
  // merely waits.
  tween(node).delay(9).start();
  play(0.5);
  expect(node).toMatchObject({ x: 4, y: 4 });
});

test('the one who calls back may end the tween, and nothing comes after that', () => {
  const node = start();
  const after = vi.fn();
  const steps = tween()
    .call(() => Tweens.clearTween(node))
    .call(after);
  tween(node).parallel(steps).repeatForever().call(after).start();
  play(1);
  expect(after).not.toHaveBeenCalled();
});

test('a destroyed object is left alone, and those who move beside it go on', async () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const sprite = {
    destroyed: false,
    set x(_: number) {
      if (this.destroyed) throw new Error('it has no place any more');
    },
  };
  const node = start();
  // Would take 9 seconds, but only 1 is played: the promise has to settle because the sprite was
  // destroyed, or the `await` below would hang. The other tweens of the sprite pass false, since
  // clearing would end this one beforehand.
  const arrived = Tween.to(sprite, { x: 1 }, { seconds: 9 });
  tween(sprite, false).to(1, { x: 8 }).start();
  tween(node)
    .parallel(tween(sprite, false).to(1, { x: 1 }), tween().to(1, { x: 8 }))
    .start();
  play(0.5);
  sprite.destroyed = true;
  play(0.5);
  await arrived;
  expect(node.x).toBe(8);
  expect(logged).not.toHaveBeenCalled();
  // No hook here restores spies, so the tests that silence `console.error` do it themselves.
  logged.mockRestore();
});

test('a promise is also kept by an object that goes on its way', async () => {
  const bubble = {
    destroyed: false,
    get x() {
      return 0;
    },
    set x(value: number) {
      // The tween's own write destroys the bubble as soon as `x` passes 4, on the way to 8, and
      // the promise must still be kept.
      this.destroyed = value > 4;
    },
  };
  const arrived = Tween.to(bubble, { x: 8 }, { seconds: 1 });
  play(1);
  await arrived;
  expect(bubble.destroyed).toBe(true);
});

test('a callback that fails is logged once, and the steps after it are taken', () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const fail = () => {
    throw new Error('somebody forgot something');
  };
  const after = vi.fn();
  // `onUpdate` has 16 frames in which it could fail, yet a single error may be logged.
  tween(start()).to(1, Tweens.PROP.EMPTY, { onUpdate: fail }).call(after).start();
  play(1);
  expect(after).toHaveBeenCalledOnce();
  expect(logged).toHaveBeenCalledOnce();
  logged.mockRestore();
});

test('steps that take no time do not stop the game', () => {
  const count = vi.fn();
  const node = start();
  tween(node).call(count).repeatForever().start();
  Loop.step();
  Loop.step();
  expect(count.mock.calls.length).toBeGreaterThan(1);
  // This tween would otherwise stay in the shared system and run on in the tests below.
  Tweens.clearTween(node);
});

// Heights count as negative `y`: halfway, `jumpTo` is at 80 / 2 - 200 = -160. With two leaps
// `jumpBy` touches the ground in the middle, so `y` is 0. The curve of `bezierTo` gets half of its
// middle point's 100, which is 50. Equal ends must give 7 and not NaN.
test.each([
  {
    name: 'jumpTo',
    action: Tweens.jumpTo(1, 100, 80, 200, 1),
    halfway: [50, -160],
    end: [100, 80],
  },
  { name: 'jumpBy', action: Tweens.jumpBy(1, 100, 0, 200, 2), halfway: [50, 0], end: [100, 0] },
  {
    name: 'bezierTo',
    action: Tweens.bezierTo(1, [0, 0, 50, 100, 100, 0]),
    halfway: [50, 50],
    end: [100, 0],
  },
  {
    name: 'bezierFromTo',
    action: Tweens.bezierFromTo(1, { x: 7, y: 7 }, { x: 7, y: 7 }),
    halfway: [7, 7],
    end: [7, 7],
  },
])('$name flies there', ({ action, halfway, end }) => {
  const node = start();
  tween(node).sequence(action).start();
  play(0.5);
  expect([node.x, node.y]).toEqual(halfway.map((value) => expect.closeTo(value)));
  play(0.5);
  expect([node.x, node.y]).toEqual(end.map((value) => expect.closeTo(value)));
});

// Numbers are cut towards 0: 5.5 shows as 5 and -2.7 as -2. Half of five characters is two.
test.each([
  { name: 'counts', action: Tweens.numberTo(1, 0, 11), texts: ['5', '11'] },
  { name: 'counts below 0', action: Tweens.numberTo(1, 0, -5.4), texts: ['-2', '-5'] },
  { name: 'writes', action: Tweens.stringOneByOne(1, '花开的声音'), texts: ['花开', '花开的声音'] },
])('a label $name', ({ action, texts }) => {
  const label = start();
  tween(label).sequence(action).start();
  const seen = texts.map(() => {
    play(0.5);
    return label.text;
  });
  expect(seen).toEqual(texts);
});

test('a node that follows another one comes nearer until it is cleared', () => {
  // The scale must not leak into the result: the bee ends at 100, the flower's `x` within the
  // stage, and not at 200. Before it has a parent it does not move.
  const stage = new Container({ scale: 2 });
  const flower = stage.addChild(new Container({ x: 100 }));
  const bee = new Container({ x: 500 });
  tween(bee).sequence(Tweens.follow2d(flower)).start();
  Loop.step();
  expect(bee.x).toBe(500);
  stage.addChild(bee);
  for (let frame = 0; frame < 100; frame++) Loop.step();
  expect(bee.x).toBeCloseTo(100, 0);
  Tweens.clearTween(bee);
  flower.x = 0;
  Loop.step();
  expect(bee.x).toBeCloseTo(100, 0);
});

test('a look goes after a node', () => {
  const [camera, bee] = [new Object3D(), new Object3D()];
  bee.position.set(5, 0, 0);
  tween(camera).sequence(Tweens.lookAt(0, bee)).start();
  for (let frame = 0; frame < 100; frame++) Loop.step();
  camera.updateMatrixWorld();
  // Elements 8 to 10 of the matrix are the node's z axis. Cameras look along the negative one, so
  // this is 1 when the look goes along positive x, where the bee is.
  expect(-camera.matrixWorld.elements[8]).toBeCloseTo(1);
  Tweens.clearTween(camera);
});

test('a spark of a flat scene stays on what moves on the stage', () => {
  const view = new SceneView(new OrthographicCamera(-1, 1, 1, -1), { width: 200, height: 200 });
  const spark = new Object3D();
  view.scene.add(spark);
  const icon = new Container({ x: 140, y: 100 });
  // The last argument shifts the goal by 10 units: 140 + 10 = 150 in a view 200 wide is 150 / 100
  // - 1 = 0.5 for the camera. At 40 it is -0.5.
  tween(spark)
    .sequence(Tweens.follow3dTo2d(0, icon, view.camera, 10))
    .start();
  Loop.step();
  expect(spark.position.x).toBeCloseTo(0.5);
  icon.x = 40;
  Loop.step();
  expect(spark.position.toArray().map((part) => part.toFixed(1))).toEqual(['-0.5', '0.0', '0.0']);
  Tweens.clearTween(spark);
});

// Coordinates lie in pairs, and the legs between points get equal shares whatever their length:
// 0.125 of four legs is half of the first. A part above 1 stays at the end.
test.each([
  { path: [0, 0, 10, 10, 20, 0, 30, 0, 40, 0], part: 0.125, place: { x: 5, y: 5 } },
  { path: [0, 0, 10, 10], part: 7, place: { x: 10, y: 10 } },
  { path: [], part: 1, place: undefined },
])('after $part of a way through $path one is at $place', ({ path, part, place }) => {
  expect(Tweens.lerpPath(path, part)).toEqual(place);
});

test('a curve is bent by its second point', () => {
  // Gives the points (0, 0), (1, 4) and (2, 0). Halfway the middle one counts for half, hence a
  // `y` of 2.
  const [from, bend, to] = [0, 4, 0].map((y, x) => ({ x, y, z: 0 }));
  expect(Tweens.bezierCurveMotionV3(from, bend, to, 0.5).toArray()).toEqual([1, 2, 0]);
});
