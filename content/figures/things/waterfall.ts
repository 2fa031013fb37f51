/** The waterfall behind the lake. It falls from -300 to 0, where it meets the water. */
import { faded, fill, glint, linear, oval, radial, range, strand } from '../../art/kit/svg.ts';
import type { FigureSource } from '../source.ts';

const STREAKS = range(9);
const FOAM = range(7);

const glow = (c: string) =>
  linear([
    [0, c, 0],
    [0.5, c, 0.95],
    [1, c, 0],
  ]);
const mist = (alpha: number) =>
  radial([
    [0, '#ffffff', alpha],
    [0.55, '#f2fbff', alpha * 0.8],
    [1, '#ffffff', 0],
  ]);

export const waterfall: FigureSource = {
  bones: `
    fall  -  0  0
    ${STREAKS.map((i) => `s${i} fall ${(i - 4) * 25} -285`).join('\n')}
    ${FOAM.map((i) => `f${i} fall ${(i - 3) * 40} -2`).join('\n')}
    mist  fall 0 0`,
  slots: `
    fall  fall
    ${STREAKS.map((i) => `s${i} s${i} = ${i % 3 ? 'streak' : 'ray'}`).join('\n')}
    mist  mist
    ${FOAM.map((i) => `f${i} f${i} = foam`).join('\n')}`,
  clips: {
    idle: `0 mist s1 | .8 mist sx1.06 sy1.12 | 1.6 mist s1
      ${STREAKS.map((i) => {
        const time = [0.8, 0.53, 0.64, 0.8, 0.4][(i * 3) % 5];
        return `0 s${i} sy0 | ${(time * 0.3).toFixed(2)} s${i} sy1 y26 |
          ${(time * 0.75).toFixed(2)} s${i} sy1.3 y176 | ${time} s${i} sy0 y280`;
      }).join('\n')}
      ${FOAM.map((i) => `0 f${i} s${i % 2 ? 0.8 : 1.2} | .4 f${i} s${i % 2 ? 1.25 : 0.75} y-7 | .8`).join('\n')}`,
  },
  scale: 1,
  draw: () => ({
    // Scenery is soft and has no outlines.
    fall: faded(
      0.94,
      ...[-4, 4, -2, 2, -3, 3, -1, 1, 0].map((i) => {
        const wave = i % 2 ? 3 : -3;
        const path = strand(
          [
            [i * 24, -296 + Math.abs(i) * 3],
            [i * 25 + wave, -200],
            [i * 27 - wave, -100],
            [i * 29, -8],
          ],
          [17, 18, 20, 23],
        );
        return fill(
          path,
          linear(i % 2 ? ['#ffffff', '#c4e8ff', '#eaf8ff'] : ['#eefaff', '#9fd6fb', '#d4f0ff']),
        );
      }),
    ),
    streak: fill(oval(0, 45, 4, 46), glow('#ffffff')),
    ray: fill(oval(0, 55, 8, 58), glow('#e2f6ff')),
    foam: fill(oval(0, 0, 26, 20), mist(1)),
    mist:
      fill(oval(0, 0, 190, 42), mist(0.8)) +
      [-96, -30, 60, 118].map((x, i) => fill(glint(x, -22 - (i % 2) * 14, 9), '#fff')).join(''),
  }),
};
