// Petals only: a dress that grew in the garden, slippers with vines, wings of a butterfly.

import { Path, TAU, type V3, add, lerp, mul, smooth, unit } from '../../base/math.ts';
import { run } from '../../base/mesh.ts';
import type { Figure } from '../../body/figure.ts';
import { left, right } from '../../../../clips/heroine/gestures.ts';
import { offGown, onGown } from '../../../../clips/heroine/arms.ts';
import { hold } from '../../../../clips/heroine/hold.ts';
import type { Recipes } from '../../recipe.ts';
import { bodice } from '../../sewing/bodice.ts';
import { blossom, makeBlossom } from '../../sewing/bow.ts';
import { aroundLeg, oneLeg } from '../../sewing/legwear.ts';
import { makePetal, petal } from '../../sewing/petals.ts';
import { PUMP, type ShoeOptions, shoeNotes, shoes } from '../../sewing/shoes.ts';
import { skirt } from '../../sewing/skirt.ts';
import { Tailor, outward } from '../../sewing/tailor.ts';
import { belt, cord } from '../../sewing/trims.ts';
import { butterfly } from '../../sewing/wingPictures.ts';
import { wings } from '../../sewing/wings.ts';

export const PETAL = {
  rose: '#f57fae',
  pink: '#ffc2d9',
  milk: '#fff3f4',
  /** Her bodice, from above. */
  bodice: ['#ffc2d9', '#f57fae'] as [string, string],
  leaf: '#a5d98a',
  moss: '#6fb56c',
  sun: '#ffd873',
  /** Rings of petals on the skirt, from below: how many, turned by, long, wide, leaning, curled. */
  rings: [
    [9, 0, 0.33, 0.2, 0.55, 0.18],
    [9, 0.5, 0.28, 0.19, 0.62, 0.21],
    [7, 0.25, 0.2, 0.15, 0.78, 0.24],
  ],
  /** How pointed the petals end. */
  point: 1,
  trim: leavesAndBlossoms,
};
export type Petal = typeof PETAL;

/** Leaves, a vine and blossoms around the waist. */
function leavesAndBlossoms(t: Tailor, waist: number): void {
  for (let i = 0; i < 8; i++) {
    const at = t.around((i + 0.5) / 8, waist + 0.004, 0.012);
    const o = outward(at);
    petal(t, {
      at,
      along: [o[0] * 1.1, -1, o[2] * 1.1],
      out: o,
      length: 0.095,
      width: 0.05,
      bend: 0.2,
      curl: 0.1,
      colors: [PETAL.moss, PETAL.leaf],
      rows: 6,
    });
  }
  belt(t, {
    y: (u) => waist + 0.006 + 0.003 * Math.sin(u * TAU * 6),
    offset: 0.012,
    width: 0.011,
    color: PETAL.moss,
    cols: 48,
  });
  for (const [u, size] of [
    [0.04, 0.026],
    [0.1, 0.018],
    [0.965, 0.017],
    [0.5, 0.026],
    [0.7, 0.018],
    [0.3, 0.018],
  ]) {
    const at = t.around(u, waist + 0.004, 0.02);
    blossom(t, { at, out: add(outward(at), [0, 0.2, 0]), size, color: PETAL.milk });
  }
}

