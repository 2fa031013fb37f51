import { defineConfig } from 'vite';

export default defineConfig({
  base: './',
  // Otherwise a missing file would be answered with the page.
  appType: 'mpa',
  publicDir: false,
  server: { port: 5240 },
  build: { target: 'es2022', chunkSizeWarningLimit: 2000 },
});
