import { Graphics } from 'pixi.js';
import { Group } from 'three';
import { beforeAll, beforeEach, afterEach, expect, test, vi } from 'vitest';
import './bringThreeTools.ts';
import { Clock } from './Clock.ts';
import { Loop } from './Loop.ts';
import { SceneView } from './SceneView.ts';
import { Stage } from './Stage.ts';

beforeAll(() => Stage.start(0.1));

let onFrame = (_: number) => {};
let now = 0;

beforeEach(() => {
  vi.stubGlobal('requestAnimationFrame', (next: typeof onFrame) => {
    onFrame = next;
    return 1;
  });
  Loop.start();
  now = performance.now();
});
afterEach(() => {
  Loop.stop();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** Lets the screen ask for so many pictures. */
function show(pictures: number, rate = 60) {
  for (let i = 0; i < pictures; i++) onFrame((now += 1000 / rate));
}

test.each([
  { rate: 60, steps: 60 },
  { rate: 59.9, steps: 60 },
  { rate: 75, steps: 60 },
  { rate: 120, steps: 60 },
  { rate: 30, steps: 60 },
])('a screen of $rate pictures a second moves $steps times', ({ rate, steps }) => {
  const step = vi.fn();
  const end = Loop.every('updates', step);
  const start = Clock.now;
  show(Math.round(rate), rate);
  end();
  expect(Math.abs(step.mock.calls.length - steps)).toBeLessThanOrEqual(1);
  expect(Clock.now - start).toBeCloseTo(1, 1);
});

test('a phone that misses a third of all pictures soon shows every second one, until another place opens', () => {
  const draw = vi.fn();
  const end = Loop.every('render', draw);
  const picturesIn = (seconds: number, missed = 0) => {
    draw.mockClear();
    for (let i = 0; i < 60 * seconds; i++) {
      now += 1000 / 60;
      if (i % 4 >= missed) onFrame(now);
    }
    return draw.mock.calls.length / seconds;
  };
  expect(picturesIn(9)).toBe(60);
  expect(picturesIn(4, 1)).toBe(45);
  picturesIn(4, 1);
  expect(picturesIn(4)).toBe(30);
  Loop.tryAll();
  expect(picturesIn(4)).toBeGreaterThan(59);
  end();
});

test('after a nap the game goes on where it was', () => {
  const start = Clock.now;
  now += 600_000;
  show(1);
  expect(Clock.now - start).toBeLessThan(0.1);
});

test('a still picture is hardly drawn, and a change is seen at once', () => {
  const square = Stage.root.addChild(new Graphics().rect(0, 0, 9, 9).fill('#f00'));
  show(2);
  const draw = vi.spyOn(Stage, 'draw');
  show(30);
  expect(draw.mock.calls.length).toBeLessThanOrEqual(5);
  show(1);
  draw.mockClear();
  square.x++;
  show(1);
  expect(draw).toHaveBeenCalledTimes(1);

  // A scene is always alive.
  const view = Stage.root.addChild(new SceneView());
  view.scene.add(new Group());
  show(10);
  expect(draw).toHaveBeenCalledTimes(11);
  view.destroy();
});
