import { mkdirSync, renameSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';

const DRAFTS = '.cache/content';

/** Writes a file and the folders that it needs. Nobody ever reads half of it. */
export function write(path: string, content: string | Uint8Array) {
  for (const folder of [dirname(path), DRAFTS]) mkdirSync(folder, { recursive: true });
  const draft = `${DRAFTS}/${process.pid}.draft`;
  writeFileSync(draft, content);
  renameSync(draft, path);
}
