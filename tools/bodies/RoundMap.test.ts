/*
 * Tries `RoundMap` with upright tubes in place of a skirt and legs, so that each answer follows
 * from a few radii. The skirt has a radius of 0.2 and ends 0.5 below the hips.
 */
import { expect, test } from 'vitest';
import { RoundMap } from './RoundMap.ts';

/** A tube that stands so far to her left, from half a metre below her hips up to them. */
function tube(radius: number, left = 0) {
  const places: number[] = [];
  const corners: number[] = [];
  for (let i = 0; i < 36; i++) {
    const angle = (i / 18) * Math.PI;
    const [x, z] = [left + radius * Math.sin(angle), radius * Math.cos(angle)];
    places.push(x, -0.5, z, x, 0, z);
    // The last step, 35, joins points 70 and 71 to 0 and 1, which closes the ring.
    const [low, next] = [i * 2, ((i + 1) % 36) * 2];
    corners.push(low, low + 1, next, next, low + 1, next + 1);
  }
  return { places: new Float32Array(places), corners };
}
const mapOf = (shape: ReturnType<typeof tube>) => new RoundMap().clear().draw(shape);
const skirt = mapOf(tube(0.2));

test.each([
  { leg: 'in the middle', at: 0, isSeen: false },
  { leg: 'that lifts the cloth', at: 0.17, isSeen: true },
  { leg: 'that lifts it behind the seam of the map', at: -0.17, isSeen: true },
  { leg: 'that has come out below the hem', at: 0.4, isSeen: false },
])('One sees a leg $leg through a skirt: $isSeen', ({ at, isSeen }) => {
  // At 0.17 the leg reaches from 0.12 to 0.22, so it starts inside the cloth and ends outside. At
  // 0.4 it starts at 0.35, all outside.
  expect(mapOf(tube(0.05, at)).areaThrough(skirt, 0.003) > 0.001).toBe(isSeen);
});

test.each([
  { where: 'in the skirt', place: [0.1, -0.2, 0.1], isGone: true },
  { where: 'on the cloth', place: [0.21, -0.2, 0], isGone: false },
  { where: 'above the waist', place: [0.1, 0.1, 0], isGone: false },
  { where: 'below the hem', place: [0.1, -0.6, 0], isGone: false },
])('A hand $where is gone: $isGone', ({ place: [x, y, z], isGone }) => {
  // In the skirt the hand is 0.141 from the axis, less than 0.2. Above and below the tube the map
  // is empty and covers nothing.
  expect(skirt.covers(x, y, z, 0.003)).toBe(isGone);
});
