import { existsSync } from 'node:fs';
import type { SpritesheetData } from 'pixi.js';
import { packParts } from '../../content/art/kit/pack.ts';
import type { Part } from '../../content/art/kit/parts/part.ts';
import type { PicturesModule } from '../content/kinds/sheets.ts';

export interface Sheet {
  table: SpritesheetData;
  image: Buffer;
}

/** Small sheets with nothing but the named pictures of some packages, one for each scale. */
export async function firstSheets(packages: string[], names: string[]): Promise<Sheet[]> {
  const scales = new Map<number, Record<string, Part>>();
  // The tools of developers have no pictures of their own.
  const drawn = packages.filter((name) => existsSync(`content/ui/${name}/pictures.ts`));
  for (const name of drawn) {
    const { sheets }: PicturesModule = await import(`../../content/ui/${name}/pictures.ts`);
    for (const { scale, pictures } of Object.values(sheets)) {
      const wanted = Object.entries(pictures).filter(([picture]) => names.includes(picture));
      if (wanted.length) scales.set(scale, { ...scales.get(scale), ...Object.fromEntries(wanted) });
    }
  }
  const sheets = [...scales].map(async ([scale, pictures], i) => {
    const { json, webp } = await packParts(`first${i + 1}`, pictures, scale);
    return { table: JSON.parse(json) as SpritesheetData, image: webp };
  });
  return Promise.all(sheets);
}
