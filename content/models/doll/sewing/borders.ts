// Embroidery for the hem of a skirt: SVG along the lower edge of a strip 512 wide and 256 high.

import { row } from './fabric.ts';

const at = (x: number, y: number, draw: string, size = 1, turn = 0) =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">${draw}</g>`;
const around = (n: number, draw: string) =>
  Array.from({ length: n }, (_, i) => `<g transform="rotate(${(i * 360) / n})">${draw}</g>`).join(
    '',
  );

/** A small flower, 20 wide. */
const flower = (color: string, heart: string) =>
  around(5, `<ellipse cy="-6" rx="4.6" ry="5.4" fill="${color}"/>`) +
  `<circle r="2.9" fill="${heart}"/>`;
const leaf = (color: string) => `<path d="M0 0 Q7 -7 16 0 Q7 7 0 0z" fill="${color}"/>`;
const star = (color: string) =>
  `<path d="M0 -10 L2.9 -3.4 L10 -3 L4.4 1.6 L6.2 8.8 L0 4.8 L-6.2 8.8 L-4.4 1.6 L-10 -3 L-2.9 -3.4z" fill="${color}" stroke="${color}" stroke-width="2" stroke-linejoin="round"/>`;
const band = (y: number, height: number, color: string) =>
  `<rect y="${y}" width="512" height="${height}" fill="${color}"/>`;

