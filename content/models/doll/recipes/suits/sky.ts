// The sky pilot: breeches and a short jacket, goggles on the forehead, a scarf in the wind.

import { Path, TAU, type V3, add, smooth } from '../../base/math.ts';
import { Mesh, rgb, run, sheet } from '../../base/mesh.ts';
import { blob, tube } from '../../base/shapes.ts';
import type { Figure } from '../../body/figure.ts';
import type { Recipes } from '../../recipe.ts';
import { bodice } from '../../sewing/bodice.ts';
import { bow } from '../../sewing/bow.ts';
import { flatCollar, standCollar } from '../../sewing/collar.ts';
import { Cloth, edged, gathers, print } from '../../sewing/fabric.ts';
import { GOLD, headPiece, onHair, pearl, wire } from '../../sewing/jewels.ts';
import { bootLeg, trousers } from '../../sewing/legwear.ts';
import { type ShoeOptions, shoeNotes, shoes, strap } from '../../sewing/shoes.ts';
import { shirtSleeves } from '../../sewing/sleeve.ts';
import { Tailor, ring } from '../../sewing/tailor.ts';
import { beads, belt, cord, fur } from '../../sewing/trims.ts';

const [TAN, LEATHER, CREAM, SKY, SUN] = ['#d9a066', '#8c5638', '#fff8ea', '#7db8ea', '#ffcf5c'];

const blouse = (figure: Figure) => {
  const t = new Tailor(
    figure,
    new Cloth(edged('shirt', CREAM, [[SKY, 118, 10]], 128, gathers(112, 9, 44, '#d8cfc4'))),
  );
  bodice(t, {
    top: 1.112,
    bottom: 0.86,
    offset: (k) => 0.005 + 0.004 * k,
    shirt: true,
    rows: 14,
    cols: 44,
    fabric: 'shirt',
    repeat: 1,
  });
  shirtSleeves(t, { to: 1.9, wide: 0.021, cuff: 0.12, fabric: 'shirt', repeat: 1 });
  flatCollar(t, { width: 0.034, low: 0.03, open: 0.02, color: CREAM });
  bow(t, { at: t.around(0, 1.082, 0.016), out: [0, 0.15, 1], size: 0.034, color: SKY, tails: 1.3 });
  return t.part('top_sky_blouse', {
    slot: 'dress',
    hides: ['chest', 'shoulders', 'upperArm', 'forearm'],
  });
};

const breeches = (figure: Figure) => {
  const t = new Tailor(
    figure,
    new Cloth(
      edged(
        'twill',
        '#f4e3c8',
        [
          [LEATHER, 0, 5],
          ['#d8c09a', 118, 10],
        ],
        128,
        gathers(116, 8, 34, '#c9ab80'),
      ),
    ),
  );
  trousers(t, { waist: 0.888, hem: 0.318, wide: [0.01, 0.026, 0.022, 0.004], fabric: 'twill' });
  belt(t, { y: 0.882, width: 0.026, offset: 0.01, color: LEATHER });
  t.add(pearl(t.around(0, 0.882, 0.019), 0.011, GOLD), t.trunk);
  for (const s of [1, -1])
    beads(
      t,
      [0.385, 0.36].map((y): V3 => [figure.legLine(s)[2][0] + 0.043 * s, y, 0.01]),
      0.0045,
      GOLD,
    );
  return t.part('skirt_sky_breeches', {
    slot: 'dress',
    hides: ['hips', 'seat', 'thighTop', 'thigh', 'knee', 'kneeTop'],
  });
};

const jacket = (figure: Figure) => {
  const wing = `<g transform="translate(256 64)" fill="${SUN}"><circle r="13"/><path d="M16 -4 Q60 -26 84 -12 Q62 -6 70 2 Q48 0 50 10 Q30 2 16 8z"/><path d="M-16 -4 Q-60 -26 -84 -12 Q-62 -6 -70 2 Q-48 0 -50 10 Q-30 2 -16 8z"/></g>`;
  const t = new Tailor(
    figure,
    new Cloth(
      edged('jacket', TAN, [[LEATHER, 108, 20]], 128, gathers(106, 9, 36, LEATHER, 0.35)),
      print('badge', `<rect width="512" height="128" fill="${LEATHER}"/>${wing}`, 128),
    ),
  );
  bodice(t, {
    top: 1.112,
    bottom: 0.925,
    offset: (k) => 0.012 + 0.011 * Math.sin(k * 2.6),
    open: 0.09,
    shirt: true,
    cols: 46,
    fabric: 'jacket',
    repeat: 1,
  });
  shirtSleeves(t, { to: 1.78, wide: 0.027, cuff: 0.14, fabric: 'jacket', repeat: 1 });
  fur(t, {
    line: (u) =>
      add(
        ring(u, 1.112 - 0.03 * Math.cos(u * TAU), 0.058 + 0.008 * Math.cos(u * TAU)),
        [0, 0, 0.006],
      ),
    radius: 0.016,
    cols: 32,
    color: CREAM,
  });
  const back = sheet(14, 5, (u, v) => ({
    p: t.around(0.5 + (u - 0.5) * 0.3, 1.04 - v * 0.055, 0.0285),
    uv: t.cloth.uv('badge', 0.75 - u * 0.5, v),
  }));
  t.add(back, t.loose, true);
  for (const s of [1, -1])
    beads(
      t,
      [1.05, 1.01, 0.97].map((y) => t.around(0.062 * s, y, 0.024)),
      0.006,
      GOLD,
      t.loose,
    );
  return t.part('coat_sky_jacket', { slot: 'dress', hides: [] });
};

