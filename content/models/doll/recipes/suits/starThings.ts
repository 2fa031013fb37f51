// What the star witch carries and wears at neck and ears.

import { TAU, type V3, add } from '../../base/math.ts';
import { Mesh, rgb } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import type { Figure } from '../../body/figure.ts';
import { wand } from '../../../../clips/heroine/arms.ts';
import type { Recipes } from '../../recipe.ts';
import { makeBow } from '../../sewing/bow.ts';
import { GOLD, earrings, heldThing, pearl, star, wire } from '../../sewing/jewels.ts';
import { Tailor } from '../../sewing/tailor.ts';
import { cord } from '../../sewing/trims.ts';
import { STAR, type Star } from './star.ts';

export const starWand = (style: Star) => (figure: Figure, id: string) => {
  const m = new Mesh().add(
    wire(
      [
        [0, -0.07, 0],
        [0, 0.06, 0],
        [0, 0.2, 0],
      ],
      0.005,
      '#f4e6ff',
      8,
    ),
  );
  m.add(
    star([0, 0.235, 0], [0, 0, 1], 0.04, GOLD),
    star([0, 0.235, 0.012], [0, 0, 1], 0.02, '#ffffff'),
  );
  // Little planets circle around it.
  for (const [a, size, color] of [
    [0.6, 0.007, style.lilac],
    [2.6, 0.009, '#ffb3cb'],
    [4.4, 0.006, '#a8ecf5'],
  ] as const)
    m.add(
      pearl([Math.sin(a) * 0.058, 0.235 + Math.cos(a) * 0.05, Math.cos(a) * 0.02], size, color),
    );
  m.add(
    makeBow({ at: [0, 0.185, 0.006], out: [0, 0, 1], size: 0.03, color: style.lilac, tails: 1.4 }),
  );
  m.add(pearl([0, 0.178, 0], 0.009, style.lilac), pearl([0, -0.075, 0], 0.009, GOLD));
  return heldThing(figure, id, m, wand);
};

export const choker = (style: Star) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const line = (u: number): V3 => t.around(u, 1.138 - 0.006 * Math.cos(u * TAU), 0.0025);
  cord(
    t,
    Array.from({ length: 17 }, (_, i) => line(i / 16)),
    0.004,
    style.night,
    undefined,
    24,
  );
  t.add(style.charm(add(line(0), [0, -0.012, 0.004]), [0, 0, 1], 0.009));
  t.add(blob(add(line(0), [0, -0.003, 0.006]), [0.004, 0.005, 0.003], 7, 5, rgb('#ffe9a8')));
  return t.part(id, { slot: 'neckDec' }, { texture: undefined, surface: 'shiny' });
};

export const earring = (style: Star) => (figure: Figure, id: string) =>
  earrings(figure, id, () =>
    new Mesh().add(
      pearl([0, 0, 0], 0.004, GOLD),
      style.charm([0.001, -0.018, 0], [0.4, 0, 1], 0.011),
      star([0.001, -0.037, 0], [0.4, 0, 1], 0.008, '#ffe9a8'),
    ),
  );

export const recipes: Recipes = {
  held_star_wand: starWand(STAR),
  neck_star_moon: choker(STAR),
  ear_star_moons: earring(STAR),
};
