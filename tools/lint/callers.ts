/**
 * Finds methods that nobody calls: `npm test` runs it. `@public` in the comment of a method, or of its class,
 * marks what stays all the same: `src/README.md` says why.
 */
import { readFileSync } from 'node:fs';
import { globSync } from 'tinyglobby';

const METHOD =
  /(?<comment>\/\*\*(?:(?!\*\/)[^])*\*\/\s*)?^ {2}(?<words>(?:(?:static|async|protected|private|get|set|override) )*)(?<name>\w+)(?:<[^(]*>)?\([^]*?\)?.*\{$/gm;
/** Called by the way in which they are written: taps on buttons, and states of machines. */
const BY_NAME = /^(constructor|on_click_|in[A-Z]|exe[A-Z]|out[A-Z]|if$|for$|while$|switch$|catch$)/;

const read = (file: string) => ({ file, code: readFileSync(file, 'utf8') });
const files = globSync(['{src,tools,content}/**/*.ts', '!**/*.test.ts']).map(read);

const counts = new Map<string, number>();
for (const { code } of files) {
  for (const [word] of code.matchAll(/\w+/g)) counts.set(word, (counts.get(word) ?? 0) + 1);
}

const lonely = files.flatMap(({ file, code }) => {
  if (!file.startsWith('src/')) return [];
  const isAllPublic = /@public[^]*?\*\/\s*(export )?(abstract )?class /.test(code);
  return [...code.matchAll(METHOD)].flatMap(({ index, groups = {} }) => {
    const { comment = '', words, name } = groups;
    const stays = isAllPublic || comment.includes('@public') || words.includes('override');
    if (stays || BY_NAME.test(name) || counts.get(name) !== 1) return [];
    const line = code.slice(0, index + comment.length).split('\n').length;
    return `${file}:${line} nobody calls ${name}: delete it, or mark it @public if screens to come need it`;
  });
});

for (const complaint of lonely) console.error(complaint);
process.exitCode = lonely.length ? 1 : 0;
