// Contact sheets of the doll, for reviews: npm run shots [name ...]

import { mkdirSync } from 'node:fs';
import { type Page, chromium } from 'playwright-core';
import sharp from 'sharp';
import { createServer } from 'vite';
import type { Studio } from '../viewers/doll/main.ts';
import { SHEETS, type Sheet } from './sheets.ts';

declare const api: Studio;

async function shoot(page: Page, name: string, sheet: Sheet, part: number) {
  await page.evaluate(() => document.querySelectorAll('p').forEach((p) => p.remove()));
  await page.evaluate(sheet.draw, part);
  const file = sheet.parts && sheet.parts > 1 ? `${name}${part + 1}` : name;
  await sharp(await page.screenshot())
    .jpeg({ quality: 86, mozjpeg: true })
    .toFile(`${out}${file}.jpg`);
  console.log(`pictures/${file}.jpg`);
}

const out = new URL('../pictures/', import.meta.url).pathname;
mkdirSync(out, { recursive: true });
const server = await createServer({
  configFile: new URL('../vite.config.ts', import.meta.url).pathname,
  logLevel: 'error',
  // A file saved meanwhile must not reload the page in the middle of a sheet.
  server: { hmr: false },
});
await server.listen();
const browser = await chromium.launch({
  executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
  args: [
    '--use-gl=angle',
    '--use-angle=swiftshader',
    '--enable-unsafe-swiftshader',
    '--no-sandbox',
  ],
});
const only = process.argv.slice(2);
for (const [name, sheet] of Object.entries(SHEETS)) {
  if (only.length && !only.includes(name)) continue;
  const [width, height] = sheet.size;
  const page = await browser.newPage({ viewport: { width, height } });
  // The script runner marks functions with a helper that the page does not know.
  await page.addInitScript('window.__name = (f) => f');
  page.on('pageerror', (e) => console.error(name, e.message));
  await page.goto(server.resolvedUrls!.local[0]);
  await page.waitForFunction('window.api');
  if (name === 'screen') await page.waitForTimeout(2500);
  else await page.evaluate(() => api.stop());
  for (let part = 0; part < (sheet.parts ?? 1); part++) await shoot(page, name, sheet, part);
  await page.close();
}
await browser.close();
await server.close();
