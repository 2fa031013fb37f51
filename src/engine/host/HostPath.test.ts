/*
 * Paints each shape twice, through the page's `Path2D` and through `HostPath`, and compares the
 * pixels.
 */
import { expect, test } from 'vitest';
import { HostPath } from './HostPath.ts';

const SIZE = 120;

/** Which points of a square are painted. */
function paint(draw: (pen: CanvasRenderingContext2D) => void) {
  const canvas = Object.assign(document.createElement('canvas'), { width: SIZE, height: SIZE });
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D;
  // The shapes count from their middle and would be cut off at the corner otherwise.
  pen.translate(SIZE / 2, SIZE / 2);
  draw(pen);
  return pen.getImageData(0, 0, SIZE, SIZE).data;
}

// The last arc has radius 1 but ends 20 apart, so it must grow to radius 10.
test.each([
  'M0 46C-62 6 -48 -42 -20 -42Q-8 -42 0 -24L46 -6V34H12Z',
  'M0 -54C10 -24 32 -6 32 18A32 32 0 0 1 -32 18C-32 -6 -10 -24 0 -54Z',
  'M-8 28A17 13 -18 1 1 -14 16L-14 -50L30 -40Z',
  'M-20 0A30 20 40 0 0 20 10ZM-50 -50A1 1 0 0 1 -30 -50Z',
])('%s looks as in a page', (shape) => {
  const page = paint((pen) => pen.fill(new Path2D(shape)));
  const host = paint((pen) => {
    new HostPath(shape).drawWith(pen);
    pen.fill();
  });
  // Edges are smoothed a little differently.
  const off = host.filter((colour, i) => Math.abs(colour - page[i]) > 100).length;
  // Counts colour channels, four to a pixel, not pixels.
  expect(off).toBeLessThan(5);
});
