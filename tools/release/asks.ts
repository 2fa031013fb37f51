import { readFileSync } from 'node:fs';
import { globSync } from 'tinyglobby';
import { needs } from '../tables/needs.ts';
import type { Contents } from './Contents.ts';

/** Code that lists the names of everything, but shows nothing. */
const SILENT =
  /\.test\.|\/needs\.ts$|^src\/(core|devtools|engine|render|sdk|uikit)\/|^src\/\w+\.ts$/;
const COMMENTS = /^\s*\/\*[^]*?\*\/|(^|\s)\/\/ .*/gm;
/** A screen of one of these packages may open at home at any time. */
const AT_HOME = ['base', 'main', 'loading'];

/** What a feature shows. */
class Asks {
  readonly files = new Set<string>();
  /** The tables whose rows it reads. */
  readonly tables = new Set<string>();

  add({ files = [], tables = [] }: { files?: Iterable<string>; tables?: Iterable<string> }) {
    for (const file of files) this.files.add(file);
    for (const table of tables) this.tables.add(table);
  }
}

/**
 * By feature, what its code names: models, clips, figures and pictures, those of its layouts, and the
 * tables that it reads. Those that are still on their way say in `needs.ts` what they will show. Screens
 * outside of the features go with their UI package, and all else is home.
 */
export function findAsks(contents: Contents) {
  const all = new Map<string, Asks>();
  const of = (who: string) => {
    const asks = all.get(who) ?? new Asks();
    all.set(who, asks);
    return asks;
  };
  for (const file of globSync('src/**/*.ts').sort()) {
    if (SILENT.test(file)) continue;
    const code = readFileSync(file, 'utf8').replace(COMMENTS, '');
    const asks = of(featureOf(file) ?? roomOf(code));
    for (const name of namesIn(code)) asks.add({ files: contents.find(name) });
    asks.add({ tables: capture(code, /\bget_(\w+?)(?:_map)?\b/g) });
    asks.add({ files: picturesIn(capture(code, /'ui:\/\/(\w+\/\w+)'/g), contents) });
  }
  for (const [file, { models, clips, figures, pictures, files }] of Object.entries(needs)) {
    const feature = featureOf(file);
    if (!feature) continue;
    const wishes = [models, clips, figures, pictures, files].join();
    for (const name of wishesIn(wishes)) of(feature).add({ files: contents.find(name) });
    of(feature).add({ tables: capture(wishes, /(\w+_db)\./g) });
    const screens = capture(wishes, /\bui:(\w+)/g).flatMap(screensOf);
    of(feature).add({ files: picturesIn(screens, contents) });
  }
  return all;
}

const capture = (text: string, pattern: RegExp) =>
  [...text.matchAll(pattern)].map(([, found]) => found);

const featureOf = (file: string) => /^src\/features\/(\w+)\//.exec(file)?.[1];

function roomOf(code: string) {
  const [uiPackage = 'base'] = capture(code, /ui:\/\/(\w+)\//g);
  return AT_HOME.includes(uiPackage) ? 'home' : uiPackage;
}

/** Every word in quotes or from a list of ids, as `MODEL_DB_ID.map01`. In a gap of a name stands a star. */
function* namesIn(code: string) {
  const quoted = capture(code, /'([^'\n]*)'/g);
  yield* quoted;
  yield* quoted.flatMap((text) => text.split(/[ ,]+/));
  yield* capture(code, /\b[A-Z_]+\.(\w+)/g);
  if (/\b(mgr)?Sound\b/.test(code)) yield* quoted.map((name) => `sound ${name}`);
  for (const text of capture(code, /`([^`\n]*)`/g)) {
    if (/\w{3}\$\{|\/\$\{/.test(text)) yield text.replace(/\$\{[^}]*\}/g, '*');
  }
}

/** `map02/soil1..8` is something inside of `map02`, and `pz1..5` are five models. */
function* wishesIn(wishes: string) {
  for (const [, start, from, to, end] of wishes.matchAll(/([\w/]+?)(\d+)\.\.(\d+)([\w.]*)/g)) {
    for (let i = Number(from); i <= Number(to); i++) yield `${start}${i}${end}`;
  }
  for (const [wish] of wishes.matchAll(/[\w./-]+/g)) {
    yield wish;
    if (!wish.startsWith('res/')) yield wish.split('/')[0];
  }
}

const screensOf = (uiPackage: string) =>
  globSync(`content/ui/${uiPackage}/*.xml`).map((file) => file.slice('content/ui/'.length, -4));

/** The sheets of all pictures in some layouts, and in the components that these use. */
function picturesIn(screens: string[], contents: Contents) {
  const sheets = new Set<string>();
  const seen = new Set<string>();
  const read = (screen: string) => {
    const [uiPackage, component] = screen.split('/');
    const [file] = globSync(`content/ui/${uiPackage}/${component}.xml`);
    if (!file || seen.has(screen)) return;
    seen.add(screen);
    const layout = readFileSync(file, 'utf8');
    for (const name of capture(layout, /="([^"]+)"/g)) {
      const own = contents.find(`ui://${uiPackage}/${name}`);
      const found = own.length ? own : contents.find(`ui://base/${name}`);
      const full = name.startsWith('ui:') ? contents.find(name) : [];
      for (const sheet of [...found, ...full]) sheets.add(sheet);
    }
    const components = layout.matchAll(/[<"](?:ui:\/\/)?(?:(\w+)[./])?([A-Z]\w+)/g);
    for (const [, other = uiPackage, name] of components) read(`${other}/${name}`);
  };
  screens.forEach(read);
  return sheets;
}
