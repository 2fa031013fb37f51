/** What flies about in the weather of heroines. */
import { oval, petal, polar, range, rect } from '../../art/kit/svg.ts';

export type Motif = (x: number, y: number, r: number) => string;

export const flake: Motif = (x, y, r) =>
  range(3)
    .map((i) => `M${polar(x, y, r, i * 60)}L${polar(x, y, r, i * 60 + 180)}`)
    .join('');
export const flower: Motif = (x, y, r) =>
  range(5)
    .map((i) => petal(x, y, r, r * 0.4, i * 72 - 90, 0))
    .join('');
export const cloud: Motif = (x, y, r) =>
  oval(x - r, y, r * 0.7) + oval(x, y - r * 0.3, r) + oval(x + r, y, r * 0.7);
export const note: Motif = (x, y, r) =>
  oval(x, y + r * 0.6, r * 0.5, r * 0.4) + rect(x + r * 0.3, y - r, r * 0.2, r * 1.6);
