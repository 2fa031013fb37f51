// The sea singer: a gown that holds her like water and opens into a fin.

import { TAU, type V3, add, bump, lerp } from '../../base/math.ts';
import type { Mesh } from '../../base/mesh.ts';
import { run, sheet } from '../../base/mesh.ts';
import type { Figure } from '../../body/figure.ts';
import type { Recipes } from '../../recipe.ts';
import { bodice } from '../../sewing/bodice.ts';
import { putOn } from '../../sewing/bow.ts';
import { Cloth, lace, scales } from '../../sewing/fabric.ts';
import { PEARL, star } from '../../sewing/jewels.ts';
import { type ShoeOptions, shoeNotes, shoes, strap } from '../../sewing/shoes.ts';
import { SHAPES, type Skirt, flounce, skirt } from '../../sewing/skirt.ts';
import { slimSleeves } from '../../sewing/sleeve.ts';
import { Tailor, fromFront, outward } from '../../sewing/tailor.ts';
import { beads } from '../../sewing/trims.ts';
import { petal } from '../../sewing/petals.ts';

const WAIST = 0.9;

export const SEA = {
  glint: '#c9fff0',
  /** Rows of scales on the gown. */
  scales: 15,
  /** Height of the hem in front and behind. */
  hem: [0.1, 0.07],
  /** Height of the coral twigs on her crown. */
  twigs: 0.058,
  trim: finsAndShells,
  deep: '#1f86a8',
  sea: '#4cc3c9',
  foam: '#d6fff2',
  coral: '#ff9a8a',
};
export type Sea = typeof SEA;

/** A ribbed shell, opening upwards. */
export const shell = (at: V3, out: V3, size: number, color = '#ffe1e6'): Mesh =>
  putOn(
    sheet(20, 5, (u, v) => {
      const a = lerp(-1.15, 1.15, u);
      const rib = Math.abs(Math.sin(u * Math.PI * 5));
      const r = v * (0.9 + 0.1 * rib);
      return {
        p: [
          Math.sin(a) * r,
          Math.cos(a) * r - 0.35,
          0.35 * Math.sin(v * Math.PI * 0.8) + 0.05 * rib * v,
        ],
        color: run('#ffffff', color)(1 - v * 0.7),
        light: 0.75 + 0.25 * rib,
      };
    }),
    at,
    out,
    size,
  );

/** Long fins on both hips, two shells on the bodice, pearls around her waist. */
function finsAndShells(t: Tailor, _gown: Skirt): void {
  for (const s of [1, -1])
    for (const [i, turn] of [0.2, 0.27, 0.34].entries()) {
      const at = t.around(turn * s, WAIST - 0.03, 0.008);
      const o = outward(at);
      petal(t, {
        at,
        along: [o[0] * 0.35, -1, o[2] * 0.35],
        out: o,
        length: 0.3 - i * 0.03,
        width: 0.085,
        curl: 0.3,
        bend: 0.1,
        colors: [SEA.deep, SEA.sea, SEA.foam],
        point: 1.6,
      });
    }

  for (const s of [1, -1])
    t.add(
      shell(t.around(0.072 * s, 0.992, 0.004), t.figure.normal(t.around(0.072 * s, 0.992)), 0.05),
      t.trunk,
    );
  beads(
    t,
    Array.from({ length: 30 }, (_, i) =>
      t.around(i / 30, WAIST - 0.012 - 0.02 * Math.cos((i / 30) * TAU), 0.008),
    ),
    0.0048,
    PEARL,
    t.trunk,
  );
  t.add(star(t.around(0, WAIST - 0.034, 0.012), [0, 0, 1], 0.017, SEA.coral), t.trunk);
}

export const dress = (style: Sea) => (figure: Figure, id: string) => {
  const t = new Tailor(
    figure,
    new Cloth(
      scales('scales', [style.sea, style.deep], style.glint, style.scales, 80),
      scales('shells', [style.sea, style.deep], style.glint, 4, 40),
      lace('foam', '#ffffff', 64, 0.6),
    ),
  );
  // Too narrow to fly: her feet would come through.
  t.swing({ waist: 0.86, hem: 0.08, radius: (k) => 0.09 + SHAPES.trumpet(k), stiffness: 0.54 });
  const gown = skirt(t, {
    waist: WAIST,
    hem: (u) => lerp(style.hem[0], style.hem[1], Math.abs(Math.sin(u * Math.PI))),
    shape: SHAPES.trumpet,
    folds: 9,
    depth: 0.013,
    rows: 18,
    cols: 72,
    fabric: 'scales',
    repeat: 4,
    weights: t.hanging,
  });
  // Two rings of foam where the fin begins.
  flounce(t, gown, {
    k: 0.7,
    length: 0.16,
    waves: 12,
    depth: 0.024,
    flare: 0.75,
    fabric: 'foam',
    repeat: 4,
    cols: 84,
    color: run(style.sea, style.foam),
  });
  flounce(t, gown, {
    k: 0.84,
    length: 0.13,
    waves: 13,
    depth: 0.026,
    flare: 0.8,
    fabric: 'foam',
    repeat: 4,
    cols: 84,
    color: run(style.foam, '#ffffff'),
  });
  const edge = (u: number) => 1.028 + 0.014 * bump(fromFront(u), 0.07, 0.05);
  bodice(t, { top: edge, bottom: WAIST - 0.004, fabric: 'shells', repeat: 4, cols: 40 });
  style.trim(t, gown);
  return t.part(
    id,
    {
      slot: 'dress',
      hides: ['chest', 'hips', 'seat', 'thighTop', 'thigh', 'kneeTop', 'knee', 'calf'],
    },
    { surface: 'satin' },
  );
};

export const sandals = (style: Sea) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const o: ShoeOptions = {
    color: style.sea,
    sole: '#fbe6b8',
    heel: 26,
    heelWidth: 0.4,
    open: (k) => (k < 0.12 ? 0.22 : 0.4),
    offset: 0.0025,
  };
  shoes(t, o, (last, sew) => {
    for (const at of [0.68, 0.8]) sew(strap(last, at, 0.009, PEARL));
    sew(star(last.on(0.74, 0, 0.006), [0, 0.85, 0.5], 0.012, style.coral));
  });
  return t.part(id, shoeNotes(t, o), { surface: 'shiny', texture: undefined });
};

/** Sheer cuffs with little fins. */
export const cuffs = (style: Sea) => (figure: Figure, id: string) => {
  const t = new Tailor(
    figure,
    new Cloth(scales('scales', [style.foam, style.sea], '#ffffff', 5, 48)),
  );
  slimSleeves(t, { from: 1.28, to: 1.94, fabric: 'scales', repeat: 2, rows: 7 });
  for (const s of [1, -1]) {
    const arm = t.skeleton.armDirection(s);
    const from = t.bone(s, 'Forearm');
    for (const [k, length] of [
      [0.07, 0.075],
      [0.095, 0.06],
      [0.118, 0.045],
    ]) {
      const at = add(from, [arm[0] * k, arm[1] * k, -0.014]);
      petal(
        t,
        {
          at,
          along: [-arm[0] * 0.5, -arm[1] * 0.5, -1],
          out: [s, 0.5, 0],
          length,
          width: 0.03,
          curl: 0.1,
          bend: 0.1,
          colors: [style.sea, style.foam],
          rows: 5,
        },
        t.skeleton.weigh,
      );
    }
  }
  return t.part(id, { slot: 'handDec' });
};

export const recipes: Recipes = {
  dress_sea_song: dress(SEA),
  shoe_sea_sandals: sandals(SEA),
  hand_sea_fins: cuffs(SEA),
};
