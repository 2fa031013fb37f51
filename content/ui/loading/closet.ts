import { CLOTHES } from '../../art/kit/icons/clothes.ts';
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import {
  clip,
  fill,
  glint,
  heart,
  line,
  linear,
  mirrored,
  picture,
  puff,
  radial,
  rect,
} from '../../art/kit/svg.ts';
import { placed } from '../base/placed.ts';

const WOOD = '#ffb4cb';
const GOLD = '#ffcf5c';

const arch = (inset: number) =>
  `M${78 + inset} ${408 - inset}V170Q${78 + inset} ${58 + inset} 200 ${58 + inset}Q${322 - inset} ${58 + inset} ${322 - inset} 170V${408 - inset}z`;

/** Half of what stands open to both sides. */
const door = () =>
  puff('M80 170Q78 104 96 92L22 122Q14 150 14 186V420L80 400z', WOOD, { k: 1.6 }) +
  puff('M66 178Q66 138 74 124L34 142Q29 160 29 188V300L66 290z', '#e3f4ff', { k: 0.9 }) +
  line('M38 200L58 168M38 232L58 200', '#ffffff', 5, 0.8) +
  puff('M66 308V382L29 392V318z', '#ffc9da', { k: 0.8 }) +
  fill(heart(48, 350, 11), '#ff7aa2');

/** The wardrobe that the game is named after, with flowers for a crown. */
export const closet = () =>
  picture(
    400,
    450,
    () =>
      fill(
        'M40 418Q200 452 360 418Q360 444 200 446Q40 444 40 418z',
        radial([
          [0, '#a05a86', 0.35],
          [1, '#a05a86', 0],
        ]),
      ) +
      puff(rect(92, 398, 36, 28, 8), '#f08fb0') +
      puff(rect(272, 398, 36, 28, 8), '#f08fb0') +
      puff(arch(0), WOOD, { k: 2 }) +
      puff(arch(20), '#a98be0', { k: 1.2, rim: '#d9679a' }) +
      clip(
        arch(22),
        fill(rect(90, 70, 220, 330), linear(['#7a5fc0', '#b79cf0', '#f3bfe4'])) +
          fill('M200 60L120 400H280z', linear(['#ffffff', '#ffe9a8']), 0.22) +
          line('M96 146H304', GOLD, 8) +
          line('M96 144H304', '#fff3c4', 2.5),
      ) +
      placed(CLOTHES.gown('#7f8cf5', GOLD), 149, 193, 118) +
      placed(CLOTHES.gown('#74d6c0', '#fff2b8'), 251, 193, 118) +
      placed(CLOTHES.gown('#ff8fb5', '#ffd970'), 200, 210, 164) +
      puff(rect(102, 330, 196, 58, 14), '#ffc9da', { k: 1.2 }) +
      puff(heart(200, 358, 17), GOLD, { k: 0.6 }) +
      door() +
      mirrored(200, door()) +
      leaf(150, 78, 44, -160) +
      leaf(250, 78, 44, -20) +
      leaf(176, 62, 36, -125) +
      leaf(224, 62, 36, -55) +
      bloom('daisy', 152, 76, 20) +
      bloom('sakura', 248, 76, 20) +
      bloom('hydrangea', 122, 100, 15) +
      bloom('hydrangea', 278, 100, 15) +
      bloom('rose', 200, 56, 34) +
      [
        [60, 70, 13],
        [340, 84, 10],
        [30, 250, 8],
        [372, 230, 12],
        [212, 176, 8],
      ]
        .map(([x, y, r]) => fill(glint(x, y, r), '#ffffff'))
        .join(''),
  );
