// Parts are modelled without counting triangles; this spends the budget where it shows:
// on silhouettes, folds and joints, not on straight stretches.

import { MeshoptSimplifier } from 'meshoptimizer';
import { Mesh, type Vert } from './mesh.ts';

await MeshoptSimplifier.ready;

/** Repeatable pseudo-random vector for a bone, so that skin weights count as a surface detail. */
function code(bone: string, k: number): number {
  let h = 2166136261 + k * 977;
  for (let i = 0; i < bone.length; i++) h = Math.imul(h ^ bone.charCodeAt(i), 16777619);
  return ((h >>> 8) & 0xffff) / 0xffff;
}

/** With less `surface`, the outline counts more than light and colours on it. */
export function slim(mesh: Mesh, triangles: number, surface = 1): Mesh {
  if (mesh.triangles <= triangles) return mesh;
  // Regions are slimmed one by one and keep their borders, so that they can be left out cleanly.
  if (mesh.regions.length > 1) {
    const out = new Mesh();
    for (const r of mesh.regions) {
      const one = new Mesh();
      one.verts = mesh.verts;
      one.tris = mesh.tris.slice(r.start, r.start + r.count);
      out.add(
        reduce(one, Math.round((one.triangles * triangles) / mesh.triangles), true, surface).region(
          r.name,
        ),
      );
    }
    return out;
  }
  return reduce(mesh, triangles, false, surface);
}

function reduce(mesh: Mesh, triangles: number, keepBorder: boolean, surface: number): Mesh {
  const n = mesh.verts.length;
  const position = new Float32Array(n * 3);
  const stride = 12;
  const attributes = new Float32Array(n * stride);
  mesh.verts.forEach((v, i) => {
    position.set(v.p, i * 3);
    const bones = [0, 1, 2].map((k) => v.bones.reduce((s, [b, w]) => s + w * code(b, k), 0));
    attributes.set([...v.n, ...v.color, v.light, ...v.uv, ...bones], i * stride);
  });
  const weights = [0.35, 0.35, 0.35, 0.25, 0.25, 0.25, 0.3, 0.05, 0.25, 0.2, 0.2, 0.2].map(
    (weight) => weight * surface,
  );
  const [index] = MeshoptSimplifier.simplifyWithAttributes(
    new Uint32Array(mesh.tris),
    position,
    3,
    attributes,
    stride,
    weights,
    null,
    triangles * 3,
    1,
    keepBorder ? ['LockBorder'] : [],
  );
  const used = new Map<number, number>();
  const verts: Vert[] = [];
  const tris = Array.from(index, (i) => {
    if (!used.has(i)) {
      used.set(i, verts.length);
      verts.push(mesh.verts[i]);
    }
    return used.get(i)!;
  });
  const out = new Mesh();
  out.verts = verts;
  out.tris = tris;
  return out;
}
