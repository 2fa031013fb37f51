// The place of stories and games: a clearing, a brook with a bridge, and a mushroom house.

import { type V3, clamp, lerp, mix, smooth } from '../doll/base/math.ts';
import { Path } from '../scenery/clay/Path.ts';
import { WOODS } from '../scenery/build/light.ts';
import { Place } from '../scenery/build/place.ts';
import { between, roll } from '../scenery/clay/luck.ts';
import { rgb, sheet } from '../scenery/clay/mesh.ts';
import { bird, butterfly, rabbit } from '../scenery/words/creatures.ts';
import { daisy, garland } from '../scenery/words/flowers.ts';
import { bridge, trunk } from '../scenery/words/forest.ts';
import { mushroom, mushroomHouse } from '../scenery/words/houses.ts';
import { band, land, waves } from '../scenery/words/land.ts';
import {
  BLOSSOM,
  type Greens,
  JADE,
  LILAC,
  MEADOW,
  foliage,
  puffs,
  tuft,
} from '../scenery/words/leaves.ts';
import { BELL, bellFlower, lantern } from '../scenery/words/lights.ts';
import { halo, ray, skyDome } from '../scenery/words/sky.ts';

/**
 * Builds a woodland clearing on uneven ground. The line of the brook shapes height, height shapes
 * the lawn and its colours, and on uses it to set rabbit, trunks, mushrooms, house and flowers on
 * the surface. A change to brook or height therefore moves the land and what stands on it
 * together, whereas things in the air, such as crowns, vine and butterflies, have fixed heights.
 * map_hudong creates the Place and each helper adds its part to it.
 */
const CANOPY: Greens = ['#4fb08a', '#86d79a', '#d9f6a9'];
const MIST: [number, string][] = [
  [60, '#9fdcff'],
  [30, '#c9eeff'],
  [12, '#f4fbe6'],
  [4, '#fffce4'],
  [-20, '#e9f8dc'],
];
const EYES: V3[] = [
  [0, 0.9, 2.6],
  [-0.6, 1, 2.4],
  [0.6, 1, 2.4],
  [0, 1.7, 3.8],
  [0, 1, 1.6],
];

/**
 * Used twice: for the bumps of the ground and for the light and dark patches of the grass.
 */
const wave = waves(3);
/** The brook's z. It comes from the back left and leaves between the trees on the right. */
const brook = (x: number) => -1.75 + 0.2 * Math.sin(x * 1.5 + 0.6) - 0.12 * x;
/**
 * The middle is flat at 0, since the bumps fade in only between 0.9 and 2 units away; beyond 3.2
 * the ground climbs by up to 0.9. The brook cuts 0.17 deep within 0.16 of its line and runs out at
 * 0.5. The first two limits of that smooth are reversed, so that it falls with distance.
 */
const height = (x: number, z: number) => {
  const far = Math.hypot(x, z);
  const bed = 0.17 * smooth(0.5, 0.16, Math.abs(z - brook(x)));
  return smooth(3.2, 8, far) * 0.9 + wave(x, z, 3) * 0.05 * smooth(0.9, 2, far) - bed;
};
/**
 * Gives a point on the ground, so that things placed through it neither float nor sink when the
 * land changes.
 */
const on = (x: number, z: number): V3 => [x, height(x, z), z];

export async function map_hudong(): Promise<Place> {
  const place = new Place('map_hudong', { seed: 13, weather: WOODS, eyes: EYES });
  clearing(place);
  house(place);
  trees(place);
  mushrooms(place);
  flowers(place);

  place.treasure(
    rabbit('#ffffff', '#ffb347')
      .size(0.9)
      .turn(0, -30)
      .move(...on(0.78, -0.42)),
  );
  for (const [x, y, z, color] of [
    [-0.6, 1.15, -0.7, '#ff9fc6'],
    [0.65, 1.35, -1, '#9fb8ff'],
    [0.2, 0.5, -1.5, '#ffc46b'],
  ] as const) {
    place.treasure(
      butterfly(color)
        .size(0.1)
        .turn(-30, roll() * 80 - 40)
        .move(x, y, z),
    );
  }

  place.named('sky', { mesh: skyDome(MIST, [0, 12], 16), surface: 'sky' });
  place.shimmer('day', ray([-1.5, 3.6, -2.4], [0.15, 0, -1.4], 0.8, '#fffbd6', 0.42));
  place.shimmer('day', ray([-0.6, 3.7, -3.2], [1.3, 0, -2.4], 0.6, '#fffbd6', 0.36));
  place.shimmer('day', ray([-2.3, 3.4, -3.4], [-0.9, 0, -2.8], 0.5, '#fffbd6', 0.3));
  for (let i = 0; i < 30; i++) {
    // The minus keeps the specks of light behind the middle, between z -0.4 and -2.8.
    const at: V3 = [between(-1.7, 1.7), between(0.15, 2), -between(0.4, 2.8)];
    place.shimmer('veil', halo(at, between(0.012, 0.032), '#fffbc4', 0.9));
  }
  return place;
}

