// The twenty-fifth letter: a gown in all seven colours, for the one who answers it.

import { TAU, add, bump, lerp, mul, smooth } from '../../base/math.ts';
import { WHITE, mixColor, rgb } from '../../base/mesh.ts';
import { SEVEN, spectrum } from '../../base/rainbow.ts';
import type { Figure } from '../../body/figure.ts';
import { left, right } from '../../../../clips/heroine/gestures.ts';
import { offGown, onGown } from '../../../../clips/heroine/arms.ts';
import { hold } from '../../../../clips/heroine/hold.ts';
import type { Recipes } from '../../recipe.ts';
import { bodice } from '../../sewing/bodice.ts';
import { blossom, bow } from '../../sewing/bow.ts';
import { ruff } from '../../sewing/collar.ts';
import { Cloth, MOTIFS, goldBorder, lace, strewn } from '../../sewing/fabric.ts';
import { GOLD, PEARL, pearl } from '../../sewing/jewels.ts';
import { petal } from '../../sewing/petals.ts';
import { SHAPES, type Skirt, flounce, skirt } from '../../sewing/skirt.ts';
import { puffSleeves } from '../../sewing/sleeve.ts';
import { Tailor, fromFront, outward } from '../../sewing/tailor.ts';
import { beads, belt, cord } from '../../sewing/trims.ts';
import { feathers } from '../../sewing/wingPictures.ts';
import { wings } from '../../sewing/wings.ts';

const WAIST = 0.893;
/** Where a fold of the envelope is sewn on, or it would sink into her curves. */
const STITCHES = [0, 0.17, 0.33, 0.5, 0.67, 0.83, 1];
/** Seven panels, each ending in a round petal; the whole falls lower behind. */
const hem = (turn: number) =>
  0.335 -
  0.105 * smooth(0.15, 0.5, fromFront(turn)) -
  0.07 * Math.abs(Math.cos(turn * 7 * Math.PI)) ** 0.6;

const dress = (figure: Figure, id: string) => {
  const paper = strewn(
    'paper',
    ['#ffffff', '#ffffff'],
    { draw: MOTIFS.spark('#fff6d6'), count: 60, size: [0.4, 1.2], squash: 0.5 },
    goldBorder(),
  );
  const t = new Tailor(
    figure,
    new Cloth(paper, lace('flounce', '#ffffff', 128, 0.72), lace('lace', '#ffffff', 48, 0.3)),
  );
  t.swing({
    waist: WAIST,
    hem: 0.15,
    radius: (k) => 0.08 + SHAPES.bell(k) * 1.08,
    stiffness: 0.21,
  });

  const under = skirt(t, {
    waist: WAIST,
    hem: (u) => hem(u) - 0.01,
    shape: (k) => SHAPES.bell(k) - 0.02 * k,
    rows: 6,
    cols: 42,
    color: '#fff6fb',
    light: 0.85,
  });
  for (const [k, white] of [
    [0.66, 0.3],
    [0.83, 0.55],
  ])
    flounce(t, under, {
      k,
      length: 0.125,
      waves: 18,
      depth: 0.015,
      lift: 0.012,
      fabric: 'flounce',
      repeat: 5,
      cols: 108,
      color: (_v, u) => mixColor(spectrum(u), WHITE, white),
    });
  const over = skirt(t, {
    waist: WAIST + 0.002,
    hem: (u) => hem(u) + 0.15,
    shape: (k) => SHAPES.bell(k) * 1.04 + 0.012 * k,
    folds: 14,
    depth: 0.02,
    rows: 13,
    cols: 98,
    fabric: 'paper',
    repeat: 4,
    color: (k, u) =>
      mixColor(WHITE, spectrum(u), (0.25 + 0.75 * smooth(0, 0.7, k)) * smooth(0.92, 0.84, k)),
  });
  petalsAndFlap(t, over);
  puffSleeves(t, { color: (k, u) => mixColor(spectrum(u), WHITE, 0.35 + 0.4 * k), size: 0.036 });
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

/** Seven petals over the hips, and a bodice folded like an envelope, sealed with a button. */
function petalsAndFlap(t: Tailor, over: Skirt) {
  const edge = (u: number) =>
    1.036 + 0.016 * bump(fromFront(u), 0.08, 0.055) - 0.012 * bump(fromFront(u), 0, 0.035);
  bodice(t, { top: edge, bottom: WAIST - 0.004, cols: 44, offset: 0.0065, color: '#fffafc' });
  ruff(t, { y: edge, length: 0.021, up: true, fabric: 'lace', repeat: 4 });
  for (let i = 0; i < 7; i++) {
    const at = t.around((i + 0.5) / 7, WAIST + 0.004, 0.012);
    const o = outward(at);
    petal(t, {
      at,
      along: [o[0] * 0.62, -1, o[2] * 0.62],
      out: o,
      length: 0.2,
      width: 0.15,
      bend: 0.3,
      curl: 0.06,
      colors: ['#ffffff', SEVEN[i], SEVEN[i]],
      rows: 6,
    });
    const end = over.on((i + 0.5) / 7, 0.97, 0.014);
    blossom(t, {
      at: end,
      out: add(outward(end), [0, 0.25, 0]),
      size: 0.034,
      color: SEVEN[(i + 3) % 7],
      heart: GOLD,
      petals: 7,
      weights: t.hanging,
    });
  }
  // The flap: two golden folds that meet at the seal.
  const seal = t.around(0, 0.958, 0.012);
  for (const s of [1, -1]) {
    cord(
      t,
      STITCHES.map((k) => t.around(lerp(0.155, 0, k) * s, lerp(1.038, 0.962, k), 0.0105)),
      0.0028,
      GOLD,
      t.trunk,
      10,
    );
    cord(
      t,
      STITCHES.map((k) => t.around(lerp(0.15, 0, k) * s, lerp(0.9, 0.952, k), 0.0095)),
      0.0018,
      GOLD,
      t.trunk,
      8,
    );
  }
  t.add(pearl(seal, 0.0155, '#d9d4de', 1), t.trunk);
  for (let i = 0; i < 5; i++) {
    const a = (i / 5) * TAU;
    t.add(
      pearl(add(seal, [Math.sin(a) * 0.0066, Math.cos(a) * 0.0066, 0.0142]), 0.0028, SEVEN[i]),
      t.trunk,
    );
  }
  beads(
    t,
    Array.from({ length: 28 }, (_, i) => t.around(i / 28, WAIST + 0.006, 0.02)),
    0.0058,
    (k) => rgb(Math.round(k * 28) % 4 ? PEARL : GOLD),
    t.trunk,
  );
  belt(t, { y: WAIST + 0.004, width: 0.014, color: GOLD, offset: 0.01 });
  // Ribbons of three colours tie it behind.
  for (const [i, size] of [0.15, 0.115, 0.078].entries()) {
    const at = add(t.around(0.5, WAIST + 0.004, 0.022), mul([0, 0.004, -0.012], i));
    bow(t, { at, out: [0, 0.1, -1], size, color: SEVEN[[4, 0, 2][i]], tails: 2.4 - i * 0.4 });
  }
}

/** The wind took a feather of every colour. */
const wind = (figure: Figure, id: string) =>
  wings(figure, { id, size: 1.12, picture: feathers([...SEVEN], '#ffffff') });

export const recipes: Recipes = {
  dress_letter_seven: dress,
  wing_letter_wind: wind,
};
