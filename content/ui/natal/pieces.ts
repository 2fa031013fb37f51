/** Portraits of those who are found piece by piece. */
import { clip, line, moved, picture, rect, type Picture } from '../../art/kit/svg.ts';
import { drawFairyAt } from '../main/fairies.ts';
import { drawHeroine } from '../main/heroines.ts';

const SIZE = 170;
const WIDTH = SIZE * 2;

const heroine = (name: string) => (height: number) =>
  drawHeroine(name, WIDTH, height, WIDTH / 2, height / 2 + 58, 1.7);
const fairy = (name: string) => (height: number) =>
  drawFairyAt(name, WIDTH, height, WIDTH / 2, height / 2 + 72, 1.5);

/** By the names of their pieces, which lie in rows of two. */
const PORTRAITS: Record<string, { rows: number; draw: (height: number) => string }> = {
  'piece-role6': { rows: 2, draw: heroine('candy') },
  'piece-role7': { rows: 2, draw: heroine('moon') },
  'piece-role8': { rows: 2, draw: heroine('sky') },
  'piece-role12': { rows: 2, draw: heroine('snow') },
  'piece-prefect': { rows: 3, draw: heroine('school') },
  'piece-dream': { rows: 3, draw: heroine('bloom') },
  'piece-fairy21': { rows: 2, draw: fairy('clover') },
  'piece-fairy22': { rows: 2, draw: fairy('snowlotus') },
  'piece-fairy23': { rows: 2, draw: fairy('peony') },
  'piece-fairy24': { rows: 2, draw: fairy('nightqueen') },
  'piece-fairy25': { rows: 2, draw: fairy('nameless') },
};

export function makePieces() {
  const pieces: Record<string, Picture> = {};
  for (const [name, { rows, draw }] of Object.entries(PORTRAITS)) {
    const height = SIZE * rows;
    const edge = rect(3, 3, SIZE - 6, SIZE - 6, 18);
    for (let i = 0; i < rows * 2; i++) {
      const [x, y] = [-(i % 2) * SIZE, -Math.floor(i / 2) * SIZE];
      pieces[`${name}-${i + 1}`] = picture(
        SIZE,
        SIZE,
        () => clip(edge, moved(x, y, draw(height))) + line(edge, '#ffffff', 5),
      );
    }
  }
  return pieces;
}
