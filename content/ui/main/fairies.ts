/** Pictures of the fairies, each before a sky in the colour of her flower. */
import { lit, type Color } from '../../art/kit/color.ts';
import {
  clip,
  dice,
  fill,
  linear,
  oval,
  petal,
  picture,
  radial,
  rect,
  type Picture,
} from '../../art/kit/svg.ts';
import { many } from '../base/repeat.ts';
import { drawPhoto } from '../../art/kit/portrait.ts';

const SKIES: Record<string, Color> = {
  daisy: '#8ed8a9',
  tulip: '#ff9a5c',
  rose: '#e8447f',
  sunflower: '#ffc23a',
  sakura: '#ffb3cb',
  bellflower: '#cfd6f8',
  lily: '#fff3df',
  hydrangea: '#8fc0ff',
  mimosa: '#e6a8dc',
  lavender: '#b79bee',
  morningGlory: '#6f78e6',
  lotus: '#ffb6c6',
  dandelion: '#f7ecd6',
  osmanthus: '#ffd070',
  plum: '#c8405c',
  narcissus: '#ffe9a0',
  gypsophila: '#eaf0ff',
  camellia: '#e8364a',
  cactus: '#a6dc8f',
  nightjasmine: '#a9d6c4',
  clover: '#5fc97f',
  snowlotus: '#b3d9ff',
  peony: '#f0669a',
  nightqueen: '#c9bff5',
  nameless: '#c9c2cf',
};

/** Fairies who come by a recipe of colours; the home screen announces the latest. */
const ANNOUNCED = ['clover', 'snowlotus', 'peony', 'nightqueen', 'nameless'];

/** Width of a fairy's photo when her head is about 100 high. */
const SIDE = 330;

/** Behind her: the colour of her flower, and leaves in the wind. */
const sky = (width: number, height: number, color: Color) => {
  const luck = dice(parseInt(color.slice(1), 16));
  return (
    fill(rect(0, 0, width, height), linear([lit(color, 0.72), lit(color, 0.3)])) +
    fill(
      oval(width / 2, height * 0.5, width * 0.6),
      radial([
        [0, '#ffffff', 0.85],
        [1, '#ffffff', 0],
      ]),
    ) +
    many(Math.round((width * height) / 2600), () =>
      fill(petal(luck(width), luck(height), luck(7, 14), 3, luck(360)), '#ffffff', 0.75),
    )
  );
};

const floating = (name: string, x: number, y: number, scale: number) =>
  drawPhoto(`fairy-${name}`, x, y, SIDE * scale);

/** Her sky in a box of this size, and she in it, with her neck at `x`, `y`. */
export const drawFairyAt = (
  name: string,
  width: number,
  height: number,
  x: number,
  y: number,
  scale: number,
) => sky(width, height, SKIES[name]) + floating(name, x, y, scale);

/** Each of them as a head for a round frame and as a card; those to come also free, for a button. */
export function drawFairies() {
  const portraits: Record<string, Picture> = {};
  for (const name in SKIES) {
    portraits[`fairy-head-${name}`] = picture(100, 100, () =>
      clip(oval(50, 50, 49), drawFairyAt(name, 100, 100, 50, 82, 0.64)),
    );
    portraits[`fairy-card-${name}`] = picture(142, 160, () =>
      clip(rect(0, 0, 142, 160, 18), drawFairyAt(name, 142, 160, 71, 114, 0.74)),
    );
  }
  for (const name of ANNOUNCED) {
    portraits[`fairy-main-${name}`] = picture(100, 100, () => floating(name, 48, 62, 0.52));
  }
  return portraits;
}
