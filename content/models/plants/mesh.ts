/** Closed surfaces: grids of quads laid through a function and joined at their sides. */
import {
  TAU,
  add,
  clamp,
  cross,
  dot,
  mix,
  mul,
  sub,
  unit,
  type V2,
  type V3,
} from '../doll/base/math.ts';
import { alongCurve } from './curves.ts';

export interface Vert {
  p: V3;
  n: V3;
  /** Display colour, 0 to 1. */
  color: V3;
  /** Light the point keeps: 0 lies always in shadow. Opacity of glass. */
  light: number;
  /** Place on a petal: around its cut, and from foot to tip. Other shapes have none. */
  uv?: V2;
}

export const rgb = (hex: string): V3 => {
  const n = parseInt(hex.slice(1), 16);
  return [(n >> 16) / 255, ((n >> 8) & 255) / 255, (n & 255) / 255];
};
export const mixColor = (a: V3, b: V3, t: number): V3 => mix(a, b, clamp(t));

export class Mesh {
  verts: Vert[] = [];
  tris: number[] = [];

  add(...others: Mesh[]): this {
    for (const other of others) {
      const base = this.verts.length;
      this.verts.push(...other.verts);
      for (const i of other.tris) this.tris.push(i + base);
    }
    return this;
  }

  each(change: (v: Vert) => void): this {
    this.verts.forEach(change);
    return this;
  }
}

type Dot = Pick<Vert, 'p' | 'color' | 'uv'> & { light?: number };

/** Seen from outside, u runs once around to the right and v runs down. */
export function sheet(cols: number, rows: number, at: (u: number, v: number) => Dot): Mesh {
  const mesh = new Mesh();
  for (let j = 0; j <= rows; j++) {
    for (let i = 0; i < cols; i++) {
      mesh.verts.push({ light: 1, n: [0, 0, 0], ...at(i / cols, j / rows) });
    }
  }
  // Points in one place share their normal, so that a tip is round and not cut off.
  const normals = new Map<string, V3>();
  const place = (v: Vert) => v.p.map((x) => x.toFixed(5)).join();
  const triangle = (...corners: number[]) => {
    const [a, b, c] = corners.map((i) => mesh.verts[i]);
    const n = cross(sub(b.p, a.p), sub(c.p, a.p));
    if (dot(n, n) < 1e-18) return;
    mesh.tris.push(...corners);
    for (const v of [a, b, c]) normals.set(place(v), add(normals.get(place(v)) ?? [0, 0, 0], n));
  };
  for (let j = 0; j < rows; j++) {
    for (let i = 0; i < cols; i++) {
      const [a, b] = [j * cols + i, j * cols + ((i + 1) % cols)];
      triangle(a, a + cols, b + cols);
      triangle(a, b + cols, b);
    }
  }
  return mesh.each((v) => (v.n = unit(normals.get(place(v)) ?? [0, 1, 0])));
}

/** A round tube through some points. */
export function tube(
  way: V3[],
  radius: (t: number) => number,
  color: (t: number) => V3,
  rows: number,
  cols: number,
): Mesh {
  const heading = (t: number) =>
    unit(sub(alongCurve(way, Math.min(1, t + 0.01)), alongCurve(way, Math.max(0, t - 0.01))));
  const hint: V3 = Math.abs(heading(0)[1]) < 0.8 ? [0, 1, 0] : [0, 0, 1];
  return sheet(cols, rows, (u, t) => {
    const ahead = heading(t);
    const out = unit(sub(hint, mul(ahead, dot(hint, ahead))));
    const side = cross(out, ahead);
    const [x, y] = [Math.sin(u * TAU) * radius(t), Math.cos(u * TAU) * radius(t)];
    return { p: add(alongCurve(way, t), add(mul(side, x), mul(out, y))), color: color(t) };
  });
}
