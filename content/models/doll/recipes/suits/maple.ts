// Red maples, sister of the forest ranger: leaves with three points, long breeches, a fox's hood.

import { TAU, type V3, add, cross, lerp, mul, unit } from '../../base/math.ts';
import { Mesh, rgb, run, sheet } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import type { Figure } from '../../body/figure.ts';
import { carry } from '../../../../clips/heroine/arms.ts';
import type { Recipes } from '../../recipe.ts';
import { heldThing, wire } from '../../sewing/jewels.ts';
import { makePetal } from '../../sewing/petals.ts';
import type { Tailor } from '../../sewing/tailor.ts';
import { type Forest, boots, capelet, dress, leggings } from './forest.ts';
import { earring, hangDown, wreath } from './forestThings.ts';

const MAPLE: Forest = {
  moss: '#c2452e',
  leaf: '#e8743a',
  lime: '#ffc35c',
  bark: '#6f4534',
  shade: '#9c3326',
  tan: '#b5764a',
  knit: ['#c4642f', '#a34b28', '#f0b060'],
  cream: '#fff1d6',
  berry: '#d9374a',
  knee: 0.47,
  long: 1.12,
  foliage: mapleLeaf,
  clasp: foxEars,
};

/** One leaf with three points. */
function mapleLeaf(o: Parameters<typeof makePetal>[0]): Mesh {
  const along = unit(o.along);
  const across = unit(cross(along, o.out));
  const lobe = (turn: number, length: number): Mesh =>
    makePetal({
      ...o,
      along: add(along, mul(across, turn)),
      length: o.length * length,
      width: o.width * 0.86,
      rows: Math.min(o.rows ?? 6, 5),
      point: 1.3,
    });
  return new Mesh().add(lobe(0, 1), lobe(0.7, 0.7), lobe(-0.7, 0.7));
}

/** The hood on her back looks like a fox asleep. */
function foxEars(t: Tailor): void {
  for (const s of [1, -1]) {
    const ear = (size: number, lift: number, color: string) =>
      makePetal({
        at: [0.042 * s, 1.108, -0.092 - lift],
        along: [0.35 * s, 1, -0.25],
        out: [0, 0.2, -1],
        length: 0.06 * size,
        width: 0.05 * size,
        curl: 0,
        bend: 0.05,
        belly: 0.3,
        colors: [color, color],
        rows: 5,
      });
    t.add(ear(1, 0, MAPLE.leaf), t.loose);
    t.add(ear(0.62, 0.006, MAPLE.cream), t.loose);
    t.add(blob([0.026 * s, 1.066, -0.102], [0.009, 0.003, 0.003], 8, 4, rgb(MAPLE.bark)), t.loose);
  }
  t.add(blob([0, 1.046, -0.104], [0.008, 0.006, 0.006], 8, 5, rgb(MAPLE.bark)), t.loose);
  t.add(
    mapleLeaf({
      at: add(t.around(0, 1.108, 0.024), [0, 0, 0]),
      along: [0, -1, 0],
      out: [0, 0, 1],
      length: 0.044,
      width: 0.03,
      colors: [MAPLE.lime, MAPLE.berry],
      rows: 5,
    }),
  );
}

/** The pumpkin that laughs loudest. */
const pumpkin = (figure: Figure, id: string) => {
  const rib = (u: number) => Math.abs(Math.sin(u * Math.PI * 8)) ** 0.5;
  const m = sheet(
    32,
    8,
    (u, v) => {
      const r = 0.044 * Math.sin(Math.PI * v) ** 0.7 * (0.86 + 0.14 * rib(u));
      return {
        p: [Math.sin(u * TAU) * r, -0.03 - 0.058 * lerp(0.06, 1, v), Math.cos(u * TAU) * r],
        color: run('#ffb04a', '#f07f2e')(1 - rib(u)),
        light: 0.8 + 0.2 * rib(u),
      };
    },
    { wrap: true },
  );
  const glow = '#fff2a0';
  for (const s of [1, -1])
    m.add(blob([0.014 * s, -0.05, 0.039], [0.006, 0.008, 0.004], 8, 5, rgb(glow)));
  const smile = [-1, -0.5, 0, 0.5, 1].map((x): V3 => [
    0.02 * x,
    -0.073 + 0.009 * x * x,
    0.042 - 0.005 * x * x,
  ]);
  m.add(
    wire(smile, 0.0036, glow, 8),
    wire(
      [
        [0, -0.034, 0],
        [0.004, -0.016, 0],
        [0, 0.01, 0],
      ],
      0.0045,
      '#6f8a3c',
      6,
    ),
    makePetal({
      at: [0, -0.024, 0],
      along: [1, 0.2, 0.4],
      out: [0, 1, 0],
      length: 0.036,
      width: 0.024,
      colors: ['#6f8a3c', '#b9cf6a'],
      rows: 4,
    }),
  );
  return heldThing(figure, id, hangDown(m), carry);
};

export const recipes: Recipes = {
  dress_maple_tunic: dress(MAPLE),
  sock_maple_knit: leggings(MAPLE),
  shoe_maple_boots: boots(MAPLE),
  head_maple_wreath: wreath(MAPLE),
  wing_maple_hood: capelet(MAPLE),
  ear_maple_leaves: earring(MAPLE),
  held_maple_lantern: pumpkin,
};
