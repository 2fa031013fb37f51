// The show stage: a runway between crystals and curtains, and a great flower of glass behind her.

import { type V3, lerp, mix, smooth } from '../doll/base/math.ts';
import { Path } from '../scenery/clay/Path.ts';
import { EVENING } from '../scenery/build/light.ts';
import { Place } from '../scenery/build/place.ts';
import { between, roll } from '../scenery/clay/luck.ts';
import type { Mesh } from '../scenery/clay/mesh.ts';
import { rgb, sheet } from '../scenery/clay/mesh.ts';
import { heart } from '../scenery/clay/outlines.ts';
import { ball, lathe, plate, tube } from '../scenery/clay/shapes.ts';
import { VELVET, curtain, swags } from '../scenery/words/cloth.ts';
import {
  LILAC_GEM,
  ROSE_GEM,
  SKY_GEM,
  cluster,
  crystalFlower,
  glassPetal,
} from '../scenery/words/crystal.ts';
import { halo, ray, sparkle } from '../scenery/words/sky.ts';
import { dais } from '../scenery/words/stone.ts';

/**
 * Builds an evening stage around the origin, where the dais stands. map05 creates one Place and
 * passes it to the helpers, each of which adds its own part: backdrop and floor, glass flower,
 * crystals on either side, curtains and lights. The runway is the exception, as it returns a mesh
 * that map05 puts down itself. These three gems colour both the rings of the great flower and the
 * blooms beside the runway.
 */
const GEMS = [ROSE_GEM, LILAC_GEM, SKY_GEM];
/**
 * The mirroring floor lies below the runway. The backdrop ends at this height, the runway's sides
 * reach down to it and the crystals stand on it.
 */
const FLOOR = -0.32;

export async function map05(): Promise<Place> {
  const place = new Place('map05', { seed: 9, weather: EVENING });
  dusk(place);
  const step = dais({ stone: '#fff4fb', petals: ['#ffb3d6', '#ffe3f2'], ring: '#ffd58f' });
  place.ground(runway(0.72, -2.6, 3.4), step.size(0.95));
  glassFlower(place);
  for (const s of [-1, 1]) crystals(place, s);
  curtains(place);
  spotlights(place);
  return place;
}

/** Evening colours that grow light behind her, and a floor that mirrors them. */
function dusk(place: Place) {
  const [deep, mid, glow, floor] = ['#7d5fd0', '#c79bee', '#ffe1f2', '#c9a8f2'].map(rgb);
  // Colour depends on the distance from (0, 1.25), halved: glow turns to mid first, then mid to
  // deep. Four units away far is 2 and the colour is fully deep.
  const sky = (x: number, y: number) => {
    const far = Math.hypot(x, y - 1.25) / 2;
    return mix(mix(glow, mid, smooth(0, 0.95, far)), deep, smooth(0.7, 2, far));
  };
  const back = -4.9;
  const wall = sheet(24, 24, (u, v) => {
    const [x, y] = [lerp(-8, 8, u), lerp(9, FLOOR, v)];
    return { p: [x, y, back], color: sky(x, y) };
  });
  // The floor starts at the wall's z and reads the wall's own colours, with distance from the wall
  // standing in for height. At x 0 and z -2.4 it samples y 1.25, the brightest spot. Towards the
  // front the plain floor colour takes over, completely from z 2 on.
  const ground = sheet(50, 50, (u, v) => {
    const [x, z] = [lerp(-8, 8, u), lerp(back, 4, v)];
    return { p: [x, FLOOR, z], color: mix(sky(x, (z - back) / 2), floor, smooth(-3, 2, z)) };
  });
  place.painted(wall);
  place.ground(ground);
}

/** A path of light with a golden edge and hearts down its middle. */
function runway(half: number, from: number, to: number): Mesh {
  const [light, rose, gold, lilac] = ['#fff6fc', '#ffd3e8', 'gold', '#e39ad0'].map(rgb);
  const m = sheet(16, 130, (u, v) => {
    const side = u * 2 - 1;
    const color = mix(light, rose, smooth(0.45, 0.95, Math.abs(side)));
    return { p: [side * half, -0.06, lerp(from, to, v)], color };
  });
  for (const s of [-1, 1]) {
    // The gold line lies 0.003 above the path, and the hearts 0.001 higher still, so that no two
    // of these surfaces share a plane and flicker.
    m.add(
      sheet(1, 46, (u, v) => ({
        p: [s * (half - 0.07) + u * 0.025, -0.057, lerp(from, to, v)],
        color: gold,
      })),
    );
    // Closes the side between the raised path and the floor.
    m.add(
      sheet(46, 3, (u, v) => ({
        p: [s * half, lerp(-0.06, FLOOR, v), lerp(from, to, u)],
        color: mix(gold, lilac, v * 2),
      })),
    );
  }
  // The stretch of 1.7 comes before the turn, so it runs along the path once the heart lies flat.
  // Hearts begin at z 1.3, in front of the dais; with to = 3.4 the last is at 3.3.
  for (let z = 1.3; z < to; z += 0.4)
    m.add(plate(heart(0.1), '#e9d6ff', '#ffd3e8').size(1, 1.7, 1).turn(-90).move(0, -0.056, z));
  return m;
}

