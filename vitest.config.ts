import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { CHROMIUM } from './tools/chromium.ts';
import { contentServer } from './tools/server/contentServer.ts';
import { wholeGame } from './tools/server/wholeGame.ts';

/** All pages of a browser draw one after the other, so those who play the whole game have three. */
const BROWSERS: [name: string, include: string[]][] = [
  ['logic', ['src/**/*.test.ts']],
  ['played a-g', ['tests/[a-g]*.test.ts']],
  ['played h-o', ['tests/[h-o]*.test.ts']],
  ['played p-z', ['tests/[p-z]*.test.ts']],
];

/** The game is tested where it runs, in a real browser; the tools in Node. */
export default defineConfig({
  test: {
    // Of each browser. More of them would only wait for each other.
    maxWorkers: 2,
    // Of a test that passes nobody reads what the game has said.
    silent: 'passed-only',
    // Some play the whole game, and machines may be busy.
    testTimeout: 900_000,
    hookTimeout: 900_000,
    expect: { poll: { timeout: 300_000 } },
    projects: [
      {
        extends: true,
        plugins: [contentServer(), wholeGame()],
        // What is found only while tests run makes them start over.
        optimizeDeps: {
          include: [
            '@gltf-transform/core',
            'fflate',
            'pixi.js',
            'pixi.js/browser',
            'three',
            'three/addons/libs/meshopt_decoder.module.js',
            'three/addons/loaders/GLTFLoader.js',
            'three/addons/utils/SkeletonUtils.js',
          ],
        },
        test: {
          name: 'game',
          include: BROWSERS.flatMap(([, include]) => include),
          globalSetup: 'tests/server.ts',
          setupFiles: 'tests/evenLuck.ts',
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            viewport: { width: 576, height: 1024 },
            provider: playwright({ launchOptions: CHROMIUM }),
            instances: BROWSERS.map(([name, include]) => ({ browser: 'chromium', name, include })),
          },
        },
      },
      {
        extends: true,
        test: { name: 'tools', include: ['tools/**/*.test.ts'], environment: 'node' },
      },
    ],
  },
});
