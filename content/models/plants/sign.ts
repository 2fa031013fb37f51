/** A potted sign with a star for each level of the seed. */
import { deep, lit } from '../../art/kit/color.ts';
import { QUALITY } from '../../art/kit/tokens.ts';
import { TAU, type V2 } from '../doll/base/math.ts';
import { Mesh } from './mesh.ts';
import type { Model } from './glb.ts';
import { bead, lathe, leaf, petal, placed, points, ring, stalk, tipped, turned } from './petals.ts';

const GOLD = '#ffc94f';
const BOARD = 0.285;

/** Places of the stars on the board, in star sizes. */
const STARS = [
  '0,0',
  '-1,0 1,0',
  '0,0.9 -1,-0.6 1,-0.6',
  '-1,0.9 1,0.9 -1,-0.9 1,-0.9',
  '0,1.5 -1.5,0.4 1.5,0.4 -0.95,-1.2 0.95,-1.2',
];
const STAR_SIZE = [0.062, 0.043, 0.04, 0.034, 0.031];

export function levelSign(level: number): Model {
  const color = QUALITY[level - 1];
  const clay = [
    '#a06142',
    '#87503a',
    lit(color, 0.55),
    '#fffaf2',
    lit(color, 0.2),
    color,
    deep(color, 0.12),
  ];
  const pot = lathe(
    12,
    '0,0.09 0.07,0.092 0.085,0.11 0.096,0.096 0.086,0.08 0.07,0.02 0.06,0',
    (row) => clay[row],
  );
  const rim = level > 3 ? GOLD : '#fffaf2';
  const paint = [lit(color, 0.62), lit(color, 0.5), rim, rim, color];
  const board = lathe(
    32,
    '0,0.012 0.1,0.012 0.118,0.016 0.126,0 0,-0.012',
    (row) => paint[row],
    (u) => 1 + 0.04 * Math.abs(Math.sin(u * TAU * 4)),
  );
  const green = [-100, 100, 30, -40].map((side, i) =>
    leaf([0, 0.09, 0], side, { length: i < 2 ? 0.11 : 0.08, width: 0.34, rise: [60, -20] }),
  );
  const post = stalk('0,0.08,0 0,0.14,0 0,0.2,0', 0.014, '#d9a06c', 1);
  pot.add(post, placed(tipped(board, 90), [0, BOARD, 0]), ...green);

  const size = STAR_SIZE[level - 1];
  const shiny = new Mesh();
  for (const [x, y] of points<V2>(STARS[level - 1])) {
    shiny.add(placed(star(), [x * size, BOARD + y * size, 0.018], size));
  }
  if (level === 5) shiny.add(placed(crown(), [0, 0.405, 0]));
  return { shapes: [{ name: 'sign', meshes: { satin: pot, shiny } }] };
}

function star(): Mesh {
  const shades = ['#fff0b0', '#ffc23d', '#f0a030'];
  const flat = lathe(
    10,
    '0,0.5 1,0 0,-0.2',
    (row) => shades[row],
    (u) => (Math.round(u * 10) % 2 ? 0.5 : 1.1),
  );
  return tipped(turned(flat, 180), 90);
}

function crown(): Mesh {
  const spike = petal({
    length: 0.075,
    from: 0.034,
    rise: [78, 70],
    color: GOLD,
    width: '0,0.3 0.3,0.3 1,0',
    fine: false,
  });
  return ring(5, spike.add(bead([0, 0.08, 0.055], 0.013, '#ff8fb8', 4, 2)));
}
