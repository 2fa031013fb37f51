// What grows in the middle of a flower hat, and flowers that have no petals to speak of.

import { Path, TAU, type V3, add, cross, lerp, mul, random, unit } from '../base/math.ts';
import type { Mesh } from '../base/mesh.ts';
import { WHITE, mixColor, rgb, sheet } from '../base/mesh.ts';
import { blob, tube } from '../base/shapes.ts';
import { FAIRY } from '../body/skeleton.ts';
import { putOn } from '../sewing/bow.ts';
import { petal } from '../sewing/petals.ts';
import { CROWN, type HatPiece, LEAF, on } from './hats.ts';

/** The round heart of a daisy, a sunflower, a rose. */
export const heart =
  (color: string, size = 0.06, high = 0.03, seeds = color): HatPiece =>
  (t) => {
    t.add(blob(add(CROWN, [0, 0.006, 0]), [size, high, size], 14, 7, rgb(color)), t.head);
    for (let i = 0; i < 14; i++) {
      const [a, r] = [i * 2.4, size * 0.82 * Math.sqrt(i / 14)];
      const y = high * Math.sqrt(Math.max(0, 1 - (r / size) ** 2));
      const at = add(CROWN, [Math.sin(a) * r, y + 0.007, Math.cos(a) * r]);
      t.add(blob(at, [0.0085, 0.0075, 0.0085], 5, 4, rgb(seeds)), t.head);
    }
  };

/** A green stalk with a leaf, for hats that hang upside down. */
export const stalk =
  (long = 0.075, colors = LEAF): HatPiece =>
  (t) => {
    const end = add(CROWN, [long * 0.4, long, 0.005]);
    const path = new Path([CROWN, add(CROWN, [0.004, long * 0.55, 0]), end]);
    t.add(blob(CROWN, [0.05, 0.022, 0.05], 12, 6, rgb(colors[0])), t.head);
    t.add(
      tube(path, (k) => lerp(0.011, 0.007, k), 6, 7, { color: () => rgb(colors[0]) }),
      t.head,
    );
    petal(
      t,
      {
        at: add(end, [-0.004, -0.01, 0]),
        along: [0.8, 0.5, 0.2],
        out: [-0.4, 1, 0.2],
        length: 0.09,
        width: 0.05,
        colors,
        rows: 5,
      },
      t.head,
    );
  };

/** Long threads with a bead at their ends: stamens, seeds of a dandelion, far little stars. */
export const threads =
  (n: number, long: number, color: string, bead: string, size = 0.011, spread = 1): HatPiece =>
  (t) => {
    for (let i = 0; i < n; i++) {
      const a = i * 2.4;
      const tip = Math.acos(1 - ((i + 0.5) / n) * spread);
      const out: V3 = [Math.sin(a) * Math.sin(tip), Math.cos(tip), Math.cos(a) * Math.sin(tip)];
      const far = long * (0.85 + 0.3 * ((i * 0.618) % 1));
      const end = add(CROWN, mul(out, far));
      const path = new Path([CROWN, add(CROWN, mul(out, far * 0.5)), end]);
      t.add(
        tube(path, () => 0.0028, 1, 3, { color: () => rgb(color) }),
        t.head,
      );
      const [cols, rows] = n < 20 ? [9, 6] : [7, 4];
      t.add(blob(end, [size, size, size], cols, rows, rgb(bead)), t.head);
    }
  };

/** A flower of a few triangles, for hats that need many. */
const floret = (at: V3, out: V3, size: number, color: string, count: number): Mesh =>
  putOn(
    sheet(
      count * 4,
      2,
      (u, v) => {
        const r = v * (0.42 + 0.58 * Math.abs(Math.sin(u * Math.PI * count)) ** 0.7);
        return {
          p: [Math.sin(u * TAU) * r, Math.cos(u * TAU) * r, 0.1 + 0.3 * r * r],
          color: v ? mixColor(rgb(color), WHITE, 0.25 * r) : rgb('#fff3c0'),
        };
      },
      { wrap: true, flip: true },
    ),
    at,
    out,
    size,
  );

