/** Packs pictures into one texture, with the table by which PixiJS finds them there. */
// The package's main entry is not a module Node can read; its .mjs is.
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import sharp from 'sharp';
import type { Part, Slice } from './parts/part.ts';
import { png } from './render.ts';

/** A picture as it was drawn, and the borders that keep their shape when it is stretched. */
export interface Drawn {
  width: number;
  height: number;
  image: Buffer;
  slice?: Slice;
}

/** Stage pixels from which on a picture fills the screen. */
const PAGE = 800;
/** Pixels of a sheet for each of its sketch. */
const GRAIN = 128;

/** Draws them first; `scale` is pixels per stage pixel. */
export async function packParts(name: string, parts: Record<string, Part>, scale: number) {
  const drawn = Object.entries(parts).map(async ([id, part]): Promise<[string, Drawn]> => {
    const image = await png(part, scale);
    const { width, height } = await sharp(image).metadata();
    return [id, { width, height, image, slice: part.slice }];
  });
  return pack(name, Object.fromEntries(await Promise.all(drawn)), scale);
}

async function pack(name: string, pictures: Record<string, Drawn>, scale: number) {
  const packer = new MaxRectsPacker(4096, 4096, 2, { smart: true, pot: false, square: false });
  for (const [name, { width, height }] of Object.entries(pictures)) packer.add(width, height, name);
  const [{ width, height, rects }, another] = packer.bins;
  if (another) throw new Error(`sheet ${name}: too much for one texture`);

  const frames = rects.map(({ x, y, width: w, height: h, data }) => {
    const { slice } = pictures[data];
    const [left, top, right, bottom] = slice ?? [];
    return [
      data,
      { frame: { x, y, w, h }, ...(slice && { borders: { left, top, right, bottom } }) },
    ];
  });
  const lay = (all: typeof rects) => {
    const layers = all.map(({ x, y, data }) => ({ input: pictures[data].image, left: x, top: y }));
    const empty = { width, height, channels: 4, background: '#00000000' } as const;
    return sharp({ create: empty }).composite(layers);
  };
  const pages = rects.filter((rect) => rect.height > PAGE * scale);
  const meta = {
    image: `${name}.webp`,
    scale: String(scale),
    size: { w: width, h: height },
    sketch: pages.length ? await sketch(await lay(pages).png().toBuffer()) : undefined,
  };
  return {
    json: JSON.stringify({ frames: Object.fromEntries(frames), meta }),
    webp: await lay(rects)
      .webp({ quality: 76, alphaQuality: 62, smartSubsample: true, effort: 6 })
      .toBuffer(),
  };
}

/** A few pixels with the colours of a sheet, which one sees until it has come. */
async function sketch(sheet: Buffer) {
  const { width, height } = await sharp(sheet).metadata();
  const [w, h] = [width, height].map((size) => Math.ceil(size / GRAIN));
  const pixels = await sharp(sheet).resize(w, h, { fit: 'fill' }).ensureAlpha().raw().toBuffer();
  return { w, h, pixels: [...pixels] };
}
