// What a fairy is never without: one small thing that tells her temper before she says a word.

import { TAU, type V3, add, lerp } from '../base/math.ts';
import type { Mesh } from '../base/mesh.ts';
import { rgb, sheet } from '../base/mesh.ts';
import { SEVEN } from '../base/rainbow.ts';
import { blob } from '../base/shapes.ts';
import { makeBow } from '../sewing/bow.ts';
import { GOLD, SILVER, heart, pearl, wire } from '../sewing/jewels.ts';
import { makePetal } from '../sewing/petals.ts';
import { SIDES, type Tailor, ring } from '../sewing/tailor.ts';
import { cord, fur } from '../sewing/trims.ts';

export type Habit = (t: Tailor) => void;

export const HIP: V3 = [0.128, 0.4, 0.035];
const BACK: V3 = [0, 0.55, -0.105];
export const box = (at: V3, size: V3, color: string) => blob(at, size, 12, 8, rgb(color), 0.42);
const rod = (from: V3, to: V3, radius: number, color: string) =>
  wire([from, from.map((x, i) => (x + to[i]) / 2) as V3, to], radius, color, 4);

const carried =
  (...things: Mesh[]): Habit =>
  (t) =>
    things.forEach((m) => t.add(m, t.trunk));

/** A needle like a sword, and the thread for your button. */
export const needle = carried(
  rod(add(BACK, [-0.13, -0.12, 0]), add(BACK, [0.13, 0.14, -0.01]), 0.008, SILVER),
  blob(add(BACK, [0.135, 0.145, -0.01]), [0.02, 0.026, 0.008], 8, 6, rgb(SILVER)),
  blob(HIP, [0.028, 0.036, 0.028], 12, 7, rgb('#ff6f8a'), 0.6),
  box(add(HIP, [0, 0.036, 0]), [0.034, 0.008, 0.034], '#c98a52'),
  box(add(HIP, [0, -0.036, 0]), [0.034, 0.008, 0.034], '#c98a52'),
);

/** Time is short: a watch as big as her chest. */
export const watch: Habit = (t) => {
  const at = t.around(0, 0.535, 0.024);
  const chain = (s: number) => [
    t.around(0.17 * s, 0.64, 0.012),
    t.around(0.08 * s, 0.59, 0.016),
    at,
  ];
  for (const s of SIDES) cord(t, chain(s), 0.004, GOLD, t.trunk);
  t.add(blob(at, [0.034, 0.034, 0.012], 16, 6, rgb(GOLD)), t.trunk);
  t.add(blob(add(at, [0, 0, 0.006]), [0.027, 0.027, 0.009], 14, 6, rgb('#ffffff')), t.trunk);
  t.add(rod(add(at, [0, 0, 0.015]), add(at, [0, 0.018, 0.014]), 0.003, '#5a3f4a'), t.trunk);
  t.add(rod(add(at, [0, 0, 0.015]), add(at, [0.012, -0.005, 0.014]), 0.003, '#ff6f8a'), t.trunk);
};

/** She rings whenever there is good news. */
export const bells: Habit = (t) => {
  for (let i = 0; i < 7; i++) {
    const at = t.around(i / 7, 0.425, 0.05);
    t.add(blob(at, [0.017, 0.019, 0.017], 9, 6, rgb(GOLD)), t.trunk);
    t.add(blob(add(at, [0, -0.02, 0]), [0.007, 0.007, 0.007], 6, 4, rgb('#c98a3a')), t.trunk);
  }
};

/** Feathers on a stick: even shadows want dusting. */
export const duster: Habit = (t) => {
  const from = add(BACK, [-0.12, -0.14, 0]);
  const to = add(BACK, [0.11, 0.1, -0.01]);
  t.add(rod(from, to, 0.008, '#d9a05c'), t.trunk);
  for (let i = 0; i < 9; i++) {
    const a = i * 2.4;
    t.add(
      makePetal({
        at: to,
        along: [0.8 + 0.4 * Math.sin(a), 0.9, 0.5 * Math.cos(a)],
        out: [0, 0, 1],
        length: 0.09,
        width: 0.045,
        colors: ['#ffe9f2', i % 2 ? '#ffffff' : '#c9f0e0'],
        rows: 4,
      }),
      t.trunk,
    );
  }
};

