// The weekend: a hoodie two sizes too big, plaid pleats, trainers and a straw hat.

import { TAU, type V3, lerp, profile, smooth } from '../../base/math.ts';
import { Mesh, rgb, sheet } from '../../base/mesh.ts';
import { blob } from '../../base/shapes.ts';
import type { Figure } from '../../body/figure.ts';
import type { Recipes } from '../../recipe.ts';
import { bodice } from '../../sewing/bodice.ts';
import { makeBow } from '../../sewing/bow.ts';
import { hood } from '../../sewing/collar.ts';
import { Cloth, edged, gathers, pleats, print } from '../../sewing/fabric.ts';
import { headPiece, wire } from '../../sewing/jewels.ts';
import { bootLeg, stockings } from '../../sewing/legwear.ts';
import { type ShoeOptions, shoeNotes, shoes } from '../../sewing/shoes.ts';
import { SHAPES, skirt } from '../../sewing/skirt.ts';
import { shirtSleeves } from '../../sewing/sleeve.ts';
import { Tailor } from '../../sewing/tailor.ts';
import { cord } from '../../sewing/trims.ts';

const [MINT, TEAL, CREAM, PINK, SUN] = ['#a6e0d8', '#6fbfc0', '#fffaf0', '#ffb9c9', '#ffe083'];

/** A laughing star, printed on the chest. */
const smilingStar = (() => {
  const points = Array.from({ length: 10 }, (_, i) => {
    const [a, r] = [(i * Math.PI) / 5 - Math.PI / 2, i % 2 ? 0.52 : 1];
    return `${(Math.cos(a) * r).toFixed(3)} ${(Math.sin(a) * r).toFixed(3)}`;
  });
  const star = (size: number, color: string) =>
    `<path transform="translate(256 128) scale(${size})" d="M${points.join('L')}Z" fill="${color}" stroke="${color}" stroke-width="0.36" stroke-linejoin="round"/>`;
  const face =
    '<g fill="#7a5a4a"><ellipse cx="232" cy="122" rx="8" ry="11"/><ellipse cx="280" cy="122" rx="8" ry="11"/></g><path d="M243 140 q13 15 26 0" stroke="#7a5a4a" stroke-width="6" fill="none" stroke-linecap="round"/><g fill="#ff9d9d"><ellipse cx="212" cy="140" rx="11" ry="7"/><ellipse cx="300" cy="140" rx="11" ry="7"/></g>';
  return `<rect width="512" height="256" fill="${MINT}"/>${star(90, '#ffffff')}${star(76, SUN)}${face}`;
})();

const baggy = profile([
  0, 0.007, 0.25, 0.012, 0.55, 0.024, 0.8, 0.04, 0.9, 0.042, 0.93, 0.036, 1, 0.036,
]);

/** Before and behind her, the skirt under it needs more room than at the hips. */
const room = (k: number, turn: number) => 0.03 * smooth(0.62, 0.9, k) * Math.cos(turn * TAU) ** 2;

