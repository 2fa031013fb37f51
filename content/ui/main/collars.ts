/** What each heroine wears around her shoulders, over a dress of this colour and around her neck joint. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import { bow } from '../../art/kit/icons/clothes.ts';
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import {
  curve,
  fill,
  glint,
  heart,
  line,
  mirrored,
  oval,
  pearl,
  petal,
  poly,
  puff,
  range,
  rect,
  star,
  strand,
} from '../../art/kit/svg.ts';

const WHITE = { edge: 1.5, k: 0.5, rim: '#cf9ab4' };
const both = (draw: string) => draw + mirrored(0, draw);
/** Along the neckline, from one shoulder to the other. */
const hem = (count: number, draw: (x: number, y: number, i: number) => string) =>
  range(count)
    .map((i) => {
      const off = (i / (count - 1)) * 2 - 1;
      return draw(off * 34, 46 - Math.abs(off) ** 2 * 12, i);
    })
    .join('');
const lace = () => hem(9, (x, y) => puff(oval(x, y, 6), '#fff8f4', WHITE));
const pearls = () =>
  range(7)
    .map((i) => pearl((i - 3) * 6.4, 20 - (i - 3) ** 2 * 0.8, 3))
    .join('');

export const COLLARS: Record<string, (dress: Color) => string> = {
  petal: (c) =>
    lace() +
    pearls() +
    bow(0, 70, 17, lit(c, 0.4)) +
    hem(5, (x, y, i) => bloom(i % 2 ? 'sakura' : 'rose', x, y, i === 2 ? 11 : 8)),
  star: (c) =>
    both(
      puff(curve('-2,26 -22,16 -46,26 -62,54 -58,96 -34,92 -22,60 -8,44'), deep(c, 0.12), {
        k: 1.1,
      }),
    ) +
    both(fill(star(-44, 50, 4.4) + star(-38, 74, 3.4), '#ffe08a')) +
    line('M-30 20Q0 42 30 20', '#ffcf58', 4) +
    puff('M-3 26A11 11 0 1 0 10 42A14 14 0 0 1 -3 26z', '#ffe08a', { k: 0.5 }),
  sea: () =>
    both(
      puff(
        range(5)
          .map((i) => petal(-15, 66, 30, 8, -146 + i * 28, 0))
          .join(''),
        '#ffd0dd',
        { k: 0.8 },
      ) + line('M-15 64L-15 42M-15 64L-27 46M-15 64L-3 46', '#f59ab8', 1.8),
    ) +
    pearls() +
    pearl(0, 29, 5, '#bff0f5') +
    pearl(0, 64, 4),
  forest: (c) =>
    hem(9, (x, y, i) => leaf(x * 0.92, y - 8, 30, 90 - (i - 4) * 13, i % 2 ? lit(c, 0.25) : c)) +
    puff(oval(0, 34, 7), '#ffd054', { k: 0.5 }) +
    line('M-26 18Q0 40 26 18', '#8a5a3a', 3),
  frost: () =>
    hem(9, (x, y) => puff(oval(x * 1.2, y - 6, 10), '#ffffff', { ...WHITE, rim: '#9fbfee' })) +
    puff(star(0, 52, 11, 6, 0.5, 1.4), '#d9eeff', { k: 0.4 }) +
    pearl(0, 52, 3),
  candy: () =>
    puff(rect(-20, 48, 40, 44, 8), '#fffaf4', WHITE) +
    both(line('M-16 50L-22 26', '#cf9ab4', 8) + line('M-16 50L-22 26', '#fffaf4', 5)) +
    fill(heart(0, 64, 7), '#ff7f9f') +
    lace(),
  moon: (c) =>
    puff(
      curve('0,20 28,22 52,44 50,66 34,60 18,70 0,62 -18,70 -34,60 -50,66 -52,44 -28,22'),
      deep(c, 0.2),
      { k: 1.1 },
    ) +
    line('M-48 60L-34 55L-18 64L0 57L18 64L34 55L48 60', '#ffe08a', 2.6) +
    fill(glint(-28, 42, 7) + glint(28, 42, 7), '#fff2c0') +
    puff('M-3 26A9 9 0 1 0 8 39A12 12 0 0 1 -3 26z', '#ffe08a', { k: 0.4 }),
  sky: () =>
    puff(strand('20,26 46,36 66,28 84,40', [8, 8, 7, 5]), '#ff8f7a', { k: 0.7 }) +
    puff(curve('-26,16 0,26 26,16 28,30 0,42 -28,30'), '#ff9f8a', { k: 0.8 }) +
    both(line('M-18 44V80', '#ffffff', 4)) +
    fill(heart(0, 62, 6), '#ffffff'),
  school: (c) =>
    both(
      puff(curve('0,56 -16,28 -30,20 -42,34 -40,56 -20,52', false, 0.7), '#ffffff', WHITE) +
        line('M-36 38L-35 49L-19 46', c, 2.4),
    ) +
    bow(0, 56, 14, '#ff6f7f') +
    [74, 88].map((y) => pearl(0, y, 2.6)).join(''),
  stage: () =>
    hem(11, (x, y, i) => fill(glint(x, y + 12 + (i % 2) * 12, 6), '#fff6c4')) +
    both(
      puff(
        range(4)
          .map((i) => petal(-40 - i * 3, 30 + i * 4, 20, 5, 110 + i * 8, 0.5))
          .join(''),
        '#ff8fb8',
        { k: 0.5 },
      ),
    ) +
    lace() +
    puff(star(0, 46, 13), '#ff6f9f', { k: 0.6 }),
  bloom: (c) => {
    const petalAt = (i: number) =>
      puff(petal(i * 6, 24, 36, 12, 90 - i * 21, 0.1), i % 2 ? '#ffffff' : lit(c, 0.5), { k: 0.7 });
    return (
      both(petalAt(3) + petalAt(2) + petalAt(1)) +
      petalAt(0) +
      puff(oval(0, 28, 8), '#ff9f4f', { k: 0.5 })
    );
  },
  snow: () =>
    puff(curve('-30,12 0,22 30,12 32,30 0,44 -32,30'), '#fff6f4', WHITE) +
    line('M-20 18L-22 34M-7 23L-8 38M7 23L8 38M20 18L22 34', '#ff8f9f', 4.4) +
    puff(poly('10,36 26,34 30,78 14,80', 4), '#fff6f4', WHITE) +
    line('M14 50L27 49M15 62L28 61', '#ff8f9f', 4) +
    pearl(-12, 60, 3.4) +
    pearl(-12, 76, 3.4),
};
