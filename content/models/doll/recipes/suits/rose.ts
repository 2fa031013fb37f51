// The rose ball: a gown like a flower upside down, for the petal princess.

import { TAU, type V3, add, bump, lerp, mul } from '../../base/math.ts';
import { Mesh, pale } from '../../base/mesh.ts';
import type { Figure } from '../../body/figure.ts';
import { left, right } from '../../../../clips/heroine/gestures.ts';
import { offGown, onGown } from '../../../../clips/heroine/arms.ts';
import { hold } from '../../../../clips/heroine/hold.ts';
import type { Recipes } from '../../recipe.ts';
import { bodice } from '../../sewing/bodice.ts';
import { blossom, bow, makeBlossom } from '../../sewing/bow.ts';
import { ruff } from '../../sewing/collar.ts';
import { Cloth, MOTIFS, goldBorder, lace, strewn } from '../../sewing/fabric.ts';
import {
  GOLD,
  PEARL,
  earrings,
  headPiece,
  heart,
  onHair,
  pearl,
  wire,
} from '../../sewing/jewels.ts';
import { PUMP, type ShoeOptions, shoeNotes, shoes } from '../../sewing/shoes.ts';
import { SHAPES, type Skirt, flounce, skirt } from '../../sewing/skirt.ts';
import { gloveHands, puffSleeves, slimSleeves } from '../../sewing/sleeve.ts';
import { Tailor, fromFront, outward } from '../../sewing/tailor.ts';
import { belt, beads, frill } from '../../sewing/trims.ts';

export const ROSE = {
  satin: '#f27ba4',
  light: '#ffc3d6',
  pale: '#ffe4ec',
  rose: '#ffd6e2',
  shoe: '#f78fb2',
  gem: '#f2638f',
  drop: '#ff8fb2',
  ribbon: '#ffb3cb',
  /** How far the overskirt opens in front, as part of a turn, and where it ends. */
  open: 0.2,
  hem: (turn: number) => 0.31 + 0.035 * Math.cos(turn * TAU),
  trim: waterfall,
  sleeves: (t: Tailor): void => puffSleeves(t, { color: (k) => pale('#ffe4ec', 0.3 + k * 0.3) }),
};
export type Rose = typeof ROSE;

/** Flounces run down the front between ruffled edges, held by blossoms. */
function waterfall(t: Tailor, under: Skirt, over: Skirt): void {
  for (const [i, k] of [0.13, 0.29, 0.45, 0.61, 0.77].entries()) {
    const wide = lerp(0.09, 0.135, i / 4);
    flounce(t, under, {
      k,
      from: -wide,
      to: wide,
      sag: 0.02,
      lift: 0.012,
      length: 0.135,
      waves: 4 + i,
      flare: 0.42,
      fabric: 'flounce',
      repeat: 0.8 + i * 0.15,
      color: (v) => pale(ROSE.pale, v),
      cols: 28,
    });
  }
  for (const s of [1, -1]) {
    const side = (s * ROSE.open) / 2;
    frill(t, {
      line: (u) => over.on(side + 0.006 * s, lerp(0.06, 0.98, u), 0.002),
      down: () => [-s, -0.15, 0.25],
      length: 0.03,
      waves: 11,
      depth: 0.007,
      closed: false,
      fabric: 'lace',
      repeat: 4,
      cols: 50,
      weights: t.hanging,
    });
    for (const [k, size] of [
      [0.36, 0.05],
      [0.42, 0.034],
    ] as const) {
      const at = over.on(side + 0.012 * s + (0.42 - k) * 0.2 * s, k, 0.016);
      blossom(t, {
        at,
        out: outward(at),
        size,
        color: ROSE.rose,
        heart: GOLD,
        petals: 6,
        weights: t.hanging,
      });
    }
  }
}

