// One hairstyle, many colours: a row of the table is a wig.

import type { Recipes } from '../recipe.ts';
import { type HairColors, Wig } from './wig.ts';

export type Style = (w: Wig) => void;

export const salon = (table: Record<string, [Style, HairColors]>): Recipes =>
  Object.fromEntries(
    Object.entries(table).map(([id, [style, colors]]) => [
      id,
      ({ skeleton }) => {
        const w = new Wig(skeleton, colors);
        style(w);
        w.cap();
        return w.part(id);
      },
    ]),
  );
