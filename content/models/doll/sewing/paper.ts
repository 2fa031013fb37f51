// Garments that players paint: everything lies flat on one canvas, twice as wide as high.

import type { Part } from '../base/glb.ts';
import { type V2, sub } from '../base/math.ts';
import { Mesh, type Vert } from '../base/mesh.ts';
import { paint } from '../base/textures.ts';
import type { Tailor } from './tailor.ts';

/** Where ornaments hang; garments and the body know this place by its name. */
const HANGING = '_diy_hanging_';

/** Metres by which sleeves make room for the sides of what lies between them. */
const SLEEVE = 0.07;

/** White cloth with the pencil lines of a paper pattern. */
const canvas = () =>
  paint(
    512,
    256,
    `<rect width="512" height="256" fill="#fffdf8"/><g stroke="#cfc6dc" stroke-width="1.4" stroke-dasharray="6 5">${[
      0, 256,
    ]
      .map((x) => `<path d="M${x + 128} 4V252M${x + 8} 128H${x + 248}"/>`)
      .join('')}</g>`,
  );

/**
 * How far from the middle a point lies on the table. Cloth that goes round the body is unrolled, or prints
 * would be drawn out into stripes at its sides.
 */
function width({ p: [x, , z], bones }: Vert) {
  if (/Arm|Forearm|Hand/.test(bones[0]?.[0] ?? '')) return x + Math.sign(x) * SLEEVE;
  return Math.sign(x) * Math.hypot(x, z) * Math.atan2(Math.abs(x), Math.abs(z));
}

/** Front on the left half, back on the right; triangles on the border belong to one of them. */
function layFlat(mesh: Mesh): Mesh {
  const reach = Math.max(...mesh.verts.map((vert) => Math.abs(width(vert))));
  const heights = mesh.verts.map(({ p }) => p[1]);
  const [low, high] = [Math.min(...heights), Math.max(...heights)];
  const scale = 0.95 / Math.max(2 * reach, high - low);
  const place = (vert: Vert, back: boolean): V2 => [
    (back ? 0.75 : 0.25) + ((back ? -1 : 1) * width(vert) * scale) / 2,
    0.5 - (vert.p[1] - (low + high) / 2) * scale,
  ];
  const flat = new Mesh();
  const copies = new Map<string, number>();
  for (let i = 0; i < mesh.tris.length; i += 3) {
    const corners = mesh.tris.slice(i, i + 3);
    const [a, b, c] = corners.map((j) => mesh.verts[j].p);
    const [p, q] = [sub(b, a), sub(c, a)];
    const back = p[0] * q[1] - p[1] * q[0] < 0;
    for (const j of corners) {
      const key = `${j}${back}`;
      if (!copies.has(key)) {
        copies.set(key, flat.verts.length);
        flat.verts.push({ ...mesh.verts[j], uv: place(mesh.verts[j], back) });
      }
      flat.tris.push(copies.get(key)!);
    }
  }
  return flat;
}

/** On the outermost cloth there, neither inside a cape nor in the air before a close dress. */
function layHanging({ skeleton, mesh }: Tailor) {
  const place = skeleton.get(HANGING);
  const [x, y] = place.at;
  const near = mesh.verts.filter(({ p }) => Math.hypot(p[0] - x, p[1] - y) < 0.02);
  place.at = [x, y, Math.max(...near.map(({ p }) => p[2])) + 0.003];
}

export function paperGarment(t: Tailor, id: string, hides: string[]): Part {
  layHanging(t);
  const part = t.part(id, { slot: 'dress', hides });
  const piece = { ...part.pieces[0], mesh: layFlat(t.mesh), texture: canvas(), cutout: false };
  return { ...part, pieces: [piece], keep: [HANGING] };
}
