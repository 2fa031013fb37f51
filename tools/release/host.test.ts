import { transform } from 'esbuild';
import { readFileSync } from 'node:fs';
import { chromium } from 'playwright';
import sharp from 'sharp';
import { expect, test, vi } from 'vitest';
import { CHROMIUM } from '../chromium.ts';
import { Workshop } from '../content/Workshop.ts';
import { gather } from './gather.ts';
import { buildHost } from './host.ts';
import { serveFolder } from './serveFolder.ts';

const OUT = '.cache/host';

/** The package as a phone has it, and the host that plays it. */
async function servePackage() {
  const source = readFileSync('tools/release/fakeHost.ts', 'utf8');
  const { code } = await transform(source, { loader: 'ts' });
  return serveFolder(OUT, { '/index.html': '<link rel=icon href=data:,>', '/host.js': code });
}

test('a host without a page draws the game, also with the tools of testers', async () => {
  vi.stubEnv('VITE_DEBUG_CODE', 'flower');
  const workshop = new Workshop();
  await buildHost(await gather(workshop, []), OUT);
  workshop.close();
  const code = readFileSync(`${OUT}/game.js`, 'utf8');
  expect(code).toContain('DebugMain');
  // The taps that only work for developers.
  expect(code).not.toContain('lrrrlrrr');

  const { address, close } = await servePackage();
  const browser = await chromium.launch(CHROMIUM);
  const page = await browser.newPage();
  page.setDefaultTimeout(300_000);
  page.on('console', (message) => message.type() === 'error' && console.error(message.text()));
  await page.goto(address);
  await page.evaluate(() => Object.assign(window, { host: new Worker('/host.js') }));

  const ask = <Answer>(question: string) =>
    page.evaluate<Answer, string>(async (text) => {
      const { host } = window as unknown as { host: Worker };
      const answer = await new Promise<Blob | boolean>((done) => {
        host.onmessage = ({ data }) => done(data as Blob);
        host.postMessage(text);
      });
      const isPicture = answer instanceof Blob;
      return (isPicture ? [...new Uint8Array(await answer.arrayBuffer())] : answer) as Answer;
    }, question);
  /** How many colours one sees. Nothing has one, a place has thousands. */
  const look = async () => {
    const { entropy } = await sharp(Buffer.from(await ask<number[]>('look'))).stats();
    return entropy;
  };
  const patience = { interval: 2000 };
  await expect.poll(look, patience).toBeGreaterThan(6);
  // Its code comes with a pack, while the player makes her first choice.
  await expect.poll(() => ask<boolean>('PanelGarden'), patience).toBe(true);
  await browser.close();
  close();
});
