import { dirname, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import { globSync } from 'tinyglobby';
import type { Needs } from '../../src/core/Needs.ts';

/** What the code of each folder asks for by name, by the file that says so. */
export const needs: Record<string, Needs> = {};

// Files of all screens come first, so that what they lack is reported there.
const files = globSync('src/{*,ui/*,render/*,people/*,features/*}/needs.ts').sort(
  (a, b) => dirname(a).split('/').length - dirname(b).split('/').length || a.localeCompare(b),
);
for (const file of files) {
  needs[file] = ((await import(pathToFileURL(resolve(file)).href)) as { needs: Needs }).needs;
}
