import { readdirSync, readFileSync } from 'node:fs';
import { joinPackage, packageNames } from './packages.ts';
import type { Workshop } from './Workshop.ts';

type Make = (workshop: Workshop) => string | Buffer | Promise<string>;

/** Files that take no time, by their path: they are made anew whenever somebody asks. */
export function lightFiles(): Record<string, Make> {
  const packages = packageNames().map((name): [string, Make] => [
    `res/uipkg/${name}.json`,
    async (workshop) => JSON.stringify(await joinPackage(name, workshop)),
  ]);
  const settings = readdirSync('content/cfg').map((file): [string, Make] => [
    `res/cfg/${file}`,
    () => readFileSync(`content/cfg/${file}`),
  ]);
  return Object.fromEntries([...packages, ...settings, ...Object.entries(PLACES)]);
}

/** Where files are: each lies where its name says, unless a release moves it. */
const PLACES: Record<string, Make> = {
  'version.json': () => '{}',
  'fileconfig.json': () => '{}',
  'url_path.json': () => '{"path": ""}',
};
