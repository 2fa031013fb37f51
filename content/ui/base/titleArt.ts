import { deep, lit, type Color } from '../../art/kit/color.ts';
import { linear, picture, shadow, type Picture } from '../../art/kit/svg.ts';

interface TitleOptions {
  /** Height of the letters. */
  size?: number;
  /** How many degrees the first and the last letter lean outwards. */
  lean?: number;
  /** Flowers and ribbons for the corners, drawn over the letters. */
  ornament?: (width: number, height: number) => string;
}

/** Big cut-out letters for the top of a screen, on a low arch. */
export function titleArt(words: string, tone: Color, options: TitleOptions = {}): Picture {
  const { size = 64, lean = 5, ornament } = options;
  const letters = [...words];
  const middle = (letters.length - 1) / 2;
  const width = letters.length * size + (ornament ? 156 : size * 0.9);
  const height = size * 1.75;

  const row = (paint: string, edge: number, drop = 0) =>
    letters
      .map((letter, i) => {
        const off = (i - middle) / (middle || 1);
        const x = width / 2 + (i - middle) * size;
        const y = height * 0.66 + off * off * size * 0.12 + drop;
        return `<text x="${x}" y="${y}" transform="rotate(${off * lean} ${x} ${y})" text-anchor="middle" font-family="ZCOOL KuaiLe" font-size="${size}" fill="${paint}" stroke="${paint}" stroke-width="${edge}" stroke-linejoin="round">${letter}</text>`;
      })
      .join('');
  return picture(width, height, () =>
    shadow(
      0,
      4,
      4,
      '#6d2a58',
      0.3,
      row(deep(tone, 0.4), size * 0.34, size * 0.06) +
        row('#fff6ec', size * 0.27) +
        row(deep(tone, 0.2), size * 0.13) +
        row(linear(['#ffffff', '#fff8e6', lit(tone, 0.75)]), 1.4) +
        (ornament?.(width, height) ?? ''),
    ),
  );
}
