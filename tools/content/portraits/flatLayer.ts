import sharp from 'sharp';
import { even, REST } from '../../../content/clips/heroine/gestures.ts';
import type { Part } from '../../../content/models/doll/base/glb.ts';
import { flatCamera } from './cameras.ts';
import { draw, type Posed } from './draw.ts';
import { express } from './express.ts';
import type { Layer } from './layers.ts';
import { makePart } from './makePart.ts';
import { Picture } from './Picture.ts';
import { standing } from './standing.ts';
import { uncover } from './uncover.ts';

/** Pixels to the metre. */
const SCALE = 400;
/** Her height is 1.45 metres; a hat needs some more. The middle of the doll is 0.75 metres high. */
const WHOLE = { width: 1.8, top: 1.98, bottom: -0.12, middle: 0.75 };
/** Pixels drawn for each one that stays. */
const FINE = 2;

/** On both legs, so that long dresses hang down on them. */
const EVEN = { ...REST, ...even() };

/** One picture of the flat doll, and where the middle of its lower edge is, seen from the doll's. */
export async function flatLayer({ shows, behind, above = WHOLE.bottom, mood }: Layer) {
  const fine = SCALE * FINE;
  const picture = new Picture(WHOLE.width * fine, (WHOLE.top - above) * fine);
  const camera = flatCamera(fine, [-WHOLE.width / 2, WHOLE.top]);
  const shown = await makeParts(shows);
  const covered = shown.flatMap(({ part }) => (part.extras as { hides?: string[] })?.hides ?? []);
  await draw(picture, camera, uncover(pose(await makeParts(behind)), covered), { hidden: true });
  await draw(picture, camera, pose(shown, mood));

  const small = await picture.shrink(FINE).png().toBuffer();
  const { data, info } = await sharp(small)
    .trim()
    .webp({ quality: 86, alphaQuality: 90 })
    .toBuffer({ resolveWithObject: true });
  const left = -(info.trimOffsetLeft ?? 0) + info.width / 2;
  const bottom = -(info.trimOffsetTop ?? 0) + info.height;
  const x = Math.round(left - (WHOLE.width / 2) * SCALE);
  const y = Math.round(bottom - (WHOLE.top - WHOLE.middle) * SCALE);
  // The tables ask for a .png, and the game shows whatever picture is inside.
  return { png: data, json: JSON.stringify({ x, y }) };
}

/** A part, or only one of its pieces. */
interface Chosen {
  part: Part;
  only?: string;
}

/** By `part` or `part.piece`. */
const makeParts = (names: string[]): Promise<Chosen[]> =>
  Promise.all(
    names.map(async (name) => {
      const [id, only] = name.split('.');
      return { part: await makePart(id), only };
    }),
  );

const pose = (chosen: Chosen[], mood = 'normal'): Posed[] =>
  chosen.flatMap(({ part, only }) => {
    express(part, weightsOf(part, mood));
    return standing(part, EVEN).filter(({ piece }) => !only || piece.name === only);
  });

/** Those of an expression, as its clip has them a moment later. */
function weightsOf({ pieces, motions = [] }: Part, mood: string) {
  const values = motions.find(({ name }) => name === mood)?.tracks[0].values ?? [];
  const names = pieces.flatMap(({ morphs = [] }) => morphs.map(({ name }) => name));
  return Object.fromEntries(names.map((name, k) => [name, values[names.length + k]]));
}