export const BORDERS = {
  /** Pear blossoms on a winding twig. */
  blossoms: (petal: string, twig: string) =>
    row(
      4,
      () =>
        `<path d="M0 214 Q32 190 64 214 T128 214" fill="none" stroke="${twig}" stroke-width="3"/>` +
        at(46, 206, leaf(twig), 1.1, -50) +
        at(82, 222, leaf(twig), 1.1, 40) +
        at(110, 220, leaf(twig), 0.9, -30) +
        at(30, 202, flower(petal, '#ff8fae'), 2.1) +
        at(94, 224, flower(petal, '#ff8fae'), 1.8, 30) +
        at(64, 186, flower(petal, '#ffd873'), 1.1, 10),
    ) + band(246, 10, petal),
  /** The moon in all her shapes, with stars between them. */
  moons: (gold: string) =>
    row(
      4,
      (i) =>
        (i % 2
          ? at(32, 204, `<path d="M6 -18 A19 19 0 1 0 6 18 A15 15 0 1 1 6 -18z" fill="${gold}"/>`)
          : at(32, 204, `<circle r="14" fill="${gold}"/><circle r="8" cx="-2" fill="#fff8dc"/>`)) +
        at(76, 188, star(gold), 0.8) +
        at(98, 216, star('#ffffff'), 0.9, 14) +
        at(62, 224, `<circle r="3" fill="${gold}"/>`) +
        at(116, 190, `<circle r="2.6" fill="#ffffff"/>`),
    ) + band(240, 5, gold),
  /** Apples to pick. */
  apples: (red: string, green: string) =>
    row(
      5,
      () =>
        `<path d="M0 204 Q51 180 102.4 204" fill="none" stroke="${green}" stroke-width="3.5"/>` +
        at(51, 192, leaf(green), 1.3, -24) +
        at(51, 192, leaf(green), 1.3, 204) +
        at(
          51,
          212,
          `<path d="M0 -10 Q16 -20 17 0 Q14 18 0 15 Q-14 18 -17 0 Q-16 -20 0 -10z" fill="${red}"/><ellipse cx="-7" cy="-4" rx="3.4" ry="4.6" fill="#ffffff" fill-opacity="0.7"/>`,
        ) +
        at(0, 206, flower('#ffffff', '#ffd873'), 1.3) +
        at(102.4, 206, flower('#ffffff', '#ffd873'), 1.3),
    ) + band(244, 12, '#fff6e2'),
  /** Flakes, no two side by side alike. */
  flakes: (color: string) =>
    row(6, (i) => {
      const arm =
        i % 2 ? 'M0 0V-17M-5 -13L0 -9L5 -13' : 'M0 0V-15M-4 -16L0 -11L4 -16M-3 -7L0 -5L3 -7';
      const flake = `<g fill="none" stroke="${color}" stroke-width="2.8" stroke-linecap="round">${around(6, `<path d="${arm}"/>`)}</g>`;
      return (
        at(43, i % 2 ? 212 : 200, flake, i % 2 ? 1.25 : 0.95) +
        at(4, 184, `<circle r="3" fill="${color}"/>`)
      );
    }),
  /** Rabbits who look at the moon from their clouds. */
  rabbits: (cloud: string, fur: string) =>
    // For a longer skirt, which stretches the cloth.
    `<g transform="translate(0 118) scale(1 0.54)">` +
    row(
      4,
      (i) =>
        at(
          64,
          212,
          `<path d="M-62 30 Q-60 8 -40 10 Q-30 -8 -8 2 Q10 -10 26 6 Q46 0 50 18 Q64 20 66 44 H-64z" fill="${cloud}"/>`,
        ) +
        (i % 2
          ? at(
              60,
              196,
              `<g fill="${fur}"><ellipse cx="-5" cy="-20" rx="3.4" ry="10"/><ellipse cx="5" cy="-20" rx="3.4" ry="10" transform="rotate(16 5 -12)"/><circle cy="-6" r="9.5"/><ellipse cy="10" rx="13" ry="11"/></g><circle cx="-3.4" cy="-7" r="1.6" fill="#d9536f"/><circle cx="3.4" cy="-7" r="1.6" fill="#d9536f"/>`,
            )
          : at(64, 184, star('#ffe9a8'), 0.9)),
    ) +
    '</g>',
  /** Wild geese over the clouds. */
  geese: (cloud: string) =>
    row(
      4,
      (i) =>
        `<path d="M0 256 V226 Q14 206 34 216 Q50 194 74 212 Q98 200 108 220 Q122 214 128 226 V256z" fill="${cloud}"/>` +
        at(
          62,
          i % 2 ? 176 : 190,
          `<path transform="scale(0.62)" d="M-44 14 Q-30 -2 -8 2 Q-22 -34 8 -30 Q18 -16 18 0 Q26 -4 32 -16 Q40 -26 48 -16 Q44 -12 40 -8 Q34 18 8 20 Q-20 26 -44 14z" fill="#ffffff"/><path transform="scale(0.62)" d="M46 -20 L60 -14 L46 -11z" fill="#ff9a4a"/><circle cx="26" cy="-11" r="1.8" fill="#3a4a70"/>`,
        ),
    ),
  /** A tune that one can sing. */
  tune: (line: string, note: string) =>
    [0, 1, 2, 3].map((i) => band(178 + i * 14, 2.6, line)).join('') +
    row(8, (i) =>
      at(
        32,
        [214, 200, 186, 207][i & 3],
        `<ellipse rx="8.5" ry="6.6" transform="rotate(-18)" fill="${note}"/><path d="M7 -2 V-32 ${i % 2 ? 'q10 4 10 14' : ''}" fill="none" stroke="${note}" stroke-width="3.4" stroke-linecap="round"/>`,
      ),
    ),
  /** What comes up after the rain. */
  sprouts: (green: string, soil: string) =>
    row(
      8,
      (i) =>
        `<path d="M32 238 V${i % 2 ? 214 : 204}" stroke="${green}" stroke-width="4"/>` +
        at(32, i % 2 ? 214 : 204, leaf(green), 1.3, -28) +
        at(32, i % 2 ? 214 : 204, leaf(green), 1.3, 208) +
        at(
          0,
          i % 2 ? 196 : 182,
          '<path d="M0 -10 Q8 2 5 7 Q0 12 -5 7 Q-8 2 0 -10z" fill="#8fd3f2"/>',
        ),
    ) + band(236, 20, soil),
  /** Firs in the snow, and those who live between them. */
  firs: (green: string) =>
    row(4, (i) => {
      const fir = `<path d="M0 -34 L15 -10 H8 L20 12 H-20 L-8 -10 H-15z" fill="${green}" stroke="${green}" stroke-width="3" stroke-linejoin="round"/><circle cy="-35" r="3.6" fill="#ffe083"/>`;
      const man =
        '<g fill="#ffffff"><circle cy="6" r="15"/><circle cy="-14" r="11"/></g><circle cx="-4" cy="-16" r="1.8" fill="#5a3f4a"/><circle cx="4" cy="-16" r="1.8" fill="#5a3f4a"/><path d="M0 -13 l8 2 l-8 2z" fill="#ff9a4a"/><path d="M-10 -5 Q0 0 10 -5" stroke="#3f9a7a" stroke-width="4" fill="none"/>';
      return at(32, 222, fir) + at(92, 222, i % 2 ? man : fir, i % 2 ? 1 : 0.8);
    }) + `<path d="M0 256 V236 ${'q32 -12 64 0 '.repeat(8)} V256z" fill="#ffffff"/>`,
  /** Waves with foam on them, and a shell here and there. */
  waves: (water: string, deep: string) =>
    `<path d="M0 256 V206 ${'q16 -26 32 0 '.repeat(16)} V256z" fill="#ffffff"/><path d="M0 256 V213 ${'q16 -26 32 0 '.repeat(16)} V256z" fill="${water}"/><path transform="translate(-16 0)" d="M0 256 V238 ${'q16 -24 32 0 '.repeat(17)} V256z" fill="${deep}"/>` +
    row(
      4,
      () => at(60, 178, star('#ff9d8a'), 1.1, 12) + at(118, 186, '<circle r="4" fill="#ffffff"/>'),
    ),
};
