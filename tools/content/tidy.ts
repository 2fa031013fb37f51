import { readdirSync, rmSync, statSync } from 'node:fs';

/** Takes away what nothing in the content makes any more. */
export function tidy(files: string[]) {
  const known = new Set(files);
  for (const path of readdirSync('res', { recursive: true, encoding: 'utf8' })) {
    const file = `res/${path}`;
    if (!known.has(file) && statSync(file).isFile()) rmSync(file);
  }
}
