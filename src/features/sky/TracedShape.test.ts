import { expect, test } from 'vitest';
import type { PointData } from '../../engine/nodes.ts';
import { TracedShape } from './TracedShape.ts';

const SIZE = 40;

/** A square frame, one cell wide, of 16 cells: right are those from 10 to 35 pixels. */
function frame() {
  const pixels = new Uint8Array(SIZE * SIZE * 4);
  for (const { x, y } of around(12, 32, 1)) pixels[4 * (y * SIZE + x) + 3] = 255;
  return new TracedShape(SIZE, SIZE, pixels);
}

/** All that one passes on the way around a square. */
function around(from: number, to: number, step: number): PointData[] {
  const way: PointData[] = [];
  for (let at = from; at <= to; at += step) {
    way.push({ x: at, y: from }, { x: to, y: at }, { x: at, y: to }, { x: from, y: at });
  }
  return way;
}
const line = (from: PointData, to: PointData) =>
  Array.from({ length: 41 }, (_, i) => ({
    x: from.x + ((to.x - from.x) * i) / 40,
    y: from.y + ((to.y - from.y) * i) / 40,
  }));

test.each([
  { name: 'traced around', points: around(12, 32, 1), isGood: true },
  { name: 'traced with a shaking hand', points: around(10.5, 34, 1), isGood: true },
  {
    name: 'traced and coloured in',
    points: [...around(12, 32, 1), ...around(17, 28, 1)],
    isGood: true,
  },
  { name: 'a dot', points: [{ x: 12, y: 12 }], isGood: false },
  { name: 'a dot a hundred times', points: Array(100).fill({ x: 12, y: 12 }), isGood: false },
  { name: 'only coloured in', points: around(17, 28, 1), isGood: false },
  { name: 'something around it', points: around(2, 38, 1), isGood: false },
  {
    name: 'traced, and crossed out far beyond its picture',
    points: [...around(12, 32, 1), ...line({ x: -40, y: 2 }, { x: 80, y: 2 })],
    isGood: false,
  },
])('$name is good: $isGood', ({ points, isGood }) => {
  expect(frame().isTracedBy(points)).toBe(isGood);
});

test('a shape whose picture is missing cannot be drawn', () => {
  expect(new TracedShape(SIZE, SIZE, new Uint8Array(SIZE * SIZE * 4)).isTracedBy([])).toBe(false);
});