const hoodie = (figure: Figure) => {
  const sleeve = edged(
    'sleeve',
    CREAM,
    [
      [MINT, 0, 22],
      [TEAL, 20, 2],
      [SUN, 36, 7],
      [MINT, 47, 7],
      [TEAL, 114, 14],
    ],
    128,
    gathers(114, 7, 44, '#d9c9d9'),
  );
  const body = edged('body', MINT, [[TEAL, 118, 10]], 128, gathers(118, 15, 38, '#74bfc0'));
  const t = new Tailor(figure, new Cloth(print('star', smilingStar), sleeve, body));
  const [top, bottom] = [1.112, 0.735];
  // Below the waist it swings with the skirt that is worn under it.
  t.swing({
    count: 10,
    waist: 0.86,
    hem: 0.605,
    radius: (k) => 0.09 + SHAPES.pleated(k),
    stiffness: 0.67,
  });
  const over = (p: V3) => (p[1] < 0.86 ? t.hanging(p) : t.loose(p));
  bodice(t, {
    top,
    bottom,
    offset: (k, u) =>
      baggy(k) +
      room(k, u) +
      0.0025 * smooth(0.3, 0.8, k) * Math.sin(u * TAU * 6 + 1) * smooth(0.93, 0.85, k),
    rows: 20,
    cols: 50,
    shirt: true,
    fabric: 'body',
    repeat: 1,
    weights: over,
  });
  shirtSleeves(t, { to: 1.98, wide: 0.021, cuff: 0.12, fabric: 'sleeve', repeat: 1 });
  const picture = sheet(14, 6, (u, v) => {
    const y = lerp(1.035, 0.93, v);
    const turn = ((u - 0.5) * 2 * lerp(0.72, 0.66, v)) / TAU;
    return {
      p: t.around(turn, y, baggy((top - y) / (top - bottom)) + 0.0028),
      uv: t.cloth.uv('star', 0.25 + u * 0.5, v),
      line: 0,
    };
  });
  t.add(picture, over, true);
  hood(t, MINT, TEAL);
  for (const s of [1, -1]) {
    const [a, b] = [t.around(0.03 * s, 1.085, 0.02), t.around(0.034 * s, 1.02, 0.021)];
    cord(t, [a, [a[0] * 1.05, (a[1] + b[1]) / 2, a[2] + 0.01], b], 0.0024, CREAM, t.trunk);
    t.add(blob([b[0], b[1] - 0.004, b[2]], [0.0045, 0.0065, 0.0045], 7, 5, rgb(SUN)), t.trunk);
  }
  return t.part('top_weekend_hoodie', {
    slot: 'dress',
    hides: ['chest', 'hips', 'shoulders', 'upperArm', 'forearm', 'mane'],
  });
};

const plaid = (figure: Figure) => {
  const t = new Tailor(
    figure,
    new Cloth(
      pleats(
        'plaid',
        PINK,
        '#d9728f',
        [
          ['#ffffff', 30, 5],
          ['#f58fa9', 56, 14],
          ['#ffffff', 92, 5],
        ],
        128,
        '#f58fa9',
      ),
    ),
  );
  const waist = 0.86;
  t.swing({
    count: 10,
    waist,
    hem: 0.605,
    radius: (k) => 0.09 + SHAPES.pleated(k),
    stiffness: 0.67,
  });
  skirt(t, {
    waist,
    hem: 0.605,
    shape: SHAPES.pleated,
    folds: 18,
    depth: 0.006,
    pleat: 1,
    cols: 108,
    rows: 7,
    fabric: 'plaid',
    repeat: 3,
  });
  return t.part('skirt_weekend_plaid', {
    slot: 'dress',
    hides: ['hips'],
  });
};

const socks = (figure: Figure) => {
  const t = new Tailor(
    figure,
    new Cloth(
      edged(
        'sock',
        '#fffdfb',
        [
          ['#8fd3d6', 0, 8],
          ['#ffb3c6', 12, 4],
          ['#ffb3c6', 19, 4],
        ],
        128,
      ),
    ),
  );
  stockings(t, { top: 0.565, fabric: 'sock' });
  return t.part('sock_weekend_long', {
    slot: 'sock',
    hides: ['foot', 'shin', 'calf', 'knee', 'kneeTop'],
  });
};

const WHITE_TRAINERS = {
  color: '#ffffff',
  sole: '#fff0c9',
  toe: '#ffb3c6',
  lace: '#ff8fae',
  cuff: '#8fd3d6',
};

