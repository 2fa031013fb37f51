// What the first five heroines wear on a day without a letter: one idea each, which tells who she is.

import { add } from '../../base/math.ts';
import type { Figure } from '../../body/figure.ts';
import type { Maker } from '../../recipe.ts';
import { BORDERS } from '../../sewing/borders.ts';
import {
  all,
  daily,
  frilledPuffs,
  fullSkirt,
  furHem,
  janes,
  overskirt,
  petticoat,
  pinafore,
  plain,
  sash,
  skirtOf,
  throatBows,
  toeBlossom,
  toeBow,
  top,
} from '../../sewing/everyday.ts';
import { MOTIFS, edged, lace, strewn } from '../../sewing/fabric.ts';
import { pearl } from '../../sewing/jewels.ts';
import { beads } from '../../sewing/trims.ts';
import { FOREST, boots as rangerBoots } from '../suits/forest.ts';
import { SEA, sandals } from '../suits/sea.ts';

/** Two ears on every toe, and a face between them. */
const catShoes: Maker = (figure: Figure, id) => {
  const part = janes({ leather: '#3a3358', sole: '#28223f', sock: '#d9c8f7', frill: '#f4ecff' })(
    figure,
    id,
  );
  const { skeleton } = figure;
  for (const side of ['L', 'R']) {
    const toe = skeleton.at(`Bip001 ${side} Toe0`);
    const ears = [1, -1].map((s) =>
      pearl(add(toe, [0.011 * s, 0.019, 0.018]), 0.006, '#3a3358', 1.5),
    );
    const eyes = [1, -1].map((s) =>
      pearl(add(toe, [0.008 * s, 0.012, 0.037]), 0.003, '#ffe27a', 1.2),
    );
    for (const m of [...ears, ...eyes])
      part.pieces[0].mesh.add(m.skin(() => [[`Bip001 ${side} Toe0`, 1]]));
  }
  return part;
};

const throatBow = throatBows(1.062, 0.042);

