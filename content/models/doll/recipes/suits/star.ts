// The star witch: a dress with a hem like a torn sky, a cape full of stars, a hat with a will.

import { Path, TAU, type V3, add, lerp, profile } from '../../base/math.ts';
import { Mesh, rgb, run, sheet } from '../../base/mesh.ts';
import { tube } from '../../base/shapes.ts';
import type { Figure } from '../../body/figure.ts';
import { hip } from '../../../../clips/heroine/arms.ts';
import { both } from '../../../../clips/heroine/gestures.ts';
import { hold } from '../../../../clips/heroine/hold.ts';
import type { Recipes } from '../../recipe.ts';
import { bodice } from '../../sewing/bodice.ts';
import { bow, makeBow } from '../../sewing/bow.ts';
import { cape, standCollar } from '../../sewing/collar.ts';
import { Cloth, MOTIFS, striped, strewn } from '../../sewing/fabric.ts';
import { GOLD, crescent, headPiece, star, wire } from '../../sewing/jewels.ts';
import { bootLeg, stockings } from '../../sewing/legwear.ts';
import { type ShoeOptions, shoeNotes, shoes } from '../../sewing/shoes.ts';
import { skirt } from '../../sewing/skirt.ts';
import { bellSleeves } from '../../sewing/sleeve.ts';
import { Tailor, outward } from '../../sewing/tailor.ts';
import { beads, belt, cord } from '../../sewing/trims.ts';

export const STAR = {
  night: '#3d2f7a',
  plum: '#6a4bb8',
  lilac: '#b79cf0',
  silk: '#e3d4ff',
  /** Long points like flames, shorter in front. */
  hem: (points: number, low: number) => (turn: number) =>
    low + 0.05 * Math.cos(turn * TAU) - 0.085 * Math.abs(Math.cos(turn * points * Math.PI)) ** 3,
  /** What hangs at her belt, choker and ears. */
  charm: crescent,
  sleeves: wizardSleeves,
};
export type Star = typeof STAR;
const sky = (name: string, from: string, to: string) =>
  strewn(name, [from, to], {
    draw: MOTIFS.spark('#ffe9a8'),
    count: 60,
    size: [0.25, 0.9],
    from: 0.05,
  });

function wizardSleeves(t: Tailor): void {
  bellSleeves(t, {
    from: 0.32,
    to: 1.75,
    wide: 0.075,
    color: run(STAR.lilac, STAR.plum),
    fabric: 'silk',
    repeat: 2,
  });
}

export const dress = (style: Star) => (figure: Figure, id: string) => {
  const t = new Tailor(
    figure,
    new Cloth(
      sky('sky', style.night, style.plum),
      strewn('silk', [style.lilac, style.silk], {
        draw: MOTIFS.dot('#ffffff'),
        count: 26,
        size: [0.3, 0.6],
      }),
    ),
  );
  const waist = 0.89;
  t.swing({ waist, hem: 0.5, radius: (k) => 0.08 + 0.17 * k });
  skirt(t, {
    waist,
    hem: style.hem(7, 0.58),
    shape: (k) => 0.004 + 0.135 * k,
    folds: 7,
    depth: 0.014,
    cols: 84,
    fabric: 'silk',
    repeat: 2,
  });
  const over = skirt(t, {
    waist: waist + 0.003,
    hem: style.hem(6, 0.66),
    shape: (k) => 0.006 + 0.15 * k ** 0.8,
    folds: 6,
    depth: 0.02,
    cols: 84,
    fabric: 'sky',
    repeat: 2,
  });
  for (let i = 0; i < 6; i++) {
    const at = over.on(i / 6, 0.985, 0.004);
    t.add(star(add(at, [0, -0.008, 0]), outward(at), 0.012, GOLD), t.hanging);
  }

  bodice(t, {
    top: (u) => 1.06 + 0.02 * Math.cos(u * TAU * 2),
    bottom: waist - 0.004,
    cols: 44,
    fabric: 'sky',
    repeat: 2,
  });
  bodice(t, {
    top: (u) => 0.955 + 0.02 * Math.cos(u * TAU * 5),
    bottom: waist - 0.01,
    offset: 0.009,
    color: run(style.plum, style.night),
  });
  for (const y of [0.95, 0.93, 0.91])
    cord(
      t,
      [t.around(-0.045, y, 0.011), t.around(0, y - 0.01, 0.013), t.around(0.045, y, 0.011)],
      0.0016,
      GOLD,
      t.trunk,
    );
  standCollar(t, { high: 0.034, open: 0.16, color: run(style.lilac, style.night) });
  style.sleeves(t);
  belt(t, { y: waist, width: 0.014, color: GOLD });
  t.add(style.charm(t.around(0, waist, 0.018), [0, 0, 1], 0.016), t.trunk);
  bow(t, {
    at: t.around(0.5, waist, 0.012),
    out: [0, 0.1, -1],
    size: 0.07,
    color: style.plum,
    tails: 2.2,
  });
  return t.part(id, { slot: 'dress', hides: ['chest', 'hips', 'seat'] }, { surface: 'satin' });
};

