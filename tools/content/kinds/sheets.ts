import { packParts } from '../../../content/art/kit/pack.ts';
import type { Part } from '../../../content/art/kit/parts.ts';
import { goods, type Kind } from '../Kind.ts';

/** Pictures of a UI package, on one sheet or several. */
export interface PicturesModule {
  sheets: Record<string, { scale: number; pictures: Record<string, Part> }>;
}

export const offer: Kind<PicturesModule> = ({ sheets }) =>
  goods('sheets', sheets, ({ scale, pictures }, name) => packParts(name, pictures, scale));
