// The ice cream van, sister of the tea party: two scoops with chocolate chips on a wafer hem.

import { TAU, type V3, add, lerp } from '../../base/math.ts';
import { Mesh, rgb, run, sheet } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import type { Figure } from '../../body/figure.ts';
import type { Recipes } from '../../recipe.ts';
import { makeBow } from '../../sewing/bow.ts';
import { earrings, headPiece, pearl, wire } from '../../sewing/jewels.ts';
import { makePetal } from '../../sewing/petals.ts';
import { SHAPES, type Skirt, skirt } from '../../sewing/skirt.ts';
import { type Tailor, outward } from '../../sewing/tailor.ts';
import { type Candy, dress, janes, socks } from './candy.ts';
import { parasol } from './candyThings.ts';

const [WAFER, CRUST, BERRY] = ['#f3c987', '#d79a54', '#6f7fd6'];

const MINT: Candy = {
  berry: '#7fd6bd',
  rose: '#b5ecda',
  cream: '#fffdf2',
  cocoa: '#7a4f42',
  mint: '#ffd3dd',
  cherry: '#ff8fae',
  border: wafer,
  crumb: '<rect x="-5" y="-2.4" width="10" height="4.8" rx="1.6" fill="#7a4f42"/>',
  trim: scoop,
};

/** A wafer with its grid, under a melting edge. */
function wafer(): string {
  const grid = Array.from(
    { length: 34 },
    (_, i) => `<path d="M${i * 32 - 300} 256 l84 -84 M${i * 32 - 300} 172 l84 84"/>`,
  ).join('');
  const melt = `M0 150 ${'q16 -10 32 6 q10 34 20 2 q6 -14 12 -8 '.repeat(8)} V140 H0z`;
  return `<rect y="172" width="512" height="84" fill="${WAFER}"/><g stroke="${CRUST}" stroke-width="5">${grid}</g><rect y="150" width="512" height="26" fill="${MINT.rose}"/><path d="${melt}" transform="translate(0 26)" fill="${MINT.rose}"/>`;
}

/** A second, smaller scoop of vanilla over the first, and a small bow at the side. */
function scoop(t: Tailor, _over: Skirt, waist: number): void {
  skirt(t, {
    waist: waist + 0.004,
    hem: 0.755,
    shape: (k) => SHAPES.cupcake(k * 0.56) + 0.016 * Math.sin(Math.PI * Math.min(1, k * 1.1)),
    folds: 9,
    depth: 0.01,
    rows: 7,
    cols: 90,
    scallops: [9, 0.03],
    color: run('#fff8ec', '#ffdce6'),
  });
  const at = t.around(0.12, waist, 0.018);
  t.add(makeBow({ at, out: outward(at), size: 0.06, color: MINT.cherry, tails: 1.3 }), t.trunk);
}

/** A cone that landed on her head upside down, and stayed. */
const coneHat = (figure: Figure, id: string) => {
  const m = new Mesh();
  const scoopRim = (u: number) => 0.054 + 0.006 * Math.sin(u * TAU * 6);
  m.add(
    sheet(
      28,
      8,
      (u, v) => {
        const r = scoopRim(u) * Math.sin(lerp(0.25, 2.7, v)) ** 0.8;
        return {
          p: [Math.sin(u * TAU) * r, lerp(0.046, -0.006, v), Math.cos(u * TAU) * r],
          color: run(MINT.rose, MINT.berry)(v),
        };
      },
      { wrap: true },
    ),
    sheet(
      24,
      7,
      (u, v) => {
        const r = lerp(0.002, 0.041, v);
        const line = Math.abs(Math.sin((u * 6 + v * 2) * Math.PI)) < 0.35;
        return {
          p: [Math.sin(u * TAU) * r, lerp(0.132, 0.034, v), Math.cos(u * TAU) * r],
          color: rgb(line ? CRUST : WAFER),
        };
      },
      { wrap: true },
    ),
  );
  for (let i = 0; i < 9; i++) {
    const a = i * 2.4;
    const at: V3 = [Math.sin(a) * 0.052, 0.012 + 0.008 * Math.sin(i * 2), Math.cos(a) * 0.052];
    m.add(blob(at, [0.005, 0.003, 0.005], 6, 4, rgb(MINT.cocoa)));
  }
  m.add(makeBow({ at: [0.02, 0.002, 0.056], out: [0.2, 0, 1], size: 0.03, color: MINT.cherry }));
  m.each((v) => {
    const [c, s] = [Math.cos(-0.36), Math.sin(-0.36)];
    v.p = [v.p[0] * c - v.p[1] * s + 0.06, v.p[0] * s + v.p[1] * c + 0.134, v.p[2] + 0.034];
    v.n = [v.n[0] * c - v.n[1] * s, v.n[0] * s + v.n[1] * c, v.n[2]];
  });
  return headPiece(figure, id, 'headDec', m, 'cloth');
};

const berries = (figure: Figure, id: string) =>
  earrings(figure, id, () => {
    const berry = (at: V3) =>
      pearl(at, 0.0075, BERRY).add(pearl(add(at, [0, -0.007, 0.001]), 0.003, '#4a55a8'));
    return new Mesh().add(
      wire(
        [
          [0, 0, 0],
          [0.001, -0.01, 0],
          [0.002, -0.02, 0],
        ],
        0.0013,
        '#6fb56c',
        4,
      ),
      berry([0.006, -0.026, 0.001]),
      berry([-0.005, -0.03, 0.003]),
      makePetal({
        at: [0, -0.006, 0],
        along: [0.7, -0.2, 0.4],
        out: [0, 0.5, 1],
        length: 0.017,
        width: 0.01,
        colors: ['#6fb56c', '#b5e08a'],
        rows: 4,
      }),
    );
  });

export const recipes: Recipes = {
  dress_mint_tea: dress(MINT),
  sock_mint_rings: socks(MINT),
  shoe_mint_janes: janes(MINT),
  head_mint_cone: coneHat,
  ear_mint_berries: berries,
  held_mint_parasol: parasol(MINT),
};
