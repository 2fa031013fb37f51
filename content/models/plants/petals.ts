/** The florist's bench: petals, leaves, stems and beads, all closed and a little puffy. */
import { deep, lit, mix, type Color } from '../../art/kit/color.ts';
import { TAU, clamp, lerp, rad, type V2, type V3 } from '../doll/base/math.ts';
import { heightAt } from './curves.ts';
import { Mesh, mixColor, rgb, sheet, tube } from './mesh.ts';

export const LEAF = '#74d89a';

/** Points as "x,y x,y …" or "x,y,z x,y,z …", or as numbers when they are worked out. */
export type Points<P> = string | P[];
export const points = <P extends V2 | V3>(given: Points<P>): P[] =>
  typeof given === 'string' ? given.split(' ').map((p) => p.split(',').map(Number) as P) : given;

export interface Petal {
  length: number;
  /** Half its width from foot to tip, as shares of the length. */
  width: Points<V2>;
  /** Rise above the horizontal at foot and tip, in degrees: a cup when it grows, a bell when it falls. */
  rise: [number, number];
  color: Color;
  /** Colour at the foot; a deeper shade of its own when not given. */
  foot?: Color;
  /** Colour along the middle. */
  vein?: Color;
  /** How far the rims bend up (or down) compared with the width. */
  cup?: number;
  /** How deep the tip is cut in, as a share of the length. */
  notch?: number;
  /** Distance of the foot from the middle of the blossom. */
  from?: number;
  /** One rim higher than the other, so that neighbours overlap. */
  twist?: number;
  /** Broad enough to need two columns on each face. */
  wide?: boolean;
  /** Fine petals have rounder outlines. */
  fine?: boolean;
  /** Seen alone and from nearby. */
  near?: boolean;
}

/** Thickness from foot to tip: thin at both ends. */
const plump = (t: number) =>
  Math.sqrt(clamp(5 * Math.min(t, 1 - t)) * (2 - clamp(5 * Math.min(t, 1 - t))));

const mix2 = (a: V2, b: V2, t: number): V2 => [lerp(a[0], b[0], t), lerp(a[1], b[1], t)];

/** One petal that grows from the y axis towards +z. */
export function petal(p: Petal): Mesh {
  const { length, rise, cup = 0, notch = 0, from = 0, twist = 0, fine = true } = p;
  const [cols, rows] = p.near ? [16, 12] : fine && p.wide ? [6, 4] : [4, 3];
  const width = points(p.width);
  const spine: V2[] = [[from, 0]];
  const STEPS = 24;
  for (let i = 0; i < STEPS; i++) {
    const a = rad(lerp(rise[0], rise[1], (i + 0.5) / STEPS));
    const [z, y] = spine[i];
    spine.push([z + (Math.cos(a) * length) / STEPS, y + (Math.sin(a) * length) / STEPS]);
  }
  const [tip, foot] = [rgb(lit(p.color, 0.12)), rgb(p.foot ?? deep(p.color, 0.16))];
  const vein = rgb(p.vein ?? p.color);
  return sheet(cols, rows, (u, v) => {
    const a = u * TAU;
    const side = Math.cos(a);
    // Rows crowd towards the tip, where the outline turns.
    const along = 1 - (1 - v) ** 1.3;
    const t = along * (1 - notch * (1 - Math.abs(side)) * along);
    const at = Math.min(STEPS - 1, Math.floor(t * STEPS));
    const [z, y] = mix2(spine[at], spine[at + 1], t * STEPS - at);
    const slope = rad(lerp(rise[0], rise[1], t));
    const half = heightAt(width, along) * length;
    const up =
      Math.sin(a) * Math.min(half * 0.42, length * 0.07) * plump(along) +
      half * (cup * side * side + twist * side);
    const color = mixColor(foot, tip, 0.1 + 1.25 * t);
    const middle = p.vein && Math.abs(side) < 0.6 ? 0.75 * (1 - t * t) : 0;
    return {
      p: [-side * half, y + Math.cos(slope) * up, z - Math.sin(slope) * up],
      color: mixColor(color, vein, middle),
      light: clamp(0.55 + t * 1.2),
      uv: [u, v],
    };
  });
}

