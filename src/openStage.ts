import { Stage } from './engine/Stage.ts';

/** `/?resolution=0.5` draws a quarter of the pixels, for slow machines. */
const resolution = Number(new URLSearchParams(location.search).get('resolution')) || undefined;

/** The stage opens as soon as this file is there, while most of the first code is still on its way. */
export const stageIsOpen = open();

async function open() {
  // The browser may have kept the code, and wait for the end of the page.
  if (document.readyState === 'loading') {
    const once = { once: true };
    await new Promise((done) => document.addEventListener('readystatechange', done, once));
  }
  await Stage.start(resolution);
}
