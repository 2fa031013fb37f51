import { Container } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { Loop } from '../engine/Loop.ts';
import { Tweens } from './Tweens.ts';

const { tween } = Tweens;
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
    steps: () =>
      tween()
        .parallel(tween().to(1, { x: 8 }), tween().to(2, { y: 8 }))
        .to(1, { x: 0 }),
    at: [1, 2, 2.5],
    x: [8, 8, 4],
  },
])('a tween moves by $name', ({ steps, at, x }) => {
  const node = start();
  tween(node).then(steps()).start();
  let passed = 0;
  const seen = at.map((seconds) => {
    play(seconds - passed);
    passed = seconds;
    return node.x;
  });
  expect(seen).toEqual(x);
});
