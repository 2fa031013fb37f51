// What nearly everything is made of: lathe, tube, ball, plate, slab, beam and block.

import type { Path } from './Path.ts';
import {
  TAU,
  type V2,
  type V3,
  add,
  cross,
  dot,
  length,
  mix,
  mul,
  sub,
  unit,
} from '../../doll/base/math.ts';
import { Mesh, type Vert, rgb, sheet } from './mesh.ts';

const WHITE: V3 = [1, 1, 1];

/**
 * A shape as from a potter's wheel. Its outline reads from top to bottom, "radius height colour,
 * ...": a colour holds until the next one, and a point written twice makes a sharp edge.
 */
export function lathe(
  outline: string,
  sides = 12,
  cut: (around: number) => number = () => 1,
): Mesh {
  let color = '#ffffff';
  const points = outline.split(',').map((point) => {
    const [r, y, c = color] = point.trim().split(/\s+/);
    color = c;
    return { r: +r, y: +y, color: rgb(c) };
  });
  const last = points.length - 1;
  return sheet(
    sides,
    last,
    (u, v) => {
      const { r, y, color } = points[Math.round(v * last)];
      const k = r * cut(u);
      return { p: [Math.sin(u * TAU) * k, y, Math.cos(u * TAU) * k], color };
    },
    true,
  );
}

interface TubeOptions {
  rows?: number;
  sides?: number;
  color?: string | ((t: number) => V3);
}

/** A round rod along a path; its radius may change on the way. */
export function tube(
  path: Path,
  radius: number | ((t: number) => number),
  { rows = 10, sides = 5, color = '#ffffff' }: TubeOptions = {},
): Mesh {
  const thick = typeof radius === 'number' ? () => radius : radius;
  const paint = typeof color === 'string' ? () => rgb(color) : color;
  const start = path.tangent(0);
  let side = unit(cross(start, Math.abs(start[1]) < 0.9 ? [0, 1, 0] : [1, 0, 0]));
  const frames = Array.from({ length: rows + 1 }, (_, j) => {
    const t = path.tangent(j / rows);
    side = unit(sub(side, mul(t, dot(side, t))));
    return { middle: path.at(j / rows), side, up: cross(t, side) };
  });
  return sheet(
    sides,
    rows,
    (u, v) => {
      const { middle, side, up } = frames[Math.round(v * rows)];
      const [x, y] = [Math.cos(u * TAU) * thick(v), -Math.sin(u * TAU) * thick(v)];
      return { p: add(middle, add(mul(side, x), mul(up, y))), color: paint(v) };
    },
    true,
  );
}

/** An egg: beads, bulbs, bodies, crowns of trees. */
export function ball(
  size: V3 | number,
  color: string | V3 | ((n: V3) => V3) = WHITE,
  cols = 8,
  rows = 6,
): Mesh {
  const [x, y, z] = typeof size === 'number' ? [size, size, size] : size;
  const flat = typeof color === 'string' ? rgb(color) : color;
  const m = sheet(
    cols,
    rows,
    (u, v) => {
      const [a, b] = [u * TAU, v * Math.PI];
      const n: V3 = [Math.sin(a) * Math.sin(b), Math.cos(b), Math.cos(a) * Math.sin(b)];
      return {
        p: [n[0] * x, n[1] * y, n[2] * z],
        color: typeof flat === 'function' ? flat(n) : flat,
      };
    },
    true,
  );
  return m.each((v) => (v.n = unit([v.p[0] / x / x, v.p[1] / y / y, v.p[2] / z / z])));
}

const center = (outline: V2[]) =>
  outline.reduce<V2>(
    ([x, y], corner) => [x + corner[0] / outline.length, y + corner[1] / outline.length],
    [0, 0],
  );

/** A flat shape filled from its middle: tiles, windows, flags. Lies in x and y, looks to +z. */
export function plate(outline: V2[], middle: string, edge = middle, bulge = 0): Mesh {
  const m = new Mesh();
  const point = ([x, y]: V2, z: number, color: string): Vert => ({
    p: [x, y, z],
    n: [0, 0, 1],
    color: rgb(color),
    glow: 0,
    uv: [0, 0],
  });
  m.verts.push(point(center(outline), bulge, middle), ...outline.map((c) => point(c, 0, edge)));
  outline.forEach((_, i) => m.tris.push(0, i + 1, ((i + 1) % outline.length) + 1));
  return m;
}

/** The same with thickness and, if it is thick, a soft edge: boards, hearts, frames, doors. */
export function slab(outline: V2[], depth: number, color: string, edge = color): Mesh {
  const soft = depth < 0.03 ? 0 : Math.min(depth * 0.35, 0.02);
  const [cx, cy] = center(outline);
  const face = outline.map<V2>(([x, y]) => {
    const far = Math.hypot(x - cx, y - cy) || 1;
    return [x - ((x - cx) / far) * soft, y - ((y - cy) / far) * soft];
  });
  const sides: [V2[], number][] = [
    [outline, -soft],
    [outline, -depth],
  ];
  const rims = soft ? [[face, 0] as [V2[], number], sides[0], ...sides] : sides;
  const wall = sheet(
    outline.length,
    rims.length - 1,
    (u, v) => {
      const [ring, z] = rims[Math.round(v * (rims.length - 1))];
      const [x, y] = ring[Math.round(u * outline.length) % outline.length];
      return { p: [x, y, z], color: rgb(edge) };
    },
    true,
  );
  return plate(face, color).add(wall);
}

/** Pulls an outline along a path. `axis` never tilts: y for rails, z for arches and frames. */
export function beam(
  path: Path,
  outline: V2[],
  rows: number,
  color: string,
  axis: V3 = [0, 1, 0],
): Mesh {
  const last = outline.length - 1;
  return sheet(last, rows, (u, v) => {
    const side = unit(cross(path.tangent(v), axis));
    const [x, y] = outline[Math.round((1 - u) * last)];
    return { p: add(path.at(v), add(mul(side, x), mul(axis, y))), color: rgb(color) };
  });
}

/** A box on y = 0 with a soft upper edge. Large faces get a point every `step` metres, for the light. */
export function block(w: number, h: number, d: number, color: string, step = 0.3): Mesh {
  const soft = Math.min(w, h, d) * 0.12;
  const m = new Mesh();
  const face = (a: V3, b: V3, c: V3, d: V3) => {
    const cells = (side: V3) => Math.max(1, Math.round(length(side) / step));
    const at = (u: number, v: number) => mix(mix(a, b, u), mix(c, d, u), v);
    m.add(
      sheet(cells(sub(b, a)), cells(sub(c, a)), (u, v) => ({ p: at(u, v), color: rgb(color) })),
    );
  };
  const ring = (inset: number, y: number): V3[] => {
    const [x, z] = [w / 2 - inset, d / 2 - inset];
    return [
      [-x, y, z],
      [x, y, z],
      [x, y, -z],
      [-x, y, -z],
    ];
  };
  const [lid, brim, foot] = [ring(soft, h), ring(0, h - soft), ring(0, 0)];
  for (let i = 0; i < 4; i++) {
    const k = (i + 1) % 4;
    face(lid[i], lid[k], brim[i], brim[k]);
    face(brim[i], brim[k], foot[i], foot[k]);
  }
  face(lid[3], lid[2], lid[0], lid[1]);
  return m;
}
