// A wand for every heroine, with which she is called. It stands upright and turns by itself.

import { TAU, type V3, add, lerp } from '../base/math.ts';
import { Mesh, rgb, run, sheet } from '../base/mesh.ts';
import { blob } from '../base/shapes.ts';
import type { Maker, Recipes } from '../recipe.ts';
import { makeBlossom, makeBow } from '../sewing/bow.ts';
import { GOLD, PEARL, SILVER, crescent, heart, pearl, star, wire } from '../sewing/jewels.ts';
import { makePetal } from '../sewing/petals.ts';

/** Where the ornament sits. */
const TIP: V3 = [0, 0.2, 0];
const up = (y: number, x = 0, z = 0): V3 => add(TIP, [x, y, z]);

interface Wand {
  /** Colours of the stick, from the grip to the tip. */
  stick: [string, string];
  ribbon: string;
  top: () => Mesh[];
}

/** Petals like a cup around the ornament. */
const cup = (n: number, colors: [string, string, string], lean = 0.7, length = 0.07): Mesh[] =>
  Array.from({ length: n }, (_, i) => {
    const a = (i / n) * TAU;
    return makePetal({
      at: TIP,
      along: [Math.sin(a) * lean, 1, Math.cos(a) * lean],
      out: [Math.sin(a), -0.3, Math.cos(a)],
      length,
      width: length * 0.62,
      curl: 0.15,
      colors,
      rows: 5,
    });
  });
/** Both faces of a flat thing. */
const twice = (make: (z: number) => Mesh) => [make(1), make(-1)];
const leaves = (color: [string, string]) => cup(5, [...color, color[1]], 1.4, 0.045);

const wand =
  ({ stick, ribbon, top }: Wand): Maker =>
  (figure, id) => {
    const twist = Array.from({ length: 25 }, (_, i): V3 => {
      const k = i / 24;
      return [Math.sin(k * 26) * 0.0095, lerp(-0.16, 0.17, k), Math.cos(k * 26) * 0.0095];
    });
    const rod = sheet(
      12,
      8,
      (u, v) => {
        const r = lerp(0.0062, 0.0095, v) * (v > 0 && v < 1 ? 1 : 0);
        return {
          p: [Math.sin(u * TAU) * r, lerp(0.205, -0.24, v), Math.cos(u * TAU) * r],
          color: run(stick[1], stick[0])(v),
        };
      },
      { wrap: true },
    );
    const mesh = new Mesh().add(
      rod,
      wire(twist, 0.0028, GOLD, 60),
      blob([0, -0.246, 0], [0.015, 0.018, 0.015], 10, 7, rgb(GOLD)),
      blob([0, 0.185, 0], [0.015, 0.012, 0.015], 10, 6, rgb(GOLD)),
      makeBow({ at: [0, 0.172, 0.013], out: [0, 0, 1], size: 0.046, color: ribbon, tails: 1.7 }),
      ...top(),
    );
    return {
      id,
      skeleton: figure.skeleton,
      pieces: [{ name: 'wand', mesh, surface: 'shiny', doubleSided: true }],
    };
  };

