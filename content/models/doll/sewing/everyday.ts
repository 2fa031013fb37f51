// How plain clothes are cut: a top, a skirt or trousers. Whose they are is said in recipes/daily.

import { TAU, type V3, add, lerp, profile, smooth, sub, unit } from '../base/math.ts';
import { type Mesh, rgb, run, sheet } from '../base/mesh.ts';
import type { Figure } from '../body/figure.ts';
import type { Maker, Recipes } from '../recipe.ts';
import { bodice } from './bodice.ts';
import { bow, makeBlossom, makeBow } from './bow.ts';
import { cape, flatCollar, lapel, standCollar } from './collar.ts';
import { Cloth, type Strip, edged, gathers, lace, print } from './fabric.ts';
import { GOLD, pearl } from './jewels.ts';
import { legFrills, stockings } from './legwear.ts';
import { PUMP, shoeNotes, shoes, strap } from './shoes.ts';
import { SHAPES, type Skirt, flounce, skirt } from './skirt.ts';
import { puffSleeves, shirtSleeves, sleeve } from './sleeve.ts';
import { SIDES, Tailor, outward } from './tailor.ts';
import { beads, belt, frill, fur } from './trims.ts';

export interface Top {
  /** Strips named `body` and `sleeve`. */
  body: Strip;
  sleeve: Strip;
  /** How far the sleeves reach (1 = elbow, 2 = wrist), a puff of this colour, or a cut of their own. */
  arms: number | string | ((t: Tailor) => void);
  /** What sleeves of their own cut cover. */
  hides?: string[];
  /** Loose over the hips, or tucked in. */
  wide?: number;
  bottom?: number;
  collar: ['round' | 'lace' | 'sailor' | 'stand' | 'wrap', color: string, edge?: string];
  /** Other cloth that its trimmings need. */
  more?: Strip[];
  /** SVG around (0, 0), about 90 wide, printed on her chest. */
  picture?: string;
  trim?: (t: Tailor) => void;
  /** What lies around her shoulders. Below a cape or a hood one doesn't see it. */
  wrap?: (t: Tailor) => void;
}

const TOP = 1.11;

