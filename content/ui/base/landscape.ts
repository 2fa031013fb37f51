/** Soft things for scenery: no outlines, lit from the upper left. */
import { deep, lit, type Color } from '../../art/kit/color.ts';
import {
  blur,
  curve,
  dice,
  fill,
  line,
  linear,
  oval,
  petal,
  polar,
  radial,
  range,
  rect,
  rounded,
  type Pt,
} from '../../art/kit/svg.ts';

/** A bank of clouds across the whole picture. */
export function cloudBank(y: number, size: number, seed: number, tint: Color) {
  const luck = dice(seed);
  const balls = range(13).map((i) => oval(i * 66 - 12, y + luck(-16, 16), size * luck(0.7, 1.15)));
  const body = balls.join('') + rect(-20, y, 810, 190);
  return rounded(tint, '#ffffff', 4, fill(body, linear(['#ffffff', '#ffe6ee', '#ffd3e1'])));
}

/** A round bush of many leaves, with blossoms in these colours. */
export function bush(
  x: number,
  y: number,
  rx: number,
  ry: number,
  c: Color,
  blossoms: Color[] = [],
) {
  const luck = dice(Math.round(x * 7 + y));
  const spot = (): Pt => {
    const [u, v] = polar(0, 0, Math.sqrt(luck()), luck(360));
    return [x + u * rx, y + v * ry];
  };
  const size = Math.min(rx, ry) * 0.3;
  const edge = range(16).map((i): Pt => {
    const [u, v] = polar(0, 0, luck(0.94, 1.1), i * 22.5);
    return [x + u * rx, y + v * ry];
  });
  const leaves = range(90).map((i) => {
    const [px, py] = spot();
    const light = 0.5 - ((px - x) / rx) * 0.25 - ((py - y) / ry) * 0.5;
    const paint =
      light > 0.5 ? lit(c, (light - 0.5) * (0.5 + i / 90)) : deep(c, (0.5 - light) * 0.35);
    return fill(petal(px, py, size * luck(0.8, 1.3), size * 0.34, luck(-150, 30), 0.6), paint);
  });
  const flowers = range(blossoms.length * 4).map((i) => {
    const [px, py] = spot();
    return blossom(px, py, size * luck(0.36, 0.56), blossoms[i % blossoms.length]);
  });
  return fill(curve(edge), deep(c, 0.16)) + leaves.join('') + flowers.join('');
}

export const blossom = (x: number, y: number, r: number, c: Color) =>
  fill(oval(x + r * 0.1, y + r * 0.25, r), deep(c, 0.3), 0.3) +
  range(5)
    .map((i) => fill(oval(...polar(x, y, r * 0.56, i * 72 - 90), r * 0.5), i % 4 ? c : lit(c, 0.4)))
    .join('') +
  fill(oval(x, y, r * 0.28), '#fff3b0');

/** Grass with flowers between two heights, larger towards the front. */
export function meadow(top: number, bottom: number, c: Color, seed: number, count = 90) {
  const luck = dice(seed);
  const plants = range(count).map(() => {
    const near = luck();
    return { x: luck(768), y: top + (bottom - top) * near * near, size: 8 + 24 * near };
  });
  plants.sort((a, b) => a.y - b.y);
  return plants
    .map(({ x, y, size }, i) => {
      if (i % 3 === 0)
        return blossom(
          x,
          y - size * 0.5,
          size * 0.3,
          luck.pick(['#ffffff', '#ffb3cd', '#ffe08a', '#cdb8ff']),
        );
      return range(5)
        .map((k) =>
          fill(
            petal(
              x + (k - 2) * size * 0.16,
              y,
              size * luck(0.6, 1.1),
              size * 0.1,
              -90 + (k - 2) * 16,
              0.9,
            ),
            k % 2 ? lit(c, 0.2) : deep(c, 0.06),
          ),
        )
        .join('');
    })
    .join('');
}

/** A soft light: the sun, a lamp, a firefly. */
export const glow = (x: number, y: number, r: number, c: Color, alpha = 0.9) =>
  fill(
    oval(x, y, r),
    radial([
      [0, c, alpha],
      [0.35, c, alpha * 0.5],
      [1, c, 0],
    ]),
  );

/** A ribbon of wind. */
export const wind = (path: string, width: number) =>
  blur(5, line(curve(path, true), '#ffffff', width, 0.34)) +
  line(curve(path, true), '#ffffff', 3, 0.7);
