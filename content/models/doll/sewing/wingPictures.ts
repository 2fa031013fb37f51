// What is painted on wings. Each picture has the upper wing above and the lower wing below.

import type { V2 } from '../base/math.ts';
import { paint, stops } from '../base/textures.ts';

interface Shape {
  outline: string;
  veins: string;
}

const BUTTERFLY: [Shape, Shape] = [
  {
    outline:
      'M8 150 C60 60 200 6 400 12 C500 16 514 70 488 128 C462 190 380 236 250 236 C140 236 50 210 8 150Z',
    veins:
      'M12 150 C120 110 260 60 430 40 M12 150 C140 130 300 120 470 110 M12 150 C140 165 260 185 400 200',
  },
  {
    outline:
      'M8 60 C110 10 260 14 370 60 C470 104 470 190 400 228 C330 256 240 232 170 180 C100 140 40 110 8 60Z',
    veins: 'M12 62 C120 70 250 90 400 130 M12 62 C110 100 220 150 350 205',
  },
];

/** Long and pointed, like ice on a window. */
const ICE: [Shape, Shape] = [
  {
    outline:
      'M8 150 L150 70 L240 84 L330 22 L360 70 L504 10 L452 96 L488 128 L400 150 L420 196 L300 190 L260 236 L170 190 L90 196Z',
    veins: 'M12 150 L480 26 M12 150 L440 120 M12 150 L380 176 M240 84 L262 112 M330 60 L352 92',
  },
  {
    outline:
      'M8 60 L130 40 L210 70 L330 60 L360 104 L484 150 L390 168 L400 228 L300 188 L240 210 L180 150 L100 130Z',
    veins: 'M12 62 L440 148 M12 62 L370 208 M210 84 L224 120',
  },
];

/** Long and narrow, with a net of veins. */
const DRAGONFLY: [Shape, Shape] = [
  {
    outline: 'M8 150 C120 70 320 10 470 20 C520 26 516 76 470 100 C340 150 160 176 8 150Z',
    veins:
      'M12 150 C160 90 320 46 480 48 M12 150 C180 120 330 96 470 92 M90 112 L130 156 M170 82 L220 146 M250 60 L310 130 M330 44 L390 112 M410 36 L450 92',
  },
  {
    outline: 'M8 60 C120 40 300 60 440 120 C500 150 480 200 420 200 C280 196 120 140 8 60Z',
    veins:
      'M12 62 C150 70 300 100 450 160 M12 62 C130 110 280 160 420 186 M110 60 L130 118 M210 74 L230 158 M310 96 L330 182',
  },
];

/** Small and round, like a bee's. */
const ROUND: [Shape, Shape] = [
  {
    outline: 'M8 150 C20 40 230 -6 370 34 C480 74 450 200 300 226 C150 244 30 222 8 150Z',
    veins: 'M12 150 C120 100 250 76 400 84 M12 150 C130 150 250 160 360 182',
  },
  {
    outline: 'M8 60 C60 8 240 6 300 70 C346 136 262 214 168 196 C84 180 22 122 8 60Z',
    veins: 'M12 62 C100 70 190 90 270 126',
  },
];

/** Two leaves and a rib. */
const LEAVES: [Shape, Shape] = [
  {
    outline: 'M8 150 C90 40 270 2 504 30 C450 150 270 226 8 150Z',
    veins:
      'M12 150 C170 118 330 76 490 36 M130 122 L190 58 M230 96 L310 32 M170 114 L250 168 M290 80 L370 126',
  },
  {
    outline: 'M8 60 C130 14 320 60 450 196 C290 240 100 170 8 60Z',
    veins: 'M12 62 C150 90 300 140 436 192 M130 88 L200 62 M170 102 L190 166 M250 128 L290 200',
  },
];

/** Notched like petals. */
const PETALS: [Shape, Shape] = [
  {
    outline:
      'M8 150 C60 30 280 -14 424 20 C504 46 500 92 440 108 C506 132 486 206 396 224 C250 250 60 222 8 150Z',
    veins:
      'M12 150 C150 110 300 92 430 106 M12 150 C130 96 260 60 380 50 M12 150 C140 160 270 180 370 196',
  },
  {
    outline:
      'M8 60 C80 6 270 16 352 66 C412 108 396 140 344 142 C384 182 330 232 256 214 C130 184 30 130 8 60Z',
    veins: 'M12 62 C120 80 240 112 334 140',
  },
];

