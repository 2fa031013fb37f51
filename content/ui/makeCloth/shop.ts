/** The tailor's shop, and the table behind it on which everything is sewn. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import {
  clip,
  curve,
  dice,
  fill,
  heart,
  line,
  linear,
  oval,
  petal,
  picture,
  polar,
  poly,
  range,
  rect,
  rounded,
  star,
} from '../../art/kit/svg.ts';
import { blossom, bush, glow } from '../base/landscape.ts';
import { many } from '../base/repeat.ts';

const W = 768;
const H = 1252;
const CLOTHS: Color[] = ['#ffb0c8', '#ffe08a', '#a9dcff', '#c4b2ff', '#b8ead0', '#ffc7a8'];
const soft = (d: string, c: Color, deg = 90) => fill(d, linear([lit(c, 0.4), c], deg));

/** Rolls of cloth on a shelf, each with its own print. */
const rolls = (x: number, y: number, count: number, seed: number) => {
  const luck = dice(seed);
  return many(count, (i) => {
    const c = CLOTHS[(i + seed) % 6];
    const [cx, r] = [x + 26 + i * 50, 24];
    const dots = many(5, (k) =>
      fill(
        i % 2
          ? oval(...polar(cx, y, r * 0.62, k * 72), 3)
          : star(...polar(cx, y, r * 0.62, k * 72), 4.4),
        '#ffffff',
        0.9,
      ),
    );
    return (
      soft(oval(cx, y, r, r * luck(0.94, 1.04)), c) +
      line(oval(cx, y, r * 0.34), deep(c, 0.12), 3) +
      fill(oval(cx, y, r * 0.18), '#fff6e8') +
      dots
    );
  });
};

const spool = (x: number, y: number, c: Color) =>
  soft(rect(x - 13, y - 34, 26, 34, 4), c) +
  many(4, (i) => line(`M${x - 12} ${y - 28 + i * 7}H${x + 12}`, deep(c, 0.14), 1.8, 0.6)) +
  soft([rect(x - 17, y - 39, 34, 8, 4), rect(x - 17, y - 4, 34, 8, 4)].join(''), '#f0b878');

const shelf = (x: number, y: number, width: number) =>
  soft(rect(x, y, width, 14, 6), '#e0a56c') +
  fill(rect(x + 8, y + 14, width - 16, 5), '#b9784a', 0.3);

const dummy = (x: number, y: number) =>
  soft(rect(x - 4, y - 60, 8, 190, 4), '#c98a5a') +
  soft(`M${x - 46} ${y + 134}Q${x} ${y + 96} ${x + 46} ${y + 134}z`, '#c98a5a') +
  rounded(
    '#e890a8',
    '#ffffff',
    3,
    soft(
      curve([
        [x - 16, y - 150],
        [x + 16, y - 150],
        [x + 46, y - 120],
        [x + 40, y - 70],
        [x + 30, y - 40],
        [x + 46, y],
        [x + 38, y + 34],
        [x - 38, y + 34],
        [x - 46, y],
        [x - 30, y - 40],
        [x - 40, y - 70],
        [x - 46, y - 120],
      ]),
      '#ffd0dc',
    ),
  ) +
  `<path d="M${x} ${y - 146}V${y + 32}M${x - 30} ${y - 40}H${x + 30}" fill="none" stroke="#ffffff" stroke-width="3" stroke-dasharray="7 7"/>` +
  soft(oval(x, y - 158, 15, 10), '#e0a56c') +
  line(`M${x - 36} ${y - 116}Q${x - 50} ${y - 40} ${x - 34} ${y + 30}`, '#ffd45c', 8) +
  many(6, (i) => line(`M${x - 47 + Math.abs(3 - i) * 1.6} ${y - 98 + i * 21}h6`, '#b9784a', 2));

/** Wallpaper with a small leaf all over it. */
const wall = (c: Color, print: Color) => {
  const leaves = range(84).map((i) => {
    const row = Math.floor(i / 12);
    const [x, y] = [24 + (i % 12) * 66 + (row % 2) * 33, 30 + row * 84];
    return [-150, -90, -30]
      .map((turn) => petal(x, y, turn === -90 ? 15 : 12, 4.4, turn, 0.2))
      .join('');
  });
  return fill(rect(0, 0, W, H), linear([lit(c, 0.45), c])) + fill(leaves.join(''), print, 0.55);
};

