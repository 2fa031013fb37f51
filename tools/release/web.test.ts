import { chromium, type Page } from 'playwright';
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { toFirstScreen } from '../bench/roads.ts';
import { CHROMIUM } from '../chromium.ts';
import { Workshop } from '../content/Workshop.ts';
import { gather } from './gather.ts';
import { serveFolder } from './serveFolder.ts';
import { buildWeb } from './web.ts';

const OUT = '.cache/web';

/** How many colours one sees. Nothing has one, a place has thousands. */
async function look(page: Page) {
  const { entropy } = await sharp(await page.screenshot()).stats();
  return entropy;
}

test('the first choice shows its pictures, and its girls come alive, in whatever order the files come', async () => {
  const workshop = new Workshop();
  await buildWeb(await gather(workshop, []), '', OUT);
  workshop.close();
  const browser = await chromium.launch(CHROMIUM);
  for (const late of [/first-/, /allFeatures-/, /index.html/]) {
    const { address, close } = await serveFolder(OUT, {}, late);
    const page = await browser.newPage({ viewport: { width: 576, height: 1024 } });
    page.setDefaultTimeout(300_000);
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
  await browser.close();
});
