// Everything green, and trees in bloom. Plants stand on y = 0 and grow upwards.

import { TAU, type V3, add, clamp, cross, lerp, mix, mul, unit } from '../../doll/base/math.ts';
import { Path } from '../clay/Path.ts';
import { between, pick, roll, wander } from '../clay/luck.ts';
import { Mesh, type Vert, rgb } from '../clay/mesh.ts';
import { ball, lathe, tube } from '../clay/shapes.ts';

/** From the deep inside to the sunny tips. */
export type Greens = [deep: string, full: string, tip: string];

export const MEADOW: Greens = ['#4aa97c', '#84d591', '#d3f4a8'];
export const JADE: Greens = ['#3f9686', '#76cba8', '#c4f2c6'];
export const BLOSSOM: Greens = ['#f08fae', '#ffb3c9', '#ffeaef'];
export const LILAC: Greens = ['#a48ad8', '#c9b4f4', '#f1e8ff'];

interface Leaf {
  at: V3;
  /** From the stalk to the tip. */
  along: V3;
  /** Where its upper side looks. */
  out: V3;
  size: number;
  width?: number;
  colors: [V3, V3];
  /** Round, for close by; otherwise a rhombus of two triangles. */
  fine: boolean;
}

/** A leaf, folded along its middle. Petals of small flowers are leaves, too. */
export function leaf({ at, along, out, size, width = 0.62, colors, fine }: Leaf): Mesh {
  const m = new Mesh();
  const side = unit(cross(along, out));
  const point = (l: number, w: number, shade: number): Vert => ({
    p: add(at, mul(add(add(mul(along, l), mul(side, w * width)), mul(out, Math.abs(w) / 5)), size)),
    n: out,
    color: mix(...colors, shade),
    glow: 0,
    uv: [0, 0],
  });
  if (fine) {
    const left = [point(0.32, -0.5, 0.4), point(0.74, -0.37, 0.8)];
    const right = [point(0.74, 0.37, 1), point(0.32, 0.5, 0.8)];
    m.verts.push(point(0, 0, 0), ...left, point(1, 0, 1), ...right);
    m.tris.push(0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5);
  } else {
    m.verts.push(point(0, 0, 0), point(0.5, -0.5, 0.4), point(1, 0, 1), point(0.5, 0.5, 0.8));
    m.tris.push(0, 1, 2, 0, 2, 3);
  }
  return m;
}

interface FoliageOptions {
  leaves?: number;
  leafSize?: number;
  fine?: boolean;
}

/** Leaves all over an egg: bushes and crowns of trees. The dark egg keeps them closed. */
export function foliage(
  size: V3,
  greens: Greens,
  { leaves = 100, leafSize = 0.09, fine = false }: FoliageOptions = {},
): Mesh {
  const [deep, full, tip] = greens.map(rgb);
  const m = ball(size, mix(deep, full, 0.3), fine ? 10 : 7, fine ? 7 : 5).size(0.86);
  const turn = roll() * TAU;
  for (let i = 0; i < leaves; i++) {
    const y = 1 - ((i + 0.5) / leaves) * 1.8;
    const r = Math.sqrt(Math.max(0, 1 - y * y));
    const a = i * 2.39996 + turn;
    const n = unit(add([Math.cos(a) * r, y, Math.sin(a) * r], mul(wander(), 0.18)));
    const lump = 0.93 + 0.14 * Math.sin(n[0] * 5 + turn) * Math.cos(n[2] * 5 + n[1] * 4);
    const out = unit([n[0] / size[0], n[1] / size[1], n[2] / size[2]]);
    const sunny = clamp(0.5 + 0.4 * n[1] - 0.15 * n[0] + (roll() - 0.5) * 0.5);
    const color = mix(full, tip, sunny);
    m.add(
      leaf({
        at: [n[0] * size[0] * lump, n[1] * size[1] * lump, n[2] * size[2] * lump],
        along: unit(add(add([0, -0.55, 0], mul(out, 0.35)), wander())),
        out,
        size: leafSize * between(0.8, 1.35),
        colors: [mix(deep, color, 0.45), color],
        fine,
      }),
    );
  }
  return m;
}

/** Place and size of one round part of a bush or crown. */
type Lobe = [x: number, y: number, z: number, ...size: V3];

interface BushOptions extends FoliageOptions {
  greens?: Greens;
  flowers?: Mesh[];
  /** How many flowers, and their size. */
  bloom?: [number, number];
}

/** A round bush about 1 high, with flowers on its sunny side. */
export function bush(options: BushOptions = {}): Mesh {
  const { greens = MEADOW, flowers = [], bloom = [9, 0.13], leaves = 120 } = options;
  const m = new Mesh();
  for (const [x, y, z, ...size] of [
    [0, 0.42, 0, 0.56, 0.55, 0.5],
    [-0.42, 0.28, 0.12, 0.4, 0.36, 0.38],
    [0.42, 0.3, 0.08, 0.42, 0.38, 0.38],
  ] as Lobe[]) {
    const at: V3 = [x, y, z];
    const share = Math.round(leaves * size[0] * 1.6);
    m.add(foliage(size, greens, { leafSize: 0.17, ...options, leaves: share }).move(...at));
    const count = flowers.length && Math.round(bloom[0] * size[0] * 0.75);
    for (let i = 0; i < count; i++) {
      const a = (i / count) * Math.PI * 1.25 - 0.3 + roll() * 0.4;
      const n = unit([Math.cos(a), between(0.1, 0.85), Math.sin(a) * 0.9 + 0.15]);
      const on: V3 = [n[0] * size[0], n[1] * size[1], n[2] * size[2]];
      const flower = pick(flowers).planted(add(at, mul(on, 1.02)), {
        out: unit(add(n, [0, 0.2, 0.35])),
        size: bloom[1] * between(0.75, 1.2),
        twist: roll() * 360,
      });
      m.add(flower);
    }
  }
  return m;
}

