import { build } from 'vite';
import config, { FOR_PLAYERS } from '../../vite.config.ts';
import { FIRST_FILES, FIRST_SHEETS } from '../content/first.ts';
import { fingerprint } from '../content/stamp.ts';
import { appManifest } from '../server/appManifest.ts';
import { firstPage } from '../server/firstPage.ts';
import { threeInParts } from '../server/threeInParts.ts';
import { firstFonts } from './firstFonts.ts';
import { writeAll, type Files } from './gather.ts';

/** Lists by which the game finds all other files. */
const START = ['url_path.json', 'fileconfig.json'];
/**
 * How the files of the first choice follow each other, list by list: what takes longest to read, the loading
 * screen, and all that the game begins with; then the pictures of the choice. The girls themselves come alive
 * while their cards are dealt.
 */
const ORDER = [
  [/allCfgDb/, /^\w+\.json|uipkg.loading|fonts/, /sheets.loading/, /^res.(?!sheets|models|clips)/],
  [/sheets/],
];
/** A font in the one form that hosts read. Browsers have the same letters in a smaller one. */
const FOR_HOSTS = 'res/ui/font/font.ttf';

/** The page, with all files beside it. Their names change with them, so that browsers keep what they have. */
export async function buildWeb(all: Files, firstLetters: string, folder = 'dist/web') {
  const fonts = await firstFonts(firstLetters);
  const files = new Map([...all, ...fonts.files]);
  files.delete(FOR_HOSTS);

  const versions: Record<string, string> = {};
  for (const [path, content] of files) {
    const version = fingerprint(content).slice(0, 6);
    if (path.startsWith('res/')) versions[path] = path.replace(/(?=\.\w+$)/, `.${version}`);
  }
  const sheets = [...files.keys()].filter((path) => FIRST_SHEETS.test(path));
  const letters = fonts.faces.filter(({ file, range }) => !range || fonts.files.has(file));
  const wanted = new Set([...START, ...letters.map(({ file }) => file), ...FIRST_FILES, ...sheets]);
  const take = (kind: RegExp) =>
    [...wanted].filter((path) => kind.test(path) && wanted.delete(path));
  const early = ORDER.map((kinds) => kinds.flatMap(take));
  const later = [...wanted];
  await build({
    ...config,
    configFile: false,
    logLevel: 'warn',
    define: FOR_PLAYERS,
    plugins: [
      threeInParts(),
      firstPage({ faces: fonts.faces, early, later, versions }),
      appManifest(),
    ],
    build: { ...config.build, outDir: folder },
  });

  files.set('version.json', Buffer.from(JSON.stringify(versions)));
  writeAll(folder, new Map([...files].map(([path, content]) => [versions[path] ?? path, content])));
}
