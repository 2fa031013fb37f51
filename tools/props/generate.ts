/** Builds props and moves into out/: npm run generate [part of a name ...] */
import { mkdirSync, writeFileSync } from 'node:fs';
import { courses } from '../../content/models/props/courses.ts';
import { MOVES } from '../../content/clips/props/index.ts';
import { SCENES } from '../../content/timelines/index.ts';
import { clipOf, scriptOf, setOf } from '../../content/timelines/scene.ts';
import { THINGS } from '../../content/models/props/things/index.ts';
import { triangles, type Thing } from '../../content/models/props/Thing.ts';
import { writeThing } from '../../content/models/props/writeThing.ts';

const out = new URL('./out/', import.meta.url).pathname;
mkdirSync(out, { recursive: true });
// Written before any names are looked at, so it lists every thing even when a single one is built.
writeFileSync(`${out}things.json`, JSON.stringify(Object.keys(THINGS)));
const only = process.argv.slice(2);
/**
 * Without names everything is wanted; otherwise an id needs to contain at least one of the given
 * parts. The four loops below share this test.
 */
const wanted = (id: string) => !only.length || only.some((part) => id.includes(part));

for (const [id, make] of Object.entries<() => Thing>(THINGS)) {
  if (!wanted(id)) continue;
  const thing = make();
  const glb = await writeThing(id, thing);
  writeFileSync(`${out}${id}.glb`, glb);
  const weight = `${(glb.length / 1024).toFixed(1).padStart(7)} KB`;
  console.log(`${id.padEnd(24)}${String(triangles(thing)).padStart(6)} triangles${weight}`);
}

// The names given are compared with the plain name; the prefix `clip_` is added to the file alone.
for (const [name, make] of Object.entries(MOVES)) {
  if (!wanted(name)) continue;
  const glb = await make();
  writeFileSync(`${out}clip_${name}.glb`, glb);
  console.log(`${name.padEnd(40)}${(glb.length / 1024).toFixed(1).padStart(7)} KB`);
}

for (const [id, make] of Object.entries(courses)) {
  if (!wanted(id)) continue;
  // Two waits: one for the course to be made, one for it to be written. `triangles` is here the
  // number that write() returns and hides the imported function of that name within the loop.
  const { glb, triangles } = await (await make()).write();
  writeFileSync(`${out}${id}.glb`, glb);
  const weight = `${(glb.length / 1024).toFixed(1).padStart(7)} KB`;
  console.log(`${id.padEnd(24)}${String(triangles).padStart(6)} triangles${weight}`);
}

// The game looks for the scripts of its cut-scenes here.
const scripts = `${out}res/_unity/res/Conventional/`;
// `recursive` creates the whole chain of folders and does not mind if it is there already.
mkdirSync(scripts, { recursive: true });
// A scene becomes three files. With the id `x` they are x.glb for the set, clip_x_scene.glb for
// the movement, and a JSON script.
for (const [id, scene] of Object.entries(SCENES)) {
  if (!wanted(id)) continue;
  const set = await writeThing(id, setOf(scene));
  writeFileSync(`${out}${id}.glb`, set);
  // The same name goes into the clip, into its model and, after `clip_`, into the file name, so
  // change it in this one place.
  const name = `${id}_scene`;
  writeFileSync(`${out}clip_${name}.glb`, await writeThing(name, clipOf(scene, name)));
  // The script is filed under `scene.script`, not under the id; the id is handed to scriptOf()
  // instead.
  writeFileSync(`${scripts}${scene.script}.json`, JSON.stringify(scriptOf(scene, id)));
  console.log(`${id.padEnd(24)}${scene.seconds} s, set ${(set.length / 1024).toFixed(1)} KB`);
}
