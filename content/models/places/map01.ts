// The home terrace: a rose arch, a balustrade, and below it the garden and the fairy castle.

import { type V2, type V3, clamp, lerp, mix, smooth } from '../doll/base/math.ts';
import { Place } from '../scenery/build/place.ts';
import { between, roll } from '../scenery/clay/luck.ts';
import { Mesh, rgb, sheet } from '../scenery/clay/mesh.ts';
import { round } from '../scenery/clay/outlines.ts';
import { lathe, plate, tube } from '../scenery/clay/shapes.ts';
import { castle } from '../scenery/words/castle.ts';
import { cloudTile } from '../scenery/words/clouds.ts';
import { bird, butterfly, rabbit } from '../scenery/words/creatures.ts';
import { ROSES, bud, daisy, garland, rose } from '../scenery/words/flowers.ts';
import { band, land, ridges, waves } from '../scenery/words/land.ts';
import {
  BLOSSOM,
  JADE,
  LILAC,
  MEADOW,
  bush,
  farTree,
  puffs,
  tree,
} from '../scenery/words/leaves.ts';
import { lantern } from '../scenery/words/lights.ts';
import { BLUE_SKY, cloudBand, halo, ray, skyDome, sparkle } from '../scenery/words/sky.ts';
import { archPath, away, balustrade, curb, dais, disc, paving } from '../scenery/words/stone.ts';

/** Rows of them, from near to far. */
const TULIPS = ['#ff9fbd', '#ffe08f', '#c9b0f5', '#ffffff', '#ff8fa8', '#ffc7a0', '#e3b6f2'];
/** So many of each row are seen one by one. */
const HEADS = 24;

interface Row {
  way: (t: number) => V2;
  height: (x: number, z: number) => number;
  color: string;
}

export async function map01(): Promise<Place> {
  const place = new Place('map01', { seed: 11 });
  terrace(place);
  lights(place);
  company(place);
  foreground(place);
  garden(place);
  night(place);

  // Low things in front, tall ones behind the arch of roses, and what rains above.
  const stands: [at: V3, size: number][] = [
    [[-0.95, 0, -0.1], 1],
    [[0, 0, -0.7], 1],
    [[0.95, 0, -0.1], 1],
    [[-0.82, 0, -1.5], 2.4],
    [[0.82, 0, -1.5], 2.4],
    [[0, 0, -1.9], 4],
    [[0, 1.9, -1.1], 1],
  ];
  stands.forEach(([at, size], i) => place.mark(`point${i + 1}`, at, size));

  place.named('sky', { mesh: skyDome(BLUE_SKY), surface: 'sky' });
  const texture = await cloudTile();
  place.named('clouds', { mesh: cloudBand(), surface: 'clouds', material: 'map01_7', texture });
  place.shimmer('day', ray([-2.2, 3.4, -1.6], [-0.2, 0, -1.5], 0.9, '#fff6d8', 0.3));
  place.shimmer('day', ray([-1.5, 3.5, -1.9], [0.7, 0, -1.8], 0.6, '#fff6d8', 0.22));
  return place;
}

/** Her step, the floor around it, the balustrade at its edge and the rose arch. */
function terrace(place: Place) {
  const step = dais({ stone: '#fff6f1', petals: ['#ffc2d2', '#ffe6ea'], ring: '#f7cf97' });
  const stones = paving(0.84, 2.2, 5, ['#fff1ec', '#ffe6e6', '#f8e4f2', '#ffeedd']);
  const joints = disc(0, 2.2, '#efd3dd', 8);
  place.ground(step.size(0.82), stones.move(0, -0.05, 0), joints.move(0, -0.056, 0));
  place.treasure(balustrade(curb(2.05, -100, 100, -0.05), 0.46, 5));

  const arch = archPath(0.86, 1.25, 0.82, -1.2);
  for (const z of [-0.07, 0.07]) {
    place.put(tube(arch, 0.016, { rows: 40, color: 'pearl' }).move(0, 0, z));
  }
  place.put(garland(arch, 0.13, away([0, 1.1, 0]), { leaves: 640, roses: 80, size: 0.088 }));

  const flowers = ROSES.slice(0, 4).map((petals) => rose(petals));
  for (const x of [-1.12, 1.12]) {
    const foot = bush({ flowers, bloom: [16, 0.15], leaves: 130, fine: true });
    place.put(foot.size(0.5).move(x, -0.05, -1));
  }
}

