import type { KnipConfig } from 'knip';
import { SOURCES } from './tools/content/sources.ts';

/**
 * Finds files, packages and exports that nobody uses. `@public` in a comment marks what must be there all
 * the same.
 */
export default {
  entry: [
    'src/Main.ts',
    'src/gameForHosts.ts',
    'src/devtools/*/*.ts',
    // The game finds these by their names.
    'src/{*,ui/*,render/*,people/*,features/*}/{Panel,View,Custom,Debug,Editor,mgr}*.ts',
    'src/{*,ui/*,render/*,people/*,features/*}/{BaseFacade,Director,GameStatistics}.ts',
    'src/features/*/feature.ts',
    'src/{*,ui/*,render/*,people/*,features/*}/needs.ts',
    // Features to come need them.
    'src/economy/orders.ts',
    'src/engine/nodes.ts',
    'tools/*.{ts,mjs}',
    'tools/lint/callers.ts',
    'tools/{bench,sheets,server}/*.ts',
    'tools/tables/{economy,print}.ts',
    'tools/content/{worker,kinds/*}.ts',
    'tools/bodies/dancer.ts',
    'tools/release/fakeHost.ts',
    ...Object.values(SOURCES).map(({ modules }) => modules),
  ],
  project: ['{src,content,tools,tests}/**/*.ts'],
  // Run or read as files.
  ignoreDependencies: [/^@expo-google-fonts/, 'oxlint'],
  ignoreBinaries: ['apt-get'],
} satisfies KnipConfig;
