// How plain clothes are cut: a top, a skirt or trousers. Whose they are is said in recipes/daily.

import { TAU, lerp, profile, smooth } from '../base/math.ts';
import { sheet } from '../base/mesh.ts';
import type { Figure } from '../body/figure.ts';
import type { Maker, Recipes } from '../recipe.ts';
import { bodice } from './bodice.ts';
import { flatCollar, lapel, standCollar } from './collar.ts';
import { Cloth, type Strip, edged, gathers, print } from './fabric.ts';
import { trousers } from './legwear.ts';
import { SHAPES, type Skirt, flounce, skirt } from './skirt.ts';
import { puffSleeves, shirtSleeves } from './sleeve.ts';
import { Tailor } from './tailor.ts';
import { beads } from './trims.ts';

export interface Top {
  /** Strips named `body` and `sleeve`. */
  body: Strip;
  sleeve: Strip;
  /** How far the sleeves reach (1 = elbow, 2 = wrist), or a puff of this colour. */
  arms: number | string;
  /** Loose over the hips, or tucked in. */
  wide?: number;
  bottom?: number;
  collar: ['round' | 'sailor' | 'stand' | 'wrap', color: string];
  /** SVG around (0, 0), about 90 wide, printed on her chest. */
  picture?: string;
  trim?: (t: Tailor) => void;
}

const TOP = 1.11;

export const top = (style: Top) => (figure: Figure, id: string) => {
  const { wide = 0.012, bottom = 0.85, arms } = style;
  const chest = print('chest', `<g transform="translate(256 64)">${style.picture ?? ''}</g>`, 128);
  const t = new Tailor(
    figure,
    new Cloth(style.body, style.sleeve, ...(style.picture ? [{ ...chest, holes: true }] : [])),
  );
  const loose = profile([
    0,
    0.006,
    0.35,
    0.008,
    0.75,
    wide,
    0.9,
    wide * 1.05,
    0.95,
    wide * 0.8,
    1,
    wide * 0.8,
  ]);
  bodice(t, {
    top: (u) => TOP - 0.012 * smooth(0.15, 0, Math.min(u, 1 - u)),
    bottom,
    offset: (k, u) => loose(k) + 0.0016 * Math.sin(u * TAU * 6 + 1) * smooth(0.3, 0.7, k),
    rows: 15,
    cols: 46,
    shirt: true,
    fabric: 'body',
    repeat: 1,
  });
  if (typeof arms === 'string') puffSleeves(t, { from: 0.02, to: 0.6, size: 0.032, color: arms });
  else
    shirtSleeves(t, {
      to: arms,
      wide: 0.019,
      cuff: arms > 1 ? 0.1 : 0,
      fabric: 'sleeve',
      repeat: 1,
    });
  neck(t, style.collar);
  if (style.picture)
    t.add(
      sheet(12, 6, (u, v) => {
        const y = lerp(1.04, 0.925, v);
        return {
          p: t.around((u - 0.5) * 0.19, y, loose((TOP - y) / (TOP - bottom)) + 0.0026),
          uv: t.cloth.uv('chest', lerp(0.405, 0.595, u), v),
          line: 0,
        };
      }),
      t.loose,
      true,
    );
  style.trim?.(t);
  return t.part(id, {
    slot: 'dress',
    hides: [
      'chest',
      'shoulders',
      ...(Number(arms) > 1 ? ['upperArm'] : []),
      ...(Number(arms) > 1.85 ? ['forearm'] : []),
    ],
  });
};

function neck(t: Tailor, [kind, color]: Top['collar']) {
  if (kind === 'round') flatCollar(t, { width: 0.04, low: 0.03, open: 0.02, color });
  if (kind === 'sailor') flatCollar(t, { width: 0.056, flap: 0.035, color });
  if (kind === 'stand') standCollar(t, { high: 0.026, color });
  if (kind !== 'wrap') return;
  for (const s of [1, -1])
    lapel(t, {
      through: [
        [-0.4 * s, 1.116],
        [-0.2 * s, 1.108],
        [-0.08 * s, 1.07],
        [0.05 * s, 1.01],
        [0.13 * s, 0.95],
      ],
      width: 0.018,
      offset: s > 0 ? 0.012 : 0.0135,
      color,
    });
}

