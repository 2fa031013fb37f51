/** What one traces to wake a fairy, as a soft path with dots along its middle. It is 320 x 320 on the stage. */
import {
  curve,
  fill,
  group,
  heart,
  line,
  oval,
  petal,
  picture,
  polar,
  range,
  star,
  type Picture,
} from '../../art/kit/svg.ts';
import { many } from '../base/repeat.ts';

const around = (radius: (turn: number) => number, steps = 60) =>
  curve(
    range(steps).map((i) =>
      polar(160, 162, radius((i / steps) * Math.PI * 2), (i / steps) * 360 - 90),
    ),
  );

export const SHAPES: Record<string, string> = {
  heart: heart(160, 160, 112),
  star: star(160, 170, 138, 5, 0.52, 22),
  moon: 'M196 36A128 128 0 1 0 284 226A104 104 0 0 1 196 36z',
  drop: 'M160 24C196 92 248 136 248 202A88 88 0 0 1 72 202C72 136 124 92 160 24z',
  flower: around((turn) => 96 + 30 * Math.cos(turn * 5)),
  butterfly: curve(
    '160,120 96,44 36,66 46,140 104,166 60,214 92,268 142,240 160,190 178,240 228,268 260,214 216,166 274,140 284,66 224,44',
  ),
  cloud: 'M92 236A54 54 0 0 1 78 132A66 66 0 0 1 196 96A58 58 0 0 1 268 152A44 44 0 0 1 250 236z',
  circle: oval(160, 160, 118),
  snow: star(160, 160, 136, 6, 0.42, 16),
  crown: 'M48 92L106 148L160 60L214 148L272 92L250 244H70z',
  note: 'M122 66L250 40V206A34 28 0 1 1 218 180V102L154 116V232A34 28 0 1 1 122 206z',
};

const traced = (way: string): Picture =>
  picture(
    320,
    320,
    () =>
      fill(way, '#fff4fb', 0.9) +
      line(way, '#b08ff5', 27, 0.75) +
      line(way, '#ffffff', 17) +
      `<path d="${way}" fill="none" stroke="#8f6fe0" stroke-width="6.4" stroke-linecap="round" stroke-linejoin="round" stroke-dasharray="1 14"/>` +
      many(5, (i) =>
        fill(petal(...polar(160, 160, 4, i * 72 - 90), 15, 5, i * 72 - 90, 0), '#f7b6d2'),
      ),
  );

/** The same path as the judge sees it, in cells of 5 x 5 pixels: on the stage one is half as wide as a finger. */
const judged = (way: string): Picture =>
  picture(100, 100, () => group('scale(.3125)', line(way, '#ffffff', 14)));

const all = (ending: string, draw: (way: string) => Picture) =>
  Object.fromEntries(
    Object.entries(SHAPES).map(([name, way]) => [`shape-${name}${ending}`, draw(way)]),
  );

export const makeShapes = () => all('', traced);
export const makeGrids = () => all('-grid', judged);
