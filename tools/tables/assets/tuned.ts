import { existsSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { format } from 'prettier';
import { difference, merge, type Tree } from './difference.ts';
import { readFacts } from './facts.ts';
import { springsOf } from './springs.ts';
import { looksOf } from './toon.ts';

/** What follows from the content, before a developer has tuned anything in the running game. */
const BASES = {
  looks: () => looksOf(readFacts().models),
  springs: () => springsOf(readFacts().models),
  /** Where the camera of the editor stands. */
  views: () => ({}),
  shaders: () => ({}),
} satisfies Record<string, () => object>;

export type Tunable = keyof typeof BASES;

/** Tests name another folder, so that they leave the content alone. */
export const folderOfTuned = () => process.env.TUNED_IN ?? 'content';

const fileOf = (name: Tunable, folder: string) => `${folder}/tuned/${name}.json`;
const baseOf = (name: Tunable): Tree => JSON.parse(JSON.stringify(BASES[name]()));

/**
 * Settings with all that developers have tuned. Only what they changed is kept in `content/tuned/`, so all
 * else still follows the content.
 */
export function readTuned(name: Tunable, folder = folderOfTuned()): Tree {
  const file = fileOf(name, folder);
  return existsSync(file)
    ? merge(baseOf(name), JSON.parse(readFileSync(file, 'utf8')))
    : baseOf(name);
}

export async function writeTuned(name: Tunable, wanted: Tree, folder = folderOfTuned()) {
  const file = fileOf(name, folder);
  const changes = difference(baseOf(name), wanted);
  if (!changes) return rmSync(file, { force: true });
  const text = await format(JSON.stringify(changes), { parser: 'json', printWidth: 100 });
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, text);
}
