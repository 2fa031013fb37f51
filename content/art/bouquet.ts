/**
 * The parts of a bouquet, large enough to be arranged, and where each belongs. All are drawn around the
 * foot of the bouquet, which stands at 0, 0, with y growing downwards.
 */
import { lit, type Color } from './kit/color.ts';
import { bloom, leaf, type Flower } from './kit/icons/flowers.ts';
import {
  dice,
  fill,
  line,
  moved,
  oval,
  pearl,
  picture,
  polar,
  puff,
  range,
  shine,
  tube,
  turned,
  type Pt,
} from './kit/svg.ts';
import { broccoli, iceCream, makeBouquets } from '../ui/course/bouquets.ts';
import { inlay } from '../ui/base/inlay.ts';
import { placed } from '../ui/base/placed.ts';
import { drawn, WRAPS, type Drawing } from './bouquetWraps.ts';

/** A bloom: where, how large, and how far it leans. */
type Head = [x: number, y: number, r: number, turn: number];

const STEM = '#63c58b';
/** Where all stems meet. */
const WAIST: Pt = [0, -74];

/** The flowers in the middle, from the farthest to the nearest. */
const MIDDLE: Head[] = [
  [0, -360, 46, 0],
  [-66, -332, 44, -16],
  [66, -332, 44, 16],
  [0, -308, 42, 4],
  [-46, -274, 50, -10],
  [50, -270, 50, 12],
  [2, -222, 54, 0],
];
/** On the left. Those on the right are the same, turned round. */
const SIDE: Head[] = [
  [-112, -292, 38, -24],
  [-124, -234, 38, -38],
  [-84, -208, 42, -18],
];

type Bloom = (x: number, y: number, r: number) => string;

const heads = (draw: Bloom, list: Head[]) =>
  list.map(([x, y, r, turn]) => turned(turn, x, y, draw(x, y, r))).join('');
const stems = (list: Head[]) =>
  list
    .map(([x, y]) =>
      tube(`M${x} ${y}Q${x * 0.4} -150 ${WAIST.join(' ')}L${-x * 0.2} -34`, 8, STEM, 2),
    )
    .join('');

const main = (draw: Bloom) =>
  drawn(
    [-150, -430, 150, -20],
    () =>
      stems(MIDDLE) +
      leaf(-40, -176, 92, -158) +
      leaf(40, -176, 92, -22) +
      leaf(-96, -300, 50, -150) +
      leaf(96, -300, 50, -30) +
      heads(draw, MIDDLE),
  );

const side = (draw: Bloom) =>
  drawn(
    [-200, -350, 24, -20],
    () => stems(SIDE) + leaf(-92, -190, 76, 182) + leaf(-118, -262, 62, 200) + heads(draw, SIDE),
  );

/** What fills the gaps behind them: sprigs of one kind, and buds. */
const FILLERS: Record<string, (at: Pt, turn: number) => string> = {
  /** A cloud of white dots. */
  cloud: ([x, y], turn) =>
    range(7)
      .map((i) => polar(x, y, i ? 17 : 0, turn + i * 60))
      .map(([px, py]) => puff(oval(px, py, 7.5), '#fffdf8', { edge: 1.6, k: 0.5 }))
      .join(''),
  /** Round leaves in pairs. */
  coins: (at, turn) =>
    range(3)
      .map((i) => polar(...at, -18 * i, turn))
      .map(([x, y]) =>
        [-1, 1]
          .map((to) => puff(oval(...polar(x, y, 12, turn + 90 * to), 11, 9), '#9fd8c4', { k: 0.6 }))
          .join(''),
      )
      .join(''),
  /** Spikes of small violet bells. */
  spikes: (at, turn) =>
    range(6)
      .map((i) => polar(...at, 18 - 9 * i, turn))
      .map(([x, y], i) => puff(oval(x, y, 6 + i * 1.1, 6), '#b9a0ff', { edge: 1.6, k: 0.5 }))
      .join(''),
};

const scattered = (draw: Bloom, filler: keyof typeof FILLERS) =>
  drawn([-210, -466, 210, -100], () => {
    const luck = dice(5);
    const places = range(9).map((i) => {
      const turn = -90 + (i - 4) * 15.5;
      return { at: polar(0, -236, 178 + (i % 2) * 14 + luck(8), turn), turn };
    });
    return (
      places
        .map(({ at: [x, y] }) => tube(`M${x} ${y}Q${x * 0.5} -190 0 -110`, 3, STEM, 1))
        .join('') +
      places
        .map(({ at, turn }, i) => (i % 2 ? FILLERS[filler](at, turn) : draw(...at, luck(17, 21))))
        .join('')
    );
  });

