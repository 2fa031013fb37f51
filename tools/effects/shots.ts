/** Pictures for reviews: npm run shots [name ...] */
import { mkdirSync } from 'node:fs';
import { chromium, type Page } from 'playwright-core';
import { createServer } from 'vite';
import { GROUPS } from '../../content/effects/index.ts';
import type { api as Api } from '../viewers/effects/main.ts';

declare const api: typeof Api;

interface Shot {
  size: { width: number; height: number };
  draw(page: Page): Promise<void>;
}

const COLUMNS = 3;
const ROW = 146;

/** Every effect of a group at four moments. */
const sheet = (names: string[]): Shot => ({
  size: { width: 1440, height: Math.ceil(names.length / COLUMNS) * ROW },
  draw: (page) =>
    page.evaluate(([ids, columns]) => api.sheet(ids, columns), [names, COLUMNS] as const),
});

const BEST: Record<string, number[]> = {
  e_chuansongmen_jin_fen: [1.6],
  e_jiesuan_gjbs: [2.2],
  e_map06_jl_zhaohuan: [0.42],
  e_zhujiemian_huanren02: [0.35],
};

const shots: Record<string, Shot> = {
  'in-use': {
    size: { width: 1440, height: 640 },
    draw: (page) => page.evaluate(() => api.inUse()),
  },
  magic: {
    size: { width: 1440, height: 420 },
    draw: (page) =>
      page.evaluate((best) => api.sheet(Object.keys(best), 4, Object.values(best)), BEST),
  },
  ...Object.fromEntries(
    Object.entries(GROUPS).map(([name, effects]) => [name, sheet(Object.keys(effects))]),
  ),
};

const out = new URL('../pictures/', import.meta.url).pathname;
mkdirSync(out, { recursive: true });
const server = await createServer({
  configFile: new URL('../vite.config.ts', import.meta.url).pathname,
  logLevel: 'error',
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
for (const [name, { size, draw }] of Object.entries(shots)) {
  if (only.length && !only.includes(name)) continue;
  const page = await browser.newPage({ viewport: size });
  page.on('pageerror', (error) => console.error(name, error.message));
  await page.goto(server.resolvedUrls?.local[0] ?? '');
  await page.waitForFunction('window.api');
  await draw(page);
  await page.screenshot({ path: `${out}${name}.jpg`, type: 'jpeg', quality: 88 });
  await page.close();
  console.log(`pictures/${name}.jpg`);
}
await browser.close();
await server.close();
