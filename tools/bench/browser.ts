import { chromium, type Page } from 'playwright';
import { createServer } from 'vite';
import { CHROMIUM } from '../chromium.ts';

/** Serves the game and opens its pages, until `close` is called. */
export async function openBrowser() {
  const server = await createServer({
    logLevel: 'error',
    // Nobody edits what is being measured.
    server: {
      port: 5241,
      hmr: false,
      watch: null,
      // Browsers give an exact clock only to a page that is isolated from others.
      headers: {
        'Cross-Origin-Opener-Policy': 'same-origin',
        'Cross-Origin-Embedder-Policy': 'require-corp',
      },
    },
  });
  await server.listen();
  const browser = await chromium.launch(CHROMIUM);
  return {
    browser,
    async open(path: string, [width, height] = [576, 1024], ready = 'window.game'): Promise<Page> {
      const page = await browser.newPage({ viewport: { width, height } });
      page.on('pageerror', (error) => console.error(error.stack));
      await page.goto(server.resolvedUrls!.local[0] + path, { timeout: 120_000 });
      await page.waitForFunction(ready, undefined, { timeout: 120_000 });
      return page;
    },
    async close() {
      await browser.close();
      await server.close();
    },
  };
}

/** In the page: drawing takes no time any more, as with a graphics card. */
export function drawNothing() {
  // As methods, for the page does not know how tools name their functions.
  Object.assign(WebGL2RenderingContext.prototype, {
    drawArrays() {},
    drawArraysInstanced() {},
    drawElements() {},
    drawElementsInstanced() {},
  });
}
