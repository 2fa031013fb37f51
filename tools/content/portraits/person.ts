import { REST } from '../../../content/clips/heroine/gestures.ts';
import type { Part } from '../../../content/models/doll/base/glb.ts';
import type { V2, V3 } from '../../../content/models/doll/base/math.ts';
import { rgb } from '../../../content/models/doll/base/mesh.ts';
import { theHeroine } from '../../../content/models/doll/recipe.ts';
import { FRAME, type Sitter } from '../../../content/portraits/sitter.ts';
import { bustCamera } from './cameras.ts';
import { draw, type Posed } from './draw.ts';
import { express } from './express.ts';
import { Picture } from './Picture.ts';
import { standing } from './standing.ts';
import { uncover } from './uncover.ts';

/** Pixels drawn for each one that stays. */
const FINE = 2;
/** Thicker than elsewhere, for most places show her at half this size. */
const LINE = 3.6;
/** What bodies are painted with before a face gives them its colour. */
const PAINTED = rgb('#ffe6d8');

type Notes = { slot?: string; hides?: string[]; skin?: string };
const notesOf = ({ extras }: Part) => (extras ?? {}) as Notes;

/** A girl from her hat to her waist, as her models are. */
export async function person(sitter: Sitter) {
  const { wears, sewing, pose, mood, scale, neck: [left, top] = FRAME.neck } = sitter;
  const recipes = Object.assign({}, ...(await sewing()).map((file) => file.recipes));
  const parts = wears.map((id): Part => {
    if (!recipes[id]) throw new Error(`nobody has sewn ${id} for a portrait`);
    return recipes[id](theHeroine(), id);
  });
  const covered = parts.flatMap((part) => notesOf(part).hides ?? []);
  const skin = parts.map((part) => notesOf(part).skin).find(Boolean);
  const posed = parts.flatMap((part): Posed[] => {
    express(part, mood);
    const pieces = standing(part, { ...REST, ...pose });
    const isBody = part.id === 'fairy_shenti';
    if (isBody && skin) pieces.forEach((piece) => tan(piece, rgb(skin)));
    return isBody || notesOf(part).slot === 'hair' ? uncover(pieces, covered) : pieces;
  });

  const side = FRAME.size * FINE;
  const picture = new Picture(side, side);
  const neck: V2 = [left * FINE, top * FINE];
  const camera = bustCamera(parts[0].skeleton.at('Bip001 Neck'), neck, scale * FINE);
  await draw(picture, camera, posed, { line: LINE });
  return picture.shrink(FINE).webp({ lossless: true, effort: 2 }).toBuffer();
}

const tan = ({ verts }: Posed, skin: V3) =>
  verts.forEach((vert, i) => {
    const color = vert.color.map((x, k) => (x * skin[k]) / PAINTED[k]) as V3;
    verts[i] = { ...vert, color };
  });