const flower = (name: string, draw: Bloom, filler: keyof typeof FILLERS) => ({
  [`${name}-main`]: main(draw),
  [`${name}-side`]: side(draw),
  [`${name}-small`]: scattered(draw, filler),
});
const KINDS: [Flower, keyof typeof FILLERS][] = [
  ['daisy', 'spikes'],
  ['tulip', 'cloud'],
  ['rose', 'coins'],
  ['sunflower', 'spikes'],
  ['lily', 'coins'],
  ['hydrangea', 'cloud'],
  ['sakura', 'coins'],
  ['lotus', 'cloud'],
];

// --- pretty things, and others ------------------------------------------------------------------------

const icons = makeBouquets();
const trim = (name: string, [x, y]: Pt, size: number, turn = 0) =>
  drawn([x - size / 2, y - size / 2, x + size / 2, y + size / 2], () =>
    placed(inlay(icons[`bouquet-${name}`], 0, 0), x, y, size * 0.94, turn),
  );
/** The same on a stick, which goes down between the flowers. */
const onStick = (name: string, [x, y]: Pt, size: number, turn: number, c: Color) =>
  drawn(
    [x - size * 0.6, y - size * 0.6, x + size * 0.6, -120],
    () =>
      tube(`M${x} ${y}Q${x * 0.7} ${y / 2 - 60} ${x * 0.5} -130`, 7, c, 1.6) +
      placed(inlay(icons[`bouquet-${name}`], 0, 0), x, y, size, turn),
  );

const DRAWINGS: Record<string, Drawing> = {
  ...WRAPS,
  ...Object.assign(
    {},
    ...KINDS.map(([kind, filler]) => flower(kind, (...at) => bloom(kind, ...at), filler)),
  ),
  ...flower('broccoli', broccoli, 'cloud'),
  ...flower('icecream', iceCream, 'coins'),
  'bow-trim': trim('bow', [0, -96], 124),
  'card-trim': onStick('card', [82, -366], 92, 12, '#f4e6da'),
  'pearls-trim': drawn([-142, -216, 142, -108], () =>
    range(19)
      .map((i) => pearl(-126 + i * 14, -196 + 58 * Math.sin((i / 18) * Math.PI), 8.5))
      .join(''),
  ),
  'butterfly-trim': trim('butterfly', [-78, -392], 104, -14),
  'light-trim': onStick('light', [-84, -352], 92, 0, lit('#c98a3a', 0.3)),
  'bear-trim': trim('bear', [4, -214], 134),
  // Over the two flowers in the middle, which look at the teacher now.
  'glasses-trim': drawn([-116, -340, 122, -206], () => {
    const [left, right] = [oval(-46, -274, 47), oval(50, -270, 47)];
    const frame = `${left}${right}M-2 -284Q2 -294 6 -282M-92 -286L-110 -296M96 -282L114 -292`;
    return (
      fill(left + right, '#f4fbff', 0.18) +
      line(frame, '#5a3a6a', 13) +
      line(frame, '#ff8a5c', 7.5) +
      shine(-64, -296, 12, 5) +
      shine(32, -292, 12, 5)
    );
  }),
  'lollipop-trim': onStick('lollipop', [70, -338], 124, 10, '#fff6f0'),
  'sock-trim': drawn(
    [-20, -216, 120, -56],
    () =>
      placed(inlay(icons['bouquet-sock'], 0, 0), 50, -130, 138, 6) +
      line('M34 -204v22', '#c98a3a', 9) +
      fill(oval(34, -204, 6), '#e8b878'),
  ),
};

const PIECES = Object.entries(DRAWINGS).map(([name, { box, draw }]) => {
  const [left, top, right, bottom] = box;
  return {
    path: `bouquet/${name}.png`,
    picture: picture(right - left, bottom - top, () => moved(-left, -top, draw())),
    middle: { x: (left + right) / 2, y: (top + bottom) / 2 },
  };
});
export const bouquet = Object.fromEntries(PIECES.map(({ path, picture }) => [path, picture]));
/** By the full path, as the arrangement asks for it. */
export const bouquetPlaces = Object.fromEntries(
  PIECES.map(({ path, middle }) => [`res/${path}`, middle]),
);
