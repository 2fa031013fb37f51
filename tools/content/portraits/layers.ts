import { readFileSync } from 'node:fs';

/** A picture of the flat doll, which is put together of many, one over the other. */
export interface Layer {
  /** What one sees, and what may hide parts of it: `face_petal`, or only its `features`. */
  shows: string[];
  behind: string[];
  /** Nothing lower than this is seen, in metres. */
  above?: number;
  mood?: string;
}

const FACE = 'face_petal';
const SKIN = ['fairy_shenti', `${FACE}.head`];
const CHIN = 1.15;

const parts: { resources: [number, string][] }[] = JSON.parse(
  readFileSync('content/tables/part_2d_db.json', 'utf8'),
);
const names = parts.flatMap(({ resources }) =>
  resources.map(([, path]) => path.replace(/^.*\/|\.png$/g, '')),
);

/** All that the guessing game needs, by name. */
export const layers = Object.fromEntries(names.map((name) => [name, layerOf(name)]));

function layerOf(name: string): Layer {
  if (name === 'body') return { shows: SKIN, behind: [] };
  const [slot, mood] = name.split('_');
  if (slot === 'face') return { shows: [`${FACE}.features`], behind: [], mood };
  // Hair is seen in front of her face and, once more, behind her shoulders.
  if (name.endsWith('_back')) return { shows: [name.replace('_back', '')], behind: [] };
  const above = slot === 'hair' ? CHIN : undefined;
  return { shows: [name], behind: slot === 'wing' ? [] : SKIN, above };
}
