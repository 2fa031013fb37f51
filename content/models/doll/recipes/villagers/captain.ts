// 晕晕船长 has never left the harbour.

import { add, lerp } from '../../base/math.ts';
import { rgb, sheet } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import { SIDES } from '../../hair/strands.ts';
import type { Recipes } from '../../recipe.ts';
import { GOLD, pearl, wire } from '../../sewing/jewels.ts';
import { coat, onHead, villager } from '../../villagers/villager.ts';
import { hat } from '../../villagers/wear.ts';
import { beard, tuft } from '../../villagers/comb.ts';

export const recipes: Recipes = {
  npc_captain: villager({
    girth: 1.16,
    scale: 1.06,
    face: {
      skin: '#ffdcc0',
      blush: '#9fd6a4',
      nose: '#ff7a6a',
      brow: { color: '#dfe4ee', arch: 4, tilt: -4, width: 8, length: 26 },
    },
    hair: { root: '#b9c2d4', main: '#e6ebf5', tip: '#ffffff' },
    comb: (w) => {
      beard(w, 52);
      tuft(w, [
        [88, 10],
        [-88, 10],
        [120, 30],
        [-120, 30],
        [150, 34],
        [-150, 34],
        [180, 34],
      ]);
    },
    legs: ['#f4f6fb', '#2f3a66'],
    dress: (t) => {
      coat(t, { belly: 0.055, hem: 0.34, sleeves: '#34457f', color: '#34457f' });
      for (const s of SIDES) {
        t.add(
          blob(
            add(t.bone(s, 'UpperArm'), [0.01 * s, 0.036, 0]),
            [0.04, 0.01, 0.034],
            12,
            5,
            rgb(GOLD),
          ),
        );
        for (const y of [0.56, 0.5, 0.44])
          t.add(pearl(t.around(0.05 * s, y, 0.06), 0.0105, GOLD), t.trunk);
      }
      hat(t, [
        [0, 0.1, '#ffffff'],
        [0.13, 0.105, '#ffffff'],
        [0.185, 0.08, '#ffffff'],
        [0.165, 0.045, '#34457f'],
        [0.168, 0.005, '#34457f'],
        [0.16, -0.002, '#34457f'],
      ]);
      const peak = sheet(16, 3, (u, v) => {
        const a = lerp(-1.15, 1.15, u);
        const r = 0.165 + 0.075 * v;
        return {
          p: add(onHead(0, 0, 0), [Math.sin(a) * r, 0.108 - 0.03 * v, Math.cos(a) * r]),
          color: rgb('#1f2a52'),
        };
      });
      t.add(peak, t.head);
      // An anchor, for safety.
      const at = onHead(0, 0.72, 0.88);
      t.add(wire([add(at, [0, 0.024, 0]), at, add(at, [0, -0.02, 0])], 0.0048, GOLD, 4), t.head);
      t.add(
        wire(
          [add(at, [-0.02, -0.004, 0]), add(at, [0, -0.022, 0.002]), add(at, [0.02, -0.004, 0])],
          0.0048,
          GOLD,
          6,
        ),
        t.head,
      );
    },
  }),
};
