// Where fairies live: a cottage and a mushroom.

import { type V3, clamp, mix, rad } from '../../doll/base/math.ts';
import { roll } from '../clay/luck.ts';
import { Mesh, rgb, sheet } from '../clay/mesh.ts';
import { arch, heart, round } from '../clay/outlines.ts';
import { ball, block, lathe, plate, slab } from '../clay/shapes.ts';
import { ROSES, daisy, rose } from './flowers.ts';

/**
 * The front wall and the gable above it share this color, so that the two read as one wall.
 */
const WALL = '#fff3e8';

/** Rows of round tiles on a slope: `w` wide, `long` from the ridge (origin) down and forwards. */
function tiles(w: number, long: number, slope: number, rows: number): Mesh {
  const [pale, deep] = ['#ffa6bd', '#e36f95'].map(rgb);
  const m = new Mesh();
  const count = Math.round((w / long) * rows * 0.9);
  for (let row = 0; row < rows; row++) {
    // The sheet has three lines of points per row, at v = 0, 0.5 and 1, so `v * 2` is a whole
    // number and picks from the lists below. Three columns go to each tile to give its round edge
    // a shape.
    const strip = sheet(count * 3, 2, (u, v) => {
      // Odd rows are shifted by half a tile, so that joints do not run down the roof in one line.
      const scallop = Math.abs(Math.sin((u * count + (row % 2) / 2) * Math.PI)) ** 0.7;
      // A row starts 0.25 above its own place and ends 0.82 to 1.14 rows down, so neighbours
      // overlap. In `p`, `0.035 * v` lifts the lower edge over the next row.
      const down = [-0.25, 0.5, 0.82 + 0.32 * scallop][v * 2];
      const l = ((row + down) / rows) * long;
      return {
        p: [(u - 0.5) * w, -Math.sin(rad(slope)) * l + 0.035 * v, Math.cos(rad(slope)) * l],
        color: mix(pale, deep, [0.75, 0.25, 0.05][v * 2]),
      };
    });
    m.add(strip);
  }
  return m;
}

/** A tiled roof, a round door and flower boxes; 2.4 wide, looks to +z. */
export function cottage(): Mesh {
  // With few points, the shadows of windows and roof would be stains.
  const m = block(2.2, 1.3, 1.6, WALL, 0.11).add(block(2.26, 0.16, 1.66, '#f3cfd3'));
  // The gable is a triangle: no width at v = 0 and height 2.35, the full 2.2 at v = 1, where it
  // meets the wall at 1.3.
  m.add(
    sheet(20, 11, (u, v) => ({ p: [(u - 0.5) * 2.2 * v, 2.35 - 1.05 * v, 0.8], color: rgb(WALL) })),
  );
  for (const s of [-1, 1])
    m.add(
      tiles(2, 1.75, 44, 7)
        .turn(0, s * 90)
        .move(0, 2.5, 0),
    );
  // From the front one sees of the roof only its edge.
  for (const s of [-1, 1]) {
    // The tilt must match the slope of 44 given to `tiles`. The taller pearl board lies 0.05
    // behind the pink one and shows as a rim below it.
    const edge = (h: number, z: number, color: string) =>
      block(1.85, h, 0.1, color)
        .turn(0, 0, s * -44)
        .move(s * 0.62, 1.93 - h, z);
    m.add(edge(0.22, 0.98, '#ff9fb8'), edge(0.3, 0.93, 'pearl'));
  }
  // At the chimney's outer side, x = 0.79, the roof is at 2.5 - 0.79 * tan 44°, about 1.74. A foot
  // at 1.7 is therefore still hidden in the roof.
  m.add(block(0.34, 0.95, 0.34, '#f6c9c6').move(0.62, 1.7, -0.3));
  m.add(block(0.42, 0.1, 0.42, 'pearl').move(0.62, 2.62, -0.3));

  m.add(slab(arch(0.6, 0.87), 0.05, 'pearl').move(0, 0, 0.83));
  m.add(slab(arch(0.48, 0.79), 0.05, '#b69af0', '#9478d2').move(0, 0, 0.86));
  m.add(slab(heart(0.1), 0.02, '#fff1b8', 'gold').glow(0.9).move(0, 0.58, 0.885));
  m.add(ball(0.028, 'gold', 6, 4).move(0.16, 0.36, 0.88));
  m.add(slab(heart(0.2), 0.04, '#fff1b8', 'pearl').move(0, 1.68, 0.84));
  for (const x of [-0.72, 0.72]) m.add(boxWindow().move(x, 0.42, 0.8));
  return m;
}

