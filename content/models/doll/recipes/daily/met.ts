// What the seven heroines who are met later wear on a day without a letter.

import { TAU } from '../../base/math.ts';
import { BORDERS } from '../../sewing/borders.ts';
import { PICTURES } from '../../sewing/chestPictures.ts';
import { overArms } from '../../sewing/collar.ts';
import {
  all,
  apron,
  buttons,
  capelet,
  daily,
  frilledPuffs,
  fullSkirt,
  furHem,
  janes,
  overskirt,
  petticoat,
  pinafore,
  plain,
  ribbons,
  sash,
  skirtOf,
  throatBows,
  toeBow,
  top,
} from '../../sewing/everyday.ts';
import { MOTIFS, edged, gathers, lace, pleats, print, strewn } from '../../sewing/fabric.ts';
import { bellSleeves } from '../../sewing/sleeve.ts';
import { ring } from '../../sewing/tailor.ts';
import { fur } from '../../sewing/trims.ts';
import { FOREST, boots as rangerBoots } from '../suits/forest.ts';
import { MOON, slippers } from '../suits/moon.ts';
import { SNOW, boots as furBoots } from '../suits/snow.ts';
import { canvasShoes } from '../suits/weekend.ts';

const throatBow = throatBows(1.066, 0.04);

const GINGHAM = `<g fill="#ff9f7a" fill-opacity="0.45">${Array.from({ length: 16 }, (_, i) => `<rect x="${i * 32}" width="16" height="256"/><rect y="${i * 32}" width="512" height="16"/>`).join('')}</g>`;

