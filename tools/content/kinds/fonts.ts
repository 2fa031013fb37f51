import { readFileSync } from 'node:fs';
import { FONTS } from '../../../content/art/kit/render.ts';
import { goods, type Kind } from '../Kind.ts';
import { cutFont } from '../cutFont.ts';
import type * as letters from '../letters.ts';

/** The families as styles name them. */
const FAMILIES = { LookPlay: FONTS.play, LookRead: FONTS.read, LookNumber: FONTS.number };

export const offer: Kind<typeof letters> = ({ lettersInUse }) => {
  const cut = (file: string, targetFormat: 'woff2' | 'truetype') =>
    cutFont(readFileSync(file), lettersInUse(), targetFormat);
  return {
    ...goods('fonts', FAMILIES, async (file) => ({ woff2: await cut(file, 'woff2') })),
    // Hosts know one font, and only this format.
    'ui/font/font': async () => ({ ttf: await cut(FONTS.play, 'truetype') }),
  };
};