/** Little flowers all over a cap of leaves; colours take turns. */
export const blossoms =
  (n: number, size: number, colors: string[], petalCount = 5, low = 52, lift = 34): HatPiece =>
  (t) => {
    for (let i = 0; i < n; i++) {
      const up = lerp(119, low, Math.sqrt((i + 0.4) / n));
      const at = on(i * 137.5, up, lift + (i % 3) * 7);
      const out = unit(add(at, mul(FAIRY.skull, -1)));
      t.add(floret(at, out, size, colors[i % colors.length], petalCount), t.head);
    }
  };

/** Soft balls, as on a mimosa; `at` = [around, height, size]. */
export const puffs =
  (list: [az: number, up: number, size: number][], colors: [string, string]): HatPiece =>
  (t) => {
    for (const [az, up, size] of list) {
      const at = on(az, up, 30 + size * 260);
      const ball = blob(at, [size, size, size], 14, 10);
      const next = random(7);
      ball.each((v) => {
        const k = next();
        v.p = add(v.p, mul(v.n, size * 0.22 * (k - 0.4)));
        v.color = mixColor(rgb(colors[0]), rgb(colors[1]), k);
      });
      t.add(ball, t.head);
    }
  };

/** A tall ear of little buds, like lavender. */
export const spike =
  (colors: [string, string], high = 0.24): HatPiece =>
  (t) => {
    for (const [x, z, tall] of [
      [0, 0, 1],
      [0.075, 0.03, 0.72],
      [-0.075, 0.03, 0.66],
    ])
      for (let ring = 0; ring < 6; ring++)
        for (let i = 0; i < 5; i++) {
          const a = ((i + ring / 2) / 5) * TAU;
          const r = 0.044 * (1 - ring / 6.2);
          const size = 0.026 * (1 - ring * 0.07);
          const at = add(CROWN, [
            x * (1 + ring * 0.12) + Math.sin(a) * r,
            (ring / 6) * high * tall + 0.016,
            z + Math.cos(a) * r,
          ]);
          const color = mixColor(rgb(colors[0]), rgb(colors[1]), ring / 5);
          t.add(blob(at, [size, size * 1.15, size], 6, 4, color), t.head);
        }
  };

/** The mouth of a horn that opens above her head: morning glories, bells, a narcissus' cup. */
export const trumpet =
  (o: {
    colors: [string, string];
    wide: number;
    high: number;
    points?: number;
    down?: boolean;
    frill?: number;
  }): HatPiece =>
  (t) => {
    const { wide, high, points = 5, frill = 0.06 } = o;
    const mesh = sheet(
      36,
      8,
      (u, v) => {
        const ray = 0.5 + 0.5 * Math.cos(u * TAU * points);
        const r = lerp(0.025, wide, v ** 1.9) * (1 + frill * ray * v);
        const p = add(CROWN, [Math.sin(u * TAU) * r, high * v ** 0.8, Math.cos(u * TAU) * r]);
        const color = mixColor(rgb(o.colors[0]), rgb(o.colors[1]), v ** 1.3 * (1 - 0.55 * ray));
        return { p, color };
      },
      { wrap: true, flip: true },
    );
    t.add(mesh, t.head);
  };

/** A bell that she wears down to her ears. */
export const bell =
  (points: number, low: number, flare: number): HatPiece =>
  (t, [root, , tip]) => {
    const mesh = sheet(
      48,
      10,
      (u, v) => {
        const edge = Math.abs(Math.cos(u * Math.PI * points)) ** 1.4;
        const up = lerp(119, low - 12 * edge * v ** 3, v ** 0.9);
        const p = on(u * 360, up, lerp(30, 44, v) + flare * v ** 5 * (0.55 + 0.45 * edge));
        const rib = Math.abs(Math.sin(u * Math.PI * points)) < 0.12 ? 0.15 : 0;
        return { p, color: mixColor(rgb(root), rgb(tip), v ** 1.6 - rib) };
      },
      { wrap: true },
    );
    t.add(mesh, t.head);
  };

/** Something made elsewhere, set on the crown or, with `az` and `up`, on its side. */
export const pinned =
  (make: (at: V3, out: V3, side: V3) => Mesh, az = 0, up = 119, lift = 34): HatPiece =>
  (t) => {
    const at = up >= 119 ? CROWN : on(az, up, lift);
    const out = up >= 119 ? ([0, 1, 0] as V3) : unit(add(at, mul(FAIRY.skull, -1)));
    t.add(make(at, out, unit(cross([0, 1, 0.01], out))), t.head);
  };
