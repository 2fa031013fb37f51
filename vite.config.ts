import { defineConfig } from 'vite';
import { contentServer } from './tools/server/contentServer.ts';
import { firstPage } from './tools/server/firstPage.ts';
import { previewPage } from './tools/server/previewPage.ts';
import { tryoutPage } from './tools/server/tryoutPage.ts';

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
    rolldownOptions: { output: { keepNames: true } },
  },
  plugins: [previewPage(), tryoutPage(), contentServer(), firstPage()],
});
