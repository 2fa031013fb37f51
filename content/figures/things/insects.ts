/** Visitors of the garden. Both fly around 0, 0 and look to the right. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import {
  clip,
  curve,
  fill,
  line,
  linear,
  oval,
  puff,
  radial,
  shine,
  strand,
} from '../../art/kit/svg.ts';
import type { FigureSource } from '../source.ts';

const INK = '#5a2a48';
const eye = (x: number, y: number, r: number) =>
  fill(oval(x, y, r, r * 1.25), INK) + fill(oval(x - r * 0.3, y - r * 0.45, r * 0.4), '#fff');
const blush = (x: number, y: number) =>
  fill(
    oval(x, y, 5, 3.4),
    radial([
      [0, '#ff7f96', 0.85],
      [1, '#ff7f96', 0],
    ]),
  );
const gauze = (d: string, c: Color) =>
  puff(d, c, {
    edge: 1.5,
    k: 0.7,
    rim: deep(c, 0.2),
    paint: linear([
      [0, '#ffffff', 0.95],
      [1, c, 0.8],
    ]),
  });
const feeler = (x: number, lean: number) =>
  line(`M${x} -15Q${x + lean * 0.4} -27 ${x + lean} -28`, INK, 2.2) +
  fill(oval(x + lean, -28, 3.2), '#ff86ad');

const BEE = '-30,0 -24,-15 -6,-20 12,-17 22,-2 14,14 -6,18 -24,13';

export const bee: FigureSource = {
  bones: `
    body   -    0    0
    head   body 15   0  lag .03
    wingA  body -6 -16
    wingB  body  2 -17`,
  slots: `
    wingB  wingB = wing
    body   body
    head   head
    wingA  wingA = wing`,
  clips: {
    idle2: `0 body y-5 r-4 | .45 body y5 r3 | .9 body y-5 r-4
      0 wingA r-26 sy1, wingB r-4 | .05 wingA r-48 sy.45, wingB r-30 sy.45 |
      .1 wingA r-26 sy1, wingB r-4
      0 head r3 | .6 head r-5 | .9 head r3`,
  },
  draw: () => ({
    wing: gauze(curve('-4,0 -14,-18 -10,-34 4,-38 12,-26 6,-6'), '#b8e4ff'),
    body:
      fill(curve('-27,-3 -38,1 -27,5'), INK) +
      puff(curve(BEE), '#ffcf4a', { edge: 1.9, k: 0.9 }) +
      clip(curve(BEE), line('M-18 -22Q-12 0 -18 22M-4 -24Q2 0 -4 24', '#7a4a3f', 7)) +
      shine(-8, -13, 6, 2.4, -10, 0.8),
    head:
      feeler(-2, -5) +
      feeler(6, 9) +
      puff(oval(2, 0, 17, 16), '#ffe08a', { edge: 1.9, k: 0.8 }) +
      eye(0, -1, 3.6) +
      eye(12, -1, 3.2) +
      blush(-5, 6) +
      blush(14, 6) +
      line('M3 5Q6.4 9 9.6 5', INK, 2),
  }),
};

export const butterfly: FigureSource = {
  bones: `
    body   -     0    0
    wingA  body -1   -4
    wingB  body  3   -5`,
  slots: `
    wingB  wingB = wing
    body   body
    wingA  wingA = wing`,
  clips: {
    idle: `0 body y4 r-6 | .28 body y-6 r2 | .56 body y4 r-6
      0 wingA sx1, wingB sx-.5 r8 | .14 wingA sx.12 r4, wingB sx-.1 r4 |
      .28 wingA sx1, wingB sx-.5 r8`,
  },
  draw: () => ({
    wing:
      gauze(curve('0,2 -10,-22 -30,-38 -44,-30 -42,-10 -22,4'), '#ff9dcb') +
      gauze(curve('0,2 -20,4 -34,16 -30,30 -16,30 -4,14'), '#b79bff') +
      fill(oval(-30, -22, 6, 8), '#fff', 0.85) +
      fill(oval(-21, 18, 4.4), '#fff', 0.85) +
      line('M-3 0Q-16 -12 -26 -14M-3 3Q-12 10 -17 12', lit('#a0508f', 0.3), 1.6, 0.7),
    body:
      line('M10 -14Q14 -26 21 -28M7 -15Q7 -27 11 -32', INK, 1.8) +
      fill(oval(21, -28, 2.6), '#ffcf58') +
      fill(oval(11, -32, 2.6), '#ffcf58') +
      puff(
        strand(
          [
            [6, -6],
            [0, 8],
            [-5, 22],
          ],
          [5, 5, 2.6],
        ),
        '#8f78d8',
        { edge: 1.6, k: 0.5 },
      ) +
      puff(oval(8, -10, 8.4, 8), '#ffe6d8', { edge: 1.6, k: 0.5, rim: '#c77f78' }) +
      eye(8, -10, 1.9) +
      eye(13.4, -10, 1.7) +
      line('M9 -6.4Q11 -4.8 12.6 -6.6', '#a33350', 1.5),
  }),
};
