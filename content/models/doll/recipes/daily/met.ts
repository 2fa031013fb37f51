// What the seven heroines who are met later wear on a day without a letter.

import { bow, makeBow } from '../../sewing/bow.ts';
import { MOTIFS, edged, gathers, pleats, strewn } from '../../sewing/fabric.ts';
import { belt, fur } from '../../sewing/trims.ts';
import { FOREST, boots as rangerBoots } from '../suits/forest.ts';
import { MOON, slippers } from '../suits/moon.ts';
import { SCHOOL, loafers } from '../suits/school.ts';
import { SNOW, boots as furBoots } from '../suits/snow.ts';
import { canvasShoes } from '../suits/weekend.ts';
import {
  hemFrill,
  buttons,
  cuffed,
  daily,
  plain,
  skirtOf,
  top,
  trousersOf,
} from '../../sewing/everyday.ts';
import { PICTURES } from '../../sewing/chestPictures.ts';

export const recipes = daily({
  candy: [
    top({
      body: plain('body', '#fff3d9', '#f3c987', '#e0c08a'),
      sleeve: plain('sleeve', '#fff3d9', '#f3c987', '#e0c08a'),
      arms: '#fff8e6',
      collar: ['round', '#ff9f8a'],
      picture: PICTURES.biscuit,
    }),
    skirtOf({
      cloth: pleats(
        'cloth',
        '#ffb58a',
        '#c9764a',
        [
          ['#fff3d9', 60, 10],
          ['#fff3d9', 100, 5],
        ],
        128,
        '#ff8f6a',
      ),
      hem: 0.6,
      folds: 12,
      cut: 'full',
      trim: (t, on) => {
        const at = on.on(0.5, 0.03, 0.016);
        t.add(makeBow({ at, out: [0, 0, -1], size: 0.09, color: '#fff8e6', tails: 1.5 }), t.trunk);
      },
    }),
    loafers({ ...SCHOOL, leather: '#f2e0c4', sole: '#c99a62' }),
  ],
  moon: [
    top({
      body: strewn('body', ['#3f4a8c', '#5a68b0'], {
        draw: MOTIFS.spark('#ffe9a8'),
        count: 14,
        size: [0.3, 0.6],
      }),
      sleeve: edged('sleeve', '#4a5698', [['#e6ecff', 110, 12]], 128),
      arms: 1.5,
      collar: ['wrap', '#e6ecff'],
    }),
    skirtOf({
      cloth: strewn('cloth', ['#aab6ea', '#e6ecff'], {
        draw: MOTIFS.cloud('#ffffff'),
        count: 14,
        size: [1.2, 2],
        squash: 0.5,
      }),
      hem: 0.34,
      folds: 14,
      cut: 'bell',
      trim: (t) => belt(t, { y: 0.874, width: 0.024, offset: 0.01, color: '#3f4a8c' }),
    }),
    slippers({ ...MOON, dusk: '#3f4a8c', peach: '#ffe9a8' }),
  ],
  sky: [
    top({
      body: plain('body', '#d9c08f', '#b5945a', '#a88a55'),
      sleeve: plain('sleeve', '#d9c08f', '#b5945a', '#a88a55'),
      arms: 1.2,
      wide: 0.014,
      collar: ['round', '#c2a56c'],
      picture: PICTURES.goose,
      trim: (t) =>
        bow(t, {
          at: t.around(0, 1.078, 0.018),
          out: [0, 0.1, 1],
          size: 0.03,
          color: '#e8643c',
          tails: 1.8,
        }),
    }),
    trousersOf({
      cloth: cuffed('#6d7a8f', '#94a2b8'),
      hem: 0.2,
      wide: [0.009, 0.018, 0.018, 0.02],
    }),
    loafers({ ...SCHOOL, leather: '#9c6238', sole: '#5b3524' }),
  ],
  school: [
    top({
      body: edged(
        'body',
        '#ffffff',
        [
          ['#41518f', 0, 24],
          ['#ee5f76', 28, 5],
          ['#41518f', 112, 16],
        ],
        128,
      ),
      sleeve: edged(
        'sleeve',
        '#ffffff',
        [
          ['#41518f', 100, 28],
          ['#ee5f76', 92, 4],
        ],
        128,
      ),
      arms: 0.66,
      collar: ['round', '#41518f'],
      trim: buttons('#ee5f76', 1.05),
    }),
    trousersOf({
      cloth: edged('cloth', '#41518f', [['#ffffff', 110, 5]], 128),
      hem: 0.6,
      wide: [0.01, 0.02, 0.024, 0.026],
    }),
    canvasShoes('#f4f6ff', '#41518f', '#ee5f76', '#41518f'),
  ],
  stage: [
    top({
      body: strewn('body', ['#ff9a4a', '#ff7a5a'], {
        draw: MOTIFS.spark('#fff0c0'),
        count: 18,
        size: [0.3, 0.7],
      }),
      sleeve: edged(
        'sleeve',
        '#ff8a50',
        [
          ['#fff6dc', 104, 8],
          ['#7fe3e6', 116, 12],
        ],
        128,
      ),
      arms: 0.85,
      wide: 0.02,
      collar: ['stand', '#7fe3e6'],
      picture: PICTURES.note,
    }),
    skirtOf({
      cloth: edged(
        'cloth',
        '#7fd9dc',
        [
          ['#fff6dc', 60, 6],
          ['#ff7a5a', 112, 16],
        ],
        128,
      ),
      hem: 0.66,
      folds: 8,
      trim: hemFrill('#fff6dc'),
    }),
    canvasShoes('#fff6dc', '#ff8a50', '#7fe3e6', '#ff7a5a', '#ffd9a0'),
  ],
  bloom: [
    top({
      body: strewn('body', ['#dcecb8', '#c4dd98'], {
        draw: MOTIFS.leaf('#8fb85e'),
        count: 20,
        size: [0.5, 0.8],
        from: 0.1,
      }),
      sleeve: plain('sleeve', '#fffaf0', '#c4dd98', '#d9ccb0', '#d3e7aa'),
      arms: 1.7,
      wide: 0.015,
      collar: ['round', '#fffaf0'],
      trim: buttons('#ffd873'),
    }),
    skirtOf({
      cloth: edged('cloth', '#fff6e0', [['#c4dd98', 100, 10]], 128, gathers(10, 24, 40, '#e0cfa8')),
      hem: 0.56,
      trim: (t, on) => {
        hemFrill('#dcecb8', 0.4, 0.08)(t, on);
        hemFrill('#ffe9b0', 0.72, 0.085)(t, on);
      },
    }),
    rangerBoots({
      ...FOREST,
      bark: '#ffcf4a',
      tan: '#ffcf4a',
      leaf: '#fff3c0',
      moss: '#8fb85e',
      lime: '#dcecb8',
    }),
  ],
  snow: [
    top({
      body: edged(
        'body',
        '#e0485a',
        [
          ['#ffffff', 30, 4],
          ['#ffffff', 96, 4],
          ['#b83350', 114, 14],
        ],
        128,
        `<path d="M0 22 ${'l16 -12 l16 12 '.repeat(16)}" stroke="#fff" stroke-width="5" fill="none"/>`,
      ),
      sleeve: edged(
        'sleeve',
        '#e0485a',
        [
          ['#ffffff', 60, 5],
          ['#ffffff', 74, 5],
          ['#b83350', 112, 16],
        ],
        128,
      ),
      arms: 1.94,
      wide: 0.021,
      collar: ['stand', '#b83350'],
      picture: PICTURES.snowman,
    }),
    skirtOf({
      cloth: pleats(
        'cloth',
        '#3f7f6c',
        '#24554a',
        [
          ['#fff0d8', 40, 4],
          ['#e0485a', 70, 9],
        ],
        128,
        '#e0485a',
      ),
      hem: 0.6,
      folds: 18,
      pleat: 1,
      repeat: 3,
      cut: 'pleated',
      trim: (t) =>
        fur(t, {
          line: (u) => t.around(u, 0.874, 0.01),
          radius: 0.006,
          cols: 36,
          weights: t.trunk,
        }),
    }),
    furBoots({ ...SNOW, cocoa: '#b5764a', sole: '#7a4a32' }),
  ],
});
