// School days: a sailor blouse over pleats, frilled socks, a beret and a satchel on the back.

import { TAU, type V3, lerp, smooth } from '../../base/math.ts';
import { Mesh, rgb, run, sheet } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import type { Figure } from '../../body/figure.ts';
import type { Recipes } from '../../recipe.ts';
import { bodice } from '../../sewing/bodice.ts';
import { blossom, bow, makeBow } from '../../sewing/bow.ts';
import { flatCollar } from '../../sewing/collar.ts';
import { Cloth, edged, gathers, lace, pleats } from '../../sewing/fabric.ts';
import { GOLD, headPiece, pearl } from '../../sewing/jewels.ts';
import { legFrills, stockings } from '../../sewing/legwear.ts';
import { PUMP, type ShoeOptions, shoeNotes, shoes, strap } from '../../sewing/shoes.ts';
import { SHAPES, skirt } from '../../sewing/skirt.ts';
import { shirtSleeves } from '../../sewing/sleeve.ts';
import { Tailor } from '../../sewing/tailor.ts';
import { beads, cord } from '../../sewing/trims.ts';

export const SCHOOL = {
  navy: '#41518f',
  red: '#ee5f76',
  white: '#ffffff',
  fold: '#232b5c',
  cap: '#33427c',
  leather: '#8a4f42',
  sole: '#5d3531',
  bag: ['#f2a65a', '#ffbf74', '#d98a45'],
  /** The square flap of a sailor's collar; 0 = round like a doll's. */
  flap: 0.05,
  sleeve: 0.62,
  /** Colour of a plaid on the skirt, if it has one. */
  checks: '',
  /** More lines around the skirt. */
  lines: [] as [color: string, at: number, width: number][],
  trim: scarfBow,
};
export type School = typeof SCHOOL;

function scarfBow(t: Tailor): void {
  bow(t, {
    at: t.around(0, 1.038, 0.016),
    out: [0, 0.15, 1],
    size: 0.05,
    color: SCHOOL.red,
    tails: 1.1,
    droop: 0.25,
  });
}

export const blouse = (style: School) => (figure: Figure, id: string) => {
  const t = new Tailor(
    figure,
    new Cloth(
      edged('collar', style.navy, [
        [style.white, 40, 5],
        [style.white, 50, 3],
      ]),
      edged(
        'cuff',
        '#fffdfb',
        [
          [style.navy, 104, 24],
          [style.white, 112, 3],
        ],
        128,
      ),
      edged('shirt', '#fffdfb', [], 256, gathers(256, 17, 80, '#cfc3e2')),
    ),
  );
  const bottom = 0.853;
  const loose = (k: number, u: number) =>
    0.006 +
    0.011 * smooth(0.35, 0.85, k) * (1 - smooth(0.93, 1, k)) +
    0.0015 * Math.sin(u * TAU * 7) * k;
  bodice(t, {
    top: 1.108,
    bottom,
    offset: loose,
    rows: 16,
    cols: 48,
    shirt: true,
    fabric: 'shirt',
    repeat: 1,
  });
  shirtSleeves(t, { to: style.sleeve, wide: 0.0225, fabric: 'cuff' });
  flatCollar(t, { width: 0.062, flap: style.flap, fabric: 'collar' });
  beads(
    t,
    [0.975, 0.93, 0.885].map((y) => t.around(0, y, loose((1.108 - y) / 0.255, 0) + 0.001)),
    0.0048,
    GOLD,
  );
  style.trim(t);
  return t.part(id, { slot: 'dress', hides: ['chest', 'shoulders'] });
};

export const pleated = (style: School) => (figure: Figure, id: string) => {
  const t = new Tailor(
    figure,
    new Cloth(
      pleats(
        'pleats',
        style.navy,
        style.fold,
        [[style.white, 105, 5], [style.white, 114, 3], ...style.lines],
        128,
        style.checks,
      ),
    ),
  );
  const waist = 0.875;
  t.swing({
    count: 10,
    waist,
    hem: 0.62,
    radius: (k) => 0.085 + SHAPES.pleated(k),
    stiffness: 0.5,
  });
  skirt(t, {
    waist,
    hem: 0.615,
    shape: SHAPES.pleated,
    folds: 18,
    depth: 0.007,
    pleat: 1,
    cols: 108,
    rows: 8,
    fabric: 'pleats',
    repeat: 3,
  });
  return t.part(id, { slot: 'dress', hides: ['hips'] });
};

