/** Shapes for hard things, beside the soft ones of the doll kit. */
import { type Quat, type V3, Path, TAU, add, euler, mul, qrot } from '../doll/base/math.ts';
import { Mesh, rgb, sheet } from '../doll/base/mesh.ts';
import * as jewels from '../doll/sewing/jewels.ts';

/**
 * Turned on the wheel, from top to bottom: `'0 .5 #fff, .2 .4, .1 0 #f9d27e'` is radius, height and
 * colour. A colour holds until the next one; a place that stands there twice makes a sharp edge.
 */
export function lathe(
  outline: string,
  cols = 20,
  wave = (_angle: number, _row: number) => 1,
): Mesh {
  let color = '#ffffff';
  const line = outline.split(',').map((point) => {
    const [radius, height, next = color] = point.trim().split(/\s+/);
    color = next;
    return { radius: Number(radius), height: Number(height), color: rgb(color) };
  });
  const all = new Mesh();
  // Each smooth stretch has its own normals.
  for (let from = 0, i = 1; i <= line.length; i++) {
    const sharp = line[i]?.radius === line[i - 1].radius && line[i]?.height === line[i - 1].height;
    if (i < line.length && !sharp) continue;
    const rows = line.slice(from, i);
    if (rows.length > 1) {
      const stretch = sheet(
        cols,
        rows.length - 1,
        (u, v) => {
          const row = Math.round(v * (rows.length - 1));
          const { radius, height, color } = rows[row];
          const r = radius * wave(u * TAU, from + row);
          return { p: [Math.sin(u * TAU) * r, height, Math.cos(u * TAU) * r], color };
        },
        { wrap: true },
      );
      all.add(stretch);
    }
    from = i;
  }
  return all;
}

/** The same mesh elsewhere: turned in degrees, sized, then moved. */
export function put(mesh: Mesh, at: V3, turn: V3 = [0, 0, 0], size: number | V3 = 1): Mesh {
  const q: Quat = euler(...turn);
  const s: V3 = typeof size === 'number' ? [size, size, size] : size;
  const copy = new Mesh();
  copy.tris = [...mesh.tris];
  copy.verts = mesh.verts.map((v) => ({
    ...v,
    p: add(at, qrot(q, [v.p[0] * s[0], v.p[1] * s[1], v.p[2] * s[2]])),
    n: qrot(q, [v.n[0] / s[0], v.n[1] / s[1], v.n[2] / s[2]]),
  }));
  return copy.each((v) => (v.n = mul(v.n, 1 / (Math.hypot(...v.n) || 1))));
}

/** Copies around the y axis. */
export function ring(count: number, one: (i: number) => Mesh, start = 0): Mesh {
  const all = new Mesh();
  for (let i = 0; i < count; i++)
    all.add(put(one(i), [0, 0, 0], [0, start + (i * 360) / count, 0]));
  return all;
}

/** A smooth way through points written as `'0,0,0 .1,.2,0'`. */
export const way = (points: string) =>
  new Path(points.split(' ').map((point) => point.split(',').map(Number) as V3));

/** Clothes are seen from both sides, things only from outside. */
const outside = (mesh: Mesh) => mesh.turnOver().each((v) => (v.n = mul(v.n, -1)));
const FRONT: V3 = [0, 0, 1];

/** Plump shapes that look at the viewer. */
export const star = (at: V3, size: number, color: string, points = 5, sharp = 0.48) =>
  outside(jewels.star(at, FRONT, size, color, points, sharp));
export const heart = (at: V3, size: number, color: string) =>
  outside(jewels.heart(at, FRONT, size, color));