export const recipes = daily({
  // Two biscuits in the pocket, always.
  candy: [
    top({
      body: pinafore('#fff3dd', '#ffc79f', '#ff9f7a'),
      sleeve: plain('sleeve', '#fff3d9', '#f3c987', '#e0c08a'),
      arms: frilledPuffs('#fff8e6', '#ffc79f'),
      wide: 0.007,
      collar: ['lace', '#ffffff'],
      trim: throatBow('#ff8f7a'),
    }),
    skirtOf({
      cloth: edged(
        'cloth',
        '#ffe0c2',
        [
          ['#fff6e2', 226, 8],
          ['#ff9f7a', 240, 16],
        ],
        256,
        GINGHAM,
      ),
      more: [
        lace('lace'),
        print(
          'apron',
          `<rect width="512" height="256" fill="#fffdf6"/><rect y="0" width="512" height="10" fill="#ffc79f"/><path d="M150 120 h212 v60 q0 40 -40 40 h-132 q-40 0 -40 -40z" fill="#ffe9cc" stroke="#ff9f7a" stroke-width="6" stroke-dasharray="14 9"/><g transform="translate(222 112) rotate(-12) scale(1.1 0.9)">${PICTURES.biscuit}</g><g transform="translate(300 116) rotate(14) scale(1.1 0.9)">${PICTURES.biscuit}</g><path d="M150 132 h212 v48 q0 40 -40 40 h-132 q-40 0 -40 -40z" fill="#ffe9cc"/><path d="M150 132 h212" stroke="#ff9f7a" stroke-width="8"/>`,
        ),
      ],
      hem: 0.6,
      cut: 'full',
      trim: all(petticoat(), apron('#ffffff'), sash('#fff8e6', 0.095)),
    }),
    janes({ leather: '#d98a5a', sole: '#a8623c', sock: '#ffffff', toe: toeBow('#ffe0c2') }),
  ],
  // She reads the moon its letters.
  moon: [
    top({
      body: strewn('body', ['#4a5698', '#6472b8'], {
        draw: MOTIFS.spark('#ffe9a8'),
        count: 14,
        size: [0.3, 0.6],
      }),
      sleeve: edged(
        'sleeve',
        '#5a68b0',
        [
          ['#ffe9a8', 104, 4],
          ['#e6ecff', 110, 18],
        ],
        128,
        gathers(128, 6, 60, '#43508f', 0.3),
      ),
      arms: (t) =>
        bellSleeves(t, {
          from: 0.04,
          to: 1.62,
          wide: 0.045,
          shirt: true,
          rows: 13,
          fabric: 'sleeve',
        }),
      hides: ['upperArm'],
      wide: 0.007,
      collar: ['wrap', '#e6ecff'],
    }),
    skirtOf({
      cloth: strewn(
        'cloth',
        ['#f0f3ff', '#8f9fe0'],
        { draw: MOTIFS.spark('#ffffff'), count: 16, size: [0.3, 0.6] },
        BORDERS.rabbits('#e6ecff', '#ffffff'),
      ),
      hem: 0.34,
      folds: 14,
      cut: 'bell',
      trim: all(sash('#ffe0a0', 0.07), ribbons('#ffe0a0', { long: 0.4 })),
    }),
    slippers({ ...MOON, dusk: '#4a5698', peach: '#ffe9a8' }),
  ],
  // Dressed for a start against the wind.
  sky: [
    top({
      body: edged('body', '#fffaf0', [['#d9b07a', 108, 6]], 128),
      // In the colour of the capelet, which a raised arm comes through.
      sleeve: edged(
        'sleeve',
        '#6fb4e6',
        [
          ['#ffffff', 98, 5],
          ['#f0a24a', 108, 20],
        ],
        128,
      ),
      arms: 1.2,
      wide: 0.008,
      collar: ['stand', '#f0713c'],
      more: [
        edged('cape', '#6fb4e6', [
          ['#ffffff', 46, 4],
          ['#f0a24a', 54, 10],
        ]),
      ],
      wrap: (t) => {
        capelet()(t);
        throatBow('#f0713c', 0.048, 1.5, 0.034)(t);
      },
    }),
    fullSkirt(
      strewn(
        'cloth',
        ['#a9dcf7', '#6fb4e6'],
        { draw: MOTIFS.dot('#d3eefb'), count: 18, size: [0.3, 0.6] },
        BORDERS.geese('#f4fbff'),
      ),
      petticoat('#fffaf0', 0.05),
      sash('#b5764a', 0.06),
    ),
    janes({ leather: '#9c6238', sole: '#5b3524', sock: '#fffaf0', toe: toeBow('#f0713c') }),
  ],
  // Neat, and with a pocket for what others forget.
  school: [
    top({
      body: pinafore('#ffffff', '#4a5ba3', '#38478a'),
      sleeve: plain('sleeve', '#ffffff', '#4a5ba3', '#cfd6ea'),
      arms: frilledPuffs('#ffffff', '#dfe6fb'),
      wide: 0.007,
      collar: ['round', '#ffffff', '#ee5f76'],
      trim: throatBow('#ee5f76', 0.046, 1.3),
    }),
    skirtOf({
      cloth: pleats(
        'cloth',
        '#5a6cb8',
        '#33427c',
        [
          ['#ffffff', 60, 3],
          ['#ee5f76', 84, 8],
          ['#ffffff', 112, 4],
        ],
        128,
        '#ee5f76',
      ),
      more: [lace('lace')],
      hem: 0.61,
      folds: 18,
      pleat: 1,
      repeat: 3,
      cut: 'full',
      trim: all(petticoat('#ffffff', 0.04), sash('#ee5f76', 0.08)),
    }),
    janes({ leather: '#4a5ba3', sole: '#33427c', sock: '#ffffff', toe: toeBow('#ee5f76') }),
  ],
  // A girl who walks beside her hears a tune.
  stage: [
    top({
      body: strewn('body', ['#fff6dc', '#ffe3b0'], {
        draw: MOTIFS.spark('#ffb36a'),
        count: 16,
        size: [0.3, 0.6],
      }),
      sleeve: plain('sleeve', '#ff9a5a', '#fff6dc', '#e07a3a'),
      arms: frilledPuffs('#ff9a5a', '#fff6dc', 0.038),
      wide: 0.007,
      collar: ['round', '#35bfc6', '#fff6dc'],
      trim: throatBow('#ff6f61', 0.046, 1),
    }),
    skirtOf({
      cloth: strewn(
        'cloth',
        ['#ffb066', '#ff8a5a'],
        { draw: MOTIFS.spark('#ffe0a0'), count: 20, size: [0.5, 1] },
        BORDERS.tune('#fff6dc', '#fffdf2'),
      ),
      more: [lace('lace')],
      hem: 0.62,
      cut: 'full',
      folds: 8,
      trim: all(
        overskirt({ hem: 0.42, color: ['#8fe6e6', '#35bfc6'], open: 0.34, scallops: [10, 0.03] }),
        petticoat('#c3f5f2', 0.075),
        sash('#ff6f61', 0.1),
      ),
    }),
    canvasShoes('#fff6dc', '#ff8a50', '#35bfc6', '#ff7a5a', '#ffd9a0'),
  ],
  // Ready for any shower.
  bloom: [
    top({
      body: strewn('body', ['#f4fae0', '#dcecb8'], {
        draw: MOTIFS.leaf('#a9cf7a'),
        count: 16,
        size: [0.5, 0.8],
        from: 0.1,
      }),
      sleeve: plain('sleeve', '#fffaf0', '#ffd24a', '#d9ccb0'),
      arms: frilledPuffs('#fffaf0', '#dcecb8'),
      wide: 0.007,
      collar: ['round', '#ffd24a', '#fff6d0'],
      trim: (t) => {
        buttons('#ffb93a', 1.02)(t);
        throatBow('#ffb93a', 0.04, 1)(t);
      },
    }),
    fullSkirt(
      strewn(
        'cloth',
        ['#dcefb4', '#b5d987'],
        { draw: MOTIFS.dot('#f4fae0'), count: 20, size: [0.25, 0.5] },
        BORDERS.sprouts('#5fa04a', '#ffe083'),
      ),
      overskirt({ hem: 0.38, color: ['#ffe890', '#ffd24a'], scallops: [9, 0.03] }),
      petticoat('#fffaf0'),
      sash('#8fc25a'),
    ),
    rangerBoots({
      ...FOREST,
      bark: '#ffcf4a',
      tan: '#ffcf4a',
      leaf: '#fff3c0',
      moss: '#8fb85e',
      lime: '#dcecb8',
    }),
  ],
  // Warm enough to say goodbye to a snowman.
  snow: [
    top({
      body: edged('body', '#e0485a', [['#b83350', 114, 14]], 128),
      sleeve: edged(
        'sleeve',
        '#e0485a',
        [
          ['#ffffff', 60, 5],
          ['#ffffff', 74, 5],
          ['#ffffff', 108, 20],
        ],
        128,
      ),
      arms: 1.94,
      wide: 0.009,
      collar: ['stand', '#ffffff'],
      more: [edged('cape', '#e8566a', [['#ffffff', 40, 4]])],
      wrap: (t) => {
        capelet()(t);
        fur(t, {
          line: (u) => {
            const side = Math.sin(u * TAU) ** 2;
            const p = ring(u, 0.985, 0.156 + 0.05 * side);
            return [p[0], p[1], p[2] * 0.9 - 0.006];
          },
          radius: 0.012,
          cols: 48,
          weights: overArms(t),
        });
        throatBow('#3f9a7a', 0.046, 1.2, 0.036)(t);
      },
    }),
    skirtOf({
      cloth: strewn(
        'cloth',
        ['#ee6577', '#d43f56'],
        { draw: MOTIFS.snow('#ffc3ca'), count: 16, size: [0.7, 1.2] },
        BORDERS.firs('#3f9a7a'),
      ),
      hem: 0.58,
      cut: 'full',
      trim: all(furHem, sash('#3f9a7a', 0.08)),
    }),
    furBoots({ ...SNOW, cocoa: '#b5764a', sole: '#7a4a32' }),
  ],
});