/** Broad above, with a tail below. */
const SWALLOWTAIL: [Shape, Shape] = [
  {
    outline: 'M8 150 C80 50 270 0 506 10 C508 76 430 124 410 190 C330 240 130 214 8 150Z',
    veins:
      'M12 150 C150 100 320 46 490 22 M12 150 C160 130 320 112 440 110 M12 150 C150 172 290 190 390 196',
  },
  {
    outline:
      'M8 60 C110 12 270 30 340 86 C390 130 366 160 420 250 C346 232 300 196 232 186 C120 170 40 122 8 60Z',
    veins: 'M12 62 C130 70 250 100 330 146 M12 62 C130 110 260 170 396 236',
  },
];

/** Feathers fan out from the edge of the wing, one over the other. */
const fan = (count: number, from: V2, along: V2, first: V2, last: V2): Shape => {
  const feathers = Array.from({ length: count }, (_, i) => {
    const k = i / (count - 1);
    const [x, y] = [from[0] + along[0] * (1 - k), from[1] + along[1] * (1 - k)];
    const a = first[0] + (last[0] - first[0]) * k;
    const long = first[1] + (last[1] - first[1]) * k;
    const at = (turn: number, far: number) =>
      `${(x + Math.cos(a + turn) * far).toFixed(0)} ${(y + Math.sin(a + turn) * far).toFixed(0)}`;
    return {
      blade: `M${x} ${y} Q${at(-0.2, long * 0.6)} ${at(-0.03, long)} Q${at(0.24, long * 0.8)} ${x} ${y}Z`,
      quill: `M${x} ${y} L${at(0, long * 0.8)}`,
    };
  });
  return {
    outline: feathers.map((f) => f.blade).join(' '),
    veins: feathers.map((f) => f.quill).join(' '),
  };
};
const FEATHERS: [Shape, Shape] = [
  fan(11, [20, 150], [240, -90], [-0.2, 250], [1.35, 90]),
  fan(9, [16, 50], [120, 30], [0.1, 360], [1.2, 130]),
];

const dots = (places: [number, number, number][]) =>
  places
    .map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="#ffffff" fill-opacity="0.9"/>`)
    .join('');
const PEARLS: [number, number, number][][] = [
  [
    [448, 62, 11],
    [462, 98, 8],
    [440, 146, 10],
    [398, 180, 7],
    [352, 206, 9],
  ],
  [
    [410, 110, 10],
    [424, 150, 7],
    [398, 190, 11],
  ],
];

function wingPicture(
  shapes: [Shape, Shape],
  colors: string[],
  pixels: number,
  pearls = false,
  edge = '#ffffff',
): Uint8Array {
  const one = ({ outline, veins }: Shape, i: number) =>
    `<g transform="translate(0 ${i * 256})"><path d="${outline}" fill="url(#w)" stroke="${edge}" stroke-width="7" stroke-linejoin="round"/>
      <path d="${veins}" fill="none" stroke="${edge}" stroke-width="4" stroke-linecap="round" stroke-opacity="0.75"/>${pearls ? dots(PEARLS[i]) : ''}</g>`;
  return paint(
    512,
    512,
    `<defs><radialGradient id="w" gradientUnits="userSpaceOnUse" cx="20" cy="130" r="500">
      ${stops([
        ...colors.map((c, i): [number, string, number] => [
          (i / (colors.length - 1)) * 0.85,
          c,
          i ? 0.82 : 0.95,
        ]),
        [1, edge, 0.85],
      ])}</radialGradient></defs>${shapes.map(one).join('')}`,
    pixels,
  );
}

export const butterfly = (colors: string[], pixels = 384) =>
  wingPicture(BUTTERFLY, colors, pixels, true);
export const iceWings = (colors: string[], pixels = 384) => wingPicture(ICE, colors, pixels);
export const roundWings = (colors: string[], pixels = 384) => wingPicture(ROUND, colors, pixels);
export const leafWings = (colors: string[], pixels = 384) => wingPicture(LEAVES, colors, pixels);
export const petalWings = (colors: string[], pixels = 384) => wingPicture(PETALS, colors, pixels);
export const swallowtail = (colors: string[], pixels = 384) =>
  wingPicture(SWALLOWTAIL, colors, pixels, true);
export const dragonfly = (colors: string[], pixels = 384) => wingPicture(DRAGONFLY, colors, pixels);
export const feathers = (colors: string[], edge: string, pixels = 384) =>
  wingPicture(FEATHERS, colors, pixels, false, edge);
