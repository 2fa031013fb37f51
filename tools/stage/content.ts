/** Gathers in out/ what home needs from the kits next door, and lets them make what is missing. */
import { execSync } from 'node:child_process';
import { cpSync, existsSync, mkdirSync, statSync, writeFileSync } from 'node:fs';
import { modelOf } from '../../src/render/models.ts';
import type { PackageFile } from '../../src/uikit/layout/UiPackage.ts';
import { TABS, type Part } from '../../src/hub/clothes.ts';
import { cutSheets } from './cutSheets.ts';
import { pictureTest, readJson, withParts } from './layouts.ts';
import { writeLetters } from './letters.ts';

const here = new URL('..', import.meta.url).pathname;
const kit = (name: string) => `${here}../${name}/`;
const out = `${here}out/`;

/** The screens, in the order in which one sees them, and the pictures that only code names. */
const SCREENS = [
  { name: 'main', components: ['PanelMain'], others: /^icon-gem$/ },
  {
    name: 'change_cloth',
    components: ['PanelChangeCloth', ...Object.values(TABS)],
    others: /^tile-\d$/,
  },
];

for (const name of ['doll', 'scenery', 'sound', 'layout']) {
  if (existsSync(`${kit(name)}out`)) continue;
  const options = { cwd: kit(name), stdio: 'inherit' } as const;
  execSync('npm install', options);
  // The pictures of the layouts are drawn on installation.
  if (name !== 'layout') execSync('npm run generate', options);
}

for (const folder of ['uipkg', 'sheets', 'fonts']) mkdirSync(out + folder, { recursive: true });
for (const name of ['doll', 'scenery', 'sound']) {
  cpSync(`${kit(name)}out`, out + name, { recursive: true, filter: isNew });
}

// Only clothes that somebody has sewn.
const parts = readJson<Part[]>(`${kit('world')}rows/part_db.json`)
  .filter(({ modelId }) => modelId.every((id) => existsSync(`${out}doll/${modelOf(id).file}.glb`)))
  .map(({ id, name, type, level, modelId }) => ({ id, name, type, level, modelId }));
writeFileSync(`${out}part_db.json`, JSON.stringify(parts));

// The layout kit finds its files from where it is started.
process.chdir(kit('layout'));
const { joinPackage } = await import('../ui/join.ts');
const packages: Record<string, PackageFile> = { base: await joinPackage('base') };
for (const { name } of SCREENS) packages[name] = await joinPackage(name);

// Each screen brings what those before it have not shown yet, and needs their packages for the rest.
packages.base.sheets = [];
const known = new Set<string>();
const earlier: string[] = [];
let texts = '';
for (const { name, components, others } of SCREENS) {
  const source = components.map((one) => withParts(`${name}/${one}`, packages)).join();
  const isShown = pictureTest(source, others);
  const isMissing = (picture: string) =>
    !known.has(picture) && isShown(picture) && known.add(picture);
  const sheets = await cutSheets('out/sheets', `${out}sheets/${name}`, isMissing);
  packages[name].sheets = sheets.map((sheet) => readJson(`${out}sheets/${sheet}.json`));
  packages[name].needs.push(...earlier);
  earlier.push(name);
  texts += source;
}
for (const name in packages) {
  writeFileSync(`${out}uipkg/${name}.json`, JSON.stringify(packages[name]));
}

// Sentences have letters of their own; at home only the bubbles speak.
const bubbles = readJson<{ when: string; text: string }[]>(`${kit('world')}rows/words_bubble.json`);
const spoken = bubbles.filter(({ when }) => when === 'home').map(({ text }) => text);
await writeLetters(`${out}fonts`, { LookPlay: texts, LookRead: spoken.join(), LookNumber: '' });

/** What has not changed stays, for a running server loses files that are written again. */
function isNew(from: string, to: string) {
  const there = statSync(to, { throwIfNoEntry: false });
  return !there || there.isDirectory() || statSync(from).mtimeMs > there.mtimeMs;
}
