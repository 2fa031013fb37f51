import { transform } from 'esbuild';
import { build } from 'vite';
import { FIRST, folderOf, packOf, PACKS } from '../../src/engine/host/packs.ts';
import config from '../../vite.config.ts';
import { FIRST_FILES, FIRST_SHEETS } from '../content/first.ts';
import { writeAll, type Files } from './gather.ts';

const OUT = 'dist/host';
/** What the game reads while it starts, beside all that its first screen needs. */
const AT_START = /^[^/]+$|^res\/(cfg|ui)\//;
/** The fonts of browsers; hosts have another. */
const FOR_PAGES = /^res\/fonts\//;
/** Hosts refuse larger ones: the main package, and everything together. */
const LIMIT = 4 * 1024 * 1024;
const WHOLE_LIMIT = 30 * 1024 * 1024;

/** For hosts of small games: a main package with the first screen, and packs that follow when wanted. */
export async function buildHost(files: Files) {
  const isFirst = (path: string) =>
    FIRST_FILES.includes(path) || FIRST_SHEETS.test(path) || AT_START.test(path);
  const parts: Files = new Map();
  for (const [path, content] of files) {
    if (FOR_PAGES.test(path)) continue;
    parts.set((isFirst(path) ? FIRST : folderOf(packOf(path))) + path, content);
  }
  const subpackages = PACKS.map((name) => ({ name, root: folderOf(name) }));
  parts.set(
    'game.json',
    Buffer.from(JSON.stringify({ deviceOrientation: 'portrait', subpackages })),
  );
  // Hosts want some code in each of them.
  for (const { root } of subpackages) parts.set(`${root}game.js`, Buffer.from(''));
  parts.set('game.js', await buildCode());

  let [whole, main] = [0, 0];
  for (const [path, { length }] of parts) {
    whole += length;
    if (!path.startsWith('packs/')) main += length;
  }
  if (main > LIMIT) throw new Error(`The main package for hosts has ${main} bytes of ${LIMIT}.`);
  if (whole > WHOLE_LIMIT) console.warn(`For hosts, ${whole} bytes are more than ${WHOLE_LIMIT}.`);
  writeAll(OUT, parts);
}

/** One script, for hosts know no modules. */
async function buildCode() {
  const result = await build({
    ...config,
    configFile: false,
    logLevel: 'warn',
    plugins: [],
    build: {
      ...config.build,
      write: false,
      lib: { entry: 'src/gameForHosts.ts', formats: ['es'] },
      rolldownOptions: { output: { keepNames: true, codeSplitting: false } },
    },
  });
  const [{ output }] = [result].flat() as { output: { code?: string }[] }[];
  // The game waits for its engine before it goes on, which only modules and such functions may.
  const { code } = await transform(`(async () => {${output[0].code}})()`, {
    minify: true,
    keepNames: true,
    charset: 'utf8',
  });
  return Buffer.from(code);
}
