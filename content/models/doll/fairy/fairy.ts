// The companion: the same kit with other measures. Everything she wears is one model.

import type { Part } from '../base/glb.ts';
import type { Recipes } from '../recipe.ts';
import { rgb } from '../base/mesh.ts';
import { Figure } from '../body/figure.ts';
import { FAIRY, Skeleton } from '../body/skeleton.ts';
import type { FaceStyle } from '../face/style.ts';
import { SIDES, Tailor } from '../sewing/tailor.ts';
import { butterfly } from '../sewing/wingPictures.ts';
import { wings } from '../sewing/wings.ts';
import { figurine } from './figurine.ts';
import { type Blossom, makeDress, makeHair, makeLeaves } from './costume.ts';

/** Big round eyes set low: the younger, the lower. */
const face = ({ eyes, face: temper }: Blossom): FaceStyle => ({
  name: 'fairy',
  skin: '#ffe8da',
  shape: { jaw: 0.03, cheek: 0.04, chin: -3 },
  eye: { x: 47, y: -50, inner: 28, outer: 28, up: 29, down: 25 },
  corner: -0.1,
  iris: { width: 46, height: 57, ...eyes, glow: '#fffbe0' },
  sparkle: 'leaf',
  lash: { color: '#5a3a36', width: 5, wing: 0.4, spikes: 2 },
  brow: { color: '#c98a4a', arch: 3, tilt: 0, width: 4, length: 22 },
  mouth: { width: 18, curve: 3.4, lip: '#d0605f' },
  blush: '#ff9a8e',
  ...temper,
});

function flowerFairy(id: string, flower: Blossom): Part {
  const figure = new Figure(new Skeleton(FAIRY));
  const t = new Tailor(figure);
  for (const piece of flower.hat) piece(t, flower.petals);
  makeDress(t, flower);
  for (const s of SIDES) makeLeaves(t, s, flower.leaf);
  flower.habit?.(t);

  // Little shorts like the bodice, over tights in the lighter colour of the petals.
  const [shorts, tights] = flower.petals.map(rgb);
  const cuff = FAIRY.hip[1] - 0.085;
  const back = wings(figure, {
    id: 'wings',
    root: 'spirit_beibu',
    size: 0.95,
    picture: (flower.wingShape ?? butterfly)(flower.wings, 184),
  });
  return figurine({
    id,
    tailor: t,
    scale: 0.42,
    paint: (v) => (v.p[1] < FAIRY.hip[1] ? (v.p[1] > cuff ? shorts : tights) : v.color),
    hidden: ['chest', 'foot_L', 'foot_R'],
    face: face(flower),
    hair: makeHair(figure.skeleton, flower.hair, flower.long),
    more: [back],
  });
}

export const flowerFairies = (flowers: Record<string, Blossom>): Recipes =>
  Object.fromEntries(
    Object.entries(flowers).map(([id, flower]) => [id, () => flowerFairy(id, flower)]),
  );
