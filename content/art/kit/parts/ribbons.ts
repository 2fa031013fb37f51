/** Ribbons with a title, tabs and tags. */
import { deep, lit, type Color } from '../color.ts';
import {
  clip,
  fill,
  glint,
  line,
  linear,
  mirrored,
  picture,
  poly,
  puff,
  rect,
  shine,
} from '../svg.ts';
import { bloom, leaf } from '../icons/flowers.ts';
import { RADIUS, TONE } from '../tokens.ts';
import { type Part, sliced, lift } from './part.ts';

/** Title ribbon with folded tails; stretches in the middle. */
export function ribbon(c: Color, h = 74): Part {
  // The band ends at b and the tails at h - 4, so with h = 74 they hang 16 below it. The notch at
  // h / 2 + 8 is halfway between 20 and h - 4 for any height.
  const w = 230,
    b = h - 20,
    tail = poly(
      [
        [8, 20],
        [50, 20],
        [50, h - 4],
        [8, h - 4],
        [23, h / 2 + 8],
      ],
      4,
    );
  // Borders of 62 hold the tails, which end at 50, and the glints at 44 from each side; 106 of the
  // 230 pixels stretch. A height below 60 would leave the upper and lower borders no room.
  return sliced(
    picture(w, h, () => {
      // The dark triangle is the back of the cloth, where the tail turns behind the band. It
      // starts 1 above the band's lower edge so that no gap opens between them.
      const fold = fill(
        poly(
          [
            [33, b - 1],
            [50, b - 1],
            [50, h - 5],
          ],
          2,
        ),
        deep(c, 0.4),
      );
      // The left end is drawn once and mirrored for the right. Both must come before the band,
      // which covers their inner parts.
      const ends =
        puff(tail, deep(c, 0.1), { k: 0.9 }) +
        line(`M24 27H46M24 ${h - 11}H46`, lit(c, 0.6), 1.6, 0.8) +
        fold;
      const band = rect(30, 4, w - 60, b - 4, RADIUS.s);
      return (
        lift(
          'low',
          ends +
            mirrored(w / 2, ends) +
            line(band, deep(c, 0.38), 4.6) +
            fill(band, linear([lit(c, 0.34), c, deep(c, 0.04)])),
        ) +
        clip(
          band,
          fill(
            rect(30, 4, w - 60, b * 0.42, 12),
            linear([
              [0, '#ffffff', 0.5],
              [1, '#ffffff', 0.04],
            ]),
          ),
        ) +
        line(`M44 10.5H${w - 44}M44 ${b - 7}H${w - 44}`, lit(c, 0.8), 1.8, 0.95) +
        [44, w - 44].map((x) => fill(glint(x, b / 2 + 2, 7.5, 0.2), '#fff', 0.95)).join('')
      );
    }),
    62,
    30,
    62,
    30,
  );
}

/**
 * Open at the bottom: the outline runs to h + 6, past the picture's edge, so its lower line is cut
 * off and the tab can stand on whatever lies beneath.
 */
export function tab(on: boolean): Part {
  const w = 84,
    h = 62,
    c = on ? '#ff86a8' : '#ffe3e9',
    d = `M6 ${h + 6}V26a20 20 0 0 1 20 -20H58a20 20 0 0 1 20 20V${h + 6}z`;
  // The corners end at 26, inside the borders of 32. The gleam of the chosen tab lies in the upper
  // left one and is not stretched either.
  return sliced(
    picture(
      w,
      h,
      () =>
        line(d, on ? TONE.rose.edge : '#eda6bb', 3.4) +
        fill(d, linear([lit(c, 0.4), c])) +
        line(
          `M9 ${h}V26a17 17 0 0 1 17 -17H58a17 17 0 0 1 17 17V${h}`,
          '#ffffff',
          2.2,
          on ? 0.75 : 0.95,
        ) +
        (on ? shine(21, 18, 6, 2.6, -38) : ''),
    ),
    32,
    32,
    32,
    20,
  );
}

/** Category tab for the side of a wardrobe. */
export function sideTab(on: boolean): Part {
  const w = 84,
    h = 84,
    c = on ? '#ff86a8' : '#fff3f3',
    d = rect(6, 5, 72, 72, RADIUS.l);
  // Unlike tab() it is round on all sides and casts a shadow, for which the lower border is 40
  // instead of 34.
  return sliced(
    picture(
      w,
      h,
      () =>
        lift(
          'low',
          line(d, on ? TONE.rose.edge : '#f0b3c5', 3.6) + fill(d, linear([lit(c, 0.4), c])),
        ) +
        line(rect(8.4, 7.4, 67.2, 67.2, RADIUS.l - 2.4), '#ffffff', 2.4, on ? 0.8 : 1) +
        (on ? shine(22, 16, 6, 2.8, -35) : ''),
    ),
    34,
    34,
    34,
    40,
  );
}

/**
 * A radius of 13.5 is half of the 27 in height, which makes a pill. Its ends stop at 16.5, within
 * borders of 18, and 24 pixels between them grow with the word.
 */
export const tag = (c: Color): Part => {
  const d = rect(3, 3, 54, 27, 13.5);
  return sliced(
    picture(
      60,
      34,
      () =>
        line(d, deep(c, 0.36), 3.2) +
        fill(d, linear([lit(c, 0.3), c])) +
        line(rect(5, 5, 50, 23, 11.5), '#ffffff', 1.6, 0.65),
    ),
    18,
    16,
    18,
    16,
  );
};

/** Flowers that crown a dialog's ribbon. */
export const topper = (): Part =>
  picture(
    220,
    90,
    () =>
      leaf(96, 66, 74, -168) +
      leaf(124, 66, 74, -12) +
      leaf(92, 60, 58, -146) +
      leaf(128, 60, 58, -34) +
      bloom('daisy', 60, 56, 18) +
      bloom('daisy', 160, 56, 18) +
      bloom('rose', 110, 46, 34) +
      bloom('sakura', 82, 64, 17) +
      bloom('sakura', 138, 64, 17),
  );
