/** Flowers and seeds in all their kinds, and the wheel of the seed dialog. */
import { FLOWER_KINDS, flowerIcon } from '../../art/kit/icons/flowers.ts';
import { makeIcons, object } from '../../art/kit/icons/index.ts';
import {
  clip,
  fill,
  linear,
  line,
  oval,
  pearl,
  picture,
  polar,
  puff,
  radial,
  range,
  shine,
} from '../../art/kit/svg.ts';
import { makeGardenParts, makeScenes } from './scenes.ts';

const flowers = Object.entries(makeIcons()).filter(([name]) => /^(flower|seed)-/.test(name));

/** Flowers as they look from level 2 on. */
const richFlowers = FLOWER_KINDS.flatMap((kind) =>
  [2, 3, 4, 5].map((level) => [`flower-${kind}-${level}`, object(() => flowerIcon(kind, level))]),
);

/** Six sectors around the middle, the first one on top. */
const wheel = () =>
  picture(300, 300, () => {
    const rim = oval(150, 148, 138);
    const sector = (i: number) => {
      const [a, b] = [polar(150, 148, 170, i * 60 - 120), polar(150, 148, 170, i * 60 - 60)];
      const paint = i ? ['#fff3f0', '#ffd9e4', '#fff8e2'][i % 3] : '#ffe08a';
      return fill(`M150 148L${a}L${b}z`, paint) + line(`M150 148L${a}`, '#ffb3c8', 2.5);
    };
    return (
      puff(rim, '#ff86a8', { k: 1.4, edge: 3 }) +
      clip(oval(150, 148, 120), range(6).map(sector).join('')) +
      line(oval(150, 148, 120), '#fff', 3.4) +
      range(12)
        .map((i) => pearl(...polar(150, 148, 129, i * 30 + 15), 5))
        .join('')
    );
  });

/** Turns around its round end, which is the middle of the picture. */
const hand = () =>
  picture(
    40,
    180,
    () =>
      puff('M20 4L32 40Q30 74 26 92H14Q10 74 8 40z', '#ffc23d', { rim: '#b8600a' }) +
      shine(16, 44, 3, 18, 3) +
      fill(oval(20, 90, 15), radial(['#fff8da', '#ffb930'])) +
      line(oval(20, 90, 15), '#b8600a', 2.4),
  );

/** A leaf-shaped medal for each level, from green to gold. */
const level = (c: string) =>
  picture(
    44,
    44,
    () =>
      puff(
        range(5)
          .map((i) => oval(...polar(22, 21, 10, i * 72 - 90), 8.5))
          .join(''),
        c,
      ) + fill(oval(22, 21, 9), linear(['#fffdf4', '#ffeec9'])),
  );

export const sheets = {
  garden: {
    scale: 1,
    pictures: {
      ...Object.fromEntries(flowers),
      ...makeGardenParts(),
      wheel: wheel(),
      'wheel-hand': hand(),
    },
  },
  richFlowers: { scale: 1, pictures: Object.fromEntries(richFlowers) },
  gardenScenes: { scale: 1, pictures: makeScenes() },
  levels: {
    scale: 1.5,
    pictures: Object.fromEntries(
      ['#8fd6a6', '#7fc0ff', '#b79bff', '#ff8fb8', '#ffbf3d'].map((c, i) => [
        `level-${i + 1}`,
        level(c),
      ]),
    ),
  },
};
