import type { Color } from '../../art/kit/color.ts';

/** An edge around letters: its width on both sides together, and its colour if it is not theirs. */
type Edge = [width: number, paint?: Color];

/** Words as part of a picture, in play letters; x is their middle and y the line on which they stand. */
export const written = (
  words: string,
  x: number,
  y: number,
  size: number,
  paint: string,
  [width, edge = paint]: Edge = [0],
) =>
  `<text x="${x}" y="${y}" text-anchor="middle" font-family="${/^[\d?z]$/.test(words) ? 'Fredoka' : 'ZCOOL KuaiLe'}" font-weight="600" font-size="${size}" fill="${paint}" stroke="${edge}" stroke-width="${width}" paint-order="stroke" stroke-linejoin="round">${words}</text>`;
