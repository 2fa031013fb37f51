import { existsSync, readdirSync, readFileSync } from 'node:fs';
import sharp from 'sharp';
import { DYED } from '../../../content/models/doll/dyed.ts';

/** What `npm run content` has made in `res/`, by name. */

export type Extras = Record<string, unknown>;

interface Node {
  name?: string;
  mesh?: number;
  children?: number[];
  extras?: Extras;
}

export interface Surface {
  name: string;
  alphaMode?: 'OPAQUE' | 'MASK' | 'BLEND';
  doubleSided?: boolean;
  extras?: { surface?: string };
  pbrMetallicRoughness?: { baseColorTexture?: { index: number } };
  /** What one sees of its picture from far away. Each part is from 0 to 255. */
  mean?: number[];
}

interface Animation {
  name: string;
  extras?: { moods?: Mood[] };
  samplers: { input: number }[];
}

/** From this second on she makes this face. */
type Mood = [start: number, mood: string];

/** The description at the head of a binary glTF file. */
interface Head {
  nodes: Node[];
  scenes: { nodes: number[] }[];
  meshes: { primitives: { material: number }[] }[];
  materials: Surface[];
  animations?: Animation[];
  accessors: { max: number[] }[];
  textures?: { source?: number; extensions?: Record<string, { source: number }> }[];
  images?: { bufferView: number }[];
  bufferViews: { byteOffset?: number; byteLength: number }[];
}

/** A node of a model, with the names on the way down to it. */
interface Place {
  path: string[];
  extras: Extras;
  surfaces: Surface[];
}

export interface Model {
  /** Whose file it is: some clothes are the dyed sisters of others. */
  file: string;
  dye?: string;
  /** What code can look up in it. */
  parts: string[];
  clips: string[];
  nodes: Place[];
}

/** A movement of a heroine, with the faces that go with it. */
export interface Movement {
  path: string;
  length: number;
  moods?: Mood[];
}

const json = (path: string) => JSON.parse(readFileSync(path, 'utf8'));

function list(folder: string, ending: string) {
  if (!existsSync(folder)) return [];
  const files = readdirSync(folder).filter((file) => file.endsWith(ending));
  return files.map((file) => file.slice(0, -ending.length));
}

function headOf(path: string): Head {
  const bytes = readFileSync(path);
  return JSON.parse(bytes.toString('utf8', 20, 20 + bytes.readUInt32LE(12)));
}

/** Notes on each surface the colour that its picture has on the whole. */
async function lookAtPictures(path: string, { materials, textures, images, bufferViews }: Head) {
  for (const surface of materials ?? []) {
    const texture = textures?.[surface.pbrMetallicRoughness?.baseColorTexture?.index ?? -1];
    const source = texture?.source ?? Object.values(texture?.extensions ?? {})[0]?.source;
    if (source === undefined || !images) continue;
    const bytes = readFileSync(path);
    const start = 28 + bytes.readUInt32LE(12);
    const { byteOffset = 0, byteLength } = bufferViews[images[source].bufferView];
    const picture = bytes.subarray(start + byteOffset, start + byteOffset + byteLength);
    const pixel = sharp(picture).resize(1, 1, { fit: 'fill' }).removeAlpha();
    surface.mean = [...(await pixel.raw().toBuffer())];
  }
}

const namesOf = (things: { name?: string }[] = []) => things.map(({ name = '' }) => name);

function placesOf({ nodes, scenes, meshes, materials }: Head) {
  const visit =
    (way: string[]) =>
    (index: number): Place[] => {
      const { name = '', mesh, children = [], extras = {} } = nodes[index];
      const path = [...way, name];
      const slots = mesh === undefined ? [] : meshes[mesh].primitives;
      const surfaces = slots.map(({ material }) => materials[material]);
      return [{ path, extras, surfaces }, ...children.flatMap(visit(path))];
    };
  return scenes[0].nodes.flatMap(visit([]));
}

const heads = list('res/models', '.glb')
  .filter((id) => !id.startsWith('clip_'))
  .map((id) => [id, headOf(`res/models/${id}.glb`)] as const);

await Promise.all(heads.map(([id, head]) => lookAtPictures(`res/models/${id}.glb`, head)));

export const models: Record<string, Model> = Object.fromEntries(
  heads.map(([file, head]) => [
    file,
    {
      file,
      parts: [...namesOf(head.nodes), ...namesOf(head.materials)],
      clips: namesOf(head.animations),
      nodes: placesOf(head),
    },
  ]),
);
for (const [id, { file, tint }] of Object.entries(DYED)) {
  if (models[file]) models[id] = { ...models[file], dye: tint };
}

const movementsOf = (head: Head, pathOf: (clip: string) => string) =>
  (head.animations ?? []).map(({ name, extras, samplers }): [string, Movement] => {
    const length = Math.max(...samplers.map(({ input }) => head.accessors[input].max[0]));
    return [name, { path: pathOf(name), length, moods: extras?.moods }];
  });

/** Villagers bring their movements along. The faces of heroines have clips of their own. */
export const movements: Record<string, Movement> = Object.fromEntries([
  ...heads
    .flatMap(([id, head]) => movementsOf(head, (clip) => `res/models/${id}.glb#${clip}`))
    .filter(([name, { moods }]) => moods && !name.startsWith('lian')),
  ...list('res/clips', '.glb').flatMap((id) =>
    movementsOf(headOf(`res/clips/${id}.glb`), (clip) => `res/clips/${clip}.glb`),
  ),
]);

export const effects = list('res/effects', '.json');

interface Figure {
  like?: string;
  bones?: { name: string }[];
  clips: object;
  pictures?: object;
}

/** Figures, with their bones and clips. Those without pictures only lend their movements. */
export const figures = Object.fromEntries(
  list('res/figures', '.json').flatMap((id) => {
    const own: Figure = json(`res/figures/${id}.json`);
    const base: Figure = own.like ? json(`res/figures/${own.like}.json`) : own;
    const clips = Object.keys({ ...base.clips, ...own.clips });
    return own.pictures ? [[id, { parts: [...namesOf(base.bones), ...clips], clips }]] : [];
  }),
);

/** By sound id. */
export const sounds: Record<string, { file: string; loop?: number[] }> =
  json('res/sounds/sounds.json');

/** Pictures on sheets, with and without their package, and files of all kinds by their path. */
export const pictures = list('res/sheets', '.json').flatMap((sheet) => {
  const names = Object.keys(json(`res/sheets/${sheet}.json`).frames);
  return [...names, ...names.map((name) => `ui://${sheet.split('-')[0]}/${name}`)];
});
export const files = readdirSync('res', { recursive: true }).map((file) => `res/${String(file)}`);