/** A mood can be read from the colour of her bow. */
export const moodBow: Habit = (t) => {
  const at = t.around(0, 0.57, 0.022);
  for (const [i, size] of [0.07, 0.05, 0.032].entries())
    t.add(
      makeBow({
        at: add(at, [0, 0, 0.008 * i]),
        out: [0, 0.1, 1],
        size,
        color: ['#8fb4f7', '#f2a6d9', '#ffffff'][i],
        tails: i ? 0 : 1.2,
      }),
      t.trunk,
    );
};

/** Wool up to the chin. */
export const scarf =
  (color: string, stripe: string, high = 0): Habit =>
  (t) => {
    for (const [y, r] of [
      [0.648 + high, 0.074],
      [0.672 + high, 0.067],
    ])
      fur(t, { line: (u) => ring(u, y, r), radius: 0.021, cols: 22, color });
    const tail = sheet(3, 7, (u, v) => ({
      p: [lerp(0.035, 0.085, u) + 0.01 * v, lerp(0.645, 0.49, v), 0.085 + 0.012 * Math.sin(v * 6)],
      color: rgb(Math.round(v * 7) % 2 ? stripe : color),
    }));
    t.add(tail, t.trunk);
  };

/** A pillow on her back, for the next five minutes. */
export const pillow = (color: string): Habit =>
  carried(
    box(add(BACK, [0.01, 0, -0.022]), [0.115, 0.075, 0.04], color),
    ...[1, -1].map((s) => pearl(add(BACK, [0.01 + 0.1 * s, 0.06, -0.022]), 0.013, '#ffffff')),
  );

/** Drops that wait in line, the smallest in front. */
export const dew: Habit = (t) => {
  for (let i = 0; i < 9; i++)
    t.add(pearl(t.around(i / 18 - 0.22, 0.412, 0.075), 0.009 + i * 0.0012, '#dff6ff'), t.hanging);
};

/** For her, and more often for you. */
export const mirror = carried(
  rod(add(HIP, [0, -0.085, 0.01]), add(HIP, [0, -0.02, 0.01]), 0.009, '#ffd873'),
  blob(add(HIP, [0.004, 0.016, 0.01]), [0.042, 0.047, 0.012], 16, 6, rgb(GOLD)),
  blob(add(HIP, [0.008, 0.016, 0.017]), [0.033, 0.038, 0.009], 14, 6, rgb('#dff2ff')),
  blob(add(HIP, [-0.002, 0.03, 0.026]), [0.008, 0.012, 0.002], 6, 4, rgb('#ffffff')),
);

/** Alone she fills a meeting: three more of her sit on her shoulders and hat. */
export const twins: Habit = (t) => {
  for (const [x, y, z] of [
    [0.105, 0.665, 0.03],
    [-0.105, 0.665, 0.03],
    [0.128, 0.41, 0.06],
  ] as V3[]) {
    t.add(pearl([x, y, z], 0.03, '#ffffff'), t.trunk);
    for (const s of SIDES)
      t.add(pearl([x + 0.01 * s, y + 0.003, z + 0.028], 0.0045, '#5a3f4a'), t.trunk);
    t.add(pearl([x, y + 0.03, z], 0.011, '#ffd0e0'), t.trunk);
  }
};

/** She never leaves a crumb. */
export const cake = carried(
  rod(add(BACK, [0.12, -0.13, 0]), add(BACK, [-0.1, 0.1, 0]), 0.008, SILVER),
  ...[-1, 0, 1].map((i) =>
    rod(
      add(BACK, [-0.1 + i * 0.018, 0.1 + i * 0.018, 0]),
      add(BACK, [-0.14 + i * 0.018, 0.14 + i * 0.018, 0]),
      0.005,
      SILVER,
    ),
  ),
  box(add(HIP, [0.01, -0.012, 0]), [0.038, 0.014, 0.034], '#ffe3b8'),
  box(add(HIP, [0.01, 0.01, 0]), [0.038, 0.012, 0.034], '#ffffff'),
  pearl(add(HIP, [0.01, 0.032, 0]), 0.013, '#e8405c'),
);

