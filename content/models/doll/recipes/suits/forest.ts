// The forest ranger: a tunic of leaves over shorts, soft boots, and a lantern for the evening.

import { TAU, add } from '../../base/math.ts';
import { rgb, run } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import type { Figure } from '../../body/figure.ts';
import type { Recipes } from '../../recipe.ts';
import { bodice } from '../../sewing/bodice.ts';
import { blossom, bow } from '../../sewing/bow.ts';
import { cape, hood } from '../../sewing/collar.ts';
import { Cloth, MOTIFS, edged, gathers, strewn } from '../../sewing/fabric.ts';
import { GOLD, pearl } from '../../sewing/jewels.ts';
import { bootLeg, stockings, trousers } from '../../sewing/legwear.ts';
import { makePetal } from '../../sewing/petals.ts';
import { type ShoeOptions, shoeNotes, shoes } from '../../sewing/shoes.ts';
import { shirtSleeves } from '../../sewing/sleeve.ts';
import { Tailor, outward } from '../../sewing/tailor.ts';
import { belt, cord } from '../../sewing/trims.ts';

export const FOREST = {
  moss: '#4f8a4c',
  leaf: '#7fb95e',
  lime: '#cfe58e',
  bark: '#8a5a3c',
  shade: '#3d6f44',
  tan: '#a8744c',
  knit: ['#dcebb4', '#b4d28c', '#6f9f56'],
  cream: '#fff6e2',
  berry: '#ffb38a',
  /** Where the trousers end. */
  knee: 0.6,
  /** How far a leaf of the skirt reaches down. */
  long: 1,
  foliage: makePetal,
  clasp,
};
export type Forest = typeof FOREST;

function clasp(t: Tailor): void {
  t.add(pearl(t.around(0, 1.092, 0.022), 0.009, GOLD));
}

export const dress = (style: Forest) => (figure: Figure, id: string) => {
  const shirt = edged(
    'shirt',
    style.cream,
    [
      [style.lime, 108, 5],
      [style.moss, 116, 12],
    ],
    128,
    gathers(108, 9, 40, '#d8c9b0'),
  );
  const t = new Tailor(
    figure,
    new Cloth(
      shirt,
      strewn('moss', [style.moss, style.leaf], {
        draw: MOTIFS.leaf(style.lime),
        count: 26,
        size: [0.4, 0.8],
      }),
    ),
  );
  const waist = 0.885;
  t.swing({ count: 8, waist, hem: 0.6, radius: (k) => 0.085 + 0.07 * k, stiffness: 0.5 });
  trousers(t, {
    waist: 0.86,
    hem: style.knee,
    wide: [0.008, 0.016, 0.02, 0.007],
    color: run(style.tan, style.bark),
  });

  // A loose shirt under a laced bodice.
  bodice(t, {
    top: 1.1,
    bottom: waist - 0.02,
    offset: (k) => 0.006 + 0.006 * k,
    rows: 14,
    cols: 48,
    shirt: true,
    fabric: 'shirt',
    repeat: 1,
    color: style.cream,
  });
  shirtSleeves(t, { to: 1.45, wide: 0.028, cuff: 0.16, fabric: 'shirt', repeat: 1 });
  bodice(t, {
    top: (u) => 1.0 + 0.03 * Math.cos(u * TAU * 2),
    bottom: waist - 0.006,
    offset: 0.0165,
    cols: 44,
    fabric: 'moss',
    repeat: 2,
  });
  for (const y of [0.985, 0.96, 0.935, 0.91]) {
    cord(
      t,
      [t.around(-0.05, y, 0.019), t.around(0, y - 0.012, 0.021), t.around(0.05, y, 0.019)],
      0.0018,
      GOLD,
      t.trunk,
    );
  }

  // Three rows of leaves make the skirt of the tunic.
  for (const [n, shift, length, lean, colors] of [
    [9, 0, 0.235, 0.42, [style.moss, style.moss, style.leaf]],
    [9, 0.5, 0.2, 0.52, [style.moss, style.leaf, style.lime]],
    [7, 0.25, 0.135, 0.75, [style.leaf, style.lime, style.cream]],
  ] as const)
    for (let i = 0; i < n; i++) {
      const at = t.around((i + shift) / n, waist - 0.002, 0.014);
      const o = outward(at);
      const leaf = style.foliage({
        at,
        along: [o[0] * lean, -1, o[2] * lean],
        out: o,
        length: length * style.long,
        width: length * 0.52,
        bend: 0.14,
        curl: 0.16,
        colors: [...colors],
        point: 1.5,
        belly: 0.5,
      });
      t.add(leaf, t.hanging);
    }
  belt(t, { y: waist, width: 0.022, offset: 0.016, color: style.bark });
  t.add(pearl(t.around(0, waist, 0.025), 0.011, GOLD), t.trunk);
  // A pouch for seeds.
  const pouch = t.around(0.2, waist - 0.035, 0.03);
  t.add(blob(pouch, [0.024, 0.026, 0.016], 10, 7, rgb(style.bark)), t.trunk);
  blossom(t, {
    at: add(pouch, [0.016, 0.004, 0.01]),
    out: outward(pouch),
    size: 0.014,
    color: style.cream,
  });
  bow(t, {
    at: t.around(0, 1.052, 0.016),
    out: [0, 0.15, 1],
    size: 0.036,
    color: style.moss,
    tails: 1.1,
    droop: 0.25,
  });
  return t.part(id, {
    slot: 'dress',
    hides: [
      ...['chest', 'hips', 'seat', 'thighTop', 'shoulders', 'upperArm'],
      ...(style.knee < 0.5 ? ['thigh'] : []),
    ],
  });
};

