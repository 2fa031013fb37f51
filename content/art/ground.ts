/** The lawn of the garden, mixed from two grasses: `map02_10` says where which grows. */
import { lit, type Color } from './kit/color.ts';
import { blur, dice, fill, oval, petal, picture, range, rect } from './kit/svg.ts';

const SIZE = 256;
const around = [-SIZE, 0, SIZE];
const everywhere = (x: number, y: number, draw: (x: number, y: number) => string) =>
  around.flatMap((dx) => around.map((dy) => draw(x + dx, y + dy))).join('');

/** Short grass with daisies; all sides meet. */
const lawn = (grass: Color) =>
  picture(SIZE, SIZE, () => {
    const luck = dice(21);
    return (
      fill(rect(0, 0, SIZE, SIZE), grass) +
      range(70)
        .map((i) => {
          const [x, y, turn, size] = [luck(SIZE), luck(SIZE), luck(-130, -50), luck(12, 26)];
          return everywhere(x, y, (x, y) =>
            fill(petal(x, y, size, 3.4, turn, 0.8), lit(grass, i % 2 ? 0.25 : 0.12)),
          );
        })
        .join('') +
      range(5)
        .map(() => {
          const [x, y] = [luck(SIZE), luck(SIZE)];
          return everywhere(
            x,
            y,
            (x, y) =>
              fill(
                range(6)
                  .map((i) => petal(x, y, 9, 3.4, i * 60, 0))
                  .join(''),
                '#ffffff',
              ) + fill(oval(x, y, 3), '#ffd04a'),
          );
        })
        .join('')
    );
  });

/** White where the daisies grow. */
const patches = () =>
  picture(512, 512, () => {
    const luck = dice(8);
    const meadow = range(16)
      .map(() => oval(luck(512), luck(512), luck(40, 90), luck(26, 60)))
      .join('');
    return fill(rect(0, 0, 512, 512), '#000000') + blur(16, fill(meadow, '#ffffff'));
  });

export const ground = {
  'texture/map02_9.png': lawn('#a6e3a4'),
  'texture/map02_10.png': patches(),
};