export const trainers = (style: typeof WHITE_TRAINERS) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const o: ShoeOptions = {
    color: style.color,
    sole: style.sole,
    platform: 0.02,
    offset: 0.0065,
    toe: style.toe,
  };
  shoes(t, o, (last, sew) => {
    for (let i = 0; i < 4; i++) {
      const k = 0.42 + i * 0.085;
      const way = i % 2 ? 0.012 : -0.012;
      sew(
        wire(
          [-0.09, -0.04, 0.04, 0.09].map((a, j) => last.on(k + (j % 2 ? way : -way), a, 0.002)),
          0.0022,
          style.lace,
          5,
        ),
      );
    }
  });
  for (const s of [1, -1])
    bootLeg(t, s, {
      top: 0.115,
      color: style.color,
      cuff: [0.02, style.cuff],
      offset: [0.0065, 0.008],
    });
  return t.part(id, shoeNotes(t, o, ['foot']), { texture: undefined });
};

/** Trainers in other colours. */
export const canvasShoes = (
  color: string,
  toe: string,
  lace: string,
  cuff: string,
  sole = '#fff6e6',
) => trainers({ color, toe, lace, cuff, sole });

/** Crown and brim in one piece; the last stretch comes back under the brim, in a softer colour. */
const strawHat = (figure: Figure) => {
  const [straw, light, ribbon] = ['#f3d191', '#fbe6b8', '#ff8fae'];
  const line = profile([
    0, 0, 0.1, 0.074, 0.25, 0.13, 0.36, 0.151, 0.46, 0.158, 0.5, 0.161, 0.64, 0.203, 0.78, 0.25,
  ]);
  const height = profile([
    0, 0.112, 0.1, 0.106, 0.25, 0.084, 0.36, 0.046, 0.46, 0.006, 0.5, -0.002, 0.64, -0.004, 0.78,
    -0.016,
  ]);
  const m = new Mesh();
  m.add(
    sheet(
      36,
      22,
      (u, v) => {
        const under = v > 0.8;
        const k = under ? lerp(0.78, 0.47, (v - 0.8) / 0.2) : v;
        const wave = k > 0.5 ? (0.012 * Math.sin(u * TAU * 2 + 0.6) * (k - 0.5)) / 0.28 : 0;
        // Below, it reaches her hair, or one would look into the crown.
        const r = under ? lerp(0.25, 0.126, (v - 0.8) / 0.2) : line(k);
        return {
          p: [
            Math.sin(u * TAU) * r,
            height(k) + wave - (under ? 0.004 : 0),
            Math.cos(u * TAU) * r * 1.02,
          ],
          color: rgb(under ? '#ffeedd' : Math.round(v * 22) % 2 ? straw : light),
        };
      },
      { wrap: true },
    ),
    sheet(
      36,
      3,
      (u, v) => {
        const k = lerp(0.345, 0.465, v);
        const r = line(k) + 0.0045;
        return {
          p: [Math.sin(u * TAU) * r, height(k), Math.cos(u * TAU) * r * 1.02],
          color: rgb(ribbon),
        };
      },
      { wrap: true },
    ),
    makeBow({
      at: [0.121, 0.022, 0.103],
      out: [0.75, 0.1, 0.66],
      size: 0.055,
      color: ribbon,
      tails: 0.9,
    }),
  );
  // Tipped back a little.
  const [s, c] = [Math.sin(-0.12), Math.cos(-0.12)];
  m.each((v) => {
    v.p = [v.p[0], 0.068 + v.p[1] * c - v.p[2] * s, -0.012 + v.p[1] * s + v.p[2] * c];
    v.n = [v.n[0], v.n[1] * c - v.n[2] * s, v.n[1] * s + v.n[2] * c];
  });
  const part = headPiece(figure, 'head_weekend_straw', 'headDec', m, 'cloth', ['crown', 'knot']);
  // A brim this wide would leave her whole face in the dark.
  part.pieces[0].extras = { throwsShadow: false };
  return part;
};

export const recipes: Recipes = {
  top_weekend_hoodie: hoodie,
  skirt_weekend_plaid: plaid,
  sock_weekend_long: socks,
  shoe_weekend_trainers: trainers(WHITE_TRAINERS),
  head_weekend_straw: strawHat,
};
