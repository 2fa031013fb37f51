import { CanvasTexture, LinearMipmapLinearFilter, NoColorSpace } from 'three';
import type { Brush } from './brush.ts';
import { FRAMES, PICTURES, type Picture } from './pictures.ts';

const CELL = 128;
const COLUMNS = 8;
const ROWS = 4;
const names = Object.keys(PICTURES) as Picture[];

/** First cell and number of frames of each picture. */
export const cells = {} as Record<Picture, { first: number; frames: number }>;
let next = 0;
for (const name of names) {
  const frames = FRAMES[name] ?? 1;
  cells[name] = { first: next, frames };
  next += frames;
}

let texture: CanvasTexture | undefined;

/** All pictures of all effects on one texture, drawn when the first effect is played. */
export function atlas(): CanvasTexture {
  return (texture ??= makeAtlas());
}

function makeAtlas() {
  const size = { width: COLUMNS * CELL, height: ROWS * CELL };
  const canvas = Object.assign(document.createElement('canvas'), size);
  // The graphics card would first have to learn how to draw them.
  const brush = canvas.getContext('2d', { willReadFrequently: true });
  // A phone without room for one more canvas shows no particles, and the game goes on.
  if (brush) for (const name of names) draw(brush, name);
  const made = new CanvasTexture(canvas);
  made.flipY = false;
  made.premultiplyAlpha = true;
  made.colorSpace = NoColorSpace;
  made.minFilter = LinearMipmapLinearFilter;
  return made;
}

function draw(brush: Brush, name: Picture) {
  const { first, frames } = cells[name];
  for (let i = 0; i < frames; i++) {
    const cell = first + i;
    brush.save();
    brush.translate(((cell % COLUMNS) + 0.5) * CELL, (Math.floor(cell / COLUMNS) + 0.5) * CELL);
    PICTURES[name](brush, frames > 1 ? i / (frames - 1) : 0);
    brush.restore();
  }
}
