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
  /** What the page asks for before any code runs. */
  early: string[];
  /** From a file's name to its address in this release. */
  versions: Record<string, string>;
}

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
      transformIndexHtml: (_, { bundle = {} }) => [
        // All code at once: its parts name each other only when they are there.
        ...Object.values(bundle)
          .filter(({ type }) => type === 'chunk')
          .map(({ fileName }) => ({
            tag: 'link',
            attrs: { rel: 'modulepreload', href: fileName, crossorigin: '' },
          })),
        { tag: 'style', children: styles.join('') },
        { tag: 'script', children: `versions = ${JSON.stringify(versions)}` },
        ...early.map((file) => ({
          tag: 'link',
          attrs: {
            rel: 'preload',
            as: file.endsWith('.woff2') ? 'font' : 'fetch',
            href: versions[file] ?? file,
            crossorigin: '',
            fetchpriority: 'low',
          },
        })),
      ],
    },
  ];
}
