import { packParts } from '../../../content/art/kit/pack.ts';
import type { Part } from '../../../content/art/kit/parts/part.ts';
import { goods, type Kind } from '../Kind.ts';

/** Pictures of a UI package, on one sheet or several. */
export interface PicturesModule {
  sheets: Record<string, { scale: number; pictures: Record<string, Part> }>;
}

export const offer: Kind<PicturesModule> = ({ sheets }, file) => {
  const [, , home] = file.split('/');
  const named = Object.entries(sheets).map(
    ([sheet, drawn]) => [`${home}-${sheet}`, drawn] as const,
  );
  return goods('sheets', Object.fromEntries(named), ({ scale, pictures }, name) =>
    packParts(name, pictures, scale),
  );
};
