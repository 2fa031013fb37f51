import type { Class } from './core/requireModule.ts';

/** In one piece, as players get them. The list of files is the one of `features.ts`, without the developers' tools. */
export const files = import.meta.glob<Record<string, Class>>(
  [
    './{*,ui/*,render/*,people/*,features/*}/{Panel,View,Custom,mgr}*.ts',
    './{*,ui/*,render/*,people/*,features/*}/{BaseFacade,Director,GameStatistics}.ts',
    '!./devtools/*.ts',
    '!./**/*.test.ts',
  ],
  { eager: true },
);
