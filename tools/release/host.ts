import { gzipSync } from 'node:zlib';
import { CODE, FIRST, folderOf, PLAN, type Plan } from '../../src/engine/host/packs.ts';
import { FIRST_FILES, FIRST_SHEETS, FIRST_SOUNDS } from '../content/first.ts';
import { writeAll, type Files } from './gather.ts';
import { buildHostCode } from './hostCode.ts';
import { LATER, planPacks } from './planPacks.ts';

/** What the game reads while it starts, and what is so small that no player should wait for it. */
const AT_START = /^[^/]+$|^res\/(cfg|effects|ui|uipkg)\/(?!debug)/;
/** The girls of the first choice come while their portraits are dealt. */
const GIRLS = 'girls';
const OF_GIRLS = /^res\/(models|clips)\//;
/** Fonts that only browsers read; hosts have another one. */
const FOR_PAGES = /^res\/fonts\//;
/** Hosts refuse larger ones: the main package, and everything together. */
const LIMIT = 4_000_000;
const WHOLE_LIMIT = 30_000_000;
/** What comes in two and a half seconds at 1 MB/s: the screen itself takes time as well. */
const PACK_LIMIT = 2_500_000;

/** For hosts of small games: a main package with the first screen, and packs that follow when wanted. */
export async function buildHost(files: Files, folder = 'dist/host') {
  const isFirst = (path: string) =>
    [...FIRST_FILES, ...FIRST_SOUNDS].includes(path) ||
    FIRST_SHEETS.test(path) ||
    AT_START.test(path);
  const own = new Map([...files].filter(([path]) => !FOR_PAGES.test(path)));
  const packs = planPacks(own, isFirst);
  const parts: Files = new Map();
  const plan: Plan = {};
  for (const [path, content] of own) {
    const pack = packs.get(path) ?? (OF_GIRLS.test(path) ? GIRLS : undefined);
    parts.set((pack ? folderOf(pack) : FIRST) + path, content);
    if (pack) (plan[pack] ??= []).push(path);
  }
  plan[CODE] = [CODE];
  parts.set(PLAN, gzipSync(JSON.stringify(plan), { level: 9 }));
  const subpackages = Object.keys(plan).map((name) => ({ name, root: folderOf(name) }));
  parts.set(
    'game.json',
    Buffer.from(JSON.stringify({ deviceOrientation: 'portrait', subpackages })),
  );
  // Hosts want some code in each of them.
  for (const { root } of subpackages) parts.set(`${root}game.js`, Buffer.from(''));
  const code = await buildHostCode();
  parts.set('game.js', code.first);
  parts.set(`${folderOf(CODE)}game.js`, code.later);

  checkSizes(parts);
  writeAll(folder, parts);
}

/** Stops the build for what a host would refuse, and for what a player would have to wait for. */
function checkSizes(parts: Files) {
  const sizes: Record<string, number> = {};
  let whole = 0;
  for (const [path, { length }] of parts) {
    const [, pack = 'main'] = /^packs\/(\w+)/.exec(path) ?? [];
    sizes[pack] = (sizes[pack] ?? 0) + length;
    whole += length;
  }
  if (whole > WHOLE_LIMIT)
    throw new Error(`For hosts, ${whole} bytes are more than ${WHOLE_LIMIT}.`);
  for (const [pack, size] of Object.entries(sizes)) {
    const limit = pack === 'main' ? LIMIT : pack === LATER ? whole : PACK_LIMIT;
    if (size > limit) throw new Error(`For hosts, the pack ${pack} has ${size} bytes of ${limit}.`);
  }
}
