// A fairy's hat is the flower that she was born from. Each piece below is one word of its name:
// `[petals({ n: 16, lean: 8 }), heart('#ffd24a')]` is a daisy.

import { Path, TAU, type V3, add, lerp, mul, sub } from '../base/math.ts';
import { rgb, sheet } from '../base/mesh.ts';
import { blob, tube } from '../base/shapes.ts';
import { FAIRY } from '../body/skeleton.ts';
import { headToModel } from '../face/head.ts';
import { type Pin, pin } from '../hair/wig.ts';
import { petal } from '../sewing/petals.ts';
import type { Tailor } from '../sewing/tailor.ts';

export type Colors = [root: string, middle: string, tip: string];
export type HatPiece = (t: Tailor, colors: Colors) => void;

const place = headToModel(FAIRY);
/** A place on her hair; `up` = height on the head in millimetres, 119 is the crown. */
export const on = (az: number, up: number, lift = 30): V3 => place(pin([az, up, lift] as Pin));
export const CROWN = place([0, 0.142, 0]);

export const LEAF: [string, string] = ['#7cc069', '#b5e08a'];

/** A little cap over her hair, cut in leaves, that holds the flower. */
export const lining =
  (low = 58, color?: string, puffed = 13): HatPiece =>
  (t, [root]) => {
    const mesh = sheet(
      40,
      7,
      (u, v) => {
        const leaf = Math.abs(Math.cos(u * Math.PI * 8)) ** 0.7;
        const up = lerp(119, low + 10 - 18 * leaf, v);
        return {
          p: on(u * 360, up, 31 + puffed * v ** 0.5),
          color: rgb(color ?? root),
          light: 0.7 + 0.3 * leaf,
        };
      },
      { wrap: true },
    );
    t.add(mesh, t.head);
  };

/** Tips the flower forwards, so that one can look into it. */
export const tilted =
  (degrees: number, ...pieces: HatPiece[]): HatPiece =>
  (t, colors) => {
    const first = t.mesh.verts.length;
    for (const piece of pieces) piece(t, colors);
    const [c, s] = [Math.cos((degrees * Math.PI) / 180), Math.sin((degrees * Math.PI) / 180)];
    const turn = ([x, y, z]: V3): V3 => [x, y * c - z * s, y * s + z * c];
    for (const v of t.mesh.verts.slice(first)) {
      v.p = add(turn(sub(v.p, FAIRY.skull)), FAIRY.skull);
      v.n = turn(v.n);
    }
  };

interface Halo {
  n: number;
  length?: number;
  width?: number;
  turn?: number;
  /** Part of the circle below her chin that stays open. */
  open?: number;
  back?: number;
  /** Distance of their roots from the middle of her face. */
  from?: number;
  belly?: number;
  point?: number;
  colors?: (i: number) => Colors;
}

/** Petals all around her face, which becomes the heart of the flower. */
export const halo =
  ({
    n,
    length = 0.17,
    width = 0.1,
    turn = 0,
    open = 0.2,
    back = 0.02,
    point = 1,
    belly = 0.7,
    from = 0.212,
    colors,
  }: Halo): HatPiece =>
  (t, usual) => {
    for (let i = 0; i < n; i++) {
      const k = (i + 0.5 + turn) / n;
      const a = lerp(open / 2, 1 - open / 2, k) * TAU + Math.PI;
      const out: V3 = [Math.sin(a), Math.cos(a), 0];
      const at = add(FAIRY.skull, add(mul(out, from), [0, 0.012, -back]));
      petal(
        t,
        {
          at,
          along: add(out, [0, 0, -0.1]),
          out: [0, 0, 1],
          length,
          width,
          point,
          belly,
          curl: 0.1,
          bend: 0.06,
          colors: colors?.(i) ?? usual,
          rows: 6,
        },
        t.head,
      );
    }
  };

/** A band around her face, behind which the petals of a halo begin. */
export const brim =
  (color: string, seeds: string, open = 0.2): HatPiece =>
  (t) => {
    const path = new Path(
      Array.from({ length: 17 }, (_, i): V3 => {
        const a = lerp(open / 2, 1 - open / 2, i / 16) * TAU + Math.PI;
        return add(FAIRY.skull, [Math.sin(a) * 0.215, Math.cos(a) * 0.215 + 0.012, 0.01]);
      }),
    );
    t.add(
      tube(path, (k) => 0.026 * Math.sin(Math.PI * k) ** 0.3, 30, 8, { color: () => rgb(color) }),
      t.head,
    );
    for (let i = 0; i < 26; i++) {
      const at = path.at((i + 0.5) / 26);
      t.add(blob(add(at, [0, 0, 0.022]), [0.011, 0.011, 0.009], 5, 4, rgb(seeds)), t.head);
    }
  };

interface Petals {
  n: number;
  /** Degrees above the horizon: 90 = straight up, 0 = flat, -50 = hanging over her hair. */
  lean?: number;
  length?: number;
  width?: number;
  /** Turned by so many petals. */
  turn?: number;
  /** Height on the head where they begin (mm). */
  from?: number;
  colors?: Colors;
  curl?: number;
  bend?: number;
  point?: number;
  belly?: number;
  /** Hollow inwards, like the petals of a tulip, instead of upwards. */
  cup?: boolean;
}

/** Petals that stand away from her head. */
export const petals =
  ({
    n,
    lean = 10,
    turn = 0,
    from = 112,
    length = 0.2,
    width = 0.11,
    colors,
    cup = false,
    ...shape
  }: Petals): HatPiece =>
  (t, usual) => {
    const tilt = (lean * Math.PI) / 180;
    for (let i = 0; i < n; i++) {
      const a = ((i + turn) / n) * TAU;
      const flat: V3 = [Math.sin(a), 0, Math.cos(a)];
      const along = add(mul(flat, Math.cos(tilt)), [0, Math.sin(tilt), 0]);
      const up = add(mul(flat, -Math.sin(tilt)), [0, Math.cos(tilt), 0]);
      const out = cup ? mul(up, -1) : up;
      const at = on((a / TAU) * 360, from, 26);
      petal(
        t,
        { at, along, out, length, width, colors: colors ?? usual, rows: n < 9 ? 9 : 6, ...shape },
        t.head,
      );
    }
  };

/** Petals that lie on her hair like a cap; only their tips turn up. */
export const cap =
  ({
    n = 6,
    low = 34,
    flare = 70,
    width = 0.24,
    point = 1,
    colors,
  }: Partial<Petals> & { low?: number; flare?: number } = {}): HatPiece =>
  (t, usual) => {
    for (let i = 0; i < n; i++) {
      const az = ((i + 0.5) / n) * 360;
      const path = [
        on(az, 117, 20),
        on(az, 106, 36),
        on(az, lerp(119, low, 0.48), 43),
        on(az, lerp(119, low, 0.81), 52),
        on(az, low, flare),
      ];
      const leaf = petal(
        t,
        {
          at: path[0],
          path,
          along: [0, -1, 0],
          out: FAIRY.skull,
          length: 0.2,
          width,
          point,
          colors: colors ?? usual,
        },
        t.head,
      );
      // Where two petals cross, a full outline would look like a scratch.
      leaf.each((v) => (v.line = 0.3));
    }
  };
