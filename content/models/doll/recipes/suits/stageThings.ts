// What glitters on the stage.

import { TAU } from '../../base/math.ts';
import { Mesh, rgb, sheet } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import type { Figure } from '../../body/figure.ts';
import { before } from '../../../../clips/heroine/arms.ts';
import type { Recipes } from '../../recipe.ts';
import { makeBow } from '../../sewing/bow.ts';
import { ruff } from '../../sewing/collar.ts';
import { Cloth, lace } from '../../sewing/fabric.ts';
import { GOLD, earrings, headPiece, heart, heldThing, pearl, wire } from '../../sewing/jewels.ts';
import { Tailor } from '../../sewing/tailor.ts';
import { cord } from '../../sewing/trims.ts';
import { STAGE, type Stage } from './stage.ts';

/** A tiny top hat, pinned on aslant. */
export const hat = (style: Stage) => (figure: Figure, id: string) => {
  const profile = [
    [0, 0.062],
    [0.03, 0.062],
    [0.034, 0.056],
    [0.031, 0.012],
    [0.033, 0.004],
    [0.06, 0.002],
    [0.058, -0.002],
    [0, -0.002],
  ];
  const m = sheet(
    26,
    profile.length - 1,
    (u, v) => {
      const [r, y] = profile[Math.round(v * (profile.length - 1))];
      return {
        p: [
          Math.sin(u * TAU) * r,
          y + (r > 0.05 ? 0.006 * Math.cos(u * TAU * 2) : 0),
          Math.cos(u * TAU) * r,
        ],
        color: rgb(y < 0.013 && r < 0.034 ? GOLD : style.flame),
      };
    },
    { wrap: true },
  );
  m.add(
    style.charm([0, 0.026, 0.036], [0, 0, 1], 0.019, GOLD),
    makeBow({
      at: [0.038, 0.012, 0.024],
      out: [0.6, 0.2, 0.8],
      size: 0.03,
      color: style.aqua,
      tails: 1.3,
    }),
  );
  m.each((v) => {
    const [c, s] = [Math.cos(0.45), Math.sin(0.45)];
    v.p = [v.p[0] * c - v.p[1] * s - 0.068, v.p[0] * s + v.p[1] * c + 0.128, v.p[2] + 0.03];
    v.n = [v.n[0] * c - v.n[1] * s, v.n[0] * s + v.n[1] * c, v.n[2]];
  });
  return headPiece(figure, id, 'headDec', m, 'cloth');
};

export const microphone = (style: Stage) => (figure: Figure, id: string) => {
  const m = new Mesh().add(
    wire(
      [
        [0, -0.07, 0],
        [0, 0, 0],
        [0, 0.06, 0],
      ],
      0.009,
      style.cream,
      6,
    ),
    wire(
      [
        [0, 0.05, 0],
        [0, 0.062, 0],
        [0, 0.07, 0],
      ],
      0.012,
      GOLD,
      4,
    ),
  );
  m.add(
    blob([0, 0.09, 0], [0.022, 0.026, 0.022], 12, 8, rgb('#d8d4ee')),
    heart([0, 0.04, 0.011], [0, 0, 1], 0.009, style.flame),
    pearl([0, -0.075, 0], 0.01, style.aqua),
  );
  return heldThing(figure, id, m, before);
};

export const choker = (style: Stage) => (figure: Figure, id: string) => {
  const t = new Tailor(figure, new Cloth(lace('lace', '#ffffff', 32, 0.4)));
  ruff(t, { y: 1.142, length: 0.014, fabric: 'lace', repeat: 3, cols: 60, waves: 12 });
  cord(
    t,
    Array.from({ length: 17 }, (_, i) => t.around(i / 16, 1.14, 0.003)),
    0.0035,
    style.flame,
    undefined,
    24,
  );
  t.add(style.charm(t.around(0, 1.134, 0.009), [0, 0.1, 1], 0.01, GOLD));
  return t.part(id, { slot: 'neckDec' });
};

export const earring = (style: Stage) => (figure: Figure, id: string) =>
  earrings(figure, id, () =>
    new Mesh().add(
      style.charm([0, 0, 0.002], [0.3, 0, 1], 0.006, GOLD),
      heart([0.001, -0.02, 0], [0.4, 0, 1], 0.011, style.flame),
      heart([0.001, -0.042, 0], [0.4, 0, 1], 0.007, style.aqua),
    ),
  );

export const recipes: Recipes = {
  head_stage_hat: hat(STAGE),
  held_stage_microphone: microphone(STAGE),
  neck_stage_star: choker(STAGE),
  ear_stage_hearts: earring(STAGE),
};
