import type { Container, Sprite } from '../../engine/nodes.ts';
import { RenderTexture } from '../../engine/RenderTexture.ts';
import { Base64 } from '../Base64.ts';
import { ResLoader } from '../ResLoader.ts';
import { compressArr, decompressArr } from './zip.ts';

/** A painted picture as a text for the save record. Its size is not in it. */
export function encodeRenderTexture(picture: RenderTexture) {
  return Base64.encodeArrayBuffer(compressArr(picture.read()).buffer);
}

/** @public */
export const encodeTexture = (picture: RenderTexture) => encodeRenderTexture(picture);

/** Paints it again. Nothing if the text is damaged, or of a picture of another size. */
export function decodeTexture(text: string, width = 576, height = 1024) {
  const pixels = decompressArr(Base64.decodeToUnit8Array(text));
  if (pixels?.length !== width * height * 4) return undefined;
  const picture = new RenderTexture(width, height);
  picture.write(pixels);
  return picture;
}

/** Turns red, green, blue and alpha of all pixels upside down. */
export function reverseBitmap(pixels: Uint8Array, width: number, height: number) {
  const reversed = new Uint8Array(pixels.length);
  for (let row = 0; row < height; row++) {
    const start = row * width * 4;
    reversed.set(pixels.subarray(start, start + width * 4), (height - 1 - row) * width * 4);
  }
  return reversed;
}

/** Red, green, blue and alpha of a part of a picture, row by row. */
export function getTexturePixels(
  picture: RenderTexture,
  x: number,
  y: number,
  width: number,
  height: number,
) {
  const [left, top, columns, rows] = [x, y, width, height].map(Math.trunc);
  const pixels = picture.read();
  const part = new Uint8Array(columns * rows * 4);
  for (let row = 0; row < rows; row++) {
    const start = ((top + row) * picture.width + left) * 4;
    part.set(pixels.subarray(start, start + columns * 4), row * columns * 4);
  }
  return part;
}

/** A part of a picture as one of its own. @public */
export function getTex2dFromTex2d(
  picture: RenderTexture,
  x: number,
  y: number,
  width: number,
  height: number,
) {
  const part = new RenderTexture(Math.trunc(width), Math.trunc(height));
  part.write(getTexturePixels(picture, x, y, width, height));
  return part;
}

/** Draws a node into a picture, with its upper left corner at a whole pixel. */
export function drawToRtx(node: Container, x: number, y: number, picture: RenderTexture) {
  picture.paint(node, false, { x: Math.trunc(x), y: Math.trunc(y) });
}

/** Shows a picture in the size that the sprite has, or in its own. @public */
export function loadImg(sprite: Sprite, path: string, isOwnSize = false, callback?: () => void) {
  ResLoader.loadImage(path, (texture) => {
    if (!texture || sprite.destroyed) return;
    const { width, height } = sprite;
    sprite.texture = texture;
    if (isOwnSize) sprite.scale.set(1);
    else sprite.setSize(width, height);
    callback?.();
  });
}
