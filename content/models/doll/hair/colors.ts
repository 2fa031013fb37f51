// Hair colours: deep at the roots, light at the tips.

import { FAIRY_HAIR } from '../../../art/fairyHair.ts';
import { deep, lit } from '../../../art/kit/color.ts';
import { spectrum } from '../base/rainbow.ts';
import type { HairColors } from './wig.ts';

const shade = (root: string, main: string, tip: string): HairColors => ({ root, main, tip });

export const NATURAL = {
  ink: shade('#2e2745', '#453a63', '#7c6c9e'),
  cocoa: shade('#5b3a38', '#7d544c', '#b98a72'),
  chestnut: shade('#8a4b36', '#b06a48', '#e2a676'),
  copper: shade('#c25a34', '#e8834a', '#ffc386'),
  honey: shade('#dba353', '#f7cd7e', '#fff0c4'),
  ash: shade('#8d8398', '#b3aabb', '#e3dce6'),
};

export const FAIRY = {
  rose: shade('#e66f92', '#ff9db8', '#ffdcd6'),
  lilac: shade('#7a5bc0', '#a585e6', '#f0c3f5'),
  // A greener tip would turn grey in the rosy shade.
  sea: shade('#1f7f9f', '#41b6c4', '#6ce4e2'),
  frost: shade('#8fa6dc', '#bcd0f6', '#f4faff'),
  mint: shade('#58b59a', '#8fdcbd', '#e3fbd6'),
  storm: shade('#3f5a80', '#688fbb', '#cfe4f5'),
  sunset: shade('#f07a7a', '#ffa487', '#ffe39a'),
  silver: shade('#9a9ec6', '#cfd3f0', '#ffffff'),
  seven: { ...shade('#e9c9e6', '#f7dff2', '#ffffff'), streak: spectrum },
};

/** As a fairy has it on her portraits. */
export function dyed(fairy: keyof typeof FAIRY_HAIR) {
  const main = FAIRY_HAIR[fairy];
  return shade(deep(main, 0.22), main, lit(main, 0.6));
}
