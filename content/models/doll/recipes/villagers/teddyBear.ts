// 大棉 sells sleep, by the pillow.

import { TAU, add } from '../../base/math.ts';
import { rgb } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import type { Recipes } from '../../recipe.ts';
import { heart, pearl, wire } from '../../sewing/jewels.ts';
import { fur } from '../../sewing/trims.ts';
import { buttons, coat, ears, onHead, shades, villager } from '../../villagers/villager.ts';
import { nose } from '../../villagers/wear.ts';

const COAT = { belly: 0.085, hem: 0.33 };

export const recipes: Recipes = {
  npc_teddy_bear: villager({
    girth: 1.42,
    scale: 1.2,
    face: {
      skin: '#f7ead9',
      eye: { x: 46, y: -48, inner: 25, outer: 26, up: 25, down: 23 },
      iris: {
        width: 45,
        height: 52,
        dark: '#2c2226',
        mid: '#4a3838',
        light: '#8a6a60',
        glow: '#d9b8a0',
      },
      brow: { color: '#c9a888', arch: 4, tilt: -5, width: 6, length: 18 },
      mouth: { width: 18, curve: 3.4, lip: '#a8584c' },
    },
    hair: shades('#e8d0b4', '#f7ead9'),
    legs: ['#a9c8f2', '#f7ead9'],
    paws: '#f7ead9',
    dress: (t) => {
      ears(t, '#e8d0b4', '#ffcfc0', true);
      nose(t, '#7a5548', 0.018);
      coat(t, {
        ...COAT,
        sleeves: '#a9c0ea',
        color: (_, u) => rgb(Math.floor(u * 18) % 2 ? '#a9c0ea' : '#dfe9fb'),
      });
      buttons(t, COAT, '#ffffff');
      // A nightcap that has given up.
      const cap = [
        onHead(0, 0.78, 0),
        onHead(0.12, 1.2, -0.05),
        onHead(0.62, 1.3, 0),
        onHead(1.0, 0.9, 0.12),
      ];
      t.add(wire(cap, 0.1, '#8fa9dd', 16), t.head);
      t.add(pearl(onHead(1.08, 0.74, 0.16), 0.044, '#ffffff'), t.head);
      fur(t, {
        line: (u) =>
          add(onHead(0, 0.72, 0), [Math.sin(u * TAU) * 0.148, 0, Math.cos(u * TAU) * 0.148]),
        radius: 0.028,
        cols: 26,
        weights: t.head,
      });
      // The pillow goes where his left paw goes.
      const paw = add(t.bone(1, 'Hand'), [0.05, -0.03, 0.04]);
      const held = (): [string, number][] => [['Bip001 L Hand', 1]];
      t.add(blob(paw, [0.085, 0.062, 0.045], 14, 9, rgb('#ffffff'), 0.5), held);
      t.add(heart(add(paw, [0, 0, 0.044]), [0, 0, 1], 0.022, '#a9c0ea'), held);
    },
  }),
};
