// 馒头镇长 was elected for his belly.

import { TAU, type V3 } from '../../base/math.ts';
import { rgb, sheet } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import { SIDES } from '../../hair/strands.ts';
import type { Recipes } from '../../recipe.ts';
import { GOLD, heart, wire } from '../../sewing/jewels.ts';
import {
  buttons,
  coat,
  ears,
  onCoat,
  onFace,
  onHead,
  shades,
  villager,
} from '../../villagers/villager.ts';
import { hat, nose } from '../../villagers/wear.ts';

const COAT = { belly: 0.1, hem: 0.34 };

export const recipes: Recipes = {
  npc_mayor_cat: villager({
    girth: 1.3,
    scale: 0.92,
    face: {
      skin: '#ffe9cf',
      iris: {
        width: 51,
        height: 62,
        dark: '#3a5a1e',
        mid: '#8ab53a',
        light: '#e6f08a',
        glow: '#fffbe0',
      },
      brow: { color: '#d98a3c', arch: 4, tilt: 0, width: 6, length: 20 },
      mouth: { width: 26, curve: 5, lip: '#b8584c' },
    },
    hair: shades('#f2a65a', '#f7bd7a'),
    legs: ['#f2a65a', '#fff3e0'],
    paws: '#fff3e0',
    dress: (t) => {
      ears(t, '#f2a65a', '#ffc9b8', false);
      nose(t, '#ff8f8f', 0.011);
      for (const s of SIDES)
        for (const [y, lean] of [
          [-0.52, 0.12],
          [-0.62, -0.1],
        ])
          t.add(
            wire(
              [
                onFace(0.45 * s, y),
                onHead(0.8 * s, y + lean, 0.6),
                onHead(1.12 * s, y + lean * 1.8, 0.45),
              ],
              0.0032,
              '#ffffff',
              5,
            ),
            t.head,
          );
      coat(t, {
        ...COAT,
        sleeves: '#3f7f6c',
        color: (_k, u) => rgb(Math.abs(u - 0.5) > 0.42 ? '#fff6e6' : '#3f7f6c'),
      });
      buttons(t, COAT, GOLD);
      // The sash of office, and a medal for napping.
      const sash = (u: number) => 0.52 - 0.1 * Math.sin(u * TAU);
      const band = sheet(
        36,
        4,
        (u, v) => ({
          p: onCoat(t, COAT, u, sash(u) + 0.034 * (0.5 - v), v % 1 ? 0.008 : 0),
          color: rgb('#e0485a'),
        }),
        { wrap: true },
      );
      t.add(band, t.trunk);
      t.add(heart(onCoat(t, COAT, 0.1, sash(0.1), 0.016), [0.3, 0, 1], 0.022, GOLD), t.trunk);
      hat(
        t,
        [
          [0, 0.13, '#3a3a52'],
          [0.085, 0.13, '#3a3a52'],
          [0.09, 0.12, '#3a3a52'],
          [0.082, 0.04, '#3a3a52'],
          [0.084, 0.012, '#e0485a'],
          [0.13, 0, '#3a3a52'],
          [0.126, -0.006, '#3a3a52'],
        ],
        0.17,
      );
      const tail: V3[] = [
        [0, 0.41, -0.03],
        [0, 0.36, -0.13],
        [0.06, 0.3, -0.24],
        [0.14, 0.36, -0.3],
        [0.15, 0.47, -0.29],
      ];
      t.add(wire(tail, 0.028, '#f2a65a', 12), t.trunk);
      t.add(blob(tail[4], [0.03, 0.034, 0.03], 9, 6, rgb('#fff3e0')), t.trunk);
    },
  }),
};
