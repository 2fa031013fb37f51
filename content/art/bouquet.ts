/**
 * The parts of a bouquet, large enough to be arranged, and where each belongs: the middle of its picture,
 * seen from the foot of the bouquet, with y growing downwards.
 */
import { deep, lit, type Color } from './kit/color.ts';
import { bloom, leaf, type Flower } from './kit/icons/flowers.ts';
import {
  clip,
  curve,
  dice,
  fill,
  line,
  linear,
  oval,
  pearl,
  picture,
  poly,
  puff,
  range,
  rect,
  shine,
  tube,
  type Picture,
} from './kit/svg.ts';
import { makeBouquets } from '../ui/course/bouquets.ts';
import { inlay } from '../ui/base/inlay.ts';
import { placed } from '../ui/base/placed.ts';

interface Piece {
  picture: Picture;
  at: [x: number, y: number];
}
const piece = (w: number, h: number, at: [number, number], draw: () => string): Piece => ({
  picture: picture(w, h, draw),
  at,
});

// --- what it is wrapped in: a back behind the flowers, a front before their stems ------------------

const paperBack = (c: Color) =>
  piece(400, 250, [0, -245], () =>
    range(5)
      .map((i) => {
        const x = [70, 330, 124, 276, 200][i];
        const top = [62, 62, 30, 30, 14][i];
        return puff(
          poly(`${x - 62},${top + 34} ${x},${top} ${x + 62},${top + 34} 216,246 184,246`, 14),
          i % 2 ? lit(c, 0.42) : lit(c, 0.3),
          { k: 1.6 },
        );
      })
      .join(''),
  );
const paperFront = (c: Color, print: (x: number, y: number) => string) =>
  piece(250, 220, [0, -112], () => {
    const left = poly('12,26 122,74 150,212 104,212', 10);
    const right = poly('238,26 100,66 100,212 148,212', 10);
    const all = range(40).map((i) =>
      print(20 + (i % 8) * 30 + (Math.floor(i / 8) % 2) * 14, 40 + Math.floor(i / 8) * 36),
    );
    return (
      puff(right, lit(c, 0.12), { k: 2 }) +
      clip(right, all.join('')) +
      puff(left, c, { k: 2 }) +
      clip(left, all.join('')) +
      puff(rect(92, 150, 66, 17, 8), '#fff3f0', { k: 0.7, rim: deep(c, 0.35) })
    );
  });
const dot = (x: number, y: number) => fill(oval(x, y, 5), '#ffffff', 0.85);
const words = (x: number, y: number) =>
  line(`M${x - 11} ${y}h22M${x - 11} ${y + 9}h15`, '#a89aa8', 2.6, 0.6);

const basketBack = () =>
  piece(
    280,
    250,
    [0, -215],
    () =>
      tube('M30 200C20 -46 260 -46 250 200', 13, '#d9a05f') +
      puff(oval(140, 214, 112, 26), deep('#d9a05f', 0.2)),
  );
const basketFront = () =>
  piece(270, 196, [0, -96], () => {
    const body = poly('14,12 256,12 222,188 48,188', 28);
    const weave =
      range(7)
        .map((i) => `M10 ${26 + i * 24}Q135 ${46 + i * 24} 260 ${26 + i * 24}`)
        .join('') +
      range(11)
        .map((i) => `M${24 + i * 22} 12L${56 + i * 16} 188`)
        .join('');
    return (
      puff(body, '#ecbf82', { k: 2.4 }) +
      clip(body, line(weave, '#b8813f', 4, 0.55)) +
      tube('M12 16Q135 40 258 16', 13, '#f3cf98')
    );
  });
const vaseBack = () => piece(130, 40, [0, -196], () => puff(oval(65, 20, 56, 15), '#8fcdf0'));
const vaseFront = () =>
  piece(190, 214, [0, -104], () => {
    const body = curve('44,12 146,12 134,50 176,112 160,184 95,206 30,184 14,112 56,50');
    return (
      puff(body, '#b9e3ff', {
        k: 2.4,
        paint: linear([
          [0, '#f3fbff', 0.72],
          [1, '#9fd6f7', 0.82],
        ]),
      }) +
      clip(
        body,
        fill(rect(0, 92, 190, 130), '#6fbdf0', 0.42) +
          line('M10 92Q60 84 95 92T180 92', '#ffffff', 4, 0.8),
      ) +
      shine(46, 118, 8, 38, 8)
    );
  });
const hatBack = () =>
  piece(260, 80, [0, -178], () => puff(oval(130, 40, 120, 30), '#f0c878', { k: 1.6 }));
