// Soft shapes that melt into each other: distances that are negative inside.

import { type V3, add, clamp, dot, length, lerp, mul, sub } from './math.ts';

/** Joins two shapes with a fillet `k` wide. */
export const melt = (a: number, b: number, k: number) => {
  const h = clamp(0.5 + (0.5 * (b - a)) / k);
  return lerp(b, a, h) - k * h * (1 - h);
};

/** The nearest place on a line of points: how far away it is, and how far along (0..1). */
export function nearest(p: V3, points: V3[]): { away: number; along: number } {
  const lengths = points.slice(1).map((q, i) => length(sub(q, points[i])));
  const total = lengths.reduce((a, b) => a + b, 0);
  let best = { away: Infinity, along: 0 };
  let start = 0;
  lengths.forEach((l, i) => {
    const ab = sub(points[i + 1], points[i]);
    const t = clamp(dot(sub(p, points[i]), ab) / dot(ab, ab));
    const away = length(sub(p, add(points[i], mul(ab, t))));
    if (away < best.away) best = { away, along: (start + t * l) / total };
    start += l;
  });
  return best;
}

/** Distance to a thick line whose radius changes along the way. */
export function limb(p: V3, points: V3[], radius: (t: number) => number): number {
  const { away, along } = nearest(p, points);
  return away - radius(along);
}
