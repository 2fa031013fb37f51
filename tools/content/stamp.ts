import { createHash } from 'node:crypto';
import { existsSync, readFileSync, statSync } from 'node:fs';
import { dirname, join } from 'node:path';

interface Known {
  time: number;
  hash: string;
  /** Files of ours and packages that it needs. */
  imports: string[];
}

/** Types and lines of comments come and go without changing what is made. */
const WORDS = /^import type [^;]+;\n+|^ *(?:\/\/|\/\*|\*\/|\* |\*$)(?!.*\*\/ *\S).*\n+/gm;

const known = new Map<string, Known>();

/** A fingerprint of some files, of everything that they import, and of whatever else matters. */
export function stamp(files: string[], more = ''): string {
  const seen = new Map<string, string>();
  const visit = (file: string) => {
    if (seen.has(file)) return;
    const { hash, imports } = look(file);
    seen.set(file, hash);
    imports.forEach(visit);
  };
  files.forEach(visit);
  const all = [...seen].sort(([a], [b]) => (a < b ? -1 : 1));
  return fingerprint(all.join() + more);
}

export const fingerprint = (content: string | Uint8Array) =>
  createHash('sha1').update(content).digest('hex').slice(0, 16);

function look(file: string): Known {
  const time = statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;
  const before = known.get(file);
  if (before?.time === time) return before;

  const text = time ? readFileSync(file, 'utf8') : '';
  const isCode = file.endsWith('.ts');
  const content = isCode ? text.replace(WORDS, '') : text;
  const imports = isCode ? importsOf(file, content) : [];
  const found = { time, hash: fingerprint(content), imports };
  known.set(file, found);
  return found;
}

function importsOf(file: string, code: string): string[] {
  return [...code.matchAll(/\b(?:from|import\()\s*'([^']+)'/g)].flatMap(([, path]) => {
    if (path.startsWith('.')) return join(dirname(file), path);
    const [, name] = /^((?:@[^/]+\/)?[^/]+)/.exec(path) ?? [];
    const version = `node_modules/${name}/package.json`;
    return existsSync(version) ? version : [];
  });
}
