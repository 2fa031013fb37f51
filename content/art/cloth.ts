/** Paint and patterns for clothes that one colours oneself. They are laid side by side, so all sides meet. */
import { deep, lit, type Color } from './kit/color.ts';
import { dice, fill, oval, picture, radial, range, rect } from './kit/svg.ts';
import { DYES, PRINTS } from '../ui/makeCloth/materials.ts';

const SIZE = 128;
const around = [-SIZE, 0, SIZE];

/** Wet paint on cloth: a little lighter here, a little deeper there. */
const dyed = (c: Color) =>
  picture(SIZE, SIZE, () => {
    const luck = dice(4);
    const clouds = range(16).map((i) => {
      const [x, y, r] = [luck(SIZE), luck(SIZE), luck(18, 46)];
      const tint = i % 2 ? lit(c, 0.22) : deep(c, 0.05);
      const paint = radial([
        [0, tint, 0.5],
        [1, tint, 0],
      ]);
      return around
        .flatMap((dx) => around.map((dy) => fill(oval(x + dx, y + dy, r), paint)))
        .join('');
    });
    return fill(rect(0, 0, SIZE, SIZE), c) + clouds.join('');
  });

/** Two motifs, shifted like bricks, without any ground. */
const printed = (motif: (x: number, y: number) => string) =>
  picture(SIZE, SIZE, () =>
    [-64, 0, 64, 128]
      .flatMap((y, row) =>
        [-64, 0, 64, 128].map(
          (x) =>
            `<g transform="translate(${x + (row % 2) * 32} ${y}) scale(1.9)">${motif(16, 16)}</g>`,
        ),
      )
      .join(''),
  );

/** Broad bands and fine lines, woven into each other. */
const woven = (c: Color) =>
  picture(SIZE, SIZE, () => {
    const bands = (place: number, width: number) =>
      [rect(place, 0, width, SIZE), rect(0, place, SIZE, width)].map((d) => [d, width] as const);
    return [0, 64]
      .flatMap((x) => [...bands(x + 6, 26), ...bands(x + 46, 4)])
      .map(([d, width]) => fill(d, width > 4 ? c : '#ffffff', width > 4 ? 0.42 : 0.85))
      .join('');
  });

export const cloth = Object.fromEntries([
  ...DYES.map((c, i) => [`paint/color/${i + 1}.png`, dyed(c)]),
  ...Object.entries(PRINTS).map(([name, [, motif]]) => [
    `paint/print/${name}.png`,
    name === 'plaid' ? woven('#f08f7a') : printed(motif),
  ]),
]);
