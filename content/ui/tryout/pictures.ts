/** What only the page of the layers shows. */
import type { Part } from '../../art/kit/parts/part.ts';
import { clip, fill, linear, picture, poly, range, rect, shadow } from '../../art/kit/svg.ts';

/** As wide as any phone. */
const WIDTH = 780;
const STRIPE = 26;
const STRIPES = ['#ff8fb3', '#fffaf3', '#8fc9f5', '#fffaf3'];

const stripe = (_: unknown, i: number) => {
  const x = i * STRIPE;
  const corners = `${x},34 ${x + 14},16 ${x + 14 + STRIPE},16 ${x + STRIPE},34`;
  return fill(poly(corners, 0), STRIPES[i % STRIPES.length]);
};

/** The upper edge of a letter by air mail. Below its stripes it stretches. */
const paper: Part = {
  slice: [0, 50, 0, 20],
  ...picture(WIDTH, 100, () => {
    const sheet = rect(-30, 16, WIDTH + 60, 120, 26);
    return (
      shadow(0, -2, 6, '#8a3d63', 0.35, fill(sheet, linear(['#fffaf3', '#ffeef4']))) +
      clip(
        sheet,
        range(WIDTH / STRIPE + 2)
          .map(stripe)
          .join(''),
      )
    );
  }),
};

export const sheets = { tryout: { scale: 1, pictures: { 'letter-paper': paper } } };
