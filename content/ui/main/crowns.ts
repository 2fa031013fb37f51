/** What heroines wear on their heads, around the neck joint, and what flies about in their weather. */
import { bow } from '../../art/kit/icons/clothes.ts';
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import {
  curve,
  heart,
  line,
  oval,
  pearl,
  petal,
  polar,
  poly,
  puff,
  range,
  rect,
  star,
  tube,
} from '../../art/kit/svg.ts';

export type Motif = (x: number, y: number, r: number) => string;

export const flake: Motif = (x, y, r) =>
  range(3)
    .map((i) => `M${polar(x, y, r, i * 60)}L${polar(x, y, r, i * 60 + 180)}`)
    .join('');
export const flower: Motif = (x, y, r) =>
  range(5)
    .map((i) => petal(x, y, r, r * 0.4, i * 72 - 90, 0))
    .join('');
export const cloud: Motif = (x, y, r) =>
  oval(x - r, y, r * 0.7) + oval(x, y - r * 0.3, r) + oval(x + r, y, r * 0.7);
export const note: Motif = (x, y, r) =>
  oval(x, y + r * 0.6, r * 0.5, r * 0.4) + rect(x + r * 0.3, y - r, r * 0.2, r * 1.6);

/** Points that crown a head of hair, from ear to ear. */
const arc = (n: number, lift = 0) =>
  range(n).map((i) => polar(3, -64, 53 + lift, -158 + (i * 136) / (n - 1)));

export const tiara = () =>
  line('M-36 -104Q4 -128 44 -103', '#c9822a', 8) +
  line('M-36 -104Q4 -128 44 -103', '#ffd768', 4.6) +
  puff(poly('-16,-114 -9,-132 -2,-121 4,-143 10,-121 18,-132 24,-113 4,-118', 3), '#ffd054', {
    k: 0.5,
  }) +
  puff(heart(4, -125, 5.5), '#ff6f98', { k: 0.4, edge: 1.4 }) +
  bloom('rose', 41, -96, 12) +
  bloom('sakura', 51, -80, 9);
export const witchHat = () =>
  puff(curve('-34,-96 -20,-130 4,-150 34,-165 58,-156 44,-150 40,-126 46,-96 4,-106'), '#6a52d0', {
    k: 1.3,
  }) +
  line('M-30 -106Q6 -118 44 -105', '#ffcf58', 9) +
  puff(curve('-84,-82 -44,-104 4,-110 52,-103 94,-80 50,-84 4,-90 -40,-85'), '#7a62e0', {
    k: 1.1,
  }) +
  puff(star(14, -130, 10), '#ffd768', { k: 0.5 }) +
  bow(-30, -102, 14, '#c9a8ff');
export const coral = () =>
  [-1, 1]
    .map((side) =>
      tube(
        `M${4 + side * 12} -112Q${4 + side * 22} -128 ${4 + side * 18} -146M${4 + side * 19} -126L${4 + side * 34} -138`,
        5,
        '#ff9f8f',
        1.8,
      ),
    )
    .join('') +
  tube('M4 -114V-150M4 -132L-5 -142M4 -128L13 -138', 5, '#ff8f94', 1.8) +
  arc(9, 1)
    .map(([x, y]) => pearl(x, y, 4.4))
    .join('') +
  puff(
    range(5)
      .map((i) => petal(46, -78, 17, 5.5, -150 + i * 30, 0))
      .join(''),
    '#ffe3ee',
    { k: 0.5 },
  );
export const wreath = () =>
  arc(12)
    .map(([x, y], i) => leaf(x, y, 20, i % 2 ? -140 + i * 12 : -80 + i * 9))
    .join('') +
  arc(8, 1)
    .map(([x, y], i) => bloom(i % 2 ? 'daisy' : 'sakura', x, y, i % 2 ? 8 : 10))
    .join('');
export const ice = () =>
  arc(9, -2)
    .map(([x, y], i) => {
      const size = [9, 13, 18, 24, 32, 24, 18, 13, 9][i];
      return puff(
        poly(
          [
            [x - 6, y + 3],
            [x + (x - 4) * 0.12, y - size],
            [x + 6, y + 3],
          ],
          1.5,
        ),
        '#d4ecff',
        { k: 0.5, edge: 1.6 },
      );
    })
    .join('') +
  arc(9, -3)
    .map(([x, y]) => pearl(x, y + 2, 3, '#eaf6ff'))
    .join('');
export const crescent = () =>
  puff('M24 -126A20 20 0 1 0 46 -98A25 25 0 0 1 24 -126z', '#ffe08a', { k: 0.7 }) +
  puff(star(52, -112, 7), '#fff2c0', { k: 0.3 });
export const earmuffs = () =>
  line('M-50 -58Q-46 -118 4 -120T58 -58', '#c43f5f', 10) +
  line('M-50 -58Q-46 -118 4 -120T58 -58', '#ff8fa3', 6) +
  [-50, 58].map((x) => puff(oval(x, -48, 15, 18), '#fff6f4', { rim: '#d79ab4' })).join('');
