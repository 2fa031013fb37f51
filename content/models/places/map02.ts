// The garden: eight beds seen from above, a path to the cottage, and the gate in front.

import sharp from 'sharp';
import { grass } from '../../art/ground.ts';
import { png } from '../../art/kit/render.ts';
import { type V3, clamp, lerp, mix, smooth } from '../doll/base/math.ts';
import { Place } from '../scenery/build/place.ts';
import { between, roll } from '../scenery/clay/luck.ts';
import { rgb, sheet } from '../scenery/clay/mesh.ts';
import { block } from '../scenery/clay/shapes.ts';
import { cloudTile } from '../scenery/words/clouds.ts';
import { bird, butterfly, rabbit, wateringCan } from '../scenery/words/creatures.ts';
import { ROSES, bud, daisy } from '../scenery/words/flowers.ts';
import {
  earth,
  gateWing,
  pebbles,
  picketFence,
  shadowOn,
  steppingStones,
  strew,
} from '../scenery/words/garden.ts';
import { castle } from '../scenery/words/castle.ts';
import { cottage } from '../scenery/words/houses.ts';
import { land, ridges, waves } from '../scenery/words/land.ts';
import { BLOSSOM, JADE, MEADOW, bush, puffs, tree } from '../scenery/words/leaves.ts';
import { lantern } from '../scenery/words/lights.ts';
import { cloudBand, skyDome } from '../scenery/words/sky.ts';
import { column } from '../scenery/words/stone.ts';

/** From the front left to the back right. Far beds are larger, so that all look alike. */
const BEDS = [2.7, 1.1, -0.75, -3].flatMap((z, row) =>
  [-1, 1].map((s) => ({
    x: s * (0.9 + row * 0.15),
    z,
    size: 0.98 + row * 0.1,
    bubble: s * [1.17, 1.5, 1.93, 2.38][row],
  })),
);
const STONES = Array.from({ length: 17 }, (_, i): V3 => [
  Math.sin(i * 0.9) * 0.09,
  0,
  4 - i * 0.58,
]);
/** Where the gate stands. The camera looks over it. */
const GATE = 4.6;
/** The garden lies on a hill, so that from high above one still sees the sky behind it. */
const HIGH_SKY: [number, string][] = [
  [60, '#74b4fa'],
  [20, '#84c0fc'],
  [8, '#a3d5ff'],
  [0, '#c3e6ff'],
  [-5, '#e0f0ff'],
  [-8, '#ffeaf1'],
  [-12, '#fff3ea'],
  [-60, '#e6e2fb'],
];
const hills = (x: number, z: number) =>
  smooth(3.6, 9, Math.abs(x)) * 0.9 - smooth(-8.2, -13, z) * 6 - 0.02;

/** The camera stands high, and the player may push it around. */
const EYES = [-2, 0, 2].flatMap((x): V3[] => [
  [x, 3.5, 5.9],
  [x, 3.5, 2],
]);

export async function map02(): Promise<Place> {
  const place = new Place('map02', {
    seed: 5,
    eyes: [[0, 3.5, 5.9], ...EYES, [0, 3.5, 7.9], [0, 1, 7.5]],
  });
  await beds(place);
  back(place);
  gate(place);
  company(place);

  BEDS.forEach(({ x, z }, i) => {
    place.mark(`rPos${i + 1}`, [x * 0.55, 0.75 + (i % 3) * 0.12, z - 0.35]);
    place.mark(`rOutPos${i + 1}`, [i % 2 ? 5.5 : -5.5, 2.2, 1 - i]);
  });
  // The game turns the whole sky.
  const sky = { name: 'sky', mesh: skyDome(HIGH_SKY), surface: 'sky' } as const;
  const clouds = {
    name: 'clouds',
    mesh: cloudBand([23, -9]),
    surface: 'clouds',
    texture: await cloudTile(),
  } as const;
  place.named('tiankong', { children: [sky, clouds] });
  return place;
}

/** The lawn, and on it the beds and the path. */
async function beds(place: Place) {
  const wave = waves(8);
  const [shady, sunny] = ['#93dfa4', '#cff2ae'].map(rgb);
  const meadow = (x: number, z: number) => mix(shady, sunny, clamp(0.45 + wave(x, z, 2.6) * 0.5));
  place.ground(land({ x: 16, z: [10, -16], height: hills, color: meadow }));

  // Its green is in its pictures, so that white flowers are white.
  const tint = (x: number, z: number) => meadow(x, z).map((part, i) => part / sunny[i]) as V3;
  const lawn = sheet(24, 56, (u, v) => {
    const [x, z] = [lerp(-3.7, 3.7, u), lerp(-8, 9.5, v)];
    return { p: [x, 0, z], color: tint(x, z) };
  });
  const texture = await sharp(await png(grass))
    .webp({ quality: 80 })
    .toBuffer();
  place.named('noalpha', { mesh: lawn, material: 'map02_4', texture, ground: true, open: true });

  BEDS.forEach(({ x, z, size, bubble }, i) => {
    place.treasure(earth().size(size).move(x, 0, z));
    place.put(pebbles().size(size).move(x, 0, z));
    lawn.add(shadowOn(tint, [x, 0, z], 0.55 * size, 0.48 * size));
    place.mark(`soil${i + 1}`, [x, 0.07, z]);

    // The sign of its level stands at the front corner, beside the path.
    place.mark(`pz${i + 1}`, [x - Math.sign(x) * 0.5 * size, 0, z + 0.3 * size]);
    // At its outer edge a bubble hides neither flowers nor signs.
    place.mark(`qp${i + 1}`, [bubble, 0.12, z + 0.2]);
  });
  place.ground(steppingStones(STONES));
  for (const stone of STONES) lawn.add(shadowOn(tint, stone, 0.23, 0.17));
  // The pictures lie on it as on a map of 18 metres.
  for (const { p, uv } of lawn.verts) [uv[0], uv[1]] = [0.5 + p[0] / 18, (p[2] + 8) / 18];
  const free = (x: number, z: number) =>
    Math.abs(x) > 0.3 && BEDS.every((bed) => Math.hypot(x - bed.x, (z - bed.z) * 1.15) > 0.7);
  place.treasure(strew(70, { x: 3.1, z: [3.9, -6] }, free));
}

