// Builds models and clips into out/: npm run generate [part of a name ...]
// Without a name, only what changed is built. Every recipe file is worked on by its own process.

import { fork } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { deliver } from '../../content/models/doll/base/deliver.ts';
import { type Recipes, theHeroine } from '../../content/models/doll/recipe.ts';
import { stamp } from './stamp.ts';

const here = (path: string) => new URL(path, import.meta.url).pathname;
const out = here('./out/');
const book = `${out}stamps.json`;

const open = async (file: string) => ((await import(file)) as { recipes: Recipes }).recipes;
const wanted = (id: string, words: string[]) => !words.length || words.some((w) => id.includes(w));

/** Makes the wanted parts of one recipe file. */
async function cook(file: string, words: string[]) {
  for (const [id, make] of Object.entries(await open(file))) {
    if (!wanted(id, words)) continue;
    const { bytes, triangles } = await deliver(make(theHeroine(), id));
    writeFileSync(`${out}${id}.glb`, bytes);
    const size = (bytes.length / 1024).toFixed(0);
    console.log(`${id.padEnd(34)}${String(triangles).padStart(6)} triangles${size.padStart(5)} KB`);
  }
}

async function cookAll(words: string[]) {
  mkdirSync(out, { recursive: true });
  const start = performance.now();
  const known = existsSync(book) ? JSON.parse(readFileSync(book, 'utf8')) : {};
  const names = readdirSync(here('./src/recipes/'), { recursive: true }) as string[];
  const files = names
    .filter((name) => name.endsWith('.ts'))
    .map((name) => here(`./src/recipes/${name}`));
  const ids = await Promise.all(files.map(async (file) => Object.keys(await open(file))));
  const stampOf = (file: string) => stamp(file, here('./src/base/deliver.ts'));
  const queue = files.filter((file, i) =>
    words.length ? ids[i].some((id) => wanted(id, words)) : known[file] !== stampOf(file),
  );

  const worker = async () => {
    for (let file = queue.shift(); file; file = queue.shift()) {
      delete known[file];
      const child = fork(here(import.meta.url), ['--cook', file, ...words]);
      const failed = await new Promise((end) => child.on('exit', end));
      if (failed) process.exitCode = 1;
      else if (!words.length) known[file] = stampOf(file);
    }
  };
  await Promise.all(Array.from({ length: Math.ceil(availableParallelism() / 2) }, worker));
  writeFileSync(book, JSON.stringify(known));
  writeFileSync(`${out}parts.json`, JSON.stringify(ids.flat().sort()));
  console.log(`${((performance.now() - start) / 1000).toFixed(1)} s`);
}

const [first, ...rest] = process.argv.slice(2);
if (first === '--cook') await cook(rest[0], rest.slice(1));
else await cookAll(first ? [first, ...rest] : []);
