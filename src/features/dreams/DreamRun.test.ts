import { expect, test } from 'vitest';
import { DreamRun, type Find } from './DreamRun.ts';

const WIDTH = 576;
const flowers = (...kinds: Find['kind'][]) =>
  kinds.map((kind, i): Find => ({ kind, x: 0, z: -2 * (i + 1) }));

function runTo(run: DreamRun, seconds: number, frames = 60) {
  for (let i = 0; i < seconds * frames; i++) run.step(1 / frames);
}

test.each([
  { name: 'right ones make her taller', kinds: Array(5).fill('right'), scale: 1.5 },
  { name: 'she grows to twice her size', kinds: Array(14).fill('right'), scale: 2 },
  {
    name: 'wrong ones make her smaller, by half at the most',
    kinds: Array(9).fill('error'),
    scale: 0.5,
  },
  { name: 'both cancel each other', kinds: ['right', 'error', 'right', 'error'], scale: 1 },
] as { name: string; kinds: Find['kind'][]; scale: number }[])('$name', ({ kinds, scale }) => {
  const run = new DreamRun(flowers(...kinds), -99, WIDTH);
  runTo(run, 11);
  expect(run.scale).toBeCloseTo(scale);
});

test('a giant stays one, and a flower is caught once', () => {
  const run = new DreamRun(flowers('error', 'right'), -99, WIDTH);
  run.becomeGiant();
  const caught = Array.from({ length: 120 }, () => run.step(1 / 60)).flat();
  expect(caught.map(({ kind }) => kind)).toEqual(['error', 'right']);
  expect(run.scale).toBe(3);
});

test('she runs alike on slow and on fast phones, and no pause takes her past a flower', () => {
  const places = [15, 30, 60, 120].map((frames) => {
    const run = new DreamRun(flowers('right'), -99, WIDTH);
    run.press(200);
    run.move(300);
    runTo(run, 1, frames);
    return [run.x, run.z];
  });
  for (const place of places) {
    expect(place[0]).toBeCloseTo(places[0][0]);
    expect(place[1]).toBeCloseTo(-3);
  }
  const stumbling = new DreamRun(flowers('right', 'right', 'right'), -8, WIDTH);
  for (let i = 0; i < 30 && !stumbling.hasArrived; i++) stumbling.step(5);
  expect(stumbling.scale).toBeCloseTo(1.3);
  expect(stumbling.hasArrived).toBe(true);
});

test('a finger leads her from edge to edge, never beyond, and she stays where it lets go', () => {
  const run = new DreamRun([], -99, WIDTH);
  run.press(0);
  run.move(9999);
  runTo(run, 2);
  expect(run.x).toBeCloseTo(2);
  run.press(300);
  run.move(300 - 0.6 * WIDTH);
  runTo(run, 2);
  expect(run.x).toBeCloseTo(-2);
  run.release();
  runTo(run, 1);
  expect(run.x).toBeCloseTo(-2);
});