/**
 * Three rings of 10, 12 and 14 petals, each ring longer and further back than the one before. The
 * ring / 2 shifts the start angle: ring 1 begins at 0.5 / 12 of a circle, which is 15 degrees, so
 * its petals do not start in line with those of ring 0.
 */
function glassFlower(place: Place) {
  GEMS.forEach((gem, ring) => {
    const count = 10 + ring * 2;
    for (let i = 0; i < count; i++) {
      const petal = glassPetal(1.15 + ring * 0.45, 0.62 + ring * 0.12, gem, 0.25);
      place.put(petal.turn(0, 0, ((i + ring / 2) / count) * 360).move(0, 1.05, -3.5 - ring * 0.16));
    }
  });
}

/** Crystals and their flowers, on the left (-1) or on the right (1). */
function crystals(place: Place, s: number) {
  const bloom = crystalFlower(GEMS);
  // The last number is a switch: 1 puts the side's own gem first in the cluster and adds a stalk
  // with a bloom, 0 leaves the crystals alone with lilac first.
  for (const [x, z, h, flowers] of [
    [1.25, -1.6, 0.95, 1],
    [1.65, -0.7, 0.7, 0],
    [1.2, -2.6, 1.25, 0],
    [1.05, 0.6, 0.34, 1],
    [1.9, -2.2, 1.3, 0],
    [1.35, 0.05, 0.4, 0],
  ]) {
    const gem = s < 0 ? ROSE_GEM : SKY_GEM;
    place.put(cluster(h * 0.75, [flowers ? gem : LILAC_GEM, LILAC_GEM, gem]).move(s * x, FLOOR, z));
    if (!flowers) continue;
    // The tip leans towards the runway and forwards. For x 1.25, z -1.6 and h 0.95 it lies at x
    // 1.05, y 0.535, z -1.4 on the right. Stalk and bloom both use it, so they stay joined.
    const top: V3 = [s * (x - 0.2), FLOOR + h * 0.9, z + 0.2];
    const stalk = new Path([[s * x, FLOOR, z], [s * (x - 0.06), FLOOR + h * 0.45, z + 0.02], top]);
    place.put(tube(stalk, 0.012, { color: '#8fe0d0' }));
    place.treasure(
      bloom
        .copy()
        .size(between(0.21, 0.33))
        .turn(38, s * -18)
        .move(...top),
    );
  }
}

function curtains(place: Place) {
  place.put(swags(4.6, 0.62, 5, VELVET).move(0, 3.35, -1.5));
  const tassel = lathe('.05 .1 gold, .075 .03, .03 0, .05 -.04, .06 -.26 #ffe3a3, 0 -.26', 10);
  for (const s of [-1, 1]) {
    place.put(
      curtain(1.5, 4.2, 7, VELVET, 0.42)
        .size(-s, 1, 1)
        .move(s * 2.25, -0.35, -1.9),
    );
    place.put(tassel.copy().move(s * 1.62, 1.2, -1.75));
  }
}

/** Beams from above, pearls of light along the runway, sparkles in the air. */
function spotlights(place: Place) {
  for (const [x, to, color] of [
    [-1.3, -0.3, '#fff0fa'],
    [1.3, 0.3, '#f3ecff'],
    [-0.3, 0.05, '#fff8e0'],
  ] as const) {
    place.shimmer('veil', ray([x, 3.8, -1.35], [to, -0.05, -0.75], 1, color, 0.36));
  }
  // The pearls leave out the stretch between z 1.36 and -1.24, where the dais stands.
  for (const z of [2.4, 1.88, 1.36, -1.24, -1.76, -2.28]) {
    for (const x of [-0.76, 0.76]) {
      place.treasure(ball(0.032, '#fff3c9').glow(1).move(x, -0.05, z));
      // The halo sits 0.04 in front of a ball of radius 0.032, so the ball does not cover its
      // middle.
      place.shimmer('veil', halo([x, -0.05, z + 0.04], 0.12, '#fff0b8', 0.6));
    }
  }
  for (let i = 0; i < 36; i++) {
    // The cube keeps most sparkles small: a roll of 0.5 gives about 0.016, while a roll near 1
    // gives 0.047.
    const size = 0.012 + roll() ** 3 * 0.035;
    place.shimmer(
      'veil',
      sparkle(between(-17, 17), between(-4, 22), size, '#fff3c9', between(1.6, 3.2)),
    );
  }
}
