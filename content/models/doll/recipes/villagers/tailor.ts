// 线爷爷 always knows when to stop.

import { TAU, type V3, add, lerp } from '../../base/math.ts';
import { rgb, sheet } from '../../base/mesh.ts';
import { SIDES } from '../../hair/strands.ts';
import type { Recipes } from '../../recipe.ts';
import { makeBow } from '../../sewing/bow.ts';
import { GOLD, wire } from '../../sewing/jewels.ts';
import { buttons, coat, onHead, villager } from '../../villagers/villager.ts';
import { tuft } from '../../villagers/comb.ts';

export const recipes: Recipes = {
  npc_tailor: villager({
    girth: 1.02,
    scale: 1.08,
    face: {
      skin: '#ffdfc6',
      eye: { x: 46, y: -50, inner: 25, outer: 26, up: 24, down: 22 },
      brow: { color: '#d4d0d9', arch: 5, tilt: -3, width: 8, length: 25 },
    },
    hair: { root: '#a9a5b0', main: '#d4d0d9', tip: '#ffffff' },
    comb: (w) => {
      tuft(w, [
        [92, 6],
        [-92, 6],
        [118, 26],
        [-118, 26],
        [148, 34],
        [-148, 34],
        [180, 36],
      ]);
      for (const s of SIDES)
        w.lock({
          pins: [
            [s * 3, -84, 8],
            [s * 16, -88, 15],
            [s * 32, -92, 15],
            [s * 44, -84, 18],
          ],
          width: 11,
          thick: 9,
          belly: 0.4,
          rows: 8,
          cols: 6,
        });
    },
    legs: ['#6d5a4c', '#4a3a3a'],
    dress: (t) => {
      coat(t, {
        belly: 0.03,
        hem: 0.36,
        sleeves: '#fff6ea',
        color: (_k, u) => rgb(Math.abs(u - 0.5) > 0.46 ? '#fff6ea' : '#7a5aa0'),
      });
      buttons(t, 0.03, 0.36, GOLD, 4);
      t.add(
        makeBow({ at: t.around(0, 0.64, 0.03), out: [0, 0.2, 1], size: 0.05, color: '#e0485a' }),
        t.trunk,
      );
      // Round glasses, low on the nose.
      for (const s of SIDES) {
        const c = onHead(0.355 * s, -0.37, 0.99);
        const rim = Array.from({ length: 15 }, (_, i): V3 =>
          add(c, [Math.sin((i / 14) * TAU) * 0.05, Math.cos((i / 14) * TAU) * 0.047, 0]),
        );
        t.add(wire(rim, 0.0046, GOLD, 20), t.head);
        t.add(
          wire(
            [add(c, [0.05 * s, 0, 0]), onHead(0.8 * s, -0.3, 0.62), onHead(0.93 * s, -0.26, 0.2)],
            0.004,
            GOLD,
            6,
          ),
          t.head,
        );
      }
      t.add(
        wire(
          [onHead(-0.11, -0.35, 1), onHead(0, -0.31, 1.01), onHead(0.11, -0.35, 1)],
          0.0042,
          GOLD,
          5,
        ),
        t.head,
      );
      // The tape around his neck never ends.
      for (const s of SIDES) {
        const tape = sheet(2, 10, (u, v) => {
          const p = t.around(0.09 * s, lerp(0.65, 0.4, v), 0.052 + 0.012 * Math.sin(v * 3));
          return {
            p: add(p, [(u - 0.5) * 0.026, 0, 0]),
            color: rgb(Math.round(v * 10) % 2 ? '#ffe27a' : '#ffcf3f'),
          };
        });
        t.add(tape, t.trunk);
      }
    },
  }),
};
