// A fairy's haircut, said like her hat, piece by piece: `[layers({ end: -100 }), tails(), swept()]`.

import { Path, type V3, add, lerp, mul, unit } from '../base/math.ts';
import { rgb } from '../base/mesh.ts';
import { blob } from '../base/shapes.ts';
import { fringe } from '../hair/fringe.ts';
import { SIDES, braid, bun, ringlet } from '../hair/strands.ts';
import { type Lock, type Pin, type Wig, pin } from '../hair/wig.ts';

export type HairPiece = (w: Wig) => void;

interface Layers {
  /** How far down it grows (mm below the middle of her skull). */
  end?: number;
  /** Tips fly out, or turn in below 0. */
  flick?: number;
  /** How full it is over the ears. */
  full?: number;
  blunt?: number;
  /** Waves on the way down (degrees). */
  sway?: number;
}

/** Loose hair all around, in two layers; the upper one is shorter and lies between the lower. */
export const layers =
  ({ end = -118, flick = 18, full = 0, blunt = 2.1, sway = 0 }: Layers = {}): HairPiece =>
  (w) => {
    const rings: [azimuths: number[], long: number, lift: number][] = [
      [[180, 150, -150, 120, -120, 90, -90], end, 0],
      [[165, -165, 135, -135, 105, -105, 76, -76], end * 0.8, 7],
    ];
    for (const [azimuths, tip, lift] of rings)
      for (const az of azimuths) {
        const wave = (k: number) => az + Math.sign(az) * sway * Math.sin(k);
        const pins: Pin[] = [
          [az, 112, 10],
          [az, 66, 18 + lift],
          [az, 6, 23 + lift + full * 0.7],
          [wave(1.5), tip * 0.4, 24 + lift + full],
          [wave(4.5), tip * 0.72, 22 + lift + full],
          [wave(6.5) + Math.sign(az) * flick * 0.2, tip, 22 + lift + full * 0.4 + flick],
        ];
        w.lock({
          pins,
          width: lift ? 24 : 33,
          thick: 18,
          belly: 0.6,
          blunt,
          rows: sway ? 15 : 12,
          cols: 7,
        });
      }
  };

interface Tails {
  az?: number;
  up?: number;
  /** Metres outwards, and how far the tips hang below the knot. */
  out?: number;
  drop?: number;
  /** How high they rise first, and how much the tips turn up again. */
  rise?: number;
  hook?: number;
  width?: number;
  locks?: number;
  /** A ribbon of this colour around the knot. */
  band?: string;
  sides?: readonly number[];
}

/** Tails that stand away from her head before they fall; one of them with `sides: [1]`. */
export const tails =
  ({
    az = 108,
    up = 12,
    out = 0.085,
    drop = 0.13,
    rise = 0.02,
    hook = 0.02,
    width = 21,
    locks = 4,
    band = '#ff9db8',
    sides = SIDES,
  }: Tails = {}): HairPiece =>
  (w) => {
    for (const s of sides) {
      const knot = pin([s * az, up, 22]);
      const away = unit([knot[0], 0, knot[2]]);
      const along: V3 = [-away[2], 0, away[0]];
      const way = (k = 0, long = 1) => {
        const at = (t: number): V3 => {
          const far = out * (1 - (1 - t) ** 2.2) + hook * t ** 5;
          const high = rise * Math.sin(Math.PI * Math.min(1, t * 1.6)) - drop * long * t ** 1.7;
          const fan = k * 0.06 * Math.sin(Math.PI * Math.min(1, t * 0.75));
          return add(knot, add(mul(away, far), add(mul(along, fan), [0, high + hook * t ** 6, 0])));
        };
        return new Path([0, 0.15, 0.35, 0.55, 0.75, 0.9, 1].map(at));
      };
      // What stands out level does not swing.
      const chain = drop > 0.05 ? `tail${s > 0 ? 'L' : 'R'}` : undefined;
      if (chain) w.chain(chain, way());
      for (let i = 0; i < locks; i++) {
        const k = locks > 1 ? i / (locks - 1) - 0.5 : 0;
        w.lock({
          pins: way(k, 1 - 0.2 * (i % 2)),
          chain,
          width,
          thick: width * 0.75,
          belly: 0.5,
          blunt: 2,
          root: 0.4,
          rows: 11,
          cols: 7,
        });
      }
      bead(w, add(knot, mul(away, 0.007)), 0.02, band);
    }
  };

/** A bead, a ribbon wound tight, a berry: whatever is round and holds hair. */
function bead(w: Wig, at: V3, size: number, color: string, chain?: string) {
  const ball = blob(at, [size, size, size], 10, 6, rgb(color));
  w.add(
    ball.each((v) => (v.uv = [0, 0.02])),
    chain,
  );
}

/** Knots of hair, each at [around, height, size in mm]. */
export const buns =
  (...list: [az: number, up: number, size: number][]): HairPiece =>
  (w) => {
    for (const [az, up, size] of list) {
      const at = pin([az, up, size + 8]);
      bun(w, at, size, at);
    }
  };

