import type { Plugin } from 'vite';

/** Shows a component or a cut-scene in place of the game: `/?ui=garden/PanelSeedDialog`, `/?film=tanfei_timeline`. */
export function previewPage(): Plugin {
  return {
    name: 'preview',
    configureServer({ middlewares }) {
      middlewares.use((request, _, next) => {
        const isWanted = /^\/\?(.*&)?(ui|film)=/.test(request.url ?? '');
        if (isWanted) request.url = '/src/devtools/preview/index.html';
        next();
      });
    },
  };
}
