/** All that the first screen shows, for it opens before any other package has come. */
import { makeFigures } from '../../art/kit/figure.ts';
import { flowerIcon, type Flower } from '../../art/kit/icons/flowers.ts';
import { fill, linear, picture, puff, rect, shadow } from '../../art/kit/svg.ts';
import { SCENES } from '../../art/kit/scenes.ts';
import { inlay } from '../base/inlay.ts';
import { closet } from './closet.ts';

const { logo } = makeFigures();

/** They open one after the other while the game loads. */
const BLOOMS: Flower[] = ['rose', 'sunflower', 'hydrangea', 'sakura', 'daisy', 'lotus'];
const bloom = (kind: Flower) =>
  picture(84, 84, () =>
    shadow(0, 2, 2, '#3f6b52', 0.35, `<g transform="scale(.65)">${flowerIcon(kind)}</g>`),
  );

const words = (text: string, x: number, y: number, size: number, paint: string, edge = 0) =>
  `<text x="${x}" y="${y}" text-anchor="middle" font-family="ZCOOL KuaiLe" font-size="${size}" fill="${paint}" stroke="${paint}" stroke-width="${edge}" stroke-linejoin="round">${text}</text>`;

const ageMark = () =>
  picture(
    70,
    88,
    () =>
      puff(rect(4, 4, 62, 76, 12), '#7fc0ff') +
      fill(rect(9, 46, 52, 29, 7), linear(['#ffffff', '#eaf5ff'])) +
      words('8+', 35, 39, 34, '#ffffff', 1) +
      words('适龄提示', 35, 65, 12, '#2f6fb0'),
  );

const start = () =>
  picture(
    300,
    70,
    () =>
      words('点击屏幕开始', 150, 46, 36, '#c42d68', 10) +
      words('点击屏幕开始', 150, 46, 36, '#ffffff'),
  );

/** The terrace where she will stand. */
const layers = Object.values(SCENES.hub());
const terrace = picture(768, 1252, () => layers.map((layer) => inlay(layer, 0, 0)).join(''));

export const sheets = {
  terrace: { scale: 1, pictures: { terrace } },
  loading: {
    scale: 1.25,
    pictures: {
      logo,
      closet: closet(),
      ...Object.fromEntries(BLOOMS.map((kind, i) => [`bloom-${i + 1}`, bloom(kind)])),
      'age-8': ageMark(),
      start: start(),
    },
  },
};
