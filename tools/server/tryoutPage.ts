import type { Plugin } from 'vite';

const GAME = '/src/Main.ts';
const TRYOUT = '/src/devtools/tryout/main.ts';

/** Shows all layers at once in place of the game: `/?tryout`. Players get nothing of it. */
export function tryoutPage(isAsked = (address = '') => /\?(.*&)?tryout\b/.test(address)): Plugin {
  return {
    name: 'tryout',
    transformIndexHtml: {
      order: 'pre',
      handler: (html, { originalUrl }) =>
        isAsked(originalUrl) ? html.replace(GAME, TRYOUT) : html,
    },
  };
}
