/** The lake of five colours, and the crystal girl who rises from it. */
import { deep, lit, type Color } from './kit/color.ts';
import {
  curve,
  dice,
  fill,
  glint,
  line,
  linear,
  oval,
  petal,
  picture,
  polar,
  puff,
  radial,
  range,
  rect,
  shine,
} from './kit/svg.ts';
import { makeFairyPictures, COLOURS } from '../ui/natal/fairies.ts';

/** Water of one colour, with rings, petals and light on it. */
const water = (c: Color) =>
  picture(512, 512, () => {
    const luck = dice(7);
    return (
      fill(rect(0, 0, 512, 512), radial([lit(c, 0.55), c, deep(c, 0.12)], 0.5, 0.5, 0.75)) +
      range(7)
        .map((i) => line(oval(256, 256, 28 + i * 36), '#ffffff', 5 - i * 0.4, 0.6 - i * 0.06))
        .join('') +
      range(40)
        .map(() => {
          const [x, y] = polar(256, 256, luck(20, 250), luck(360));
          return fill(petal(x, y, luck(16, 30), luck(6, 10), luck(360), 0.2), lit(c, 0.75), 0.8);
        })
        .join('') +
      range(26)
        .map(() =>
          fill(glint(...polar(256, 256, luck(250), luck(360)), luck(7, 18)), '#ffffff', 0.9),
        )
        .join('')
    );
  });

/** A girl of pale crystal with folded hands and petals for wings. */
const statue = () =>
  picture(327, 475, () => {
    const ice = '#cfc6ff';
    const wing = (side: 1 | -1) =>
      range(4)
        .map((i) =>
          puff(
            petal(
              164 + side * 18,
              214 + i * 10,
              150 - i * 22,
              27 - i * 3,
              side > 0 ? -58 + i * 27 : 238 - i * 27,
              0.35,
            ),
            ['#ffd3ea', '#e2d0ff', '#cfe2ff', '#d5fbf0'][i],
            { k: 1.2, edge: 1.6, rim: '#a79be6' },
          ),
        )
        .join('');
    const eye = (x: number) => line(`M${x - 9} 132q9 8 18 0`, '#7a6cc0', 3.4);
    return (
      wing(-1) +
      wing(1) +
      // Long hair, dress, head, fringe.
      puff(
        curve('164,62 232,96 238,180 222,262 196,246 132,246 106,262 90,180 96,96'),
        lit(ice, 0.25),
        { k: 1.4 },
      ) +
      puff(
        curve('140,196 188,196 206,262 246,392 252,452 164,470 76,452 82,392 122,262'),
        '#efe9ff',
        { k: 2 },
      ) +
      range(5)
        .map((i) =>
          fill(
            petal(164, 240, 216 - Math.abs(i - 2) * 10, 15, 90 + (i - 2) * 14, 0.3),
            '#c9bdf8',
            0.42,
          ),
        )
        .join('') +
      puff(oval(164, 128, 50, 47), '#faf6ff', { k: 1.5 }) +
      eye(145) +
      eye(183) +
      line('M158 152q6 5 12 0', '#b58fd0', 2.8) +
      fill([oval(133, 146, 8, 5), oval(195, 146, 8, 5)].join(''), '#ffb9d8', 0.7) +
      puff(
        curve('112,128 116,92 164,74 212,92 216,128 196,104 170,114 150,100 130,112'),
        lit(ice, 0.1),
        { k: 1 },
      ) +
      // Hands around a light.
      fill(
        oval(164, 236, 44),
        radial([
          [0, '#fffbe0', 1],
          [1, '#fff3b8', 0],
        ]),
      ) +
      puff(curve('122,214 146,226 162,244 154,254 130,244 114,230'), '#faf6ff', {
        k: 0.8,
        edge: 1.6,
      }) +
      puff(curve('206,214 182,226 166,244 174,254 198,244 214,230'), '#faf6ff', {
        k: 0.8,
        edge: 1.6,
      }) +
      fill(glint(164, 228, 24), '#ffffff') +
      range(5)
        .map((i) =>
          puff(petal(164, 76, 30, 9, -90 + (i - 2) * 34, 0.4), Object.values(COLOURS)[i].paint, {
            k: 0.6,
            edge: 1.4,
          }),
        )
        .join('') +
      shine(136, 300, 5, 44, 14, 0.8) +
      fill([glint(74, 86, 15), glint(262, 60, 18), glint(276, 330, 12)].join(''), '#ffffff')
    );
  });

/** What stands in it is seen above the water only. */
const surface = () =>
  picture(366, 1000, () =>
    fill(
      rect(0, 0, 366, 512),
      linear([
        [0, '#ffffff', 1],
        [0.93, '#ffffff', 1],
        [1, '#ffffff', 0],
      ]),
    ),
  );

const pictures = makeFairyPictures();
/** The game's names for the five colours and for their water. */
const WATERS: [string, string, string][] = [
  ['orange', 'cheng', 'yellow'],
  ['pink', 'fen', 'purple'],
  ['yellow', 'huang', 'gold'],
  ['blue', 'lan', 'blue'],
  ['green', 'lv', 'green'],
];

export const lake = {
  'natal_role/mask.png': surface(),
  'natal_role/angle.png': statue(),
  ...Object.fromEntries(
    WATERS.flatMap(([colour, name, tint]) => [
      [`natal_role/${name}.png`, pictures[`colour-${colour}`]],
      [`natal_role/water_${tint}.jpg`, water(COLOURS[colour].paint)],
    ]),
  ),
};
