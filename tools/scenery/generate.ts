// Builds every place into out/: npm run generate [part of a name ...]

import { mkdirSync, writeFileSync } from 'node:fs';
import { courses } from '../../content/models/places/courses.ts';
import { map01 } from '../../content/models/places/map01.ts';
import { map02 } from '../../content/models/places/map02.ts';
import { map04 } from '../../content/models/places/map04.ts';
import { map05 } from '../../content/models/places/map05.ts';
import { map07_fangjian } from '../../content/models/places/map07_fangjian.ts';
import { map07_wangzuo } from '../../content/models/places/map07_wangzuo.ts';
import { map_hudong } from '../../content/models/places/map_hudong.ts';
import { map01_cjdj, map02_cjdj } from '../../content/models/places/newYear.ts';
import { flowers, land_and_sky, levelLand } from '../../content/models/places/runner.ts';
import { samples } from '../../content/models/places/samples.ts';
import type { Place } from '../../content/models/scenery/build/place.ts';

/**
 * The keys are the names of the files in `out/` and what the command line is compared with. The
 * values are functions, so a place that is not asked for costs nothing. A key that comes twice
 * keeps the later function.
 */
const places: Record<string, () => Promise<Place>> = {
  map01,
  map02,
  map04,
  map05,
  map07_wangzuo,
  map07_fangjian,
  map_hudong,
  map01_cjdj,
  map02_cjdj,
  levelLand,
  land_and_sky,
  ...flowers,
  ...courses,
  samples,
};

const out = new URL('./out/', import.meta.url).pathname;
mkdirSync(out, { recursive: true });
/**
 * Parts of names, not whole ones: `map01` builds both `map01` and `map01_cjdj`. Without any, every
 * place is built.
 */
const only = process.argv.slice(2);
// One place after the other, so that the time of one does not include work on the next.
for (const [id, make] of Object.entries(places)) {
  if (only.length && !only.some((part) => id.includes(part))) continue;
  const start = performance.now();
  const { glb, triangles, meshes } = await (await make()).write();
  writeFileSync(`${out}${id}.glb`, glb);
  const columns = [
    `${triangles} triangles`,
    `${meshes} meshes`,
    `${Math.round(glb.length / 1024)} KB`,
  ];
  // Covers making the place, turning it into a GLB and writing that to disk.
  const seconds = ((performance.now() - start) / 1000).toFixed(1);
  console.log(
    id.padEnd(16) + columns.map((text) => text.padStart(17)).join('') + `${seconds} s`.padStart(9),
  );
}
