import './engine/bringThreeTools.ts';
import type { Class } from './core/requireModule.ts';

/** All features in one piece, as players get them: the files of `features.ts` without the developers' tools. */
export const files = import.meta.glob<Record<string, Class>>(
  [
    './{*,ui/*,render/*,people/*,features/*}/{Panel,View,Custom,mgr}*.ts',
    './{*,ui/*,render/*,people/*,features/*}/{BaseFacade,Director,GameStatistics}.ts',
    '!./devtools/*.ts',
    '!./**/*.test.ts',
  ],
  { eager: true },
);
