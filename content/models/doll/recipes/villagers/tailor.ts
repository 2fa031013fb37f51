// 线爷爷 always knows when to stop.

import { TAU, add, lerp } from '../../base/math.ts';
import { rgb, sheet } from '../../base/mesh.ts';
import { SIDES } from '../../hair/strands.ts';
import type { Recipes } from '../../recipe.ts';
import { makeBow } from '../../sewing/bow.ts';
import { GOLD, wire } from '../../sewing/jewels.ts';
import { buttons, coat, onCoat, onFace, onHead, villager } from '../../villagers/villager.ts';
import { onJaw, tuft } from '../../villagers/comb.ts';

const COAT = { belly: 0.03, hem: 0.36 };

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
            onJaw(s * 3, -84, 4),
            onJaw(s * 16, -88, 8),
            onJaw(s * 32, -92, 8),
            onJaw(s * 44, -84, 12),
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
        ...COAT,
        sleeves: '#fff6ea',
        color: (_k, u) => rgb(Math.abs(u - 0.5) > 0.46 ? '#fff6ea' : '#7a5aa0'),
      });
      buttons(t, COAT, GOLD, 4);
      t.add(
        makeBow({ at: t.around(0, 0.64, 0.03), out: [0, 0.2, 1], size: 0.05, color: '#e0485a' }),
        t.trunk,
      );
      // Round glasses, low on the nose.
      for (const s of SIDES) {
        const rim = Array.from({ length: 15 }, (_, i) => {
          const a = (i / 14) * TAU;
          return onFace(0.355 * s + 0.25 * Math.sin(a), -0.37 + 0.235 * Math.cos(a), 0.012);
        });
        t.add(wire(rim, 0.0046, GOLD, 20), t.head);
        t.add(
          wire(
            [
              onFace(0.605 * s, -0.37, 0.012),
              onHead(0.84 * s, -0.3, 0.4),
              onHead(0.93 * s, -0.26, 0),
            ],
            0.004,
            GOLD,
            6,
          ),
          t.head,
        );
      }
      t.add(
        wire(
          [onFace(-0.11, -0.35, 0.012), onFace(0, -0.31, 0.02), onFace(0.11, -0.35, 0.012)],
          0.0042,
          GOLD,
          5,
        ),
        t.head,
      );
      // The tape around his neck never ends.
      for (const s of SIDES) {
        const tape = sheet(2, 10, (u, v) => {
          const p = onCoat(t, COAT, 0.09 * s, lerp(0.65, 0.4, v), 0.008);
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
