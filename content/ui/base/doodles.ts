/** Small drawings that turn up in many pictures. */
import type { Color } from '../../art/kit/color.ts';
import { fill, line, oval, radial, shine } from '../../art/kit/svg.ts';

export const RAINBOW: Color[] = ['#ff8fa8', '#ffb765', '#ffe06b', '#8fe0a6', '#8fc8ff', '#c3a6ff'];

export const bubble = (x: number, y: number, r: number) =>
  fill(
    oval(x, y, r),
    radial([
      [0.3, '#ffffff', 0.5],
      [1, '#c9a6ff', 0.9],
    ]),
  ) +
  line(oval(x, y, r), '#7fb6f0', 3) +
  shine(x - r * 0.36, y - r * 0.4, r * 0.26, r * 0.14);

/** Two closed eyes, `wide` from the middle. */
export const asleep = (x: number, y: number, wide = 10) =>
  [x - wide, x + wide]
    .map((at) => line(`M${at - 5} ${y}Q${at} ${y + 5} ${at + 5} ${y}`, '#5c2c4c', 2.8))
    .join('');