export const ballGown = (style: Rose) => (figure: Figure, id: string) => {
  const satin = strewn(
    'satin',
    [style.satin, style.light],
    { draw: MOTIFS.spark('#ffffff'), count: 46, size: [0.3, 1], squash: 0.5 },
    goldBorder(),
  );
  const t = new Tailor(
    figure,
    new Cloth(satin, lace('flounce', '#ffffff', 128, 0.72), lace('lace', '#ffffff', 48, 0.3)),
  );
  const waist = 0.893;
  t.swing({ waist, hem: 0.15, radius: (k) => 0.08 + SHAPES.bell(k), stiffness: 0.21 });

  // A heart-shaped bodice with lace standing behind its edge.
  const edge = (u: number) =>
    1.034 + 0.015 * bump(fromFront(u), 0.08, 0.055) - 0.012 * bump(fromFront(u), 0, 0.035);
  bodice(t, {
    top: edge,
    bottom: waist - 0.004,
    cols: 44,
    color: (k, u) => (fromFront(u) < 0.06 ? pale(style.pale) : pale(style.satin, k * 0.2)),
  });
  ruff(t, { y: edge, length: 0.02, up: true, fabric: 'lace', repeat: 4 });
  for (const y of [0.985, 0.95, 0.917])
    bow(t, {
      at: t.around(0, y, 0.008),
      out: [0, 0.05, 1],
      size: 0.021 - (0.985 - y) * 0.1,
      color: '#ffffff',
      droop: 0.05,
    });

  // Petticoat with a flounce around the hem, and the overskirt like a curtain.
  const under = skirt(t, {
    waist,
    hem: 0.27,
    shape: (k) => SHAPES.bell(k) - 0.03 * k,
    rows: 6,
    cols: 40,
    color: style.pale,
    light: 0.85,
  });
  flounce(t, under, {
    k: 0.84,
    length: 0.115,
    waves: 18,
    depth: 0.014,
    fabric: 'flounce',
    repeat: 5,
    cols: 110,
    color: (v) => pale(style.pale, v),
  });
  const over = skirt(t, {
    waist: waist + 0.002,
    hem: style.hem,
    shape: (k) => SHAPES.bell(k) + 0.014 * k,
    folds: 10,
    depth: 0.03,
    open: style.open,
    rows: 13,
    cols: 80,
    fabric: 'satin',
    repeat: 3,
  });
  style.trim(t, under, over);
  style.sleeves(t);
  belt(t, { y: waist + 0.002, width: 0.015, color: GOLD });
  bow(t, {
    at: t.around(0.5, waist, 0.014),
    out: [0, 0.1, -1],
    size: 0.1,
    color: style.satin,
    tails: 1.6,
  });
  return t.part(
    id,
    {
      slot: 'dress',
      hold: hold(t.skeleton, left(onGown), right(offGown)),
      hides: ['chest', 'hips', 'seat'],
    },
    { surface: 'satin' },
  );
};

export const heels = (style: Rose) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const o: ShoeOptions = {
    color: style.shoe,
    sole: '#f9e3b4',
    heel: 30,
    heelWidth: 0.42,
    open: PUMP,
  };
  shoes(t, o, (last, sew) =>
    sew(
      makeBlossom({
        at: last.on(0.74, 0, 0.003),
        out: [0, 0.8, 0.6],
        size: 0.017,
        color: '#ffffff',
        heart: GOLD,
      }),
    ),
  );
  return t.part(id, shoeNotes(t, o), { surface: 'shiny', texture: undefined });
};

export const tiara = (style: Rose) => (figure: Figure, id: string) => {
  const m = new Mesh();
  const line = (az: number, up: number) => onHair(az, lerp(94, 64, Math.abs(az) / 78), up);
  m.add(
    wire(
      Array.from({ length: 17 }, (_, i) => line(lerp(-78, 78, i / 16), 0)),
      0.003,
    ),
  );
  for (const [az, height, half] of [
    [-56, 0.016, 13],
    [-30, 0.026, 14],
    [0, 0.046, 18],
    [30, 0.026, 14],
    [56, 0.016, 13],
  ]) {
    for (const s of [1, -1])
      m.add(
        wire(
          [
            line(az + s * half, 0),
            line(az + s * half * 0.75, height * 0.5),
            line(az + s * half * 0.2, height * 0.78),
            line(az, height),
          ],
          0.0022,
        ),
      );
    m.add(
      pearl(line(az, height), 0.0042),
      pearl(line(az, height * 0.42), height * 0.13 + 0.002, az ? style.ribbon : style.gem, 1.4),
    );
  }
  return headPiece(figure, id, 'headDec', m);
};

export const necklace = (style: Rose) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const line = (u: number): V3 => t.around(u, 1.113 - 0.026 * Math.cos(u * 2 * Math.PI), 0.003);
  beads(
    t,
    Array.from({ length: 26 }, (_, i) => line(i / 26)),
    0.004,
    PEARL,
  );
  t.add(heart(add(line(0), [0, -0.012, 0.003]), [0, 0.1, 1], 0.011, style.gem));
  return t.part(id, { slot: 'neckDec' }, { texture: undefined, surface: 'shiny' });
};

export const gloves = (style: Rose) => (figure: Figure, id: string) => {
  const t = new Tailor(figure, new Cloth(lace('lace', '#ffffff', 128, 0.84)));
  slimSleeves(t, { from: 2.04, to: 1.25, offset: 0.003, fabric: 'lace', repeat: 2, rows: 8 });
  gloveHands(t, '#fffafc');
  for (const s of [1, -1]) {
    const wrist = t.bone(s, 'Hand');
    const at = add(wrist, mul(t.skeleton.armDirection(s), -0.012));
    bow(t, {
      at: add(at, [0, 0, 0.016]),
      out: [0, 0, 1],
      size: 0.018,
      color: style.ribbon,
      weights: t.skeleton.weigh,
    });
  }
  return t.part(id, { slot: 'handDec', hides: ['hand'] });
};

export const earring = (style: Rose) => (figure: Figure, id: string) =>
  earrings(figure, id, () =>
    new Mesh().add(
      pearl([0, 0, 0], 0.0042, GOLD),
      pearl([0.001, -0.012, 0], 0.0045),
      pearl([0.001, -0.026, 0], 0.0062, style.drop, 1.4),
    ),
  );

export const recipes: Recipes = {
  dress_rose_ball: ballGown(ROSE),
  shoe_rose_heels: heels(ROSE),
  head_rose_tiara: tiara(ROSE),
  neck_rose_heart: necklace(ROSE),
  hand_rose_lace: gloves(ROSE),
  ear_rose_drops: earring(ROSE),
};
