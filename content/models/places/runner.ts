// Where the runner runs: a rainbow road on clouds, its sky, and the flowers to catch.

import { TAU, type V3, lerp, mix, smooth } from '../doll/base/math.ts';
import { Path } from '../scenery/clay/Path.ts';
import { NOON } from '../scenery/build/light.ts';
import { Place } from '../scenery/build/place.ts';
import type { Mesh } from '../scenery/clay/mesh.ts';
import { rgb, sheet } from '../scenery/clay/mesh.ts';
import { corners } from '../scenery/clay/outlines.ts';
import { ball, lathe, plate, tube } from '../scenery/clay/shapes.ts';
import { cloudTile } from '../scenery/words/clouds.ts';
import { DREAM_FLOWERS, dreamFlower } from '../scenery/words/dreamFlowers.ts';
import { garland } from '../scenery/words/flowers.ts';
import { waves } from '../scenery/words/land.ts';
import { BLOSSOM, LILAC, MEADOW, puffs } from '../scenery/words/leaves.ts';
import { BLUE_SKY, cloudBand, skyDome } from '../scenery/words/sky.ts';
import { column } from '../scenery/words/stone.ts';

/**
 * Builds the places of a run: a piece of road repeated along z, a cloud landscape with islands and
 * sky, and one place for each flower id. Tiles, puffs, rails and posts of the road are gathered in
 * one mesh before it is handed over with its offsets, so every repeat is the same. Their spacing
 * fits the length of a piece, which lets the pattern run on across a joint. Road and land share
 * the same EYES.
 */
const EYES: V3[] = [
  [0, 4.6, 1.8],
  [0, 4.6, -3],
  [0, 4.6, 6],
];
/** Length of one piece of road. Each end fits the other. */
const PIECE = 10;

/**
 * One colour for each metre row of a piece. The count must match PIECE, and being even it keeps
 * the checkerboard going: row 9 and the next piece's row 0 differ in parity, so their equal colour
 * still gets two tones.
 */
const RAINBOW = [
  '#ffd3df',
  '#ffe3d6',
  '#fff3cf',
  '#e3f8dc',
  '#d6eeff',
  '#dfe0ff',
  '#ecdcff',
  '#fbdcf4',
  '#ffd9e8',
  '#ffd3df',
];

export async function levelLand(): Promise<Place> {
  const place = new Place('levelLand', {
    seed: 41,
    eyes: EYES,
    weather: { ...NOON, shadow: 0.3, haze: ['#eef1ff', 30, 60] },
  });
  const [white, lilac] = ['#ffffff', '#e4daff'].map(rgb);
  // This base lies 0.03 under the tiles and shows between them as thin lilac lines, because a tile
  // is 0.97 wide on a grid of 1: lane 0 ends at x -1.015 and lane 1 starts at -0.985.
  const road = sheet(4, 10, (u, v) => ({
    p: [(u - 0.5) * 3.96, -0.03, (v - 1) * PIECE],
    color: lilac,
  }));
  RAINBOW.forEach((color, row) => {
    for (let lane = 0; lane < 4; lane++) {
      const tone = mix(rgb(color), white, (row + lane) % 2 ? 0.45 : 0.05);
      road.add(
        sheet(3, 3, (u, v) => ({
          p: [lane - 1.985 + u * 0.97, 0, v * 0.97 - row - 0.985],
          color: tone,
        })),
      );
    }
  });
  for (const s of [-1, 1]) {
    for (let i = 0; i < 9; i++) {
      // r stays between 0.39 and 0.71. Having s inside the sine gives the two sides different
      // sizes.
      const r = 0.55 + 0.16 * Math.sin(i * 2.1 + s);
      const puff = ball([r, r * 0.62, r], (n) => mix(lilac, white, smooth(-0.3, 0.6, n[1])), 10);
      road.add(puff.move(s * (2.45 + 0.12 * Math.cos(i * 3.3)), -0.36, (-(i + 0.5) * PIECE) / 9));
    }
    const rail = new Path([0, 2.5, 5, 7.5, PIECE].map((z): V3 => [s * 2.12, 0.5, -z]));
    road.add(tube(rail, 0.035, { rows: 8, sides: 6, color: 'pearl' }));
    road.add(garland(rail, 0.1, () => [-s * 0.5, 1, 0.6], { leaves: 90, roses: 16, size: 0.16 }));
    const post = column()
      .size(0.9, 0.55, 0.9)
      .add(ball(0.09, '#ffe7a8').glow(1).move(0, 0.64, 0));
    // Posts stand at z -1.25, -3.75, -6.25 and -8.75, so the step of 2.5 also holds from the last
    // one to the first of the next piece.
    for (let i = 0; i < 4; i++) road.add(post.copy().move(s * 2.12, 0, -(i + 0.5) * 2.5));
  }
  // Offsets run from z 6 down to -94. Each piece reaches 10 further back, so the road covers 6 to
  // -104.
  place.named('road', {
    mesh: road,
    copies: Array.from({ length: 11 }, (_, i): V3 => [0, 0, 6 - i * PIECE]),
  });
  return place;
}

