import { build } from 'vite';
import config from '../../vite.config.ts';
import { FIRST_FILES, FIRST_SHEETS } from '../content/first.ts';
import { fingerprint } from '../content/stamp.ts';
import { appManifest } from '../server/appManifest.ts';
import { firstPage } from '../server/firstPage.ts';
import { firstFonts } from './firstFonts.ts';
import { writeAll, type Files } from './gather.ts';

const OUT = 'dist/web';
/** Lists by which the game finds all other files. */
const START = ['url_path.json', 'fileconfig.json'];
/** Bodies, clothes and movements of the girls among whom the player chooses. */
const OF_GIRLS = /^res\/(models|clips)\//;
/** A font in the one form that hosts read. Browsers have the same letters in a smaller one. */
const FOR_HOSTS = 'res/ui/font/font.ttf';

/** The page, with all files beside it. Their names change with them, so that browsers keep what they have. */
export async function buildWeb(all: Files, firstLetters: string) {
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
  const early = [
    ...START,
    ...letters.map(({ file }) => file),
    ...new Set([...FIRST_FILES, ...sheets]),
  ];
  // The loading screen comes first, and what takes long to read. The girls come while their portraits are dealt.
  const isUrgent = (path: string) => START.includes(path) || /loading|allCfgDb/.test(path);
  early.sort((a, b) => Number(isUrgent(b)) - Number(isUrgent(a)));
  const [girls, others] = [true, false].map((isGirl) =>
    early.filter((path) => OF_GIRLS.test(path) === isGirl),
  );
  await build({
    ...config,
    configFile: false,
    logLevel: 'warn',
    plugins: [firstPage({ faces: fonts.faces, early: [others, girls], versions }), appManifest()],
    build: { ...config.build, outDir: OUT },
  });

  files.set('version.json', Buffer.from(JSON.stringify(versions)));
  writeAll(OUT, new Map([...files].map(([path, content]) => [versions[path] ?? path, content])));
}
