// Hats, hoods and capes hide the hair that lies inside them. Here it is cut where they end.

import { cut } from '../base/cut.ts';
import { type V3, add, mul, sub } from '../base/math.ts';
import type { Mesh, Vert } from '../base/mesh.ts';
import type { Build } from '../body/skeleton.ts';
import { grouped } from '../body/regions.ts';

/** Any hat covers the hair above this height in the head, and what stands out of it from a little lower on. */
const [CROWN, BERET] = [0.09, 0.077];
/** A deep hat covers hair at the back down to its band, and what stands out down to its brim, which slopes. */
const BAND = 0.075;
const brimAt = ([x, , z]: V3) => 0.051 - 0.33 * Math.max(0, Math.hypot(x, z) - 0.15);

/** Names the hair by what hides it: capes the `mane`, all hats the `crown`, and deep ones the `knot`, too. */
export function cutForClothes(
  hair: Mesh,
  finest: Mesh,
  { skull, headSize }: Build,
  isCombed: boolean,
): Mesh {
  const inHead = (p: V3) => mul(sub(p, skull), 1 / headSize);
  const isOut = (corners: Vert[]) => standsOut(inHead(middle(corners)), isCombed);

  let mesh = cut(hair, overCape, isLoose);
  mesh = cut(mesh, (p) => inHead(p)[1] - BERET, isOut);
  mesh = cut(mesh, (p) => inHead(p)[1] - brimAt(inHead(p)), isOut);
  return grouped(mesh.add(finest), (corners) => {
    if (isLoose(corners) && overCape(middle(corners)) < 0) return 'mane';
    const at = inHead(middle(corners));
    const isUp = corners.every(({ p }) => inHead(p)[1] > CROWN);
    if (isUp || (isOut(corners) && at[1] > BERET)) return 'crown';
    const isInside = isOut(corners) ? at[1] > brimAt(at) : at[1] > BAND && at[2] < 0;
    return isInside ? 'knot' : 'hair';
  });
}

const middle = (corners: Vert[]) => mul(corners.map(({ p }) => p).reduce(add), 1 / corners.length);

const isLoose = (corners: Vert[]) =>
  corners.every(({ bones }) => bones.some(([bone]) => bone.startsWith('hair_loose')));

/** Metres above a cape, which begins at the neck, where a hood lies, and lower on her shoulders. */
const overCape = ([x, y, z]: V3) =>
  Math.min(y - 1, y - 1.15 + 0.85 * Math.hypot(x, z * (z < 0 ? 0.45 : 1.2)));

/** By a place in the head. Combed hair lies closer behind than any other. */
const standsOut = ([x, y, z]: V3, isCombed: boolean) =>
  Math.hypot(x / 0.1155, y / 0.12, z / (z > 0 ? 0.098 : 0.113)) > (isCombed && z < 0 ? 1.24 : 1.4);