/** Copies of a mesh around the y axis. */
export function ring(count: number, one: Mesh | ((i: number) => Mesh), start = 0): Mesh {
  const all = new Mesh();
  for (let i = 0; i < count; i++) {
    all.add(turned(typeof one === 'function' ? one(i) : one, start + (i * 360) / count));
  }
  return all;
}

const moved = (m: Mesh, point: (p: V3) => V3, normal: (n: V3) => V3): Mesh => {
  const out = new Mesh();
  out.verts = m.verts.map((v) => ({ ...v, p: point(v.p), n: normal(v.n) }));
  out.tris = [...m.tris];
  return out;
};

/** Turned around the y axis, in degrees. */
export function turned(m: Mesh, degrees: number): Mesh {
  const [s, c] = [Math.sin(rad(degrees)), Math.cos(rad(degrees))];
  const turn = ([x, y, z]: V3): V3 => [x * c + z * s, y, z * c - x * s];
  return moved(m, turn, turn);
}

/** Tipped towards +z, in degrees. */
export function tipped(m: Mesh, degrees: number): Mesh {
  const [s, c] = [Math.sin(rad(degrees)), Math.cos(rad(degrees))];
  const tip = ([x, y, z]: V3): V3 => [x, y * c - z * s, z * c + y * s];
  return moved(m, tip, tip);
}

export const placed = (m: Mesh, at: V3, size = 1): Mesh =>
  moved(
    m,
    (p) => [p[0] * size + at[0], p[1] * size + at[1], p[2] * size + at[2]],
    (n) => n,
  );

/**
 * A shape turned on the wheel: bells, pots, mounds. `outline` holds radius and height from top to bottom;
 * `wave` swells a row along its way round, `spread` moves the columns.
 */
export function lathe(
  cols: number,
  outline: Points<V2>,
  color: (row: number, u: number) => Color,
  wave = (_u: number, _row: number) => 1,
  spread = (u: number) => u,
): Mesh {
  const line = points(outline);
  const rows = line.length - 1;
  return sheet(cols, rows, (u, v) => {
    const row = Math.round(v * rows);
    const r = line[row][0] * wave(u, row);
    const a = spread(u) * TAU;
    return { p: [Math.sin(a) * r, line[row][1], Math.cos(a) * r], color: rgb(color(row, u)) };
  });
}

/** A little ball; with 4 columns and 2 rows it is a bead of 8 triangles. */
export function bead(at: V3, size: V3 | number, color: Color, cols = 5, rows = 3): Mesh {
  const s: V3 = typeof size === 'number' ? [size, size, size] : size;
  const line = Array.from({ length: rows + 1 }, (_, i): V2 => [
    Math.sin((i / rows) * Math.PI),
    Math.cos((i / rows) * Math.PI),
  ]);
  const ball = lathe(cols, line, (row) => mix(lit(color, 0.25), deep(color, 0.12), row / rows));
  return moved(
    ball,
    (p) => [at[0] + p[0] * s[0], at[1] + p[1] * s[1], at[2] + p[2] * s[2]],
    (n) => n,
  );
}

/** A stalk through some points, thinner towards its end. */
export function stalk(
  way: Points<V3>,
  radius: number,
  color: Color = LEAF,
  rows = 4,
  cols = 4,
): Mesh {
  const [low, high] = [rgb(deep(color, 0.24)), rgb(color)];
  const shade = (t: number) => mixColor(low, high, t * 1.4);
  return tube(points(way), (t) => radius * (1 - 0.35 * t), shade, rows, cols);
}

export interface Leaf {
  length: number;
  width?: number;
  rise?: [number, number];
  color?: Color;
}

/** A leaf that grows from `at` towards the given side. */
export function leaf(
  at: V3,
  degrees: number,
  { length, width = 0.26, rise = [50, -12], color = LEAF }: Leaf,
): Mesh {
  const blade = petal({
    length,
    rise,
    color,
    width: `0,0.02 0.16,${width * 0.55} 0.45,${width} 0.75,${width * 0.66} 1,0`,
    foot: deep(color, 0.2),
    vein: lit(color, 0.35),
    cup: 0.3,
  });
  return placed(turned(blade, degrees), at);
}
