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
  /** From a file's name to its address in this release. */
  versions: Record<string, string>;
}

/** These follow while the player makes her first choice: most screens (`src/allFeatures.ts`), and the songs. */
const SCREENS = 'allFeatures';
const LATER = [SCREENS, 'songs'];
/** The publisher's SDK is loaded only for testers, and for players who ask for it. */
const SDK = 'sdk';
const FAMILIES = ['LookPlay', 'LookRead', 'LookNumber'];
export const AT_WORK: Page = {
  faces: FAMILIES.map((family) => ({ family, file: `res/fonts/${family}.woff2` })),
  early: [],
  versions: {},
};

/** What one sees before the game is there: its loading screen out of focus. And all that the game needs of its page. */
export function firstPage({ faces, early, versions }: Page = AT_WORK): Plugin[] {
  const styles = faces.map(({ family, file, range = 'U+0-10FFFF' }) => {
    const address = versions[file] ?? file;
    return `@font-face{font-family:${family};src:url(./${address});unicode-range:${range}}`;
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
        const code = firstCode(Object.values(bundle));
        const files = early.map((list) => list.map((file) => versions[file] ?? file));
        return [
          { tag: 'style', children: styles.join('') },
          {
            tag: 'script',
            children: [
              `versions = ${JSON.stringify(versions)}`,
              askAgain(Object.values(bundle)),
              askFor(files, code.length),
            ].join('\n'),
          },
          // All code at once: its parts name each other only when they are there.
          ...code.map(({ fileName }) => ({
            tag: 'link',
            attrs: {
              rel: 'modulepreload',
              href: fileName,
              crossorigin: '',
              onload: 'hasCome()',
              onerror: 'hasCome()',
            },
          })),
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

/** All that runs before the first choice, and the largest part first. */
function firstCode(outputs: Output[]) {
  const first = new Set<Output>();
  const add = (chunk?: Output) => {
    if (!chunk || first.has(chunk) || LATER.includes(chunk.name ?? '')) return;
    first.add(chunk);
    const { imports = [], dynamicImports = [] } = chunk;
    for (const name of chunk.name === SDK ? imports : [...imports, ...dynamicImports]) {
      add(outputs.find(({ fileName }) => fileName === name));
    }
  };
  outputs.filter(({ isEntry }) => isEntry).forEach(add);
  const sizeOf = ({ code = '' }: Output) => code.length;
  return [...first].sort((one, other) => sizeOf(other) - sizeOf(one));
}

/** Older browsers never ask again for code that has failed once, unless its address is another one. */
function askAgain(outputs: Output[]) {
  const later = outputs.find(({ name }) => name === SCREENS);
  return later ? `askAgain = (attempt) => import('./${later.fileName}?' + attempt)` : '';
}

/** On a slow line whatever is not needed yet would delay the rest, so one list follows the other. */
const askFor = (lists: string[][], codes: number) => `
  const lists = ${JSON.stringify(lists)};
  let missing = ${codes};
  function hasCome() {
    if (--missing) return;
    const files = lists.shift() ?? [];
    missing = files.length;
    for (const href of files) {
      const as = href.endsWith('.woff2') ? 'font' : 'fetch';
      const link = { rel: 'preload', as, href, crossOrigin: '', fetchPriority: 'low' };
      Object.assign(link, { onload: hasCome, onerror: hasCome });
      document.head.append(Object.assign(document.createElement('link'), link));
    }
  }`;
