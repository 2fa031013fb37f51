/*
 * Adds up the bytes of all files below a folder, at every depth; `isCounted` can leave some out by
 * their path within it.
 */
import { readdirSync, statSync } from 'node:fs';

/** In bytes, as the files lie in a folder. */
export function sizeOf(folder: string, isCounted = (_path: string) => true) {
  const paths = readdirSync(folder, { recursive: true, encoding: 'utf8' });
  const sizes = paths.map((path) => (isCounted(path) ? sizeIn(folder, path) : 0));
  return sizes.reduce((sum, size) => sum + size, 0);
}

function sizeIn(folder: string, path: string) {
  const stats = statSync(`${folder}/${path}`);
  // The listing names folders too, and they count nothing.
  return stats.isFile() ? stats.size : 0;
}
