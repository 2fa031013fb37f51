/** The two places of the tests: a garden at dusk, where a flower sleeps, and the lake below the waterfall. */
import { leaf } from '../../art/kit/icons/flowers.ts';
import {
  curve,
  dice,
  fill,
  glint,
  line,
  linear,
  oval,
  petal,
  picture,
  radial,
  range,
  rect,
  rounded,
  tube,
} from '../../art/kit/svg.ts';
import { bush, cloudBank, glow, meadow } from '../base/landscape.ts';
import { COLOURS } from './fairies.ts';

const paints = Object.values(COLOURS).map(({ paint }) => paint);

/** The flower's head stands at 384, 480. */
const dusk = () =>
  picture(768, 1252, () => {
    const luck = dice(5);
    return (
      fill(rect(0, 0, 768, 1252), linear(['#7d74d8', '#b79cf0', '#f3bfe4', '#ffd6dc'])) +
      range(60)
        .map(() => fill(oval(luck(768), luck(520), luck(0.8, 2.4)), '#ffffff', luck(0.4, 1)))
        .join('') +
      glow(384, 480, 420, '#fff3d2', 0.95) +
      range(3)
        .map((i) => line(oval(384, 480, 236 + i * 44), '#ffffff', 2.4, 0.34 - i * 0.09))
        .join('') +
      fill(
        curve('-40,850 150,790 384,830 610,780 820,840 820,1300 -40,1300'),
        linear(['#a9a4e6', '#8f9fd6']),
      ) +
      bush(40, 846, 110, 66, '#8fb6c9', ['#ffc4ea', '#ffffff']) +
      bush(738, 836, 120, 72, '#8fb6c9', ['#ffc4ea', '#ffe7a8']) +
      fill(
        curve('-40,930 200,884 384,900 600,876 820,930 820,1300 -40,1300'),
        linear(['#9fd0c0', '#74b8a4']),
      ) +
      meadow(930, 1240, '#7cc4a4', 8, 80) +
      tube('M384 500C380 640 398 760 384 960', 20, '#6fcf9a', 2.4) +
      leaf(386, 812, 178, -160, '#6fd39a', 0.27) +
      leaf(386, 836, 178, -20, '#6fd39a', 0.27) +
      [-172, -8, -146, -34, -115, -65]
        .map((side, i) => leaf(384, 972, 62 - i * 4, side, '#7fcba9', 0.24))
        .join('') +
      range(26)
        .map((i) => glow(luck(768), luck(560, 1180), luck(6, 16), paints[i % 5], 0.95))
        .join('') +
      range(14)
        .map(() => fill(glint(luck(768), luck(60, 700), luck(5, 13)), '#ffffff', 0.9))
        .join('')
    );
  });

/** Water, seen from above its edge; colours spread on it. */
const water = () =>
  picture(768, 470, () => {
    const luck = dice(9);
    return (
      fill(rect(0, 0, 768, 470), linear(['#d3f3ff', '#93dcf6', '#6fc3ee'])) +
      range(26)
        .map(() =>
          fill(oval(luck(768), luck(470), luck(26, 80), luck(2, 5)), '#ffffff', luck(0.25, 0.7)),
        )
        .join('') +
      range(5)
        .map((i) => line(oval(384, 220, 70 + i * 66, 24 + i * 27), '#ffffff', 3, 0.55 - i * 0.08))
        .join('') +
      range(16)
        .map(() => fill(glint(luck(768), luck(470), luck(5, 12)), '#ffffff', 0.95))
        .join('')
    );
  });

const rock = (path: string) =>
  rounded('#8f8cc9', '#ffffff', 3.4, fill(curve(path), linear(['#eae6ff', '#c3c0ec'])));

const lilyPad = (x: number, y: number, r: number, blooms: boolean) =>
  fill(
    `M${x} ${y}L${x + r * 0.94} ${y - r * 0.15}A${r} ${r * 0.44} 0 1 0 ${x + r * 0.94} ${y + r * 0.15}z`,
    linear(['#b5ecc0', '#6fc994']),
  ) +
  (blooms
    ? range(9)
        .map((i) =>
          fill(
            petal(x - 4, y - 2, r * (0.95 - Math.abs(i - 4) * 0.07), r * 0.2, -162 + i * 18, 0.6),
            i % 2 ? '#ffb9d6' : '#ff97c0',
          ),
        )
        .join('')
    : '');

