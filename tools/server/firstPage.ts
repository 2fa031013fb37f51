import sharp from 'sharp';
import type { Plugin } from 'vite';

/** A picture of the loading screen, before anything has loaded. */
const LOADING = 'docs/loading.jpg';

/** A font file, and which letters the browser may take from it if not all. */
export interface Face {
  family: string;
  file: string;
  range?: string;
}

export interface Page {
  faces: Face[];
  /** What the page asks for when the code is there. Each list waits for the one before it. */
  early: string[][];
  /** What it asks for when the game says so. */
  later: string[];
  /** From a file's name to its address in this release. */
  versions: Record<string, string>;
}

/** These follow while the player makes her first choice: most screens (`src/allFeatures.ts`), and the songs. */
const SCREENS = 'allFeatures';
const LATER = [SCREENS, 'songs'];
/** The publisher's SDK is loaded only for testers, and for players who ask for it. */
const SDK = 'sdk';
/** Code that can run before the rest of the game is there, as `vite.config.ts` divides it. */
const EARLY = /(three|libraries|stage)-/;
const FAMILIES = ['LookPlay', 'LookRead', 'LookNumber'];
export const AT_WORK: Page = {
  faces: FAMILIES.map((family) => ({ family, file: `res/fonts/${family}.woff2` })),
  early: [],
  later: [],
  versions: {},
};

/** What one sees before the game is there: its loading screen out of focus. And all that the game needs of its page. */
export function firstPage({ faces, early, later, versions }: Page = AT_WORK): Plugin[] {
  const addressOf = (file: string) => versions[file] ?? file;
  const styles = faces.map(({ family, file, range = 'U+0-10FFFF' }) => {
    return `@font-face{font-family:${family};src:url(./${addressOf(file)});unicode-range:${range}}`;
  });
  return [
    {
      name: 'loading screen out of focus',
      transformIndexHtml: {
        order: 'pre',
        async handler(html) {
          const tiny = await sharp(LOADING).resize(36, 64).webp({ quality: 60 }).toBuffer();
          return html.replace('{loading}', `data:image/webp;base64,${tiny.toString('base64')}`);
        },
      },
    },
    {
      name: 'first files',
      transformIndexHtml(_, { bundle = {} }) {
        const outputs = Object.values(bundle);
        const { now, next } = firstCode(outputs);
        const [first = [], ...others] = early.map((list) => list.map(addressOf));
        // Code follows the first file, which takes longest to read.
        first.splice(1, 0, ...next);
        return [
          // Before the first file can have come, also from where the browser keeps it.
          { tag: 'script', children: askFor([first, ...others], later.map(addressOf), now.length) },
          // All at once, and before anything is read: its parts name each other only when they are there.
          ...now.map((href) => ({
            tag: 'link',
            attrs: {
              rel: 'modulepreload',
              href,
              crossorigin: '',
              // Libraries and the stage get ready while all other code is on its way.
              onload: `hasCome()${EARLY.test(href) ? ';import(this.href)' : ''}`,
              onerror: 'hasCome()',
            },
          })),
          { tag: 'style', children: styles.join('') },
          {
            tag: 'script',
            children: `versions = ${JSON.stringify(versions)}\n${askAgain(outputs)}`,
          },
        ];
      },
    },
  ];
}

interface Output {
  type: string;
  fileName: string;
  name?: string;
  code?: string;
  imports?: string[];
  dynamicImports?: string[];
  isEntry?: boolean;
}

/** The code with which the loading screen begins, and then all else that runs before the first choice, largest first. */
function firstCode(outputs: Output[]) {
  const find = (names: string[] = []) =>
    outputs.filter(({ fileName, name }) => names.includes(fileName) && !LATER.includes(name ?? ''));
  const follow = (chunks: Output[], next: (chunk: Output) => Output[]) => {
    const all = new Set(chunks);
    // A set that grows is walked to its new end.
    for (const chunk of all) for (const other of next(chunk)) all.add(other);
    return all;
  };
  const now = follow(
    outputs.filter(({ isEntry }) => isEntry),
    ({ imports }) => find(imports),
  );
  const all = follow([...now], ({ name, imports, dynamicImports }) => [
    ...find(imports),
    ...(name === SDK ? [] : find(dynamicImports)),
  ]);
  const sizeOf = ({ code = '' }: Output) => code.length;
  const namesOf = (chunks: Output[]) =>
    chunks.sort((one, other) => sizeOf(other) - sizeOf(one)).map(({ fileName }) => fileName);
  return { now: namesOf([...now]), next: namesOf([...all].filter((chunk) => !now.has(chunk))) };
}

/** Older browsers never ask again for code that has failed once, unless its address is another one. */
function askAgain(outputs: Output[]) {
  const later = outputs.find(({ name }) => name === SCREENS);
  return later ? `askAgain = (attempt) => import('./${later.fileName}?' + attempt)` : '';
}

/**
 * On a slow line whatever is not needed yet would delay the rest, so one list follows the other: when but one
 * file is still on its way, so that the line is never idle.
 */
const askFor = (lists: string[][], later: string[], codes: number) => `
  const lists = ${JSON.stringify(lists)};
  const askForMore = () => ask(${JSON.stringify(later)});
  let missing = ${codes};
  function hasCome() {
    if (--missing === 1) ask(lists.shift());
  }
  function ask(files = []) {
    missing += files.length;
    for (const href of files) {
      const rel = href.endsWith('.js') ? 'modulepreload' : 'preload';
      const as = { js: 'script', woff2: 'font' }[href.split('.').at(-1)] ?? 'fetch';
      const link = { rel, as, href, crossOrigin: '', fetchPriority: 'low' };
      Object.assign(link, { onload: hasCome, onerror: hasCome });
      document.head.append(Object.assign(document.createElement('link'), link));
    }
  }`;
