// 小亮 keeps the lighthouse, and wears its lamp.

import { rgb } from '../../base/mesh.ts';
import { fringe } from '../../hair/fringe.ts';
import type { Recipes } from '../../recipe.ts';
import { blossom } from '../../sewing/bow.ts';
import { skirt } from '../../sewing/skirt.ts';
import { buttons, coat, villager } from '../../villagers/villager.ts';
import { hat } from '../../villagers/wear.ts';
import { tuft } from '../../villagers/comb.ts';

const COAT = { belly: 0.014, hem: 0.44 };

export const recipes: Recipes = {
  npc_lighthouse_girl: villager({
    girth: 0.98,
    scale: 0.98,
    face: {
      skin: '#ffe2cc',
      eye: { x: 46.5, y: -50, inner: 30, outer: 33, up: 31, down: 27 },
      iris: {
        width: 53,
        height: 67,
        dark: '#7a4a12',
        mid: '#e0a02e',
        light: '#fff08a',
        glow: '#ffffff',
      },
      sparkle: 'star',
      lash: { color: '#5a3a36', width: 5, wing: 0.5, spikes: 2 },
    },
    hair: { root: '#8a3f2e', main: '#c9603f', tip: '#f2a06a' },
    comb: (w) => {
      tuft(w, [
        [74, 96],
        [-74, 96],
        [104, 104],
        [-104, 104],
        [135, 104],
        [-135, 104],
        [165, 104],
        [-165, 104],
      ]);
      fringe(
        w,
        0,
        [
          [-34, -44, -30, 19, -8],
          [34, 44, -30, 19, 8],
          [-14, -18, -14, 20, -6],
          [14, 18, -14, 20, 6],
          [0, 1, -10, 15, 5],
        ],
        { rows: 8 },
      );
    },
    legs: ['#ffffff', '#ffcf3f'],
    dress: (t) => {
      t.swing({
        count: 6,
        waist: 0.455,
        hem: 0.27,
        radius: (k) => 0.09 + 0.1 * k,
        stiffness: 0.6,
        legs: false,
      });
      coat(t, { ...COAT, sleeves: '#ffcf3f', color: '#ffcf3f' });
      skirt(t, {
        waist: 0.46,
        hem: 0.27,
        shape: (k) => 0.016 + 0.085 * k,
        folds: 6,
        depth: 0.01,
        rows: 6,
        cols: 36,
        color: (k) => rgb(k > 0.82 ? '#ffffff' : '#ffcf3f'),
      });
      buttons(t, COAT, '#ffffff');
      blossom(t, {
        at: t.around(0.12, 0.58, 0.03),
        out: [0.4, 0.1, 1],
        size: 0.024,
        color: '#ff8f7a',
      });
      hat(
        t,
        [
          [0, 0.235, '#e0485a'],
          [0.03, 0.22, '#e0485a'],
          [0.088, 0.17, '#e0485a'],
          [0.06, 0.165, '#fff6a8'],
          [0.062, 0.09, '#fffbd0'],
          [0.09, 0.085, '#ffffff'],
          [0.094, 0.06, '#e0485a'],
          [0.112, 0.035, '#ffffff'],
          [0.15, 0.0, '#e0485a'],
          [0.146, -0.01, '#e0485a'],
        ],
        0.095,
      );
    },
  }),
};
