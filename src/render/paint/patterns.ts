import { Sprite } from 'pixi.js';
import {
  DataTexture,
  LinearFilter,
  LinearMipmapLinearFilter,
  RepeatWrapping,
  type Texture,
} from 'three';
import { ResLoader } from '../../core/ResLoader.ts';
import { RenderTexture } from '../../engine/RenderTexture.ts';

const known = new Map<string, Texture>();

/** A texture for cloth out of what a canvas holds. It repeats in both directions. */
export function patternOf(pixels: Uint8Array, width: number, height: number): Texture {
  const texture = new DataTexture(pixels, width, height);
  texture.wrapS = texture.wrapT = RepeatWrapping;
  texture.magFilter = LinearFilter;
  texture.minFilter = LinearMipmapLinearFilter;
  texture.generateMipmaps = true;
  texture.needsUpdate = true;
  return texture;
}

/** A print as cloth wants it: with colours that are weighted by their alpha, as canvases have them. */
export function loadPrint(image: string, done: (print: Texture) => void) {
  const print = known.get(image);
  if (print) return done(print);
  ResLoader.loadImage(image, (texture) => {
    if (!texture) return;
    const { width, height } = texture;
    const canvas = new RenderTexture(width, height);
    const sprite = new Sprite(texture);
    canvas.paint(sprite);
    const pattern = known.get(image) ?? patternOf(canvas.read(), width, height);
    known.set(image, pattern);
    canvas.destroy();
    sprite.destroy();
    done(pattern);
  });
}