/** A tree with a bent trunk and a crown of several clouds of leaves, about 1 high. */
export function tree(greens: Greens, { leaves = 300, fine = true } = {}): Mesh {
  const [low, high] = ['#a0797c', '#cfa692'].map(rgb);
  const bow = (roll() - 0.5) * 0.16;
  const trunk = new Path([
    [0, 0, 0],
    [bow, 0.22, 0],
    [bow * 0.4, 0.5, 0],
  ]);
  const m = tube(trunk, (t) => 0.055 - 0.025 * t + 0.05 * (1 - t) ** 6, {
    rows: 5,
    sides: 7,
    color: (t) => mix(low, high, t),
  });
  for (const s of [-1, 1]) {
    const branch = new Path([
      [bow, 0.3, 0],
      [s * 0.1, 0.42, 0.03],
      [s * 0.2, 0.55, 0.04],
    ]);
    m.add(tube(branch, (t) => 0.025 - 0.014 * t, { rows: 3, color: () => high }));
  }
  for (const [x, y, z, ...size] of [
    [0, 0.72, 0, 0.3, 0.26, 0.27],
    [-0.24, 0.6, 0.06, 0.22, 0.17, 0.2],
    [0.25, 0.62, 0.04, 0.23, 0.18, 0.2],
    [0.04, 0.56, 0.2, 0.2, 0.14, 0.15],
  ] as Lobe[]) {
    const share = Math.round(leaves * size[0]);
    m.add(foliage(size, greens, { leaves: share, leafSize: 0.085, fine }).move(x, y, z));
  }
  return m;
}

/** Trees of the distance: a heap of soft balls, light at the top left. 1 wide, foot at y = 0. */
export function puffs(greens: Greens): Mesh {
  const [deep, full, tip] = greens.map(rgb);
  const m = new Mesh();
  for (const [x, y, r] of [
    [0, 0.5, 0.36],
    [-0.28, 0.32, 0.26],
    [0.29, 0.34, 0.25],
    [0.06, 0.26, 0.3],
  ]) {
    const z = (roll() - 0.5) * 0.1 + (0.5 - y) * 0.4;
    m.add(
      ball([r, r * 0.92, r * 0.9], '#ffffff', 14, 9).move(
        x + between(-0.04, 0.04),
        y * between(0.9, 1.1),
        z,
      ),
    );
  }
  return m.paint((v) => {
    const sunny = clamp(0.42 + v.n[1] * 0.45 - v.n[0] * 0.25 + (v.p[1] - 0.45) * 0.4);
    return sunny < 0.5 ? mix(deep, full, sunny * 2) : mix(full, tip, sunny * 2 - 1);
  });
}

/** A tree of the distance, about 1 high. */
export const farTree = (greens: Greens): Mesh =>
  lathe('.03 .5 #cfa692, .035 .2, .06 0 #a0797c', 7).add(puffs(greens).size(0.72).move(0, 0.36, 0));

/** Blades of grass with their roots in one point, about 1 high. */
export function tuft(greens: Greens = MEADOW, blades = 5): Mesh {
  const m = new Mesh();
  const [deep, , tip] = greens.map(rgb);
  for (let i = 0; i < blades; i++) {
    const a = (i / blades) * TAU + roll();
    const [x, z] = [Math.cos(a), Math.sin(a)];
    const lean = between(0.25, 0.75);
    m.add(
      leaf({
        at: [0, 0, 0],
        along: unit([x * lean, 1, z * lean]),
        out: [x * 0.6, 0.8, z * 0.6],
        size: between(0.7, 1.2),
        width: 0.17,
        colors: [deep, tip],
        fine: false,
      }),
    );
  }
  return m;
}

/** Leaves along a path; `out` says where they look. */
export function vine(
  path: Path,
  thick: number,
  out: (p: V3) => V3,
  leaves: number,
  size: number,
): Mesh {
  const [deep, full, tip] = JADE.map(rgb);
  const m = new Mesh();
  for (let i = 0; i < leaves; i++) {
    const p = path.at((i + roll()) / leaves);
    const n = unit(add(out(p), mul(wander(), 0.9)));
    const color = mix(full, tip, clamp(0.35 + n[1] * 0.5 + roll() * 0.4));
    m.add(
      leaf({
        at: add(p, mul(n, thick * lerp(0.45, 1, roll()))),
        along: unit(add(add(wander(), mul(n, 0.4)), [0, -0.35, 0])),
        out: n,
        size: size * between(0.8, 1.3),
        colors: [mix(deep, color, 0.4), color],
        fine: true,
      }),
    );
  }
  return m;
}
