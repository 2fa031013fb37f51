// Asks what stands in the way: for light, and for the eye.

import { BufferAttribute, BufferGeometry, DoubleSide, Ray, Vector3 } from 'three';
import { MeshBVH } from 'three-mesh-bvh';
import { type V3, add, distance, mix, mul, sub, unit } from '../../doll/base/math.ts';
import { Mesh } from '../clay/mesh.ts';

/** How far a ray gets on its way, 0..1; 1 = nothing stands there. */
export type Way = (from: V3, direction: V3, reach: number) => number;

export function wayThrough(meshes: Mesh[]): Way {
  const all = new Mesh().add(...meshes);
  const points = new Float32Array(all.verts.flatMap((v) => v.p));
  const shape = new BufferGeometry();
  shape.setAttribute('position', new BufferAttribute(points, 3));
  shape.setIndex(new BufferAttribute(new Uint32Array(all.tris), 1));
  const tree = new MeshBVH(shape);
  const ray = new Ray(new Vector3(), new Vector3());
  return (from, direction, reach) => {
    ray.origin.set(...from);
    ray.direction.set(...direction);
    const hit = tree.raycastFirst(ray, DoubleSide, 0, reach);
    return hit ? hit.distance / reach : 1;
  };
}

/** Leaves out what no eye can see: backs, insides, feet. */
export function keepSeen(mesh: Mesh, eyes: V3[], way: Way): Mesh {
  const sees = (eye: V3, p: V3) => {
    const to = unit(sub(eye, p));
    const far = distance(eye, p);
    return way(add(p, mul(to, 0.002 * Math.max(1, far))), to, far) === 1;
  };
  const seen: number[] = [];
  for (let i = 0; i < mesh.tris.length; i += 3) {
    const corners = mesh.tris.slice(i, i + 3);
    const [a, b, c] = corners.map((k) => mesh.verts[k].p);
    const middle = mul(add(add(a, b), c), 1 / 3);
    // A leaf that only shows a tip counts, so its corners are asked, too.
    const spots = [middle, ...[a, b, c].map((corner) => mix(corner, middle, 0.15))];
    if (spots.some((p) => eyes.some((eye) => sees(eye, p)))) seen.push(...corners);
  }
  return mesh.keep(seen);
}
