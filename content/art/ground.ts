/** The lawn of the garden, mixed from two grasses: `map02_10` says where flowers grow in it. */
import { lit, type Color } from './kit/color.ts';
import { blur, dice, fill, oval, petal, picture, range, rect } from './kit/svg.ts';

const SIZE = 256;
const GRASS: Color = '#cdf1ae';
const FLOWERS: Color[] = [
  '#ffffff',
  '#ffb3cd',
  '#ffffff',
  '#fff0a0',
  '#ffffff',
  '#d6c2ff',
  '#ffffff',
];
const around = [-SIZE, 0, SIZE];
/** Draws something also beyond each edge, so that the picture can lie beside itself without a seam. */
const everywhere = (x: number, y: number, draw: (x: number, y: number) => string) =>
  around.flatMap((dx) => around.map((dy) => draw(x + dx, y + dy))).join('');

const flower = (x: number, y: number, color: Color) =>
  fill(oval(x + 1, y + 6, 15, 11), '#8fd09a') +
  fill(
    range(6)
      .map((i) => petal(x, y, 16, 6.4, i * 60, 0))
      .join(''),
    color,
  ) +
  fill(oval(x, y, 4.8), '#ffd04a');

/** Short grass, as one sees it from above. */
const lawn = (flowers: Color[], seed: number) =>
  picture(SIZE, SIZE, () => {
    const luck = dice(seed);
    const blades = range(90).map((i) => {
      const [x, y, turn, size] = [luck(SIZE), luck(SIZE), luck(-125, -55), luck(12, 24)];
      const color = i % 3 ? lit(GRASS, 0.28) : '#b4e4a2';
      return everywhere(x, y, (x, y) => fill(petal(x, y, size, 3, turn, 0.8), color));
    });
    const heads = flowers.map((color) =>
      everywhere(luck(SIZE), luck(SIZE), (x, y) => flower(x, y, color)),
    );
    return fill(rect(0, 0, SIZE, SIZE), GRASS) + blades.join('') + heads.join('');
  });

/** A metre and a half of it. The garden's model brings it along. */
export const grass = lawn([], 21);

/** Metres from the far end of the lawn to where there is room between the plots. */
const ROWS = [2.3, 3.9, 6.1, 8.2, 9.9, 11.8];
const PATCHES = ROWS.flatMap((z) => [-2.7, -1.6, -0.62, 0.62, 1.6, 2.7].map((x) => [x, z]));

/** White where they grow. */
const patches = () =>
  picture(512, 512, () => {
    const luck = dice(8);
    const scale = 512 / 18;
    const meadow = PATCHES.map(([x, z]) =>
      oval(
        256 + (x + luck(-0.2, 0.2)) * scale,
        (z + luck(-0.25, 0.25)) * scale,
        luck(0.45, 1) * scale,
        luck(0.3, 0.6) * scale,
      ),
    );
    return fill(rect(0, 0, 512, 512), '#000000') + blur(4, fill(meadow.join(''), '#ffffff'));
  });

export const ground = {
  'texture/map02_9.png': lawn(FLOWERS, 5),
  'texture/map02_10.png': patches(),
};
