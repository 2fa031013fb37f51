/** Stars that one joins with a finger. Each has a quiet and a bright side, and a light that code fades in. */
import {
  blur,
  fill,
  glint,
  line,
  linear,
  oval,
  picture,
  puff,
  radial,
  rect,
  shine,
  star,
} from './kit/svg.ts';

const SIZE = 128;
const shape = (r: number) => star(64, 66, r, 5, 0.58, r * 0.3);

const asleep = () =>
  picture(
    SIZE,
    SIZE,
    () =>
      fill(
        oval(64, 64, 60),
        radial([
          [0, '#ffffff', 0.75],
          [1, '#d9ccff', 0],
        ]),
      ) +
      puff(shape(36), '#cdbcff', { rim: '#8f7be0', k: 1 }) +
      shine(51, 53, 8, 4),
  );
const awake = () =>
  picture(
    SIZE,
    SIZE,
    () =>
      fill(
        oval(64, 64, 63),
        radial([
          [0, '#fff3b0', 1],
          [0.5, '#ffd97a', 0.6],
          [1, '#ffd97a', 0],
        ]),
      ) +
      puff(shape(42), '#ffd04a', { rim: '#e08a1a', k: 1.3 }) +
      shine(49, 50, 10, 5),
  );
const glow = () =>
  picture(
    SIZE,
    SIZE,
    () =>
      blur(5, fill(shape(46), '#fff6c8')) +
      fill(shape(38), '#ffffff') +
      fill(glint(64, 64, 62, 0.08), '#ffffff', 0.9),
  );

/** Lines are stretched from star to star, so they look alike everywhere. */
const dotted = () =>
  picture(128, 32, () =>
    // The rim shows the line also on heroines in white.
    (line('M8 16H120', '#a58fe6', 11, 0.8) + line('M8 16H120', '#ffffff', 7, 0.95)).replaceAll(
      'stroke-linecap="round"',
      'stroke-linecap="round" stroke-dasharray="1 18.6"',
    ),
  );
const band = () =>
  picture(128, 32, () =>
    fill(
      rect(0, 2, 128, 28),
      linear([
        [0, '#ffd0f0', 0],
        [0.3, '#ffd97a', 0.9],
        [0.5, '#fffbe0', 1],
        [0.7, '#ffd97a', 0.9],
        [1, '#ffd0f0', 0],
      ]),
    ),
  );
const bandGlow = () =>
  picture(128, 32, () =>
    fill(
      rect(0, 0, 128, 32),
      linear([
        [0, '#ffffff', 0],
        [0.5, '#ffffff', 1],
        [1, '#ffffff', 0],
      ]),
    ),
  );

export const magic = {
  'magic_practice/flowerNormal.png': asleep(),
  'magic_practice/flowerSelected1.png': awake(),
  'magic_practice/flowerSelected2.png': glow(),
  'magic_practice/lineNormal.png': dotted(),
  'magic_practice/lineLink.png': band(),
  'magic_practice/linkEff.png': bandGlow(),
};
