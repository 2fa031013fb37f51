import { readFileSync } from 'node:fs';
import { globSync } from 'tinyglobby';
import type { Contents } from './Contents.ts';

/** These know the names of everything, and show nothing. */
const SILENT = /\.test\.|^src\/(core|devtools|engine|render|sdk|uikit)\/|^src\/\w+\.ts$/;
const COMMENTS = /^\s*\/\*[^]*?\*\/|(^|\s)\/\/ .*/gm;
/** A screen of one of these packages may open at home at any time. */
const AT_HOME = ['base', 'main', 'loading'];

/** What the code of one room shows. */
export interface Asks {
  files: Set<string>;
  /** The tables whose rows it reads. */
  tables: Set<string>;
}

/**
 * By feature, what its code names: models, clips, figures and pictures, those of its layouts, and the
 * tables that it reads. Screens outside of the features go with their UI package, and all else is home.
 */
export function findAsks(contents: Contents) {
  const asks = new Map<string, Asks>();
  for (const file of globSync('src/**/*.ts').sort()) {
    if (SILENT.test(file)) continue;
    const code = readFileSync(file, 'utf8').replace(COMMENTS, '');
    const screens = [...code.matchAll(/'ui:\/\/(\w+\/\w+)'/g)].map(([, address]) => address);
    const who = ownerOf(file, /ui:\/\/(\w+)\//.exec(code)?.[1]);
    const { files, tables } = asks.get(who) ?? { files: new Set(), tables: new Set() };
    asks.set(who, { files, tables });

    for (const name of namesIn(code)) for (const found of contents.find(name)) files.add(found);
    for (const [, table] of code.matchAll(/\bget_(\w+?)(?:_map)?\b/g)) tables.add(table);
    const seen = new Set<string>();
    for (const screen of screens)
      for (const found of pictures(screen, contents, seen)) files.add(found);
  }
  return asks;
}

function ownerOf(file: string, uiPackage = 'base') {
  const feature = /^src\/features\/(\w+)\//.exec(file)?.[1];
  return feature ?? (AT_HOME.includes(uiPackage) ? 'home' : uiPackage);
}

/** Every word in quotes or from a list of ids, as `MODEL_DB_ID.map01`. In a name with a gap, such as `icon/ope_${tool}.png`, the gap is a star. */
function* namesIn(code: string) {
  for (const [, text] of code.matchAll(/'([^'\n]*)'/g)) {
    yield text;
    yield* text.split(/[ ,]+/);
  }
  for (const [, name] of code.matchAll(/\b[A-Z_]+\.(\w+)/g)) yield name;
  if (/\b(mgr)?Sound\b/.test(code)) {
    for (const [, name] of code.matchAll(/'(\w+)'/g)) yield `sound ${name}`;
  }
  for (const [, text] of code.matchAll(/`([^`\n]*)`/g)) {
    if (/\w{3}\$\{|\/\$\{/.test(text)) yield text.replace(/\$\{[^}]*\}/g, '*');
  }
}

/** The sheets of all pictures in a layout and in the components that it uses. */
function* pictures(screen: string, contents: Contents, seen: Set<string>): Iterable<string> {
  const [uiPackage, component] = screen.split('/');
  const [file] = globSync(`content/ui/${uiPackage}/${component}.xml`);
  if (!file || seen.has(screen)) return;
  seen.add(screen);
  const layout = readFileSync(file, 'utf8');
  for (const [, name] of layout.matchAll(/="([^"]+)"/g)) {
    const own = contents.find(`ui://${uiPackage}/${name}`);
    yield* own.length ? own : contents.find(`ui://base/${name}`);
    if (name.startsWith('ui://')) yield* contents.find(name);
  }
  for (const [, other = uiPackage, name] of layout.matchAll(
    /[<"](?:ui:\/\/)?(?:(\w+)[./])?([A-Z]\w+)/g,
  )) {
    yield* pictures(`${other}/${name}`, contents, seen);
  }
}
