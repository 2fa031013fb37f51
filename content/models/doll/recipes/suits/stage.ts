// The stage: short in front, a train of ruffles behind, lights on every edge.

import { type V3, add, smooth } from '../../base/math.ts';
import { pale, rgb } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import type { Figure } from '../../body/figure.ts';
import type { Recipes } from '../../recipe.ts';
import { bodice } from '../../sewing/bodice.ts';
import { bow } from '../../sewing/bow.ts';
import { standCollar } from '../../sewing/collar.ts';
import { Cloth, MOTIFS, edged, lace, strewn } from '../../sewing/fabric.ts';
import { GOLD, heart, star } from '../../sewing/jewels.ts';
import { bootLeg } from '../../sewing/legwear.ts';
import { type ShoeOptions, shoeNotes, shoes } from '../../sewing/shoes.ts';
import { flounce, skirt } from '../../sewing/skirt.ts';
import { gloveHands, shirtSleeves, slimSleeves } from '../../sewing/sleeve.ts';
import { Tailor, fromFront, outward } from '../../sewing/tailor.ts';
import { beads, belt, cord } from '../../sewing/trims.ts';

export const STAGE = {
  flame: '#ff5f7e',
  glow: '#ffb25e',
  cream: '#fff8ee',
  night: '#3b3566',
  aqua: '#7fe3e6',
  /** Hem of a layer: short in front, and falling to the calves behind. */
  train: (front: number, back: number) => (turn: number) =>
    front + (back - front) * smooth(0.16, 0.44, fromFront(turn)),
  charm: star,
};
export type Stage = typeof STAGE;

export const dress = (style: Stage) => (figure: Figure, id: string) => {
  const light = strewn('light', [style.flame, style.glow], {
    draw: MOTIFS.spark('#ffffff'),
    count: 40,
    size: [0.3, 0.9],
    from: 0.05,
  });
  const t = new Tailor(
    figure,
    new Cloth(
      light,
      lace('lace', '#ffffff', 64, 0.55),
      edged(
        'jacket',
        style.cream,
        [
          [GOLD, 116, 5],
          [style.flame, 123, 5],
        ],
        128,
      ),
    ),
  );
  const waist = 0.888;
  t.swing({ waist, hem: 0.42, radius: (k) => 0.085 + 0.17 * k, stiffness: 0.45 });

  for (const [front, back, wide, color] of [
    [0.655, 0.33, 0.15, style.aqua],
    [0.675, 0.42, 0.142, style.cream],
  ] as const) {
    const layer = skirt(t, {
      waist,
      hem: style.train(front, back),
      shape: (k) => 0.002 + wide * k ** 0.85,
      folds: 12,
      depth: 0.012,
      cols: 72,
      rows: 8,
      color: (k) => pale(color, 0.4 * (1 - k)),
    });
    flounce(t, layer, {
      k: 0.9,
      length: 0.045,
      lift: 0.01,
      waves: 22,
      depth: 0.01,
      fabric: 'lace',
      repeat: 5,
      cols: 100,
      color: '#ffffff',
      rows: 2,
    });
  }
  const top = skirt(t, {
    waist: waist + 0.002,
    hem: style.train(0.715, 0.54),
    shape: (k) => 0.014 + 0.16 * k ** 0.62,
    folds: 10,
    depth: 0.018,
    cols: 80,
    fabric: 'light',
    repeat: 3,
  });
  for (let i = 0; i < 10; i++) {
    const at = top.on(i / 10 + 0.05, 0.97, 0.006);
    t.add(style.charm(at, outward(at), 0.011, GOLD), t.hanging);
  }

  // A cropped jacket over a glittering bodice.
  bodice(t, {
    top: (u) => 1.05 - 0.02 * smooth(0.1, 0, fromFront(u)),
    bottom: waist - 0.004,
    cols: 40,
    fabric: 'light',
    repeat: 2,
  });
  bodice(t, {
    top: 1.11,
    bottom: (u) => 0.95 + 0.035 * smooth(0.16, 0.02, fromFront(u)),
    offset: (k) => 0.011 + 0.005 * k,
    open: 0.13,
    shirt: true,
    cols: 44,
    fabric: 'jacket',
    repeat: 1,
  });
  shirtSleeves(t, { to: 0.9, wide: 0.014, fabric: 'jacket', repeat: 1 });
  standCollar(t, { high: 0.032, open: 0.2, color: style.flame });
  for (const s of [1, -1]) {
    // Epaulettes with fringes of pearls.
    const shoulder = add(t.bone(s, 'UpperArm'), [0.006 * s, 0.034, 0]);
    t.add(blob(shoulder, [0.03, 0.008, 0.028], 12, 5, rgb(GOLD)));
    beads(
      t,
      Array.from({ length: 9 }, (_, i): V3 =>
        add(shoulder, [
          Math.cos(i / 2.55 - 1.57) * 0.03 * s,
          -0.008,
          Math.sin(i / 2.55 - 1.57) * 0.027,
        ]),
      ),
      0.0048,
      style.cream,
    );
    cord(
      t,
      [0.075, 0.1, 0.13].map((u, i) => t.around(u * s, 1.05 - i * 0.022, 0.02 + i * 0.001)),
      0.002,
      GOLD,
    );
    beads(
      t,
      [1.03, 1.0].map((y) => t.around(0.075 * s, y, 0.02)),
      0.005,
      GOLD,
    );
  }
  belt(t, { y: waist, width: 0.02, color: style.night });
  t.add(heart(t.around(0, waist, 0.016), [0, 0, 1], 0.016, GOLD), t.trunk);
  bow(t, {
    at: t.around(0.5, waist, 0.016),
    out: [0, 0.1, -1],
    size: 0.13,
    color: style.flame,
    tails: 1.9,
  });
  return t.part(id, { slot: 'dress', hides: ['chest', 'hips', 'seat'] }, { surface: 'satin' });
};

export const boots = (style: Stage) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const o: ShoeOptions = {
    color: style.cream,
    sole: GOLD,
    heel: 28,
    heelWidth: 0.45,
    toe: style.flame,
  };
  shoes(t, o, (last, sew) => sew(style.charm(last.on(0.74, 0, 0.004), [0, 0.8, 0.6], 0.012, GOLD)));
  for (const s of [1, -1])
    bootLeg(t, s, {
      top: 0.56,
      color: style.cream,
      cuff: [0.05, style.flame],
      offset: [0.004, 0.0045],
    });
  return t.part(id, shoeNotes(t, o, ['foot', 'shin', 'calf', 'knee', 'kneeTop']), {
    surface: 'satin',
    texture: undefined,
  });
};

export const gloves = (style: Stage) => (figure: Figure, id: string) => {
  const t = new Tailor(
    figure,
    new Cloth(
      edged(
        'glove',
        style.cream,
        [
          [GOLD, 2, 5],
          [style.flame, 9, 4],
        ],
        64,
      ),
    ),
  );
  slimSleeves(t, { from: 1.4, to: 1.98, fabric: 'glove', repeat: 1, rows: 7 });
  gloveHands(t, style.cream);
  return t.part(id, { slot: 'handDec', hides: ['hand'] });
};

export const recipes: Recipes = {
  dress_stage_star: dress(STAGE),
  shoe_stage_boots: boots(STAGE),
  hand_stage_cuffs: gloves(STAGE),
};
