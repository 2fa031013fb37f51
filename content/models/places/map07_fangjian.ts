// A girl's cosy round room: window, bed, dresser, a teddy and lights on a string.

import { type V3, lerp, mix } from '../doll/base/math.ts';
import { Path } from '../scenery/clay/Path.ts';
import { INDOORS } from '../scenery/build/light.ts';
import { Place } from '../scenery/build/place.ts';
import { Mesh, rgb, sheet } from '../scenery/clay/mesh.ts';
import { ball, tube } from '../scenery/clay/shapes.ts';
import { CREAM, SATIN, VELVET, curtain, pouf, rug, swags } from '../scenery/words/cloth.ts';
import { teddy } from '../scenery/words/creatures.ts';
import { bed, dresser, mirror } from '../scenery/words/furniture.ts';
import { chandelier } from '../scenery/words/lights.ts';
import { archWindow, boards } from '../scenery/words/room.ts';
import { halo, ray } from '../scenery/words/sky.ts';

/**
 * Builds a round room whose walls follow a circle about the origin. map07_fangjian puts down
 * floor, wall and window, then the furniture, and lets lights finish the same Place. The wall's
 * back is at z -RADIUS, and the window pieces are written as offsets from there, so they follow
 * when the radius changes.
 */
const RADIUS = 3.6;
/**
 * The wall ends and the dome begins at this height.
 */
const HEIGHT = 3.3;

export async function map07_fangjian(): Promise<Place> {
  const place = new Place('map07_fangjian', { seed: 17, weather: INDOORS });
  place.ground(boards(7, [-3.8, 4], 26), roundWall());
  place.ground(rug(['#fff6f4', '#ffc7d6', '#e9dcff']).size(1.15, 1, 1.15));

  const { frame, view } = archWindow(1.35, 2);
  place.put(frame.move(0, 0.7, 0.14 - RADIUS));
  place.painted(view.move(0, 0.7, 0.12 - RADIUS));
  for (const s of [-1, 1]) {
    place.put(
      curtain(0.62, 2.7, 5, CREAM, 0.55)
        .size(s, 1, 1)
        .move(-s * 1.05, 0.1, 0.34 - RADIUS),
    );
  }
  place.put(swags(2.2, 0.34, 3, VELVET).move(0, 2.86, 0.4 - RADIUS));
  place.shimmer('day', ray([-0.5, 2.7, -3.2], [-0.1, 0.1, -1.6], 0.9, '#fff6dc', 0.26));

  place.put(bed().turn(0, 38).move(-1.55, 0, -1.75), dresser().turn(0, -34).move(1.6, 0, -1.9));
  place.put(mirror().size(0.85).turn(0, -50).move(1.65, 0, -0.55));
  place.put(pouf(SATIN).size(0.2).move(1.02, 0, -1.1));
  place.treasure(teddy().size(0.9).turn(0, 24).move(-0.82, 0, -0.62));
  lights(place);
  return place;
}

/** Papered in stripes, under a dome. */
function roundWall(): Mesh {
  // Turns a share u of the wall into a point on a circle. u = 0.5 is straight back at (0, y, -r);
  // the ends lie 2.1 radians, about 120 degrees, to either side, so the room stays open in front.
  const at = (u: number, r: number, y: number): V3 => {
    const a = (u - 0.5) * 4.2;
    return [Math.sin(a) * r, y, -Math.cos(a) * r];
  };
  const paper = ['#ffeef2', '#fff7f1'].map(rgb);
  const dado = ['#ffdfe8', '#ffd6e1'].map(rgb);
  const m = new Mesh();
  for (let i = 0; i < 30; i++) {
    // Each stripe is a sheet of its own. In one shared sheet neighbouring stripes would share
    // corners and their colours would run together.
    const stripe = sheet(2, 16, (u, v) => {
      const y = lerp(HEIGHT, 0, v);
      return { p: at((i + u) / 30, RADIUS, y), color: (y < 0.8 ? dado : paper)[i % 2] };
    });
    m.add(stripe);
  }
  const [top, rim] = ['#e3d6ff', '#fff1f5'].map(rgb);
  // Uses the same angles as the wall. At v = 0 the radius is 0 and the height 4.2; at v = 1 it
  // meets the wall's top edge exactly.
  const dome = sheet(30, 8, (u, v) => {
    const a = (v * Math.PI) / 2;
    return { p: at(u, RADIUS * Math.sin(a), HEIGHT + Math.cos(a) * 0.9), color: mix(top, rim, v) };
  });
  return m.add(dome);
}

function lights(place: Place) {
  const ends: V3[] = [
    [-2.3, 2.6, -2.5],
    [-1.2, 2.25, -2.9],
    [0, 2.6, -3],
    [1.2, 2.25, -2.9],
    [2.3, 2.6, -2.5],
  ];
  const string = new Path(ends);
  place.put(tube(string, 0.006, { rows: 30, sides: 3, color: 'gold' }));
  for (let i = 0; i < 15; i++) {
    // The half step keeps bulbs off the ends of the string: the first is at 1/30 of it, the last
    // at 29/30.
    const [x, y, z] = string.at((i + 0.5) / 15);
    const bulb = ball([0.035, 0.045, 0.035], ['#fff2b8', '#ffc6d8', '#d9ccff'][i % 3], 6, 5);
    place.put(bulb.glow(1).move(x, y - 0.05, z));
    place.shimmer('veil', halo([x, y - 0.05, z + 0.03], 0.12, '#fff0b8', 0.4));
  }
  place.put(chandelier(6).size(0.3).move(0, 2.95, -1.2));
  // One lamp serves the string and the chandelier together; the bulbs have only their glow and
  // halos.
  place.lamp([0, 2.6, -2.5], 4);
}