const floor = (y: number) =>
  fill(rect(0, y, W, H - y), linear(['#ffdfb8', '#f5c596', '#e8ae7c'])) +
  many(15, (i) =>
    line(`M${384 + (i - 7) * 62} ${y}L${384 + (i - 7) * 142} ${H}`, '#d99a68', 3, 0.45),
  ) +
  fill(rect(0, y - 10, W, 14), '#fffaf2');

const shop = () =>
  picture(W, H, () => {
    const pane = rect(246, 250, 276, 330, 138);
    return (
      wall('#ffe6b8', '#ffd08a') +
      line(pane, '#ffffff', 26) +
      fill(pane, linear(['#9fdcff', '#e3f5ff', '#fff3dc'])) +
      clip(
        pane,
        bush(290, 590, 90, 70, '#8fd6a6', ['#ffb3cd', '#ffffff']) +
          bush(470, 600, 100, 82, '#7fce97', ['#ffe08a', '#ffffff']) +
          glow(440, 330, 90, '#fffbe0'),
      ) +
      line('M384 250V580M246 420H522', '#ffffff', 10) +
      shelf(20, 320, 200) +
      rolls(22, 295, 4, 1) +
      shelf(20, 440, 200) +
      spool(52, 440, '#ff9dba') +
      spool(96, 440, '#8fc8ff') +
      spool(140, 440, '#ffcf5c') +
      spool(184, 440, '#b9a0ff') +
      shelf(548, 320, 200) +
      rolls(550, 295, 4, 4) +
      floor(700) +
      dummy(100, 640) +
      // A mirror that only says kind things.
      rounded('#e0a04c', '#ffffff', 3, soft(oval(672, 566, 74, 128), '#ffd27a')) +
      fill(oval(672, 566, 60, 113), linear(['#eaf8ff', '#bfe4ff'])) +
      fill(poly('640,500 664,470 700,640 676,660', 6), '#ffffff', 0.5) +
      fill(heart(672, 436, 13), '#ff86a5') +
      soft([rect(624, 690, 16, 50, 6), rect(704, 690, 16, 50, 6)].join(''), '#e0a56c') +
      rounded(
        '#f0a8b8',
        '#ffffff',
        3,
        fill(oval(384, 876, 270, 74), linear(['#ffe6ea', '#ffc9d6'])),
      ) +
      `<path d="${oval(384, 872, 244, 60)}" fill="none" stroke="#ffffff" stroke-width="5" stroke-dasharray="14 11" stroke-linecap="round"/>` +
      many(20, (i) =>
        blossom(
          384 + Math.cos(i * 0.314) * 262,
          874 + Math.sin(i * 0.314) * 68,
          8,
          i % 2 ? '#ffffff' : '#ffd45c',
        ),
      )
    );
  });

const bench = () =>
  picture(W, H, () => {
    const board = rect(110, 190, 548, 560, 40);
    return (
      wall('#ffdfe6', '#ffc0d0') +
      rounded('#e0a05c', '#ffffff', 4, soft(board, '#ffe7c2')) +
      clip(
        board,
        many(12, (i) =>
          line(`M${110 + i * 50} 190V750M110 ${190 + i * 50}H658`, '#f5cf9a', 2, 0.5),
        ),
      ) +
      `<path d="${rect(130, 210, 508, 520, 26)}" fill="none" stroke="#f0a95c" stroke-width="4" stroke-dasharray="12 10" stroke-linecap="round"/>` +
      glow(384, 450, 260, '#ffffff', 0.9) +
      shelf(-20, 330, 118) +
      rolls(-30, 306, 2, 2) +
      shelf(672, 330, 118) +
      rolls(676, 306, 2, 5) +
      floor(860) +
      rounded('#d98f5c', '#ffffff', 4, soft(rect(-20, 800, 810, 96, 20), '#f3bd88')) +
      fill(rect(-20, 800, 810, 18, 9), '#ffdcb0') +
      // A tape that knows everybody's size and tells nobody.
      line('M-10 852Q160 826 300 850T620 846T790 856', '#ffd45c', 22) +
      many(40, (i) =>
        line(`M${i * 20} ${842 + Math.sin(i * 0.7) * 4}v${i % 5 ? 7 : 13}`, '#b9784a', 2.4),
      ) +
      spool(88, 800, '#ff9dba') +
      spool(690, 800, '#8fc8ff') +
      spool(650, 800, '#b9a0ff')
    );
  });

export const makeShop = () => ({ 'tailor-shop': shop(), 'tailor-bench': bench() });