const hatFront = () =>
  piece(
    290,
    200,
    [0, -92],
    () =>
      puff(curve('56,30 90,106 92,178 145,192 198,178 200,106 234,30 145,54'), '#ffe2a0', {
        k: 2.4,
      }) +
      puff(curve('8,26 60,10 145,32 230,10 282,26 236,54 145,66 54,54'), '#ffd98a', { k: 1.8 }) +
      line('M92 122Q145 142 198 122', '#ff7f9a', 18),
  );

// --- flowers ---------------------------------------------------------------------------------------

const STEM = '#63c58b';
const main = (kind: Flower) =>
  piece(
    250,
    270,
    [0, -232],
    () =>
      [72, 125, 178]
        .map((x) => tube(`M${x} 110Q${(x + 250) / 3 + 42} 200 125 266`, 9, STEM, 2))
        .join('') +
      [
        [60, 170, -150],
        [190, 170, -30],
        [92, 206, -120],
        [160, 206, -60],
      ]
        .map(([x, y, turn]) => leaf(x, y, 62, turn))
        .join('') +
      bloom(kind, 66, 94, 52) +
      bloom(kind, 184, 94, 52) +
      bloom(kind, 125, 68, 62),
  );
const side = (kind: Flower, to: 1 | -1) =>
  piece(160, 220, [to * 92, -222], () => {
    const draw =
      tube('M58 70Q88 140 150 214', 8, STEM, 2) +
      tube('M104 46Q118 130 150 214', 7, STEM, 2) +
      leaf(92, 146, 54, -170) +
      leaf(112, 128, 50, -50) +
      bloom(kind, 104, 46, 34) +
      bloom(kind, 54, 78, 42);
    return to < 0 ? draw : `<g transform="translate(160 0) scale(-1 1)">${draw}</g>`;
  });
/** Seen between and above the others. */
const scattered = (kind: Flower) =>
  piece(290, 150, [0, -318], () => {
    const luck = dice(5);
    const places = range(9).map((i): [number, number] => [
      24 + i * 30,
      66 - 40 * Math.sin((i / 8) * Math.PI) + luck(22),
    ]);
    return (
      places.map(([x, y]) => tube(`M${x} ${y}Q${(x + 145) / 2} 110 145 148`, 3, STEM, 1)).join('') +
      places.map(([x, y]) => bloom(kind, x, y, luck(14, 19))).join('')
    );
  });

// --- pretty things -----------------------------------------------------------------------------------

const icons = makeBouquets();
const trim = (name: string, at: [number, number], size: number, turn = 0) =>
  piece(size, size, at, () =>
    placed(inlay(icons[`bouquet-${name}`], 0, 0), size / 2, size / 2, size * 0.94, turn),
  );

const FLOWERS: Flower[] = [
  'daisy',
  'tulip',
  'rose',
  'sunflower',
  'lily',
  'hydrangea',
  'sakura',
  'lotus',
];

const PIECES: Record<string, Piece> = {
  'paper-rose-back': paperBack('#ff9fbc'),
  'paper-rose-front': paperFront('#ff9fbc', dot),
  'paper-mint-back': paperBack('#8fdcc0'),
  'paper-mint-front': paperFront('#8fdcc0', dot),
  'paper-news-back': paperBack('#efe6dc'),
  'paper-news-front': paperFront('#efe6dc', words),
  'basket-back': basketBack(),
  'basket-front': basketFront(),
  'vase-back': vaseBack(),
  'vase-front': vaseFront(),
  'hat-back': hatBack(),
  'hat-front': hatFront(),
  ...Object.fromEntries(
    FLOWERS.flatMap((kind) => [
      [`${kind}-main`, main(kind)],
      [`${kind}-left`, side(kind, -1)],
      [`${kind}-right`, side(kind, 1)],
      [`${kind}-small`, scattered(kind)],
    ]),
  ),
  'bow-trim': trim('bow', [0, -206], 104),
  'card-trim': trim('card', [66, -236], 84, 12),
  'pearls-trim': piece(250, 90, [0, -212], () =>
    range(17)
      .map((i) => pearl(15 + i * 13.7, 18 + 50 * Math.sin((i / 16) * Math.PI), 8))
      .join(''),
  ),
  'butterfly-trim': trim('butterfly', [-62, -330], 92, -14),
  'light-trim': trim('light', [58, -298], 88),
  'bear-trim': trim('bear', [-4, -232], 118),
};

const path = (name: string) => `bouquet/${name}.png`;
export const bouquet = Object.fromEntries(
  Object.entries(PIECES).map(([name, { picture }]) => [path(name), picture]),
);
/** By the full path, as the arrangement asks for it. */
export const bouquetPlaces = Object.fromEntries(
  Object.entries(PIECES).map(
    ([
      name,
      {
        at: [x, y],
      },
    ]) => [`res/${path(name)}`, { x, y }],
  ),
);
