import { renderAsync } from '@resvg/resvg-js';
import { createRequire } from 'node:module';
import type { Picture } from './svg.ts';

const find = createRequire(import.meta.url).resolve;
export const FONTS = {
  play: find('@expo-google-fonts/zcool-kuaile/400Regular/ZCOOLKuaiLe_400Regular.ttf'),
  read: find('@expo-google-fonts/noto-sans-sc/600SemiBold/NotoSansSC_600SemiBold.ttf'),
  number: find('@expo-google-fonts/fredoka/600SemiBold/Fredoka_600SemiBold.ttf'),
};

/** Rasterises a picture; `scale` is pixels per design unit. */
export async function png(p: Picture, scale = 1): Promise<Buffer> {
  const out = await renderAsync(p.svg, {
    fitTo: { mode: 'width', value: Math.round(p.w * scale) },
    font: {
      loadSystemFonts: false,
      fontFiles: p.svg.includes('<text') ? [FONTS.play, FONTS.read] : [],
    },
  });
  return out.asPng();
}
