import { f, group } from '../../art/kit/svg.ts';

/** Puts a drawing of the icon grid (128 x 128) into a larger picture: its middle at x, y, `size` wide. */
export const placed = (drawing: string, x: number, y: number, size: number, turn = 0) =>
  group(
    `translate(${f(x)} ${f(y)}) rotate(${f(turn)}) scale(${f(size / 128)}) translate(-64 -64)`,
    drawing,
  );
