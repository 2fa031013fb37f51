// Cloth: what hangs, what lies on floors, and dresses.

import { TAU, bump, clamp, lerp, mix, smooth } from '../../doll/base/math.ts';
import { Path } from '../clay/Path.ts';
import type { Mesh } from '../clay/mesh.ts';
import { rgb, sheet } from '../clay/mesh.ts';
import { heart } from '../clay/outlines.ts';
import { ball, lathe, plate, slab, tube } from '../clay/shapes.ts';

/** Two shades of one cloth: on the folds and between them. */
export type Cloth = [pale: string, deep: string];
export const VELVET: Cloth = ['#ff9dbb', '#d9588a'];
export const SATIN: Cloth = ['#e3d5ff', '#a78be0'];
export const SILK: Cloth = ['#f3ebff', '#bfa6ec'];
export const CREAM: Cloth = ['#fffaf2', '#eccfd6'];

/** Hangs from (0, h) to the right. `tied` gathers it at hip height, towards x = 0. */
export function curtain(w: number, h: number, folds: number, cloth: Cloth, tied = 0): Mesh {
  const [pale, deep] = cloth.map(rgb);
  return sheet(folds * 6, 24, (u, v) => {
    const gather = 1 - tied * (bump(v, 0.62, 0.2) * 0.85 + smooth(0.62, 1, v) * 0.45);
    const fold = Math.sin(u * folds * TAU);
    return {
      p: [u * w * gather, h * (1 - v), fold * (0.035 + 0.03 * v) * Math.sqrt(gather)],
      color: mix(deep, pale, 0.5 + 0.5 * fold),
    };
  });
}

/** Cloth in bows along the top of a window or stage, `w` wide, with a golden hem. */
export function swags(w: number, drop: number, count: number, cloth: Cloth): Mesh {
  const [pale, deep] = cloth.map(rgb);
  return sheet(count * 8, 8, (u, v) => {
    const sag = Math.sin(Math.PI * ((u * count) % 1));
    const fold = Math.sin(v * Math.PI * 5) * sag;
    return {
      p: [
        (u - 0.5) * w,
        -v * drop * (0.35 + 0.65 * sag ** 0.7),
        0.05 + 0.05 * sag * v + 0.016 * fold,
      ],
      color: v > 0.95 ? rgb('gold') : mix(deep, pale, 0.4 + 0.35 * fold + 0.25 * sag),
    };
  });
}

interface GownOptions {
  ribbon?: string;
  /** Half width of the hem. */
  wide?: number;
  long?: number;
}

/** A dress on a hanger: bodice, ribbon and a skirt with folds. Its shoulders are at y = 0. */
export function gown(
  cloth: Cloth,
  { ribbon = '#ffffff', wide = 0.18, long = 0.82 }: GownOptions = {},
): Mesh {
  const [pale, deep] = cloth.map(rgb);
  const waist = 0.27;
  const m = sheet(
    32,
    13,
    (u, v) => {
      const skirt = smooth(waist, 1, v);
      const bodice = lerp(0.085, 0.062, smooth(0.02, waist, v)) * (v < 0.04 ? 0.75 : 1);
      const fold = Math.sin(u * TAU * 8) * skirt;
      const r = (v < waist ? bodice : lerp(0.064, wide, skirt ** 0.75)) * (1 + 0.09 * fold);
      const color = mix(deep, pale, clamp(0.62 + 0.38 * fold));
      return {
        p: [Math.sin(u * TAU) * r, -v * long, Math.cos(u * TAU) * r * 0.62],
        color:
          Math.abs(v - waist) < 0.045 ? rgb(ribbon) : mix(color, [1, 1, 1], v > 0.94 ? 0.65 : 0),
      };
    },
    true,
  );
  for (const s of [-1, 1]) {
    m.add(
      ball([0.05, 0.055, 0.045], (n) => mix(deep, pale, 0.6 + 0.4 * n[1])).move(
        s * 0.095,
        -0.05,
        0,
      ),
    );
  }
  const hook = new Path([
    [0, -0.02, 0],
    [0, 0.05, 0],
    [0.02, 0.075, 0],
  ]);
  return m.add(tube(hook, 0.005, { rows: 4, sides: 4, color: 'gold' }));
}

/** A round soft carpet with a scalloped edge and a ring of hearts, 1 in radius. */
export function rug([middle, ring, field]: [string, string, string]): Mesh {
  const rings: [number, string][] = [
    [0, middle],
    [0.59, middle],
    [0.59, ring],
    [0.62, ring],
    [0.62, field],
    [0.86, field],
    [0.86, ring],
    [0.93, ring],
    [0.93, middle],
    [1, middle],
  ];
  const last = rings.length - 1;
  const m = sheet(
    96,
    last,
    (u, v) => {
      const [k, color] = rings[Math.round(v * last)];
      const r = k > 0.8 ? k * (0.96 + 0.055 * Math.abs(Math.sin(u * Math.PI * 16))) : k;
      return {
        p: [Math.sin(u * TAU) * r, k === 1 ? 0.002 : 0.016, Math.cos(u * TAU) * r],
        color: rgb(color),
      };
    },
    true,
  );
  for (let i = 0; i < 16; i++) {
    const spot = plate(heart(0.062), middle, i % 2 ? ring : middle);
    m.add(
      spot
        .turn(-90)
        .move(0, 0.018, -0.745)
        .turn(0, (i + 0.5) * 22.5),
    );
  }
  return m;
}

/** A round padded stool, 1 in radius and height. */
export function pouf([pale, deep]: Cloth): Mesh {
  const cushion = `
    0 1.02 ${pale}, .6 1, .95 .86, 1.02 .66, .96 .5 ${deep}, .96 .5 gold, .98 .44,
    .98 .44 ${pale}, 1.04 .08 ${deep}, 1.02 0`;
  const tufts = (a: number) => 1 + 0.02 * Math.cos(a * TAU * 12);
  return lathe(cushion, 24, tufts).add(ball(0.08, 'gold', 6, 4).move(0, 1.02, 0));
}

/** A ribbon bow, 1 wide, looks to +z. */
export function bow(color: string, knot: string): Mesh {
  const m = ball([0.11, 0.13, 0.09], knot, 6, 4);
  for (const s of [-1, 1]) {
    m.add(
      slab(
        [
          [0, 0],
          [s * 0.44, 0.26],
          [s * 0.5, 0],
          [s * 0.44, -0.24],
        ],
        0.09,
        color,
        knot,
      ),
    );
  }
  return m;
}
