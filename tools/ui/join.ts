import { readdir, readFile } from 'node:fs/promises';
import type { SpritesheetData } from 'pixi.js';
import type { PackageFile } from '../../src/uikit/layout/UiPackage.ts';

const FOLDER = 'content/ui';
/** The first screen must not wait for the pictures of all others. */
const ALONE = 'loading';

/** Makes one file of a package's layouts, as the game loads it. */
export async function joinPackage(name: string): Promise<PackageFile> {
  const sheets = await readJson<Record<string, string[]>>('out/sheets.json');
  const tables = (sheets[name] ?? []).map((sheet) => {
    return readJson<SpritesheetData>(`out/sheets/${sheet}.json`);
  });
  return {
    sheets: await Promise.all(tables),
    needs: await findNeeds(name, new Set(name === ALONE ? [] : ['base'])),
    layouts: await readLayouts(name),
  };
}

/** `<main.CustomSourceBar>` needs the package `main`, and all that this one needs. */
async function findNeeds(name: string, found: Set<string>) {
  const sources = Object.values(await readLayouts(name)).join();
  for (const [, other] of sources.matchAll(/[<"](\w+)\.[A-Z]/g)) {
    if (found.has(other)) continue;
    found.add(other);
    await findNeeds(other, found);
  }
  return [...found];
}

async function readJson<Content>(file: string): Promise<Content> {
  return JSON.parse(await readFile(file, 'utf8'));
}

async function readLayouts(name: string) {
  const layouts: Record<string, string> = {};
  for (const file of await readdir(`${FOLDER}/${name}`)) {
    const [, component] = /^(.+)\.xml$/.exec(file) ?? [];
    if (component) layouts[component] = await readFile(`${FOLDER}/${name}/${file}`, 'utf8');
  }
  return layouts;
}

/** Everything to look at: `garden/PanelSeedDialog`, and also `main/PanelMain.play` if it has such a sample. */
export async function listComponents() {
  const files = await readdir(FOLDER, { recursive: true });
  const names = files.map((file) => /^(.+)\.xml$|^(.+\..+)\.sample\.json$/.exec(file));
  return names.flatMap((name) => name?.[1] ?? name?.[2] ?? []).sort();
}
