/** The drawn garden of the look kit as a backdrop, and where its eight plots are. */
import { CanvasTexture, SRGBColorSpace, Vector3 } from 'three';
import { gardenBeds, plot, skyBack, skyClouds } from '../../../content/art/kit/scenes.ts';
import { DAY, STAGE } from '../../../content/art/kit/tokens.ts';
import type { Picture } from '../../../content/art/kit/svg.ts';

/** Size of the drawn stage in the 3D world: pixels to the metre. */
export const SCALE = 230;

const SPOTS = Array.from({ length: 8 }, (_, i) => {
  const row = Math.floor(i / 2);
  return {
    x: 288 + (i % 2 ? 1 : -1) * (128 + row * 6),
    y: 436 + row * 146,
    size: 0.9 + row * 0.05,
  };
});

/** Plots as places in front of a camera that looks at the middle of the stage. */
export const PLOTS = SPOTS.map(({ x, y, size }, i) => ({
  at: new Vector3((x - STAGE.w / 2) / SCALE, (STAGE.h / 2 - y) / SCALE, Math.floor(i / 2) * 0.8),
  size,
}));

export async function drawGarden(): Promise<CanvasTexture> {
  const canvas = document.createElement('canvas');
  [canvas.width, canvas.height] = [STAGE.w, STAGE.h];
  const g = canvas.getContext('2d');
  const put = async (picture: Picture, x: number, y: number, width: number) => {
    const image = new Image();
    image.src = `data:image/svg+xml,${encodeURIComponent(picture.svg)}`;
    await image.decode();
    const height = (width * picture.h) / picture.w;
    g?.drawImage(image, x - width / 2, y - height / 2, width, height);
  };
  for (const layer of [skyBack(DAY), skyClouds(DAY), gardenBeds()]) {
    await put(layer, STAGE.w / 2, STAGE.h / 2, STAGE.maxW);
  }
  for (const { x, y, size } of SPOTS) await put(plot('ready'), x, y, 218 * size);
  const texture = new CanvasTexture(canvas);
  texture.colorSpace = SRGBColorSpace;
  return texture;
}
