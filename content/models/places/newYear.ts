// Decorations that the game adds to terrace and garden for the new year.

import { Place } from '../scenery/build/place.ts';
import { type V3 } from '../doll/base/math.ts';
import { Path } from '../scenery/clay/Path.ts';
import { silkLantern, lanternString } from '../scenery/words/lights.ts';
import { halo } from '../scenery/words/sky.ts';

/**
 * Both exported functions build a Place the same way: a curve through a few points becomes a
 * string of lanterns, then hang adds one silk lantern at each of two x positions. The second place
 * passes larger sizes for its lanterns.
 */
export async function map01_cjdj(): Promise<Place> {
  const place = new Place('map01_cjdj');
  const string = new Path([
    [-0.76, 1.74, -1.12],
    [-0.4, 1.98, -1.08],
    [0, 2.02, -1.06],
    [0.4, 1.98, -1.08],
    [0.76, 1.74, -1.12],
  ]);
  place.treasure(lanternString(string, 7, 0.62));
  for (const x of [-0.98, 0.98]) hang(place, [x, 1.25, -0.95], 1);
  return place;
}

export async function map02_cjdj(): Promise<Place> {
  const place = new Place('map02_cjdj', { eyes: [[0, 3.5, 5.9]] });
  const string = new Path([
    [-0.85, 2.05, -6.2],
    [0.3, 1.6, -5.6],
    [1.2, 1.65, -5.5],
    [2.6, 2, -6],
  ]);
  place.treasure(lanternString(string, 7, 1.5));
  for (const x of [-3.15, -1.12]) hang(place, [x, 1.75, -6.3], 1.7);
  return place;
}

function hang(place: Place, at: V3, size: number) {
  place.treasure(
    silkLantern()
      .size(size)
      .move(...at),
  );
  // Drop and reach follow the lantern's size, while the 0.15 along z stays fixed. At size 1.7 the
  // halo sits 0.272 lower and its 0.4 becomes 0.68.
  place.shimmer(
    'night',
    halo([at[0], at[1] - 0.16 * size, at[2] + 0.15], 0.4 * size, '#ff9d7a', 0.6),
  );
}
