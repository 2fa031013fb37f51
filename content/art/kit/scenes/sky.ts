/** The sky, and what floats in it or stands far below it. */
import { lit, type Color } from '../color.ts';
import {
  blur,
  dice,
  f,
  faded,
  fill,
  glint,
  line,
  linear,
  oval,
  poly,
  polar,
  radial,
  radialUser,
  range,
  rect,
  rounded,
} from '../svg.ts';
import { NIGHT, type Theme } from '../tokens.ts';
import { W, H, layer } from './layer.ts';

export const cloud = (x: number, y: number, s: number, seed: number, tint: Color = '#ffcfe0') => {
  const d = dice(seed),
    balls = [
      [-0.86, 0.2],
      [-0.5, 0.33],
      [-0.08, 0.47],
      [0.36, 0.38],
      [0.72, 0.26],
      [1, 0.15],
    ] as const;
  const shape =
    balls
      .map(([u, r]) => {
        const q = r * d(0.9, 1.1) * s;
        return oval(x + u * s, y - q * 0.86, q);
      })
      .join('') + rect(x - s * 0.95, y - s * 0.24, s * 2, s * 0.26, s * 0.13);
  return rounded(tint, '#ffffff', Math.max(1.6, s / 20), fill(shape, '#fffdfd'));
};

export const motes = (
  seed: number,
  n: number,
  y0: number,
  y1: number,
  c: Color = '#ffffff',
  size = 16,
) => {
  const d = dice(seed);
  return range(n)
    .map(() =>
      fill(
        oval(d(W), d(y0, y1), d(size * 0.2, size)),
        radial([
          [0, c, 0.55],
          [0.7, c, 0.3],
          [1, c, 0],
        ]),
      ),
    )
    .join('');
};

export const beams = (
  x: number,
  y: number,
  angles: number[],
  len: number,
  c: Color,
  alpha: number,
  spread = 5,
) =>
  blur(
    9,
    angles
      .map((a) =>
        fill(
          poly([[x, y], polar(x, y, len, a - spread), polar(x, y, len, a + spread)], 0),
          radialUser(
            [
              [0, c, alpha],
              [1, c, 0],
            ],
            x,
            y,
            len,
          ),
        ),
      )
      .join(''),
  );

export const skyBack = (t: Theme) =>
  layer(() => {
    const d = dice(7),
      night = t === NIGHT;
    return (
      fill(
        rect(0, 0, W, H),
        linear([
          [0, t.sky[0]],
          [0.38, t.sky[1]],
          [0.62, t.sky[2]],
          [1, t.sky[3]],
        ]),
      ) +
      (night
        ? range(130)
            .map(() => fill(oval(d(W), d(H * 0.62), d(0.6, 2.2)), '#fff', d(0.4, 1)))
            .join('') +
          range(12)
            .map(() => fill(glint(d(W), d(H * 0.5), d(5, 12), 0.1), '#fff6d8', 0.9))
            .join('') +
          fill(
            oval(610, 240, 150),
            radial([
              [0, '#fff0c4', 0.5],
              [1, '#fff0c4', 0],
            ]),
          ) +
          rounded('#f2c98a', '#ffffff', 2.5, fill(oval(610, 240, 52), '#ffeebc'))
        : fill(
            oval(150, 190, 420),
            radial([
              [0, '#fff6d6', 0.95],
              [0.3, '#fff0dc', 0.55],
              [1, '#ffffff', 0],
            ]),
          ) + beams(120, 100, [22, 38, 53, 68, 84], 1100, '#ffffff', 0.4))
    );
  });

export const skyClouds = (t: Theme) =>
  layer(() => {
    const tint = t === NIGHT ? '#a77fd0' : '#ffcfe0',
      k = t === NIGHT ? 0.5 : 1;
    return faded(
      k,
      cloud(150, 420, 74, 3, tint),
      cloud(640, 330, 92, 5, tint),
      cloud(420, 560, 60, 8, tint),
      cloud(40, 640, 90, 12, tint),
      cloud(720, 640, 100, 15, tint),
    );
  });

export const castle = (x: number, y: number, k: number, c: Color) => {
  const tower = (dx: number, w: number, h: number) =>
    fill(
      rect(x + dx * k - (w * k) / 2, y - h * k, w * k, h * k + 40, 3),
      linear([lit(c, 0.4), c]),
    ) +
    fill(
      poly(
        [
          [x + (dx - w * 0.72) * k, y - h * k + 2],
          [x + dx * k, y - (h + w * 1.7) * k],
          [x + (dx + w * 0.72) * k, y - h * k + 2],
        ],
        3,
      ),
      linear([lit('#ff9fc0', 0.3), '#f59abf']),
    ) +
    fill(
      `M${f(x + (dx - w * 0.13) * k)} ${f(y - (h - w * 0.9) * k)}v${f(-w * 0.25 * k)}a${f(w * 0.13 * k)} ${f(w * 0.13 * k)} 0 0 1 ${f(w * 0.26 * k)} 0v${f(w * 0.25 * k)}z`,
      '#fff3cf',
      0.95,
    ) +
    line(`M${f(x + dx * k)} ${f(y - (h + w * 1.65) * k)}v${f(-14 * k)}`, '#f59abf', 2) +
    fill(
      poly(
        [
          [x + dx * k, y - (h + w * 1.65) * k - 14 * k],
          [x + (dx + 14) * k, y - (h + w * 1.65) * k - 9 * k],
          [x + dx * k, y - (h + w * 1.65) * k - 4 * k],
        ],
        1,
      ),
      '#ffd97a',
    );
  return (
    tower(-74, 24, 74) +
    tower(74, 24, 74) +
    tower(-38, 30, 112) +
    tower(38, 30, 112) +
    fill(rect(x - 74 * k, y - 56 * k, 148 * k, 90 * k, 4), linear([lit(c, 0.35), c])) +
    tower(0, 40, 148)
  );
};
