import type { Ray } from 'three';

interface Met {
  /** Where its corners stand in the list. */
  start: number;
  /** How much of the second and the third corner there is in the point. */
  second: number;
  third: number;
  /** Lengths of the ray's direction. */
  far: number;
}

/**
 * The nearest triangle on the way of a ray, from either side or only from its front. The points have three
 * numbers each; without a list of corners each three of them are a triangle. A finger that paints
 * asks for it in each frame, so it is all done in plain numbers.
 */
export function meetTriangles(
  { origin, direction }: Ray,
  points: ArrayLike<number>,
  corners: ArrayLike<number> | undefined,
  { start, end, isFront }: { start: number; end: number; isFront: boolean },
): Met | undefined {
  const { x: ox, y: oy, z: oz } = origin;
  const { x: dx, y: dy, z: dz } = direction;
  let nearest: Met | undefined;
  for (let i = start; i + 2 < end; i += 3) {
    const a = (corners ? corners[i] : i) * 3;
    const b = (corners ? corners[i + 1] : i + 1) * 3;
    const c = (corners ? corners[i + 2] : i + 2) * 3;
    const ax = points[a];
    const ay = points[a + 1];
    const az = points[a + 2];
    const bx = points[b] - ax;
    const by = points[b + 1] - ay;
    const bz = points[b + 2] - az;
    const cx = points[c] - ax;
    const cy = points[c + 1] - ay;
    const cz = points[c + 2] - az;
    // Its sides, and how much they face the ray.
    const px = dy * cz - dz * cy;
    const py = dz * cx - dx * cz;
    const pz = dx * cy - dy * cx;
    const facing = bx * px + by * py + bz * pz;
    if (isFront ? facing <= 0 : facing === 0) continue;
    const tx = ox - ax;
    const ty = oy - ay;
    const tz = oz - az;
    const second = (tx * px + ty * py + tz * pz) / facing;
    if (second < 0 || second > 1) continue;
    const qx = ty * bz - tz * by;
    const qy = tz * bx - tx * bz;
    const qz = tx * by - ty * bx;
    const third = (dx * qx + dy * qy + dz * qz) / facing;
    if (third < 0 || second + third > 1) continue;
    const far = (cx * qx + cy * qy + cz * qz) / facing;
    if (far > 0 && far < (nearest?.far ?? Infinity)) nearest = { start: i, second, third, far };
  }
  return nearest;
}
