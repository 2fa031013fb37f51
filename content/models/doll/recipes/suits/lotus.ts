// Rain on the lotus pond, sister of the grown dress: pointed petals over one big round leaf.

import { TAU, type V3, add, lerp, mul, unit } from '../../base/math.ts';
import { Mesh, rgb, run, sheet } from '../../base/mesh.ts';
import type { Figure } from '../../body/figure.ts';
import { shoulder } from '../../../../clips/heroine/arms.ts';
import type { Recipes } from '../../recipe.ts';
import { GOLD, headPiece, heldThing, onHair, pearl, wire } from '../../sewing/jewels.ts';
import { makePetal } from '../../sewing/petals.ts';
import { Tailor, outward } from '../../sewing/tailor.ts';
import { beads, cord, frill } from '../../sewing/trims.ts';
import { dragonfly } from '../../sewing/wingPictures.ts';
import { wings } from '../../sewing/wings.ts';
import { type Petal, dress, slippers } from './petal.ts';

const DEW = '#e6fbff';

const LOTUS: Petal = {
  rose: '#fff0ea',
  pink: '#ffd6de',
  milk: '#f27fa4',
  // Paler, and it would look like her own skin.
  bodice: ['#f7a3b9', '#e8668f'],
  leaf: '#8ccf9a',
  moss: '#3f9a7a',
  sun: '#ffe07a',
  rings: [
    [8, 0, 0.36, 0.19, 0.5, 0.05],
    [8, 0.5, 0.29, 0.17, 0.66, 0.12],
  ],
  point: 1.7,
  trim: lilyPad,
};

/** A round leaf lies around her waist; raindrops roll on it. */
function lilyPad(t: Tailor, waist: number): void {
  const from = (u: number) => t.around(u, waist + 0.006, 0.012);
  const down = (p: V3): V3 => add(outward(p), [0, -0.62, 0]);
  frill(t, {
    line: from,
    down,
    length: 0.125,
    waves: 7,
    depth: 0.014,
    cols: 70,
    rows: 5,
    color: (k, u) =>
      run(Math.abs(Math.sin(u * TAU * 7)) < 0.14 ? '#b9e6a8' : LOTUS.moss, LOTUS.leaf)(k),
    weights: t.hanging,
  });
  beads(
    t,
    Array.from({ length: 12 }, (_, i) => {
      const p = from(i / 12 + 0.02);
      return add(p, add(mul(unit(down(p)), 0.045 + 0.05 * ((i * 0.618) % 1)), [0, 0.012, 0]));
    }),
    0.0072,
    DEW,
    t.hanging,
  );
  t.add(pearl(t.around(0, waist + 0.006, 0.02), 0.012, LOTUS.sun), t.trunk);
}

/** A bud with its tip just above the water, and the leaf it grew beside. */
const bud = (figure: Figure, id: string) => {
  const m = new Mesh();
  const at = onHair(58, 74, 0, 34);
  const out = unit([at[0], 0.35, at[2]] as V3);
  const side: V3 = unit([out[2], 0, -out[0]]);
  const up: V3 = [0, 1, 0];
  const leaf = sheet(22, 4, (u, v) => {
    const a = lerp(0.3, TAU - 0.3, u);
    const r = 0.056 * v;
    const p = add(mul(side, Math.sin(a) * r), mul(up, -Math.cos(a) * r));
    return { p: add(add(at, p), mul(out, 0.012 * v * v)), color: run(LOTUS.leaf, LOTUS.moss)(v) };
  });
  m.add(leaf, pearl(add(at, add(mul(side, -0.03), mul(out, 0.012))), 0.006, DEW));
  for (const [n, length, lean] of [
    [7, 0.064, 0.95],
    [6, 0.066, 1.6],
    [4, 0.062, 3.4],
  ])
    for (let i = 0; i < n; i++) {
      const a = (i / n) * TAU + lean;
      const along = add(add(mul(side, Math.sin(a)), mul(up, Math.cos(a))), mul(out, lean));
      m.add(
        makePetal({
          at: add(at, mul(out, 0.006)),
          along,
          out,
          length,
          width: 0.03,
          curl: 0.1,
          bend: -0.1,
          point: 1.6,
          colors: [LOTUS.rose, LOTUS.pink, LOTUS.milk],
          rows: 5,
        }),
      );
    }
  m.add(pearl(add(at, mul(out, 0.02)), 0.01, LOTUS.sun));
  return headPiece(figure, id, 'headDec', m, 'cloth');
};

