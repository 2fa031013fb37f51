/** Pictures of the tailor's shop. Its sign is a white stitch. */
import { deep } from '../../art/kit/color.ts';
import { THINGS } from '../../art/kit/icons/things.ts';
import { fill, glint, linear, oval, picture, puff, rect } from '../../art/kit/svg.ts';
import { lifted } from '../base/lifted.ts';
import { placed } from '../base/placed.ts';
import { satinCard } from '../base/satinCard.ts';
import { titleArt } from '../base/titleArt.ts';
import { written } from '../base/written.ts';
import { makeCustomers } from './customers.ts';
import { makeMaterials } from './materials.ts';
import { makeShop } from './shop.ts';

const HONEY = '#ffbe3f';
const stitched = (d: string, paint: string, width = 3) =>
  `<path d="${d}" fill="none" stroke="${paint}" stroke-width="${width}" stroke-dasharray="9 7" stroke-linecap="round"/>`;

const card = () =>
  satinCard(HONEY, {
    corner: 28,
    paper: ['#fffefa', '#fff4dd'],
    ornament: (size) =>
      placed(THINGS.needle(), 23, 22, 36, -18) + fill(glint(size - 21, size - 31, 7), '#ffffff'),
  });

/** A felt cloud in which a wish appears. */
const wish = () =>
  picture(250, 270, () => {
    const cloud =
      'M62 214Q14 214 16 166Q-2 120 38 98Q38 40 98 40Q128 4 172 30Q226 34 224 92Q252 126 230 164Q226 216 172 212Q118 236 62 214z';
    return (
      lifted(
        4,
        puff(cloud, '#fffaf2', { rim: deep(HONEY, 0.2), k: 1.3 }) +
          puff(oval(54, 238, 14, 11), '#fffaf2', { rim: deep(HONEY, 0.2) }) +
          puff(oval(30, 256, 8, 7), '#fffaf2', { rim: deep(HONEY, 0.2) }),
      ) + `<g transform="translate(12 12) scale(.9)">${stitched(cloud, '#ffcf7a', 3.4)}</g>`
    );
  });

const ribbonTag = () =>
  picture(
    130,
    44,
    () =>
      lifted(
        2,
        puff(rect(8, 6, 114, 28, 9), '#ff7fa3', { k: 0.8 }) +
          stitched(rect(13, 11, 104, 18, 5), '#ffffff', 1.8),
      ) + written('谢礼', 65, 27, 19, '#ffffff', [3, '#c42d68']),
  );

const title = (words: string) =>
  titleArt(words, '#f09a1c', {
    size: 58,
    ornament: (w, h) =>
      placed(THINGS.scissors(), w - 40, h - 46, 58, 24) +
      placed(THINGS.needle(), 38, h - 42, 54, -16),
  });

/** Where a finger holds the spray gun. */
const grip = () =>
  picture(
    150,
    150,
    () =>
      fill(
        oval(75, 75, 68),
        linear([
          [0, '#ffffff', 0.7],
          [1, '#ffe6ee', 0.5],
        ]),
      ) + stitched(oval(75, 75, 66), '#ff86ad', 4),
  );

export const sheets = {
  tailor: {
    scale: 1.25,
    pictures: {
      'tailor-card': card(),
      'tailor-wish': wish(),
      'tailor-prize': ribbonTag(),
      'tailor-grip': grip(),
      'tailor-title': title('裁缝铺'),
      'tailor-done': title('做好啦！'),
    },
  },
  materials: { scale: 1, pictures: makeMaterials() },
  customers: { scale: 0.85, pictures: makeCustomers() },
  tailorShop: { scale: 0.8, pictures: makeShop() },
};
