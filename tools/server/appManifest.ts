/*
 * Describes the game as an app that can be installed, and draws its icon. The links go into the
 * page in any case; the files behind them are answered on request by the development server, and
 * written beside the page by a build. Both ways share `describe` and `drawIcon`, so they cannot
 * differ.
 */
import sharp from 'sharp';
import type { Plugin } from 'vite';
import deployment from '../../content/channel/sdk.json' with { type: 'json' };
import { appIcon } from '../../content/art/appIcon.ts';
import { picture } from '../../content/art/kit/svg.ts';

const SIZE = 512;
const ICON = 'app.png';
const MANIFEST = 'app.json';

/** With these files beside the page, a browser can put the game among the apps of a phone. */
export function appManifest(): Plugin {
  return {
    name: 'app manifest',
    transformIndexHtml: () => [
      { tag: 'link', attrs: { rel: 'manifest', href: MANIFEST } },
      { tag: 'link', attrs: { rel: 'apple-touch-icon', href: ICON } },
    ],
    configureServer({ middlewares }) {
      middlewares.use(`/${MANIFEST}`, (_, answer) => void answer.end(describe()));
      // Drawn anew for each request, so a reload fetches the icon as it is now.
      middlewares.use(`/${ICON}`, async (_, answer) => void answer.end(await drawIcon()));
    },
    async generateBundle() {
      this.emitFile({ type: 'asset', fileName: MANIFEST, source: describe() });
      this.emitFile({ type: 'asset', fileName: ICON, source: await drawIcon() });
    },
  };
}

function describe() {
  const { s_game_name: name } = deployment;
  // Relative addresses count from the manifest itself, so the game may lie in any folder of a
  // host.
  return JSON.stringify({
    name,
    short_name: name,
    start_url: './',
    display: 'standalone',
    orientation: 'portrait',
    background_color: '#ffe3ec',
    theme_color: '#ffe3ec',
    icons: [{ src: ICON, sizes: `${SIZE}x${SIZE}`, type: 'image/png' }],
  });
}

function drawIcon() {
  // The drawing is centred in the square. `palette` then stores at most 256 colours, which keeps
  // the file small.
  const { svg } = picture(SIZE, SIZE, () => appIcon(SIZE / 2, SIZE / 2, SIZE * 0.96));
  return sharp(Buffer.from(svg)).png({ palette: true }).toBuffer();
}
