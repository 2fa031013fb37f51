// The companion: the same kit with other measures. Everything she wears is one model.

import type { Part } from '../base/glb.ts';
import type { Recipes } from '../recipe.ts';
import type { V3 } from '../base/math.ts';
import { rgb } from '../base/mesh.ts';
import { Figure } from '../body/figure.ts';
import { FAIRY, Skeleton } from '../body/skeleton.ts';
import { SKIN as FAIR, type FaceStyle } from '../face/style.ts';
import { SIDES, Tailor } from '../sewing/tailor.ts';
import { butterfly } from '../sewing/wingPictures.ts';
import { wings } from '../sewing/wings.ts';
import { SKIN, brows, round, smile } from './faces.ts';
import { figurine } from './figurine.ts';
import { type Blossom, makeDress, makeHair, makeLeaves } from './costume.ts';

const face = ({ eyes, face: looks = [] }: Blossom): FaceStyle => {
  const style: Omit<FaceStyle, 'iris'> = {
    name: 'fairy',
    skin: SKIN.rosy,
    shape: { jaw: 0.03, cheek: 0.04, chin: -3 },
    sparkle: 'leaf',
    blush: '#ff9a8e',
    ...(round() as Pick<FaceStyle, 'eye' | 'corner' | 'lash'>),
    ...(brows('#c98a4a') as Pick<FaceStyle, 'brow'>),
    ...(smile as Pick<FaceStyle, 'mouth'>),
    ...Object.assign({}, ...looks),
    temper: Object.assign({}, ...looks.map(({ temper }) => temper)),
  };
  const { inner, outer, up, down } = style.eye;
  const [width, height] = [Math.max(34, (inner + outer) * 0.82), (up + down) * 1.055];
  return { ...style, iris: { width, height, ...eyes, glow: '#fffbe0' } };
};

function flowerFairy(id: string, flower: Blossom): Part {
  const figure = new Figure(new Skeleton(FAIRY));
  const t = new Tailor(figure);
  for (const piece of flower.hat) piece(t, flower.petals);
  makeDress(t, flower);
  for (const s of SIDES) makeLeaves(t, s, flower);
  flower.habit?.(t);

  // Little shorts like the bodice, over tights in the lighter colour of the petals.
  const [shorts, tights] = flower.petals.map(rgb);
  const cuff = FAIRY.hip[1] - 0.085;
  const looks = face(flower);
  // The body is painted for fair skin.
  const tone = rgb(looks.skin).map((c, i) => c / FAIR[i]);
  const tanned = (c: V3) => c.map((x, i) => Math.min(1, x * tone[i])) as V3;
  const back = wings(figure, {
    id: 'wings',
    root: 'spirit_beibu',
    size: 0.95 * (flower.span ?? 1),
    picture: (flower.wingShape ?? butterfly)(flower.wings, 184),
  });
  return figurine({
    id,
    tailor: t,
    scale: 0.42,
    paint: (v) => (v.p[1] < FAIRY.hip[1] ? (v.p[1] > cuff ? shorts : tights) : tanned(v.color)),
    hidden: ['chest', 'foot_L', 'foot_R'],
    face: looks,
    hair: makeHair(figure.skeleton, flower),
    more: [back],
  });
}

export const flowerFairies = (flowers: Record<string, Blossom>): Recipes =>
  Object.fromEntries(
    Object.entries(flowers).map(([id, flower]) => [id, () => flowerFairy(id, flower)]),
  );
