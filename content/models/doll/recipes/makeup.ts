// Little pictures for cheeks, temples and forehead.

import { type V2 } from '../base/math.ts';
import { Mesh, pale, rgb } from '../base/mesh.ts';
import type { Figure } from '../body/figure.ts';
import { MM, dab, flat } from '../face/canvas.ts';
import { headToModel } from '../face/head.ts';
import type { Recipes } from '../recipe.ts';

/** Outlines around a point: how far the rim is in each direction (0 = up). */
const SHAPES = {
  star: (a: number) => 0.42 + 0.58 * Math.abs(Math.cos(a * 2.5)) ** 3,
  spark: (a: number) => 0.16 + 0.84 * Math.abs(Math.cos(a * 2)) ** 9,
  flower: (a: number) => 0.5 + 0.5 * Math.abs(Math.cos(a * 2.5)) ** 0.6,
  flake: (a: number) => 0.24 + 0.76 * Math.abs(Math.cos(a * 3)) ** 7,
  heart: (a: number) =>
    0.95 -
    0.5 * Math.max(0, Math.cos(a)) ** 10 +
    0.2 * Math.max(0, -Math.cos(a)) ** 8 -
    0.25 * Math.abs(Math.sin(a)) * (Math.cos(a) < 0 ? 1 : 0),
  petal: (a: number) => 0.4 + 0.6 * Math.abs(Math.cos(a)) ** 2,
  round: () => 1,
};

type Sticker = [
  shape: keyof typeof SHAPES,
  x: number,
  y: number,
  size: number,
  color: string,
  turn?: number,
];

/** One sticker in face coordinates (mm), with a light rim and a glint. */
function sticker([shape, x, y, across, color, turn = 0]: Sticker): Mesh {
  const size = across * 1.5;
  const rim = SHAPES[shape];
  const paint = (grow: number, lift: number, hex: string) =>
    flat(20, 1, lift, (u, v) => {
      const a = u * 2 * Math.PI;
      const r = rim(a) * size * grow * v * MM;
      const b = a + (turn * Math.PI) / 180;
      return {
        x: x * MM + Math.sin(b) * r,
        y: y * MM + Math.cos(b) * r,
        color: v ? rgb(hex) : pale(hex, 0.45),
        alpha: 0.95,
      };
    });
  const glint: V2 = [size * 0.2 * MM, size * 0.16 * MM];
  return new Mesh().add(
    paint(1.28, 2.0, '#ffffff'),
    paint(1, 2.2, color),
    dab((x - size * 0.25) * MM, (y + size * 0.28) * MM, glint, 2.4, [1, 1, 1], () => 0.9),
  );
}

const both = (list: Sticker[]): Sticker[] => [
  ...list,
  ...list.map(([shape, x, ...rest]): Sticker => [shape, -x, ...rest]),
];

const PICTURES: Record<string, Sticker[]> = {
  makeup_rose_petals: both([
    ['petal', 82, -63, 4.4, '#ff8fb2', 40],
    ['petal', 87, -54, 3.4, '#ffb3cb', 70],
    ['petal', 75, -72, 3.2, '#ffb3cb', 10],
  ]),
  makeup_star_sparkles: [
    ['star', 68, -84, 5.6, '#ffd66b', 12],
    ['spark', 79, -74, 5, '#b79cf0'],
    ['round', 58, -88, 1.5, '#ffd66b'],
  ],
  makeup_sea_pearls: both(
    [
      [43, -85],
      [53, -84],
      [62, -80],
      [69, -74],
    ].map(([x, y]): Sticker => ['round', x, y, 2.1, '#d9fff6']),
  ),
  makeup_forest_leaves: both([
    ['petal', 67, -83, 4.2, '#7fb95e', 62],
    ['petal', 75, -77, 3.6, '#cfe58e', 40],
  ]),
  makeup_frost_flakes: both([
    ['flake', 76, -75, 5.4, '#a9d2ff', 10],
    ['flake', 64, -84, 3.6, '#d4c9ff', 30],
    ['round', 84, -66, 1.4, '#a9d2ff'],
  ]),
  makeup_candy_hearts: both([['heart', 64, -84, 5, '#ff6f94']]),
  // A painted flower between the brows, as worn at old courts.
  makeup_moon_flower: [
    ['flower', 0, -20, 4.4, '#e8505f'],
    ['round', 0, -20, 1.4, '#ffd66b'],
    ['petal', 0, -12, 2.4, '#e8505f'],
    ['round', 0, -28, 1.1, '#e8505f'],
  ],
  makeup_stage_stars: both([
    ['star', 86, -58, 4, '#ff5f7e', 20],
    ['star', 79, -70, 3, '#7fe3e6', -10],
    ['star', 71, -79, 2.2, '#ffd66b', 5],
  ]),
};

const picture =
  (id: string, stickers: Sticker[]) =>
  ({ skeleton }: Figure) => {
    const place = headToModel(skeleton.build);
    const mesh = new Mesh().add(...stickers.map(sticker));
    mesh.each((v) => (v.p = place(v.p))).skin(() => [['Bip001 Head', 1]]);
    return {
      id,
      skeleton,
      extras: { slot: 'makeup' },
      pieces: [{ name: 'makeup', mesh, surface: 'face' as const, blended: true, outline: 0 }],
    };
  };

export const recipes: Recipes = Object.fromEntries(
  Object.entries(PICTURES).map(([id, list]) => [id, picture(id, list)]),
);
