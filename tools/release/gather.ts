import { readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';
import { lightFiles } from '../content/light.ts';
import { joinPackage, packageNames } from '../content/packages.ts';
import { write } from '../content/write.ts';
import type { Workshop } from '../content/Workshop.ts';
import { firstSheets } from './firstSheets.ts';

/** Contents of files, by the path under which the game asks for them. */
export type Files = Map<string, Buffer>;

/** Files that are packed here and unpacked by the game, so that any server and any host will do. */
const PACKABLE = /\.(glb|json)$/;
/** Packages bring the tables of sheets along, and sheets the pictures of clothes and people. */
const PARTS = /^res\/(sheets\/.*\.json|2d\/.*\.json|models\/.*\.webp|portraits\/.*)$/;

/** A release for testers has a door to the tools of developers: see `PanelSetting`. */
const isForTesters = () => Boolean(process.env.VITE_DEBUG_CODE);
/** The page of all layers has a package for itself, and so have these tools. */
const forPlayers = () =>
  packageNames().filter((name) => name !== 'tryout' && (name !== 'debug' || isForTesters()));
const FOR_EDITORS = 'res/cfg/editorConfig.json';

/**
 * Everything that a release has beside its code, with some of the UI packages. The pictures that one sees
 * first lie on sheets of their own.
 */
export async function gather(
  workshop: Workshop,
  firstPictures: string[],
  names = forPlayers(),
): Promise<Files> {
  const files: Files = new Map();
  for (const file of await workshop.files()) {
    if (!PARTS.test(file)) files.set(file, readFileSync(file));
  }
  for (const [path, make] of Object.entries(lightFiles())) {
    if (!PARTS.test(path) && path !== FOR_EDITORS)
      files.set(path, Buffer.from(await make(workshop)));
  }
  const others = packageNames().filter((name) => !names.includes(name));
  const theirs = new RegExp(`^res/(uipkg|sheets)/(${others.join('|')})[-.]`);
  for (const path of files.keys()) if (theirs.test(path)) files.delete(path);

  const first = await firstSheets(names, firstPictures);
  for (const { table, image } of first) files.set(`res/sheets/${table.meta.image}`, image);
  for (const name of names) {
    const file = await joinPackage(name, workshop);
    for (const { frames } of file.sheets) {
      for (const picture of firstPictures) delete frames[picture];
    }
    if (name === 'base') file.sheets.unshift(...first.map(({ table }) => table));
    files.set(`res/uipkg/${name}.json`, Buffer.from(JSON.stringify(file)));
  }
  for (const [path, content] of files) if (PACKABLE.test(path)) files.set(path, pack(content));
  return files;
}

function pack(content: Buffer) {
  const packed = gzipSync(content, { level: 9 });
  return packed.length < content.length * 0.95 ? packed : content;
}

export function writeAll(folder: string, files: Files) {
  for (const [path, content] of files) write(`${folder}/${path}`, content);
}