/** All that surrounds the water, which shows through a hole. The waterfall comes down from 384, 326 to 626. */
const shore = () =>
  picture(768, 1252, () => {
    const luck = dice(3);
    const lake = curve(
      '20,690 130,634 384,618 640,634 750,690 742,850 640,950 384,984 130,950 28,850',
    );
    const pads = [
      [120, 800, 40],
      [648, 770, 34],
      [610, 884, 46],
      [190, 900, 36],
    ];
    return (
      `<mask id="hole"><rect width="768" height="1252" fill="#fff"/><path d="${lake}" fill="#000"/></mask><g mask="url(#hole)">` +
      fill(rect(0, 0, 768, 1252), linear(['#a5d8ff', '#dff2ff', '#fff1e6', '#d7f2cf'])) +
      glow(600, 120, 330, '#fff4cf') +
      cloudBank(330, 46, 21, '#bfdcff') +
      rock('-40,420 60,350 150,372 214,330 262,352 262,700 -40,720') +
      rock('506,352 560,322 640,366 720,340 820,410 820,720 506,700') +
      fill(rect(250, 340, 268, 330), linear(['#b5b2e4', '#cfeaf9'])) +
      rock('210,356 268,318 296,352 282,430 292,520 262,640 216,650') +
      rock('558,356 500,318 472,352 488,430 476,520 506,640 552,650') +
      bush(40, 372, 120, 50, '#8fd8a8', ['#ffffff', '#ffb9d3']) +
      bush(212, 336, 72, 34, '#9fe0b0', ['#ffc4da']) +
      bush(556, 332, 76, 36, '#9fe0b0', ['#ffe08a', '#ffffff']) +
      bush(730, 360, 120, 52, '#8fd8a8', ['#ffb9d3', '#ffffff']) +
      fill(
        curve(
          '-40,620 70,600 150,640 40,760 60,900 190,990 384,1020 590,990 710,900 730,760 620,640 700,600 820,620 820,1300 -40,1300',
        ),
        linear(['#c9f0bf', '#94d9a0']),
      ) +
      meadow(1000, 1240, '#86cf98', 12, 90) +
      bush(28, 676, 78, 46, '#7fcf98', ['#ffd0e2', '#ffffff']) +
      bush(742, 668, 76, 44, '#7fcf98', ['#ffe08a', '#ffd0e2']) +
      bush(52, 972, 92, 56, '#74c892', ['#ffb3cd', '#ffffff', '#cdb8ff']) +
      bush(720, 980, 96, 58, '#74c892', ['#ffe08a', '#ffb3cd', '#ffffff']) +
      '</g>' +
      line(lake, '#ffffff', 7, 0.85) +
      pads.map(([x, y, r], i) => lilyPad(x, y, r, i % 2 === 1)).join('') +
      range(12)
        .map(() => fill(glint(luck(768), luck(80, 620), luck(5, 12)), '#ffffff', 0.95))
        .join('')
    );
  });

/** Dark velvet for the moment of finding out, with a place of light in the middle. */
const velvet = () =>
  picture(768, 1252, () => {
    const luck = dice(31);
    return (
      fill(
        rect(0, 0, 768, 1252),
        radial(['#e7b5f2', '#a77fe0', '#6a55b8', '#4a3a92'], 0.5, 0.42, 0.72),
      ) +
      range(16)
        .map((i) => fill(petal(384, 526, 900, 74, i * 22.5, 0.1), '#ffffff', 0.07))
        .join('') +
      glow(384, 526, 360, '#fff0d6', 0.9) +
      range(40)
        .map((i) =>
          fill(
            petal(luck(768), luck(1252), luck(14, 30), luck(5, 9), luck(360), 0.2),
            paints[i % 5],
            luck(0.35, 0.8),
          ),
        )
        .join('') +
      range(60)
        .map(() => fill(oval(luck(768), luck(1252), luck(0.8, 2.6)), '#ffffff', luck(0.3, 0.9)))
        .join('') +
      range(18)
        .map(() => fill(glint(luck(768), luck(1252), luck(5, 15)), '#ffffff', 0.85))
        .join('')
    );
  });

export const makeScenes = () => ({
  'natal-dusk': dusk(),
  'natal-velvet': velvet(),
  'lake-water': water(),
  'lake-shore': shore(),
});
