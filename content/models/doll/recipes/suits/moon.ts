// Moon silk: a high-waisted skirt that falls like mist, wide sleeves and a floating ribbon, for the
// festival of the full moon.

import { Path, type V3, add, cross, mul, smooth, unit } from '../../base/math.ts';
import { pale, rgb, run, sheet } from '../../base/mesh.ts';
import type { Figure } from '../../body/figure.ts';
import type { Recipes } from '../../recipe.ts';
import { bodice } from '../../sewing/bodice.ts';
import { bow } from '../../sewing/bow.ts';
import { lapel } from '../../sewing/collar.ts';
import { Cloth, MOTIFS, edged, goldBorder, strewn } from '../../sewing/fabric.ts';
import { GOLD, crescent, pearl } from '../../sewing/jewels.ts';
import { makePetal } from '../../sewing/petals.ts';
import { PUMP, type ShoeOptions, shoeNotes, shoes } from '../../sewing/shoes.ts';
import { skirt } from '../../sewing/skirt.ts';
import { wideSleeves } from '../../sewing/sleeve.ts';
import { Tailor } from '../../sewing/tailor.ts';
import { belt } from '../../sewing/trims.ts';

export const MOON = {
  dusk: '#8f9fe0',
  mist: '#e6ecff',
  peach: '#ffc9b8',
  jade: '#7cc7b4',
  ribbon: '#e4fff4',
  /** The long skirt: its dye from chest to hem, what is painted on it, its folds. */
  skirt: ['#ffc9b8', '#a9b7f0'] as [string, string],
  motif: MOTIFS.cloud('#ffffff'),
  folds: 17,
  /** How far the sleeves hang down. */
  sleeve: 0.19,
  /** What stands in the middle of her hair. */
  jewel: (at: V3) => crescent(at, [0, 0.15, 1], 0.026).add(pearl(add(at, [0, 0, 0.006]), 0.006)),
  trim: moonBow,
};
export type Moon = typeof MOON;

function moonBow(t: Tailor, chest: number): void {
  bow(t, {
    at: t.around(0.02, chest - 0.002, 0.02),
    out: [0, 0, 1],
    size: 0.038,
    color: MOON.peach,
    tails: 7,
    weights: t.hanging,
  });
  t.add(crescent(t.around(0.02, chest - 0.004, 0.03), [0, 0, 1], 0.011), t.trunk);
}

/** Her skirt begins right below the chest. The ribbon swings with it. */
const SWING = { waist: 0.95, hem: 0.07, radius: (k: number) => 0.08 + 0.13 * k };

export const dress = (style: Moon) => (figure: Figure, id: string) => {
  const mist = strewn(
    'mist',
    style.skirt,
    { draw: style.motif, count: 30, size: [1.4, 3], from: 0.35, squash: 0.36 },
    goldBorder(),
  );
  const t = new Tailor(
    figure,
    new Cloth(
      mist,
      edged(
        'band',
        style.dusk,
        [
          [GOLD, 4, 3],
          [GOLD, 25, 3],
        ],
        32,
      ),
    ),
  );
  const chest = 1.0;
  t.swing(SWING);
  skirt(t, {
    waist: chest,
    hem: 0.065,
    shape: (k) => 0.006 + 0.125 * k ** 0.85,
    folds: style.folds,
    depth: 0.017,
    rows: 16,
    cols: 102,
    fabric: 'mist',
    repeat: 2,
  });

  // A shirt shows where the jacket is open at the throat.
  bodice(t, { top: 1.108, bottom: chest, offset: 0.002, rows: 4, cols: 24, color: style.mist });
  // The jacket closes left over right, edged with a band.
  bodice(t, {
    top: (u) => 1.112 - 0.05 * smooth(0.12, 0, Math.min(u, 1 - u)),
    bottom: chest - 0.01,
    offset: 0.0065,
    shirt: true,
    cols: 44,
    color: run('#ffffff', style.mist),
  });
  wideSleeves(t, {
    drop: style.sleeve,
    color: (k) => (k > 0.93 ? rgb(style.dusk) : pale(style.mist, 1 - k)),
  });
  lapel(t, {
    through: [
      [-0.4, 1.118],
      [-0.2, 1.112],
      [-0.08, 1.075],
      [0.06, 1.02],
      [0.12, 0.99],
    ],
    width: 0.02,
    fabric: 'band',
    repeat: 1,
  });
  lapel(t, {
    through: [
      [0.4, 1.118],
      [0.2, 1.112],
      [0.08, 1.075],
      [-0.06, 1.02],
      [-0.12, 0.99],
    ],
    width: 0.02,
    offset: 0.0115,
    fabric: 'band',
    repeat: 1,
  });
  belt(t, { y: chest, width: 0.026, offset: 0.011, fabric: 'band', repeat: 2 });
  style.trim(t, chest);
  return t.part(
    id,
    {
      slot: 'dress',
      hides: [
        'chest',
        'hips',
        'seat',
        'thighTop',
        'thigh',
        'knee',
        'kneeTop',
        'shoulders',
        'upperArm',
        'forearm',
      ],
    },
    { surface: 'satin' },
  );
};

export const slippers = (style: Moon) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const o: ShoeOptions = { color: style.dusk, sole: '#fff3e0', platform: 0.01, open: PUMP };
  shoes(t, o, (last, sew) => {
    const tip = last.path.at(1);
    sew(
      makePetal({
        at: add(tip, [0, -0.002, 0.004]),
        along: [0, 0.6, 1],
        out: [0, 1, -0.5],
        length: 0.026,
        width: 0.016,
        curl: 0.5,
        colors: [style.dusk, GOLD],
        rows: 5,
      }),
    );
    sew(pearl(last.on(0.82, 0, 0.004), 0.005, style.peach));
  });
  return t.part(id, shoeNotes(t, o), { surface: 'satin', texture: undefined });
};

/** A long ribbon that lies around her shoulders and flows down over the skirt on both sides. */
export const ribbon = (style: Moon) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  t.swing(SWING);
  const half: V3[] = [
    [0, 1.04, -0.135],
    [0.065, 1.08, -0.11],
    [0.092, 1.122, -0.03],
    [0.083, 1.09, 0.036],
    [0.064, 1.03, 0.07],
    [0.064, 0.96, 0.092],
    [0.086, 0.8, 0.13],
    [0.102, 0.6, 0.158],
    [0.118, 0.4, 0.186],
    [0.125, 0.25, 0.205],
  ];
  const line = new Path([
    ...half
      .slice(1)
      .reverse()
      .map(([x, y, z]): V3 => [-x, y, z]),
    ...half,
  ]);
  const m = sheet(3, 56, (u, v) => {
    const p = line.at(v);
    const wide = 0.056 * Math.min(1, Math.min(v, 1 - v) * 14 + 0.25);
    // It lies flat on her, however it turns.
    const out: V3 = [p[0], Math.max(0, p[1] - 1.03), p[2]];
    const across = unit(cross(out, line.tangent(v)));
    return {
      p: add(p, mul(across, (u - 0.5) * wide)),
      color: run(style.jade, style.ribbon)(Math.abs(v * 2 - 1)),
      light: 0.9,
    };
  });
  t.add(m, t.hanging);
  return t.part(id, { slot: 'wing' }, { surface: 'satin', texture: undefined });
};

export const recipes: Recipes = {
  dress_moon_silk: dress(MOON),
  shoe_moon_slippers: slippers(MOON),
  wing_moon_ribbon: ribbon(MOON),
};
