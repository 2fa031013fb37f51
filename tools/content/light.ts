import { readFileSync } from 'node:fs';
import { settings } from '../tables/assets/settings.ts';
import { joinPackage, packageNames } from './packages.ts';
import { wardrobeSheet, wardrobeTables } from './wardrobe.ts';
import type { Workshop } from './Workshop.ts';

type Make = (workshop: Workshop) => string | Buffer | Promise<string | Buffer>;

/** Files that take no time, by their path: they are made anew each time. */
export function lightFiles(): Record<string, Make> {
  const files: Record<string, Make> = {
    // Each file lies where its name says, unless a release moves it.
    'version.json': () => '{}',
    'fileconfig.json': () => '{}',
    'url_path.json': () => '{"path": ""}',
  };
  files['res/cfg/2dpart.json'] = async (workshop) => {
    const layers = await workshop.allOf('tools/content/portraits/layers.ts');
    const places = layers.map(
      (name) => `"${name.slice('2d/'.length)}":${readFileSync(`res/${name}.json`)}`,
    );
    return `{${places.join()}}`;
  };
  for (const name of packageNames()) {
    files[`res/uipkg/${name}.json`] = async (workshop) =>
      JSON.stringify(await joinPackage(name, workshop));
  }
  for (const [file, make] of Object.entries(settings)) files[`res/cfg/${file}`] = make;
  for (const table of wardrobeTables()) {
    const sheet = `res/sheets/${table.meta.image}`;
    files[sheet] = (workshop) => wardrobeSheet(table, workshop);
    files[sheet.replace('.webp', '.json')] = () => JSON.stringify(table);
  }
  return files;
}
