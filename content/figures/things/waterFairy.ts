/** The little fairies of the lake, in five colours. Each flies around 0, 0 with a watering can. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { curve, fill, line, linear, oval, petal, puff, range, shine } from '../../art/kit/svg.ts';
import type { FigureSource } from '../source.ts';

const COLORS = {
  cheng: '#ffa45c',
  fen: '#ff94b4',
  huang: '#ffd04f',
  lan: '#6fb8ff',
  lv: '#6fd69a',
};
const SKIN = { edge: 1.6, k: 0.6, rim: '#c77f78' };
const INK = '#5a2a48';

/** A flower turned upside down. */
const hat = (c: Color) =>
  line('M0 -52Q2 -64 11 -64', deep('#6fd69a', 0.3), 3.6) +
  [-88, 88, -58, 58, -29, 29, 0]
    .map((turn) =>
      puff(
        petal(0, -54, 25 + Math.abs(turn) * 0.13, 11, 90 + turn, 0.25),
        turn % 2 ? c : lit(c, 0.2),
        { edge: 1.6, k: 0.6 },
      ),
    )
    .join('');
const dress = (c: Color) =>
  [-44, 44, -22, 22, 0]
    .map((turn) =>
      puff(petal(0, 2, 33, 9.6, 90 + turn, 0.3), turn ? c : lit(c, 0.2), { edge: 1.6, k: 0.6 }),
    )
    .join('');
const wing = () =>
  puff(curve('0,2 -14,-16 -36,-26 -46,-14 -38,2 -18,8'), '#cfe6ff', {
    edge: 1.5,
    k: 0.7,
    paint: linear([
      [0, '#ffffff', 0.95],
      [1, '#b9dcff', 0.85],
    ]),
  }) + line('M-5 0Q-20 -12 -32 -14', '#fff', 1.8, 0.9);

/** Every fairy moves alike, in a colour of its own. */
const hovering = `0 armL r60, armR r60 | 1.2 armL r80, armR r80, body y-7 | 2.4`;
const watering = `0 can can, can s0, armL r60, armR r60 | .3 can s1.1, armL r60, armR r80 |
  .7 armL r84, armR r86, can r34, body r10 y-4 | 1.9 armL r84, armR r86, can r38, body r12 y-6 |
  2.3 can s1, armL r60, armR r80 | 2.6`;
const FLUTTER =
  '0 wingL r0, wingR r0 | .07 wingL r26 sy.8, wingR r26 sy.8 | .14 wingL r0, wingR r0';
const DROPS = range(4)
  .map((i) => {
    const start = 0.75 + i * 0.1;
    const fall = (at: number) =>
      `${at.toFixed(2)} d${i} s0 | ${(at + 0.08).toFixed(2)} d${i} s1 x4 y8 |
        ${(at + 0.36).toFixed(2)} d${i} s1 x${14 + i * 3} y62 |
        ${(at + 0.4).toFixed(2)} d${i} s0 x${15 + i * 3} y66`;
    return `0 d${i} s0, d${i} drop | ${fall(start)} | ${(start + 0.45).toFixed(2)} d${i} s0 |
      ${fall(start + 0.5)} | 2.6 d${i} s0`;
  })
  .join('\n');

export const waterFairy: FigureSource = {
  bones: `
    body   -      0    0
    wingL  body  -5    6
    wingR  body   5    6
    head   body   0    0  lag .04
    armL   body -12    9  lag .03
    armR   body  12    9  lag .03
    legs   body   0   24  spring 110 limit 30
    can    body  36   14
    ${range(4)
      .map((i) => `d${i} body 56 14`)
      .join('\n')}`,
  slots: `
    wingL  wingL = wing
    wingR  wingR = wingFar
    legs   legs
    armR   armR = arm
    armL   armL = arm
    dress  body = lanDress
    head   head
    hat    head = lanHat
    ${range(4)
      .map((i) => `d${i} d${i}`)
      .join('\n')}
    can    can = none`,
  clips: Object.fromEntries(
    Object.keys(COLORS).flatMap((name) => {
      const dressed = `0 hat ${name}Hat, dress ${name}Dress\n${FLUTTER}`;
      return [
        [`${name}_idle`, `${hovering}\n${dressed}`],
        [`${name}_water`, `${watering}\n${dressed}\n${DROPS}`],
      ];
    }),
  ),
  draw: () => ({
    ...Object.fromEntries(
      Object.entries(COLORS).flatMap(([name, c]) => [
        [`${name}Hat`, hat(c)],
        [`${name}Dress`, dress(c)],
      ]),
    ),
    wing: wing(),
    wingFar: `<g transform="scale(-1 1)">${wing()}</g>`,
    legs: [-5, 5]
      .map((x) =>
        puff(
          curve([
            [x - 3.6, -4],
            [x + 3.6, -4],
            [x + 3, 12],
            [x + 4, 17],
            [x - 3.6, 17],
            [x - 3, 12],
          ]),
          '#ffe6d8',
          SKIN,
        ),
      )
      .join(''),
    arm: puff(curve('-3.6,-2 0,-4 3.6,-2 4,16 0,20 -4,16'), '#ffe6d8', SKIN),
    head:
      puff(curve('-25,-26 -16,-46 0,-50 16,-46 25,-26 19,-6 0,2 -19,-6'), '#ffe6d8', {
        ...SKIN,
        k: 0.9,
      }) +
      [-7, 13]
        .map(
          (x) =>
            fill(oval(x, -20, 4.6, 6.4), INK) +
            fill(oval(x, -16, 3.2, 2.2), '#8fc8ff', 0.9) +
            fill(oval(x - 1.5, -23, 1.9, 2.2), '#fff'),
        )
        .join('') +
      [-14, 19].map((x) => fill(oval(x, -11, 4.6, 3), '#ff8f9a', 0.6)).join('') +
      line('M0 -9.6Q3 -6.4 6 -9.6', '#a33350', 2),
    can:
      line('M-13 -3Q-24 -8 -20 4Q-17 10 -11 8', '#b0506f', 5.4) +
      line('M-13 -3Q-24 -8 -20 4Q-17 10 -11 8', '#ffb4cb', 2.6) +
      puff('M10 6L25 -8L29 -4L14 12z', '#ff94b4', { edge: 1.5, k: 0.5 }) +
      puff(curve('22,-12 32,-2 29,2 18,-9'), '#ffd054', { edge: 1.5, k: 0.4 }) +
      puff(curve('-13,-10 11,-10 13,10 0,13 -14,10', false, 0.7), '#ff94b4', {
        edge: 1.6,
        k: 0.7,
      }) +
      shine(-6, -3, 2, 5, 8),
    drop: puff('M0 -7Q6 1 3.6 4.6Q0 8 -3.6 4.6Q-6 1 0 -7z', '#8fd4ff', { edge: 1.3, k: 0.4 }),
  }),
};