/** Lanterns hang in the arch, stand on the posts behind her and glow among the roses. */
function lights(place: Place) {
  const hanging: V3[] = [
    [-0.58, 1.6, -1.18],
    [0.58, 1.6, -1.18],
  ];
  const standing: V3[] = [
    [-0.7, 0.6, -1.93],
    [0.7, 0.6, -1.93],
    [0.76, 0.09, -0.62],
    [-0.6, 0.09, -1],
  ];
  for (const at of [...hanging, ...standing]) {
    place.treasure(lantern(hanging.includes(at)).move(...at));
    place.lamp(at, 1.9);
    place.shimmer('night', halo([at[0], at[1], at[2] + 0.1], 0.42, '#ffd993', 0.75));
  }
}

function company(place: Place) {
  place.treasure(rabbit().size(0.8).turn(0, 32).move(-0.78, -0.05, -0.55));
  place.treasure(bird().turn(0, -40).move(0.36, 0.41, -2));
  for (const [x, y, z, turn, color] of [
    [-0.5, 1, -0.9, 30, '#ff9fc6'],
    [0.74, 1.12, -0.85, -35, '#8fb8ff'],
    [-0.62, 0.42, 0.35, 10, '#ffc46b'],
  ] as const) {
    place.treasure(butterfly(color).size(0.1).turn(-30, turn, 12).move(x, y, z));
  }
}

/** Flowers in the corners; the game hides them when something else stands there. */
function foreground(place: Place) {
  const flowers = [
    rose(ROSES[0], true),
    rose(ROSES[3], true),
    daisy('#ffffff', '#ffd667', true),
    daisy('#ffe08a', '#f7a65c', true),
  ];
  const corners = [
    [-0.66, 0.95, 0.34],
    [0.68, 0.9, 0.34],
    [-0.98, 0.3, 0.4],
    [1, 0.25, 0.4],
    [0.5, 1.42, 0.2],
  ];
  corners.forEach(([x, z, size], i) => {
    const at: V3 = [x, -0.05, z];
    const greens = i % 2 ? JADE : MEADOW;
    const mesh = bush({ greens, flowers, bloom: [13, 0.17], leaves: 90, fine: true });
    const flower = {
      name: `hua_h${i + 1}`,
      mesh: mesh.size(size).move(...at),
      at,
      zUp: true,
      fleeting: true,
    };
    place.named(`qianjing_${i + 1}`, { children: [flower] });
  });
}

