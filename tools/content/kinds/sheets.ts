import { draw, pack } from '../../../content/art/kit/pack.ts';
import type { Part } from '../../../content/art/kit/parts.ts';
import { goods, type Kind } from '../Kind.ts';

/** Pictures of a UI package; `scale` is pixels per stage pixel. */
type Sheets = Record<string, { scale: number; pictures: Record<string, Part> }>;

export const offer: Kind<{ sheets: Sheets }> = ({ sheets }) =>
  goods('sheets', sheets, async ({ scale, pictures }, name) => {
    const drawn = Object.entries(pictures).map(async ([id, part]) => [id, await draw(part, scale)]);
    return pack(name, Object.fromEntries(await Promise.all(drawn)), scale);
  });