/** Seeds on a stalk, very sweet; please do not eat. */
const seeds = (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const line = (u: number) => t.around(u, 1.11 - 0.024 * Math.cos(u * TAU), 0.005);
  cord(
    t,
    Array.from({ length: 25 }, (_, i) => line(i / 24)),
    0.0018,
    LOTUS.moss,
    undefined,
    34,
  );
  beads(
    t,
    [-0.2, -0.13, -0.07, 0.07, 0.13, 0.2].map((u) => line(u)),
    0.0062,
    LOTUS.leaf,
  );
  const pod = add(line(0), [0, -0.016, 0.004]);
  t.add(
    sheet(
      14,
      4,
      (u, v) => {
        const r = [0.003, 0.011, 0.0125, 0.011, 0][Math.round(v * 4)];
        const y = [-0.014, 0.004, 0.008, 0.0095, 0.0095][Math.round(v * 4)];
        return {
          p: add(pod, [Math.sin(u * TAU) * r, y, Math.cos(u * TAU) * r]),
          color: rgb('#9cc46a'),
        };
      },
      { wrap: true, flip: true },
    ),
  );
  for (const a of [0, 2.1, 4.2])
    t.add(pearl(add(pod, [Math.sin(a) * 0.006, 0.0105, Math.cos(a) * 0.006]), 0.0028, GOLD));
  return t.part(id, { slot: 'neckDec' }, { texture: undefined });
};

/** The oldest umbrella there is. */
const leafUmbrella = (figure: Figure, id: string) => {
  const stalk = wire(
    [
      [0, -0.12, 0],
      [0.004, 0.2, 0],
      [0, 0.53, 0],
    ],
    0.0056,
    LOTUS.moss,
    10,
  );
  const leaf = (under: boolean) =>
    sheet(
      44,
      6,
      (u, v) => {
        const notch = 1 - 0.3 * Math.exp(-((Math.sin(u * Math.PI) / 0.09) ** 2));
        const r = 0.235 * Math.sin(v * 1.5) * notch;
        const wave = 0.014 * Math.sin(u * TAU * 6) * v ** 2;
        const vein = Math.abs(Math.sin(u * Math.PI * 12)) < 0.16 && v > 0.1;
        return {
          p: [
            Math.sin(u * TAU) * r,
            0.535 - 0.105 * v ** 2.2 + wave - (under ? 0.003 : 0),
            Math.cos(u * TAU) * r,
          ],
          color: under ? rgb('#a9dba0') : vein ? rgb('#a9dba0') : run(LOTUS.leaf, LOTUS.moss)(v),
          light: under ? 0.6 : 1,
        };
      },
      { wrap: true, flip: under },
    );
  const m = new Mesh().add(stalk, leaf(false), leaf(true));
  for (const [a, r] of [
    [0.5, 0.12],
    [2.4, 0.16],
    [3.9, 0.08],
    [5.2, 0.17],
  ])
    m.add(pearl([Math.sin(a) * r, 0.538 - 1.5 * r * r, Math.cos(a) * r], 0.0095, DEW, 0.7));
  return heldThing(figure, id, m, shoulder, 'cloth');
};

export const recipes: Recipes = {
  dress_lotus_bloom: dress(LOTUS),
  shoe_lotus_vines: slippers(LOTUS),
  head_lotus_flower: bud,
  neck_lotus_garland: seeds,
  held_lotus_leaf: leafUmbrella,
  wing_lotus_dragonfly: (f, id) =>
    wings(f, { id, picture: dragonfly(['#e9fff6', '#bdf0e6', '#ffd6e6']) }),
};
