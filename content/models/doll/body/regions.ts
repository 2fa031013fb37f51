// The regions of the body, and of whatever fits it as closely as skin.

import { type V3, add, lerp, mul } from '../base/math.ts';
import type { Mesh, Vert } from '../base/mesh.ts';
import type { Skeleton } from './skeleton.ts';

/** Groups triangles by region so that a dress can switch off what it covers. */
export const inRegions = (m: Mesh, k: Skeleton): Mesh =>
  grouped(m, (corners) =>
    regionOf(k, mul(corners.map(({ p }) => p).reduce(add), 1 / corners.length)),
  );

/** The same with regions of another kind, by the corners of a triangle. */
export function grouped(m: Mesh, regionAt: (corners: Vert[]) => string): Mesh {
  const groups = new Map<string, number[]>();
  for (let i = 0; i < m.tris.length; i += 3) {
    const t = m.tris.slice(i, i + 3);
    // Both halves of a quad stay together: borders run along the rings.
    if (m.tris[i + 3] === t[0] && m.tris[i + 4] === t[2])
      t.push(...m.tris.slice(i + 3, (i += 3) + 3));
    const r = regionAt([...new Set(t)].map((corner) => m.verts[corner]));
    if (!groups.has(r)) groups.set(r, []);
    groups.get(r)!.push(...t);
  }
  m.tris = [];
  m.regions = [];
  for (const [r, t] of [...groups].sort(([a], [b]) => (a < b ? -1 : 1))) {
    m.regions.push({ name: r, start: m.tris.length, count: t.length });
    m.tris.push(...t);
  }
  return m;
}

function regionOf(k: Skeleton, p: V3): string {
  const b = k.build;
  const top = k.weigh(p)[0][0];
  const side = p[0] >= 0 ? 'L' : 'R';
  if (/UpperArm/.test(top)) return `upperArm_${side}`;
  if (/Forearm/.test(top)) return `forearm_${side}`;
  if (/Hand|Finger/.test(top)) return `hand_${side}`;
  if (/Foot|Toe/.test(top)) return `foot_${side}`;
  if (p[1] < lerp(b.ankle[1], b.knee[1], 0.42)) return `shin_${side}`;
  if (p[1] < b.knee[1] - 0.05) return `calf_${side}`;
  if (p[1] < b.knee[1] + 0.02) return `knee_${side}`;
  // A step lifts it into the folds of a long skirt.
  if (p[1] < b.knee[1] + 0.11) return `kneeTop_${side}`;
  if (p[1] < b.hip[1] - 0.15) return `thigh_${side}`;
  if (p[1] < b.hip[1] - 0.095) return `thighTop_${side}`;
  // The little shorts under a skirt stay on; only what lies close to the waist can poke through.
  if (p[1] < b.hip[1] - 0.035) return 'seat';
  if (p[1] < b.spine) return 'hips';
  if (p[1] < b.chest + 0.022) return 'chest';
  // The neck reaches a little under any collar.
  return p[1] > b.neck - 0.035 && Math.abs(p[0]) < 0.058 * b.girth ? 'neck' : 'shoulders';
}
