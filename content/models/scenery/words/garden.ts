// What belongs to a kitchen garden of fairies: beds, fences, a gate, stepping stones.

import { TAU, type V2, type V3, lerp, mix, smooth } from '../../doll/base/math.ts';
import { between, pick, roll } from '../clay/luck.ts';
import { Mesh, rgb, sheet } from '../clay/mesh.ts';
import { corners, heart } from '../clay/outlines.ts';
import { block, lathe, plate, slab } from '../clay/shapes.ts';
import { daisy } from './flowers.ts';
import { tuft } from './leaves.ts';

/** Soft earth in an oval 0.9 wide. Flowers stand on its middle, at height 0.07. */
export function earth(): Mesh {
  const [pale, deep] = ['#c48c76', '#96605e'].map(rgb);
  return sheet(
    20,
    6,
    (u, v) => {
      const r = v * 0.45;
      // Rings of a rake, and a little hill in the middle.
      const furrow = Math.round(v * 6) % 2;
      return {
        p: [
          Math.sin(u * TAU) * r,
          0.02 + 0.05 * smooth(0.45, 0.05, r),
          Math.cos(u * TAU) * r * 0.82,
        ],
        color: mix(deep, pale, 0.3 + furrow * 0.55),
      };
    },
    true,
  );
}

/** The painted stones around a bed. */
export function pebbles(): Mesh {
  const m = new Mesh();
  const stones = 15;
  for (let i = 0; i < stones; i++) {
    const color = rgb(pick(['#ffffff', '#ffe0e8', '#e9dcff', '#fff0cf', '#ffd0dc']));
    const foot = mix(color, rgb('#e3c6e2'), 0.35);
    const stone = lathe('0 .74, .58 .62, .93 .3, .96 0', 8).paint((v) =>
      mix(foot, color, smooth(0, 0.4, v.p[1])),
    );
    const a = ((i + between(-0.12, 0.12)) / stones) * TAU;
    const size = between(0.088, 0.108);
    stone.size(size, size, size * 0.85).turn(0, roll() * 360);
    m.add(stone.move(Math.sin(a) * 0.47, 0, Math.cos(a) * 0.4));
  }
  return m;
}

/** A painted shadow on grass: dark under the thing, gone at 1.4 times its size. */
export function shadowOn(
  grass: (x: number, z: number) => V3,
  [x, , z]: V3,
  rx: number,
  rz = rx,
): Mesh {
  return sheet(
    24,
    2,
    (u, v) => {
      const [k, dark] = [
        [0.8, 0.24],
        [1.08, 0.14],
        [1.4, 0],
      ][v * 2];
      const px = x + (0.05 + Math.sin(u * TAU) * k) * rx;
      const pz = z + Math.cos(u * TAU) * k * rz;
      const [r, g, b] = grass(px, pz);
      return {
        p: [px, 0.004, pz],
        color: [r * (1 - dark), g * (1 - dark * 0.75), b * (1 - dark * 0.45)],
      };
    },
    true,
  );
}

/** White boards with pointed heads along x, 0.55 high. */
export function picketFence(w: number): Mesh {
  const m = new Mesh();
  const count = Math.round(w / 0.21);
  const board = corners('-.065 0, .065 0, .065 .47, .04 .53, 0 .55, -.04 .53, -.065 .47');
  for (let i = 0; i < count; i++) {
    m.add(plate(board, 'pearl', '#fff1f3').move(((i + 0.5) / count - 0.5) * w, 0, 0.02));
  }
  for (const y of [0.14, 0.35]) m.add(block(w, 0.05, 0.025, '#ffeef0').move(0, y, -0.015));
  return m;
}

/** One wing of the garden gate, from its hinge at x = 0 to the right. */
export function gateWing(w: number, h: number): Mesh {
  const m = new Mesh();
  for (let i = 0; i < 6; i++) {
    const x = (i + 0.5) / 6;
    const top = h * (0.8 + 0.2 * Math.sin((x * Math.PI) / 2));
    const rod = `0 ${top + 0.05} gold, .022 ${top}, .012 ${top - 0.03} pearl, .012 .05`;
    m.add(lathe(rod, 6).move(x * w, 0, 0));
  }
  for (const y of [0.08, h * 0.42, h * 0.7])
    m.add(block(w, 0.04, 0.03, '#ffe6ec').move(w / 2, y, 0));
  return m.add(slab(heart(0.13), 0.03, '#ff9fbd', '#f07fa5').move(w / 2, h * 0.56, 0.035));
}

/** Flat round stones for a path. */
export function steppingStones(places: V3[]): Mesh {
  const m = new Mesh();
  for (const [x, y, z] of places) {
    const stone = lathe(
      '0 .034 #fff8f2, .6 .034, .9 .031 #fff3f1, .97 .023, 1 .009 #ffe6ec, 1 0',
      28,
      (a) => 1 + 0.06 * Math.sin(a * TAU * 2 + x * 9),
    );
    const r = between(0.17, 0.22);
    m.add(
      stone
        .size(r * 1.2, 1, r * 0.85)
        .turn(0, roll() * 40)
        .move(x, y, z),
    );
  }
  return m;
}

/** Grass and small flowers strewn over a lawn, where `free` allows. */
export function strew(
  count: number,
  area: { x: number; z: V2 },
  free: (x: number, z: number) => boolean,
): Mesh {
  const m = new Mesh();
  const flowers = ['#ffffff', '#ffb3cb', '#fff0a8', '#d9c6ff'].map((c) =>
    daisy(c, '#ffd667', true),
  );
  for (let i = 0; i < count; i++) {
    const [x, z] = [between(-area.x, area.x), lerp(...area.z, roll())];
    if (!free(x, z)) continue;
    const twist = roll() * 360;
    if (i % 3) m.add(tuft().planted([x, 0, z], { size: between(0.12, 0.19), twist }));
    else m.add(pick(flowers).planted([x, 0.05, z], { size: between(0.05, 0.075), twist }));
  }
  return m;
}
