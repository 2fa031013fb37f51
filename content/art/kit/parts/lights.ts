/** Lights and rings behind or around a picture. */
import type { Color } from '../color.ts';
import {
  f,
  fill,
  glint,
  line,
  linear,
  oval,
  picture,
  polar,
  radial,
  radialUser,
  range,
  shadow,
} from '../svg.ts';
import { bow } from '../icons/clothes.ts';
import { SHADOW } from '../tokens.ts';
import { type Part, lift } from './part.ts';

/**
 * The light fades to nothing at radius 64, just where the picture ends, so no edge shows.
 */
export const glow = (c: Color): Part =>
  picture(128, 128, () =>
    fill(
      oval(64, 64, 64),
      radial([
        [0, c, 0.95],
        [0.25, c, 0.6],
        [0.6, c, 0.18],
        [1, c, 0],
      ]),
    ),
  );

/**
 * Twelve wedges of 14 degrees, one every 30, with gaps of 16 between them.
 */
export const raysOf = (): Part =>
  picture(512, 512, () =>
    range(12)
      .map((i) => {
        const a = i * 30;
        // From the centre to one side of the wedge, then along the circle by the short arc (flags
        // 0 0 1) to the other side.
        return `<path d="M256 256L${polar(256, 256, 256, a - 7)
          .map(f)
          .join(' ')}A256 256 0 0 1 ${polar(256, 256, 256, a + 7)
          .map(f)
          .join(' ')}z" fill="${radialAt()}"/>`;
      })
      .join(''),
  );

/**
 * Centre and radius are those of the whole picture, so the wedges fade out together from 256, 256.
 * A gradient fitted to each wedge would have a different centre in each.
 */
const radialAt = () =>
  radialUser(
    [
      [0, '#fff6d6', 0.8],
      [0.45, '#ffd3a8', 0.36],
      [1, '#ff9fd0', 0],
    ],
    256,
    256,
    256,
  );

export const glintPart = (): Part =>
  picture(
    64,
    64,
    () =>
      fill(
        oval(32, 32, 24),
        radial([
          [0, '#ffffff', 0.55],
          [1, '#ffffff', 0],
        ]),
      ) +
      fill(glint(32, 32, 31, 0.1), '#fff') +
      fill(oval(32, 32, 4), '#fff'),
  );

export const disc = (): Part =>
  picture(
    96,
    96,
    () =>
      lift(
        'low',
        line(oval(48, 46, 37), '#f59ab5', 3) +
          fill(oval(48, 46, 37), linear(['#ffffff', '#ffe6ec']), 0.96),
      ) +
      line(oval(48, 46, 34.5), '#ffffff', 2.4) +
      line(oval(48, 46, 31.5), '#ffc6d5', 1.5, 0.9),
  );

/**
 * Made of lines, so the middle stays open for a portrait. The widest line covers radius 48 to 60;
 * the gold one on it is 4 narrower and leaves a dark rim of 2 on both sides. The bow comes last
 * and lies over the ring.
 */
export const avatarRing = (): Part =>
  picture(
    128,
    128,
    () =>
      shadow(
        0,
        2,
        2,
        SHADOW.color,
        0.3,
        line(oval(64, 64, 54), '#d98414', 12) +
          line(oval(64, 64, 54), '#ffcf58', 8) +
          line(oval(64, 64, 55.5), '#fff3b8', 2.4),
      ) + bow(64, 116, 17, '#ff86ad'),
  );
