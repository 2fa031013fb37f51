/** The lantern feast, where suits are won. */
import { deep, type Color } from '../../art/kit/color.ts';
import {
  blur,
  clip,
  curve,
  dice,
  faded,
  fill,
  glint,
  line,
  linear,
  oval,
  picture,
  puff,
  radial,
  range,
  rect,
  shine,
  tube,
} from '../../art/kit/svg.ts';
import { glow } from '../base/landscape.ts';
import { many } from '../base/repeat.ts';

const W = 768;
const H = 1252;

/** The street of the lantern feast. */
export const lanternNight = () =>
  picture(W, H, () => {
    const luck = dice(15);
    const string = (y: number, sag: number) => {
      const lamps = range(9).map((i) => {
        const x = i * 96;
        const at = y + sag * Math.sin((x / W) * Math.PI);
        return (
          glow(x, at + 16, 34, i % 2 ? '#ffd27a' : '#ff9fb0', 0.7) +
          fill(oval(x, at + 16, 13, 15), i % 2 ? '#ffdf9a' : '#ffb3bd') +
          line(`M${x} ${at}v4M${x} ${at + 31}v9`, '#ffe9b8', 2.4)
        );
      });
      return (
        line(`M0 ${y}Q${W / 2} ${y + sag * 2} ${W} ${y}`, '#f0c88a', 2.4, 0.8) + lamps.join('')
      );
    };
    const roof = (x: number, y: number, w: number, c: Color) =>
      fill(rect(x - w * 0.36, y, w * 0.72, 300), deep(c, 0.12)) +
      fill(
        curve([
          [x - w * 0.62, y + 10],
          [x - w * 0.36, y - 6],
          [x - w * 0.14, y - 46],
          [x + w * 0.14, y - 46],
          [x + w * 0.36, y - 6],
          [x + w * 0.62, y + 10],
          [x, y + 16],
        ]),
        c,
      ) +
      many(3, (i) =>
        fill(rect(x - w * 0.26 + i * w * 0.19, y + 34, w * 0.13, 46, 6), '#ffd68a', 0.9),
      );
    return (
      fill(rect(0, 0, W, H), linear(['#35286f', '#5f3f96', '#a8589f', '#f09a9a'])) +
      many(70, () => fill(glint(luck(W), luck(520), luck(2, 8)), '#fff6d8', 0.9)) +
      glow(384, 440, 400, '#ffe9b0', 0.7) +
      fill(oval(384, 440, 216), linear(['#fff8dc', '#ffe3b0'])) +
      fill(
        oval(300, 370, 30, 22) + oval(470, 500, 44, 30) + oval(440, 340, 20, 15),
        '#ffd99a',
        0.5,
      ) +
      faded(
        0.5,
        roof(110, 640, 250, '#6a4a9c'),
        roof(660, 616, 270, '#6a4a9c'),
        roof(384, 690, 190, '#7a559f'),
      ) +
      fill(
        oval(384, 720, 330),
        radial([
          [0, '#ffe0b8', 0.7],
          [1, '#ffb0a0', 0],
        ]),
      ) +
      string(150, 26) +
      string(250, 44) +
      fill(rect(0, 880, W, 400), linear(['#b7669c', '#7f4a94', '#5a3a80'])) +
      // Hedges at the foot of the houses.
      many(15, (i) => fill(oval(i * 55, 884, 42, 22 + 6 * (i % 3)), '#94549a')) +
      many(14, (i) => fill(oval(i * 55 + 28, 892, 36, 18 + 4 * (i % 2)), '#a95f9b')) +
      fill(oval(384, 892, 310, 62), '#5a2f78', 0.4) +
      fill(oval(384, 880, 300, 58), linear(['#ffe9cf', '#f5b7a8'])) +
      line(oval(384, 880, 282, 51), '#ffd27a', 4) +
      blur(
        3,
        many(26, () => fill(oval(luck(W), luck(930, 1230), luck(3, 7)), '#ffd68a', 0.6)),
      )
    );
  });

/** A paper lantern that holds a piece of clothing. */
export const lantern = (c: Color) =>
  picture(126, 156, () => {
    const body = curve(
      '63,18 96,24 112,48 114,74 106,104 88,120 38,120 20,104 12,74 14,48 30,24',
      false,
      0.8,
    );
    return (
      tube('M63 2V20', 4, '#ffd27a', 1.6) +
      puff(body, c, { k: 1.4, edge: 2.8 }) +
      clip(
        body,
        [28, 45, 81, 98]
          .map((x) =>
            line(
              `M${63 + (x - 63) * 0.45} 16Q${x + (x - 63) * 0.5} 70 ${63 + (x - 63) * 0.45} 124`,
              deep(c, 0.12),
              2.4,
              0.6,
            ),
          )
          .join(''),
      ) +
      fill(
        oval(63, 70, 42),
        radial([
          [0, '#fffdf2', 1],
          [0.75, '#fff4d6', 0.94],
          [1, '#ffe9c0', 0.7],
        ]),
      ) +
      puff(rect(38, 12, 50, 13, 6), '#ffc34a', { k: 0.6 }) +
      puff(rect(40, 114, 46, 12, 6), '#ffc34a', { k: 0.6 }) +
      line('M52 128V144M63 128V150M74 128V144', '#ff7f8f', 4.6) +
      shine(28, 44, 5, 11, 24)
    );
  });

/** Runs from lantern to lantern while the wheel of luck turns. */
export const lanternLight = () =>
  picture(
    176,
    196,
    () =>
      fill(
        oval(88, 92, 86),
        radial([
          [0.5, '#fff3b0', 0],
          [0.7, '#ffe27a', 0.9],
          [0.8, '#ffc93c', 0.5],
          [1, '#ffb02e', 0],
        ]),
      ) +
      line(oval(88, 90, 60, 61), '#ffffff', 5) +
      [
        [22, 40, 15],
        [154, 34, 12],
        [160, 140, 14],
        [20, 146, 10],
      ]
        .map(([x, y, r]) => fill(glint(x, y, r), '#ffffff'))
        .join(''),
  );
