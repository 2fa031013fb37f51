/**
 * Saves pictures of what is 3D: `npm run sheets heroines` or `npm run sheets clips dance`. There are
 * `heroines`, `outfits`, `hats`, `clips`, `films`, `fairies`, `models` and `places`. Parts of names choose
 * some of them, and `clips dance role=5 suit=9` shows how heroine 5 dances in suit 9.
 */
import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { openBrowser } from './bench/browser.ts';
import { stop } from './stop.ts';

const FOLDER = 'pictures';
/** Rows of one picture. */
const ROWS = 6;
/** How many of them stand in a row. */
const IN_ROW: Record<string, number> = {
  heroines: 1,
  outfits: 4,
  hats: 0.5,
  clips: 1 / 3,
  films: 0.5,
  fairies: 2,
  models: 8,
  places: 4,
};

const [kind = 'heroines', ...rest] = process.argv.slice(2);
const words = rest.filter((word) => !word.includes('='));
const who = (word: string) => Number(rest.find((one) => one.startsWith(`${word}=`))?.split('=')[1]);
const dancer = JSON.stringify({ role: who('role') || undefined, suit: who('suit') || undefined });
if (!(kind in IN_ROW)) stop(`There are sheets of ${Object.keys(IN_ROW).join(', ')}.`);

const { open, close } = await openBrowser();
const page = await open('tools/sheets/index.html', [576, 1024], 'window.sheets');
const names = {
  ...(await page.evaluate<Record<string, string[]>>('names')),
  clips: filesIn('res/clips').filter((name) => !/^(spirit|sp|fairy)_|_scene$/.test(name)),
  films: filesIn('res/_unity/res/Conventional'),
  fairies: filesIn('res/models', '.glb').filter((name) => /^fairy_(?!shenti)/.test(name)),
  models: filesIn('res/models', '.glb').filter((name) => !name.startsWith('clip_')),
}[kind];
const isWanted = (name: string) => !words.length || words.some((word) => name.includes(word));
const wanted = [...new Set(names)].filter(isWanted);
if (!wanted.length) {
  await close();
  stop(`There are no ${kind} called ${words.join(' or ')}. There are: ${names?.join(', ')}.`);
}

mkdirSync(FOLDER, { recursive: true });
const perSheet = IN_ROW[kind] * ROWS;
for (let i = 0; i < wanted.length; i += perSheet) {
  const some = JSON.stringify(wanted.slice(i, i + perSheet));
  const picture = await page.evaluate<string>(`sheets.${kind}(${some}, ${dancer})`);
  const file = `${FOLDER}/${[kind, ...rest, i / perSheet + 1].join('-')}.jpg`;
  writeFileSync(file, Buffer.from(picture, 'base64'));
  console.log(file);
}
await close();
process.exit();

function filesIn(folder: string, ending = '') {
  const files = readdirSync(folder).filter((file) => file.endsWith(ending));
  return files.map((file) => file.replace(/\.\w+$/, ''));
}