const boots = (figure: Figure) => {
  const t = new Tailor(figure);
  const o: ShoeOptions = {
    color: LEATHER,
    sole: '#5b3524',
    platform: 0.012,
    heel: 14,
    heelWidth: 0.9,
    offset: 0.0055,
  };
  shoes(t, o, (last, sew, s) => {
    sew(strap(last, 0.52, 0.014, TAN, 0.3));
    sew(pearl(last.on(0.52, 0.17 * s, 0.006), 0.006, GOLD));
  });
  for (const s of [1, -1])
    bootLeg(t, s, { top: 0.34, color: LEATHER, cuff: [0.045, TAN], offset: [0.007, 0.008] });
  return t.part('shoe_sky_boots', shoeNotes(t, o, ['foot', 'shin']), {
    surface: 'satin',
    texture: undefined,
  });
};

/** Two big lenses in brass, on a leather strap. */
const goggles = (figure: Figure) => {
  const m = new Mesh();
  m.add(
    wire(
      Array.from({ length: 33 }, (_, i) => {
        const turn = (i / 32) * 360;
        const az = 180 - Math.abs(turn - 180);
        // Behind the ears, hair falls over it.
        return onHair(turn, 84 - az * 0.16, 0, 33 - 31 * smooth(50, 95, az));
      }),
      0.007,
      LEATHER,
      44,
    ),
  );
  for (const s of [1, -1]) {
    const at = onHair(21 * s, 83, 0, 38);
    const out = add([at[0] * 0.9, 0, at[2]], [0, 0.045, 0]);
    const rim = (r: number, z: number, color: string) =>
      tube(
        new Path(
          Array.from({ length: 17 }, (_, i): V3 => [
            Math.sin((i / 16) * TAU) * r,
            Math.cos((i / 16) * TAU) * r,
            z,
          ]),
        ),
        () => 0.0055,
        22,
        7,
        { color: () => rgb(color) },
      );
    const eye = rim(0.03, 0.004, GOLD).add(
      blob([0, 0, 0.002], [0.028, 0.028, 0.01], 14, 7, rgb('#a8e4ff')),
      blob([-0.009, 0.01, 0.0115], [0.007, 0.009, 0.001], 8, 4, rgb('#ffffff')),
    );
    const l = Math.hypot(...out);
    const z = out.map((x) => x / l) as V3;
    const x: V3 = [z[2] / Math.hypot(z[0], z[2]), 0, -z[0] / Math.hypot(z[0], z[2])];
    const up: V3 = [z[1] * x[2], z[2] * x[0] - z[0] * x[2], -z[1] * x[0]];
    const turn = (p: V3): V3 =>
      [0, 1, 2].map((k) => x[k] * p[0] + up[k] * p[1] + z[k] * p[2]) as V3;
    m.add(
      eye.each((v) => {
        v.p = add(at, turn(v.p));
        v.n = turn(v.n);
      }),
    );
  }
  return headPiece(figure, 'head_sky_goggles', 'headDec', m);
};

const scarf = (figure: Figure) => {
  const t = new Tailor(figure);
  standCollar(t, { high: 0.036, color: run(SUN, '#ffe49a') });
  const spring = { stiffness: 0.12, drag: 0.4, radius: 0.01 };
  const line: V3[] = [
    [-0.02, 1.12, -0.05],
    [-0.03, 1.1, -0.1],
    [-0.04, 1.02, -0.125],
    [-0.045, 0.92, -0.135],
    [-0.045, 0.8, -0.15],
  ];
  let parent = 'Bip001 Spine1';
  const bones = [1, 2, 3].map(
    (i) => (parent = t.skeleton.extra(`weijin_${i}`, parent, line[i], { spring })),
  );
  const path = new Path(line);
  const m = sheet(4, 18, (u, v) => {
    const p = path.at(v);
    return {
      p: add(p, [(u - 0.5) * 0.085, (u - 0.5) * 0.03, 0.012 * Math.sin(v * 11 + u)]),
      color: run(SUN, '#fff0bd')(v),
    };
  });
  t.add(m, (p) => {
    const k = Math.min(2.99, Math.max(0, (1.1 - p[1]) / 0.09));
    return k < 0.4 ? [['Bip001 Spine1', 1]] : [[bones[Math.floor(k)], 1]];
  });
  cord(
    t,
    [0, 0.25, 0.5, 0.75, 1].map((u) => ring(u, 1.113, 0.047)),
    0.006,
    SUN,
    undefined,
    24,
  );
  return t.part('neck_sky_scarf', { slot: 'neckDec' }, { texture: undefined });
};

export const recipes: Recipes = {
  top_sky_blouse: blouse,
  skirt_sky_breeches: breeches,
  coat_sky_jacket: jacket,
  shoe_sky_boots: boots,
  head_sky_goggles: goggles,
  neck_sky_scarf: scarf,
};
