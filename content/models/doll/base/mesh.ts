// Surfaces made from curves. Everything on the doll is a "sheet": a grid of quads
// laid through a function, read like a picture seen from outside (u to the right, v down).

import { type V2, type V3, add, clamp, cross, dot, mix, mul, sub, unit } from './math.ts';

export interface Vert {
  p: V3;
  n: V3;
  uv: V2;
  /** Display colour (sRGB, 0..1); multiplies the texture. */
  color: V3;
  /** Light the vertex keeps: 1 = lit normally, 0 = always in shadow. Opacity on blended parts. */
  light: number;
  /** Thickness of the drawn outline here, 0..1. */
  line: number;
  /** Bone names and weights, strongest first. */
  bones: [string, number][];
}

export interface Dot {
  p: V3;
  uv?: V2;
  color?: V3;
  light?: number;
  line?: number;
}

export const rgb = (hex: string): V3 => {
  const n = parseInt(hex.slice(1), 16);
  return [(n >> 16) / 255, ((n >> 8) & 255) / 255, (n & 255) / 255];
};
export const WHITE: V3 = [1, 1, 1];

export class Mesh {
  verts: Vert[] = [];
  tris: number[] = [];
  /** Named runs of triangles, so that covered parts of the body can be left out. */
  regions: { name: string; start: number; count: number }[] = [];

  add(...others: Mesh[]): this {
    for (const m of others) {
      const base = this.verts.length;
      const first = this.tris.length;
      this.verts.push(...m.verts);
      for (const i of m.tris) this.tris.push(i + base);
      for (const r of m.regions) this.regions.push({ ...r, start: r.start + first });
    }
    return this;
  }

  region(name: string): this {
    this.regions = [{ name, start: 0, count: this.tris.length }];
    return this;
  }

  each(fn: (v: Vert, i: number) => void): this {
    this.verts.forEach(fn);
    return this;
  }

  /** Moves every point; normals are turned by the same map, measured around each point. */
  bend(fn: (p: V3) => V3): this {
    const e = 1e-4;
    for (const v of this.verts) {
      const a = Math.abs(v.n[1]) < 0.9 ? unit(cross(v.n, [0, 1, 0])) : unit(cross(v.n, [1, 0, 0]));
      const b = cross(v.n, a);
      const p = fn(v.p);
      const da = sub(fn(add(v.p, mul(a, e))), p);
      const db = sub(fn(add(v.p, mul(b, e))), p);
      const n = unit(cross(da, db));
      v.n = n[0] || n[1] || n[2] ? n : v.n;
      v.p = p;
    }
    return this;
  }

  /** The same mesh on her other side. */
  mirrored(): Mesh {
    const m = new Mesh();
    m.verts = this.verts.map((v) => ({
      ...v,
      p: [-v.p[0], v.p[1], v.p[2]],
      n: [-v.n[0], v.n[1], v.n[2]],
      bones: v.bones.map(([b, w]) => [otherSide(b), w]),
    }));
    for (let i = 0; i < this.tris.length; i += 3)
      m.tris.push(this.tris[i], this.tris[i + 2], this.tris[i + 1]);
    m.regions = this.regions.map((r) => ({ ...r, name: otherSide(r.name) }));
    return m;
  }

  /** Seen from the other side. */
  turnOver(): this {
    for (let i = 0; i < this.tris.length; i += 3)
      [this.tris[i], this.tris[i + 1]] = [this.tris[i + 1], this.tris[i]];
    return this;
  }

  tint(color: V3 | ((v: Vert) => V3)): this {
    return this.each((v) => (v.color = typeof color === 'function' ? color(v) : color));
  }

  skin(fn: (p: V3, v: Vert) => [string, number][]): this {
    return this.each((v) => (v.bones = fn(v.p, v)));
  }

  get triangles() {
    return this.tris.length / 3;
  }
}

const otherSide = (name: string) =>
  name.replace(/ (L|R) |_(L|R)_/, (m) =>
    m.includes('L') ? m.replace('L', 'R') : m.replace('R', 'L'),
  );

interface SheetOptions {
  /** First and last column are the same line (a closed skirt, a tube). */
  wrap?: boolean;
  /** First and last row are the same line (a roll). */
  roll?: boolean;
  /** Seen from the other side. */
  flip?: boolean;
}

/** A grid of quads through `at(u, v)`, with smooth normals. */
export function sheet(
  cols: number,
  rows: number,
  at: (u: number, v: number) => Dot,
  o: SheetOptions = {},
): Mesh {
  const m = new Mesh();
  const w = cols + 1;
  for (let j = 0; j <= rows; j++) {
    for (let i = 0; i <= cols; i++) {
      const u = i / cols;
      const v = j / rows;
      const d = at(u, v);
      m.verts.push({
        p: d.p,
        n: [0, 0, 0],
        uv: d.uv ?? [u, v],
        color: d.color ?? WHITE,
        light: d.light ?? 1,
        line: d.line ?? 1,
        bones: [],
      });
    }
  }
  const tri = (a: number, b: number, c: number) => {
    const [pa, pb, pc] = [m.verts[a].p, m.verts[b].p, m.verts[c].p];
    const n = cross(sub(pb, pa), sub(pc, pa));
    if (dot(n, n) < 1e-18) return;
    m.tris.push(a, b, c);
    for (const i of [a, b, c]) m.verts[i].n = add(m.verts[i].n, n);
  };
  for (let j = 0; j < rows; j++) {
    for (let i = 0; i < cols; i++) {
      const a = j * w + i;
      const [b, c, d] = [a + 1, a + w, a + w + 1];
      if (o.flip) {
        tri(a, b, d);
        tri(a, d, c);
      } else {
        tri(a, c, d);
        tri(a, d, b);
      }
    }
  }
  // Points that coincide (the closing seam, the poles) share one normal.
  const share = (list: number[]) => {
    let n: V3 = [0, 0, 0];
    for (const i of list) n = add(n, m.verts[i].n);
    for (const i of list) m.verts[i].n = n;
  };
  if (o.wrap) for (let j = 0; j <= rows; j++) share([j * w, j * w + cols]);
  if (o.roll) for (let i = 0; i <= cols; i++) share([i, rows * w + i]);
  for (const j of o.roll ? [] : [0, rows]) {
    const row = Array.from({ length: w }, (_, i) => j * w + i);
    const p = m.verts[row[0]].p;
    if (row.every((i) => dot(sub(m.verts[i].p, p), sub(m.verts[i].p, p)) < 1e-12)) share(row);
  }
  for (const v of m.verts) v.n = unit(v.n);
  return m;
}

export const mixColor = (a: V3, b: V3, t: number): V3 => mix(a, b, clamp(t));
export const shadeColor = (c: V3, k: number): V3 => [
  clamp(c[0] * k),
  clamp(c[1] * k),
  clamp(c[2] * k),
];
/** A colour on its way to white. */
export const pale = (hex: string, k = 0): V3 => mixColor(rgb(hex), WHITE, k);
/** A colour that runs from the upper edge (0) to the lower (1). */
export const run =
  (from: string, to: string) =>
  (k: number): V3 =>
    mixColor(rgb(from), rgb(to), k);
