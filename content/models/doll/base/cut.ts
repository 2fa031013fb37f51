// Scissors: where one part of a mesh can be left out, its triangles end on a line, not in teeth.

import { type V3, lerp, mix, unit } from './math.ts';
import { Mesh, type Vert } from './mesh.ts';
import { blend } from '../body/skeleton.ts';

/** Divides those triangles that lie on both sides of the line where `side` is 0. */
export function cut(
  mesh: Mesh,
  side: (p: V3) => number,
  isWanted: (corners: Vert[]) => boolean,
): Mesh {
  const out = new Mesh();
  out.verts = [...mesh.verts];
  const sides = mesh.verts.map(({ p }) => side(p));
  const cuts = new Map<string, number>();
  const between = (a: number, b: number) => {
    const key = a < b ? `${a} ${b}` : `${b} ${a}`;
    const place = cuts.get(key) ?? out.verts.length;
    if (!cuts.has(key)) {
      cuts.set(key, place);
      out.verts.push(halfway(mesh.verts[a], mesh.verts[b], sides[a] / (sides[a] - sides[b])));
    }
    return place;
  };

  for (let i = 0; i < mesh.tris.length; i += 3) {
    const corners = mesh.tris.slice(i, i + 3);
    const isUp = corners.map((corner) => sides[corner] > 0);
    const alone = isUp.findIndex((up, k) => up !== isUp[(k + 1) % 3] && up !== isUp[(k + 2) % 3]);
    if (alone < 0 || !isWanted(corners.map((corner) => mesh.verts[corner]))) {
      out.tris.push(...corners);
      continue;
    }
    const [a, b, c] = [0, 1, 2].map((k) => corners[(alone + k) % 3]);
    const [ab, ac] = [between(a, b), between(a, c)];
    out.tris.push(a, ab, ac, ab, b, c, ab, c, ac);
  }
  return out;
}

const halfway = (a: Vert, b: Vert, k: number): Vert => ({
  p: mix(a.p, b.p, k),
  n: unit(mix(a.n, b.n, k)),
  uv: [lerp(a.uv[0], b.uv[0], k), lerp(a.uv[1], b.uv[1], k)],
  color: mix(a.color, b.color, k),
  light: lerp(a.light, b.light, k),
  line: lerp(a.line, b.line, k),
  bones: blend(a.bones, b.bones, k),
});
