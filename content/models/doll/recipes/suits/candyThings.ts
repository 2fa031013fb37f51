// Sweet little things for the tea party.

import { TAU, type V3, add, lerp } from '../../base/math.ts';
import { Mesh, pale, rgb, run, sheet } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import type { Figure } from '../../body/figure.ts';
import { shoulder } from '../../../../clips/heroine/arms.ts';
import type { Recipes } from '../../recipe.ts';
import { makeBow } from '../../sewing/bow.ts';
import { Cloth, lace } from '../../sewing/fabric.ts';
import { earrings, headPiece, heldThing, pearl, wire } from '../../sewing/jewels.ts';
import { makePetal } from '../../sewing/petals.ts';
import { Tailor } from '../../sewing/tailor.ts';
import { beads } from '../../sewing/trims.ts';
import { CANDY, type Candy } from './candy.ts';

/** A cupcake on a saucer of lace, worn a little to one side. */
export const hat = (style: Candy) => (figure: Figure, id: string) => {
  const m = new Mesh();
  const swirl = sheet(
    20,
    12,
    (u, v) => {
      const r = 0.052 * (1 - v) ** 0.7 * (0.9 + 0.14 * Math.abs(Math.sin(v * 10 - u * Math.PI)));
      return {
        p: [Math.sin(u * TAU) * r, 0.03 + v * 0.058, Math.cos(u * TAU) * r],
        color: run(style.rose, style.cream)(v),
      };
    },
    { wrap: true },
  );
  const cup = sheet(
    28,
    3,
    (u, v) => {
      const r = lerp(0.034, 0.05, 1 - v) * (1 + 0.06 * Math.cos(u * TAU * 14));
      return {
        p: [Math.sin(u * TAU) * r, lerp(0.034, 0, v), Math.cos(u * TAU) * r],
        color: rgb(style.mint),
      };
    },
    { wrap: true },
  );
  m.add(
    cup,
    swirl,
    blob([0, 0.096, 0], [0.013, 0.013, 0.013], 9, 7, rgb(style.cherry)),
    wire(
      [
        [0, 0.105, 0],
        [0.006, 0.122, 0],
        [0.018, 0.13, 0],
      ],
      0.0018,
      style.cocoa,
      6,
    ),
  );
  for (let i = 0; i < 9; i++)
    m.add(
      makePetal({
        at: [0, 0.002, 0],
        along: [Math.sin(i * 0.7), -0.05, Math.cos(i * 0.7)],
        out: [0, 1, 0],
        length: 0.074,
        width: 0.05,
        curl: 0.1,
        bend: 0,
        colors: ['#ffffff', style.cream],
        rows: 4,
      }),
    );
  // Tilted, on the left side of the crown.
  m.each((v) => {
    const [x, y, z] = v.p;
    const [c, s] = [Math.cos(-0.42), Math.sin(-0.42)];
    v.p = [x * c - y * s + 0.062, x * s + y * c + 0.126, z + 0.036];
    v.n = [v.n[0] * c - v.n[1] * s, v.n[0] * s + v.n[1] * c, v.n[2]];
  });
  m.add(
    makeBow({
      at: [0.085, 0.105, 0.09],
      out: [0.5, 0.5, 0.8],
      size: 0.036,
      color: style.cocoa,
      tails: 0.8,
    }),
  );
  return headPiece(figure, id, 'headDec', m, 'cloth');
};

export const parasol = (style: Candy) => (figure: Figure, id: string) => {
  const m = new Mesh().add(
    wire(
      [
        [0, -0.1, 0],
        [0, 0.25, 0],
        [0, 0.54, 0],
      ],
      0.004,
      style.cocoa,
      8,
    ),
  );
  m.add(
    wire(
      [
        [0, -0.1, 0],
        [0, -0.135, 0.006],
        [0, -0.14, 0.028],
        [0, -0.12, 0.034],
      ],
      0.005,
      style.cocoa,
      8,
    ),
  );
  const dome = (under: number) =>
    sheet(
      48,
      6,
      (u, v) => {
        const rib = Math.abs(Math.sin(u * Math.PI * 8));
        const r = 0.25 * Math.sin(v * 1.35) * (1 - 0.045 * rib * v);
        // High and flat enough for a head with all its hair.
        const y = 0.545 - 0.11 * v ** 2 - 0.012 * (1 - rib) * v - under * 0.003;
        const stripe = Math.floor(u * 8) % 2 ? style.rose : style.cream;
        return {
          p: [Math.sin(u * TAU) * r, y, Math.cos(u * TAU) * r],
          color: v > 0.8 ? pale('#ffffff') : rgb(under ? style.rose : stripe),
          light: under ? 0.5 : 1,
        };
      },
      { wrap: true, flip: !!under },
    );
  m.add(
    dome(0),
    dome(1),
    pearl([0, 0.555, 0], 0.009, style.cherry),
    makeBow({ at: [0, 0.16, 0.008], out: [0, 0, 1], size: 0.032, color: style.berry, tails: 1 }),
  );
  return heldThing(figure, id, m, shoulder, 'cloth');
};

export const cuffs = (style: Candy) => (figure: Figure, id: string) => {
  const t = new Tailor(figure, new Cloth(lace('lace', '#ffffff', 48, 0.4)));
  for (const s of [1, -1]) {
    const d = t.skeleton.armDirection(s);
    const c = add(t.bone(s, 'Hand'), [d[0] * -0.02, d[1] * -0.02, 0]);
    const ring = (r: number, along: number, n: number) =>
      Array.from({ length: n }, (_, i): V3 => {
        const a = (i / n) * TAU;
        return add(c, [
          d[0] * along - d[1] * Math.sin(a) * r,
          d[1] * along + d[0] * Math.sin(a) * r,
          Math.cos(a) * r,
        ]);
      });
    beads(t, ring(0.0155, 0, 14), 0.0045, (k) =>
      rgb([style.cream, style.berry, style.mint][Math.round(k * 14) % 3]),
    );
    t.add(makeBow({ at: ring(0.019, 0, 1)[0], out: [0, 0, 1], size: 0.02, color: style.cocoa }));
  }
  return t.part(id, { slot: 'handDec' }, { texture: undefined, surface: 'shiny' });
};

export const earring = (style: Candy) => (figure: Figure, id: string) =>
  earrings(figure, id, () =>
    new Mesh().add(
      wire(
        [
          [0, 0, 0],
          [0.004, -0.012, 0],
          [0.006, -0.022, 0.002],
        ],
        0.0012,
        style.cocoa,
        4,
      ),
      wire(
        [
          [0, 0, 0],
          [-0.002, -0.012, 0],
          [-0.004, -0.027, 0.002],
        ],
        0.0012,
        style.cocoa,
        4,
      ),
      pearl([0.006, -0.026, 0.002], 0.0065, style.cherry),
      pearl([-0.004, -0.031, 0.002], 0.0065, style.cherry),
    ),
  );

export const recipes: Recipes = {
  head_candy_cupcake: hat(CANDY),
  held_candy_parasol: parasol(CANDY),
  hand_candy_beads: cuffs(CANDY),
  ear_candy_cherries: earring(CANDY),
};