/** What lies beyond: meadows, a path, trees, the castle on its hill, mountains in the haze. */
function garden(place: Place) {
  const wave = waves(4);
  const height = (x: number, z: number) => {
    const hill = 2.3 * Math.exp(-(((x - 0.5) / 6.5) ** 2) - ((z + 29) / 6.5) ** 2);
    const rolling = wave(x, z, 9) * lerp(0.08, 0.6, smooth(4, 22, -z));
    return -0.9 - 0.5 * smooth(2, 9, -z) + rolling + hill;
  };
  const on = (x: number, z: number): V3 => [x, height(x, z), z];
  const [grass, sun] = ['#93dfa4', '#dcf6b0'].map(rgb);
  const meadow = (x: number, z: number) => mix(grass, sun, clamp(0.5 + wave(x + 9, z, 4) * 0.6));
  place.ground(land({ x: 26, z: [-1.9, -40], cols: 44, rows: 48, height, color: meadow }));

  // A path winds up to the castle, between slim cypresses.
  const road = (far: number) =>
    0.55 + Math.sin(far * 0.36 + 0.6) * 1.5 * smooth(3, 9, far) * smooth(30, 20, far);
  const [pale, edge] = ['#fff6e8', '#f6dcc4'].map(rgb);
  place.ground(
    band({
      way: (t) => [road(3 + t * 25.5), -3 - t * 25.5],
      width: (t) => lerp(0.7, 1.1, t),
      height,
      color: (side) => mix(pale, edge, Math.abs(side)),
      rows: 48,
    }),
  );
  const cypress = lathe('0 1 #8fd9a8, .07 .82, .13 .5 #6cc394, .12 .2, .05 .06 #4f9f86, .03 0', 7);
  for (let far = 16; far < 26; far += 1.6) {
    for (const s of [-1, 1]) {
      place.put(cypress.planted(on(road(far) + s * 0.95, -far), { size: between(1.1, 1.4) }));
    }
  }
  place.put(
    castle()
      .size(0.66)
      .move(...on(0.6, -29)),
  );

  for (const [x, z, size, thing] of [
    [-2.35, -4.9, 2.3, tree(BLOSSOM)],
    [2.75, -5.8, 2.3, tree(MEADOW)],
    [-2.6, -12.5, 2.7, farTree(LILAC)],
    [-3.6, -8.5, 2.8, farTree(MEADOW)],
    [4.1, -9.5, 3, farTree(BLOSSOM)],
    [5.6, -14, 3.4, farTree(JADE)],
    [-5.2, -15, 3.2, farTree(BLOSSOM)],
  ] as const) {
    place.put(thing.planted(on(x, z), { size, twist: between(-40, 40) }));
  }
  const woods = [MEADOW, BLOSSOM, JADE].map(puffs);
  for (let i = 0; i < 30; i++) {
    const z = -between(14, 27);
    // Not on the tulips.
    const x = i % 2 ? -between(5.5, 10) : road(-z) + between(5.5, 9);
    place.put(
      woods[i % 3]
        .copy()
        .size(between(1, 2.1))
        .move(...on(x, z)),
    );
  }
  const hedge = bush({ flowers: ROSES.map(bud), bloom: [12, 0.16], leaves: 80 });
  for (const [x, z, size] of [
    [-1.5, -2.9, 0.9],
    [1.75, -2.9, 0.85],
    [-0.62, -3.2, 0.62],
    [-1.2, -4, 0.7],
    [2.4, -3.4, 1],
  ]) {
    place.put(hedge.planted(on(x, z), { size, twist: roll() * 60 }));
  }
  place.painted(ridges());

  TULIPS.forEach((color, i) => {
    const far = 12.5 + i * 1.5;
    for (const s of [-1, 1]) {
      const way = (t: number): V2 => [road(far) + s * (1.5 + t * 3.6), -far - t * 0.5];
      tulips(place, { way, height, color });
    }
  });
}

/** A row of tulips in the distance: a glow of their colour in the grass, and heads that stand out of it. */
function tulips(place: Place, { way, height, color }: Row) {
  const [petals, white, grass] = [color, '#ffffff', '#a8e5a8'].map(rgb);
  const width = (t: number) => 0.95 * Math.sqrt(Math.sin(Math.PI * t));
  const glow = (side: number) => mix(petals, grass, 0.45 + 0.55 * side ** 2);
  place.ground(band({ way, width, height, color: glow, rows: 7 }));
  for (let i = 0; i < HEADS; i++) {
    const t = (i + roll()) / HEADS;
    const [x, z] = way(t);
    const away = z + (roll() - 0.5) * width(t) * 1.3;
    const [size, shade] = [between(0.12, 0.21), mix(petals, white, roll() * 0.55)];
    // A square on its corner: so small, it is round.
    const head = sheet(1, 1, (u, v) => ({
      p: [(u - v) * size * 0.45, (2 - u - v) * size * 0.55, 0],
      color: mix(shade, petals, v),
    }));
    place.put(head.move(x, height(x, away) + 0.1, away));
  }
}

/** Moon, stars and fireflies. */
function night(place: Place) {
  for (let i = 0; i < 60; i++) {
    const color = ['#fff3c9', '#ffd9ee', '#cfe0ff'][i % 3];
    place.shimmer(
      'night',
      sparkle(between(-34, 34), 3 + roll() ** 0.7 * 34, 0.1 + roll() ** 4 * 0.32, color),
    );
  }
  const moon = plate(round(28, 1.5), '#fffbe8', '#ffeebe').glow(1);
  const shine = halo([0, 0, -0.5], 7, '#ffeec2', 0.5);
  place.shimmer('night', new Mesh().add(shine, moon).move(0, 0, -49).turn(10.6, 4));
  for (let i = 0; i < 26; i++) {
    const at: V3 = [between(-1.5, 1.5), between(0.1, 1.3), -between(0.6, 3.2)];
    place.shimmer('night', halo(at, between(0.02, 0.045), '#fff1a8', 0.95));
  }
}
