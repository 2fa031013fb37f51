// The frost dancer: a tutu as flat as a snowflake, ribbons around the calves, wings of ice.

import { TAU, type V3, add, bump, lerp } from '../../base/math.ts';
import { Mesh, pale, run } from '../../base/mesh.ts';
import type { Figure } from '../../body/figure.ts';
import { offGown, onGown } from '../../../../clips/heroine/arms.ts';
import { left, right } from '../../../../clips/heroine/gestures.ts';
import { hold } from '../../../../clips/heroine/hold.ts';
import type { Recipes } from '../../recipe.ts';
import { bodice } from '../../sewing/bodice.ts';
import { ruff } from '../../sewing/collar.ts';
import { Cloth, MOTIFS, lace, strewn } from '../../sewing/fabric.ts';
import { SILVER, earrings, headPiece, onHair, pearl, star, wire } from '../../sewing/jewels.ts';
import { aroundLeg, oneLeg, stockings } from '../../sewing/legwear.ts';
import { makePetal } from '../../sewing/petals.ts';
import { type ShoeOptions, shoeNotes, shoes } from '../../sewing/shoes.ts';
import { type Skirt, flounce, skirt } from '../../sewing/skirt.ts';
import { gloveHands, slimSleeves } from '../../sewing/sleeve.ts';
import { Tailor, fromFront, outward } from '../../sewing/tailor.ts';
import { beads, belt, cord } from '../../sewing/trims.ts';
import { iceWings } from '../../sewing/wingPictures.ts';
import { wings } from '../../sewing/wings.ts';

export const FROST = {
  ice: '#9dc4f5',
  sky: '#cfe5ff',
  mist: '#f4faff',
  lilac: '#d9d2fb',
  satin: '#bcd8fb',
  sheer: ['#f3f0ff', '#dfe9ff'] as [string, string],
  trim: pearlsAndFlake,
};
export type Frost = typeof FROST;

function pearlsAndFlake(t: Tailor, top: Skirt, _edge: (turn: number) => number): void {
  for (let i = 0; i < 16; i++) t.add(pearl(top.on(i / 16, 0.98, 0.002), 0.0046, SILVER), t.hanging);
  t.add(star(t.around(0, 0.985, 0.01), [0, 0.1, 1], 0.016, '#ffffff', 6, 0.3), t.trunk);
}

export const dress = (style: Frost) => (figure: Figure, id: string) => {
  const snow = strewn('snow', [style.ice, style.mist], {
    draw: MOTIFS.snow('#ffffff'),
    count: 34,
    size: [0.7, 1.5],
  });
  const t = new Tailor(figure, new Cloth(snow, lace('tulle', '#ffffff', 96, 0.66)));
  const waist = 0.866;
  t.swing({
    count: 10,
    waist,
    hem: 0.77,
    radius: (k) => 0.09 + 0.16 * k,
    stiffness: 0.72,
    legs: false,
  });

  // The bodice ends in a point over layers of stiff tulle.
  const edge = (u: number) =>
    1.036 + 0.012 * bump(fromFront(u), 0.08, 0.05) - 0.012 * bump(fromFront(u), 0, 0.04);
  bodice(t, {
    top: edge,
    bottom: (u) => waist - 0.02 * bump(fromFront(u), 0, 0.1),
    cols: 44,
    fabric: 'snow',
    repeat: 2,
    offset: 0.005,
  });
  ruff(t, { y: edge, length: 0.018, up: true, fabric: 'tulle', repeat: 4 });
  const plate = (k: number) => 0.006 + 0.19 * k ** 0.78;
  const top = skirt(t, {
    waist: waist + 0.004,
    hem: 0.815,
    shape: plate,
    folds: 16,
    depth: 0.008,
    rows: 7,
    cols: 96,
    fabric: 'snow',
    repeat: 3,
    scallops: [16, 0.012],
  });
  for (const [k, length, color] of [
    [0.3, 0.185, style.sky],
    [0.18, 0.17, style.lilac],
    [0.08, 0.145, style.mist],
  ] as const)
    flounce(t, top, {
      k,
      lift: -0.012,
      length,
      waves: 20,
      depth: 0.008,
      flare: 1.9 - k * 2.2,
      fabric: 'tulle',
      repeat: 5,
      cols: 100,
      color: (v) => pale(color, v * 0.7),
      rows: 3,
    });
  // Tulle alone stands out so far that one sees her seat from behind.
  flounce(t, top, {
    k: 0.03,
    lift: -0.006,
    length: 0.235,
    waves: 14,
    depth: 0.012,
    flare: 0.42,
    cols: 84,
    rows: 4,
    color: (v) => pale(style.mist, v * 0.5),
    // Like wide shorts it goes where the legs go. Arms must not pull at it.
    weights: ([x, y, z]) => t.skeleton.weigh([x * 0.4, y, z]),
  });

  belt(t, {
    y: waist + 0.01,
    width: 0.009,
    color: SILVER,
    offset: 0.008,
  });
  style.trim(t, top, edge);
  return t.part(
    id,
    {
      slot: 'dress',
      hold: hold(
        t.skeleton,
        left(onGown, { hand: [0.4, -0.42, 0.52] }),
        right(offGown, { hand: [0.9, -0.34, 0.16] }),
      ),
      hides: ['chest', 'hips'],
    },
    { surface: 'satin' },
  );
};