/** Grass with a sandy middle, where everybody stands, and the brook behind it. */
function clearing(place: Place) {
  const [grass, sun, sand] = ['#90e09d', '#e0f7a8', '#fff0cf'].map(rgb);
  const color = (x: number, z: number) => {
    // Sand is strongest within 0.72 of the middle and gone at 1.05; the factor 1.15 makes the
    // patch a little shorter in depth than in width.
    const trodden = 0.85 * smooth(1.05, 0.72, Math.hypot(x, z * 1.15));
    const shore = 0.7 * smooth(-0.05, -0.12, height(x, z));
    // Adding the two shares works because the brook's banks lie outside the trodden patch, so the
    // sum does not pass 0.85. The shift by 3 keeps the colour patches from matching the bumps.
    return mix(mix(grass, sun, clamp(0.5 + wave(x + 3, z, 1.6) * 0.5)), sand, trodden + shore);
  };
  place.ground(land({ x: 9, z: [3.5, -10], cols: 80, rows: 90, height, color }));

  const [clear, shallow] = ['#7fd3f2', '#bdf0f5'].map(rgb);
  // The water is a level strip at -0.07 that bends with the brook. It is 0.9 wide, and at its
  // edges the bed is only about 0.01 deep, so the bank covers them and the visible shore comes
  // from the ground.
  const water = sheet(70, 6, (u, v) => {
    const x = lerp(-6, 6, u);
    // Two crossing waves are multiplied, and only where both are strong does the product pass 0.55
    // and turn the water white.
    const foam = smooth(0.55, 0.95, Math.sin(x * 6 + v * 9) * Math.sin(x * 2.3 - v * 4));
    return {
      p: [x, -0.07, brook(x) + (v - 0.5) * 0.9],
      color: mix(mix(clear, shallow, Math.abs(v - 0.5) * 2), [1, 1, 1], foam * 0.85),
    };
  });
  place.painted(water);
}

function house(place: Place) {
  const door = on(0.98, -4);
  place.put(
    mushroomHouse()
      .size(1.5)
      .turn(0, -10)
      .move(...door),
  );
  place.lamp([door[0] - 0.1, 0.7, door[2] + 0.9], 1.8);
  // The way begins beyond the bridge and ends in front of the house; it takes the same height
  // function as the lawn, so it follows the slope.
  const way = (t: number): [number, number] => [lerp(0.55, 0.92, t), lerp(-2.2, -3.3, t)];
  place.ground(band({ way, width: () => 0.42, height, color: () => rgb('#fff0cf'), rows: 10 }));
  // The bridge asks brook for its depth and so stays over the water if the line is changed.
  place.put(bridge().move(0.45, -0.02, brook(0.45)));
}

/** Old trees stand at both sides; their crowns close the picture above. */
function trees(place: Place) {
  for (const [x, z, r, lean] of [
    [-1.62, -1.5, 0.27, -0.2],
    [1.95, -2.2, 0.3, 0.28],
    [-2.6, -3.9, 0.3, 0.1],
    [3, -4.6, 0.32, -0.2],
    [-0.9, -6.2, 0.24, 0.1],
  ]) {
    place.put(trunk(r, lean).planted(on(x, z), { twist: roll() * 60 }));
  }
  const crowns = [CANOPY, MEADOW].map((greens) =>
    foliage([0.95, 0.6, 0.8], greens, { leaves: 300, leafSize: 0.15, fine: true }),
  );
  // The last number picks the crown: 0 for CANOPY, 1 for MEADOW.
  for (const [x, y, z, size, kind] of [
    [-1.55, 2.55, -1.6, 0.85, 0],
    [-0.85, 3.05, -2.2, 0.85, 1],
    [1.85, 2.7, -2.3, 0.95, 1],
    [1.05, 3.2, -2.7, 0.9, 0],
    [0.1, 3.55, -3.2, 1, 0],
  ]) {
    place.put(crowns[kind].planted([x, y, z], { size, twist: roll() * 360 }));
  }

  const far = [CANOPY, JADE, MEADOW, BLOSSOM, LILAC].map(puffs);
  place.put(far[2].copy().size(2.2).move(-2.8, 2.2, -4.2));
  place.put(far[3].copy().size(2.4).move(3, 2.3, -4.9));
  place.put(far[4].copy().size(2).move(-1, 2.5, -6.4));
  // Dividing by 23 puts the first and last of the 24 exactly at the ends of the arc, 1.35 radians
  // to either side of straight back. Only the first four kinds take part; lilac appears just once,
  // above.
  for (let i = 0; i < 24; i++) {
    const [a, r] = [lerp(-1.35, 1.35, i / 23), between(5, 7.6)];
    place.put(
      far[i % 4]
        .copy()
        .size(between(1.3, 2.7))
        .move(...on(Math.sin(a) * r, -Math.cos(a) * r)),
    );
  }

  const vine = new Path([
    [-1.8, 2.35, -1.45],
    [-0.85, 1.95, -1.4],
    [0.1, 2.2, -1.6],
    [1.05, 1.98, -1.7],
    [1.9, 2.4, -2],
  ]);
  place.put(garland(vine, 0.06, () => [0, -0.2, 1], { leaves: 120, roses: 16 }));
  // Lantern, lamp and halo hang 0.27 below a point read from the vine, so they follow its curve.
  for (const t of [0.22, 0.74]) {
    const [x, y, z] = vine.at(t);
    place.treasure(
      lantern(true)
        .size(0.9)
        .move(x, y - 0.27, z),
    );
    place.lamp([x, y - 0.27, z], 1.5);
    place.shimmer('veil', halo([x, y - 0.27, z + 0.1], 0.22, '#fff0b0', 0.4));
  }
}

