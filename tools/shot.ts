/**
 * Saves pictures of components: `npm run shot garden/PanelSeedDialog mall/PanelMallDialog`. The words
 * `tall`, `slim`, `wide` and `bound` among the names change the phone and show the nodes that code looks
 * up; no name means all.
 */
import { mkdirSync } from 'node:fs';
import sharp from 'sharp';
import { openBrowser } from './bench/browser.ts';

const FOLDER = 'pictures';
const words = process.argv.slice(2);
const names = words.filter((word) => word.includes('/'));
const others = words.filter((word) => !word.includes('/'));

const { open, close } = await openBrowser();
const page = await open('?ui=base/Close', [576, 1024], 'window.takePicture');
mkdirSync(FOLDER, { recursive: true });

for (const ui of names.length ? names : await page.evaluate<string[]>('components')) {
  const query = new URLSearchParams({ ui });
  for (const word of others) query.set(word === 'bound' ? 'bound' : 'shape', word);
  const shot = `takePicture('${query}')`;
  const { png, problems } = await page.evaluate<{ png: string; problems: string[] }>(shot);
  for (const problem of problems) console.error(problem);
  const file = `${FOLDER}/${[ui.replace(/[/.]/g, '-'), ...others].join('-')}.png`;
  await sharp(Buffer.from(png, 'base64')).png({ palette: true, quality: 92 }).toFile(file);
  console.log(file);
}
await close();
process.exit();