/** Braids that come forward over her shoulders, bound with a bead. */
export const braids =
  ({
    end = -165,
    width = 21,
    knots = 5,
    az = 84,
    band = '#ffffff',
    sides = SIDES as readonly number[],
  } = {}): HairPiece =>
  (w) => {
    for (const s of sides) {
      const way: Pin[] = [
        [s * (az + 14), 0, 16],
        [s * (az + 4), -46, 26],
        [s * (az - 8), lerp(-46, end, 0.5), 40],
        [s * (az - 14), end, 44],
      ];
      const path = new Path(way.map(pin));
      const chain = `braid${s > 0 ? 'L' : 'R'}`;
      w.chain(chain, path);
      braid(w, path, { width, knots, chain });
      bead(w, path.at(0.985), width * 0.00062, band, chain);
    }
  };

/** Springy curls all around, or only at some places. */
export const curls =
  ({
    at = [180, 146, -146, 112, -112, 82, -82],
    end = -130,
    radius = 15,
    width = 17,
    turns = 2,
    up = 20,
    out = 12,
  } = {}): HairPiece =>
  (w) => {
    for (const [i, az] of at.entries())
      ringlet(w, {
        at: [az, up, 20],
        end: end * (i % 2 ? 0.9 : 1),
        radius,
        turns,
        width,
        way: Math.sign(az),
        out,
      });
  };

/** Balls of wool, each at [around, height, size in mm]. */
export const wool =
  (...list: [az: number, up: number, size: number][]): HairPiece =>
  (w) => {
    for (const [az, up, size] of list) {
      const at = pin([az, up, size * 0.45]);
      const r = size / 1000;
      const ball = blob(at, [r, r, r], 18, 12);
      ball.each((v) => {
        const [x, y, z] = v.n;
        const lump = Math.abs(Math.sin(x * 5 + y * 2) * Math.sin(y * 5 + 1) * Math.sin(z * 5 + y));
        v.p = add(v.p, mul(v.n, r * 0.14 * (lump - 0.3)));
        v.color = w.colorAt(0.35 + 0.3 * y + 0.4 * lump, az / 360);
        v.uv = [0, 0.02];
        v.light = 0.8 + 0.2 * lump;
        v.line = 0.5;
      });
      w.add(ball);
    }
  };
/** All over her head, as on a sheep. */
export const fleece = wool(
  [180, -14, 74],
  ...SIDES.flatMap((s): [number, number, number][] => [
    [s * 132, -8, 66],
    [s * 92, 30, 52],
    [s * 88, -46, 56],
  ]),
);

/** The hair that never lies down. */
export const sprout: HairPiece = (w) =>
  [1, -1].forEach((s) =>
    w.lock({
      pins: [
        [20 * s, 112, 12],
        [26 * s, 118, 34],
        [70 * s, 118, 52],
        [90 * s, 104, 56],
      ],
      width: 9,
      thick: 5,
      blunt: 1.6,
      cols: 5,
      rows: 7,
    }),
  );

type Bangs = Parameters<typeof fringe>[2];
const bangs =
  (parting: number, list: Bangs, more: Partial<Lock> = {}): HairPiece =>
  (w) =>
    fringe(w, parting, list, { rows: 9, ...more });
const both = (list: Bangs): Bangs =>
  list.flatMap(([from, to, tip, width, curl]): Bangs => [
    [from, to, tip, width, curl],
    [-from, -to, tip, width, -curl],
  ]);

/** What falls over her forehead. */
export const soft = bangs(0, [
  ...both([
    [36, 46, -30, 19, 9],
    [15, 20, -14, 21, 7],
  ]),
  [0, 1, -8, 16, 6],
]);
/** Cut along a ruler. */
export const straight = bangs(
  0,
  [
    ...both([
      [42, 46, -16, 20, 0],
      [28, 30, -9, 20, 0],
      [13, 14, -7, 20, 0],
    ]),
    [0, 0, -7, 18, 0],
  ],
  { blunt: 5 },
);
/** Parted in the middle, like a curtain: one sees her forehead. */
export const curtain = bangs(
  0,
  both([
    [10, 36, 6, 19, 10],
    [22, 48, -22, 20, 9],
    [38, 58, -62, 18, 6],
  ]),
);
/** All to one side, from a parting on the other. */
export const swept = (s = 1, tip = -24): HairPiece =>
  bangs(-24 * s, [
    [-10 * s, 12 * s, 4, 20, 10 * s],
    [2 * s, 30 * s, -8, 21, 10 * s],
    [16 * s, 44 * s, tip, 20, 9 * s],
    [34 * s, 56 * s, tip - 22, 17, 7 * s],
    [-36 * s, -52 * s, -30, 16, -9 * s],
  ]);
/** Cut by herself, in a hurry. */
export const short = bangs(0, [
  ...both([
    [34, 44, 4, 15, 8],
    [18, 24, 14, 14, -5],
  ]),
  [3, 6, 10, 15, 7],
]);
/** It hides one eye. */
export const veil = (s = 1): HairPiece =>
  bangs(
    -24 * s,
    [
      [-8 * s, 10 * s, -34, 21, 6 * s],
      [4 * s, 24 * s, -76, 25, 3 * s],
      [18 * s, 40 * s, -92, 24, 2 * s],
      [34 * s, 56 * s, -84, 18, 4 * s],
      [-16 * s, -22 * s, 2, 18, -7 * s],
      [-26 * s, -38 * s, -12, 18, -8 * s],
      [-36 * s, -52 * s, -30, 16, -9 * s],
    ],
    { fringe: false },
  );
