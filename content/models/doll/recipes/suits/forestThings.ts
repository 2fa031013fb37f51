// What the forest ranger wears in her hair and carries.

import { TAU, type V3, add, lerp } from '../../base/math.ts';
import { Mesh, rgb, run, sheet } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import type { Figure } from '../../body/figure.ts';
import { carry } from '../../../../clips/heroine/arms.ts';
import type { Recipes } from '../../recipe.ts';
import { makeBlossom } from '../../sewing/bow.ts';
import { GOLD, earrings, headPiece, heldThing, onHair, pearl, wire } from '../../sewing/jewels.ts';
import { Tailor, outward } from '../../sewing/tailor.ts';
import { beads } from '../../sewing/trims.ts';
import { FOREST, type Forest } from './forest.ts';

export const wreath = (style: Forest) => (figure: Figure, id: string) => {
  const m = new Mesh();
  const line = (u: number) =>
    onHair(u * 360 - 180, lerp(62, 84, Math.abs(Math.cos(u * Math.PI)) ** 2));
  m.add(
    wire(
      Array.from({ length: 33 }, (_, i) => line(i / 32)),
      0.0042,
      style.bark,
      48,
    ),
  );
  for (let i = 0; i < 26; i++) {
    const at = line((i + 0.5) / 26);
    const o = outward(at);
    const side = i % 2 ? 1 : -1;
    m.add(
      style.foliage({
        at,
        along: [o[2] * 0.7, side * 0.75, -o[0] * 0.7],
        out: add(o, [0, 0.2, 0]),
        length: 0.036,
        width: 0.018,
        colors: [style.moss, i % 3 ? style.leaf : style.lime],
        rows: 4,
      }),
    );
  }
  for (const [u, size, color] of [
    [0.56, 0.026, style.cream],
    [0.62, 0.018, style.berry],
    [0.44, 0.02, style.berry],
    [0.38, 0.015, style.cream],
  ] as const) {
    const at = line(u);
    m.add(
      makeBlossom({
        at: add(at, [0, 0.006, 0.004]),
        out: add(outward(at), [0, 0.3, 0]),
        size,
        color,
      }),
    );
  }
  return headPiece(figure, id, 'headDec', m, 'cloth');
};

/** Lanterns hang from the hand, which points down when she is at rest. */
export const hangDown = (m: Mesh): Mesh =>
  m.each((v) => {
    v.p = [v.p[0], v.p[2], -v.p[1]];
    v.n = [v.n[0], v.n[2], -v.n[1]];
  });

/** A glass bell with a firefly in it. */
export const lantern = (style: Forest) => (figure: Figure, id: string) => {
  const m = new Mesh().add(
    wire(
      [
        [0, 0.012, 0],
        [0, -0.004, 0.012],
        [0, -0.02, 0],
        [0, -0.004, -0.012],
        [0, 0.012, 0],
      ],
      0.0026,
      GOLD,
      14,
    ),
  );
  const body = sheet(
    12,
    7,
    (u, v) => {
      const r = 0.032 * Math.sin(Math.PI * Math.min(1, v * 0.92 + 0.08)) ** 0.5;
      return {
        p: [Math.sin(u * TAU) * r, -0.03 - v * 0.07, Math.cos(u * TAU) * r],
        color: run('#fffbd0', '#ffe27a')(v),
      };
    },
    { wrap: true },
  );
  m.add(
    body,
    blob([0, -0.028, 0], [0.026, 0.008, 0.026], 10, 5, rgb(style.moss)),
    blob([0, -0.102, 0], [0.024, 0.006, 0.024], 10, 5, rgb(style.bark)),
  );
  for (let i = 0; i < 4; i++) {
    const [x, z] = [Math.sin((i * TAU) / 4), Math.cos((i * TAU) / 4)];
    m.add(
      wire(
        [
          [x * 0.02, -0.03, z * 0.02],
          [x * 0.035, -0.065, z * 0.035],
          [x * 0.02, -0.1, z * 0.02],
        ],
        0.0022,
        style.bark,
        6,
      ),
    );
  }
  return heldThing(figure, id, hangDown(m), carry);
};

export const bracelet = (style: Forest) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  for (const s of [1, -1]) {
    const wrist = t.bone(s, 'Hand');
    const d = t.skeleton.armDirection(s);
    const c = add(wrist, [d[0] * -0.014, d[1] * -0.014, 0]);
    beads(
      t,
      Array.from({ length: 12 }, (_, i): V3 => {
        const a = (i / 12) * TAU;
        const r = 0.0152;
        return add(c, [-d[1] * Math.sin(a) * r, d[0] * Math.sin(a) * r, Math.cos(a) * r]);
      }),
      0.004,
      (k) => rgb([style.leaf, style.berry, style.cream][Math.round(k * 12) % 3]),
    );
  }
  return t.part(id, { slot: 'handDec' }, { texture: undefined, surface: 'shiny' });
};

export const earring = (style: Forest) => (figure: Figure, id: string) =>
  earrings(figure, id, () =>
    new Mesh().add(
      pearl([0, 0, 0], 0.004, GOLD),
      style.foliage({
        at: [0, -0.004, 0],
        along: [0.1, -1, 0],
        out: [0.3, 0, 1],
        length: 0.034,
        width: 0.018,
        colors: [style.moss, style.lime],
        rows: 5,
      }),
    ),
  );

export const recipes: Recipes = {
  head_forest_wreath: wreath(FOREST),
  held_forest_lantern: lantern(FOREST),
  hand_forest_beads: bracelet(FOREST),
  ear_forest_leaves: earring(FOREST),
};
