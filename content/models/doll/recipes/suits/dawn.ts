// Graduation at dawn, sister of the star witch: a hem like clouds, round sleeves, suns for moons.

import { TAU, add } from '../../base/math.ts';
import { run } from '../../base/mesh.ts';
import type { Figure } from '../../body/figure.ts';
import type { Recipes } from '../../recipe.ts';
import { GOLD, pearl, sun, wire } from '../../sewing/jewels.ts';
import { puffSleeves } from '../../sewing/sleeve.ts';
import { type Star, boots, dress, hat, nightCape, tights } from './star.ts';
import { choker, starWand } from './starThings.ts';

const DAWN: Star = {
  night: '#d9738f',
  plum: '#f7ab98',
  lilac: '#ffd2a6',
  silk: '#fff0d2',
  hem: (clouds, low) => (turn) =>
    low +
    0.03 * Math.cos(turn * TAU) -
    0.055 * Math.abs(Math.sin(turn * clouds * Math.PI)) ** 0.55 -
    0.012,
  charm: sun,
  sleeves: (t) => puffSleeves(t, { to: 0.85, size: 0.042, color: run('#ffe0bd', '#f7ab98') }),
};

/** The pointed hat of all witches, with the tassel of those who have passed. */
const tasselHat = (figure: Figure, id: string) => {
  const part = hat(DAWN)(figure, id);
  const from = figure.skeleton.build.skull;
  const knot = add(from, [0.088, 0.21, -0.125]);
  const end = add(knot, [0.014, -0.1, 0.02]);
  const tassel = wire([knot, add(knot, [0.02, -0.05, 0.012]), end], 0.003, GOLD, 6)
    .add(pearl(end, 0.009, '#fff3c4'))
    .add(pearl(add(end, [0, -0.028, 0]), 0.0095, GOLD, 2.4));
  part.pieces[0].mesh.add(tassel.skin(() => [['Bip001 Head', 1]]));
  return part;
};

export const recipes: Recipes = {
  dress_dawn_witch: dress(DAWN),
  sock_dawn_stripes: tights(DAWN),
  shoe_dawn_boots: boots(DAWN),
  head_dawn_hat: tasselHat,
  neck_dawn_sun: choker(DAWN),
  wing_dawn_cape: nightCape(DAWN),
  held_dawn_wand: starWand(DAWN),
};
