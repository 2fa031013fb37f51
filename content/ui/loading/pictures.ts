/** All that the first screen shows, for it opens before any other package has come. */
import { flowerIcon, leaf, type Flower } from '../../art/kit/icons/flowers.ts';
import { SCENES } from '../../art/kit/scenes.ts';
import { cloud } from '../../art/kit/scenes/sky.ts';
import { fill, linear, petal, picture, puff, rect, shadow } from '../../art/kit/svg.ts';
import { inlay } from '../base/inlay.ts';
import { body, wing } from './butterfly.ts';
import { closet, door, garland, glow, gown, spark } from './closet.ts';
import { logo } from './logo.ts';

/** Flowers that open one after the other while the game loads. */
const BLOOMS: Flower[] = ['rose', 'sunflower', 'hydrangea', 'sakura', 'daisy', 'lotus'];
/**
 * The flower is scaled inside the shadow, so offset and blur keep their size and match those of
 * the sprout.
 */
const bloom = (kind: Flower) =>
  picture(84, 84, () =>
    shadow(0, 2, 2, '#3f6b52', 0.35, `<g transform="scale(.65)">${flowerIcon(kind)}</g>`),
  );

/** A flower before it opens. */
const sprout = () =>
  picture(84, 84, () =>
    shadow(
      0,
      2,
      2,
      '#3f6b52',
      0.35,
      leaf(42, 78, 30, -150) + leaf(42, 78, 30, -30) + leaf(42, 80, 34, -90),
    ),
  );

/**
 * x is the middle and y the baseline. The edge is centred on the outline, so 10 adds 5 outside the
 * letter. The text goes into the markup as it is and must not hold a bare < or &.
 */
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

/**
 * The pink line with the wide edge lies under the white one, so both calls need the same text,
 * place and size.
 */
const start = () =>
  picture(
    300,
    70,
    () =>
      words('点击屏幕开始', 150, 46, 36, '#c42d68', 10) +
      words('点击屏幕开始', 150, 46, 36, '#ffffff'),
  );

/** The terrace where she will stand, in the depth of its layers. */
const { back, far, near, front } = SCENES.hub();
/**
 * Near and front are merged into one picture, with front on top. Back and far stay separate and go
 * into the valley sheet, where they can be kept at a lower scale.
 */
const terrace = picture(768, 1252, () => [near, front].map((layer) => inlay(layer, 0, 0)).join(''));

/**
 * Names bloom-1 to bloom-6 come from the order of BLOOMS, from rose to lotus, so reordering that
 * list changes which flower a name shows. The pictures are asked for while the module loads, and
 * SCENES.hub() runs just once for both sheets that use its layers.
 */
export const sheets = {
  terrace: { scale: 1, pictures: { terrace } },
  // Far things are soft.
  valley: {
    scale: 0.5,
    pictures: {
      sky: back,
      valley: far,
      cloud: picture(260, 130, () => cloud(130, 112, 110, 5)),
      glow: glow(),
    },
  },
  loading: {
    scale: 1.25,
    pictures: {
      logo: logo(),
      closet: closet(),
      door: door(),
      garland: garland(),
      'gown-1': gown('#7f8cf5', '#ffcf5c'),
      'gown-2': gown('#74d6c0', '#fff2b8'),
      'gown-3': gown('#ff8fb5', '#ffd970'),
      ...Object.fromEntries(BLOOMS.map((kind, i) => [`bloom-${i + 1}`, bloom(kind)])),
      sprout: sprout(),
      wing: wing(),
      butterfly: body(),
      petal: picture(28, 18, () => puff(petal(2, 9, 24, 7, 0, 0.1), '#ffb3cd', { edge: 0 })),
      spark: spark(),
      'age-8': ageMark(),
      start: start(),
    },
  },
};