export const boots = (style: Forest) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const o: ShoeOptions = {
    color: style.bark,
    sole: '#5c3a2a',
    platform: 0.012,
    offset: 0.0075,
    toe: style.tan,
  };
  shoes(t, o);
  for (const s of [1, -1]) {
    bootLeg(t, s, {
      top: 0.25,
      color: style.bark,
      cuff: [0.035, style.leaf],
      offset: [0.01, 0.013],
      slouch: 0.0016,
    });
    const at = add(figure.legLine(s)[3], [0.034 * s, -0.09, 0.012]);
    for (const turn of [-0.5, 0, 0.5])
      t.add(
        makePetal({
          at,
          along: [turn, 1, 0],
          out: [s, 0, 0.3],
          length: 0.034,
          width: 0.017,
          colors: [style.moss, style.lime],
          rows: 4,
        }),
      );
  }
  return t.part(id, shoeNotes(t, o, ['foot', 'shin']), { texture: undefined });
};

export const leggings = (style: Forest) => (figure: Figure, id: string) => {
  const t = new Tailor(
    figure,
    new Cloth(
      strewn(
        'knit',
        [style.knit[0], style.knit[1]],
        { draw: MOTIFS.leaf(style.knit[2]), count: 22, size: [0.4, 0.6] },
        '',
        128,
      ),
    ),
  );
  stockings(t, { top: 0.53, fabric: 'knit', repeat: 2, offset: 0.003 });
  return t.part(id, { slot: 'sock', hides: ['foot', 'shin', 'calf', 'knee', 'kneeTop'] });
};

export const capelet = (style: Forest) => (figure: Figure, id: string) => {
  const t = new Tailor(
    figure,
    new Cloth(
      strewn('moss', [style.moss, style.shade], {
        draw: MOTIFS.leaf(style.leaf),
        count: 30,
        size: [0.4, 0.9],
      }),
    ),
  );
  cape(t, {
    hem: (u) => 0.9 - 0.03 * Math.abs(Math.cos(u * TAU * 4)),
    wide: 0.165,
    open: 0.2,
    folds: 7,
    fabric: 'moss',
    repeat: 2,
    rows: 9,
  });
  hood(t, style.moss, style.lime);
  style.clasp(t);
  return t.part(id, { slot: 'wing', hides: ['mane', 'wrap'] });
};

export const recipes: Recipes = {
  dress_forest_tunic: dress(FOREST),
  shoe_forest_boots: boots(FOREST),
  sock_forest_knit: leggings(FOREST),
  wing_forest_hood: capelet(FOREST),
};
