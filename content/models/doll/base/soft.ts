// Soft shapes that melt into each other: distances that are negative inside.

import { type V3, clamp, lerp } from './math.ts';

/** Joins two shapes with a fillet `k` wide. */
export const melt = (a: number, b: number, k: number) => {
  const h = clamp(0.5 + (0.5 * (b - a)) / k);
  return lerp(b, a, h) - k * h * (1 - h);
};

/**
 * The nearest place on a line of points: how far away it is, and how far along (0..1). Every body asks
 * this some million times, so it makes no vectors on the way.
 */
export function nearest(p: V3, points: V3[]): { away: number; along: number } {
  let away = Infinity;
  let place = 0;
  let total = 0;
  for (let i = 1; i < points.length; i++) {
    const [a, b] = [points[i - 1], points[i]];
    const [x, y, z] = [b[0] - a[0], b[1] - a[1], b[2] - a[2]];
    const [px, py, pz] = [p[0] - a[0], p[1] - a[1], p[2] - a[2]];
    const square = x * x + y * y + z * z;
    const t = clamp((px * x + py * y + pz * z) / square);
    const [dx, dy, dz] = [px - x * t, py - y * t, pz - z * t];
    const distance = Math.sqrt(dx * dx + dy * dy + dz * dz);
    const length = Math.sqrt(square);
    if (distance < away) [away, place] = [distance, total + t * length];
    total += length;
  }
  return { away, along: place / total };
}

/** Distance to a thick line whose radius changes along the way. */
export function limb(p: V3, points: V3[], radius: (t: number) => number): number {
  const { away, along } = nearest(p, points);
  return away - radius(along);
}
