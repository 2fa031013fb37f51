/** The suit book, its fitting room, and the titles of both suit screens. */
import { deep, type Color } from '../../art/kit/color.ts';
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import {
  blur,
  clip,
  curve,
  dice,
  fill,
  glint,
  line,
  linear,
  mirrored,
  oval,
  pearl,
  petal,
  picture,
  radial,
  range,
  rect,
} from '../../art/kit/svg.ts';
import { drawPhoto } from '../../art/kit/portrait.ts';
import { titleArt } from '../base/titleArt.ts';
import { written } from '../base/written.ts';
import { lifted } from '../base/lifted.ts';
import { many } from '../base/repeat.ts';
import { lantern, lanternLight, lanternNight } from './lanterns.ts';

const W = 768;
const H = 1252;

interface SuitClass {
  title: string;
  paint: [Color, Color];
  /** The heroine who wears a suit of this kind. */
  girl: string;
  scatter: (x: number, y: number, r: number) => string;
}

const flower = (x: number, y: number, r: number) =>
  many(5, (i) => petal(x, y, r, r * 0.42, i * 72 - 90, 0));

/** In the order of their numbers. */
const CLASSES: SuitClass[] = [
  {
    title: '日常小事',
    paint: ['#ffe7b8', '#ffb58c'],
    girl: 'school',
    scatter: oval,
  },
  {
    title: '童话里',
    paint: ['#ffd6e6', '#f58fb8'],
    girl: 'petal',
    scatter: flower,
  },
  {
    title: '节日到了',
    paint: ['#c3c6ff', '#7f7ad8'],
    girl: 'moon',
    scatter: glint,
  },
  {
    title: '聚光灯下',
    paint: ['#c9f3ee', '#5fc0cf'],
    girl: 'sea',
    scatter: glint,
  },
];

const classCard = ({ title, paint, girl, scatter }: SuitClass) =>
  picture(266, 392, () => {
    const luck = dice(title.charCodeAt(0));
    const card = rect(8, 6, 250, 372, 32);
    const edge = deep(paint[1], 0.28);
    return (
      lifted(5, line(card, edge, 5) + fill(card, linear(paint))) +
      clip(
        card,
        many(12, (i) => fill(petal(133, 150, 330, 32, i * 30, 0.1), '#ffffff', 0.2)) +
          many(18, () => fill(scatter(luck(20, 246), luck(16, 250), luck(4, 10)), '#ffffff', 0.7)) +
          fill(
            oval(133, 150, 104),
            radial([
              [0, '#ffffff', 0.8],
              [1, '#ffffff', 0],
            ]),
          ) +
          drawPhoto(girl, 133, 170, 380) +
          fill(
            curve('-20,262 60,246 133,256 206,246 290,262 290,420 -20,420'),
            linear(['#fffdf9', '#fff0f2']),
          ),
      ) +
      line(rect(10.6, 8.6, 244.8, 366.8, 30), '#ffffff', 2.8, 0.9) +
      written(title, 133, 296, 38, '#ffffff', [9, edge]) +
      pearl(30, 28, 5) +
      pearl(236, 28, 5)
    );
  });

/** A quiet wall with a rail for hangers above, and a round carpet below. */
const fittingRoom = () =>
  picture(W, H, () => {
    const stripes = range(16).map((i) => fill(rect(i * 50 - 8, 0, 25, H), '#ffffff', 0.2));
    const flowers = range(60).map((i) =>
      fill(
        flower((i % 8) * 100 + (Math.floor(i / 8) % 2) * 50 + 16, Math.floor(i / 8) * 118 + 70, 9),
        '#ffffff',
        0.4,
      ),
    );
    const rosette = range(20).map((i) =>
      fill(petal(384, 560, 330, 62, i * 18, 0.3), i % 2 ? '#ffffff' : '#ffc9de', 0.4),
    );
    return (
      fill(rect(0, 0, W, H), linear(['#d9ccff', '#efe2ff', '#ffe0ec'])) +
      stripes.join('') +
      flowers.join('') +
      rosette.join('') +
      fill(
        oval(384, 560, 250),
        radial([
          [0, '#ffffff', 0.9],
          [0.6, '#fff4f8', 0.5],
          [1, '#ffffff', 0],
        ]),
      ) +
      fill(rect(0, 878, W, 400), linear(['#e5c9e8', '#d3b3e0'])) +
      fill(oval(384, 900, 330, 74), '#a680c0', 0.3) +
      fill(oval(384, 886, 318, 68), linear(['#fffaf6', '#ffdfe9'])) +
      many(24, (i) =>
        fill(
          petal(
            384 + 210 * Math.cos((i * Math.PI) / 12),
            886 + 44 * Math.sin((i * Math.PI) / 12),
            40,
            9,
            i * 15,
            0.3,
          ),
          '#ffb9cf',
          0.5,
        ),
      ) +
      line(oval(384, 886, 300, 62), '#f3c66f', 4) +
      blur(7, fill(oval(384, 856, 96, 15), '#9a6db0', 0.5))
    );
  });

/** Roses on both sides of a title. */
const garland = (width: number, height: number) => {
  const corner =
    leaf(40, height - 20, 38, 170) +
    bloom('rose', 32, height - 30, 18) +
    bloom('daisy', 58, height - 14, 12);
  return corner + mirrored(width / 2, corner);
};

export const suitSheets = {
  suitRooms: {
    scale: 0.75,
    pictures: { 'fitting-room': fittingRoom(), 'lantern-night': lanternNight() },
  },
  suits: {
    scale: 1.25,
    pictures: {
      ...Object.fromEntries(CLASSES.map((one, i) => [`suit-class-${i + 1}`, classCard(one)])),
      'title-suits': titleArt('套装图鉴', '#a06ae8', { size: 66, ornament: garland }),
      'title-lantern': titleArt('灯会抽衣服', '#ff9a3c', { size: 58, ornament: garland }),
      lantern: lantern('#ff8f8a'),
      'lantern-light': lanternLight(),
    },
  },
};