export const slippers = (style: Frost) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  const o: ShoeOptions = {
    color: style.satin,
    sole: '#e8e4fb',
    platform: 0.004,
    open: (k) => (k < 0.7 ? 0.27 : k < 0.78 ? 0.12 : 0),
    offset: 0.0028,
  };
  shoes(t, o);
  // Ribbons cross over the ankle and climb.
  for (const s of [1, -1])
    for (const way of [1, -1]) {
      const climb = Array.from({ length: 22 }, (_, i): V3 => {
        const k = i / 21;
        return aroundLeg(t, s, lerp(0.062, 0.235, k), 0.0028).line(0.5 + way * (0.42 + k * 1.15));
      });
      cord(t, climb, 0.0028, style.satin, oneLeg(t, s), 34);
    }
  return t.part(id, shoeNotes(t, o), { surface: 'satin', texture: undefined });
};

export const tights = (style: Frost) => (figure: Figure, id: string) => {
  const t = new Tailor(
    figure,
    new Cloth(
      strewn(
        'sheer',
        style.sheer,
        { draw: MOTIFS.snow('#ffffff'), count: 30, size: [0.4, 0.8] },
        '',
        128,
      ),
    ),
  );
  stockings(t, { top: 0.7, waist: 0.86, fabric: 'sheer', repeat: 1, offset: 0.0018 });
  return t.part(id, {
    slot: 'sock',
    hides: ['foot', 'shin', 'calf', 'knee', 'kneeTop', 'thigh', 'thighTop', 'seat'],
  });
};

/** Icicles around the forehead, the tallest in the middle. */
export const crown = (style: Frost) => (figure: Figure, id: string) => {
  const m = new Mesh();
  const line = (az: number, up = 0) => onHair(az, lerp(98, 70, Math.abs(az) / 70), up, 30);
  m.add(
    wire(
      Array.from({ length: 15 }, (_, i) => line(lerp(-70, 70, i / 14))),
      0.0026,
      SILVER,
    ),
  );
  for (let i = -5; i <= 5; i++) {
    const az = i * 12.5;
    const at = line(az);
    const up = line(az, 1).map((x, k) => x - at[k]) as V3;
    m.add(
      makePetal({
        at,
        along: up,
        out: outward(at),
        length: (i % 2 ? 0.03 : 0.055) - Math.abs(i) * 0.003,
        width: 0.013,
        curl: 0,
        bend: 0,
        colors: [style.ice, '#ffffff'],
        rows: 4,
        belly: 0.3,
        point: 1.6,
      }),
    );
  }
  m.add(
    star(line(0, 0.012), [0, 0.2, 1], 0.016, '#ffffff', 6, 0.3),
    pearl(line(0, -0.012), 0.005, style.ice, 1.5),
  );
  return headPiece(figure, id, 'headDec', m);
};

export const sleeves = (style: Frost) => (figure: Figure, id: string) => {
  const t = new Tailor(figure, new Cloth(lace('tulle', '#ffffff', 128, 0.9)));
  slimSleeves(t, {
    from: 0.94,
    to: 2.03,
    offset: 0.004,
    fabric: 'tulle',
    repeat: 2,
    color: run(style.ice, style.mist),
    rows: 8,
  });
  gloveHands(t, style.mist);
  return t.part(id, { slot: 'handDec', hides: ['hand', 'forearm'] });
};

export const necklace = (_: Frost) => (figure: Figure, id: string) => {
  const t = new Tailor(figure);
  beads(
    t,
    Array.from({ length: 20 }, (_, i) =>
      t.around(i / 20, 1.112 - 0.018 * Math.cos((i / 20) * TAU), 0.003),
    ),
    0.0034,
    SILVER,
  );
  for (const [turn, size] of [
    [0, 0.013],
    [0.05, 0.009],
    [-0.05, 0.009],
  ])
    t.add(
      star(
        add(t.around(turn, 1.09, 0.005), [0, -0.006, 0]),
        [turn * 3, 0.1, 1],
        size,
        '#e6f3ff',
        6,
        0.3,
      ),
    );
  return t.part(id, { slot: 'neckDec' }, { texture: undefined, surface: 'shiny' });
};

export const earring = (style: Frost) => (figure: Figure, id: string) =>
  earrings(figure, id, () =>
    new Mesh().add(
      pearl([0, 0, 0], 0.0038, SILVER),
      star([0.001, -0.013, 0], [0.4, 0, 1], 0.009, '#ffffff', 6, 0.3),
      pearl([0.001, -0.03, 0], 0.0045, style.ice, 1.9),
    ),
  );

export const recipes: Recipes = {
  dress_frost_tutu: dress(FROST),
  shoe_frost_ballet: slippers(FROST),
  sock_frost_tights: tights(FROST),
  head_frost_crown: crown(FROST),
  hand_frost_tulle: sleeves(FROST),
  neck_frost_flakes: necklace(FROST),
  wing_frost_ice: (f, id) =>
    wings(f, {
      id,
      size: 0.92,
      picture: iceWings(['#e9f4ff', '#b9d8ff', '#d8ccff']),
    }),
  ear_frost_drops: earring(FROST),
};
