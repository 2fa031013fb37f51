// 站站 invites the birds to tea.

import { add } from '../../base/math.ts';
import { rgb } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import { SIDES } from '../../hair/strands.ts';
import type { Recipes } from '../../recipe.ts';
import { pearl } from '../../sewing/jewels.ts';
import { ring } from '../../sewing/tailor.ts';
import { fur } from '../../sewing/trims.ts';
import { coat, onHead, villager } from '../../villagers/villager.ts';
import { hat } from '../../villagers/wear.ts';
import { tuft } from '../../villagers/comb.ts';

export const recipes: Recipes = {
  npc_scarecrow: villager({
    girth: 0.92,
    scale: 1.12,
    face: {
      skin: '#f2d9a6',
      blush: '#e8804a',
      iris: {
        width: 46,
        height: 56,
        dark: '#3a2a2a',
        mid: '#5a3f38',
        light: '#8a6a5a',
        glow: '#c9a88a',
      },
      mouth: { width: 30, curve: 5, lip: '#8a4a3a' },
    },
    hair: { root: '#c99a3f', main: '#e8c05a', tip: '#fff0b0' },
    comb: (w) =>
      tuft(w, [
        [60, 60],
        [-60, 64],
        [84, 90],
        [-84, 84],
        [110, 96],
        [-110, 100],
        [140, 104],
        [-140, 98],
        [180, 104],
      ]),
    legs: ['#5f7fa8', '#8a5a3c'],
    dress: (t) => {
      coat(t, {
        belly: 0.012,
        hem: 0.37,
        sleeves: '#c9583f',
        color: (k, u) => rgb((Math.floor(k * 7) + Math.floor(u * 16)) % 2 ? '#c9583f' : '#e0785a'),
      });
      for (const [u, y, color] of [
        [0.07, 0.5, '#ffd873'],
        [-0.1, 0.44, '#7fb95e'],
      ] as const)
        t.add(blob(t.around(u, y, 0.022), [0.026, 0.026, 0.006], 10, 5, rgb(color), 0.5), t.trunk);
      fur(t, { line: (u) => ring(u, 0.655, 0.07), radius: 0.022, cols: 20, color: '#f2cf6a' });
      hat(t, [
        [0, 0.16, '#b58a3f'],
        [0.05, 0.15, '#c99a4a'],
        [0.11, 0.06, '#d9ae5a'],
        [0.135, 0.012, '#c9583f'],
        [0.15, 0, '#d9ae5a'],
        [0.26, -0.03, '#f2d08a'],
        [0.255, -0.038, '#b58a3f'],
        [0.14, -0.006, '#b58a3f'],
      ]);
      // His guest.
      const bird = onHead(0.55, 1.12, 0.25);
      t.add(blob(bird, [0.034, 0.03, 0.04], 12, 8, rgb('#7fb8ea')), t.head);
      t.add(
        blob(add(bird, [0, 0.034, 0.024]), [0.023, 0.022, 0.022], 10, 7, rgb('#7fb8ea')),
        t.head,
      );
      t.add(blob(add(bird, [0, 0.032, 0.05]), [0.006, 0.005, 0.011], 6, 4, rgb('#ffb04a')), t.head);
      for (const s of SIDES)
        t.add(pearl(add(bird, [0.012 * s, 0.042, 0.04]), 0.0042, '#2c2a3a'), t.head);
    },
  }),
};
