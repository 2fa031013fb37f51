import { readFileSync } from 'node:fs';
import type { SpritesheetData } from 'pixi.js';
import sharp from 'sharp';
import { SIZE } from './portraits/size.ts';
import type { Workshop } from './Workshop.ts';

/** Room between two pictures. */
const GAP = 2;
const NAME = 'part-';

/** Where the game finds the pictures of clothes: dresses are on a sheet with dresses, in rows. */
export function wardrobeTables(): SpritesheetData[] {
  const rows: { icon: string }[] = JSON.parse(readFileSync('content/tables/part_db.json', 'utf8'));
  const slots = new Map<string, string[]>();
  for (const icon of new Set(rows.map(({ icon }) => icon))) {
    const [slot] = icon.replace(NAME, '').split('_');
    slots.set(slot, [...(slots.get(slot) ?? []), icon]);
  }
  return [...slots].map(([slot, icons]) => {
    const columns = Math.ceil(Math.sqrt(icons.length));
    const step = SIZE + GAP;
    const frames = icons.map((icon, i) => {
      const [x, y] = [(i % columns) * step, Math.floor(i / columns) * step];
      return [icon, { frame: { x, y, w: SIZE, h: SIZE } }];
    });
    const size = { w: columns * step, h: Math.ceil(icons.length / columns) * step };
    const meta = { image: `wardrobe-${slot}.webp`, scale: '1.5', size };
    return { frames: Object.fromEntries(frames), meta };
  });
}

/** Puts such a sheet together. Each model has its own picture beside it. */
export async function wardrobeSheet({ frames, meta }: SpritesheetData, workshop: Workshop) {
  const places = Object.entries(frames).map(async ([icon, { frame }]) => {
    const model = `models/${icon.replace(NAME, '')}`;
    const fault = await workshop.want(model);
    return fault ? [] : { input: `res/${model}.webp`, left: frame.x, top: frame.y };
  });
  const { w: width = 1, h: height = 1 } = meta.size ?? {};
  return sharp({ create: { width, height, channels: 4, background: '#00000000' } })
    .composite((await Promise.all(places)).flat())
    .webp({ quality: 76, alphaQuality: 60, effort: 6 })
    .toBuffer();
}