export const recipes = daily({
  // Pear blossoms, for that is her name.
  petal: [
    top({
      body: strewn('body', ['#ffd3df', '#ffbfd0'], {
        draw: MOTIFS.petal('#ffeaf0'),
        count: 22,
        size: [0.5, 0.8],
        from: 0.05,
      }),
      sleeve: plain('sleeve', '#fff3f5', '#ffb3c6', '#e8b0c0'),
      arms: frilledPuffs('#ffe3ea', '#ffffff'),
      wide: 0.007,
      collar: ['lace', '#ffffff'],
      trim: throatBow('#f27ba4'),
    }),
    fullSkirt(
      strewn(
        'cloth',
        ['#ffc3d4', '#ff9dbb'],
        { draw: MOTIFS.dot('#ffe3ec'), count: 26, size: [0.25, 0.45] },
        BORDERS.blossoms('#ffffff', '#8fc98a'),
      ),
      overskirt({ hem: 0.4, color: ['#fff8fa', '#ffe3ec'], scallops: [10, 0.03] }),
      petticoat(),
      sash('#f27ba4'),
    ),
    janes({
      leather: '#ffffff',
      sole: '#ffd6e0',
      sock: '#fff6f8',
      toe: toeBlossom('#ff9dba'),
    }),
  ],
  // An apprentice of the stars, in the colours of late evening.
  star: [
    top({
      body: strewn('body', ['#f4ecff', '#d9c8f7'], {
        draw: MOTIFS.spark('#b394ec'),
        count: 16,
        size: [0.4, 0.7],
      }),
      sleeve: edged(
        'sleeve',
        '#f4ecff',
        [
          ['#7a5cc0', 104, 24],
          ['#ffe27a', 100, 4],
        ],
        128,
      ),
      arms: 1.3,
      wide: 0.007,
      collar: ['sailor', '#5d4a9c', '#ffe27a'],
      trim: throatBow('#ffcf5c', 0.04, 0.9),
    }),
    skirtOf({
      cloth: strewn(
        'cloth',
        ['#7a62bd', '#4f3f93'],
        { draw: MOTIFS.spark('#cdbcff'), count: 22, size: [0.5, 1] },
        BORDERS.moons('#ffe27a'),
      ),
      more: [lace('lace')],
      hem: 0.6,
      cut: 'full',
      folds: 8,
      trim: all(petticoat('#d3c1fa', 0.07), sash('#b394ec')),
    }),
    catShoes,
  ],
  // She brings the sea along.
  sea: [
    top({
      body: edged('body', '#ffffff', [['#7fc4ea', 112, 6]], 128),
      sleeve: plain('sleeve', '#ffffff', '#7fc4ea', '#c8dcea'),
      arms: frilledPuffs('#ffffff', '#9fdcf2'),
      wide: 0.007,
      collar: ['sailor', '#3f93cf', '#ffffff'],
      trim: throatBow('#ff8f7d', 0.048, 1.2),
    }),
    fullSkirt(
      strewn(
        'cloth',
        ['#d9f3fc', '#8fd3f0'],
        { draw: MOTIFS.dot('#ffffff'), count: 22, size: [0.3, 0.7] },
        BORDERS.waves('#5fb9e6', '#3a8fcb'),
      ),
      overskirt({ hem: 0.36, color: ['#f4fcff', '#bfe9f8'], scallops: [12, 0.028] }),
      petticoat('#ffffff', 0.05),
      sash('#3f93cf'),
    ),
    sandals({ ...SEA, sea: '#f3d191', coral: '#4fa3d9' }),
  ],
  // Up in the apple trees all day.
  forest: [
    top({
      body: pinafore('#fffaf0', '#8fc25a', '#6fa544', MOTIFS.leaf('#d3e7aa')),
      sleeve: plain('sleeve', '#fffaf0', '#8fc25a', '#d8c9b0'),
      arms: 1.25,
      wide: 0.009,
      collar: ['round', '#fff6e2', '#e8654f'],
      trim: throatBow('#e8654f', 0.034, 1),
    }),
    fullSkirt(
      strewn(
        'cloth',
        ['#a5d170', '#86ba50'],
        { draw: MOTIFS.leaf('#c4e596'), count: 18, size: [0.4, 0.7] },
        BORDERS.apples('#f0604f', '#5f9440'),
      ),
      petticoat('#fff6e2'),
      sash('#b5764a', 0.07),
    ),
    rangerBoots({ ...FOREST, leaf: '#d9b07a', lime: '#fff0c9', moss: '#8ab552' }),
  ],
  // The first to run out when it snows.
  frost: [
    top({
      body: strewn('body', ['#ffffff', '#e4eefc'], {
        draw: MOTIFS.snow('#8fb0e6'),
        count: 12,
        // Smaller or paler, they would look like stains.
        size: [1.6, 2.2],
        from: 0.2,
      }),
      sleeve: edged(
        'sleeve',
        '#f4f8ff',
        [
          ['#a9c3ee', 100, 5],
          ['#ffffff', 110, 18],
        ],
        128,
      ),
      arms: 1.94,
      wide: 0.008,
      collar: ['round', '#c3d6f7', '#ffffff'],
      trim: (t) => {
        beads(
          t,
          [0.012, -0.012].map((u) => t.around(u, 1.066, 0.02)),
          0.011,
          '#ffffff',
          t.trunk,
        );
        beads(
          t,
          [1.02, 0.975, 0.93].map((y) => t.around(0, y, 0.011)),
          0.0055,
          '#8fb0e6',
          t.trunk,
        );
      },
    }),
    skirtOf({
      cloth: strewn(
        'cloth',
        ['#dbe7fb', '#a9c3ee'],
        { draw: MOTIFS.dot('#ffffff'), count: 30, size: [0.2, 0.45] },
        BORDERS.flakes('#ffffff'),
      ),
      hem: 0.58,
      cut: 'full',
      trim: all(furHem, sash('#8fb0e6', 0.08)),
    }),
    janes({ leather: '#9fb8e3', sole: '#7f97c6', sock: '#ffffff', toe: toeBow('#ffffff') }),
  ],
});
