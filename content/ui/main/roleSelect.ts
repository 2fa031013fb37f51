/** What surrounds the cards of the role selection: the wind that brings the post, a title, a lock. */
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import {
  dice,
  faded,
  fill,
  glint,
  heart,
  line,
  linear,
  moved,
  oval,
  petal,
  picture,
  puff,
  radial,
  range,
  rect,
  shine,
  turned,
} from '../../art/kit/svg.ts';
import { cloudBank, wind } from '../base/landscape.ts';
import { titleArt } from '../base/titleArt.ts';

const letter = (x: number, y: number, size: number, turn: number) =>
  moved(
    x,
    y,
    turned(
      turn,
      0,
      0,
      fill(rect(-size, -size * 0.66, size * 2, size * 1.32, 4), linear(['#ffffff', '#ffe3ea'])) +
        line(
          `M${-size + 2} ${-size * 0.58}L0 ${size * 0.18}L${size - 2} ${-size * 0.58}`,
          '#ffb9cb',
          2.4,
        ) +
        fill(heart(0, size * 0.12, size * 0.24), '#ff8fb0'),
    ),
  );

/** A morning sky in which the wind carries letters and petals past. */
const sky = () =>
  picture(768, 1252, () => {
    const luck = dice(25);
    const winds = [
      '-40,300 190,210 420,330 640,230 820,300',
      '-40,760 160,700 420,800 610,690 820,760',
      '-40,1000 220,930 470,1040 820,930',
    ];
    return (
      fill(rect(0, 0, 768, 1252), linear(['#93bffb', '#c3d3ff', '#ffe1ea', '#ffd0dc'])) +
      fill(
        oval(384, 560, 520),
        radial([
          [0, '#fffbe6', 0.95],
          [0.5, '#fff3e6', 0.5],
          [1, '#ffffff', 0],
        ]),
      ) +
      winds.map((path, i) => wind(path, 40 - i * 8)).join('') +
      range(34)
        .map(() =>
          fill(
            petal(luck(768), luck(140, 1080), luck(12, 24), luck(4, 7), luck(360), 0.2),
            luck.pick(['#ffffff', '#ffb6cb', '#ffd9a8']),
            0.8,
          ),
        )
        .join('') +
      letter(152, 430, 25, -14) +
      letter(622, 396, 21, 12) +
      letter(700, 728, 22, -10) +
      letter(62, 716, 18, 16) +
      range(16)
        .map(() => fill(glint(luck(768), luck(700), luck(5, 13)), '#ffffff', 0.9))
        .join('') +
      faded(0.9, cloudBank(1010, 62, 4, '#ffb9d6')) +
      cloudBank(1096, 74, 9, '#ffa9c6') +
      cloudBank(1196, 80, 14, '#ff9fbf')
    );
  });

const title = () =>
  titleArt('你是哪一位？', '#ff5f92', {
    ornament: (width, height) =>
      leaf(40, height - 26, 40, 170) +
      leaf(width - 40, height - 26, 40, 10) +
      bloom('rose', 34, height - 36, 20) +
      bloom('daisy', 62, height - 20, 13) +
      bloom('sakura', width - 36, height - 34, 20) +
      bloom('hydrangea', width - 64, height - 20, 13),
  });

/** Mist, a lock in the corner, and a dark hem for the words that say how to win her. */
const locked = () =>
  picture(
    150,
    222,
    () =>
      fill(
        rect(0, 0, 150, 222, 17),
        linear([
          [0, '#f6ecff', 0.35],
          [0.6, '#f0e2fa', 0.3],
          [0.76, '#8a5a98', 0.94],
          [1, '#7a4a8a', 0.96],
        ]),
      ) +
      line('M114 26V19a10 10 0 0 1 20 0V26', '#8d7ab8', 9) +
      line('M114 26V19a10 10 0 0 1 20 0V26', '#dcd4f7', 5) +
      puff(rect(106, 23, 36, 30, 9), '#ffc23d') +
      fill(heart(124, 38, 5.6), '#a04a00') +
      shine(113, 30, 4.6, 2),
  );

/** The lower corners of the paper around a picture, for a living girl has none that are round. */
const corners = () =>
  picture(150, 18, () =>
    fill('M-1 19V1H0A17 17 0 0 0 17 18V19ZM151 19V1H150A17 17 0 0 1 133 18V19Z', '#fffdfb'),
  );

const chosen = () =>
  picture(
    182,
    302,
    () =>
      line(rect(9, 8, 164, 284, 30), '#ffffff', 12) + line(rect(9, 8, 164, 284, 30), '#ff5f8f', 6),
  );

export const makeRoleSelect = () => ({
  'select-title': title(),
  'select-locked': locked(),
  'select-chosen': chosen(),
  'select-corners': corners(),
  'select-sky': sky(),
});