export interface Bottom {
  cloth: Strip;
  hem: number;
  cut?: keyof typeof SHAPES;
  folds?: number;
  pleat?: number;
  repeat?: number;
  scallops?: [number, number];
  trim?: (t: Tailor, on: Skirt) => void;
}

export const skirtOf = (style: Bottom) => (figure: Figure, id: string) => {
  const t = new Tailor(figure, new Cloth(style.cloth));
  const { hem, cut = 'aLine', folds = 9, pleat = 0 } = style;
  const waist = 0.872;
  // The middle of a long strand has to hang before the knee, which else slips past it into the cloth.
  const low = hem < 0.45 ? 0.15 : hem;
  const reach = (waist - low) / (waist - hem);
  const radius = (k: number) => 0.09 + SHAPES[cut](Math.min(1, k * reach));
  t.swing({ count: 10, waist, hem: low, radius, stiffness: 0.5 });
  const on = skirt(t, {
    waist,
    hem,
    shape: SHAPES[cut],
    folds,
    depth: pleat ? 0.0065 : 0.016,
    pleat,
    cols: Math.max(72, folds * 6),
    rows: hem < 0.5 ? 11 : 8,
    fabric: style.cloth.name,
    repeat: style.repeat ?? 2,
    scallops: style.scallops,
  });
  style.trim?.(t, on);
  return t.part(id, {
    slot: 'dress',
    // A kick may open the folds: short skirts cover no skin for good.
    hides: hem < 0.45 ? ['hips', 'seat', 'thighTop', 'thigh', 'kneeTop'] : ['hips'],
  });
};

interface Legs {
  cloth: Strip;
  hem: number;
  wide: [number, number, number, number];
  trim?: (t: Tailor) => void;
}

export const trousersOf = (style: Legs) => (figure: Figure, id: string) => {
  const t = new Tailor(figure, new Cloth(style.cloth));
  trousers(t, { waist: 0.878, hem: style.hem, wide: style.wide, fabric: style.cloth.name });
  style.trim?.(t);
  const legs = style.hem < 0.46 ? ['thighTop', 'thigh'] : ['thighTop'];
  return t.part(id, { slot: 'dress', hides: ['hips', 'seat', ...legs] });
};

/** One colour with a hem of another, gathered a little. */
export const plain = (name: string, color: string, edge: string, shade: string, shoulder = color) =>
  edged(
    name,
    color,
    [
      // A sleeve that begins in the colour of the shirt has no ragged seam.
      [shoulder, 0, 32],
      [edge, 118, 10],
    ],
    128,
    gathers(116, 24, 34, shade, 0.3),
  );

/** A frill sewn onto a skirt; it stands off further than the skirt widens. */
export const hemFrill =
  (color: string, k = 0.82, length = 0.07) =>
  (t: Tailor, on: Skirt) =>
    flounce(t, on, { k, length, color, lift: 0.009, flare: 0.68, waves: 17, cols: 102, rows: 3 });

/** Cloth for trousers, with a cuff. */
export const cuffed = (color: string, cuff: string) =>
  edged('cloth', color, [[cuff, 236, 20]], 256);

/** Four buttons down the front. */
export const buttons =
  (color: string, from = 1.06) =>
  (t: Tailor) =>
    beads(
      t,
      [0, 1, 2, 3].map((i) => t.around(0, from - i * 0.045, 0.0125 + i * 0.001)),
      0.005,
      color,
      t.trunk,
    );

/** The plain clothes of some girls: a top, a skirt or trousers, and shoes each. */
export const daily = (
  wardrobes: Record<string, [top: Maker, skirt: Maker, shoe: Maker]>,
): Recipes =>
  Object.fromEntries(
    Object.entries(wardrobes).flatMap(([girl, [topOf, skirtOf, shoeOf]]) => [
      [`top_daily_${girl}`, topOf],
      [`skirt_daily_${girl}`, skirtOf],
      [`shoe_daily_${girl}`, shoeOf],
    ]),
  );
