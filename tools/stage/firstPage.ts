import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import sharp from 'sharp';
import type { Plugin } from 'vite';
import { FIRST_FILES } from '../../src/hub/firstFiles.ts';

/** Home by day, as the scenery kit shows it. */
const HOME = new URL('../../scenery/pictures/home.jpg', import.meta.url).pathname;

/**
 * Lets the page show home, out of focus, before anything is loaded, and ask early for what it needs. It
 * also knows the version of each file, so that browsers may keep them for ever.
 */
export function firstPage(): Plugin {
  let versions: Record<string, string> = {};
  return {
    name: 'first page',
    configResolved({ command }) {
      if (command === 'build') versions = readVersions('out');
    },
    async transformIndexHtml(html) {
      const home = sharp(HOME).extract({ left: 0, top: 0, width: 576, height: 1024 });
      const tiny = (await home.resize(36, 64).webp({ quality: 60 }).toBuffer()).toString('base64');
      const early = FIRST_FILES.map((file) => ({
        tag: 'link',
        attrs: {
          rel: 'preload',
          as: 'fetch',
          href: versions[file] ?? file,
          crossorigin: '',
          fetchpriority: 'low',
        },
      }));
      return {
        html: html.replace('{home}', `data:image/webp;base64,${tiny}`),
        tags: [...early, { tag: 'script', children: `versions = ${JSON.stringify(versions)}` }],
      };
    },
  };
}

/** Models are what weighs; each is known as `map01.glb?3fa9c1`. */
function readVersions(folder: string) {
  const files = existsSync(folder)
    ? readdirSync(folder, { recursive: true, encoding: 'utf8' })
    : [];
  const models = files
    .filter((file) => file.endsWith('.glb'))
    .map((file) => {
      const hash = createHash('md5')
        .update(readFileSync(`${folder}/${file}`))
        .digest('hex');
      return [file, `${file}?${hash.slice(0, 6)}`];
    });
  return Object.fromEntries(models);
}
