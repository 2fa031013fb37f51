import sharp from 'sharp';
import type * as art from '../../../content/art/index.ts';
import { png } from '../../../content/art/kit/render.ts';
import type { Picture } from '../../../content/art/kit/svg.ts';
import { goods, type Kind } from '../Kind.ts';

/** Pictures that the game loads one by one, each by its path. */
export const offer: Kind<typeof art> = ({ art, bouquetPlaces }) => {
  const files = Object.entries(art).map(([path, picture]): [string, [string, Picture]] => {
    const [, name, ending] = /(.*)\.(\w+)$/.exec(path) ?? [];
    return [name, [ending, picture]];
  });
  return {
    ...goods('', files, async ([ending, picture]) => {
      const image = sharp(await png(picture));
      const written =
        ending === 'jpg'
          ? image.flatten().jpeg({ quality: 82 })
          : image.png({ palette: true, quality: 92, effort: 8 });
      return { [ending]: await written.toBuffer() };
    }),
    'cfg/fpart_pos': () => ({ json: JSON.stringify(bouquetPlaces) }),
  };
};