/** To sit on, and for a bird. */
function mushrooms(place: Place) {
  const caps = ['#ff8fa8', '#b79cf2', '#ffb978', '#ff9fc6'];
  const spots = [
    [-0.98, -0.72, 0.4],
    [-0.74, -1, 0.24],
    [1.06, -0.8, 0.46],
    [1.32, -0.42, 0.26],
    [-1.25, -0.25, 0.2],
    [0.92, 0.42, 0.14],
    [-0.86, 0.5, 0.12],
  ];
  spots.forEach(([x, z, size], i) => {
    const tilt = between(-7, 7);
    place.treasure(
      mushroom(caps[i % 4])
        .size(size)
        .turn(0, roll() * 360, tilt)
        .move(...on(x, z)),
    );
  });
  // The bird sits on the first mushroom in the list, so the two must be moved together.
  place.treasure(bird('#8fd0ff').turn(0, 30).move(-0.97, 0.37, -0.7));
}

/** Flowers stand in heaps, not everywhere; bells of light grow beside the brook. */
function flowers(place: Place) {
  // A negative size mirrors the flower sideways. Width takes the sign, the other axes its absolute
  // value, so -0.7 still stands upright.
  for (const [x, z, size] of [
    [-0.45, -1.25, 0.62],
    [1.5, -1.35, -0.7],
    [-1.45, -1.15, 0.8],
  ]) {
    const flower = bellFlower().size(size, Math.abs(size), Math.abs(size));
    // The sideways offset keeps the sign, so the light moves over with the mirrored bell.
    const at: V3 = [x + BELL[0] * size, height(x, z) + BELL[1] * Math.abs(size), z + 0.06];
    place.treasure(flower.move(...on(x, z)));
    place.lamp(at, 0.9);
    place.shimmer('veil', halo([at[0], at[1] - 0.03, at[2] + 0.06], 0.16, '#fff3b8', 0.55));
  }
  const kinds = ['#ffffff', '#ffa9c6', '#fff0a0', '#cdbcff'].map((color) =>
    daisy(color, '#ffd667', true),
  );
  const heaps = [
    [-0.95, 0.1],
    [1.1, -0.05],
    [-0.62, 0.95],
    [0.66, 0.9],
    [-1.3, -0.95],
    [1.45, -0.95],
    [0.05, -1.15],
    [-0.3, -2.6],
    [1.4, -2.7],
  ];
  heaps.forEach(([hx, hz], heap) => {
    for (let i = 0; i < 15; i++) {
      const [x, y, z] = on(hx + between(-0.25, 0.25), hz + between(-0.17, 0.17));
      // Keeps the middle free to stand on. What falls there is dropped, not placed again, so heaps
      // near the middle come out thinner.
      if (Math.hypot(x, z * 1.15) < 0.78) continue;
      const twist = roll() * 360;
      // Every third try is a flower, so a heap has at most 10 tufts and 5 daisies.
      if (i % 3) place.put(tuft().planted([x, y, z], { size: between(0.1, 0.17), twist }));
      else {
        const out: V3 = [between(-0.3, 0.3), 0.9, 0.4];
        place.put(
          kinds[(heap + i) % 4].planted([x, y + between(0.09, 0.14), z], {
            out,
            size: 0.042,
            twist,
          }),
        );
      }
    }
  });
}
