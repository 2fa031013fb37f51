import { existsSync, readFileSync, readdirSync } from 'node:fs';
import { pathToFileURL } from 'node:url';

/**
 * What the kits next door have made, by name. They must have been built there, or in a copy of the
 * whole house that `KITS` names.
 */
const home = process.env.KITS
  ? pathToFileURL(`${process.env.KITS}/`)
  : new URL('../../', import.meta.url);
const inside = (path) => new URL(path, home);
const json = (path) => JSON.parse(readFileSync(inside(path), 'utf8'));

function list(folder, ending) {
  if (!existsSync(inside(folder))) {
    console.error(`${folder} is missing: build that kit first`);
    return [];
  }
  const files = readdirSync(inside(folder)).filter((file) => file.endsWith(ending));
  return files.map((file) => file.slice(0, -ending.length));
}

const listAll = (folder) =>
  existsSync(inside(folder)) ? readdirSync(inside(folder), { recursive: true }) : [];

/** The description that stands at the head of a binary glTF file. */
function readHead(path) {
  const bytes = readFileSync(inside(path));
  return JSON.parse(bytes.toString('utf8', 20, 20 + bytes.readUInt32LE(12)));
}

const namesOf = (things = []) => things.map(({ name }) => name);
const files = ['doll', 'scenery', 'plants', 'props'].flatMap((kit) =>
  list(`${kit}/out`, '.glb').map((id) => [id, readHead(`${kit}/out/${id}.glb`)]),
);
const isClip = ([id]) => id.startsWith('clip_');

/** Every node of a model, with the names on the way down to it. */
function walk({ nodes, scenes, meshes, materials }) {
  const visit = (way) => (index) => {
    const { name = '', mesh, children = [], extras = {} } = nodes[index];
    const path = [...way, name];
    const slots = mesh === undefined ? [] : meshes[mesh].primitives;
    const surfaces = slots.map(({ material }) => materials[material]);
    return [{ path, extras, surfaces }, ...children.flatMap(visit(path))];
  };
  return scenes[0].nodes.flatMap(visit([]));
}

/** Models, with the names that code can look up in them. */
export const models = Object.fromEntries(
  files
    .filter((file) => !isClip(file))
    .map(([id, file]) => [
      id,
      {
        file: id,
        parts: [...namesOf(file.nodes), ...namesOf(file.materials)],
        clips: namesOf(file.animations),
        nodes: walk(file),
      },
    ]),
);
// Some clothes are the dyed sisters of others.
for (const [, id, file, dye] of readFileSync(inside('doll/models.ts'), 'utf8').matchAll(
  /(\w+): \{ file: '(\w+)', tint: '(#\w+)' \}/g,
))
  models[id] = { ...models[file], dye };

/** Movements of people, with what their author noted. Villagers bring theirs along. */
export const movements = Object.fromEntries(
  [...files.filter((file) => !isClip(file)), ...files.filter(isClip)].flatMap((file) => {
    const [id, { animations = [], accessors }] = file;
    return animations
      .filter(({ extras }) => isClip(file) || extras?.moods)
      .filter(({ name }) => !name.startsWith('lian'))
      .map(({ name, extras, samplers }) => {
        const length = Math.max(...samplers.map(({ input }) => accessors[input].max[0]));
        const path = isClip(file) ? `res/clips/${name}.glb` : `res/models/${id}.glb#${name}`;
        return [name, { ...extras, length, path }];
      });
  }),
);

export const effects = list('effects/out', '.json');

/** Figures, with their bones and clips. */
export const figures = Object.fromEntries(
  json('figures/out/figures.json').map((id) => {
    const own = json(`figures/out/${id}.json`);
    const { bones, clips } = own.like ? json(`figures/out/${own.like}.json`) : own;
    const all = Object.keys({ ...clips, ...own.clips });
    return [id, { parts: [...namesOf(bones), ...all], clips: all }];
  }),
);

/** By sound id. */
export const sounds = json('sound/out/sounds.json');

/** Pictures on sheets, and those that are files of their own. */
export const pictures = ['layout', 'props'].flatMap((kit) => [
  ...list(`${kit}/out/sheets`, '.json').flatMap((sheet) =>
    Object.keys(json(`${kit}/out/sheets/${sheet}.json`).frames),
  ),
  ...listAll(`${kit}/out`).filter((file) => file.startsWith('res/')),
]);

/** Settings that the game reads, from `cfg/`. */
export const settings = readdirSync(new URL('../cfg/', import.meta.url)).map(
  (file) => `res/cfg/${file}`,
);

/** The pictures that the screens of a package name. */
export const picturesOf = (uiPackage) =>
  list(`layout/content/ui/${uiPackage}`, '.xml').flatMap((component) => {
    const source = readFileSync(inside(`layout/content/ui/${uiPackage}/${component}.xml`), 'utf8');
    return [...source.matchAll(/ src="([\w-]+)"/g)].map(([, picture]) => picture);
  });
