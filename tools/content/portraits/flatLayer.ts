import { resolve } from 'node:path';
import sharp from 'sharp';
import { globSync } from 'tinyglobby';
import type { Part } from '../../../content/models/doll/base/glb.ts';
import { add, mul, sub } from '../../../content/models/doll/base/math.ts';
import { theHeroine, type Recipes } from '../../../content/models/doll/recipe.ts';
import { flatCamera } from './cameras.ts';
import { draw, type Posed } from './draw.ts';
import type { Layer } from './layers.ts';
import { Picture } from './Picture.ts';
import { standing } from './standing.ts';

/** Pixels to the metre. */
const SCALE = 400;
/** Her height is 1.45 metres; a hat needs some more. The middle of the doll is 0.75 metres high. */
const WHOLE = { width: 1.8, top: 1.98, bottom: -0.12, middle: 0.75 };
/** Pixels drawn for each one that stays. */
const FINE = 2;

/** One picture of the flat doll, and where the middle of its lower edge is, seen from the doll's. */
export async function flatLayer({ shows, behind, above = WHOLE.bottom, mood }: Layer) {
  const fine = SCALE * FINE;
  const picture = new Picture(WHOLE.width * fine, (WHOLE.top - above) * fine);
  const camera = flatCamera(fine, [-WHOLE.width / 2, WHOLE.top]);
  await draw(picture, camera, await pose(behind), { hidden: true });
  await draw(picture, camera, await pose(shows, mood));

  const small = await picture.shrink(FINE).png().toBuffer();
  const { data, info } = await sharp(small)
    .trim()
    .webp({ quality: 86, alphaQuality: 90 })
    .toBuffer({ resolveWithObject: true });
  const left = -(info.trimOffsetLeft ?? 0) + info.width / 2;
  const bottom = -(info.trimOffsetTop ?? 0) + info.height;
  const x = Math.round(left - (WHOLE.width / 2) * SCALE);
  const y = Math.round(bottom - (WHOLE.top - WHOLE.middle) * SCALE);
  // The tables ask for a .png, and whoever shows it looks at what is inside.
  return { png: data, json: JSON.stringify({ x, y }) };
}

/** Pieces by `part` or `part.piece`, as she stands. */
async function pose(names: string[], mood = 'normal'): Promise<Posed[]> {
  const found = names.map(async (name) => {
    const [id, only] = name.split('.');
    const part = await makePart(id);
    express(part, mood);
    return standing(part).filter(({ piece }) => !only || piece.name === only);
  });
  return (await Promise.all(found)).flat();
}

async function makePart(id: string): Promise<Part> {
  for (const file of globSync('content/models/doll/recipes/**/*.ts')) {
    const { recipes }: { recipes: Recipes } = await import(resolve(file));
    if (recipes[id]) return recipes[id](theHeroine(), id);
  }
  throw new Error(`there is no ${id} for the flat doll`);
}

/** Gives a face its expression, as its clip has it a moment later. */
function express({ pieces, motions = [] }: Part, mood: string) {
  const track = motions.find(({ name }) => name === mood)?.tracks[0];
  for (const { mesh, morphs = [] } of pieces) {
    if (!track || !morphs.length) continue;
    const neutral = mesh.verts.map(({ p }) => p);
    morphs.forEach(({ mesh: morph }, k) => {
      const weight = track.values[morphs.length + k] ?? 0;
      if (!weight) return;
      mesh.each(
        (vert, i) => (vert.p = add(vert.p, mul(sub(morph.verts[i].p, neutral[i]), weight))),
      );
    });
  }
}
