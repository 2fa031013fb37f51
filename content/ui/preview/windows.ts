/** What looks in through the window of a preview: who or what is new. A new preview is a new row. */
import { lit, type Color } from '../../art/kit/color.ts';
import { makeIcons } from '../../art/kit/icons/index.ts';
import { drawWhole } from '../../art/kit/portrait.ts';
import {
  clip,
  curve,
  dice,
  fill,
  glint,
  group,
  line,
  linear,
  moved,
  petal,
  picture,
  rect,
} from '../../art/kit/svg.ts';
import { CHILDREN } from '../../figures/people/children.ts';
import { inlay } from '../base/inlay.ts';
import { drawStanding } from '../base/person.ts';
import { drawFairyAt } from '../main/fairies.ts';
import { drawHeroine } from '../main/heroines.ts';
import { many } from '../base/repeat.ts';

const W = 400;
const H = 440;
const icons = makeIcons();

interface Scene {
  sky: [Color, Color];
  ground: Color;
  /** From back to front: name, x, y and size. Things stand on their middle, people on their feet. */
  cast: string;
}

const SCENES: Record<string, Scene> = {
  'class-preview-1': {
    sky: ['#ffdfe9', '#fff4ec'],
    ground: '#f3b9c9',
    cast: 'flower-sunflower 92 128 1, flower-tulip 316 120 0.9, q_femmaro 138 404 1.12, q_lintovar 276 404 1.08, flower-rose 206 356 0.86',
  },
  'class-preview-2': {
    sky: ['#dff3ff', '#fff8ec'],
    ground: '#a9cdea',
    cast: 'icon-palette 96 124 1.1, icon-brush 314 122 1, q_pobbin 140 404 1.1, q_gondeli 272 404 1.1, icon-needle 208 366 0.66',
  },
  'class-preview-3': {
    sky: ['#e6ddff', '#fff3f4'],
    ground: '#c0aee6',
    cast: 'icon-pencil 88 124 1, icon-clock 316 116 0.9, q_dortuvi 142 404 1.1, q_selbrin 274 404 1.1, icon-book 208 370 0.8',
  },
  'class-preview-4': {
    sky: ['#ffd3ec', '#fff0cf'],
    ground: '#f09cc0',
    cast: 'icon-music 90 118 1.1, icon-bell 318 118 0.84, q_paskurt 140 404 1.12, q_ravimo 276 404 1.1, icon-mic 212 352 0.78',
  },
  'preview-guess': {
    sky: ['#c9f1e6', '#fffbe6'],
    ground: '#8fd6bd',
    cast: 'icon-gown 122 176 1.6, icon-gown-rose 280 176 1.6, icon-search 86 340 0.9, q_paskurt 208 416 1.02, icon-hat 320 350 0.8',
  },
  'preview-term-check': {
    sky: ['#cfe9ff', '#fff6e2'],
    ground: '#94c3e6',
    cast: 'icon-school 200 140 1.7, q_gondeli 128 410 1.12, q_pobbin 288 410 1.08, icon-bag 208 372 0.8',
  },
  'preview-travel-check': {
    sky: ['#bfe6ff', '#ffeede'],
    ground: '#8fcfb8',
    cast: 'icon-map 92 120 1.1, icon-camera 312 116 0.96, q_selbrin 134 410 1.14, q_femmaro 276 410 1.12, icon-bag-lilac 208 376 0.8',
  },
  'preview-celebration': {
    sky: ['#ffc3d8', '#fff0c4'],
    ground: '#f29ab4',
    cast: 'flower-sakura 84 96 0.9, icon-music 206 84 0.8, flower-sunflower 322 100 0.9, lighthouseGirl 96 408 1, scarecrow 306 408 1, mayorCat 202 418 1.16',
  },
  'preview-tailor': {
    sky: ['#ffe2cf', '#fff8ea'],
    ground: '#e5b094',
    cast: 'icon-gown-mint 296 158 1.5, icon-scissors 92 112 0.92, tailor 138 410 1.2, icon-needle 284 344 1',
  },
  'preview-cloud-road': {
    sky: ['#6a63b8', '#f0b4d4'],
    ground: '#fff3f6',
    cast: 'icon-moon 108 110 1.3, icon-star 306 96 0.7, icon-star 342 190 0.44, petal 206 384 1.3',
  },
};

/** Heroines and fairies who come by a recipe, so that one has to be told about them. */
const HEROINES = ['candy', 'moon', 'sky', 'snow'];
const FAIRIES = ['clover', 'snowlotus', 'peony', 'nightqueen', 'nameless'];

const window = (draw: () => string) =>
  picture(W + 20, H + 20, () => {
    const arch = `M0 ${H - 26}V190A200 190 0 0 1 ${W} 190V${H - 26}a26 26 0 0 1 -26 26H26a26 26 0 0 1 -26 -26z`;
    return moved(10, 9, clip(arch, draw()), line(arch, '#d9889f', 8), line(arch, '#ffffff', 5));
  });

const rays = (x: number, y: number) =>
  many(16, (i) => fill(petal(x, y, 460, 36, i * 22.5, 0), '#ffffff', 0.24));

const place = (spot: string) => {
  const [name, ...numbers] = spot.split(' ');
  const [x, y, scale] = numbers.map(Number);
  const child = CHILDREN[name];
  if (icons[name]) return inlay(icons[name], x - 64 * scale, y - 64 * scale, scale);
  if (!child) return drawWhole(name, x, y, scale);
  return group(`translate(${x} ${y}) scale(${scale})`, drawStanding(child, { mouth: 'laugh' }));
};

const scene = ({ sky, ground, cast }: Scene) =>
  window(() => {
    const luck = dice(cast.length);
    return (
      fill(rect(0, 0, W, H), linear(sky)) +
      rays(200, 210) +
      many(14, () => fill(glint(luck(W), luck(300), luck(4, 11)), '#ffffff', 0.9)) +
      fill(
        curve([
          [-30, 366],
          [90, 346],
          [200, 340],
          [310, 346],
          [430, 366],
          [430, 500],
          [-30, 500],
        ]),
        linear([lit(ground, 0.35), ground]),
      ) +
      cast.split(', ').map(place).join('')
    );
  });

export const drawWindows = () => ({
  ...Object.fromEntries(Object.entries(SCENES).map(([name, one]) => [name, scene(one)])),
  ...Object.fromEntries(
    HEROINES.map((name) => [
      `role-preview-${name}`,
      window(() => drawHeroine(name, W, H, 196, 306, 1.72)),
    ]),
  ),
  ...Object.fromEntries(
    FAIRIES.map((name) => [
      `fairy-preview-${name}`,
      window(() => drawFairyAt(name, W, H, 196, 316, 1.66)),
    ]),
  ),
});
