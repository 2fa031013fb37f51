import { expect, test } from 'vitest';
import { makeGrids, SHAPES } from '../../../content/ui/interaction/shapes.ts';
import type { PointData } from '../../engine/nodes.ts';
import { TracedShape } from './TracedShape.ts';

/** Pixels of a grid, and what one of them is on the stage. */
const SIZE = 100;
const SCALE = 3.2;

/** What the judge sees of all shapes. */
const shapes = Promise.all(
  Object.values(makeGrids()).map(async ({ svg }) => {
    const picture = new Image();
    picture.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
    await picture.decode();
    const brush = new OffscreenCanvas(SIZE, SIZE).getContext(
      '2d',
    ) as OffscreenCanvasRenderingContext2D;
    brush.drawImage(picture, 0, 0, SIZE, SIZE);
    const { data } = brush.getImageData(0, 0, SIZE, SIZE);
    return new TracedShape(SIZE, SIZE, new Uint8Array(data.buffer));
  }),
);

/** A hand that follows the path on the stage, and strays so many pixels from it. */
function trace(path: string, wobble: number): PointData[] {
  const line = document.createElementNS('http://www.w3.org/2000/svg', 'path');
  line.setAttribute('d', path);
  const length = line.getTotalLength();
  return Array.from({ length: Math.ceil(length / 4) }, (_, i) => {
    const { x, y } = line.getPointAtLength(4 * i);
    const [aside, below] = [Math.sin(i / 7), Math.cos(i / 11)].map((part) => part * wobble);
    return { x: (x + aside) / SCALE, y: (y + below) / SCALE };
  });
}

test.each([0, 8, 16])('a hand that wobbles by %i pixels draws every shape', async (wobble) => {
  const judges = await shapes;
  const isGood = Object.values(SHAPES).map((way, i) => judges[i].isTracedBy(trace(way, wobble)));
  expect(isGood).not.toContain(false);
});

const around = (turns: number, radius: (part: number) => number) => {
  const points = Array.from({ length: 90 * turns + 1 }, (_, i) => {
    const [part, turn] = [i / (90 * turns), (i / 90) * 2 * Math.PI];
    return [160 + radius(part) * Math.cos(turn), 160 + radius(part) * Math.sin(turn)].join(' ');
  });
  return `M${points.join('L')}`;
};

test.each([
  { scribble: 'a spiral', way: around(6, (part) => 150 * part) },
  {
    scribble: 'a zigzag',
    way: `M${Array.from({ length: 16 }, (_, i) => `${(i % 2) * 320} ${i * 21}`).join('L')}`,
  },
  { scribble: 'a small circle', way: around(1, () => 40) },
  { scribble: 'a dot', way: 'M160 160h1' },
  { scribble: 'a line across the sky', way: 'M-900 20L900 24' },
])('$scribble is no shape', async ({ way }) => {
  expect((await shapes).filter((judge) => judge.isTracedBy(trace(way, 0)))).toEqual([]);
});

test('a circle is a circle, or most of a moon, and never a star', async () => {
  const points = trace(SHAPES.circle, 0);
  const judges = await shapes;
  const good = Object.keys(SHAPES).filter((_, i) => judges[i].isTracedBy(points));
  expect(good).toEqual(['moon', 'circle']);
});

test('a shape whose picture is missing cannot be drawn', () => {
  expect(new TracedShape(SIZE, SIZE, new Uint8Array(SIZE * SIZE * 4)).isTracedBy([])).toBe(false);
});
