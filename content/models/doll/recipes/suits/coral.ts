// The coral evening, sister of the sea singer: sunset scales, a ruffle like a breaking wave, pearls.

import { TAU, add } from '../../base/math.ts';
import { Mesh, rgb } from '../../base/mesh.ts';
import type { Figure } from '../../body/figure.ts';
import type { Recipes } from '../../recipe.ts';
import { bow } from '../../sewing/bow.ts';
import { ruff } from '../../sewing/collar.ts';
import { GOLD, PEARL, earrings, pearl } from '../../sewing/jewels.ts';
import type { Skirt } from '../../sewing/skirt.ts';
import { Tailor, outward } from '../../sewing/tailor.ts';
import { beads } from '../../sewing/trims.ts';
import { type Sea, dress, sandals, shell } from './sea.ts';
import { crown, microphone } from './seaThings.ts';

const CORAL: Sea = {
  deep: '#d9486e',
  sea: '#ff8f7a',
  foam: '#ffe2b8',
  coral: '#e8405c',
  glint: '#ffe9b8',
  scales: 8,
  hem: [0.17, 0.05],
  twigs: 0.095,
  trim: waveAndPearls,
};

function waveAndPearls(t: Tailor, gown: Skirt): void {
  for (const [y, length, offset, color] of [
    [1.04, 0.085, 0.007, '#ffb48f'],
    [1.044, 0.05, 0.011, '#fff3e0'],
  ] as const)
    ruff(t, { y, length, offset, waves: 13, fabric: 'foam', repeat: 4, cols: 80, color });
  for (const [k, sway] of [
    [0.16, 0.05],
    [0.26, -0.05],
  ])
    beads(
      t,
      Array.from({ length: 30 }, (_, i) =>
        gown.on(i / 30, k + sway * Math.sin((i / 30) * TAU), 0.005),
      ),
      0.005,
      PEARL,
      t.hanging,
    );
  const hip = t.around(0.13, 0.85, 0.014);
  bow(t, { at: hip, out: outward(hip), size: 0.1, color: CORAL.coral, tails: 2.4 });
  t.add(shell(add(hip, [0.006, 0, 0.016]), outward(hip), 0.026), t.trunk);
}

/** Three times around the neck, and long. */
const longChain = (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  for (const [low, count, size] of [
    [0.016, 22, 0.0036],
    [0.04, 28, 0.0042],
    [0.07, 34, 0.005],
  ])
    beads(
      t,
      Array.from({ length: count }, (_, i) =>
        t.around(i / count, 1.112 - low * Math.cos((i / count) * TAU), 0.006),
      ),
      size,
      (k) => rgb(Math.round(k * count) % 4 ? '#ffd6d9' : PEARL),
    );
  return t.part(id, { slot: 'neckDec' }, { texture: undefined, surface: 'shiny' });
};

const shells = (figure: Figure, id: string) =>
  earrings(figure, id, () =>
    new Mesh().add(
      pearl([0, 0, 0], 0.0045, GOLD),
      shell([0.002, -0.024, 0], [0.4, 0, 1], 0.022, '#ff9a8a'),
      pearl([0.002, -0.042, 0.002], 0.005),
    ),
  );

export const recipes: Recipes = {
  dress_coral_song: dress(CORAL),
  shoe_coral_sandals: sandals(CORAL),
  head_coral_crown: crown(CORAL),
  neck_coral_pearls: longChain,
  ear_coral_shells: shells,
  held_coral_shell: microphone(CORAL),
};