/** Cottage, tree, hedges and fences, and the woods behind them. */
function back(place: Place) {
  place.treasure(cottage().size(1.05).turn(0, 14).move(-2.15, 0, -7.2));
  place.put(tree(BLOSSOM, { leaves: 640 }).size(3.3).move(2.95, 0, -6.4));
  for (const x of [-0.42, 0.42]) {
    place.put(column().size(1, 0.7, 1).move(x, 0, -4.6));
    place.treasure(lantern().size(1.2).move(x, 0.86, -4.6));
    place.lamp([x, 0.86, -4.6], 2.4);
  }

  const flowers = [...ROSES.slice(0, 4).map(bud), daisy('#ffffff')];
  const hedges = [MEADOW, JADE].map((greens) =>
    bush({ greens, flowers, bloom: [11, 0.16], leaves: 54, leafSize: 0.2 }),
  );
  const row = [
    [0.35, -6.9],
    [1.2, -7.4],
    [-3.4, -6.2],
    [3.5, -5.8],
  ];
  for (let i = 0; i < 6; i++) row.push([-3.85, 2.6 - i * 1.6], [3.85, 2.4 - i * 1.6]);
  row.forEach(([x, z], i) => {
    place.put(
      hedges[i % 2].planted([x, 0, z], { size: between(0.75, 1.05), twist: between(-25, 25) }),
    );
  });
  for (const s of [-1, 1])
    place.put(
      picketFence(9.6)
        .turn(0, 90)
        .move(s * 3.25, 0, -0.8),
    );

  const woods = [MEADOW, JADE, MEADOW, BLOSSOM].map(puffs);
  for (let i = 0; i < 26; i++) {
    const a = lerp(0.45, 1.75, (i >> 1) / 12) * (i % 2 ? 1 : -1);
    const [x, z] = [Math.sin(a) * between(6.2, 7.7), -2 - Math.cos(a) * between(7, 8)];
    const size = between(1.7, 2.9);
    place.put(
      woods[i % 4]
        .copy()
        .size(size)
        .move(x, hills(x, z) - 0.1, z),
    );
  }
  place.painted(ridges(40, 0.5).move(0, -5, 0));
  place.put(castle().size(0.6).move(0.5, -5.4, -30));
  place.put(picketFence(3.4).move(0.55, 0, -8));
}

function gate(place: Place) {
  for (const s of [-1, 1]) {
    place.put(picketFence(2.6).move(s * 1.95, 0, GATE - 0.1));
    place.put(block(0.15, 0.95, 0.15, 'pearl').move(s * 0.6, 0, GATE));
    place.put(block(0.2, 0.04, 0.2, 'gold').move(s * 0.6, 0.95, GATE));
    place.treasure(lantern().move(s * 0.6, 1.13, GATE));
    place.lamp([s * 0.6, 1.13, GATE], 1.8);

    const hinge: V3 = [s * 0.51, 0, GATE];
    const wing = gateWing(0.5, 0.62)
      .size(-s, 1, 1)
      .move(...hinge);
    place.named(s < 0 ? 'men_l' : 'men_r', { mesh: wing, at: hinge, zUp: true });
  }
}

function company(place: Place) {
  place.treasure(rabbit('#ffffff', '#b69af0').size(1.5).turn(0, -28).move(0.36, 0, -3.75));
  place.treasure(rabbit('#ffe2cf', '#7fcbb0').size(1.25).turn(0, 40).move(-2.35, 0, 0.2));
  place.treasure(wateringCan().size(1.25).turn(0, 150).move(0.34, 0, 0.15));
  place.treasure(bird('#ffd37a').size(1.6).turn(0, 20).move(-0.42, 0.98, -4.6));
  for (const [x, y, z, color] of [
    [0.5, 0.5, 1.9, '#ff9fc6'],
    [-0.35, 0.6, -1.9, '#8fb8ff'],
    [1.9, 0.7, -0.2, '#ffc46b'],
  ] as const) {
    place.treasure(
      butterfly(color)
        .size(0.17)
        .turn(-50, roll() * 80 - 40)
        .move(x, y, z),
    );
  }
}
