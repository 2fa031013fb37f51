/** Portraits of the fairies. Each wears her flower and her temper: a new one is a new recipe. */
import { FAIRY_HAIR as HAIR } from '../../art/fairyHair.ts';
import { lit, type Color } from '../../art/kit/color.ts';
import { fairyWings } from '../../art/kit/icons/clothes.ts';
import {
  clip,
  curve,
  dice,
  faded,
  fill,
  group,
  linear,
  oval,
  petal,
  picture,
  puff,
  radial,
  rect,
  strand,
  type Picture,
} from '../../art/kit/svg.ts';
import type { Person } from '../../figures/people/person.ts';
import { drawHead, type Mood } from '../base/person.ts';
import { many } from '../base/repeat.ts';
import { bell, cactus, clover, crowd, dandelion, double, narcissus, petals } from './fairyHats.ts';

interface Fairy {
  hair: Person['hair'];
  eyes: Color;
  /** Her dress, which gives the sky behind her its colour too. */
  dress: Color;
  hat: () => string;
  mood?: Mood;
}

const FAIRIES: Record<string, Fairy> = {
  daisy: {
    hair: ['tails', HAIR.daisy],
    eyes: '#4fae7c',
    dress: '#8ed8a9',
    hat: petals(['#fffdf6'], '#ffcf4f', 14),
    mood: { mouth: 'laugh' },
  },
  tulip: {
    hair: ['bowl', HAIR.tulip],
    eyes: '#c86a3a',
    dress: '#ff9a5c',
    hat: bell('#ff9a5c', '#ffd0a0', 3),
    mood: { mouth: 'sing' },
  },
  rose: {
    hair: ['long', HAIR.rose],
    eyes: '#c0306a',
    dress: '#e8447f',
    hat: double('#e8447f', '#ff7fa6', '#ffb3c9'),
    mood: { mouth: 'pout' },
  },
  sunflower: {
    hair: ['pony', HAIR.sunflower],
    eyes: '#a8683c',
    dress: '#ffc23a',
    hat: petals(['#ffc93c', '#ffb52a'], '#9a5f36', 12, 56, 0.6),
    mood: { eyes: 'joy', mouth: 'laugh' },
  },
  sakura: {
    hair: ['tails', HAIR.sakura],
    eyes: '#d9669a',
    dress: '#ffb3cb',
    hat: petals(['#ffd3e0'], '#ff9fbd', 18, 52, 0),
    mood: { mouth: 'small' },
  },
  bellflower: {
    hair: ['long', HAIR.bellflower],
    eyes: '#6f7fd8',
    dress: '#cfd6f8',
    hat: bell('#dfe4ff', '#ffffff'),
    mood: { mouth: 'sing' },
  },
  lily: {
    hair: ['long', HAIR.lily],
    eyes: '#7aa86a',
    dress: '#fff3df',
    hat: petals(['#fffaf0'], '#f7c86a', 13, 62, 0.7),
  },
  hydrangea: {
    hair: ['buns', HAIR.hydrangea],
    eyes: '#5a86dc',
    dress: '#8fc0ff',
    hat: crowd(['#8fc0ff', '#b3a6ff', '#ffb3d9'], 4),
    mood: { eyes: 'joy' },
  },
  mimosa: {
    hair: ['bowl', HAIR.mimosa],
    eyes: '#a86ac0',
    dress: '#e6a8dc',
    hat: crowd(['#f2b6e4', '#e295d2'], 0),
    mood: { mouth: 'small' },
  },
  lavender: {
    hair: ['long', HAIR.lavender],
    eyes: '#8a6ad0',
    dress: '#b79bee',
    hat: crowd(['#b79bee', '#9a7ee0'], 3, 12),
    mood: { eyes: 'shut', mouth: 'small' },
  },
  morningGlory: {
    hair: ['tails', HAIR.morningGlory],
    eyes: '#5560cc',
    dress: '#6f78e6',
    hat: bell('#6f78e6', '#ffffff', 5),
    mood: { mouth: 'sing' },
  },
  lotus: {
    hair: ['knot', HAIR.lotus],
    eyes: '#4fa890',
    dress: '#ffb6c6',
    hat: petals(['#ffc0cf', '#ffd6df'], '#8fd08a', 16, 54, 0.8),
  },
  dandelion: {
    hair: ['curls', HAIR.dandelion],
    eyes: '#a88a5c',
    dress: '#f7ecd6',
    hat: dandelion,
    mood: { mouth: 'laugh' },
  },
  osmanthus: {
    hair: ['pony', HAIR.osmanthus],
    eyes: '#b5742a',
    dress: '#ffd070',
    hat: crowd(['#ffc23a', '#ffd76a'], 4, 12),
    mood: { eyes: 'joy' },
  },
  plum: {
    hair: ['knot', HAIR.plum],
    eyes: '#a83048',
    dress: '#c8405c',
    hat: petals(['#d9486a'], '#ffd76a', 18, 48, 0),
    mood: { mouth: 'wobble' },
  },
  narcissus: { hair: ['long', HAIR.narcissus], eyes: '#c99a2a', dress: '#ffe9a0', hat: narcissus },
  gypsophila: {
    hair: ['tails', HAIR.gypsophila],
    eyes: '#7f96cc',
    dress: '#eaf0ff',
    hat: crowd(['#ffffff', '#f3f6ff'], 5, 10),
    mood: { eyes: 'joy', mouth: 'laugh' },
  },
  camellia: {
    hair: ['bowl', HAIR.camellia],
    eyes: '#b5283c',
    dress: '#e8364a',
    hat: double('#e8364a', '#ff6a72', '#ffd76a'),
  },
  cactus: {
    hair: ['tufts', HAIR.cactus],
    eyes: '#5a9a4a',
    dress: '#a6dc8f',
    hat: cactus,
    mood: { eyes: 'joy', mouth: 'laugh' },
  },
  nightjasmine: {
    hair: ['long', HAIR.nightjasmine],
    eyes: '#3f8f7f',
    dress: '#a9d6c4',
    hat: petals(['#d9f0e2', '#bfe3d0'], '#f5efb0', 11, 54, 0.8),
    mood: { eyes: 'wide' },
  },
  clover: {
    hair: ['buns', HAIR.clover],
    eyes: '#4a9a5a',
    dress: '#5fc97f',
    hat: clover,
    mood: { mouth: 'laugh' },
  },
  snowlotus: {
    hair: ['knot', HAIR.snowlotus],
    eyes: '#5f9ae0',
    dress: '#b3d9ff',
    hat: petals(['#e6f3ff', '#cfe6ff'], '#ffe9a0', 15, 50, 0.9),
  },
  peony: {
    hair: ['long', HAIR.peony],
    eyes: '#b53a78',
    dress: '#f0669a',
    hat: double('#f0669a', '#ff9cc0', '#ffd76a'),
    mood: { mouth: 'sing' },
  },
  nightqueen: {
    hair: ['long', HAIR.nightqueen],
    eyes: '#6a5ac0',
    dress: '#c9bff5',
    hat: petals(['#f4f0ff', '#ddd3ff'], '#ffe9a0', 11, 62, 0.9),
    mood: { eyes: 'shut' },
  },
  nameless: {
    hair: ['bowl', HAIR.nameless],
    eyes: '#8a8298',
    dress: '#c9c2cf',
    hat: petals(
      ['#ff9a4f', '#ff86ad', '#ffcb3d', '#5fa9ff', '#54c98f', '#a884f5', '#4fcfd6'],
      '#fff3d0',
      15,
    ),
    mood: { eyes: 'sad', mouth: 'small' },
  },
};

