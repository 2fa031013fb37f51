/** The seven-colour flower from which a fairy is born. */
import { lit } from '../../art/kit/color.ts';
import { TAU, axisAngle, qmul, rad } from '../doll/base/math.ts';
import type { Model, Shape, Track } from './glb.ts';
import { LEAF, bead, lathe, leaf, petal, ring, stalk } from './petals.ts';

const RAINBOW = ['#ff7d9f', '#ff9f5c', '#ffd04e', '#7edc9f', '#6fc8f5', '#8f9bff', '#c79bff'];
const CREAM = '#fff6e0';
const BROAD = '0,0 0.1,0.14 0.5,0.36 0.8,0.34 1,0';

/** How far petals lean back, in degrees from standing upright. */
const CLOSED = 4;
const OPEN = 74;

export function rainbowFlower(): Model {
  const petals = RAINBOW.map((color, i): Shape => {
    const one = petal({
      length: 0.52,
      from: 0.05,
      rise: [-16, 36],
      color,
      foot: CREAM,
      width: BROAD,
      cup: 0.22,
      twist: 0.1,
      wide: true,
      near: true,
    });
    return { name: `petal${i + 1}`, at: [0, 0.2, 0], meshes: { satin: one } };
  });
  const inner = (i: number) =>
    petal({
      length: 0.3,
      from: 0.05,
      rise: [30, 66],
      color: lit(RAINBOW[(i + 3) % 7], 0.35),
      foot: CREAM,
      width: BROAD,
      cup: 0.3,
      wide: true,
      near: true,
    });
  const gold = ['#fff3c0', '#ffdf7a', '#ffbf3d'];
  const heart = ring(7, inner).add(
    lathe(12, '0,0.05 0.08,0.045 0.1,0', (row) => gold[row]),
    ring(9, bead([0, 0.055, 0.085], 0.014, '#fffaf2', 4, 2)),
  );
  const green = stalk('0,0,0 0.01,0.1,0 0,0.21,0', 0.04, LEAF, 3, 6).add(
    ring(5, leaf([0, 0.02, 0], 0, { length: 0.36, width: 0.3, rise: [24, -10] }), 20),
  );

  const lean = (times: number[], angle: (i: number, step: number) => number): Track[] =>
    petals.map(({ name: node }, i) => {
      const aside = axisAngle([0, 1, 0], (i / 7) * TAU);
      const back = (step: number) => axisAngle([1, 0, 0], rad(angle(i, step) - OPEN));
      return {
        node,
        path: 'rotation',
        times,
        values: times.flatMap((_, step) => qmul(aside, back(step))),
      };
    });
  const swell = (times: number[], sizes: number[]): Track => ({
    node: 'heart',
    path: 'scale',
    times,
    values: sizes.flatMap((k) => [k, 0.6 + k * 0.4, k]),
  });
  const breath = (i: number, step: number) => 3 * Math.sin((step / 8 + i / 7) * TAU);
  const beat = Array.from({ length: 9 }, (_, i) => i * 0.4);
  /** Petals swing a little too far before they rest. */
  const unfold = (i: number) => [CLOSED, CLOSED - 6, OPEN + 12 - i, OPEN - 4, OPEN + breath(i, 0)];
  return {
    shapes: [
      { name: 'stem', meshes: { satin: green } },
      ...petals,
      { name: 'heart', at: [0, 0.2, 0], meshes: { satin: heart } },
    ],
    clips: {
      qisehua_close_idle: [
        ...lean(beat, (i, step) => CLOSED + breath(i, step) * 0.6),
        swell([0], [0.25]),
      ],
      qisehua_open: [
        ...lean([0, 0.3, 0.9, 1.2, 1.6], (i, step) => unfold(i)[step]),
        swell([0, 0.5, 1.1, 1.6], [0.25, 0.3, 1.12, 1]),
      ],
      qisehua_idle: [
        ...lean(beat, (i, step) => OPEN + breath(i, step)),
        swell([0, 1.6, 3.2], [1, 1.03, 1]),
      ],
    },
  };
}
