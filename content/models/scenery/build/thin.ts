// Things are modelled without counting triangles. This leaves out those that make less difference
// than a pixel from where the player looks, in shape or in colour.

import { MeshoptSimplifier } from 'meshoptimizer';
import { type V3, length, mul, sub } from '../../doll/base/math.ts';
import type { Mesh } from '../clay/mesh.ts';

await MeshoptSimplifier.ready;

/** About one pixel of a phone, as an angle. */
const PIXEL = 0.0011;

/** `shade` is a difference in colour that is as bad as `pixels` in shape. */
export function thin(mesh: Mesh, eye: V3, pixels: number, shade = 0.018): Mesh {
  if (!mesh.tris.length) return mesh;
  // Points are moved to a globe around the eye, where all pixels are equally large.
  const globe = mesh.verts.map(({ p }) => {
    const way = sub(p, eye);
    const far = length(way);
    // Haze forgives: far away, only larger differences count.
    return mul(way, Math.max(1, far / 3) ** -0.3 / far);
  });
  const limit = PIXEL * pixels;
  const size = Math.max(...[0, 1, 2].map((k) => extent(globe.map((p) => p[k]))));
  const weight = limit / size / shade;
  const [kept] = MeshoptSimplifier.simplifyWithAttributes(
    new Uint32Array(mesh.tris),
    new Float32Array(globe.flat()),
    3,
    new Float32Array(mesh.verts.flatMap((v) => [...v.color, v.glow])),
    4,
    [weight, weight, weight, weight / 2],
    // Small lights would be the first to go, and the last that anybody wants to miss.
    new Uint8Array(mesh.verts.map((v) => (v.glow > 0.89 ? 1 : 0))),
    0,
    limit,
    ['ErrorAbsolute'],
  );
  return mesh.keep(kept);
}

/** Takes away as little as a budget of triangles allows. */
export function slim(meshes: Mesh[], eye: V3, budget: number): Mesh[] {
  for (let pixels = 0.25; ; pixels *= 1.25) {
    const slimmer = meshes.map((mesh) => thin(mesh, eye, pixels));
    const triangles = slimmer.reduce((sum, mesh) => sum + mesh.triangles, 0);
    if (triangles <= budget || pixels > 4) return slimmer;
  }
}

const extent = (list: number[]) =>
  list.reduce((most, x) => Math.max(most, x)) - list.reduce((least, x) => Math.min(least, x));
