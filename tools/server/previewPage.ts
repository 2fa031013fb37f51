import type { Plugin } from 'vite';

/** What one may see in place of the game, by a word in the address. */
const PAGES = {
  /** A component of the interface: `/?ui=garden/PanelSeedDialog`. */
  ui: 'preview',
  /** All layers at once, for visitors: `/?tryout`. */
  tryout: 'tryout',
};

export function previewPage(): Plugin {
  return {
    name: 'preview',
    configureServer({ middlewares }) {
      middlewares.use((request, _, next) => {
        const [path, query] = (request.url ?? '').split('?');
        const asked = new URLSearchParams(path === '/' ? query : '');
        for (const [word, page] of Object.entries(PAGES)) {
          if (asked.has(word)) request.url = `/src/devtools/${page}/index.html`;
        }
        next();
      });
    },
  };
}
