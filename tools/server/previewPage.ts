import type { Plugin } from 'vite';

/** Shows a component of the interface in place of the game: `/?ui=garden/PanelSeedDialog`. */
export function previewPage(): Plugin {
  return {
    name: 'preview',
    configureServer({ middlewares }) {
      middlewares.use((request, _, next) => {
        const isWanted = /^\/\?(.*&)?ui=/.test(request.url ?? '');
        if (isWanted) request.url = '/src/devtools/preview/index.html';
        next();
      });
    },
  };
}
