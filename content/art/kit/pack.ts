/** Packs pictures into one texture with its PixiJS sheet, as WebP. */
// The package's main entry is not a module Node can read; its .mjs is.
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import { writeFile } from 'node:fs/promises';
import sharp from 'sharp';
import type { Part } from './parts.ts';
import { png } from './render.ts';

export async function pack(
  file: string,
  pics: Record<string, Part>,
  scale: number,
  quality = 84,
): Promise<{ bytes: number; w: number; h: number; n: number }> {
  const packer = new MaxRectsPacker(4096, 4096, 2, { smart: true, pot: false, square: false });
  const drawn = await Promise.all(
    Object.entries(pics).map(async ([name, p]) => {
      const input = await png(p, scale),
        { width, height } = await sharp(input).metadata();
      return { width: width!, height: height!, data: { name, input, p } };
    }),
  );
  packer.addArray(drawn as any[]);
  if (packer.bins.length !== 1) throw new Error(`${file}: too much for one texture`);
  const bin = packer.bins[0],
    frames: Record<string, unknown> = {};
  for (const r of bin.rects) {
    const { name, p } = r.data,
      [left, top, right, bottom] = p.slice ?? [];
    frames[name] = {
      frame: { x: r.x, y: r.y, w: r.width, h: r.height },
      sourceSize: { w: r.width, h: r.height },
      spriteSourceSize: { x: 0, y: 0, w: r.width, h: r.height },
      ...(p.slice && { borders: { left, top, right, bottom } }),
    };
  }
  const image = await sharp({
    create: { width: bin.width, height: bin.height, channels: 4, background: '#00000000' },
  })
    .composite(bin.rects.map((r: any) => ({ input: r.data.input, left: r.x, top: r.y })))
    .webp({ quality, alphaQuality: 78, smartSubsample: true, effort: 6 })
    .toBuffer();
  await writeFile(`${file}.webp`, image);
  await writeFile(
    `${file}.json`,
    JSON.stringify({
      frames,
      meta: {
        image: file.split('/').pop() + '.webp',
        scale: String(scale),
        size: { w: bin.width, h: bin.height },
      },
    }),
  );
  return { bytes: image.length, w: bin.width, h: bin.height, n: drawn.length };
}
