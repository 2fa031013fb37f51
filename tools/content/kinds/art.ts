import sharp, { type Sharp } from 'sharp';
import type * as art from '../../../content/art/index.ts';
import { png } from '../../../content/art/kit/render.ts';
import type { Picture } from '../../../content/art/kit/svg.ts';
import { goods, type Kind } from '../Kind.ts';

/** Large pictures that are only looked at. Others may be masks, where each point counts. */
const SCENIC = /^(bouquet\/|dancers\/|rays$)/;

/** Pictures that the game loads one by one, each by its path. */
export const offer: Kind<typeof art> = ({ art, bouquetLayouts, bouquetPlaces, bouquetShadows }) => {
  const files = Object.entries(art).map(([path, picture]): [string, [string, Picture]] => {
    const [, name, ending] = /(.*)\.(\w+)$/.exec(path) ?? [];
    return [name, [ending, picture]];
  });
  return {
    ...goods('', files, async ([ending, picture], name) => ({
      [ending]: await encode(sharp(await png(picture)), name, ending).toBuffer(),
    })),
    'cfg/fpart_pos': () => ({ json: JSON.stringify(bouquetPlaces) }),
    'cfg/fpart_part_layout': () => ({ txt: JSON.stringify(bouquetLayouts) }),
    'cfg/fpart_part_shadow': () => ({ json: JSON.stringify(bouquetShadows) }),
  };
};

function encode(image: Sharp, name: string, ending: string) {
  // The game asks for a .png here, and draws whatever picture is inside.
  if (SCENIC.test(name)) return image.webp({ quality: 86, alphaQuality: 90 });
  if (ending === 'jpg') return image.flatten().jpeg({ quality: 82 });
  return image.png({ palette: true, quality: 92, effort: 8 });
}
