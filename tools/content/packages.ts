import { existsSync, readFileSync } from 'node:fs';
import type { SpritesheetData } from 'pixi.js';
import { globSync } from 'tinyglobby';
import type { PackageFile } from '../../src/uikit/layout/UiPackage.ts';
import { wardrobeTables } from './wardrobe.ts';
import type { Workshop } from './Workshop.ts';

const FOLDER = 'content/ui';
/** The first screen must not wait for the pictures of all others. */
const ALONE = 'loading';

export const packageNames = () =>
  globSync(`${FOLDER}/*`, { onlyDirectories: true }).map((path) => path.split('/')[2]);

/** Makes one file of a package's layouts and the tables of its sheets, as the game loads it. */
export async function joinPackage(name: string, workshop: Workshop): Promise<PackageFile> {
  const drawn = await workshop.allOf(`${FOLDER}/${name}/pictures.ts`);
  const sheets = drawn.sort().map(readTable);
  // Clothes are shown everywhere.
  if (name === 'base') sheets.push(...wardrobeTables());
  const needs = new Set(name === ALONE ? [] : ['base']);
  addNeeds(name, needs);
  return { sheets, needs: [...needs], layouts: readLayouts(name) };
}

const readTable = (sheet: string): SpritesheetData =>
  JSON.parse(readFileSync(`res/${sheet}.json`, 'utf8'));

/** `<main.CustomSourceBar>` needs the package `main`, and all that this one needs. */
function addNeeds(name: string, needs: Set<string>) {
  const sources = Object.values(readLayouts(name)).join();
  for (const [, other] of sources.matchAll(/[<"](\w+)\.[A-Z]/g)) {
    if (needs.has(other) || !existsSync(`${FOLDER}/${other}`)) continue;
    needs.add(other);
    addNeeds(other, needs);
  }
}

function readLayouts(name: string): Record<string, string> {
  const files = globSync(`${FOLDER}/${name}/*.xml`).sort();
  return Object.fromEntries(
    files.map((file) => [file.slice(file.lastIndexOf('/') + 1, -4), readFileSync(file, 'utf8')]),
  );
}
