// The skin of a soft field, cut out of a grid of little cubes. Slower than rings of rays, but it
// finds its way between fingers and into every fold.

import { type V3, add, cross, dot, sub, unit } from './math.ts';
import { Mesh, type Vert } from './mesh.ts';

export interface Box {
  from: V3;
  to: V3;
  cell: number;
}

/** One point for every cube that the surface passes through, one quad for every edge that it cuts. */
export function carve(field: (p: V3) => number, box: Box, vert: (p: V3) => Partial<Vert>): Mesh {
  const size = box.to.map((x, i) => Math.ceil((x - box.from[i]) / box.cell)) as V3;
  const [nx, ny, nz] = size.map((n) => n + 1);
  const at = (x: number, y: number, z: number): V3 =>
    add(box.from, [x * box.cell, y * box.cell, z * box.cell]);
  const id = (x: number, y: number, z: number) => x + nx * (y + ny * z);

  const value = new Float32Array(nx * ny * nz);
  for (let z = 0; z < nz; z++)
    for (let y = 0; y < ny; y++)
      for (let x = 0; x < nx; x++) value[id(x, y, z)] = field(at(x, y, z));

  const mesh = new Mesh();
  const point = new Int32Array(value.length).fill(-1);
  const step = [1, nx, nx * ny];
  for (let z = 0; z < nz - 1; z++)
    for (let y = 0; y < ny - 1; y++)
      for (let x = 0; x < nx - 1; x++) {
        const i = id(x, y, z);
        const p = crossing(value, i, step);
        if (!p) continue;
        point[i] = mesh.verts.length;
        const place = at(x + p[0], y + p[1], z + p[2]);
        mesh.verts.push({
          p: place,
          n: [0, 0, 0],
          uv: [0, 0],
          color: [1, 1, 1],
          light: 1,
          line: 1,
          bones: [],
          ...vert(place),
        });
      }

  for (let z = 1; z < nz - 1; z++)
    for (let y = 1; y < ny - 1; y++)
      for (let x = 1; x < nx - 1; x++) {
        const i = id(x, y, z);
        for (const axis of [0, 1, 2]) {
          const inside = value[i] < 0;
          if (inside === value[i + step[axis]] < 0) continue;
          const [u, v] = [step[(axis + 1) % 3], step[(axis + 2) % 3]];
          const quad = [point[i], point[i - u], point[i - u - v], point[i - v]];
          if (quad.some((q) => q < 0)) continue;
          const [a, b, c, d] = inside ? quad : quad.reverse();
          mesh.tris.push(a, b, c, a, c, d);
        }
      }
  return faceOut(mesh);
}

/** Where the surface runs through a cube: the middle of all the edges that it cuts. */
function crossing(value: Float32Array, i: number, step: number[]): V3 | undefined {
  const sum = [0, 0, 0];
  let cuts = 0;
  for (let corner = 0; corner < 8; corner++)
    for (const axis of [0, 1, 2]) {
      if (corner & (1 << axis)) continue;
      const a = i + [0, 1, 2].reduce((t, k) => t + (corner & (1 << k) ? step[k] : 0), 0);
      const [va, vb] = [value[a], value[a + step[axis]]];
      if (va < 0 === vb < 0) continue;
      cuts++;
      for (const k of [0, 1, 2]) sum[k] += k === axis ? va / (va - vb) : (corner >> k) & 1;
    }
  return cuts ? (sum.map((s) => s / cuts) as V3) : undefined;
}

/** Smooth normals from the quads around each point. */
function faceOut(mesh: Mesh): Mesh {
  const { verts, tris } = mesh;
  for (let i = 0; i < tris.length; i += 3) {
    const [a, b, c] = [verts[tris[i]], verts[tris[i + 1]], verts[tris[i + 2]]];
    const n = cross(sub(b.p, a.p), sub(c.p, a.p));
    for (const v of [a, b, c]) v.n = add(v.n, n);
  }
  for (const v of verts) v.n = dot(v.n, v.n) ? unit(v.n) : [0, 1, 0];
  return mesh;
}
