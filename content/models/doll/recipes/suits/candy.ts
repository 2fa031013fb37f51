// The tea party: a skirt like a cupcake with icing running down, and a parasol against the sun.

import { pale, run } from '../../base/mesh.ts';
import type { Figure } from '../../body/figure.ts';
import { left, right } from '../../../../clips/heroine/gestures.ts';
import { offGown, onGown } from '../../../../clips/heroine/arms.ts';
import { hold } from '../../../../clips/heroine/hold.ts';
import type { Recipes } from '../../recipe.ts';
import { bodice } from '../../sewing/bodice.ts';
import { bow, makeBow } from '../../sewing/bow.ts';
import { flatCollar } from '../../sewing/collar.ts';
import { Cloth, MOTIFS, lace, strewn } from '../../sewing/fabric.ts';
import { pearl } from '../../sewing/jewels.ts';
import { legFrills, stockings } from '../../sewing/legwear.ts';
import { PUMP, type ShoeOptions, shoeNotes, shoes, strap } from '../../sewing/shoes.ts';
import { SHAPES, type Skirt, flounce, skirt } from '../../sewing/skirt.ts';
import { puffSleeves } from '../../sewing/sleeve.ts';
import { Tailor } from '../../sewing/tailor.ts';
import { beads, belt } from '../../sewing/trims.ts';

export const CANDY = {
  berry: '#ff86a8',
  rose: '#ffc0d0',
  cream: '#fff8ec',
  cocoa: '#8d5a4c',
  mint: '#a9e5cf',
  cherry: '#e8405c',
  /** What the skirt is made of, besides cake. */
  border: icing,
  crumb: MOTIFS.dot('#ffffff'),
  trim: backBow,
};
export type Candy = typeof CANDY;

function icing(): string {
  // The icing runs down in drops of different lengths, with sprinkles on it.
  const drops = [150, 104, 168, 118, 140, 96, 160, 112]
    .map((y, i) => `V${y} a16 16 0 0 0 32 0 V${i % 2 ? 78 : 66} a16 14 0 0 1 32 0`)
    .join(' ');
  const sprinkles = Array.from(
    { length: 26 },
    (_, i) =>
      `<rect x="${(i * 97) % 500}" y="${8 + ((i * 37) % 62)}" width="11" height="5" rx="2.5" transform="rotate(${i * 40} ${(i * 97) % 500} ${8 + ((i * 37) % 62)})" fill="${[CANDY.mint, CANDY.cherry, '#ffd46a'][i % 3]}"/>`,
  ).join('');
  return `<path d="M0 0 V70 ${drops} V0z" fill="#e79ab0" transform="translate(0 6)"/><path d="M0 0 V70 ${drops} V0z" fill="${CANDY.cream}"/>${sprinkles}`;
}

function backBow(t: Tailor, _over: Skirt, waist: number): void {
  bow(t, {
    at: t.around(0.5, waist, 0.014),
    out: [0, 0.1, -1],
    size: 0.125,
    color: CANDY.cocoa,
    tails: 1.2,
  });
}

export const dress = (style: Candy) => (figure: Figure, id: string) => {
  const sponge = strewn(
    'sponge',
    [style.rose, style.berry],
    { draw: style.crumb, count: 30, size: [0.5, 0.9], from: 0.6 },
    style.border(),
  );
  const t = new Tailor(figure, new Cloth(sponge, lace('lace', '#ffffff', 96, 0.62)));
  const waist = 0.893;
  t.swing({ waist, hem: 0.53, radius: (k) => 0.08 + SHAPES.cupcake(k), stiffness: 0.5 });

  const under = skirt(t, {
    waist,
    hem: 0.56,
    shape: (k) => SHAPES.cupcake(k) - 0.02 * k,
    rows: 5,
    cols: 40,
    color: style.cream,
    light: 0.8,
  });
  flounce(t, under, {
    k: 0.72,
    length: 0.13,
    waves: 18,
    depth: 0.013,
    flare: 0.25,
    fabric: 'lace',
    repeat: 5,
    cols: 110,
    color: style.cream,
  });
  const over = skirt(t, {
    waist: waist + 0.002,
    hem: 0.575,
    shape: SHAPES.cupcake,
    folds: 16,
    depth: 0.014,
    cols: 96,
    rows: 11,
    fabric: 'sponge',
    repeat: 3,
  });

  bodice(t, {
    top: 1.09,
    bottom: waist - 0.004,
    cols: 40,
    offset: 0.0055,
    shirt: true,
    color: run(style.rose, style.berry),
  });
  flatCollar(t, { width: 0.04, low: 0.028, open: 0.02, color: style.cream });
  puffSleeves(t, { from: -0.14, to: 0.6, size: 0.036, color: (k) => pale(style.rose, 0.5 * k) });
  beads(
    t,
    [1.03, 0.995, 0.96, 0.925].map((y) => t.around(0, y, 0.009)),
    0.005,
    style.cocoa,
    t.trunk,
  );
  bow(t, {
    at: t.around(0, 1.078, 0.018),
    out: [0, 0.15, 1],
    size: 0.042,
    color: style.cocoa,
    tails: 1,
  });
  belt(t, { y: waist, width: 0.018, color: style.cocoa });
  style.trim(t, over, waist);
  return t.part(id, {
    slot: 'dress',
    hold: hold(t.skeleton, left(onGown), right(offGown)),
    hides: ['chest', 'hips', 'seat', 'shoulders'],
  });
};

export const janes = (style: Candy) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const o: ShoeOptions = {
    color: style.cocoa,
    sole: style.cocoa,
    platform: 0.012,
    heel: 12,
    heelWidth: 0.9,
    open: PUMP,
  };
  shoes(t, o, (last, sew, s) => {
    sew(strap(last, 0.46, 0.012, style.cocoa));
    sew(pearl(last.on(0.46, 0.17 * s, 0.006), 0.0045, '#ffd46a'));
    sew(
      makeBow({
        at: last.on(0.75, 0, 0.003),
        out: [0, 0.8, 0.6],
        up: [0, 0.6, -0.8],
        size: 0.018,
        color: style.rose,
        droop: 0.02,
      }),
    );
  });
  return t.part(id, shoeNotes(t, o), { surface: 'shiny', texture: undefined });
};

export const socks = (style: Candy) => (figure: Figure, id: string) => {
  const t = new Tailor(
    figure,
    new Cloth(lace('lace', '#ffffff', 48, 0.4), {
      name: 'rings',
      height: 128,
      draw: Array.from(
        { length: 8 },
        (_, i) =>
          `<rect y="${i * 16}" width="512" height="8" fill="${style.rose}"/><rect y="${i * 16 + 8}" width="512" height="8" fill="${style.cream}"/>`,
      ).join(''),
    }),
  );
  stockings(t, { top: 0.4, fabric: 'rings', repeat: 1 });
  legFrills(t, { y: 0.402, length: 0.026, fabric: 'lace', color: style.cream, waves: 10 });
  return t.part(id, { slot: 'sock', hides: ['foot', 'shin', 'calf'] });
};

export const recipes: Recipes = {
  dress_candy_tea: dress(CANDY),
  shoe_candy_janes: janes(CANDY),
  sock_candy_rings: socks(CANDY),
};
