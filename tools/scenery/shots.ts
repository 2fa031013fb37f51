// Contact sheets of the places, for reviews: npm run shots [name ...]

import { mkdirSync } from 'node:fs';
import { type Page, chromium } from 'playwright-core';
import sharp, { type OverlayOptions } from 'sharp';
import { createServer } from 'vite';
import { SAMPLES, SHELF } from '../../content/models/places/samples.ts';
import type { Studio } from '../viewers/scenery/main.ts';

/**
 * Exists in the page, not here. Functions given to `page.evaluate` are sent there as text, so they
 * can use `api` but nothing from this file; what they need goes along as an argument.
 */
declare const api: Studio;

/**
 * What is left out means the place by day, with the suit `rose` and nothing over it.
 */
interface Shot {
  place: string;
  night?: boolean;
  suit?: string;
  /** Shades what the interface covers: bars above and below, icons at both sides. */
  covered?: boolean;
}

/** Each sheet: the width of one picture, and the pictures from left to right. */
const sheets: Record<string, [number, Shot[]]> = {
  home: [
    576,
    [
      { place: 'map01', suit: 'rose' },
      { place: 'map01', suit: 'petal', night: true },
      { place: 'map01', suit: 'sea', covered: true },
    ],
  ],
  places: [
    400,
    [
      { place: 'map02' },
      { place: 'map04', suit: 'weekend' },
      { place: 'map05', suit: 'stage' },
      { place: 'map_hudong', suit: 'forest' },
    ],
  ],
  more: [
    400,
    [
      { place: 'map07_wangzuo', suit: 'frost' },
      { place: 'map07_fangjian', suit: 'candy' },
      { place: 'map_1001', suit: 'school' },
      { place: 'map01_cjdj', suit: 'moon', night: true },
    ],
  ],
};

const out = new URL('../pictures/', import.meta.url).pathname;
mkdirSync(out, { recursive: true });
const configFile = new URL('../vite.config.ts', import.meta.url).pathname;
/**
 * The viewer is served from its sources for as long as this script runs, so no build has to come
 * first.
 */
const server = await createServer({ configFile, logLevel: 'error' });
await server.listen();
/**
 * SwiftShader draws WebGL on the processor, so this also works where there is no graphics card.
 */
const browser = await chromium.launch({
  executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
  args: ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
});
const only = process.argv.slice(2);
/**
 * Whole names of sheets, with `samples` as one more beside those in the table. No names at all
 * means every sheet.
 */
const wanted = (name: string) => !only.length || only.includes(name);

for (const [name, [width, shots]] of Object.entries(sheets)) {
  if (!wanted(name)) continue;
  // Phones held upright, 9 to 16: a width of 576 gives 1024, and 400 gives 711.
  const height = Math.round((width * 16) / 9);
  // One page serves a whole sheet, and its viewport is exactly one picture. The shots therefore
  // have to follow each other, each captured before the next is shown.
  const page = await open(width, height);
  const layers: OverlayOptions[] = [];
  for (const [i, { place, night = false, suit = 'rose', covered }] of shots.entries()) {
    await page.evaluate(([id, dark, worn]) => api.show(id, dark, worn), [
      place,
      night,
      suit,
    ] as const);
    // The third picture of `home` begins at 2 * 576 = 1152.
    const spot = { left: i * width, top: 0 };
    layers.push({ input: await page.screenshot(), ...spot });
    // Later layers lie on top, so the shade has to follow its screenshot.
    if (covered) layers.push({ input: interfaceOver(width, height), ...spot });
  }
  await page.close();
  await save(name, width * shots.length, height, layers);
}

// This sheet is a single screenshot of the whole shelf, with the names laid over it as a second
// layer of the same size.
if (wanted('samples')) {
  const cell = 170;
  const { cols, rows } = SHELF;
  const page = await open(cols * cell, rows * cell);
  await page.evaluate(([c, r]) => api.shelf(c, r), [cols, rows] as const);
  await save('samples', cols * cell, rows * cell, [
    { input: await page.screenshot() },
    { input: labels(Object.keys(SAMPLES), cell) },
  ]);
}
await browser.close();
await server.close();

async function open(width: number, height: number): Promise<Page> {
  const page = await browser.newPage({ viewport: { width, height } });
  // The script runner marks functions with a helper that the page does not know.
  await page.addInitScript('window.__name = (f) => f');
  page.on('pageerror', (e) => console.error(e.message));
  await page.goto(server.resolvedUrls!.local[0]);
  // The page may count as loaded before its script has set `api`, and the first `evaluate` needs
  // it.
  await page.waitForFunction('window.api');
  return page;
}

async function save(name: string, width: number, height: number, layers: OverlayOptions[]) {
  const paper = sharp({ create: { width, height, channels: 3, background: '#fff' } });
  await paper.composite(layers).jpeg({ quality: 90 }).toFile(`${out}${name}.jpg`);
  console.log(`pictures/${name}.jpg`);
}

function interfaceOver(width: number, height: number): Buffer {
  // Two rectangles, of which `evenodd` fills what lies between them: the inner one stays clear.
  // The numbers belong to a screen of 576 by 1024 and the view box scales them, so at a width of
  // 400 the left strip is 64 pixels wide instead of 92.
  const covered = 'M0 0H576V1024H0Z M92 180V824H484V180Z';
  return Buffer.from(
    `<svg width="${width}" height="${height}" viewBox="0 0 576 1024">
      <path d="${covered}" fill="#fff8fb" fill-opacity=".72" fill-rule="evenodd"/>
    </svg>`,
  );
}

function labels(names: string[], cell: number): Buffer {
  const { cols, rows } = SHELF;
  const texts = names.map((name, i) => {
    // Names fill the rows from left to right in the order of `SAMPLES`, centred near the lower
    // edge of their cells. With cells of 170 the first stands at x 85, y 164.9.
    const [x, y] = [((i % cols) + 0.5) * cell, (Math.floor(i / cols) + 0.97) * cell];
    return `<text x="${x}" y="${y}">${name}</text>`;
  });
  return Buffer.from(
    `<svg width="${cols * cell}" height="${rows * cell}" font-family="sans-serif" font-size="14"
      font-weight="600" fill="#9a5470" text-anchor="middle">${texts.join('')}</svg>`,
  );
}