/** Thick gloves, so that hugs do not hurt. */
export const gloves: Habit = (t) => {
  for (const s of SIDES) {
    const side = s > 0 ? 'L' : 'R';
    const d = t.skeleton.armDirection(s);
    const hand = t.bone(s, 'Hand');
    const at = (k: number): V3 => add(hand, [d[0] * k, d[1] * k, 0]);
    const own = (): [string, number][] => [[`Bip001 ${side} Hand`, 1]];
    t.add(blob(at(0.034), [0.04, 0.04, 0.034], 12, 8, rgb('#ff7a6a')), own);
    t.add(pearl(add(at(0.026), [0, 0.012, 0.034]), 0.016, '#ff7a6a'), own);
    t.add(blob(at(-0.006), [0.028, 0.028, 0.028], 10, 6, rgb('#fff0d8'), 0.7), own);
    t.add(heart(add(at(0.036), [0, 0, 0.034]), [0, 0, 1], 0.015, '#ffffff'), own);
  }
};

/** Paper boats float even in the deepest bad luck. */
export const boat = carried(
  ...SIDES.map((s) =>
    makePetal({
      at: add(HIP, [0.01, -0.03, 0.012]),
      along: [0.25 * s, 0.5, 0.9 * s],
      out: [1, 0, 0],
      length: 0.075,
      width: 0.04,
      colors: ['#ffffff', '#dfeaff'],
      rows: 4,
    }),
  ),
  box(add(HIP, [0.01, -0.016, 0.012]), [0.012, 0.02, 0.036], '#ffffff'),
  heart(add(HIP, [0.026, 0.01, 0.012]), [1, 0, 0.4], 0.012, '#ff8f9f'),
);

/** The highest mountain is not high enough: she brought a stool. */
export const stool = carried(
  box(add(BACK, [0, 0.02, -0.028]), [0.082, 0.075, 0.012], '#c98a52'),
  ...[1, -1].flatMap((x) =>
    [1, -1].map((y) =>
      rod(
        add(BACK, [0.055 * x, 0.02 + 0.05 * y, -0.03]),
        add(BACK, [0.07 * x, 0.02 + 0.066 * y, -0.115]),
        0.01,
        '#a8683a',
      ),
    ),
  ),
);

/** A year of work in one parcel. */
export const parcel = carried(
  box(add(HIP, [0.012, -0.014, 0]), [0.042, 0.042, 0.042], '#8a78d6'),
  box(add(HIP, [0.012, -0.014, 0]), [0.0435, 0.0435, 0.009], '#ffe9a8'),
  makeBow({ at: add(HIP, [0.012, 0.034, 0]), out: [0.2, 1, 0.4], size: 0.04, color: '#ffe9a8' }),
);

/** Headphones over the ears, for the three who listen. */
export const headphones: Habit = (t) => {
  const { skull, headSize } = t.build;
  for (const s of SIDES) {
    const ear = add(skull, [0.128 * headSize * s, -0.03 * headSize, 0]);
    t.add(blob(ear, [0.028, 0.05, 0.05], 12, 8, rgb('#4a5a6a')), t.head);
    t.add(blob(add(ear, [0.016 * s, 0, 0]), [0.016, 0.032, 0.032], 10, 6, rgb('#ffd873')), t.head);
  }
  const ear = add(skull, [0.13 * headSize, -0.05 * headSize, 0.03]);
  const lip = add(skull, [0.07, -0.125 * headSize, 0.175]);
  t.add(wire([ear, add(ear, [0, -0.06, 0.09]), lip], 0.006, '#4a5a6a', 6), t.head);
  t.add(pearl(lip, 0.014, '#ffd873'), t.head);
};

/** Wool in every colour that she borrowed, and the coat that is not finished yet. */
export const knitting =
  (colors: readonly string[] = SEVEN): Habit =>
  (t) => {
    const ball = add(HIP, [0.016, -0.014, 0]);
    t.add(blob(ball, [0.042, 0.042, 0.042], 12, 8, rgb(colors[3])), t.trunk);
    colors.forEach((color, i) => {
      const a = (i / colors.length) * Math.PI;
      const loop = Array.from({ length: 9 }, (_, k): V3 => {
        const b = (k / 8) * TAU;
        return add(ball, [
          Math.cos(b) * Math.cos(a) * 0.043,
          Math.sin(b) * 0.043,
          Math.cos(b) * Math.sin(a) * 0.043,
        ]);
      });
      cord(t, loop, 0.0052, color, t.trunk, 12);
    });
    for (const s of SIDES) {
      const tip = add(ball, [0.035 * s, 0.1, 0.03 * s]);
      t.add(rod(add(ball, [-0.02 * s, -0.05, 0]), tip, 0.0055, '#e0b070'), t.trunk);
      t.add(pearl(tip, 0.011, '#ffffff'), t.trunk);
    }
  };
