import { defineConfig } from 'vite';
import { appManifest } from './tools/server/appManifest.ts';
import { contentServer } from './tools/server/contentServer.ts';
import { firstPage } from './tools/server/firstPage.ts';
import { previewPage } from './tools/server/previewPage.ts';
import { threeInParts } from './tools/server/threeInParts.ts';
import { tryoutPage } from './tools/server/tryoutPage.ts';

/** Also when a test builds it, players' code has no tools of developers. */
export const FOR_PLAYERS = { 'import.meta.env.DEV': 'false', 'import.meta.env.PROD': 'true' };

export default defineConfig({
  base: './',
  // Otherwise a missing file would be answered with the page.
  appType: 'mpa',
  publicDir: false,
  server: { port: 5240, watch: { ignored: ['**/res/**', '**/dist/**', '**/.cache/**'] } },
  build: {
    target: 'es2022',
    chunkSizeWarningLimit: 2000,
    // Tables and screens call classes by their names.
    rolldownOptions: {
      output: {
        keepNames: true,
        // What comes later must not cut what all wait for into many small files. The first script itself
        // waits for others that need these, so it stays alone.
        codeSplitting: {
          groups: [
            // These run while the game's own code is on its way: see `firstPage.ts`.
            { name: 'three', tags: ['$initial'], test: /node_modules.three/, priority: 3 },
            { name: 'libraries', tags: ['$initial'], test: /node_modules/, priority: 2 },
            { name: 'stage', tags: ['$initial'], test: /openStage/, priority: 2 },
            {
              name: 'first',
              tags: ['$initial'],
              test: /^(?!.*(\/main\.ts|index\.html))/i,
              priority: 1,
            },
            { name: 'sdk', test: /src.sdk.(?!views|CVWebSocket|traceFiles)/ },
          ],
        },
      },
    },
  },
  plugins: [
    previewPage(),
    tryoutPage(),
    contentServer(),
    threeInParts(),
    firstPage(),
    appManifest(),
  ],
});