export const boots = (style: Star) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const o: ShoeOptions = {
    color: style.night,
    sole: style.night,
    heel: 24,
    heelWidth: 0.55,
    toe: style.plum,
    // Room for stockings.
    offset: 0.0075,
  };
  shoes(t, o, (last, sew) => sew(star(last.on(0.72, 0, 0.004), [0, 0.8, 0.6], 0.011, GOLD)));
  for (const s of [1, -1])
    bootLeg(t, s, {
      top: 0.3,
      color: style.night,
      cuff: [0.035, style.lilac],
      offset: [0.0095, 0.014],
    });
  return t.part(id, shoeNotes(t, o, ['foot', 'shin']), {
    surface: 'satin',
    texture: undefined,
  });
};

export const tights = (style: Star) => (figure: Figure, id: string) => {
  const t = new Tailor(figure, new Cloth(striped('stripes', '#fff6ff', style.lilac, 8, 64)));
  stockings(t, { top: 0.6, fabric: 'stripes', repeat: 1 });
  return t.part(id, { slot: 'sock', hides: ['foot', 'shin', 'calf', 'knee', 'kneeTop'] });
};

/** A soft cone that bends over backwards, on a brim that waves. */
export const hat = (style: Star) => (figure: Figure, id: string) => {
  const m = new Mesh();
  const tip = new Path([
    // It rises upright from the brim, or there would be a gap in front.
    [0, 0.056, -0.012],
    [0, 0.085, -0.012],
    [0, 0.14, -0.02],
    [0.012, 0.215, -0.045],
    [0.05, 0.26, -0.1],
    [0.088, 0.24, -0.14],
  ]);
  const wide = profile([0, 0.149, 0.1, 0.147, 0.35, 0.102, 0.7, 0.044, 1, 0.004]);
  m.add(
    tube(tip, (k) => wide(k) * (1 + 0.05 * Math.sin(k * 22) * k), 20, 18, {
      color: (k) => run(style.night, style.plum)(k),
    }),
  );
  m.add(
    sheet(
      40,
      6,
      (u, v) => {
        const under = v > 0.55;
        // Out, and on the underside back to her hair, or one would look into the crown.
        const out = under ? 1 - (v - 0.55) / 0.45 : v / 0.55;
        // A wider one would meet hands that she lifts.
        const r = lerp(under ? 0.106 : 0.144, 0.238, out);
        const wave = 0.014 * Math.sin(u * TAU * 3 + 0.7) * out - 0.012 * out;
        return {
          p: [
            Math.sin(u * TAU) * r,
            0.058 + wave - (under ? 0.004 : 0),
            Math.cos(u * TAU) * r - 0.012,
          ],
          color: rgb(under ? style.lilac : style.night),
        };
      },
      { wrap: true },
    ),
  );
  const band = Array.from({ length: 25 }, (_, i): V3 => [
    Math.sin((i / 24) * TAU) * 0.151,
    0.078,
    Math.cos((i / 24) * TAU) * 0.151 - 0.012,
  ]);
  m.add(
    wire(band, 0.007, GOLD, 36),
    makeBow({
      at: [-0.117, 0.085, 0.097],
      out: [-0.7, 0.15, 0.7],
      size: 0.05,
      color: style.lilac,
      tails: 0.8,
    }),
  );
  m.add(
    star([0.088, 0.225, -0.14], [0.3, 0, 1], 0.022, GOLD),
    star([0.031, 0.118, 0.12], [0.2, 0.3, 1], 0.02, '#ffe9a8'),
  );
  const part = headPiece(figure, id, 'headDec', m, 'cloth', ['crown', 'knot']);
  // A brim this wide would leave her whole face in the dark.
  part.pieces[0].extras = { throwsShadow: false };
  return part;
};

export const nightCape = (style: Star) => (figure: Figure, id: string) => {
  const t = new Tailor(figure, new Cloth(sky('sky', style.plum, style.night)));
  cape(t, {
    hem: (u) => 0.46 - 0.06 * Math.abs(Math.cos(u * TAU * 2.5)),
    wide: 0.36,
    open: 0.58,
    swing: true,
    fabric: 'sky',
    repeat: 2,
  });
  const [a, b] = [-0.2, 0.2].map((u) => t.around(u, 1.098, 0.014));
  beads(t, [a, b], 0.008, GOLD);
  cord(t, [a, t.around(0, 1.07, 0.012), b], 0.002, GOLD);
  // Hands behind her back would come through it.
  return t.part(id, { slot: 'wing', hides: ['mane', 'wrap'], hold: hold(t.skeleton, both(hip)) });
};

export const recipes: Recipes = {
  dress_star_witch: dress(STAR),
  shoe_star_boots: boots(STAR),
  sock_star_stripes: tights(STAR),
  head_star_hat: hat(STAR),
  wing_star_cape: nightCape(STAR),
};
