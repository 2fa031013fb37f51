import { deep, lit, type Color } from '../../art/kit/color.ts';
import type { Part } from '../../art/kit/parts/part.ts';
import { fill, line, linear, picture, rect, shadow } from '../../art/kit/svg.ts';

interface CardOptions {
  corner?: number;
  paper?: [Color, Color];
  /** Drawn over the corners of the card, which do not stretch; `size` is its width and height. */
  ornament?: (size: number) => string;
}

/** A small card with an edge of satin. Colour and ornament are those of one feature and set it apart. */
export function satinCard(satin: Color, options: CardOptions = {}): Part {
  const { corner = 26, paper = ['#fffdf9', lit(satin, 0.84)], ornament } = options;
  const size = corner * 2 + 60;
  const outline = rect(8, 7, size - 16, size - 20, corner);
  const inside = rect(14, 13, size - 28, size - 32, corner - 6);
  const card = picture(
    size,
    size,
    () =>
      shadow(
        0,
        4,
        4,
        '#6d2a58',
        0.26,
        line(outline, deep(satin, 0.34), 3.4) +
          fill(outline, linear([lit(satin, 0.4), satin, deep(satin, 0.06)])),
      ) +
      line(rect(9.8, 8.8, size - 19.6, size - 23.6, corner - 2), lit(satin, 0.8), 1.8, 0.9) +
      fill(inside, linear(paper)) +
      line(inside, deep(satin, 0.16), 2, 0.7) +
      (ornament?.(size) ?? ''),
  );
  const border = corner + 18;
  return { ...card, slice: [border, border, border, border] };
}