/** A sea of clouds with floating islands. It travels with her. */
export async function land_and_sky(): Promise<Place> {
  const place = new Place('land_and_sky', {
    seed: 6,
    eyes: EYES,
    weather: { ...NOON, haze: ['#eef1ff', 12, 40] },
  });
  const wave = waves(12);
  const [top, foot, far] = ['#ffffff', '#cfd3fb', '#ffeaf3'].map(rgb);
  // Height blends foot into top, then distance from the origin blends in far, from 10 outwards and
  // by 0.7 at most. The colour uses y before 4 is taken off, so its limits -0.8 and 0.9 belong to
  // waves around 0.
  const clouds = sheet(44, 50, (u, v) => {
    const [x, z] = [lerp(-35, 35, u), lerp(-60, 8, v)];
    const y = wave(x, z, 7) * 0.8 + wave(z, x, 3) * 0.35;
    return {
      p: [x, y - 4, z],
      color: mix(mix(foot, top, smooth(-0.8, 0.9, y)), far, 0.7 * smooth(10, 45, Math.hypot(x, z))),
    };
  });
  place.painted(clouds);
  for (const [x, y, z, size] of [
    [-5.4, -2.2, -6, 1],
    [5.8, -1.8, -9, 1.2],
    [-7.5, -1, -17, 1.6],
    [8.5, -0.6, -22, 1.9],
    [-5, -2.4, -28, 1.5],
  ]) {
    place.put(island().size(size).move(x, y, z));
  }
  place.named('sky', { mesh: skyDome(BLUE_SKY), surface: 'sky' });
  place.named('clouds', { mesh: cloudBand(), surface: 'clouds', texture: await cloudTile() });
  return place;
}

function island(): Mesh {
  const rock = `0 .12 #c9f2a8, .8 .08 #93dfa4, 1 0 #84d79a, .97 -.08, .97 -.08 #ffe6d4,
    .85 -.3 #f7cfc6, .55 -.62 #e3b7cf, .25 -.85 #c3a6dc, 0 -.95`;
  const m = lathe(rock, 18, (a) => 1 + 0.1 * Math.sin(a * TAU * 3));
  // The tufts stand at x -0.5, 0 and 0.5, and i % 2 shifts just the middle one along z.
  [BLOSSOM, MEADOW, LILAC].forEach((greens, i) =>
    m.add(
      puffs(greens)
        .size(0.75)
        .move((i - 1) * 0.5, 0.05, (i % 2) * 0.3),
    ),
  );
  return m;
}

/** A big soft flower, made to be run through. */
function flower(id: string): Place {
  const place = new Place(id, {
    eyes: [
      [0, 1.6, 1.4],
      [0, 4.6, 3],
      [3, 3, 2],
      [-3, 3, 2],
    ],
  });
  const leaf = plate(corners('0 0, .1 .14, 0 .34, -.1 .14'), '#84d591', '#4aa97c');
  const leaves = Array.from({ length: 5 }, (_, i) => leaf.copy().turn(-68, i * 72 + 20));
  for (const one of leaves) place.treasure(one.move(0, 0.08, 0).size(1.35).turn(14));
  // In their own shade petals would be grey, and colour is the whole game.
  place.painted(dreamFlower(id).size(1.35).turn(14));
  return place;
}

/**
 * The entries are functions, so a flower is built when its entry is called, and anew at each call.
 */
export const flowers = Object.fromEntries(DREAM_FLOWERS.map((id) => [id, async () => flower(id)]));
