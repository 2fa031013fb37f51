import { Spritesheet, Texture, type SpritesheetData } from 'pixi.js';
import { GameFiles } from '../engine/GameFiles.ts';
import { noSuch, report } from './problems.ts';
import { Sheet, type Sketch } from './Sheet.ts';

/** The pictures of all loaded packages, by name. */
export const pictures = new Map<string, Texture>();
const missing = new Set<string>();

/** These are loaded one by one: addresses with an ending, and whatever comes from outside of the game. */
export const isFile = (address: string) => /^(https?|data|blob):|\.\w+$/.test(address);

/** `UiPackage` knows how to load one. */
export const packages = { load: async (_name: string): Promise<unknown> => undefined };

/** `ui://garden/seed-tulip` may be wanted where nobody has needed the garden yet. */
export const isElsewhere = (address: string) =>
  address.startsWith('ui://') && !pictures.has(nameOf(address));

export async function fetchPicture(address: string): Promise<Texture> {
  await packages.load(address.split('/')[2]);
  return findPicture(address);
}

/** By its name, `icon-gem`, or its address, `ui://base/icon-gem`. */
export function findPicture(address: string): Texture {
  const name = nameOf(address);
  const picture = pictures.get(name);
  if (!picture && !missing.has(name)) report(noSuch('picture', name, [...pictures.keys()]));
  if (!picture) missing.add(name);
  return picture ?? Texture.EMPTY;
}

/** Has pictures ready that nobody sees yet, wherever they are. */
export const fetchPictures = (addresses: string[]) =>
  Promise.all(
    addresses.map(async (address) => {
      if (isFile(address)) return GameFiles.image(address);
      const { source } = isElsewhere(address) ? await fetchPicture(address) : findPicture(address);
      return source instanceof Sheet && source.load();
    }),
  );

/** What was packed with a sheet. Those of whole screens have a sketch. */
export type SheetTable = SpritesheetData & { meta: { sketch?: Sketch } };

/** Makes the pictures of a sheet known by its table. */
export function addSheet(table: SheetTable) {
  const { image, size = { w: 1, h: 1 }, sketch } = table.meta;
  const count = Object.keys(table.frames).length;
  const sheet = new Sheet(`res/sheets/${image}`, size.w, size.h, count, sketch);
  const parts = new Spritesheet({ texture: sheet, data: table }).parseSync();
  // A screen may bring what it needs of a large sheet in a small one, to be there sooner.
  for (const name in parts) if (!pictures.has(name)) pictures.set(name, parts[name]);
}

const nameOf = (address: string) => address.slice(address.lastIndexOf('/') + 1);