export const recipes: Recipes = {
  wand_petal: wand({
    stick: ['#ffb3cb', '#fff0f5'],
    ribbon: '#ff8fb2',
    top: () => [
      ...cup(6, ['#f2638f', '#ff9fbe', '#ffe3ec'], 0.9, 0.085),
      ...cup(5, ['#ff8fb2', '#ffc3d6', '#ffffff'], 0.45, 0.07),
      pearl(up(0.045), 0.016, GOLD),
    ],
  }),
  wand_star: wand({
    stick: ['#6a4bb8', '#e3d4ff'],
    ribbon: '#b79cf0',
    top: () => [
      star(up(0.065), [0, 0, 1], 0.062, GOLD),
      ...twice((z) => star(up(0.065, 0, 0.018 * z), [0, 0, z], 0.03, '#fffbe0')),
      pearl(up(0.12, 0.055), 0.009, '#ffb3cb'),
      pearl(up(0.02, -0.066), 0.011, '#a8ecf5'),
    ],
  }),
  wand_sea: wand({
    stick: ['#2f9fb4', '#e0fff6'],
    ribbon: '#ff9a8a',
    top: () => [
      ...cup(7, ['#4cc3c9', '#a6f0dc', '#ffffff'], 0.75, 0.088),
      pearl(up(0.058), 0.03, PEARL),
      star(up(0.012, 0, 0.034), [0, 0, 1], 0.018, '#ff9a8a'),
    ],
  }),
  wand_forest: wand({
    stick: ['#7a4a32', '#b5764a'],
    ribbon: '#7fb95e',
    top: () => [
      ...leaves(['#4f8a4c', '#b5e08a']),
      blob(up(0.046), [0.03, 0.04, 0.03], 12, 9, rgb('#fff3a8')),
      ...[0, 1, 2].map((i) => {
        const a = (i / 3) * TAU;
        const [x, z] = [Math.sin(a), Math.cos(a)];
        return wire([TIP, up(0.05, x * 0.045, z * 0.045), up(0.105)], 0.0042, '#7a4a32', 10);
      }),
      makeBlossom({ at: up(0.108), out: [0, 1, 0.5], size: 0.024, color: '#fff6e2' }),
    ],
  }),
  wand_frost: wand({
    stick: ['#9dc4f5', '#ffffff'],
    ribbon: '#cfe5ff',
    top: () => [
      star(up(0.066), [0, 0, 1], 0.064, '#cfe8ff', 6, 0.26),
      ...twice((z) => star(up(0.066, 0, 0.018 * z), [0, 0, z], 0.03, '#ffffff', 6, 0.3)),
      pearl(up(0.066, 0, 0.03), 0.009, SILVER),
    ],
  }),
  wand_candy: wand({
    stick: ['#fff3d9', '#ffffff'],
    ribbon: '#ff86a8',
    top: () => [
      sheet(
        36,
        9,
        (u, v) => {
          const r = 0.058 * Math.sin(v * Math.PI);
          const swirl = (u * 5 + v * 1.6) % 1 < 0.5;
          return {
            p: up(
              0.062 + Math.cos(u * TAU) * r,
              Math.sin(u * TAU) * r,
              Math.cos(v * Math.PI) * 0.016,
            ),
            color: rgb(swirl ? '#ff86a8' : '#fff8ec'),
          };
        },
        { wrap: true },
      ),
    ],
  }),
  wand_moon: wand({
    stick: ['#3f4a8c', '#aab6ea'],
    ribbon: '#ffc9b8',
    top: () => [
      crescent(up(0.062), [0, 0, 1], 0.056),
      star(up(0.07, 0.012), [0, 0, 1], 0.02, '#fffbe0'),
      ...[-0.03, 0, 0.03].map((x) => pearl(up(-0.018 - Math.abs(x) * 0.2, x), 0.006, PEARL, 1.6)),
    ],
  }),
  wand_sky: wand({
    stick: ['#9c6238', '#e0b070'],
    ribbon: '#ffd873',
    top: () => [
      pearl(up(0.05), 0.024, GOLD),
      ...[1, -1].flatMap((s) =>
        [0.3, 0.75, 1.25].map((lean, i) =>
          makePetal({
            at: up(0.05, 0.014 * s),
            along: [s, lean - 0.2, 0],
            out: [0, 0, 1],
            length: 0.1 - i * 0.018,
            width: 0.034,
            curl: 0.06,
            colors: ['#ffffff', '#e6f3ff', '#a8d4f5'],
            rows: 5,
          }),
        ),
      ),
    ],
  }),
  wand_school: wand({
    stick: ['#41518f', '#ffd873'],
    ribbon: '#ee5f76',
    top: () => [
      // A bell that says: time for your wand.
      sheet(
        20,
        7,
        (u, v) => {
          const r = lerp(0.008, 0.045, v ** 0.5) * (1 + 0.25 * v ** 6);
          return {
            p: up(lerp(0.1, 0.025, v), Math.sin(u * TAU) * r, Math.cos(u * TAU) * r),
            color: rgb(GOLD),
          };
        },
        { wrap: true },
      ),
      pearl(up(0.02), 0.013, '#c98a3a'),
      ...twice((z) => heart(up(0.06, 0, 0.037 * z), [0, 0.3, z], 0.015, '#ee5f76')),
      pearl(up(0.108), 0.011, '#ffffff'),
    ],
  }),
  wand_stage: wand({
    stick: ['#3b3566', '#ff8fae'],
    ribbon: '#7fe3e6',
    top: () => [
      heart(up(0.064), [0, 0, 1], 0.056, '#ff5f7e'),
      ...twice((z) => star(up(0.068, 0, 0.028 * z), [0, 0, z], 0.024, GOLD)),
      pearl(up(0.13, 0.05), 0.008, '#7fe3e6'),
      pearl(up(0.13, -0.05), 0.008, '#7fe3e6'),
    ],
  }),
  wand_bloom: wand({
    stick: ['#6fb56c', '#dcecb8'],
    ribbon: '#ffd873',
    top: () => [
      ...leaves(['#6fb56c', '#c9ecb0']),
      ...[0, 1, 2, 3, 4].map((i) => {
        const a = (i / 5) * TAU;
        const at = up(i ? 0.05 : 0.085, Math.sin(a) * 0.034, Math.cos(a) * 0.034);
        const color = ['#ffffff', '#ffc2d9', '#ffe9a8', '#d9c8ff', '#ffd0b0'][i];
        return makeBlossom({
          at,
          out: [Math.sin(a), 0.9, Math.cos(a)],
          size: 0.036,
          color,
          petals: 6,
        });
      }),
    ],
  }),
  wand_snow: wand({
    stick: ['#c23a55', '#ffffff'],
    ribbon: '#3f7f6c',
    top: () => [
      pearl(up(0.034), 0.036, '#ffffff'),
      pearl(up(0.09), 0.027, '#ffffff'),
      ...[1, -1].map((s) => pearl(up(0.096, 0.01 * s, 0.0245), 0.0042, '#4a3a42')),
      wire([up(0.088, 0, 0.025), up(0.087, 0, 0.036), up(0.086, 0, 0.046)], 0.005, '#ff9a4a', 4),
      blob(up(0.066), [0.028, 0.008, 0.028], 12, 5, rgb('#e0485a')),
      blob(up(0.116), [0.02, 0.012, 0.02], 10, 6, rgb('#e0485a')),
      pearl(up(0.132), 0.01, '#ffffff'),
    ],
  }),
};