export const socks = (_: School) => (figure: Figure, id: string) => {
  const t = new Tailor(figure, new Cloth(lace('lace')));
  stockings(t, { top: 0.165, color: '#fffdfd' });
  legFrills(t, { y: 0.168, length: 0.032, fabric: 'lace', color: '#fffdfd' });
  return t.part(id, { slot: 'sock', hides: ['foot'] });
};

export const loafers = (style: School) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const o: ShoeOptions = { color: style.leather, sole: style.sole, platform: 0.013, open: PUMP };
  shoes(t, o, (last, sew, s) => {
    sew(strap(last, 0.46, 0.012, style.leather));
    sew(pearl(last.on(0.46, 0.17 * s, 0.006), 0.0045, GOLD));
  });
  return t.part(id, shoeNotes(t, o), { surface: 'shiny', texture: undefined });
};

/** A beret that slides to one side, with a badge. */
export const beret = (style: School) => (figure: Figure, id: string) => {
  const m = sheet(
    30,
    9,
    (u, v) => {
      const a = u * TAU;
      const r =
        lerp(0.118, 0, v ** 1.6) +
        0.045 * Math.sin(Math.min(1, v * 1.5) * Math.PI) * (v < 0.66 ? 1 : 0);
      return {
        p: [
          Math.sin(a) * r + 0.024 * v,
          0.088 + 0.064 * Math.sin((v * Math.PI) / 2) - 0.016 * Math.sin(a) * v,
          Math.cos(a) * r - 0.018,
        ],
        color: run(style.cap, style.navy)(v * 2),
      };
    },
    { wrap: true, flip: true },
  );
  m.add(
    blob([0.024, 0.156, -0.018], [0.006, 0.012, 0.006], 7, 5, rgb(style.navy)),
    pearl([-0.07, 0.11, 0.096], 0.009, GOLD),
  );
  m.add(
    makeBow({
      at: [0.085, 0.1, 0.09],
      out: [0.7, 0.2, 0.8],
      size: 0.032,
      color: style.red,
      tails: 0.8,
    }),
  );
  return headPiece(figure, id, 'headDec', m, 'cloth', ['crown']);
};

export const satchel = (style: School) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const box = (at: V3, size: V3, color: string) => blob(at, size, 16, 10, rgb(color), 0.42);
  t.add(
    new Mesh().add(
      box([0, 0.985, -0.112], [0.078, 0.082, 0.034], style.bag[0]),
      box([0, 1.022, -0.118], [0.08, 0.05, 0.036], style.bag[1]),
      box([0, 0.945, -0.148], [0.05, 0.03, 0.012], style.bag[1]),
    ),
    t.trunk,
  );
  for (const s of [1, -1]) {
    const over: V3[] = [
      [0.05 * s, 0.93, -0.085],
      [0.088 * s, 0.97, -0.02],
      [0.082 * s, 1.04, 0.052],
      [0.064 * s, 1.108, 0.014],
      [0.05 * s, 1.07, -0.08],
    ];
    cord(t, over, 0.0065, style.bag[2], t.trunk, 20);
  }
  t.add(pearl([0, 0.982, -0.158], 0.009, GOLD), t.trunk);
  blossom(t, { at: [0.055, 0.955, -0.152], out: [0.2, 0, -1], size: 0.02, color: '#ffffff' });
  return t.part(id, { slot: 'wing' }, { texture: undefined });
};

export const recipes: Recipes = {
  top_school_sailor: blouse(SCHOOL),
  skirt_school_pleats: pleated(SCHOOL),
  sock_school_frill: socks(SCHOOL),
  shoe_school_janes: loafers(SCHOOL),
  head_school_beret: beret(SCHOOL),
  wing_school_satchel: satchel(SCHOOL),
};
