// Flowers to wear and to give.

import { TAU, type V3, add, mul, unit } from '../../base/math.ts';
import { Mesh } from '../../base/mesh.ts';
import type { Figure } from '../../body/figure.ts';
import { heart as beforeHeart } from '../../../../clips/heroine/arms.ts';
import type { Recipes } from '../../recipe.ts';
import { blossom, makeBlossom, makeBow } from '../../sewing/bow.ts';
import { earrings, headPiece, heldThing, onHair, pearl, wire } from '../../sewing/jewels.ts';
import { makePetal } from '../../sewing/petals.ts';
import { Tailor, outward } from '../../sewing/tailor.ts';
import { cord } from '../../sewing/trims.ts';
import { PETAL, type Petal } from './petal.ts';

/** One great flower over the ear, buds and leaves around it. */
export const flower = (style: Petal) => (figure: Figure, id: string) => {
  const m = new Mesh();
  const at = onHair(62, 62, 0, 34);
  const out = unit([at[0], 0.05, at[2]] as V3);
  for (const [n, length, colors, lean] of [
    [7, 0.058, [style.rose, style.pink, style.milk], 0.35],
    [6, 0.04, [style.pink, style.milk, '#ffffff'], 0.8],
  ] as const)
    for (let i = 0; i < n; i++) {
      const a = (i / n) * TAU + lean;
      const along = add([out[2] * Math.sin(a), Math.cos(a), -out[0] * Math.sin(a)], mul(out, lean));
      m.add(
        makePetal({
          at,
          along,
          out,
          length,
          width: length * 0.78,
          curl: 0.25,
          bend: 0.1,
          colors: [...colors],
          rows: 5,
        }),
      );
    }
  m.add(pearl(add(at, mul(out, 0.014)), 0.0095, style.sun));
  for (const a of [2.2, 2.9, 3.7])
    m.add(
      makePetal({
        at,
        along: [out[2] * Math.sin(a), Math.cos(a), -out[0] * Math.sin(a)],
        out,
        length: 0.078,
        width: 0.032,
        curl: 0.1,
        bend: 0.1,
        colors: [style.moss, style.leaf],
        rows: 5,
      }),
    );
  return headPiece(figure, id, 'headDec', m, 'cloth');
};

export const bouquet = (style: Petal) => (figure: Figure, id: string) => {
  const m = new Mesh();
  for (let i = 0; i < 11; i++) {
    const [a, r] = [i * 2.4, 0.013 * Math.sqrt(i)];
    const top: V3 = [Math.sin(a) * r * 1.6, 0.1 - r * 0.7, Math.cos(a) * r * 1.6];
    m.add(
      makeBlossom({
        at: top,
        out: [top[0] * 9, 1, top[2] * 9],
        size: 0.026 - (i % 3) * 0.003,
        color: [style.milk, style.pink, '#ffe9a8', '#d9c8ff'][i % 4],
        petals: 6,
      }),
    );
    if (i % 2)
      m.add(
        makePetal({
          at: [top[0], 0.07, top[2]],
          along: [top[0] * 16, 0.5, top[2] * 16],
          out: [0, 1, 0],
          length: 0.05,
          width: 0.024,
          colors: [style.moss, style.leaf],
          rows: 4,
        }),
      );
  }
  for (let i = 0; i < 8; i++)
    m.add(
      makePetal({
        at: [0, -0.025, 0],
        along: [Math.sin(i * 0.785) * 0.62, 1, Math.cos(i * 0.785) * 0.62],
        out: [Math.sin(i * 0.785), 0, Math.cos(i * 0.785)],
        length: 0.11,
        width: 0.06,
        curl: 0.1,
        bend: 0.06,
        colors: ['#ffffff', '#ffe6f0'],
        rows: 4,
      }),
    );
  m.add(
    wire(
      [
        [0, -0.07, 0],
        [0, -0.03, 0],
        [0, 0.02, 0],
      ],
      0.008,
      style.leaf,
      5,
    ),
    makeBow({ at: [0, -0.012, 0.018], out: [0, 0, 1], size: 0.034, color: style.rose, tails: 1.4 }),
  );
  return heldThing(figure, id, m, beforeHeart, 'cloth');
};

export const garland = (style: Petal) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const line = (u: number) => t.around(u, 1.108 - 0.024 * Math.cos(u * TAU), 0.006);
  cord(
    t,
    Array.from({ length: 25 }, (_, i) => line(i / 24)),
    0.0024,
    style.moss,
    undefined,
    36,
  );
  for (const [i, u] of [-0.16, -0.08, 0, 0.08, 0.16].entries()) {
    const at = line(u);
    blossom(t, {
      at,
      out: add(outward(at), [0, 0.3, 0]),
      size: i === 2 ? 0.018 : 0.013,
      color: i % 2 ? style.pink : style.milk,
      weights: t.skeleton.weigh,
    });
  }
  return t.part(id, { slot: 'neckDec' }, { texture: undefined });
};

export const earring = (style: Petal) => (figure: Figure, id: string) =>
  earrings(figure, id, () =>
    new Mesh().add(
      pearl([0, 0, 0], 0.004, style.sun),
      makeBlossom({
        at: [0.001, -0.02, 0.002],
        out: [0.3, -0.5, 1],
        size: 0.014,
        color: style.pink,
      }),
    ),
  );

export const recipes: Recipes = {
  head_petal_flower: flower(PETAL),
  held_petal_bouquet: bouquet(PETAL),
  neck_petal_garland: garland(PETAL),
  ear_petal_buds: earring(PETAL),
};
