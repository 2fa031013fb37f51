/** A little flower that runs while the game loads. It comes first, so it must weigh next to nothing. */
import { deep } from '../../art/kit/color.ts';
import { curve, fill, line, oval, petal, puff, range } from '../../art/kit/svg.ts';
import { stepping, strideTime } from '../gait.ts';
import type { FigureSource } from '../source.ts';

const PINK = '#ff9dbb';
const GREEN = '#6fd69a';
const INK = '#5a2a48';
const REACH = 17;
const time = strideTime(REACH);
const part = (share: number) => (share * time).toFixed(3);

export const loading: FigureSource = {
  bones: `
    body   -     0  -34
    hipA   body -3    2
    hipB   body  4    2
    leafA  body -4  -10  lag .03
    leafB  body  4  -10  lag .03
    head   body  3  -16  lag .03
    bloom  head  0  -26
    footA  -    -2   -4
    footB  -     4   -4`,
  slots: `
    leafB  leafB = leaf
    legB   hipB footB = leg
    shoeB  footB = shoe
    legA   hipA footA = leg
    shoeA  footA = shoe
    body   body
    bloom  bloom
    face   head = open
    leafA  leafA = leaf`,
  scale: 1.5,
  clips: {
    idle: `0 body y4 r9, head y2 | ${part(0.25)} body y-6 r9, head y-2 |
      ${part(0.5)} body y4 r9, head y2
      0 leafA r70, leafB r-50 | ${part(0.5)} leafA r-50, leafB r70 |
      ${part(1)} leafA r70, leafB r-50
      0 bloom r-4 | ${part(0.5)} bloom r4 | ${part(1)} bloom r-4
      0 face open | 1.5 face shut | 1.62 face open | 2.2
      ${stepping('footA', { reach: REACH })}
      ${stepping('footB', { reach: REACH, ahead: 0.5 })}`,
  },
  draw: () => ({
    bloom:
      range(8)
        .map((i) => puff(petal(0, 0, 43, 15, i * 45 + 22, 0.1), PINK, { edge: 1.6, k: 0.6 }))
        .join('') + puff(oval(0, 0, 25), '#ffe08a', { edge: 1.6, k: 0.8 }),
    open:
      [-3, 13]
        .map((x) => fill(oval(x, -28, 3.8, 5.4), INK) + fill(oval(x - 1.2, -30.4, 1.5), '#fff'))
        .join('') +
      [-10, 18].map((x) => fill(oval(x, -21, 4, 2.8), '#ff7f96', 0.6)).join('') +
      fill('M1 -20H10Q9 -12 5.4 -12Q2 -12 1 -20z', '#a33350'),
    shut:
      [-3, 13].map((x) => line(`M${x - 4} -28Q${x} -24 ${x + 4} -28`, INK, 2)).join('') +
      [-10, 18].map((x) => fill(oval(x, -21, 4, 2.8), '#ff7f96', 0.6)).join('') +
      line('M2 -19Q6 -15 9 -19', '#a33350', 2),
    body: puff(curve('-7,-20 0,-22 7,-20 10,0 0,6 -10,0'), GREEN, { edge: 1.6, k: 0.6 }),
    leaf: puff(petal(0, 0, 24, 6.4, 90, 0.5), GREEN, { edge: 1.5, k: 0.5 }),
    leg: line('M0 0V30', deep(GREEN, 0.42), 7) + line('M0 0V30', GREEN, 4),
    shoe: puff(curve('-7,-3 0,-5 6,-2 11,2 9,5 -7,5'), '#ff7199', { edge: 1.5, k: 0.4 }),
  }),
};
