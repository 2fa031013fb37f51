import { existsSync, readFileSync } from 'node:fs';
import { write } from './write.ts';

/** What is known of a module of the content. */
export interface Page {
  /** Its fingerprint. */
  stamp: string;
  /** All that can be made of it, and the endings of the files that have been. */
  goods: Record<string, string[] | null>;
  /** Photos that hang in some of these pictures, and what fingerprint they had. */
  photos?: Record<string, { files: string[]; stamp: string }>;
}

const pathOf = (module: string) => `.cache/content/${module.replaceAll('/', '-')}.json`;

/** Remembers what has been made, a page for each module. Several servers may write in it at once. */
export const Book = {
  open(module: string): Page | undefined {
    const path = pathOf(module);
    return existsSync(path) ? JSON.parse(readFileSync(path, 'utf8')) : undefined;
  },
  write: (module: string, page: Page) => write(pathOf(module), JSON.stringify(page)),
};
