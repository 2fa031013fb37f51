/** The tree that drops gold when it is shaken. Its roots are at 0, 0. */
import { deep, lit } from '../../art/kit/color.ts';
import { bow } from '../../art/kit/icons/clothes.ts';
import { bloom } from '../../art/kit/icons/flowers.ts';
import {
  curve,
  f,
  fill,
  line,
  oval,
  puff,
  radial,
  range,
  shine,
  strand,
} from '../../art/kit/svg.ts';
import type { FigureSource } from '../source.ts';

const LEAF = '#6fd69a';
const GOLD = '#ffc93f';
const BARK = '#c98a63';
const INK = '#7d2444';

const coin = () =>
  puff(oval(0, 16, 15), GOLD, { k: 0.8 }) +
  line(oval(0, 16, 9.6), deep(GOLD, 0.22), 2) +
  puff('M0 9.6L5.6 16L0 22.4L-5.6 16z', lit(GOLD, 0.5), { edge: 0, k: 0.3 }) +
  shine(-6, 9, 4, 2);

/** A cloud of leaves with a few blossoms. */
function cloud(w: number, h: number, flowers: [number, number][]) {
  const lobes = 11;
  const rim = range(lobes).map((i) => {
    const turn = (i / lobes) * Math.PI * 2 + 0.2;
    return `${f(Math.cos(turn) * w)} ${f(Math.sin(turn) * h)}`;
  });
  const bulge = ((w + h) / lobes) * 1.75;
  const shape = `M${rim[lobes - 1]}${rim.map((to) => `A${f(bulge)} ${f(bulge)} 0 0 1 ${to}`).join('')}z`;
  const leaves = range(9).map((i) => {
    const [x, y] = [
      Math.cos(i * 2.4) * w * 0.16 * Math.sqrt(i * 3),
      Math.sin(i * 2.4) * h * 0.16 * Math.sqrt(i * 3),
    ];
    return line(
      `M${f(x - 10)} ${f(y)}q10 10 20 0`,
      i % 2 ? lit(LEAF, 0.5) : deep(LEAF, 0.2),
      3,
      0.6,
    );
  });
  return (
    puff(shape, LEAF, { k: 2 }) +
    leaves.join('') +
    line(
      `M${f(-w * 0.8)} ${f(-h * 0.4)}Q${f(-w * 0.6)} ${f(-h * 0.85)} ${f(-w * 0.2)} ${f(-h * 0.95)}`,
      lit(LEAF, 0.75),
      6,
      0.8,
    ) +
    flowers.map(([x, y]) => bloom('sakura', x, y, 12)).join('')
  );
}

/** Where coins hang: from which cloud, and where on it. */
const COINS = [
  ['left', -34, 34],
  ['left', 24, 44],
  ['top', -30, 52],
  ['top', 36, 50],
  ['right', -20, 42],
  ['right', 32, 30],
] as const;
const FALLEN = range(6);

const shaking = `0 trunk r0 | .07 trunk r5 | .17 trunk r-6 | .27 trunk r4 | .38 trunk r-2 |
  .5 trunk r0
  0 | .1 crown sx1.05 sy.95 | .22 crown sx.97 sy1.04 | .5`;
const falling = FALLEN.map((i) => {
  const x = (i - 2.5) * 46;
  const late = (i % 3) * 0.05;
  return `0 f${i} s0, f${i} coin | ${0.04 + late} f${i} s0 | ${0.1 + late} f${i} s1 y10 |
    ${0.36 + late} f${i} s1 x${x * 0.3} y${190 - (i % 2) * 14} r${x} |
    ${0.43 + late} f${i} s1 x${x * 0.42} y${172 - (i % 2) * 14} r${x * 1.5} |
    .6 f${i} s0 x${x * 0.55} y204 r${x * 2}`;
}).join('\n');

export const moneyTree: FigureSource = {
  bones: `
    pot    -       0     0
    face   pot     0   -28
    trunk  pot     0   -58
    crown  trunk   0  -104  lag .03
    left   crown -66     4  spring 130 limit 12
    right  crown  66     4  spring 130 limit 12
    top    crown   0   -52  spring 120 limit 12
    ${COINS.map(([cloudOf, x, y], i) => `c${i} ${cloudOf} ${x} ${y} spring 70 limit 70`).join('\n')}
    ${FALLEN.map((i) => `f${i} pot ${(i - 2.5) * 44} ${-196 - (i % 2) * 34}`).join('\n')}`,
  slots: `
    shadow  pot
    trunk   trunk crown
    pot     pot
    face    face = open
    top     top
    left    left
    right   right
    ${COINS.map((_, i) => `c${i} c${i} = coin`).join('\n')}
    bow     trunk
    ${FALLEN.map((i) => `f${i} f${i}`).join('\n')}`,
  clips: {
    idle1: `0 trunk r-1.5 | 1.4 trunk r1.5 | 2.8 trunk r-1.5
      0 face sy1 | 1.9 face sy1 | 1.98 face sy.1 | 2.06 face sy1 | 2.8 face sy1
      0 | .7 crown sy1.02 | 1.4
      0 left r-3, right r3 | .9 left r3, right r-3 | 1.8 left r-3, right r3`,
    idle2: `0 face joy | .5 face joy y-2
      ${shaking}\n${falling}`,
  },
  draw: () => ({
    shadow: fill(
      oval(0, -2, 92, 13),
      radial([
        [0, '#8f4478', 0.35],
        [1, '#8f4478', 0],
      ]),
    ),
    trunk:
      puff(
        strand(
          [
            [0, -10],
            [0, 50],
            [0, 116],
          ],
          [21, 15, 19],
        ),
        BARK,
        { k: 1 },
      ) + line('M-5 20Q-3 44 -6 68M6 40Q8 60 5 84', deep(BARK, 0.2), 2.6, 0.6),
    pot:
      puff(curve('-56,-56 56,-56 50,-20 38,0 0,4 -38,0 -50,-20', false, 0.7), '#ff94b4', {
        k: 1.3,
      }) +
      puff(curve('-64,-70 0,-74 64,-70 66,-54 0,-48 -66,-54', false, 0.7), '#ffb4cb', { k: 1 }) +
      fill(oval(0, -68, 50, 6.5), '#9a5a4a') +
      [-30, 30].map((x) => fill(oval(x, -18, 9, 5.4), '#ff6f8f', 0.55)).join(''),
    open:
      [-15, 15]
        .map((x) => fill(oval(x, 0, 5, 7), INK) + fill(oval(x - 1.6, -2.8, 2), '#fff'))
        .join('') + line('M-5 5Q0 10 5 5', INK, 3),
    joy:
      [-15, 15].map((x) => line(`M${x - 6} 2Q${x} -8 ${x + 6} 2`, INK, 3.4)).join('') +
      fill('M-7 4Q0 6.4 7 4Q6 14 0 14Q-6 14 -7 4z', INK),
    top: cloud(88, 66, [
      [-40, 8],
      [16, -26],
    ]),
    left: cloud(66, 50, [[-18, -6]]),
    right: cloud(66, 50, [[20, 4]]),
    coin: coin(),
    bow: bow(0, -42, 24, '#ff7199', true),
  }),
};
