// One of each: the vocabulary on a shelf, for `npm run shots` and for looking things up.

import { Path, type V3 } from './clay/math.ts';
import { INDOORS } from './build/light.ts';
import { Place } from './build/place.ts';
import type { Mesh } from './clay/mesh.ts';
import { castle } from './words/castle.ts';
import { CREAM, SATIN, VELVET, bow, curtain, gown, pouf, rug, swags } from './words/cloth.ts';
import { bird, butterfly, rabbit, teddy, wateringCan } from './words/creatures.ts';
import {
  LILAC_GEM,
  ROSE_GEM,
  SKY_GEM,
  cluster,
  crystalFlower,
  glassPetal,
} from './words/crystal.ts';
import { ROSES, bud, daisy, garland, rose } from './words/flowers.ts';
import { bridge, trunk } from './words/forest.ts';
import { earth, gateWing, pebbles, picketFence, steppingStones } from './words/garden.ts';
import { cottage, mushroom, mushroomHouse } from './words/houses.ts';
import { bed, bouquet, dresser, mirror, rack, showcase } from './words/furniture.ts';
import { BLOSSOM, JADE, bush, puffs, tree, tuft } from './words/leaves.ts';
import { bellFlower, chandelier, lampPost, lantern, silkLantern } from './words/lights.ts';
import { archWindow, wall } from './words/room.ts';
import { archPath, away, balustrade, column, dais } from './words/stone.ts';

/**
 * A straight run 1.6 long in x at y = 0, which the balustrade sample follows.
 */
const path = new Path([
  [-0.8, 0, 0],
  [0, 0, 0],
  [0.8, 0, 0],
]);
/**
 * Built on call, so loading the module makes no roses: one in each palette of ROSES.
 */
const roses = () => ROSES.map((petals) => rose(petals));

/** Everything here is made by the function of that name. */
export const SAMPLES: Record<string, () => Mesh> = {
  // Flowers look up, along +y, while the eye of this place sits far out on +z. A turn of 62
  // degrees about x tips them most of the way towards it; 90 would show them flat from the front.
  rose: () => rose(ROSES[0], true).turn(62),
  bud: () => bud(ROSES[2]).turn(62),
  daisy: () => daisy('#ffffff', '#ffd667', true).turn(62),
  tuft: () => tuft(),
  bush: () => bush({ flowers: roses(), bloom: [14, 0.16], fine: true }),
  tree: () => tree(BLOSSOM),
  puffs: () => puffs(JADE),
  garland: () =>
    garland(archPath(0.5, 0.5, 0.5), 0.09, away([0, 0.5, 0]), { leaves: 260, roses: 26 }),
  column,
  balustrade: () => balustrade(path, 0.5, 2),
  dais: () => dais({ stone: '#fff6f1', petals: ['#ffc2d2', '#ffe6ea'], ring: '#f7cf97' }).turn(35),
  lantern: () => lantern(true),
  lampPost,
  silkLantern,
  bellFlower,
  chandelier,
  castle,
  cottage: () => cottage().turn(0, -24),
  mushroom: () => mushroom('#b79cf2'),
  mushroomHouse,
  trunk: () => trunk(0.4, 0.2),
  bridge: () => bridge().turn(20, 60),
  'earth, pebbles': () => earth().add(pebbles()).turn(35),
  picketFence: () => picketFence(1.4),
  gateWing: () => gateWing(0.5, 0.85),
  steppingStones: () =>
    steppingStones([
      [-0.3, 0, 0.2],
      [0.1, 0, 0],
      [0.4, 0, -0.3],
    ]).turn(40),
  curtain: () => curtain(0.7, 1.6, 5, SATIN, 0.5),
  swags: () => swags(1.4, 0.35, 3, VELVET),
  rug: () => rug(['#fff4f2', '#ffc2d3', '#e9dcff']).turn(40),
  pouf: () => pouf(SATIN),
  gown: () => gown(['#bfe0ff', '#7fb1ee'], { ribbon: '#ffe08a', wide: 0.24 }),
  rack: () =>
    rack(
      1,
      [VELVET, SATIN, CREAM].map((cloth) => gown(cloth)),
    ).turn(0, 30),
  // `showcase` gives back two meshes, and a sample is a single one, so the see-through pane is
  // left out here.
  showcase: () => showcase(gown(VELVET, { wide: 0.2, long: 0.9 })).solid,
  // The window comes as an object of several meshes. The reduce has no start value, so the first
  // part takes in the others and becomes the sample.
  archWindow: () => Object.values(archWindow(0.8, 1.4)).reduce((all, m) => all.add(m)),
  wall: () => wall(2.4, 2, ['#f3e6ff', '#fbeffc'], '#ffe3ea'),
  mirror,
  bed: () => bed().turn(10, 30),
  dresser: () => dresser().turn(5, -25),
  bouquet,
  cluster: () => cluster(0.9, [LILAC_GEM, SKY_GEM]),
  crystalFlower: () => crystalFlower([SKY_GEM, LILAC_GEM, ROSE_GEM]).turn(50),
  glassPetal: () => glassPetal(1, 0.6, ROSE_GEM),
  rabbit: () => rabbit().turn(0, 20),
  teddy,
  bird: () => bird().turn(0, 40),
  butterfly: () => butterfly('#8fb8ff'),
  bow: () => bow('#ff8fb0', '#e0688f'),
  wateringCan,
};

const COLS = 8;
/**
 * Follows the number of entries above: 48 of them fill 6 rows of 8, and a 49th would open a
 * seventh row.
 */
export const SHELF = { cols: COLS, rows: Math.ceil(Object.keys(SAMPLES).length / COLS) };

export async function samples(): Promise<Place> {
  // The middle of the shelf in x and y, here (4, -3), seen from 14 in front of it. Rows grow
  // downwards, hence the minus.
  const middle: V3 = [SHELF.cols / 2, -SHELF.rows / 2, 14];
  const place = new Place('samples', {
    weather: { ...INDOORS, haze: ['#ffffff', 99, 99] },
    eyes: [middle],
  });
  // The order of the keys in SAMPLES is the order on the shelf, so an entry put in the middle
  // shifts those after it by one cell.
  Object.values(SAMPLES).forEach((make, i) => {
    const thing = make();
    // One list of coordinates for each axis, from which the next two lines take the bounding box.
    // The reduces there have no start value, so a sample without vertices would throw.
    const sides = [0, 1, 2].map((k) => thing.verts.map((v) => v.p[k]));
    const low = sides.map((side) => side.reduce((a, b) => Math.min(a, b)));
    const high = sides.map((side) => side.reduce((a, b) => Math.max(a, b)));
    // Cells are 1 by 1, and the larger of width and height becomes 0.78. A thing 0.5 wide and 2
    // high gets the factor 0.39 and ends up 0.195 by 0.78. Depth has no say, so a deep thing may
    // reach far along z.
    const size = 0.78 / Math.max(high[0] - low[0], high[1] - low[1]);
    // Centre first, then scale: with its middle on the origin, the thing stays there while it
    // shrinks. For a side from 0 to 2 the shift is -1.
    thing.move(...(low.map((x, k) => -(x + high[k]) / 2) as V3)).size(size);
    // Sample 10 goes to column 2, row 1, so its middle is at (2.5, -1.45). The 0.45 instead of a
    // half leaves more room under a thing than over it: 0.16 against 0.06 for one of full height.
    place.treasure(thing.move((i % COLS) + 0.5, -Math.floor(i / COLS) - 0.45, 0));
  });
  return place;
}
