// What a tailor hangs on a finished dress. Each has a place for the sparkle, `eff_star01`.

import { TAU, type V3, lerp } from '../base/math.ts';
import type { Mesh } from '../base/mesh.ts';
import { rgb, run, sheet } from '../base/mesh.ts';
import { SEVEN } from '../base/rainbow.ts';
import { blob } from '../base/shapes.ts';
import type { Maker, Recipes } from '../recipe.ts';
import { makeBlossom, makeBow } from '../sewing/bow.ts';
import { GOLD, pearl, star } from '../sewing/jewels.ts';
import { makePetal } from '../sewing/petals.ts';

const FRONT: V3 = [0, 0, 1];

const hanging =
  (make: () => Mesh): Maker =>
  (figure, id) => {
    const skeleton = figure.skeleton.fork();
    skeleton.extra('eff_star01', null, [0, 0, 0.02]);
    const pieces = [
      { name: 'hanging', mesh: make(), surface: 'shiny' as const, doubleSided: true },
    ];
    return { id, skeleton, pieces, keep: ['eff_star01'] };
  };

const button = () => {
  const rim = [
    [0, 0.004],
    [0.019, 0.0035],
    [0.0225, 0.007],
    [0.026, 0.004],
    [0.023, -0.001],
  ];
  const m = sheet(
    22,
    4,
    (u, v) => {
      const [r, z] = rim[Math.round(v * 4)];
      return { p: [Math.sin(u * TAU) * r, Math.cos(u * TAU) * r, z], color: rgb('#cfcad6') };
    },
    { wrap: true, flip: true },
  );
  for (let i = 0; i < 5; i++) {
    const a = (i / 5) * TAU;
    m.add(pearl([Math.sin(a) * 0.0105, Math.cos(a) * 0.0105, 0.0055], 0.0036, SEVEN[i]));
  }
  return m;
};

const bell = () =>
  sheet(
    18,
    7,
    (u, v) => {
      const r = lerp(0.004, 0.022, v ** 0.5) * (1 + 0.25 * v ** 6);
      const p: V3 = [Math.sin(u * TAU) * r, lerp(0.022, -0.016, v), Math.cos(u * TAU) * r];
      return { p, color: run('#fff0b8', GOLD)(v) };
    },
    { wrap: true },
  ).add(
    pearl([0, -0.019, 0], 0.0065, '#c98a3a'),
    makeBow({ at: [0, 0.026, 0.004], out: FRONT, size: 0.026, color: '#ff7f92', tails: 0.8 }),
  );

/** Dried, and still smiling. */
const fish = () =>
  blob([0, 0, 0], [0.03, 0.014, 0.008], 16, 9, rgb('#9db8d9')).add(
    ...[1, -1].map((s) =>
      makePetal({
        at: [-0.024, 0, 0],
        along: [-1, 0.75 * s, 0],
        out: FRONT,
        length: 0.022,
        width: 0.013,
        colors: ['#7f9cc4', '#c9dcf2'],
        rows: 4,
      }),
    ),
    pearl([0.018, 0.004, 0.0062], 0.0036, '#ffffff'),
    pearl([0.0188, 0.004, 0.0088], 0.002, '#3a3a52'),
  );

export const recipes: Recipes = {
  hanging_bow: hanging(() =>
    makeBow({ at: [0, 0, 0], out: FRONT, size: 0.052, color: '#ff7f9f', tails: 1.2 }),
  ),
  hanging_star: hanging(() =>
    star([0, 0, 0], FRONT, 0.03, GOLD).add(star([0, 0, 0.009], FRONT, 0.014, '#fffbe0')),
  ),
  hanging_flower: hanging(() =>
    makeBlossom({ at: [0, 0, 0], out: FRONT, size: 0.032, color: '#ff7fa6', petals: 7 }).add(
      makeBlossom({ at: [0, 0, 0.006], out: FRONT, size: 0.019, color: '#ffb9cd', petals: 6 }),
    ),
  ),
  hanging_bell: hanging(bell),
  hanging_button: hanging(button),
  hanging_fish: hanging(fish),
};
