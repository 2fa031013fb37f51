// Hairpins, earrings and a fan for the festival of the full moon.

import { TAU, type V3, add } from '../../base/math.ts';
import { Mesh, rgb, run, sheet } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import type { Figure } from '../../body/figure.ts';
import { beside } from '../../../../clips/heroine/arms.ts';
import type { Recipes } from '../../recipe.ts';
import { makeBlossom } from '../../sewing/bow.ts';
import {
  GOLD,
  crescent,
  earrings,
  headPiece,
  heldThing,
  onHair,
  pearl,
  wire,
} from '../../sewing/jewels.ts';
import { outward } from '../../sewing/tailor.ts';
import { MOON, type Moon } from './moon.ts';

/** Flowers and golden clouds on both sides, a moon in the middle, tassels that swing. */
export const pins = (style: Moon) => (figure: Figure, id: string) => {
  const m = new Mesh();
  const top = onHair(0, 106, 0.012);
  m.add(style.jewel(add(top, [0, 0.016, 0.004])));
  for (const s of [1, -1]) {
    for (const [az, y, size, color] of [
      [58, 86, 0.028, style.peach],
      [72, 74, 0.02, '#ffffff'],
      [46, 98, 0.019, '#ffffff'],
    ] as const) {
      const at = onHair(az * s, y, 0.004, 36);
      m.add(
        makeBlossom({
          at,
          out: add(outward(at), [0, 0.4, 0]),
          size,
          color,
          heart: GOLD,
          petals: 6,
        }),
      );
    }
    const from = onHair(76 * s, 64, 0, 38);
    m.add(
      wire(
        [
          onHair(60 * s, 90, 0.01, 36),
          onHair(84 * s, 96, 0.03, 36),
          onHair(104 * s, 86, 0.036, 36),
        ],
        0.003,
        GOLD,
        8,
      ),
    );
    for (const [dx, long] of [
      [0, 0.05],
      [0.009, 0.04],
      [-0.009, 0.04],
    ]) {
      const at = add(from, [dx * 0.4 * s, 0, dx]);
      m.add(
        wire([at, add(at, [0, -long / 2, 0]), add(at, [0, -long, 0])], 0.0011, GOLD, 4),
        pearl(add(at, [0, -long - 0.004, 0]), 0.0042, dx ? style.jade : style.peach, 1.5),
      );
    }
  }
  return headPiece(figure, id, 'headDec', m);
};

/** A round silk fan with a painted moon. */
export const fan = (style: Moon) => (figure: Figure, id: string) => {
  const m = new Mesh().add(
    wire(
      [
        [0, -0.07, 0],
        [0, 0.02, 0],
        [0, 0.08, 0],
      ],
      0.004,
      '#8a5a4c',
      6,
    ),
  );
  const disc = (side: number) =>
    sheet(
      28,
      5,
      (u, v) => {
        const [x, y] = [Math.sin(u * TAU) * v, Math.cos(u * TAU) * v];
        const moon = Math.hypot(x - 0.25, y - 0.2) < 0.42;
        return {
          p: [x * 0.078, 0.155 + y * 0.084, side * 0.002],
          color: moon ? rgb('#fff1c4') : run('#cfd8ff', style.peach)((1 - y) / 2),
        };
      },
      { wrap: true, flip: side > 0 },
    );
  m.add(
    disc(1),
    disc(-1),
    wire(
      Array.from({ length: 25 }, (_, i): V3 => [
        Math.sin((i / 24) * TAU) * 0.079,
        0.155 + Math.cos((i / 24) * TAU) * 0.085,
        0,
      ]),
      0.0036,
      GOLD,
      36,
    ),
  );
  for (const [x, y, size] of [
    [-0.026, 0.135, 0.02],
    [0.006, 0.118, 0.015],
    [-0.042, 0.16, 0.012],
  ])
    for (const z of [0.003, -0.003])
      m.add(makeBlossom({ at: [x, y, z], out: [0, 0, z], size, color: style.peach, petals: 5 }));
  m.add(
    pearl([0, -0.074, 0], 0.006, style.jade),
    wire(
      [
        [0, -0.08, 0],
        [0, -0.1, 0],
        [0, -0.12, 0],
      ],
      0.003,
      style.peach,
      4,
    ),
  );
  return heldThing(figure, id, m, beside);
};

export const earring = (style: Moon) => (figure: Figure, id: string) =>
  earrings(figure, id, () =>
    new Mesh().add(
      crescent([0, -0.008, 0], [0.4, 0, 1], 0.008),
      pearl([0, -0.022, 0], 0.0045, style.jade),
      blob([0, -0.04, 0], [0.004, 0.014, 0.004], 8, 5, rgb(style.peach)),
    ),
  );

export const recipes: Recipes = {
  head_moon_pins: pins(MOON),
  held_moon_fan: fan(MOON),
  ear_moon_tassels: earring(MOON),
};
