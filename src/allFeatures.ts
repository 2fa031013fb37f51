import type { Class } from './core/requireModule.ts';

/** In one piece, as players get them. The list of files is the one of `features.ts`. */
export const files = import.meta.glob<Record<string, Class>>(
  [
    './{*,features/*}/{Panel,View,Custom,Debug,Editor,mgr}*.ts',
    './{*,features/*}/{BaseFacade,Director,GameStatistics}.ts',
    '!./**/*.test.ts',
  ],
  { eager: true },
);
