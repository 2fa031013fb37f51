import { join } from 'node:path';

/** The content of each file by its ending: `{ json: ..., webp: ... }`. */
export type Made = Record<string, Uint8Array | string>;

/** What can be made, by the path of its files below `res/`, without their endings. */
export type Goods = Record<string, () => Made | Promise<Made>>;

/** Says what can be made of a source. `Module` is what the source exports, `file` where it lies. */
export type Kind<Module> = (module: Module, file: string) => Goods | Promise<Goods>;

/** Things by their names become the goods of a folder. */
export function goods<Thing>(
  folder: string,
  things: Record<string, Thing> | [name: string, thing: Thing][],
  make: (thing: Thing, name: string) => Made | Promise<Made>,
): Goods {
  const entries = Array.isArray(things) ? things : Object.entries(things);
  return Object.fromEntries(
    entries.map(([name, thing]) => [join(folder, name), () => make(thing, name)]),
  );
}

/** What is wrong with the content, with the place to mend: `content/ui/garden/Soil.xml:4 ...`. */
export class Fault extends Error {}
