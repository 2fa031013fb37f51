// The flowers of the runner's road.

import { mix } from '../../doll/base/math.ts';
import { type Mesh, rgb, sheet } from '../clay/mesh.ts';
import { ball, lathe } from '../clay/shapes.ts';
import type { Petals } from './flowers.ts';

/** Six colours, by the names that the game has for them. */
const COLORS: Record<string, Petals> = {
  huanghua: ['#f7a83e', '#ffd95e', '#fff6c2'],
  fenhua: ['#ee6f9f', '#ffa6c6', '#ffe6ef'],
  lanhua: ['#5b93ea', '#8fc4ff', '#e2f3ff'],
  lvhua: ['#3fb58c', '#85e0b4', '#e4fbe6'],
  zihua: ['#8a66dc', '#bd9ff7', '#f0e6ff'],
  chenghua: ['#f07a4e', '#ffae7d', '#ffe9d6'],
};

/** A ring of petals: how many, half their width, their length, and how far they rise, in degrees. */
type Ring = [petals: number, width: number, length: number, lift: number];

/** Each colour has a flower of its own, for those who run fast or see colours badly. */
const SHAPES: Record<string, { rings: Ring[]; heart: [color: string, radius: number] }> = {
  // A sunflower, a rose, a star, a clover, a tulip and a lily.
  huanghua: {
    rings: [
      [14, 0.09, 0.38, 8],
      [14, 0.08, 0.32, 24],
    ],
    heart: ['#b9793f', 0.17],
  },
  fenhua: {
    rings: [
      [6, 0.24, 0.36, 14],
      [5, 0.2, 0.28, 42],
      [4, 0.15, 0.2, 66],
    ],
    heart: ['#ffe1a8', 0.05],
  },
  lanhua: { rings: [[5, 0.15, 0.5, 6]], heart: ['#fff0a8', 0.11] },
  lvhua: {
    rings: [
      [4, 0.19, 0.44, 10],
      [4, 0.09, 0.24, 30],
    ],
    heart: ['#f4ffd0', 0.08],
  },
  zihua: {
    rings: [
      [3, 0.25, 0.42, 52],
      [3, 0.25, 0.42, 64],
    ],
    heart: ['#ffe48f', 0.07],
  },
  chenghua: {
    rings: [
      [6, 0.12, 0.44, 20],
      [6, 0.08, 0.26, 48],
    ],
    heart: ['#ffd667', 0.08],
  },
};

/** The petals of a flower, in one colour or in all. */
function petalsOf(rings: Ring[], colorOf: (petal: number) => Petals): Mesh {
  const m = lathe('.025 .3 #6cc394, .03 0', 8);
  rings.forEach(([count, width, length, lift], ring) => {
    for (let i = 0; i < count; i++) {
      const [deep, full, rim] = colorOf(i + ring).map(rgb);
      const petal = sheet(6, 6, (u, v) => {
        const [side, out] = [1 - u * 2, 1 - v];
        const half = width * Math.sin(Math.PI * (0.1 + 0.86 * out) ** 0.9);
        const up = 0.06 * side * side + 0.12 * out * (1 - out * 0.6);
        return {
          p: [side * half, up, out * length],
          color: out < 0.5 ? mix(deep, full, out * 2) : mix(full, rim, out * 2 - 1),
        };
      });
      m.add(petal.turn(-lift, ((i + ring / 2) * 360) / count).move(0, 0.3 + ring * 0.02, 0));
    }
  });
  return m;
}

export const DREAM_FLOWERS = Object.keys(COLORS);

/** The flower alone, without its leaves. */
export function dreamFlower(id: string): Mesh {
  const { rings, heart } = SHAPES[id];
  const [color, radius] = heart;
  const m = petalsOf(rings, () => COLORS[id]);
  return m.add(ball([radius, radius * 0.7, radius], color, 12).move(0, 0.38, 0));
}

/** The one that makes a giant has petals of all colours. */
export function rainbowFlower(): Mesh {
  const colors = Object.values(COLORS);
  const rings: Ring[] = [
    [6, 0.23, 0.5, 12],
    [6, 0.15, 0.3, 36],
  ];
  const m = petalsOf(rings, (petal) => colors[petal % colors.length]);
  m.add(ball([0.12, 0.08, 0.12], '#fff6d6', 12).move(0, 0.4, 0));
  // The flower looks at the heroine, who comes running.
  return m.move(0, -0.3, 0).turn(40).move(0, 0.42, 0).size(1.7);
}
