import { transform } from 'esbuild';
import { build } from 'vite';
import { CODE } from '../../src/engine/host/packs.ts';
import config, { FOR_PLAYERS } from '../../vite.config.ts';
import { threeInParts } from '../server/threeInParts.ts';

interface Part {
  type: string;
  name: string;
  fileName: string;
  code: string;
  imports: string[];
  dynamicImports: string[];
}

/** What makes a page of a host. It needs nothing else, and runs before all others. */
const PAGE = 'host';
/** The screens that follow while the player makes her first choice: `src/allFeatures.ts`. */
const LATER = 'allFeatures';

/**
 * Hosts know no modules, so each part of the game is a function here, and starts when another one first
 * needs it. A part that is not there yet comes with the pack of the code, which runs when it arrives.
 */
const START = `
const parts = (globalThis.gameParts = {});
const running = {};
const need = (name) => {
  if (running[name]) return running[name];
  if (!parts[name]) {
    return fetch('${CODE}').then(() => {
      if (!parts[name]) throw new Error(name + ' has not come');
      return need(name);
    });
  }
  parts[name]((running[name] = {}), need);
  return running[name];
};`;

/** The script with which the game starts in a host, and the one that brings all other screens. */
export async function buildHostCode() {
  const parts = await buildParts();
  const first = new Set<Part>();
  const add = (part?: Part) => {
    if (!part || first.has(part) || part.name === LATER) return;
    first.add(part);
    for (const name of [...part.imports, ...part.dynamicImports]) {
      add(parts.find(({ fileName }) => fileName === name));
    }
  };
  const page = parts.find(({ name }) => name === PAGE);
  const game = parts.find(({ name }) => name === 'game');
  add(page);
  add(game);
  const later = parts.filter((part) => !first.has(part));
  const begin = [page, game].map((part) => `need('./${part?.fileName}');`);
  return {
    first: await script([START, ...[...first].map(define), ...begin]),
    later: await script(['const parts = globalThis.gameParts;', ...later.map(define)]),
  };
}

const define = ({ fileName, code }: Part) =>
  `parts['./${fileName}'] = (exports, require) => {${code}\n};`;

async function script(lines: string[]) {
  // Names by which the game finds its classes have been kept before.
  const options = { minify: true, charset: 'utf8' } as const;
  const { code } = await transform(`(() => {${lines.join('\n')}})()`, options);
  return Buffer.from(code);
}

async function buildParts() {
  const result = await build({
    ...config,
    configFile: false,
    logLevel: 'warn',
    plugins: [threeInParts()],
    define: FOR_PLAYERS,
    build: {
      ...config.build,
      write: false,
      lib: { entry: { game: 'src/gameForHosts.ts' }, formats: ['cjs'] },
      rolldownOptions: {
        output: {
          keepNames: true,
          codeSplitting: { groups: [{ name: PAGE, test: /src.engine.host/ }] },
        },
      },
    },
  });
  const [{ output }] = [result].flat() as unknown as { output: Part[] }[];
  return output.filter(({ type }) => type === 'chunk');
}
