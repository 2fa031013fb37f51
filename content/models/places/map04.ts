// The dressing room: a tall window, dresses behind glass, a mirror and a soft round carpet.

import { type V3, lerp } from '../doll/base/math.ts';
import { Path } from '../scenery/clay/Path.ts';
import { INDOORS } from '../scenery/build/light.ts';
import { Place } from '../scenery/build/place.ts';
import { rgb, sheet } from '../scenery/clay/mesh.ts';
import {
  type Cloth,
  SILK,
  VELVET,
  curtain,
  gown,
  pouf,
  rug,
  swags,
} from '../scenery/words/cloth.ts';
import { rabbit } from '../scenery/words/creatures.ts';
import { garland } from '../scenery/words/flowers.ts';
import { bouquet, mirror, rack, showcase } from '../scenery/words/furniture.ts';
import { chandelier } from '../scenery/words/lights.ts';
import { archWindow, boards, wall } from '../scenery/words/room.ts';
import { halo, ray } from '../scenery/words/sky.ts';
import { dais } from '../scenery/words/stone.ts';

/**
 * Builds an indoor room as one Place. map04 lays the floor, three walls, ceiling and dais, then
 * hands the same Place to window and dresses, which add their pieces to it, and sets mirror, pouf
 * and chandelier itself. Depths at the back of the room are written as BACK plus a small offset,
 * so moving that wall carries window, curtains and showcases along.
 */
const BACK = -2.3;
/** Height of the step in the middle, on which the heroine stands. */
const STEP = 0.047;

/**
 * The showcases take entries 0 and 2 by position, so reordering the list changes what stands
 * behind glass.
 */
const DRESSES: [Cloth, ribbon: string][] = [
  [['#ffc3d4', '#ee7fa6'], '#fff3f6'],
  [['#bfe0ff', '#7fb1ee'], '#ffe08a'],
  [['#ffe9b8', '#f3bd72'], '#ff9fbd'],
  [['#d8c8ff', '#a086e0'], '#ffffff'],
  [['#c6f2dc', '#74cbaa'], '#ffb3c6'],
  [['#ffffff', '#f0c9da'], '#b69af0'],
];

export async function map04(): Promise<Place> {
  const place = new Place('map04', { seed: 21, weather: INDOORS });
  // Called once for each wall, so the three are built separately and share no turn or move.
  const paper = () => wall(6, 3.3, ['#f3e6ff', '#fbeffc'], '#ffe3ea');
  place.ground(boards(5.4, [-2.4, 3.6], 22), paper().move(0, 0, BACK));
  for (const s of [-1, 1])
    place.ground(
      paper()
        .turn(0, -s * 90)
        .move(s * 2.6, 0, 0.6),
    );
  // The ceiling spans x -3 to 3 while the side walls stand at 2.6, so it overlaps them and leaves
  // no gap at the corners.
  place.painted(
    sheet(1, 1, (u, v) => ({ p: [u * 6 - 3, 3.3, lerp(BACK, 3.6, v)], color: rgb('#f9eefb') })),
  );

  const step = dais({ stone: '#fffaf6', petals: ['#d9c8ff', '#f3ecff'], ring: '#f7cf97' });
  place.ground(
    rug(['#fff4f2', '#ffc2d3', '#ffe0e8']).size(1.25, 1, 1.25),
    step.size(0.66).move(0, STEP, 0),
  );
  window(place);
  dresses(place);

  place.put(mirror().size(1.1).turn(0, -38).move(1.13, 0, -1.05), bouquet().move(0.74, 0, -1.85));
  place.put(pouf(VELVET).size(0.17).move(-0.8, 0, -0.95));
  place.treasure(rabbit().size(0.8).turn(0, 35).move(-0.8, 0.175, -0.93));

  // Chandelier, light and halo all read this one point and stay together when it changes.
  const lamp: V3 = [0, 2.72, -0.9];
  place.put(
    chandelier()
      .size(0.34)
      .move(...lamp),
  );
  place.lamp(lamp, 3);
  place.shimmer('veil', halo(lamp, 0.6, '#fff2c8', 0.35));
  // Takes the same STEP that raised the dais, and comes after all pieces, lamps and shimmers are
  // in place.
  place.lower(STEP);
  return place;
}

function window(place: Place) {
  const { frame, view } = archWindow(1, 2.3);
  place.put(frame.move(0, 0.42, BACK + 0.07));
  // The view lies 0.01 behind the frame, so the two surfaces do not coincide.
  place.painted(view.move(0, 0.42, BACK + 0.06));
  // With s = 1 the curtain hangs at x -0.78 as built; with s = -1 the negative width mirrors it at
  // 0.78.
  for (const s of [-1, 1]) {
    place.put(
      curtain(0.42, 2.75, 4, SILK, 0.45)
        .size(s, 1, 1)
        .move(-s * 0.78, 0.02, BACK + 0.2),
    );
  }
  place.put(swags(1.72, 0.34, 3, SILK).move(0, 2.86, BACK + 0.22));
  const rail = new Path([
    [-0.9, 2.84, BACK + 0.3],
    [0, 2.9, BACK + 0.32],
    [0.9, 2.84, BACK + 0.3],
  ]);
  place.put(garland(rail, 0.07, () => [0, 0.3, 1], { leaves: 90, roses: 15, size: 0.085 }));
  place.shimmer('day', ray([-0.6, 2.5, -2], [-0.1, 0.1, -0.7], 0.75, '#fff6dc', 0.28));
  place.shimmer('day', ray([0.1, 2.5, -2], [0.7, 0.1, -0.5], 0.5, '#fff6dc', 0.22));
}

/** Two behind glass, the others on a rack. */
function dresses(place: Place) {
  [-1.13, 1.13].forEach((x, i) => {
    const [cloth, ribbon] = DRESSES[i * 2];
    const { solid, glass } = showcase(gown(cloth, { ribbon, wide: 0.23, long: 0.95 }));
    place.put(solid.turn(0, -x * 6).move(x, 0, BACK + 0.08));
    // Glass goes to another layer than the solid case, so it must repeat the same turn and move to
    // fit.
    place.shimmer('veil', glass.turn(0, -x * 6).move(x, 0, BACK + 0.08));
    place.lamp([x, 1.6, BACK + 0.4], 1.2);
  });
  // The rack gets a gown for each of the six entries, those behind glass included; the widths
  // cycle through 0.17, 0.19 and 0.21.
  const gowns = DRESSES.map(([cloth, ribbon], i) =>
    gown(cloth, { ribbon, wide: 0.17 + (i % 3) * 0.02 }),
  );
  place.put(rack(1.15, gowns).turn(0, 66).move(-1.36, 0, -0.85));
}
