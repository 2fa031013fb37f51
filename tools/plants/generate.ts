/** Builds every model into out/: npm run generate [part of a name ...] */
import { mkdirSync, writeFileSync } from 'node:fs';
import { fertiliser, sowing, sun, wateringCan } from '../../content/models/plants/care.ts';
import { triangles, writeModel, type Model } from '../../content/models/plants/glb.ts';
import { allPlants } from '../../content/models/plants/plants.ts';
import { rainbowFlower } from '../../content/models/plants/rainbowFlower.ts';
import { levelSign } from '../../content/models/plants/sign.ts';

/**
 * The values are functions, so a model that is passed over in the loop is never built. Each key is
 * also the name of the .glb file.
 */
const MODELS: Record<string, () => Model> = {
  ...allPlants(),
  ...Object.fromEntries([1, 2, 3, 4, 5].map((level) => [`pz${level}`, () => levelSign(level)])),
  bozhong: sowing,
  jiaoshui: wateringCan,
  shifei: fertiliser,
  e_hy_sun: sun,
  qisehua: rainbowFlower,
};

const out = new URL('./out/', import.meta.url).pathname;
mkdirSync(out, { recursive: true });
const only = process.argv.slice(2);

for (const [id, make] of Object.entries(MODELS)) {
  // Any part of an id will do, and one match is enough: `pz1 sun` builds pz1 and e_hy_sun, while
  // `pz` builds all five signs.
  if (only.length && !only.some((part) => id.includes(part))) continue;
  const model = make();
  const glb = await writeModel(id, model);
  writeFileSync(`${out}${id}.glb`, glb);
  // Adds up the triangles of the model's shapes for the printed line; the file itself does not
  // depend on it.
  const count = model.shapes.reduce((n, shape) => n + triangles(shape), 0);
  console.log(
    `${id.padEnd(18)}${String(count).padStart(6)} triangles${(glb.length / 1024).toFixed(1).padStart(7)} KB`,
  );
}