export const dress = (style: Petal) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const waist = 0.9;
  t.swing({ waist, hem: 0.58, radius: (k) => 0.075 + 0.15 * k, stiffness: 0.45 });

  // Bodice: overlapping petals that open upwards.
  bodice(t, {
    top: (u) => 1.028 + 0.006 * Math.cos(u * TAU * 7),
    bottom: waist - 0.004,
    color: run(...style.bodice),
  });
  for (let i = 0; i < 9; i++) {
    const at = t.around((i + 0.5) / 9, 0.965, 0.006);
    petal(
      t,
      {
        at,
        along: [at[0] * 2.2, 1, at[2] * 2.2],
        out: outward(at),
        length: 0.085,
        width: 0.066,
        curl: 0.16,
        bend: 0.05,
        colors: [style.rose, style.pink, style.milk],
        rows: 6,
      },
      t.skeleton.weigh,
    );
  }
  // Skirt: three rings of big petals over a short underskirt.
  skirt(t, {
    waist,
    hem: 0.66,
    shape: (k) => 0.003 + 0.1 * k ** 0.7,
    rows: 6,
    cols: 32,
    color: style.rose,
    light: 0.75,
  });
  for (const [j, [n, shift, length, width, lean, curl]] of style.rings.entries())
    for (let i = 0; i < n; i++) {
      const at = t.around((i + shift) / n, waist + 0.002 * j, 0.004 + 0.003 * j);
      const o = outward(at);
      petal(t, {
        at,
        along: [o[0] * lean, -1, o[2] * lean],
        out: o,
        length,
        width,
        bend: 0.2,
        curl,
        point: style.point,
        colors: [style.rose, style.pink, style.milk],
      });
    }
  style.trim(t, waist);
  for (const s of [1, -1]) {
    const d = t.skeleton.armDirection(s);
    for (let i = 0; i < 5; i++) {
      const a = lerp(-1.9, 1.9, i / 4);
      const o = unit([-d[1] * s * Math.cos(a), d[0] * s * Math.cos(a), Math.sin(a)] as V3);
      const at = add(t.bone(s, 'UpperArm'), add(mul(d, 0.012), mul(o, 0.028)));
      const grown = makePetal({
        at,
        along: add(d, mul(o, 0.35)),
        out: o,
        length: 0.078,
        width: 0.06,
        curl: 0.2,
        bend: 0.1,
        colors: [style.rose, style.pink, style.milk],
        rows: 6,
      });
      // They grow into each other, where lines would look like scratches.
      grown.each((v) => (v.line = smooth(0.3, 0.7, v.uv[1])));
      t.add(grown, t.skeleton.weigh);
    }
  }
  return t.part(
    id,
    {
      slot: 'dress',
      hold: hold(t.skeleton, left(onGown), right(offGown)),
      hides: ['chest', 'hips'],
    },
    { texture: undefined },
  );
};

export const slippers = (style: Petal) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const o: ShoeOptions = { color: style.leaf, sole: style.moss, platform: 0.006, open: PUMP };
  shoes(t, o, (last, sew) =>
    sew(
      makeBlossom({
        at: last.on(0.74, 0, 0.003),
        out: [0, 0.8, 0.5],
        size: 0.019,
        color: style.milk,
      }),
    ),
  );
  for (const s of [1, -1]) {
    // A vine winds up the calf.
    const vine = Array.from({ length: 30 }, (_, i): V3 =>
      aroundLeg(t, s, lerp(0.07, 0.27, i / 29), 0.0035).line((i / 29) * 2.25 * s + 0.5),
    );
    cord(t, vine, 0.0026, style.moss, oneLeg(t, s), 52);
    const path = new Path(vine);
    for (const k of [0.25, 0.42, 0.6, 0.78, 0.97]) {
      const at = path.at(k);
      const out = unit([at[0] - figure.legLine(s)[3][0], 0.2, at[2]] as V3);
      t.add(
        makePetal({
          at,
          along: add(path.tangent(k), mul(out, 0.6)),
          out,
          length: 0.03,
          width: 0.017,
          colors: [style.moss, style.leaf],
          rows: 4,
        }),
        oneLeg(t, s),
      );
    }
  }
  return t.part(id, shoeNotes(t, o), { texture: undefined });
};

export const recipes: Recipes = {
  dress_petal_bloom: dress(PETAL),
  shoe_petal_vines: slippers(PETAL),
  wing_petal_butterfly: (f, id) =>
    wings(f, { id, picture: butterfly(['#ffd1ec', '#c9b6ff', '#a8ecf5']) }),
};