export const top = (style: Top) => (figure: Figure, id: string) => {
  const { wide = 0.012, bottom = 0.85, arms } = style;
  const chest = print('chest', `<g transform="translate(256 64)">${style.picture ?? ''}</g>`, 128);
  const t = new Tailor(
    figure,
    new Cloth(
      style.body,
      style.sleeve,
      collarCloth(style.collar),
      ...(style.more ?? []),
      ...(style.picture ? [{ ...chest, holes: true }] : []),
    ),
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
  if (typeof arms === 'function') arms(t);
  else if (typeof arms === 'string')
    puffSleeves(t, { from: 0.02, to: 0.6, size: 0.032, color: arms });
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
  if (style.wrap) t.apart('wrap', style.wrap);
  return t.part(id, {
    slot: 'dress',
    hides: [
      'chest',
      'shoulders',
      ...(style.hides ?? []),
      ...(Number(arms) > 1 ? ['upperArm'] : []),
      ...(Number(arms) > 1.85 ? ['forearm'] : []),
    ],
  });
};

const collarCloth = ([kind, color, edge = color]: Top['collar']): Strip =>
  kind === 'lace' ? lace('collar', color, 64, 0.6) : edged('collar', color, [[edge, 42, 9]]);

function neck(t: Tailor, [kind, color]: Top['collar']) {
  const fabric = 'collar';
  if (kind === 'round') flatCollar(t, { width: 0.05, low: 0.03, open: 0.02, fabric });
  if (kind === 'lace') flatCollar(t, { width: 0.066, low: 0.03, open: 0.02, fabric, repeat: 2 });
  if (kind === 'sailor') flatCollar(t, { width: 0.056, flap: 0.035, fabric });
  if (kind === 'stand') standCollar(t, { high: 0.026, color });
  if (kind !== 'wrap') return;
  // Her right side lies over the left one, down to the sash.
  const over: [number, number][] = [
    [0.06, 1.01],
    [0.13, 0.94],
    [0.18, 0.88],
  ];
  for (const s of [-1, 1])
    lapel(t, {
      through: [
        [-0.4 * s, 1.116],
        [-0.2 * s, 1.11],
        [-0.09 * s, 1.078],
        [-0.02 * s, 1.042],
        ...(s > 0 ? over : []),
      ],
      width: 0.024,
      offset: s > 0 ? 0.0135 : 0.012,
      fabric: 'collar',
    });
}

export interface Bottom {
  cloth: Strip;
  /** Other cloth that its trimmings need. */
  more?: Strip[];
  hem: number;
  cut?: keyof typeof SHAPES;
  folds?: number;
  pleat?: number;
  repeat?: number;
  scallops?: [number, number];
  trim?: (t: Tailor, on: Skirt) => void;
}

export const skirtOf = (style: Bottom) => (figure: Figure, id: string) => {
  const t = new Tailor(figure, new Cloth(style.cloth, ...(style.more ?? [])));
  const { hem, cut = 'aLine', folds = 10, pleat = 0 } = style;
  const waist = 0.872;
  // The middle of a long strand has to hang before the knee, which else slips past it into the cloth.
  const low = hem < 0.45 ? 0.15 : hem;
  const reach = (waist - low) / (waist - hem);
  const radius = (k: number) => 0.09 + SHAPES[cut](Math.min(1, k * reach));
  // A short one may fly; a long one would show where the legs below it end.
  t.swing({ count: 10, waist, hem: low, radius, stiffness: low < hem ? 0.67 : 0.27 });
  const on = skirt(t, {
    waist,
    hem,
    shape: SHAPES[cut],
    folds,
    depth: pleat ? 0.0065 : 0.02,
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

export const all =
  (...trims: ((t: Tailor, on: Skirt) => void)[]) =>
  (t: Tailor, on: Skirt) =>
    trims.forEach((trim) => trim(t, on));

/** As most of them wear it: full, down to the knee, with the cloth for a petticoat. */
export const fullSkirt = (cloth: Strip, ...trims: ((t: Tailor, on: Skirt) => void)[]) =>
  skirtOf({ cloth, more: [lace('lace')], hem: 0.6, cut: 'full', trim: all(...trims) });

/** Lace that looks out below the hem; the strip is called `lace`. */
export const petticoat =
  (color = '#ffffff', length = 0.062) =>
  (t: Tailor, on: Skirt) =>
    flounce(t, on, {
      k: 0.84,
      length: length + 0.03,
      waves: 14,
      depth: 0.01,
      fabric: 'lace',
      repeat: 5,
      color,
      lift: -0.012,
      flare: 0.42,
      rows: 3,
      cols: 84,
    });

/** Fur along the hem. */
export const furHem = (t: Tailor, on: Skirt) =>
  fur(t, { line: (u) => on.on(u, 0.985, 0.002), radius: 0.013, cols: 72, weights: t.hanging });

/** Two ribbons that lie on the skirt down to `long`, and swing with it. */
export const ribbons =
  (color: string, { at = 0, long = 0.5, wide = 0.009, off = 0.012 } = {}) =>
  (t: Tailor, on: Skirt) => {
    // The side that shows is the outer one, also at her back.
    const side = Math.cos(at * TAU);
    for (const s of SIDES)
      t.add(
        sheet(2, 10, (u, v) => {
          const p = on.on(at + 0.014 * (1 + v) * s, long * v, off * (0.6 + 0.4 * v));
          // Cut like a swallow's tail.
          const notch = v === 1 && u === 0.5 ? 0.01 : 0;
          return {
            p: [p[0] + side * wide * (1 + 0.4 * v) * (2 * u - 1), p[1] + notch, p[2]],
            color: rgb(color),
          };
        }),
        t.hanging,
      );
  };

/** A sash, and at her back a bow whose ribbons swing with the skirt. */
export const sash =
  (color: string, size = 0.085, long = 0.8) =>
  (t: Tailor, on: Skirt) => {
    belt(t, { y: 0.872, width: 0.03, offset: 0.0078, thick: 0.004, color });
    const at = on.on(0.5, 0.02, 0.018);
    t.add(makeBow({ at, out: [0, 0, -1], size, color }), t.trunk);
    // Clear of a second skirt.
    ribbons(color, { at: 0.5, long, wide: size * 0.14, off: 0.026 })(t, on);
  };

/** A second, shorter skirt over the first, open in front or closed. */
export const overskirt =
  (o: {
    hem: number;
    color: [string, string];
    open?: number;
    scallops?: [number, number];
    folds?: number;
    off?: number;
    fabric?: string;
  }) =>
  (t: Tailor, on: Skirt) => {
    const { open = 0, folds = 9, off = 0.009, scallops = [9, 0.03] } = o;
    const m = sheet(
      90,
      8,
      (u, v) => {
        const turn = lerp(open / 2, 1 - open / 2, u);
        const k = Math.min(1, v * 1.125);
        const fall =
          o.hem * k +
          scallops[1] *
            smooth(0.6, 1, k) *
            4 *
            Math.abs(Math.sin(Math.PI * turn * scallops[0])) ** 0.7;
        const fold = 0.5 + 0.5 * Math.cos(turn * TAU * folds);
        return {
          p: on.on(turn, fall, off + 0.012 * k * fold - (v > 0.99 ? 0.005 : 0)),
          uv: t.cloth.uv(o.fabric, turn * 2, k),
          color: o.fabric ? undefined : run(...o.color)(k),
          light: 1 - 0.35 * (1 - fold) * k,
        };
      },
      { wrap: !open },
    );
    t.add(m, t.hanging, true);
  };

/** An apron with a frill around it; the strip is called `apron`. */
export const apron =
  (color: string, { wide = 0.15, long = 0.78 } = {}) =>
  (t: Tailor, on: Skirt) => {
    const place = (u: number, v: number, off = 0.011) => {
      const side = 2 * u - 1;
      const k = long * v * (1 - 0.16 * Math.abs(side) ** 4);
      return on.on(side * wide * (0.72 + 0.28 * v), k, off);
    };
    t.add(
      sheet(18, 8, (u, v) => ({ p: place(u, v), uv: t.cloth.uv('apron', u, v) })),
      t.hanging,
      true,
    );
    const middle = on.on(0, long * 0.35, 0);
    frill(t, {
      closed: false,
      line: (u) =>
        u < 0.3 ? place(0, u / 0.3) : u > 0.7 ? place(1, (1 - u) / 0.3) : place((u - 0.3) / 0.4, 1),
      down: (p) => add(unit(sub(p, middle)), [0, 0, 0.3]),
      out: outward,
      length: 0.022,
      waves: 18,
      depth: 0.004,
      cols: 90,
      rows: 2,
      color,
      weights: t.hanging,
    });
  };

/** Cloth for a bodice: a bib with straps over a blouse. */
export const pinafore = (blouse: string, bib: string, edge: string, motif = '') => {
  const half = (s: number) => {
    const x = (k: number) => (s > 0 ? k : 512 - k);
    // They come out from under the collar.
    const strap = (from: number) =>
      `<path d="M${x(from)} 30 L${x(from + 14)} 30 L${x(from + 16)} 130 L${x(from - 2)} 130z" fill="${edge}"/>`;
    return (
      `<path d="M${x(-9)} 112 H${x(58)} L${x(70)} 180 Q${x(128)} 184 ${x(128)} 184 V266 H${x(-9)}z" fill="${bib}" stroke="${edge}" stroke-width="6"/>` +
      `<path d="M${x(265)} 130 H${x(196)} L${x(186)} 180 Q${x(128)} 184 ${x(128)} 184 V266 H${x(265)}z" fill="${bib}" stroke="${edge}" stroke-width="6"/>` +
      strap(44) +
      strap(200)
    );
  };
  const bits = [20, 492, 60, 452, 0, 512].map(
    (x, i) => `<g transform="translate(${x} ${[140, 150, 200, 205, 180, 180][i]})">${motif}</g>`,
  );
  return edged('body', blouse, [], 256, half(1) + half(-1) + (motif && bits.join('')));
};

/** Short puffs that end in a small frill. */
export const frilledPuffs =
  (color: string, edge: string, size = 0.034) =>
  (t: Tailor) => {
    puffSleeves(t, { from: 0.02, to: 0.56, size, color });
    for (const s of SIDES)
      sleeve(t, s, {
        from: 0.53,
        to: 0.68,
        rows: 2,
        cols: 36,
        color: edge,
        offset: (k, u) => 0.006 + 0.016 * k * (1 + 0.3 * Math.cos(u * TAU * 9)),
      });
  };

/** Bows below the collar, all at one height. */
export const throatBows =
  (y: number, usual: number) =>
  (color: string, size = usual, tails = 1.1, off = 0.016) =>
  (t: Tailor) =>
    bow(t, { at: t.around(0, y, off), out: [0, 0.15, 1], size, color, tails });

/** A capelet over the shoulders; the strip is called `cape`. */
export const capelet =
  (hem = 0.985, wide = 0.155) =>
  (t: Tailor) =>
    cape(t, {
      hem,
      wide,
      overArms: 0.05,
      open: 0.05,
      folds: 6,
      rows: 8,
      cols: 48,
      fabric: 'cape',
      repeat: 2,
    });

interface Janes {
  leather: string;
  sole: string;
  sock: string;
  /** The frill around the ankle, and what sits on the toes. */
  frill?: string;
  toe?: (at: V3) => Mesh;
}

/** Shoes with a strap, and short socks in them. */
export const janes = (style: Janes) => (figure: Figure, id: string) => {
  const t = new Tailor(figure, new Cloth(lace('lace')));
  // Over long stockings.
  stockings(t, { top: 0.15, color: style.sock, offset: 0.0052 });
  const { frill: edge = '#ffffff' } = style;
  legFrills(t, { y: 0.153, length: 0.03, fabric: 'lace', color: edge, offset: 0.0068 });
  const o = { color: style.leather, sole: style.sole, platform: 0.014, open: PUMP, offset: 0.0064 };
  shoes(t, o, (last, sew, s) => {
    sew(strap(last, 0.46, 0.013, style.leather));
    sew(pearl(last.on(0.46, 0.17 * s, 0.006), 0.0045, GOLD));
    if (style.toe) sew(style.toe(last.on(0.75, 0, 0.003)));
  });
  return t.part(id, shoeNotes(t, o, ['foot']));
};

/** For the toes of such shoes. */
export const toeBow = (color: string) => (at: V3) =>
  makeBow({ at, out: [0, 0.8, 0.6], up: [0, 0.6, -0.8], size: 0.019, color, droop: 0.02 });
export const toeBlossom = (color: string) => (at: V3) =>
  makeBlossom({ at, out: [0, 0.8, 0.5], size: 0.017, color });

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
