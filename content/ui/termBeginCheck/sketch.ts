/** What the things in school bags and suitcases have in common. */
import type { Color } from '../../art/kit/color.ts';
import { fill, line, mirrored, oval, puff, rect, turned } from '../../art/kit/svg.ts';
import { many } from '../base/repeat.ts';

export const both = (draw: string) => draw + mirrored(64, draw);
export const INK = '#5c2c4c';
/** Two eyes and a smile: half of these things are alive, or think so. */
export const face = (x: number, y: number, wide = 9) =>
  fill([oval(x - wide, y, 3.4, 4.4), oval(x + wide, y, 3.4, 4.4)].join(''), INK) +
  line(`M${x - 5} ${y + 7}Q${x} ${y + 12} ${x + 5} ${y + 7}`, INK, 2.6) +
  fill(
    [oval(x - wide - 6, y + 7, 4, 2.6), oval(x + wide + 6, y + 7, 4, 2.6)].join(''),
    '#ff8fa8',
    0.6,
  );

export const sheet = (turn: number, marks: string, c: Color = '#fffdf6') =>
  turned(turn, 64, 64, puff(rect(28, 14, 72, 98, 7), c, { k: 0.8, rim: '#d98fa6' }), marks);
export const rows = (c: Color, count: number, from = 36) =>
  many(count, (i) => line(`M40 ${from + i * 14}H${i === count - 1 ? 70 : 88}`, c, 4));
export const jar = (c: Color, inside: string) =>
  puff(rect(26, 38, 76, 76, 20), '#eaf7ff', { k: 1.2, rim: '#8b9ad8' }) +
  puff(rect(34, 56, 60, 52, 14), c, { edge: 0 }) +
  inside +
  puff(rect(30, 22, 68, 22, 8), '#ffb765') +
  line('M38 60V86', '#fff', 5, 0.85);
