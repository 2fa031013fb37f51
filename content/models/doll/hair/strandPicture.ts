// Fine darker and lighter lines running along the hair; the picture repeats in both directions.

import { random } from '../base/math.ts';
import { paint } from '../base/textures.ts';

let picture: Uint8Array | undefined;

export function strandPicture(): Uint8Array {
  if (picture) return picture;
  const r = random(3);
  const lines = Array.from({ length: 30 }, () => {
    const [x, top, length, w] = [r() * 256, r() * 90, 60 + r() * 100, 0.8 + r() * 2.4];
    const [color, opacity] = r() < 0.4 ? ['#ffffff', 0.6] : ['#b48a9c', 0.26];
    const d = `M${x} ${top} q${w} ${length / 2} 0 ${length} q${-w} ${-length / 2} 0 ${-length}z`;
    const one = (by: number) =>
      `<path transform="translate(${by} 0)" d="${d}" fill="${color}" fill-opacity="${opacity}"/>`;
    return [0, -256, 256].map(one).join('');
  });
  return (picture = paint(
    256,
    256,
    `<rect width="256" height="256" fill="#fbf6f8"/>${lines.join('')}`,
  ));
}
