/** Portraits of the heroines. Each has her hair, her crown and her weather: a new one is a new recipe. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import {
  clip,
  curve,
  dice,
  fill,
  glint,
  group,
  heart,
  line,
  linear,
  mirrored,
  oval,
  petal,
  picture,
  puff,
  radial,
  range,
  rect,
  star,
  type Picture,
} from '../../art/kit/svg.ts';
import { drawHead, type Mood } from '../base/person.ts';
import { COLLARS } from './collars.ts';
import {
  flake,
  flower,
  cloud,
  note,
  tiara,
  witchHat,
  coral,
  wreath,
  ice,
  crescent,
  earmuffs,
  type Motif,
} from './crowns.ts';
import type { Person } from '../../figures/people/person.ts';

interface Heroine {
  hair: Person['hair'];
  eyes: Color;
  dress: Color;
  /** Behind her, from top to bottom. */
  sky: [Color, Color];
  /** What flies about in her weather. */
  motif: Motif;
  /** On her head, around the neck joint. */
  crown?: () => string;
  wear?: Person['wear'];
  skin?: Color;
  mood?: Mood;
}

const HEROINES: Record<string, Heroine> = {
  petal: {
    hair: ['long', '#ffa6c1'],
    eyes: '#e0508a',
    dress: '#ff86a8',
    sky: ['#fff0ea', '#ffc0d2'],
    motif: (x, y, r) => petal(x, y, r * 1.6, r * 0.6, x * 7),
    crown: tiara,
  },
  star: {
    hair: ['long', '#c7a8f7'],
    eyes: '#7a5ad8',
    dress: '#6a52d0',
    sky: ['#b7a6ff', '#e6d4ff'],
    motif: star,
    crown: witchHat,
    mood: { mouth: 'laugh' },
  },
  sea: {
    hair: ['long', '#54c8c4'],
    eyes: '#2f9aa0',
    dress: '#5fcfd8',
    skin: '#eab890',
    sky: ['#d6f6ff', '#8fdcec'],
    motif: oval,
    crown: coral,
    mood: { eyes: 'joy', mouth: 'sing' },
  },
  forest: {
    hair: ['pony', '#f79350'],
    eyes: '#5a9a3f',
    dress: '#5cb56a',
    sky: ['#f0f7cf', '#a9dda0'],
    motif: (x, y, r) => petal(x, y, r * 1.9, r * 0.6, x * 5, 0.9),
    crown: wreath,
    mood: { mouth: 'laugh' },
  },
  frost: {
    hair: ['knot', '#c6daf7'],
    eyes: '#5f8fe8',
    dress: '#a4ccff',
    sky: ['#eef6ff', '#b9d4fb'],
    motif: flake,
    crown: ice,
  },
  candy: {
    hair: ['tails', '#f7cd7e'],
    eyes: '#a8603a',
    dress: '#ffa07f',
    sky: ['#fff1d6', '#ffc9b0'],
    motif: heart,
    wear: ['bow', '#ff7f9f'],
    mood: { eyes: 'joy', mouth: 'laugh' },
  },
  moon: {
    hair: ['long', '#5b4f82'],
    eyes: '#4e5aa8',
    dress: '#8f8ae0',
    sky: ['#5f5ab0', '#c0a8ec'],
    motif: glint,
    crown: crescent,
  },
  sky: {
    hair: ['bowl', '#7fa3cc'],
    eyes: '#c07c28',
    dress: '#66b4ff',
    skin: '#e9b48c',
    sky: ['#a9dcff', '#eef9ff'],
    motif: cloud,
    wear: ['cap', '#e3bd84'],
    mood: { mouth: 'laugh' },
  },
  school: {
    hair: ['long', '#b8754f'],
    eyes: '#8c5a52',
    dress: '#5f78d0',
    sky: ['#fdf3d0', '#ffd9a0'],
    motif: glint,
    wear: ['band', '#ffffff'],
  },
  stage: {
    hair: ['pony', '#ffa487'],
    eyes: '#d03f78',
    dress: '#ffb93d',
    skin: '#d99f78',
    sky: ['#8f5ad0', '#ff9fd0'],
    motif: note,
    wear: ['star', '#ffd054'],
    mood: { mouth: 'sing' },
  },
  bloom: {
    hair: ['long', '#f7d58c'],
    eyes: '#3fa386',
    dress: '#8fcf7a',
    sky: ['#fff6cf', '#c6ecb8'],
    motif: flower,
    wear: ['flower', '#ffffff'],
    mood: { mouth: 'small' },
  },
  snow: {
    hair: ['tails', '#b8754f'],
    eyes: '#8a5a4a',
    dress: '#f07a88',
    sky: ['#dcecff', '#ffffff'],
    motif: flake,
    crown: earmuffs,
  },
};

/** Neck, shoulders and the top of her dress, around the neck joint. */
const drawBust = (skin: Color, dress: Color) => {
  const sleeve = puff(oval(43, 48, 18, 22), lit(dress, 0.3));
  return (
    puff(curve('-9,-8 9,-8 11,14 34,22 48,44 48,110 -48,110 -48,44 -34,22 -11,14'), skin, {
      rim: deep(skin, 0.34),
    }) +
    sleeve +
    mirrored(0, sleeve) +
    puff(curve('-34,36 -17,33 0,44 17,33 34,36 35,70 40,112 -40,112 -35,70', false, 0.8), dress, {
      k: 1.3,
    })
  );
};

/** Her weather in a box of this size, bright around her head. */
function drawWeather(name: string, width: number, height: number, x: number, y: number) {
  const { sky, motif, dress } = HEROINES[name];
  const luck = dice(parseInt(dress.slice(1), 16));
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
  mood = HEROINES[name].mood,
) {
  const { hair, eyes, dress, skin = '#ffe6d8', wear, crown } = HEROINES[name];
  const temper = { swing: 1, tempo: 1 };
  const person: Person = {
    hair,
    eyes,
    skin,
    wear,
    girl: true,
    outfit: ['sailor', dress, dress],
    shoes: dress,
    temper,
  };
  const { behind, front } = drawHead(person, mood);
  return (
    drawWeather(name, width, height, x, y - 46) +
    group(
      `translate(${x} ${y}) scale(${scale})`,
      behind,
      drawBust(skin, dress),
      COLLARS[name](dress),
      front,
      crown?.() ?? '',
    )
  );
}

/** Each of them as a card to choose, her place on that, a smaller card, and a head for a round frame. */
export function drawHeroines() {
  const portraits: Record<string, Picture> = {};
  for (const name in HEROINES) {
    portraits[`role-select-${name}`] = picture(150, 222, () =>
      clip(rect(0, 0, 150, 222, 17), drawHeroine(name, 150, 222, 73, 156, 0.88)),
    );
    portraits[`role-sky-${name}`] = picture(150, 222, () =>
      clip(rect(0, 0, 150, 222, 17), drawWeather(name, 150, 222, 73, 110)),
    );
    portraits[`role-card-${name}`] = picture(142, 160, () =>
      clip(rect(0, 0, 142, 160, 18), drawHeroine(name, 142, 160, 69, 122, 0.74)),
    );
    portraits[`role-head-${name}`] = picture(100, 100, () =>
      clip(oval(50, 50, 49), drawHeroine(name, 100, 100, 48, 84, 0.58)),
    );
  }
  return portraits;
}
