/** Pictures of the heroines. Each has her weather. */
import { drawPhoto } from '../../art/kit/portrait.ts';
import type { Color } from '../../art/kit/color.ts';
import {
  clip,
  dice,
  fill,
  glint,
  heart,
  line,
  linear,
  oval,
  petal,
  picture,
  radial,
  range,
  rect,
  star,
  type Picture,
} from '../../art/kit/svg.ts';
import { cloud, flake, flower, note, type Motif } from './motifs.ts';

interface Weather {
  /** Behind her, from top to bottom. */
  sky: [Color, Color];
  /** What flies about in it, and where: the same number, the same places. */
  motif: Motif;
  seed: number;
}

const WEATHER: Record<string, Weather> = {
  petal: {
    sky: ['#fff0ea', '#ffc0d2'],
    motif: (x, y, r) => petal(x, y, r * 1.6, r * 0.6, x * 7),
    seed: 0xff86a8,
  },
  star: {
    sky: ['#b7a6ff', '#e6d4ff'],
    motif: star,
    seed: 0x6a52d0,
  },
  sea: {
    sky: ['#d6f6ff', '#8fdcec'],
    motif: oval,
    seed: 0x5fcfd8,
  },
  forest: {
    sky: ['#f0f7cf', '#a9dda0'],
    motif: (x, y, r) => petal(x, y, r * 1.9, r * 0.6, x * 5, 0.9),
    seed: 0x5cb56a,
  },
  frost: {
    sky: ['#eef6ff', '#b9d4fb'],
    motif: flake,
    seed: 0xa4ccff,
  },
  candy: {
    sky: ['#fff1d6', '#ffc9b0'],
    motif: heart,
    seed: 0xffa07f,
  },
  moon: {
    sky: ['#5f5ab0', '#c0a8ec'],
    motif: glint,
    seed: 0x8f8ae0,
  },
  sky: {
    sky: ['#a9dcff', '#eef9ff'],
    motif: cloud,
    seed: 0x66b4ff,
  },
  school: {
    sky: ['#fdf3d0', '#ffd9a0'],
    motif: glint,
    seed: 0x5f78d0,
  },
  stage: {
    sky: ['#8f5ad0', '#ff9fd0'],
    motif: note,
    seed: 0xffb93d,
  },
  bloom: {
    sky: ['#fff6cf', '#c6ecb8'],
    motif: flower,
    seed: 0x8fcf7a,
  },
  snow: {
    sky: ['#dcecff', '#ffffff'],
    motif: flake,
    seed: 0xf07a88,
  },
};

export const HEROINES = Object.keys(WEATHER);

/** Width of a heroine's photo when her head is about 100 high. */
const SIDE = 290;

/** Her weather in a box of this size, bright around her head. */
function drawWeather(name: string, width: number, height: number, x: number, y: number) {
  const { sky, motif, seed } = WEATHER[name];
  const luck = dice(seed);
  const weather = range(Math.round((width * height) / 2100))
    .map(() => motif(luck(width), luck(height), luck(4, 11)))
    .join('');
  return (
    fill(rect(0, 0, width, height), linear(sky)) +
    fill(
      oval(x, y, 100),
      radial([
        [0, '#ffffff', 0.8],
        [1, '#ffffff', 0],
      ]),
    ) +
    (motif === flake ? line(weather, '#ffffff', 2.4, 0.95) : fill(weather, '#ffffff', 0.6))
  );
}

/** Her weather in a box of this size, and she in it, with her neck at `x`, `y`. */
export function drawHeroine(
  name: string,
  width: number,
  height: number,
  x: number,
  y: number,
  scale: number,
  photographed = name,
) {
  return drawWeather(name, width, height, x, y - 46) + drawPhoto(photographed, x, y, SIDE * scale);
}

/** Each of them as a head for a round frame, as large as the comic page shows it. */
export const drawHeads = () =>
  Object.fromEntries(
    Object.keys(WEATHER).map((name) => [
      `role-head-${name}`,
      picture(165, 165, () =>
        clip(oval(82.5, 82.5, 81), drawHeroine(name, 165, 165, 82.5, 137, 1.12)),
      ),
    ]),
  );

/** Each of them as a card to choose, her place on that, and a smaller card. */
export function drawHeroines() {
  const portraits: Record<string, Picture> = {};
  for (const name in WEATHER) {
    portraits[`role-select-${name}`] = picture(150, 222, () =>
      clip(rect(0, 0, 150, 222, 17), drawHeroine(name, 150, 222, 75, 147, 0.95, `choice-${name}`)),
    );
    portraits[`role-sky-${name}`] = picture(150, 222, () =>
      clip(rect(0, 0, 150, 222, 17), drawWeather(name, 150, 222, 75, 101)),
    );
    portraits[`role-card-${name}`] = picture(142, 160, () =>
      clip(rect(0, 0, 142, 160, 18), drawHeroine(name, 142, 160, 71, 116, 0.82)),
    );
  }
  return portraits;
}
