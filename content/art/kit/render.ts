import { renderAsync } from '@resvg/resvg-js';
import { createRequire } from 'node:module';
import sharp from 'sharp';
import { hungPhotos } from './hungPhotos.ts';
import type { Picture } from './svg.ts';

const find = createRequire(import.meta.url).resolve;
export const FONTS = {
  play: find('@expo-google-fonts/zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf'),
  read: find('@expo-google-fonts/noto-sans-sc/600SemiBold/NotoSansSC_600SemiBold.ttf'),
  number: find('@expo-google-fonts/fredoka/600SemiBold/Fredoka_600SemiBold.ttf'),
};

/** Rasterises a picture; `scale` is pixels per design unit. */
export async function png(p: Picture, scale = 1): Promise<Buffer> {
  const out = await renderAsync(await hang(p.svg, scale), {
    fitTo: { mode: 'width', value: Math.round(p.w * scale) },
    font: {
      loadSystemFonts: false,
      fontFiles: p.svg.includes('<text') ? [FONTS.play, FONTS.read] : [],
    },
  });
  return out.asPng();
}

/** Photos are shrunk to their size in the picture, for the finest lines would break otherwise. */
async function hang(svg: string, scale: number) {
  const photos = [...svg.matchAll(/<image width="([\d.]+)"[^>]* href="(res\/[^"]+)"/g)];
  const hung = await Promise.all(
    photos.map(async ([tag, width, file]) => {
      hungPhotos.add(file);
      const small = sharp(file).resize(Math.round(Number(width) * scale * 2));
      const data = (await small.png({ compressionLevel: 1 }).toBuffer()).toString('base64');
      return [tag, tag.replace(file, `data:image/png;base64,${data}`)];
    }),
  );
  return hung.reduce((all, [tag, full]) => all.replace(tag, full), svg);
}
