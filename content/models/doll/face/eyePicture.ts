// The picture of an iris: dark above, glowing below, with a little sign of her own.

import { paint, stops } from '../base/textures.ts';
import type { FaceStyle, Sparkle } from './style.ts';

/** Signs around (0, 0), about 40 wide. */
const SIGNS: Record<Sparkle, string> = {
  star: 'M0 -22 Q4 -5 21 -3 Q6 3 10 19 Q0 8 -10 19 Q-6 3 -21 -3 Q-4 -5 0 -22z',
  petal:
    'M0 2 Q-15 -8 -7 -19 Q0 -24 7 -19 Q15 -8 0 2 Q17 -3 20 9 Q16 20 5 16 Q1 12 0 2 Q-1 12 -5 16 Q-16 20 -20 9 Q-17 -3 0 2z',
  drop: 'M0 -22 Q15 -2 14 7 A14 14 0 0 1 -14 7 Q-15 -2 0 -22z',
  leaf: 'M-16 16 Q-20 -14 18 -20 Q16 14 -8 14 Q2 0 8 -8 Q-8 2 -16 16z',
  heart: 'M0 20 Q-24 2 -19 -11 Q-12 -23 0 -10 Q12 -23 19 -11 Q24 2 0 20z',
  moon: 'M8 -21 A21 21 0 1 0 20 10 A17 17 0 1 1 8 -21z',
  wing: 'M-21 10 Q-18 -14 20 -18 Q14 -8 6 -6 Q12 -2 0 4 Q4 10 -10 11 Q-16 12 -21 10z',
  clover:
    'M0 0 C-20 -7 -13 -27 0 -16 C13 -27 20 -7 0 0 C16 -14 30 2 14 8 C17 25 -4 21 0 0 C4 21 -17 25 -14 8 C-30 2 -16 -14 0 0z',
  note: 'M-4 14 A8 6 0 1 1 -8 6 L-8 -20 L16 -14 L16 8 A8 6 0 1 1 12 0 L12 -6 L-4 -10z',
  bell: 'M0 -22 Q14 -18 13 2 L19 11 L-19 11 L-13 2 Q-14 -18 0 -22z M-5 14 A6 6 0 0 0 5 14z',
  snow: 'M0 -22 L4 -7 L19 -11 L8 0 L19 11 L4 7 L0 22 L-4 7 L-19 11 L-8 0 L-19 -11 L-4 -7z',
};

/** Iris on the left half, sparkle on the right half, one white corner for plain colours. */
export function eyePicture(style: FaceStyle, pixels = 384): Uint8Array {
  const c = style.iris;
  const fibres = Array.from({ length: 30 }, (_, i) => {
    const a = Math.PI * (0.04 + (0.92 * i) / 29);
    const [r1, r2] = [118 + (i % 3) * 14, 190 + ((i * 7) % 5) * 9];
    const [x, y] = [Math.cos(a), Math.sin(a)];
    const [color, opacity] = i % 2 ? [c.glow, 0.6] : [c.mid, 0.4];
    return `<path d="M${256 + x * r1} ${262 + y * r1}L${256 + x * r2} ${262 + y * r2}" stroke="${color}"
      stroke-width="${i % 2 ? 6 : 9}" stroke-linecap="round" opacity="${opacity}"/>`;
  });
  const sign = SIGNS[style.sparkle];
  return paint(
    1024,
    512,
    `<defs>
      <linearGradient id="body" x1="0" y1="0" x2="0" y2="1">
        ${stops([
          [0, c.dark],
          [0.2, c.dark],
          [0.46, c.mid],
          [0.76, c.light],
          [1, c.light],
        ])}
      </linearGradient>
      <radialGradient id="glow" cx="0.5" cy="0.98" r="0.7">
        ${stops([
          [0, c.glow, 1],
          [0.45, c.glow, 0.7],
          [1, c.glow, 0],
        ])}
      </radialGradient>
      <linearGradient id="rim" x1="0" y1="0" x2="0" y2="1">
        ${stops([
          [0, c.dark],
          [0.5, c.dark],
          [1, c.mid],
        ])}
      </linearGradient>
      <radialGradient id="pupil">${stops([
        [0, c.dark],
        [0.6, c.dark],
        [1, c.dark, 0],
      ])}</radialGradient>
      <radialGradient id="spark" cx="0.45" cy="0.4" r="0.6">
        ${stops([
          [0, '#ffffff', 1],
          [0.8, '#ffffff', 1],
          [1, '#ffffff', 0],
        ])}
      </radialGradient>
      <clipPath id="eye"><ellipse cx="256" cy="256" rx="238" ry="248"/></clipPath>
    </defs>
    <g clip-path="url(#eye)">
      <rect width="512" height="512" fill="url(#body)"/>
      <ellipse cx="256" cy="420" rx="216" ry="160" fill="url(#glow)"/>
      ${fibres.join('')}
      <ellipse cx="256" cy="250" rx="112" ry="138" fill="url(#pupil)"/>
      <path d="M70 330 A196 200 0 0 0 442 330 A206 176 0 0 1 70 330z" fill="${c.glow}" opacity="0.55"/>
      <path transform="translate(256 398) scale(1.7)" d="${sign}" fill="#ffffff" opacity="0.75"/>
    </g>
    <ellipse cx="256" cy="256" rx="236" ry="246" fill="none" stroke="url(#rim)" stroke-width="20"/>
    <g transform="translate(512 0) scale(0.96 0.91)">
      <ellipse cx="172" cy="160" rx="72" ry="88" transform="rotate(24 172 160)" fill="url(#spark)"/>
      <ellipse cx="356" cy="356" rx="34" ry="40" fill="#ffffff" opacity="0.92"/>
      <circle cx="300" cy="418" r="14" fill="#ffffff" opacity="0.8"/>
      <path transform="translate(338 138) scale(1.5)" d="${sign}" fill="#ffffff" opacity="0.85"/>
    </g>
    <rect x="984" y="472" width="40" height="40" fill="#ffffff"/>`,
    pixels * 2,
  );
}
