/** Contact sheets for reviews: npm run shots [name ...] */
import { mkdirSync } from 'node:fs';
import { chromium, type Page } from 'playwright-core';
import { createServer } from 'vite';
import { FLOWER_KINDS } from '../../content/art/kit/icons/flowers.ts';
import type { api as Api } from '../viewers/plants/main.ts';

/**
 * Exists in the browser page and not in Node. The declaration gives types to the functions passed
 * to page.evaluate(), which run over there.
 */
declare const api: typeof Api;

const STAGES = ['01', '02', '03_lv1', '04_lv1', '04_lv2', '04_lv3', '04_lv4', '04_lv5'];

/**
 * The first kind gives flower01_01 to flower01_04_lv5. The first stage of a kind also carries its
 * name: slice(6) cuts off `flower`, which leaves `01_01` and the kind.
 */
const flowers = FLOWER_KINDS.flatMap((kind, i) =>
  STAGES.map((stage) => {
    const id = `flower${String(i + 1).padStart(2, '0')}_${stage}`;
    return { id, label: stage === '01' ? `${id.slice(6)} ${kind}` : stage };
  }),
);
const signs = [1, 2, 3, 4, 5].map((level) => ({ id: `pz${level}`, label: `pz${level}` }));
const care = ['bozhong', 'jiaoshui', 'shifei', 'e_hy_sun'].map((id) => ({
  id,
  label: id,
  time: 0.45,
}));
/**
 * One model five times over, at five moments of the same clip.
 */
const opening = [0, 0.45, 0.65, 0.9, 1.6].map((time) => ({
  id: 'qisehua',
  clip: 'qisehua_open',
  label: `qisehua_open ${time} s`,
  time,
}));

const sheets: Record<string, { size: [number, number]; draw: (page: Page) => Promise<void> }> = {
  flowers: {
    size: [1440, 1980],
    // The cells go in as an argument because the function is sent to the page as text and cannot
    // see the variables of this module.
    draw: (page) => page.evaluate((cells) => api.sheet(cells, 8, 2.5, 0.37), flowers),
  },
  signs: {
    size: [1200, 300],
    draw: (page) => page.evaluate((cells) => api.sheet(cells, 5, 1.4, 0.25), signs),
  },
  care: {
    size: [1200, 330],
    draw: (page) => page.evaluate((cells) => api.sheet(cells, 4, 2.7, -0.26), care),
  },
  qisehua: {
    size: [1200, 240],
    draw: (page) => page.evaluate((cells) => api.sheet(cells, 5, 2.9, 0.3), opening),
  },
  garden: {
    size: [576, 1024],
    draw: async (page) => {
      // One plant has just grown, another is being watered.
      await page.evaluate(async () => {
        api.step(0.5);
        await api.plots[6].care();
        api.step(1.1);
      });
      // This pause is in real time, unlike api.step(), which is told how far to go.
      await page.waitForTimeout(500);
      await page.evaluate(async () => {
        await api.plots[7].care();
        api.step(0.5);
      });
    },
  },
};

const out = new URL('../pictures/', import.meta.url).pathname;
mkdirSync(out, { recursive: true });
const server = await createServer({
  configFile: new URL('../vite.config.ts', import.meta.url).pathname,
  logLevel: 'error',
});
// `resolvedUrls` is null until the server listens, so this comes before the first page is opened.
await server.listen();
/**
 * CHROMIUM names another browser if the usual path does not fit. The flags have WebGL drawn by
 * SwiftShader in software, so no graphics card is needed.
 */
const browser = await chromium.launch({
  executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
  args: [
    '--use-gl=angle',
    '--use-angle=swiftshader',
    '--enable-unsafe-swiftshader',
    '--no-sandbox',
  ],
});
/**
 * Here a name must match a sheet's key in full, not just in part.
 */
const only = process.argv.slice(2);
for (const [name, { size, draw }] of Object.entries(sheets)) {
  if (only.length && !only.includes(name)) continue;
  // Every sheet gets a fresh page, so the steps taken in the garden leave no trace in another
  // picture. The viewport sets the size of the screenshot.
  const page = await browser.newPage({ viewport: { width: size[0], height: size[1] } });
  page.on('pageerror', (error) => console.error(name, error.message));
  await page.goto(server.resolvedUrls?.local[0] ?? '');
  // The string is evaluated in the page again and again until it is truthy. Drawing earlier would
  // fail, since draw() calls `api`.
  await page.waitForFunction('window.api');
  await draw(page);
  await page.screenshot({ path: `${out}${name}.png` });
  await page.close();
  console.log(`pictures/${name}.png`);
}
// An open browser or server would keep the process from ending.
await browser.close();
await server.close();
