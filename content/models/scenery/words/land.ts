// Rolling ground, and what lies on it.

import { TAU, type V2, type V3, clamp, lerp, mix, random } from '../../doll/base/math.ts';
import { Mesh, rgb, sheet } from '../clay/mesh.ts';

type Height = (x: number, z: number) => number;

/** Soft waves without a pattern, about -1..1; `size` is how long they are. */
export function waves(seed: number) {
  const roll = random(seed);
  const parts = Array.from({ length: 5 }, () => [roll() * 2 - 1, roll() * 2 - 1, roll() * TAU]);
  return (x: number, z: number, size: number) =>
    parts.reduce((sum, [a, b, c], i) => {
      const way = ((x * a + z * b) / size) * (2.2 + i * 1.32);
      return sum + Math.sin(way + c) / (2.2 + i);
    }, 0);
}

interface Land {
  /** Half width, and z from near to far. */
  x: number;
  z: V2;
  height: Height;
  color: (x: number, z: number) => V3;
  cols?: number;
  rows?: number;
}

/** Rolling ground. Its points crowd near the player. */
export function land({ x, z, height, color, cols = 24, rows = 24 }: Land): Mesh {
  return sheet(cols, rows, (u, v) => {
    const pz = lerp(z[0], z[1], (1 - v) ** 1.8);
    const side = u * 2 - 1;
    const px = Math.sign(side) * Math.abs(side) ** 1.5 * x * lerp(1, 0.35, v);
    return { p: [px, height(px, pz), pz], color: color(px, pz) };
  });
}

interface Band {
  /** x and z along its way. */
  way: (t: number) => V2;
  width: (t: number) => number;
  height: Height;
  color: (side: number) => V3;
  rows?: number;
}

/** A ribbon on rolling ground: paths and rows of flowers. Painted ground would blur them. */
export function band({ way, width, height, color, rows = 40 }: Band): Mesh {
  return sheet(2, rows, (u, v) => {
    const [x, z] = way(v);
    const [nextX, nextZ] = way(v + 0.01);
    const k = ((u - 0.5) * width(v)) / (Math.hypot(nextX - x, nextZ - z) || 1);
    const [px, pz] = [x + (nextZ - z) * k, z - (nextX - x) * k];
    // Far away the ground has fewer points, so the ribbon lies higher above it.
    return { p: [px, height(px, pz) + 0.03 + 0.005 * Math.abs(pz), pz], color: color(u * 2 - 1) };
  });
}

/** Mountains in layers, from far to near; `far` moves them all, `high` stretches them. */
export function ridges(far = 52, high = 1): Mesh {
  const m = new Mesh();
  for (const [i, [k, top, peak, foot]] of (
    [
      [1, 7.5, '#cfdcff', '#f1efff'],
      [0.88, 5.2, '#c3e0ee', '#eef6f6'],
      [0.79, 2.9, '#b4e2cf', '#e2f5e4'],
    ] as const
  ).entries()) {
    const line = waves(20 + i);
    const ridge = sheet(60, 2, (u, v) => {
      const x = (u - 0.5) * 1.5 * far * k;
      const y = top * high * (0.72 + 0.3 * line(x, 0, 11) + 0.1 * line(x, 5, 3.5));
      return { p: [x, lerp(y, -3, v), -far * k], color: mix(rgb(peak), rgb(foot), clamp(v * 1.6)) };
    });
    m.add(ridge);
  }
  return m;
}
