// Everything drawn on a face is a flat shape laid on the skin like a paper cut-out, as a function
// of a mood. A morph target is "the drawing with one mood fully on" minus "the drawing at rest".

import { type V2, type V3 } from '../base/math.ts';
import type { Mesh } from '../base/mesh.ts';
import { WHITE, sheet } from '../base/mesh.ts';
import { headNormal, nose, onFace } from './head.ts';

/** Everything the face can do; each entry becomes one morph target. */
export const MOODS = [
  'closeL',
  'closeR',
  'smileL',
  'smileR',
  'wide',
  'lookX',
  'lookY',
  'small',
  'browUp',
  'browSad',
  'browAngry',
  'grin',
  'open',
  'oh',
  'frown',
  'pout',
  'blush',
] as const;
export type Mood = Partial<Record<(typeof MOODS)[number], number>>;
export type Get = (mood: keyof Mood) => number;

/** Faces are measured in millimetres from the middle of the skull. */
export const MM = 0.001;

/** A white spot of the eye picture, for everything in plain colours. */
const TEXEL: V2 = [0.985, 0.97];

interface Spot {
  x: number;
  y: number;
  uv?: V2;
  color?: V3;
  alpha?: number;
}

/** One sheet on the skin; `at` gives face coordinates in metres, `lift` is its layer. */
export function flat(
  cols: number,
  rows: number,
  lift: number,
  at: (u: number, v: number) => Spot,
): Mesh {
  const m = sheet(cols, rows, (u, v) => {
    const d = at(u, v);
    const p = onFace(d.x, d.y, lift * MM);
    p[2] += nose(d.x, d.y);
    return { p, uv: d.uv ?? TEXEL, color: d.color ?? WHITE, light: d.alpha ?? 1 };
  });
  // Degenerate quads (closed lids) keep their place, so that all moods share one topology.
  const w = cols + 1;
  m.tris = [];
  let area = 0;
  for (let j = 0; j < rows; j++)
    for (let i = 0; i < cols; i++) {
      const a = j * w + i;
      m.tris.push(a, a + w, a + w + 1, a, a + w + 1, a + 1);
      const [p, q, r, s] = [a, a + w, a + w + 1, a + 1].map((k) => m.verts[k].p);
      area += (r[0] - p[0]) * (s[1] - q[1]) - (s[0] - q[0]) * (r[1] - p[1]);
    }
  if (area < 0) m.tris.reverse();
  return m.each((v) => (v.n = headNormal(v.p)));
}

interface Brush {
  /** How many pieces it is made of. */
  n: number;
  lift: number;
  color: V3;
  alpha?: number;
  width: (t: number) => number;
}

/** A brush stroke along a line of face coordinates. */
export function stroke(b: Brush, at: (t: number) => V2): Mesh {
  return flat(b.n, 1, b.lift, (t, v) => {
    const [x, y] = at(t);
    const [[x0, y0], [x1, y1]] = [at(t - 0.01), at(t + 0.01)];
    const l = Math.hypot(x1 - x0, y1 - y0) || 1;
    const w = b.width(t) * (0.5 - v);
    return {
      x: x - ((y1 - y0) / l) * w,
      y: y + ((x1 - x0) / l) * w,
      color: b.color,
      alpha: b.alpha,
    };
  });
}

/** A soft round dab; `alpha` says how it fades from the middle (0) to the rim (1). */
export function dab(
  x: number,
  y: number,
  size: V2,
  lift: number,
  color: V3,
  alpha: (r: number) => number,
  [cols, rows]: V2 = [12, 3],
): Mesh {
  return flat(cols, rows, lift, (u, r) => {
    const a = u * 2 * Math.PI;
    return {
      x: x + Math.cos(a) * r * size[0],
      y: y + Math.sin(a) * r * size[1],
      color,
      alpha: alpha(r),
    };
  });
}
