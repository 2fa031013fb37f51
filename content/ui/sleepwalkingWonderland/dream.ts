/** The sky through which one walks asleep. */
import type { Color } from '../../art/kit/color.ts';
import {
  blur,
  clip,
  curve,
  dice,
  fill,
  glint,
  line,
  linear,
  oval,
  picture,
  radial,
  rect,
  rounded,
} from '../../art/kit/svg.ts';
import { glow, wind } from '../base/landscape.ts';
import { at, many } from '../base/repeat.ts';

const W = 768;
const H = 1252;

const bank = (y: number, size: number, seed: number, top: Color, low: Color) => {
  const luck = dice(seed);
  return rounded(
    low,
    '#ffffff',
    4,
    fill(
      many(14, (i) => oval(i * 62 - 16, y + luck(-18, 18), size * luck(0.7, 1.15))) +
        rect(-20, y, 810, H - y),
      linear([top, low]),
    ),
  );
};

const moon = (x: number, y: number, r: number) => {
  const disc = oval(x, y, r);
  const eyes = [-0.34, 0.22]
    .map((k) => line(`M${x + k * r - 13} ${y - 4}q13 13 26 0`, '#b8702c', 5))
    .join('');
  return (
    glow(x, y, r * 2.3, '#fff3b8', 0.8) +
    fill(disc, radial(['#fffdf0', '#ffedb0', '#ffd98a'], 0.4, 0.35, 0.75)) +
    clip(
      disc,
      fill(
        oval(x + r * 0.5, y - r * 0.5, r * 0.2) + oval(x - r * 0.6, y + r * 0.55, r * 0.16),
        '#f7c873',
        0.6,
      ),
    ) +
    eyes +
    line(`M${x - 14} ${y + 30}q8 8 16 0`, '#c9605a', 4.4) +
    fill(
      [oval(x - r * 0.56, y + 22, 14, 9), oval(x + r * 0.46, y + 22, 14, 9)].join(''),
      '#ff9f8a',
      0.55,
    ) +
    // A nightcap that nearly reaches the ground.
    rounded(
      '#8f6fd0',
      '#ffffff',
      3,
      fill(
        curve([
          [x - r * 0.86, y - r * 0.42],
          [x - r * 0.3, y - r * 1.3],
          [x + r * 0.7, y - r * 1.36],
          [x + r * 1.36, y - r * 0.4],
          [x + r * 1.2, y - r * 0.3],
          [x + r * 0.84, y - r * 0.74],
          [x + r * 0.8, y - r * 0.5],
        ]),
        linear(['#c9b2ff', '#a58cf2']),
      ),
    ) +
    line(
      `M${x - r * 0.9} ${y - r * 0.4}Q${x} ${y - r * 0.98} ${x + r * 0.84} ${y - r * 0.44}`,
      '#ffffff',
      22,
    ) +
    fill(oval(x + r * 1.3, y - r * 0.3, 17), '#ffffff')
  );
};

export const makeDream = () => ({
  'dream-sky': picture(W, H, () => {
    const luck = dice(31);
    return (
      fill(rect(0, 0, W, H), linear(['#2f2a78', '#5d49ae', '#a274cf', '#f2a9cc'])) +
      glow(384, 700, 460, '#ffd9ea', 0.55) +
      many(90, () =>
        fill(
          glint(luck(W), luck(660), luck(2, 9)),
          luck.pick(['#ffffff', '#fff3c0', '#d9ccff']),
          luck(0.4, 1),
        ),
      ) +
      moon(590, 352, 72) +
      wind('-40,420 180,360 380,440 620,380 820,430', 30) +
      wind('-40,640 200,700 420,620 640,690 820,640', 26) +
      at('130,300,0.9 96,520,0.7 668,560,0.8', (x, y, k) =>
        blur(
          1,
          fill(
            [
              oval(x - 50 * k, y, 44 * k, 24 * k),
              oval(x + 46 * k, y, 50 * k, 26 * k),
              oval(x, y - 18 * k, 48 * k, 34 * k),
            ].join(''),
            linear(['#ffffff', '#e6d3ff']),
            0.85,
          ),
        ),
      ) +
      bank(820, 52, 4, '#e9d3ff', '#b795e6') +
      // The road leads towards the viewer.
      fill('M330 836Q384 816 438 836L640 1252H128z', linear(['#fff6e6', '#ffe3f0'])) +
      many(7, (i) =>
        fill(
          oval(384 + (i % 2 ? 26 : -26) * (1 + i * 0.4), 872 + i * i * 9, 16 + i * 5, 5 + i * 1.8),
          '#f6bfe0',
          0.7,
        ),
      ) +
      many(12, () => fill(glint(luck(200, 570), luck(880, 1230), luck(5, 11)), '#ffffff')) +
      bank(1188, 62, 9, '#ffffff', '#e9c6ee')
    );
  }),
});
