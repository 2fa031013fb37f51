import { fill, heart, line, linear, moved, rect, turned } from '../../art/kit/svg.ts';

/** A closed letter with a heart for a seal, around its middle; `size` is half its width. */
export const letter = (x: number, y: number, size: number, turn = 0) =>
  moved(
    x,
    y,
    turned(
      turn,
      0,
      0,
      fill(
        rect(-size, -size * 0.66, size * 2, size * 1.32, size * 0.18),
        linear(['#ffffff', '#ffe8ee']),
      ) +
        line(
          `M${-size * 0.88} ${-size * 0.54}L0 ${size * 0.16}L${size * 0.88} ${-size * 0.54}`,
          '#ffb3c9',
          size * 0.12,
        ) +
        fill(heart(0, size * 0.14, size * 0.2), '#ff7f9f'),
    ),
  );
