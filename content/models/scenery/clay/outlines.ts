// Flat outlines, against the clock: for plates, slabs and beams.

import { TAU, type V2 } from '../../doll/base/math.ts';

/** `corners('0 0, 1 0, 0.5 1')` */
export const corners = (text: string): V2[] =>
  text.split(',').map((corner) => corner.trim().split(' ').map(Number) as V2);

export const round = (n: number, r: number): V2[] =>
  Array.from({ length: n }, (_, i) => [Math.cos((i / n) * TAU) * r, Math.sin((i / n) * TAU) * r]);

/** A door or window: straight sides under half a circle. */
export const arch = (w: number, h: number, n = 10): V2[] => {
  const r = w / 2;
  const bow = Array.from({ length: n }, (_, i): V2 => {
    const a = (i / (n - 1)) * Math.PI;
    return [Math.cos(a) * r, h - r + Math.sin(a) * r];
  });
  return [[-r, 0], [r, 0], ...bow];
};

export const heart = (size: number): V2[] =>
  Array.from({ length: 16 }, (_, i) => {
    const a = (i / 16) * TAU;
    const y = 13 * Math.cos(a) - 5 * Math.cos(2 * a) - 2 * Math.cos(3 * a) - Math.cos(4 * a);
    return [(-16 * Math.sin(a) ** 3 * size) / 17, (y * size) / 17];
  });

/** A star with `n` points; `waist` says how slim it is. */
export const star = (n: number, r: number, waist: number): V2[] =>
  round(n * 2, r).map(([x, y], i) => (i % 2 ? [x * waist, y * waist] : [x, y]));

/** A rail with sharp edges. Each corner is written twice. */
export const bar = (w: number, h: number): V2[] => {
  const [x, c] = [w / 2, Math.min(w, h) * 0.16];
  const edge: V2[] = [
    [-x, h - c],
    [c - x, h],
    [x - c, h],
    [x, h - c],
    [x, 0],
  ];
  return [[-x, 0], ...edge.flatMap((corner) => [corner, corner]), [-x, 0]];
};

/** A rounded moulding around windows, arches and mirrors. */
export const moulding = (w: number, d: number): V2[] =>
  corners('-0.5 0, -0.5 0.7, -0.25 1, 0.25 1, 0.5 0.7, 0.5 0').map(([x, y]) => [x * w, y * d]);
