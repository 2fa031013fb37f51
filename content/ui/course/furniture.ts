/** What stands in the classroom, and the light of the great show. */
import { bloom } from '../../art/kit/icons/flowers.ts';
import {
  blur,
  clip,
  dice,
  fill,
  glint,
  heart,
  line,
  linear,
  oval,
  picture,
  poly,
  puff,
  radial,
  range,
  rect,
  star,
} from '../../art/kit/svg.ts';
import { PASTELS } from './rooms.ts';

const window = () =>
  picture(
    150,
    200,
    () =>
      fill(rect(4, 4, 142, 176, 70), '#ffffff') +
      clip(
        rect(15, 15, 120, 154, 60),
        fill(rect(0, 0, 150, 200), linear(['#9fd8ff', '#e2f5ff'])) +
          fill(
            oval(46, 116, 30, 14) + oval(72, 108, 26, 17) + oval(104, 118, 34, 13),
            '#ffffff',
            0.95,
          ) +
          fill(oval(40, 186, 70, 44), '#a5dfb0') +
          fill(oval(126, 190, 60, 40), '#8fd4a2'),
      ) +
      line('M75 15V169M15 96H135', '#ffffff', 7) +
      fill(rect(0, 172, 150, 16, 7), linear(['#fff8ee', '#f3d6b8'])) +
      [34, 62, 90, 118]
        .map(
          (x, i) =>
            fill(oval(x, 166, 13, 9), '#7fcf98') +
            bloom((['rose', 'daisy', 'sakura', 'daisy'] as const)[i], x, 156, 10),
        )
        .join(''),
  );

/** Seen from the front: a pupil behind it shows from the chest up. */
const desk = () =>
  picture(
    190,
    104,
    () =>
      fill(oval(95, 96, 88, 8), '#a8683a', 0.25) +
      [26, 164].map((x) => puff(rect(x - 6, 34, 12, 62, 5), '#e8a86a', { k: 0.8 })).join('') +
      puff(rect(22, 30, 146, 36, 9), '#f0b87a', { k: 1 }) +
      puff(rect(6, 10, 178, 26, 12), '#ffd59c', { k: 1.1 }) +
      fill(heart(95, 49, 9), '#ff9db4') +
      puff(poly('118,4 152,4 156,16 114,16', 3), '#8fc8ff', { k: 0.5, edge: 1.6 }) +
      line('M46 12L70 8', '#ffb930', 5),
  );

const chair = () =>
  picture(
    120,
    150,
    () =>
      [26, 94].map((x) => puff(rect(x - 6, 60, 12, 84, 5), '#e8a86a', { k: 0.7 })).join('') +
      puff(rect(14, 8, 92, 74, 24), '#ffb4c6', { k: 1.4 }) +
      fill(heart(60, 44, 15), '#ffffff', 0.75),
  );

/** A low shelf below the window. */
const shelf = () =>
  picture(370, 92, () => {
    const luck = dice(11);
    return (
      fill(oval(185, 86, 176, 6), '#a8683a', 0.25) +
      puff(rect(6, 12, 358, 72, 10), '#f0b87a', { k: 1.2 }) +
      fill(rect(18, 28, 334, 44, 6), '#c98850') +
      range(25)
        .map((i) => fill(rect(23 + i * 13, 32 + luck(0, 10), 11, 42, 2.5), PASTELS[i % 5]))
        .join('') +
      fill(rect(18, 70, 334, 6, 2), '#ffd9a8') +
      puff(rect(2, 6, 366, 14, 7), '#ffd59c', { k: 0.8 })
    );
  });

/** A cone of light with paper stars for the great show. */
const spotlight = () =>
  picture(576, 760, () => {
    const luck = dice(2);
    return (
      blur(
        14,
        fill(
          poly('230,0 346,0 560,700 16,700', 0),
          linear([
            [0, '#fffbe0', 0.9],
            [1, '#ffe08a', 0.15],
          ]),
        ),
      ) +
      fill(
        oval(288, 690, 270, 56),
        radial([
          [0, '#fffbe0', 0.9],
          [1, '#ffe9a0', 0],
        ]),
      ) +
      range(40)
        .map(() =>
          fill(
            luck() > 0.5
              ? star(luck(40, 536), luck(760), luck(5, 13))
              : glint(luck(40, 536), luck(760), luck(6, 16)),
            luck.pick([...PASTELS, '#ffffff']),
          ),
        )
        .join('')
    );
  });

export const makeFurniture = () => ({
  'room-window': window(),
  desk: desk(),
  chair: chair(),
  shelf: shelf(),
  spotlight: spotlight(),
});
