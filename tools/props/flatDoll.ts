/** The doll of the guessing game is flat: pictures one over the other, each taken from the 3D heroine. */
import { readFileSync } from 'node:fs';

export interface Layer {
  /** What she wears for the picture, what is seen of it, and what hides it. */
  wears: string[];
  shows: string[];
  behind?: string[];
  /** Nothing lower than this is seen, in metres. */
  above?: number;
  mood?: string;
}

const FACE = 'face_petal';
const CHIN = 1.15;
const parts: { resources: [number, string][] }[] = JSON.parse(
  readFileSync(new URL('../../content/tables/part_2d_db.json', import.meta.url), 'utf8'),
);
const names = parts.flatMap(({ resources }) =>
  resources.map(([, path]) => path.replace(/^.*\/|\.png$/g, '')),
);

function layerOf(name: string): Layer {
  if (name === 'body') return { wears: [FACE], shows: ['body', 'face.head'] };
  const [slot, mood] = name.split('_');
  if (slot === 'face') return { wears: [FACE], shows: ['face.features'], mood };
  // Hair is seen in front of her face and, once more, behind her shoulders.
  if (name.endsWith('_back')) {
    return { wears: [name.replace('_back', ''), FACE], shows: [slot] };
  }
  const behind = slot === 'wing' ? [] : ['body', 'face.head'];
  return { wears: [name, FACE], shows: [slot], behind, above: slot === 'hair' ? CHIN : undefined };
}

export const FLAT_DOLL = Object.fromEntries(names.map((name) => [name, layerOf(name)]));
