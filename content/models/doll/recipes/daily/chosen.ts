// What the first five heroines wear on a day without a letter.

import { add } from '../../base/math.ts';
import type { Figure } from '../../body/figure.ts';
import type { Maker } from '../../recipe.ts';
import { blossom, bow } from '../../sewing/bow.ts';
import { MOTIFS, edged, strewn, striped } from '../../sewing/fabric.ts';
import { GOLD, pearl } from '../../sewing/jewels.ts';
import { outward } from '../../sewing/tailor.ts';
import { beads } from '../../sewing/trims.ts';
import { FOREST, boots as rangerBoots } from '../suits/forest.ts';
import { MOON, slippers } from '../suits/moon.ts';
import { SCHOOL, loafers } from '../suits/school.ts';
import { SEA, sandals } from '../suits/sea.ts';
import { canvasShoes } from '../suits/weekend.ts';
import { cuffed, daily, hemFrill, plain, skirtOf, top, trousersOf } from '../../sewing/everyday.ts';
import { PICTURES } from '../../sewing/chestPictures.ts';

/** Two ears on every toe, and a face between them. */
const catShoes: Maker = (figure: Figure, id) => {
  const part = loafers({ ...SCHOOL, leather: '#3a3358', sole: '#28223f' })(figure, id);
  const { skeleton } = figure;
  for (const side of ['L', 'R']) {
    const toe = skeleton.at(`Bip001 ${side} Toe0`);
    const ears = [1, -1].map((s) =>
      pearl(add(toe, [0.011 * s, 0.017, 0.018]), 0.006, '#3a3358', 1.5),
    );
    const eyes = [1, -1].map((s) =>
      pearl(add(toe, [0.008 * s, 0.011, 0.034]), 0.0028, '#ffe27a', 1.2),
    );
    for (const m of [...ears, ...eyes])
      part.pieces[0].mesh.add(m.skin(() => [[`Bip001 ${side} Toe0`, 1]]));
  }
  return part;
};

export const recipes = daily({
  petal: [
    top({
      body: strewn('body', ['#fff3f5', '#ffdfe6'], {
        draw: MOTIFS.petal('#ff9db8'),
        count: 26,
        size: [0.6, 0.9],
        from: 0.05,
      }),
      sleeve: plain('sleeve', '#fff3f5', '#ffb3c6', '#e8b0c0'),
      arms: '#ffe3ea',
      collar: ['round', '#ffffff'],
      trim: (t) =>
        bow(t, {
          at: t.around(0, 1.07, 0.016),
          out: [0, 0.15, 1],
          size: 0.036,
          color: '#f27ba4',
          tails: 1,
        }),
    }),
    skirtOf({
      cloth: strewn('cloth', ['#ffb9cb', '#f78fab'], {
        draw: MOTIFS.dot('#ffffff'),
        count: 24,
        size: [0.3, 0.5],
      }),
      hem: 0.6,
      scallops: [16, 0.016],
      trim: hemFrill('#fff3f6'),
    }),
    canvasShoes('#ffffff', '#ffffff', '#ffb3c6', '#ffd6e0'),
  ],
  star: [
    top({
      body: striped('body', '#f4ecff', '#c9b2f2', 10, 128, [['#8a66cc', 116, 12]]),
      sleeve: plain('sleeve', '#8a66cc', '#f4ecff', '#6a4aa8', '#e3d4fa'),
      arms: 1.9,
      collar: ['stand', '#8a66cc'],
      picture: PICTURES.cat,
    }),
    skirtOf({
      cloth: strewn('cloth', ['#5d4a9c', '#4a3a85'], {
        draw: MOTIFS.spark('#ffe27a'),
        count: 18,
        size: [0.4, 0.8],
      }),
      hem: 0.62,
      folds: 7,
      trim: (t, on) => {
        hemFrill('#b79cf0')(t, on);
        beads(
          t,
          [0.05, -0.05].map((u) => t.around(u, 0.855, 0.014)),
          0.0068,
          GOLD,
          t.trunk,
        );
      },
    }),
    catShoes,
  ],
  sea: [
    top({
      body: edged(
        'body',
        '#ffffff',
        [0, 1, 2, 3, 4].map((i) => ['#4fa3d9', 20 + i * 22, 9]),
        128,
      ),
      sleeve: edged(
        'sleeve',
        '#ffffff',
        [20, 50, 80].map((y) => ['#4fa3d9', y, 14]),
        128,
      ),
      arms: 0.72,
      collar: ['sailor', '#3f86c4'],
      picture: PICTURES.whale,
    }),
    trousersOf({
      cloth: cuffed('#7fc4ea', '#ffffff'),
      hem: 0.56,
      wide: [0.012, 0.026, 0.032, 0.034],
    }),
    sandals({ ...SEA, sea: '#f3d191', coral: '#4fa3d9' }),
  ],
  forest: [
    top({
      body: plain('body', '#b9d97c', '#8ab552', '#7fa04a'),
      sleeve: plain('sleeve', '#fff6e2', '#8ab552', '#d8c9b0', '#b9d97c'),
      arms: 1.25,
      wide: 0.016,
      collar: ['stand', '#fff6e2'],
      picture: PICTURES.bear,
    }),
    trousersOf({
      cloth: cuffed('#a8794e', '#d9b07a'),
      hem: 0.4,
      wide: [0.01, 0.024, 0.022, 0.02],
      trim: (t) => {
        const pocket = t.around(0.15, 0.8, 0.026);
        blossom(t, { at: pocket, out: outward(pocket), size: 0.018, color: '#fff6e2' });
      },
    }),
    rangerBoots({ ...FOREST, leaf: '#d9b07a', lime: '#fff0c9', moss: '#8ab552' }),
  ],
  frost: [
    top({
      body: strewn('body', ['#ffffff', '#eef4ff'], {
        draw: MOTIFS.snow('#b9cdf2'),
        count: 16,
        size: [0.9, 1.3],
        from: 0.25,
      }),
      sleeve: plain('sleeve', '#fbfdff', '#c9d8f5', '#c0cde8'),
      arms: 1.96,
      wide: 0.018,
      collar: ['stand', '#e4ecfb'],
    }),
    skirtOf({
      cloth: edged(
        'cloth',
        '#b4bfd9',
        [
          ['#e4ecfb', 104, 5],
          ['#e4ecfb', 114, 3],
        ],
        128,
      ),
      hem: 0.35,
      folds: 12,
      cut: 'bell',
    }),
    slippers({ ...MOON, dusk: '#aab2c6', peach: '#ffffff' }),
  ],
});
