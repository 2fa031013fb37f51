import type { Part } from '../../../content/models/doll/base/glb.ts';
import type { V3 } from '../../../content/models/doll/base/math.ts';
import { portraitCamera } from './cameras.ts';
import { draw } from './draw.ts';
import { Picture } from './Picture.ts';
import { SIZE } from './size.ts';
import { standing } from './standing.ts';

/** Pixels drawn for each one that stays. */
const FINE = 2;
/** One of them is enough to see what it is. */
const PAIRS = /^(ear|hand)_/;

/** A small picture of something to wear, for the tiles of the wardrobe. */
export async function portrait(part: Part, tint?: V3): Promise<Buffer> {
  const pieces = standing(part);
  const points = pieces.flatMap(({ verts }) => verts.map(({ p }) => p));
  const picture = new Picture(SIZE * FINE, SIZE * FINE);
  const camera = portraitCamera(points, picture.width, PAIRS.test(part.id));
  await draw(picture, camera, pieces, { tint });
  return picture.shrink(FINE).webp({ quality: 84, alphaQuality: 78 }).toBuffer();
}
