// Plum blossom in the snow, sister of the first snow: a short padded jacket with knots for buttons.

import { TAU, type V3, add, lerp } from '../../base/math.ts';
import { pale, rgb, sheet } from '../../base/mesh.ts';
import type { Figure } from '../../body/figure.ts';
import type { Recipes } from '../../recipe.ts';
import { blossom } from '../../sewing/bow.ts';
import { standCollar } from '../../sewing/collar.ts';
import { GOLD, pearl } from '../../sewing/jewels.ts';
import { Tailor, outward } from '../../sewing/tailor.ts';
import { cord } from '../../sewing/trims.ts';
import { type Snow, boots, cap, coat, scarf, tights } from './snow.ts';

const [PINK, TWIG] = ['#ffb0c0', '#7a4a42'];

const PLUM: Snow = {
  red: '#fbeee6',
  wine: '#f2c9cf',
  snow: '#ffffff',
  cocoa: '#8c3a4c',
  sole: '#d9374a',
  pine: '#c23a55',
  flake: `<g>${[0, 72, 144, 216, 288].map((a) => `<circle transform="rotate(${a})" cy="-5.4" r="4.1" fill="#e0526e"/>`).join('')}<circle r="2.4" fill="${GOLD}"/></g>`,
  hem: 0.645,
  pompoms: [
    [0.088, 0.15, 0.01],
    [-0.088, 0.15, 0.01],
  ],
  stitch: '#f5bfca',
  scarf: 0.088,
  trim: branch,
  below: [],
};

/** Knotted buttons from collar to waist, and a branch that blooms across her chest. */
function branch(t: Tailor): void {
  standCollar(t, { high: 0.03, color: PLUM.cocoa });
  for (const y of [1.07, 1.02, 0.97, 0.925]) {
    const at = t.around(0, y, 0.019);
    for (const s of [1, -1])
      cord(
        t,
        [
          at,
          add(at, [0.014 * s, 0.004, -0.001]),
          add(at, [0.024 * s, 0, -0.003]),
          add(at, [0.014 * s, -0.004, -0.001]),
        ],
        0.0022,
        PLUM.cocoa,
        t.trunk,
      );
    t.add(pearl(at, 0.0055, PLUM.cocoa), t.trunk);
  }
  const twig = (u: number): V3 =>
    // Not where the scarf hangs, nor where her arm moves.
    t.around(-lerp(0.05, 0.13, u), lerp(0.95, 1.06, u) + 0.008 * Math.sin(u * 9), 0.024);
  cord(
    t,
    Array.from({ length: 8 }, (_, i) => twig(i / 7)),
    0.0028,
    TWIG,
    t.trunk,
  );
  for (const [u, up, size] of [
    [0.1, 0.012, 0.015],
    [0.32, -0.014, 0.02],
    [0.5, 0.014, 0.024],
    [0.72, -0.01, 0.018],
    [0.95, 0.01, 0.021],
  ]) {
    const at = add(twig(u), [0, up, 0.004]);
    blossom(t, {
      at,
      out: outward(at),
      size,
      color: u > 0.4 && u < 0.6 ? '#e0526e' : PINK,
      heart: GOLD,
    });
  }
}

/** A scarf with a blossom where it is tied. */
const pinnedScarf = (figure: Figure, id: string) => {
  const part = scarf(PLUM)(figure, id);
  const t = new Tailor(figure);
  blossom(t, { at: [0.034, 1.1, 0.098], out: [0.2, 0.1, 1], size: 0.03, color: PINK, heart: GOLD });
  blossom(t, {
    at: [0.06, 1.085, 0.1],
    out: [0.4, 0, 1],
    size: 0.018,
    color: '#ffffff',
    heart: GOLD,
  });
  part.pieces[0].mesh.add(t.mesh.each((v) => (v.uv = [0.5, 0.02])));
  return part;
};

/** A muff hangs from her neck, for hands and for sweets. */
const muff = (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const middle: V3 = [0, 0.915, 0.116];
  t.add(
    sheet(
      22,
      12,
      (u, v) => {
        const r = 0.043 * (0.86 + 0.14 * Math.sin(Math.PI * v)) * (v > 0.06 && v < 0.94 ? 1 : 0.7);
        return {
          p: add(middle, [
            lerp(0.062, -0.062, v),
            Math.cos(u * TAU) * r,
            Math.sin(u * TAU) * r * 0.8,
          ]),
          color: pale(PLUM.pine, 0.12 + 0.1 * Math.cos(u * TAU * 4)),
        };
      },
      { wrap: true },
    ),
    t.trunk,
  );
  for (const s of [1, -1]) {
    const rim = Array.from({ length: 15 }, (_, i): V3 => {
      const a = (i / 14) * TAU;
      return add(middle, [0.06 * s, Math.cos(a) * 0.037, Math.sin(a) * 0.031]);
    });
    cord(t, rim, 0.0125, '#fffaf6', t.trunk, 18);
  }
  for (const s of [1, -1])
    cord(
      t,
      [
        t.around(0.12 * s, 1.1, 0.016),
        t.around(0.09 * s, 1.03, 0.026),
        add(middle, [0.052 * s, 0.04, 0]),
      ],
      0.003,
      rgb(GOLD),
      t.trunk,
    );
  blossom(t, {
    at: add(middle, [0, 0.004, 0.037]),
    out: [0, 0.1, 1],
    size: 0.026,
    color: PINK,
    heart: GOLD,
  });
  return t.part(id, { slot: 'handDec' }, { texture: undefined });
};

export const recipes: Recipes = {
  coat_plum_wool: coat(PLUM),
  sock_plum_knit: tights(PLUM),
  shoe_plum_boots: boots(PLUM),
  head_plum_cap: cap(PLUM),
  neck_plum_scarf: pinnedScarf,
  hand_plum_muff: muff,
};
