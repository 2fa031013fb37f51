// What the flower fairy wears: a blossom upside down, petals and leaves.

import { Path, type V3, add, mul, unit } from '../base/math.ts';
import { rgb, run } from '../base/mesh.ts';
import { footLine } from '../body/leg.ts';
import type { Skeleton } from '../body/skeleton.ts';
import { FAIRY } from '../body/skeleton.ts';
import { type HairColors, Wig } from '../hair/wig.ts';
import { bodice } from '../sewing/bodice.ts';
import { legPath, roundRows } from '../sewing/legwear.ts';
import { petal } from '../sewing/petals.ts';
import { skirt } from '../sewing/skirt.ts';
import type { Tailor } from '../sewing/tailor.ts';
import { outward, ring } from '../sewing/tailor.ts';
import { type Colors, type HatPiece, LEAF } from './hats.ts';
import type { Look } from './faces.ts';
import { type HairPiece, layers, soft } from './hairdos.ts';
import { beads, fur } from '../sewing/trims.ts';

/** The flower that a fairy was born from decides everything about her. */
export interface Blossom {
  /** From the heart of the flower to the tips of its petals. */
  petals: Colors;
  /** Her bodice, where the heart of the flower looks like skin. */
  bodice?: string;
  hat: HatPiece[];
  skirt?: HatPiece;
  /** The one thing that she is never without. */
  habit?: (t: Tailor) => void;
  /** Her leaves: sleeves, belt and the cuffs of her boots. */
  leaf?: [string, string];
  /** Boots have the colour of her flower's heart, if not this one. */
  boots?: string;
  hair: HairColors;
  comb?: HairPiece[];
  eyes: { dark: string; mid: string; light: string };
  /** What her temper does to her face. */
  face?: Look[];
  wings: string[];
  /** Size of her wings compared with the usual. */
  span?: number;
  wingShape?: (colors: string[], pixels: number) => Uint8Array;
}

export function makeHair(skeleton: Skeleton, { hair, comb = [layers(), soft] }: Blossom): Wig {
  const w = new Wig(skeleton, hair);
  w.cap();
  for (const piece of comb) piece(w);
  return w;
}

const WAIST = FAIRY.spine - 0.005;

interface PetalSkirt {
  /** Rings from below: how many petals, turned by, long, wide, how far they stand out. */
  rings?: [n: number, turn: number, length: number, width: number, lean: number][];
  point?: number;
  colors?: Colors;
}

/** Rings of petals, one over the other. */
export const petalSkirt =
  ({
    rings = [
      [7, 0, 0.2, 0.145, 0.5],
      [7, 0.5, 0.15, 0.145, 0.72],
    ],
    point = 1,
    colors,
  }: PetalSkirt = {}): HatPiece =>
  (t, usual) => {
    for (const [lift, [n, turn, length, width, lean]] of rings.entries())
      for (let i = 0; i < n; i++) {
        const at = t.around((i + turn) / n, WAIST + 0.004 * lift, 0.005 + 0.004 * lift);
        const o = outward(at);
        petal(t, {
          at,
          along: [o[0] * lean, -1, o[2] * lean],
          out: o,
          length,
          width,
          bend: 0.2,
          point,
          colors: colors ?? usual,
          rows: 7,
        });
      }
  };

/** One piece of cloth like a bell, with a hem of round or pointed waves. */
export const bellSkirt =
  (waves: number, deep: number, hem = 0.3): HatPiece =>
  (t, [root, , tip]) => {
    skirt(t, {
      waist: WAIST + 0.004,
      hem,
      shape: (k) => 0.004 + 0.13 * k ** 0.75 + 0.03 * k ** 6,
      rows: 8,
      cols: waves * 7,
      folds: waves,
      depth: 0.014,
      scallops: [waves, deep],
      color: run(root, tip),
    });
  };

/** Rolls of fluff, smaller towards the waist. */
export const fluffSkirt =
  (color: string): HatPiece =>
  (t) => {
    for (const [y, r, size] of [
      [0.31, 0.16, 0.042],
      [0.365, 0.14, 0.04],
      [0.415, 0.11, 0.034],
    ])
      fur(t, { line: (u) => ring(u, y, r), radius: size, cols: 26, color, weights: t.hanging });
  };

/** A bodice, the skirt of her flower, and a belt of leaves and pompons. */
export function makeDress(t: Tailor, flower: Blossom) {
  const { petals, leaf = LEAF } = flower;
  t.swing({
    count: 6,
    waist: WAIST,
    hem: 0.27,
    radius: (k) => 0.07 + 0.11 * k,
    stiffness: 0.6,
    legs: false,
  });
  bodice(t, {
    top: (u) => FAIRY.chest + 0.045 + 0.006 * Math.cos(u * 12 * Math.PI),
    bottom: WAIST,
    offset: (k) => 0.011 - 0.005 * k,
    rows: 6,
    cols: 24,
    color: flower.bodice ?? petals[0],
  });
  skirt(t, {
    waist: WAIST,
    hem: 0.335,
    shape: (k) => 0.003 + 0.05 * k,
    rows: 4,
    cols: 24,
    color: petals[0],
    light: 0.75,
  });
  (flower.skirt ?? petalSkirt())(t, petals);
  for (let i = 0; i < 7; i++) {
    const at = t.around((i + 0.5) / 7, WAIST + 0.006, 0.014);
    const o = outward(at);
    petal(t, {
      at,
      along: [o[0], -0.9, o[2]],
      out: o,
      length: 0.075,
      width: 0.05,
      colors: leaf,
      rows: 5,
    });
  }
  beads(
    t,
    Array.from({ length: 7 }, (_, i) => t.around(i / 7, WAIST + 0.008, 0.014)),
    0.012,
    '#ffd76a',
    t.trunk,
  );
}

/** Leaves on her shoulders, leaf boots on her feet. */
export function makeLeaves(
  t: Tailor,
  s: number,
  { leaf = LEAF, petals, boots = petals[0] }: Blossom,
) {
  const { figure } = t;
  const arm = t.skeleton.armDirection(s);
  for (const a of [-1.2, 0, 1.2]) {
    const o = unit([0.74 * s * Math.cos(a), 0.67 * Math.cos(a), Math.sin(a)] as V3);
    petal(
      t,
      {
        at: add(t.bone(s, 'UpperArm'), mul(o, 0.026)),
        along: add(arm, mul(o, 0.4)),
        out: o,
        length: 0.075,
        width: 0.07,
        colors: leaf,
        rows: 5,
      },
      t.skeleton.weigh,
    );
  }
  const dot = () => ({ color: rgb(boots) });
  t.add(
    figure.wrap(new Path(footLine(FAIRY, s)), {
      rows: 9,
      cols: 10,
      max: 0.05,
      caps: true,
      at: roundRows,
      out: [0, 1, 0],
      offset: () => 0.007,
      field: (p) => figure.foot(p, s),
      dot,
    }),
  );
  t.add(
    figure.wrap(legPath(figure, s, 0.1, 0.05), {
      rows: 4,
      cols: 12,
      max: 0.06,
      out: [0, 0, 1],
      offset: (k) => 0.012 - 0.005 * k,
      dot: () => ({ color: rgb(leaf[1]) }),
    }),
  );
}
