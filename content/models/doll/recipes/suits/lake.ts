// The lake ball, sister of the rose ball: the overskirt is drawn up in waves, water lilies hold it.

import { TAU, add, lerp } from '../../base/math.ts';
import { pale } from '../../base/mesh.ts';
import type { Recipes } from '../../recipe.ts';
import { blossom } from '../../sewing/bow.ts';
import { GOLD, PEARL } from '../../sewing/jewels.ts';
import { type Skirt, flounce } from '../../sewing/skirt.ts';
import { bellSleeves } from '../../sewing/sleeve.ts';
import { type Tailor, outward } from '../../sewing/tailor.ts';
import { beads } from '../../sewing/trims.ts';
import { type Rose, ballGown, earring, heels, necklace, tiara } from './rose.ts';

const WAVES = 7;
const wave = (turn: number) => Math.abs(Math.cos(turn * WAVES * Math.PI));

const LAKE: Rose = {
  satin: '#7fa6ee',
  light: '#cfe6ff',
  pale: '#e4f2ff',
  rose: '#ffffff',
  shoe: '#9dbdf5',
  gem: '#4f86dc',
  drop: '#7fc4f5',
  ribbon: '#b9dcff',
  open: 0,
  hem: (turn) => 0.5 - 0.1 * wave(turn) + 0.03 * Math.cos(turn * TAU),
  trim: lilies,
  sleeves: (t) => {
    bellSleeves(t, {
      from: 0.16,
      to: 0.72,
      wide: 0.03,
      fabric: 'flounce',
      color: (k) => pale('#cfe6ff', k),
    });
  },
};

/** Another ring of foam below, pearls along every wave, and a lily where two waves meet. */
function lilies(t: Tailor, under: Skirt, over: Skirt): void {
  flounce(t, under, {
    k: 0.58,
    length: 0.16,
    waves: 16,
    depth: 0.014,
    lift: 0.008,
    fabric: 'flounce',
    repeat: 5,
    cols: 80,
    color: (v) => pale('#cfe4ff', v),
  });
  beads(
    t,
    Array.from({ length: 42 }, (_, i) => over.on(i / 42, 0.985, 0.006)),
    0.0052,
    PEARL,
    t.hanging,
  );
  for (let i = 0; i < WAVES; i++) {
    const at = over.on((i + 0.5) / WAVES, lerp(0.9, 0.95, i % 2), 0.014);
    const out = add(outward(at), [0, 0.3, 0]);
    blossom(t, {
      at,
      out,
      size: 0.036,
      color: '#ffe9f2',
      heart: GOLD,
      petals: 6,
      weights: t.hanging,
    });
  }
}

export const recipes: Recipes = {
  dress_sky_ball: ballGown(LAKE),
  shoe_sky_heels: heels(LAKE),
  head_lake_tiara: tiara(LAKE),
  neck_lake_heart: necklace(LAKE),
  ear_lake_drops: earring(LAKE),
};
