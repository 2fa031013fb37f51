/*
 * Builds the web release once, then plays its start in a real browser under bad conditions: files
 * that arrive in halves, a line that breaks, and tries that fail or hang. Each test serves the
 * built folder anew and opens its own page, while the browser and the build are shared. Failures
 * are made with Playwright routes, which have to be set before the page asks for the file in
 * question.
 */
import { chromium, type Browser, type Page, type Route } from 'playwright';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { resident } from '../../tests/resident.ts';
import { drawNothing } from '../bench/browser.ts';
import { toFirstScreen, toFirstTap } from '../bench/roads.ts';
import { CHROMIUM } from '../chromium.ts';
import { Workshop } from '../content/Workshop.ts';
import { gather } from './gather.ts';
import { serveFolder } from './serveFolder.ts';
import { buildWeb } from './web.ts';

const OUT = '.cache/web';
const abort = (route: Route) => route.abort();
let browser: Browser;

beforeAll(async () => {
  const workshop = new Workshop();
  await buildWeb(await gather(workshop, []), '', OUT);
  workshop.close();
  browser = await chromium.launch(CHROMIUM);
});

afterAll(() => browser.close());

async function openPage() {
  const page = await browser.newPage({ viewport: { width: 576, height: 1024 } });
  page.setDefaultTimeout(300_000);
  return page;
}

/** How many colours one sees. Nothing has one, a place has thousands. */
async function look(page: Page) {
  // A picture of one flat colour has an entropy of 0, and the number grows with the variety of
  // what is drawn.
  const { entropy } = await sharp(await page.screenshot()).stats();
  return entropy;
}

test('the first choice shows its pictures, and its girls come alive, in whatever order the files come', async () => {
  // Each round holds back the second half of other files, so that the rest overtakes them.
  for (const late of [/first-/, /allFeatures-/, /index.html/]) {
    const { address, close } = await serveFolder(OUT, {}, late);
    const page = await openPage();
    const complaints: string[] = [];
    page.on('pageerror', ({ message }) => complaints.push(message));
    await page.goto(address);
    await toFirstScreen(page);
    await expect.poll(() => look(page), { interval: 500 }).toBeGreaterThan(6);
    const portrait = `game.Director.findPanelByName('PanelRoleSelect').cards[0].portrait`;
    await page.waitForFunction(`${portrait}?.parent`);
    expect(complaints).toEqual([]);
    await page.close();
    close();
  }
});

test('a player who waits while the line is down gets home with 再试一次 once it is back', async () => {
  const { address, close } = await serveFolder(OUT);
  const page = await openPage();
  await page.addInitScript(drawNothing);
  const record = JSON.stringify({ __version__: 2, ...resident });
  // Init scripts run before the scripts of the page, so the game finds this record at its very
  // first look.
  await page.addInitScript((text) => localStorage.setItem('record_game274', text), record);
  const home = /allFeatures-/;
  await page.route(home, abort);
  await page.goto(address);
  const again = page.getByRole('button', { name: '再试一次' });
  await again.waitFor();
  await page.evaluate('game.Loop.skip(16)');
  await page.unroute(home);
  await again.click();
  await toFirstTap(page);
  await page.mouse.down();
  await page.mouse.up();
  await page.waitForFunction(`game.Director.findPanelByName('PanelMain')?.isLoaded`);
  await page.close();
  close();
});

// `abort` ends a request with an error at once. The empty answer never settles it, so the request
// stays open.
test.each([
  { lost: 'the first script', file: /index-.*js/, how: 'fails', answer: abort },
  { lost: 'what the first script brings', file: /Start-/, how: 'hangs', answer: () => {} },
])('without $lost, 再试一次 also helps after a try that $how', async ({ file, answer }) => {
  const { address, close } = await serveFolder(OUT);
  const page = await openPage();
  await page.addInitScript(drawNothing);
  await page.route(file, abort);
  await page.goto(address);
  const again = page.getByRole('button', { name: '再试一次' });
  await again.waitFor();
  // Of several matching routes the one added last is asked first, so this covers `file` as well
  // and decides how the second try ends.
  await page.route('**', answer);
  await again.click();
  // The button of the first failure has to go first, or the next wait would be content with it and
  // the second try would not be tested.
  await again.waitFor({ state: 'hidden' });
  await again.waitFor();
  await page.unrouteAll();
  await again.click();
  await toFirstTap(page);
  await page.close();
  close();
});
