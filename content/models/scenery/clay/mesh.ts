// The clay of all scenery: points with a colour, joined by triangles.

import {
  type Quat,
  type V2,
  type V3,
  add,
  cross,
  dot,
  euler,
  qbetween,
  sub,
  qrot,
  unit,
} from '../../doll/base/math.ts';

export interface Vert {
  p: V3;
  n: V3;
  /** Display colour, 0..1. */
  color: V3;
  /** Solid things: how much lamp light falls here by night. See-through things: opacity. */
  glow: number;
  uv: V2;
}

/** Colours that have a name; all others are written as `#rrggbb`. */
const NAMED: Record<string, string> = {
  pearl: '#fff8f4',
  blush: '#ffe3e6',
  gold: '#f6cf83',
  bronze: '#e8b06c',
};

export function rgb(color: string): V3 {
  const n = parseInt((NAMED[color] ?? color).slice(1), 16);
  return [(n >> 16) / 255, ((n >> 8) & 255) / 255, (n & 255) / 255];
}

export class Mesh {
  verts: Vert[] = [];
  tris: number[] = [];

  add(...others: Mesh[]): this {
    for (const m of others) {
      const base = this.verts.length;
      for (const v of m.verts) this.verts.push(v);
      for (const i of m.tris) this.tris.push(i + base);
    }
    return this;
  }

  copy(): Mesh {
    const m = new Mesh();
    m.verts = this.verts.map((v) => ({ ...v }));
    m.tris = this.tris.slice();
    return m;
  }

  /** Keeps only these triangles, and the points that they use. */
  keep(tris: ArrayLike<number>): Mesh {
    const m = new Mesh();
    const moved = new Int32Array(this.verts.length).fill(-1);
    for (let i = 0; i < tris.length; i++) {
      const from = tris[i];
      if (moved[from] < 0) moved[from] = m.verts.push(this.verts[from]) - 1;
      m.tris.push(moved[from]);
    }
    return m;
  }

  each(fn: (v: Vert) => void): this {
    this.verts.forEach(fn);
    return this;
  }

  move(x: number, y: number, z: number): this {
    return this.each((v) => (v.p = add(v.p, [x, y, z])));
  }

  /** Degrees around x, y and z; y is applied last, so it says where a thing looks. */
  turn(x: number, y = 0, z = 0): this {
    return this.spin(euler(x, y, z));
  }

  spin(q: Quat): this {
    return this.each((v) => {
      v.p = qrot(q, v.p);
      v.n = qrot(q, v.n);
    });
  }

  size(x: number, y = x, z = x): this {
    return this.each((v) => {
      v.p = [v.p[0] * x, v.p[1] * y, v.p[2] * z];
      v.n = unit([v.n[0] / x, v.n[1] / y, v.n[2] / z]);
    });
  }

  paint(color: (v: Vert) => V3): this {
    return this.each((v) => (v.color = color(v)));
  }

  glow(strength: number): this {
    return this.each((v) => (v.glow = strength));
  }

  /** A copy that grows from a point, away from the surface there. */
  planted(at: V3, { out = [0, 1, 0] as V3, size = 1, twist = 0 } = {}): Mesh {
    const grown = this.copy().size(size).turn(0, twist);
    return grown.spin(qbetween([0, 1, 0], out)).move(...at);
  }

  get triangles() {
    return this.tris.length / 3;
  }
}

/** What a sheet asks for at each of its points. */
interface Dot {
  p: V3;
  color?: V3;
  glow?: number;
  uv?: V2;
}

/** A grid of quads through `at(u, v)`, read like a picture: u to the right, v down. */
export function sheet(
  cols: number,
  rows: number,
  at: (u: number, v: number) => Dot,
  /** First and last column are the same line. */
  wrap = false,
): Mesh {
  const m = new Mesh();
  const width = cols + 1;
  for (let j = 0; j <= rows; j++) {
    for (let i = 0; i <= cols; i++) {
      const [u, v] = [i / cols, j / rows];
      const { p, color = [1, 1, 1], glow = 0, uv = [u, v] } = at(u, v);
      m.verts.push({ p, n: [0, 0, 0], color, glow, uv });
    }
  }
  const tri = (...corners: [number, number, number]) => {
    const [a, b, c] = corners.map((i) => m.verts[i]);
    const n = cross(sub(b.p, a.p), sub(c.p, a.p));
    if (dot(n, n) < 1e-16) return;
    m.tris.push(...corners);
    for (const v of [a, b, c]) v.n = add(v.n, n);
  };
  for (let j = 0; j < rows; j++) {
    for (let i = 0; i < cols; i++) {
      const a = j * width + i;
      tri(a, a + width, a + width + 1);
      tri(a, a + width + 1, a + 1);
    }
  }
  for (let j = 0; wrap && j <= rows; j++) {
    const [a, b] = [m.verts[j * width], m.verts[j * width + cols]];
    a.n = b.n = add(a.n, b.n);
  }
  return m.each((v) => (v.n = unit(v.n)));
}
