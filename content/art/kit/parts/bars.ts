/** Bars along the edges of a screen. */
import { deep, mix } from '../color.ts';
import { fill, glint, line, linear, oval, picture, range, rect } from '../svg.ts';
import { DAY, type Theme } from '../tokens.ts';
import { type Part, sliced, lift } from './part.ts';

/** Bottom bar of the hub: paper with a lace hem on top. */
export const nav = (t: Theme): Part =>
  picture(768, 128, () => {
    const hem =
      range(33)
        .map((i) => oval(i * 24, 28, 12.6))
        .join('') + rect(-10, 28, 800, 110);
    return (
      lift('mid', line(hem, deep(t.line, 0.12), 3.4) + fill(hem, linear([t.paper, t.blush]))) +
      range(33)
        .map((i) => fill(oval(i * 24, 25, 3.4), t.line))
        .join('') +
      line('M-10 43H790', t.line, 2)
    );
  });

export const currency = (t: Theme): Part => {
  const d = rect(4, 5, 92, 34, 17);
  return sliced(
    picture(
      100,
      48,
      () =>
        lift(
          'low',
          line(d, deep(t.line, t === DAY ? 0.12 : 0.1), 3) +
            fill(d, linear([t.glass, mix(t.glass, t.blush, 0.6)])),
        ) + line(rect(5.8, 6.8, 88.4, 30.4, 15.2), '#fff', 1.8, t === DAY ? 1 : 0.25),
    ),
    26,
    22,
    26,
    24,
  );
};

/** A toast of one line has a star at each end. On a taller one the stars would be stretched. */
export const toast = (ends: number[]): Part => {
  const d = rect(8, 6, 184, 52, 26);
  return sliced(
    picture(
      200,
      70,
      () =>
        lift('mid', fill(d, linear(['#8a4a78', '#6d3a6d']), 0.94)) +
        line(rect(10.4, 8.4, 179.2, 47.2, 23.6), '#ffc6d5', 1.8, 0.85) +
        ends.map((x) => fill(glint(x, 32, 8, 0.2), '#ffdf8e')).join(''),
    ),
    44,
    30,
    44,
    34,
  );
};
