// The throne of petals and crystal. The game lets it rise in the girl's room.

import { TAU, type V3, lerp } from '../doll/base/math.ts';
import { Path } from '../scenery/clay/Path.ts';
import { INDOORS } from '../scenery/build/light.ts';
import { Place } from '../scenery/build/place.ts';
import { between, roll } from '../scenery/clay/luck.ts';
import { heart } from '../scenery/clay/outlines.ts';
import { ball, lathe, slab, tube } from '../scenery/clay/shapes.ts';
import {
  LILAC_GEM,
  ROSE_GEM,
  SKY_GEM,
  cluster,
  crystalFlower,
  glassPetal,
} from '../scenery/words/crystal.ts';
import { halo, sparkle } from '../scenery/words/sky.ts';

/**
 * Builds a throne centred on x 0 and this depth, from the ground up: three round steps, a shell of
 * petals, the seat, then flowers at both sides and light in the air. The parts share no mesh and
 * meet only through their numbers, so a change in the height of the steps must be carried into
 * seat and shell by hand.
 */
const Z = -2.35;

export async function map07_wangzuo(): Promise<Place> {
  const place = new Place('map07_wangzuo', { seed: 31, weather: INDOORS });
  for (const [r, y] of [
    [1.25, 0],
    [1.02, 0.11],
    [0.8, 0.22],
  ]) {
    const step = `0 .11 #fffafc, .5 .11, .9 .11, .97 .11 #ffe6f1, 1 .095 gold, 1 .08,
      .985 .07 #f3d7ee, .985 0 #e9c8e8`;
    // Only the radius is scaled, so each step stays 0.11 high and rests on the one below. The top
    // ends at 0.33, the height at which the cup is placed.
    place.ground(lathe(step, 48).size(r, 1, r).move(0, y, Z));
  }

  // A shell of petals, tallest in the middle.
  [ROSE_GEM, LILAC_GEM, ROSE_GEM].forEach((gem, ring) => {
    const count = 7 + ring * 2;
    for (let i = 0; i < count; i++) {
      // The counts are odd, so one petal stands upright at 0 degrees and the rest fan out evenly.
      // In ring 0 the middle petal is 0.95 tall and the outermost, at about 82 degrees, about 0.8.
      const a = lerp(-96, 96, (i + 0.5) / count);
      const h = (0.95 + ring * 0.5) * (1 - 0.22 * (a / 96) ** 2);
      const petal = glassPetal(h, 0.62 + ring * 0.1, gem, 0.3).turn(-6 - ring * 3, 0, -a);
      place.put(petal.move(0, 0.74, Z - 0.14 - ring * 0.13));
    }
  });
  seat(place);
  for (const s of [-1, 1]) guards(place, s);

  // The glow lies behind the last ring of petals, which starts at Z - 0.4.
  place.shimmer('veil', halo([0, 1.45, Z - 0.7], 1.9, '#fff4fb', 0.5));
  for (let i = 0; i < 22; i++) {
    const size = 0.014 + roll() ** 3 * 0.03;
    place.shimmer(
      'veil',
      sparkle(between(-15, 15), between(-6, 16), size, '#fff3c9', between(0.8, 2)),
    );
  }
  return place;
}

/** A cushion in a golden cup, between two petals. */
function seat(place: Place) {
  // The point .33 .39 appears twice, pink and then gold, which gives a sharp edge between cushion
  // and cup instead of a blend.
  const cup = `0 .46 #ffd3e2, .2 .47 #ffc3d8, .3 .44 #ff9fc2, .33 .39 #e9789f,
    .33 .39 gold, .35 .36, .3 .3 bronze, .24 .12 pearl, .3 0 gold`;
  // Ten shallow waves of 2.5 percent run round the cup. Their number must stay whole, or the
  // outline would not close.
  place.put(lathe(cup, 28, (a) => 1 + 0.025 * Math.cos(a * TAU * 10)).move(0, 0.33, Z + 0.08));
  for (const s of [-1, 1]) {
    place.put(
      glassPetal(0.42, 0.42, ROSE_GEM, -0.5)
        .turn(-8, -s * 62)
        .move(s * 0.33, 0.68, Z + 0.1),
    );
    const rest: V3[] = [
      [s * 0.3, 0.72, Z - 0.1],
      [s * 0.43, 0.98, Z + 0.12],
      [s * 0.4, 0.94, Z + 0.34],
      [s * 0.33, 0.76, Z + 0.38],
    ];
    place.put(tube(new Path(rest), 0.024, { sides: 6, color: 'gold' }));
    place.put(ball(0.045, '#fff2f8').move(s * 0.4, 0.99, Z + 0.33));
  }
  place.treasure(slab(heart(0.16), 0.05, '#fff0f6', 'gold').move(0, 1.5, Z + 0.02));
}

/** Crystal flowers stand on the left (-1) and on the right (1). */
function guards(place: Place, s: number) {
  const bloom = crystalFlower([SKY_GEM, LILAC_GEM, ROSE_GEM]).size(0.26);
  // Even the nearest cluster stands just outside the lowest step: 1.15 and 0.5 give a distance of
  // 1.254 against a radius of 1.25. So all can start at y 0.
  for (const [x, z, h] of [
    [1.15, Z + 0.5, 0.8],
    [1.45, Z - 0.2, 1.25],
    [0.95, Z + 1.15, 0.36],
  ]) {
    place.put(cluster(h * 0.8, [s < 0 ? ROSE_GEM : LILAC_GEM, SKY_GEM]).move(s * x, 0, z));
    const top: V3 = [s * (x - 0.12), h * 0.85, z + 0.22];
    const stalk = new Path([[s * x, 0, z + 0.1], [s * (x + 0.02), h * 0.45, z + 0.12], top]);
    place.put(tube(stalk, 0.01, { rows: 5, color: '#8fe0c8' }));
    place.treasure(
      bloom
        .copy()
        .turn(40, -s * 20)
        .move(...top),
    );
  }
}