/** A lit window over a box of flowers. */
function boxWindow(): Mesh {
  const pane = plate(
    [
      [-0.19, 0],
      [0.19, 0],
      [0.19, 0.42],
      [-0.19, 0.42],
    ],
    '#fff3c4',
    '#bfe2ff',
  );
  const m = block(0.5, 0.56, 0.06, 'pearl').move(0, 0.08, 0.01);
  // Only the pane glows, because `glow` is called before it joins the frame.
  m.add(pane.glow(0.9).move(0, 0.15, 0.05));
  m.add(block(0.03, 0.42, 0.02, 'pearl').move(0, 0.15, 0.055));
  m.add(block(0.38, 0.03, 0.02, 'pearl').move(0, 0.34, 0.055));
  m.add(block(0.56, 0.12, 0.14, '#ffb3c6').move(0, 0, 0.08));
  for (let i = 0; i < 5; i++) {
    const flower = daisy(['#ffffff', '#ff9fbd', '#ffe08a'][i % 3]);
    m.add(
      flower.planted([(i - 2) * 0.11, 0.18, 0.12], {
        out: [0, 0.7, 0.7],
        size: 0.075,
        twist: roll() * 360,
      }),
    );
  }
  return m;
}

/** A mushroom with a dotted cap, 1 high. */
export function mushroom(color: string): Mesh {
  const cap = `
    0 1 ${color}, .2 .98, .38 .88, .5 .72, .55 .58,
    .53 .54 #ffe9dc, .4 .55 #ffd9cf, .12 .58 #f3bfc0`;
  const deep = mix(rgb(color), [0.75, 0.3, 0.5], 0.25);
  // Above 0.57 the cap deepens towards its rim: unchanged from 0.9 upwards, and (0.9 - 0.58) *
  // 1.6, about half the deep tone, at 0.58.
  const m = lathe(cap, 18).paint((v) =>
    v.p[1] > 0.57 ? mix(v.color, deep, clamp((0.9 - v.p[1]) * 1.6)) : v.color,
  );
  // The cap's profile ends at radius 0.12, and the stalk runs up into that opening to close it.
  m.add(lathe('.11 .6 #fff6ea, .12 .35, .17 .08 #ffe7d3, .15 0 #f3d6c2'));
  const dot = lathe('0 .016, .05 .01, .065 -.01', 9);
  for (const [a, up] of [
    [0.3, 0.45],
    [1.4, 0.62],
    [2.5, 0.4],
    [3.6, 0.58],
    [4.6, 0.42],
    [5.5, 0.66],
    [0.9, 0.95],
  ]) {
    // `a` goes around the cap and `up` is the angle above the horizon, both in radians. This makes
    // a unit vector, which is then stretched to an egg around height 0.55.
    const out: V3 = [Math.sin(a) * Math.cos(up), Math.sin(up), Math.cos(a) * Math.cos(up)];
    m.add(dot.planted([out[0] * 0.53, 0.55 + out[1] * 0.44, out[2] * 0.53], { out }));
  }
  return m;
}

/** One that is lived in: a door with a heart, round windows, a crooked chimney. 1 high. */
export function mushroomHouse(): Mesh {
  const m = mushroom('#ff9ab4').add(
    lathe('.24 .62 #fff8ee, .26 .4, .31 .1 #ffeedd, .33 0 #f3dccb', 24),
  );
  m.add(slab(arch(0.2, 0.3), 0.05, '#ffe2ea').move(0, 0, 0.325));
  m.add(slab(arch(0.16, 0.28), 0.05, '#a98be8', '#8a6fd0').move(0, 0, 0.345));
  m.add(plate(heart(0.035), '#fff1b0').glow(1).move(0, 0.2, 0.349));
  for (const s of [-1, 1]) {
    const window = slab(round(14, 0.06), 0.04, '#ffe2ea').move(0, 0, -0.004);
    window.add(plate(round(12, 0.046), '#fffbe0', '#ffdf8f').glow(1));
    // Moving before turning swings each window around the middle of the house. The other order
    // would only twist it on the spot.
    m.add(window.move(0, 0.36, 0.294).turn(0, s * 40));
  }
  m.add(
    block(0.09, 0.26, 0.09, '#f3c6c6')
      .add(block(0.12, 0.035, 0.12, 'pearl').move(0, 0.25, 0))
      .turn(0, 0, -6)
      .move(0.27, 0.82, -0.05),
  );
  // The gap between -0.14 and 0.14 keeps the door free. Flowers farther out stand farther back, to
  // follow the round foot.
  for (const [i, x] of [-0.36, -0.28, -0.2, -0.14, 0.14, 0.2, 0.28, 0.36].entries()) {
    const flower = i % 2 ? daisy('#ffffff') : rose(ROSES[i % 4]);
    m.add(flower.planted([x, 0.05, 0.37 - Math.abs(x) * 0.3], { out: [0, 0.8, 0.6], size: 0.035 }));
  }
  return m;
}
