import type { Class } from './core/requireModule.ts';

/** The developers' tools, for those who try out a build. Players get nothing of them. */
export const files = import.meta.glob<Record<string, Class>>(
  ['./devtools/{Custom,Debug,Editor,mgr}*.ts', '!./**/*.test.ts'],
  { eager: true },
);
