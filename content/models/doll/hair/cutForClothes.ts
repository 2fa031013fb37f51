// Hats, hoods and capes hide the hair that lies inside them. Here it is cut where they end.

import { cut } from '../base/cut.ts';
import { type V3, add, mul, sub } from '../base/math.ts';
import type { Mesh, Vert } from '../base/mesh.ts';
import type { Build } from '../body/skeleton.ts';
import { grouped } from '../body/regions.ts';

/** Any hat covers the hair above this height in the head, and what stands out of it from a little lower on. */
const [CROWN, BERET] = [0.09, 0.077];
/** A deep hat covers buns, bows and tails down to its brim. */
const BRIM = 0.04;

/** Names the hair by what hides it: capes the `mane`, all hats the `crown`, and deep ones the `knot`, too. */
export function cutForClothes(
  hair: Mesh,
  finest: Mesh,
  { skull, headSize }: Build,
  isCombed: boolean,
): Mesh {
  const inHead = (p: V3) => mul(sub(p, skull), 1 / headSize);
  const heightOf = (p: V3) => inHead(p)[1];
  const isKnot = (corners: Vert[]) => standsOut(inHead(middle(corners)), isCombed);

  let mesh = cut(hair, overCape, isLoose);
  for (const height of [BERET, BRIM]) mesh = cut(mesh, (p) => heightOf(p) - height, isKnot);
  return grouped(mesh.add(finest), (corners) => {
    const height = heightOf(middle(corners));
    if (isLoose(corners) && overCape(middle(corners)) < 0) return 'mane';
    if (isKnot(corners) && height > BRIM) return height > BERET ? 'crown' : 'knot';
    return corners.every(({ p }) => heightOf(p) > CROWN) ? 'crown' : 'hair';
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