/** Those who come by a recipe of colours; the home screen announces the latest. */
const ANNOUNCED = ['clover', 'snowlotus', 'peony', 'nightqueen', 'nameless'];

/** She herself, around her neck joint, with wings and a collar of petals. */
function drawFairy({ hair, eyes, dress, hat, mood }: Fairy) {
  const person: Person = {
    hair,
    eyes,
    skin: '#ffe6d8',
    girl: true,
    outfit: ['sailor', dress, dress],
    shoes: dress,
    temper: { swing: 1, tempo: 1 },
  };
  const { behind, front } = drawHead(person, mood);
  return (
    faded(0.9, fairyWings(2, 20, 1.5)) +
    behind +
    puff(strand('0,-6 0,8 0,22', [9, 9, 12]), '#ffe6d8', { rim: '#c77f78', k: 0.7 }) +
    puff(curve('-26,16 0,10 26,16 34,60 44,110 -44,110 -34,60', false, 0.8), dress, { k: 1.2 }) +
    many(5, (i) =>
      puff(petal((i - 2) * 11, 10, 33, 10.5, 90 - (i - 2) * 20, 0.3), lit(dress, 0.4), {
        k: 0.7,
        edge: 1.8,
      }),
    ) +
    front +
    hat()
  );
}

/** Behind her: the colour of her flower, and leaves in the wind. */
const sky = (width: number, height: number, { dress }: Fairy) => {
  const luck = dice(parseInt(dress.slice(1), 16));
  return (
    fill(rect(0, 0, width, height), linear([lit(dress, 0.72), lit(dress, 0.3)])) +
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

const standing = (x: number, y: number, scale: number, fairy: Fairy) =>
  group(`translate(${x} ${y}) scale(${scale})`, drawFairy(fairy));

/** Her sky in a box of this size, and she in it, with her neck at `x`, `y`. */
export const drawFairyAt = (
  name: string,
  width: number,
  height: number,
  x: number,
  y: number,
  scale: number,
) => sky(width, height, FAIRIES[name]) + standing(x, y, scale, FAIRIES[name]);

/** Each of them as a head for a round frame and as a card; those to come also free, for a button. */
export function drawFairies() {
  const portraits: Record<string, Picture> = {};
  for (const name in FAIRIES) {
    portraits[`fairy-head-${name}`] = picture(100, 100, () =>
      clip(oval(50, 50, 49), drawFairyAt(name, 100, 100, 48, 84, 0.5)),
    );
    portraits[`fairy-card-${name}`] = picture(142, 160, () =>
      clip(rect(0, 0, 142, 160, 18), drawFairyAt(name, 142, 160, 69, 122, 0.64)),
    );
  }
  for (const name of ANNOUNCED) {
    portraits[`fairy-main-${name}`] = picture(100, 100, () =>
      standing(48, 80, 0.48, FAIRIES[name]),
    );
  }
  return portraits;
}
