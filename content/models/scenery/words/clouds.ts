// The one picture that shapes cannot do: soft clouds.

import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import { random } from '../../doll/base/math.ts';

const [W, H] = [1024, 512];
/** Middle of the foot, and half the width. */
const CLOUDS = [
  [150, 400, 150],
  [640, 450, 200],
  [420, 250, 86],
  [900, 300, 110],
  [760, 140, 62],
  [250, 110, 54],
];

/** One tile of drifting clouds; its left and right edge fit together. */
export function cloudTile(): Promise<Buffer> {
  const roll = random(3);
  const clouds = CLOUDS.map(([x, y, size]) => {
    const puffs = Array.from({ length: 9 }, (_, i) => {
      const t = i / 4 - 1;
      const r = (0.2 + 0.26 * (1 - Math.abs(t) ** 1.6)) * (0.8 + roll() * 0.45);
      return `<circle cx="${t}" cy="${r * -0.55}" r="${r}"/>`;
    });
    // Drawn three times, so that a cloud that leaves on one side comes in on the other.
    const copies = [-W, 0, W].map(
      (shift) =>
        `<g transform="translate(${x + shift} ${y}) scale(${size})" fill="url(#light)">
          ${puffs.join('')}<rect x="-1.05" y="-.2" width="2.1" height=".24" rx=".12"/>
        </g>`,
    );
    return copies.join('');
  });
  const svg = `
    <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${W} ${H}">
      <linearGradient id="light" gradientUnits="userSpaceOnUse" x1="-.2" y1="-.8" x2=".1" y2=".1">
        <stop offset="0" stop-color="#fff"/>
        <stop offset=".5" stop-color="#fff8fa"/>
        <stop offset="1" stop-color="#dfe0ff"/>
      </linearGradient>
      <filter id="soft"><feGaussianBlur stdDeviation="2.2"/></filter>
      <g filter="url(#soft)" opacity=".92">${clouds.join('')}</g>
    </svg>`;
  return sharp(new Resvg(svg, { font: { loadSystemFonts: false } }).render().asPng())
    .webp({ quality: 78, alphaQuality: 70, effort: 4 })
    .toBuffer();
}
