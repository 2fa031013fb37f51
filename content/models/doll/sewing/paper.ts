// Garments that players paint: everything lies flat on one canvas, twice as wide as high.

import type { Part } from '../base/glb.ts';
import { type V2, type V3, sub } from '../base/math.ts';
import { Mesh } from '../base/mesh.ts';
import { paint } from '../base/textures.ts';
import type { Tailor } from './tailor.ts';

/** Where ornaments hang; garments and the body know this place by its name. */
export const HANGING = '_diy_hanging_';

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

/** Front on the left half, back on the right; triangles on the border belong to one of them. */
function layFlat(mesh: Mesh): Mesh {
  const [low, high] = [Math.min, Math.max].map((pick) =>
    [0, 1].map((k) => mesh.verts.reduce((x, v) => pick(x, v.p[k]), mesh.verts[0].p[k])),
  );
  const scale = 0.95 / Math.max(high[0] - low[0], high[1] - low[1]);
  const place = (p: V3, back: boolean): V2 => [
    back ? 0.75 - (p[0] * scale) / 2 : 0.25 + (p[0] * scale) / 2,
    0.5 - (p[1] - (low[1] + high[1]) / 2) * scale,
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
        flat.verts.push({ ...mesh.verts[j], uv: place(mesh.verts[j].p, back) });
      }
      flat.tris.push(copies.get(key)!);
    }
  }
  return flat;
}

export function paperGarment(t: Tailor, id: string, hides: string[]): Part {
  const part = t.part(id, { slot: 'dress', hides });
  const piece = { ...part.pieces[0], mesh: layFlat(t.mesh), texture: canvas(), cutout: false };
  return { ...part, pieces: [piece], keep: [HANGING] };
}
