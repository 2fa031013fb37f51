import { readFileSync } from 'node:fs';
import { globSync } from 'tinyglobby';
import { build } from 'vite';
import config from '../../vite.config.ts';
import { look, openScreens } from '../content/screens.ts';
import { Workshop } from '../content/Workshop.ts';
import { firstFonts } from '../release/firstFonts.ts';
import { gather, type Files } from '../release/gather.ts';
import { firstPage } from '../server/firstPage.ts';
import { tryoutPage } from '../server/tryoutPage.ts';

const PACKAGES = ['base', 'loading', 'tryout'];
const SCREENS = ['ui://tryout/PanelTryout', 'ui://tryout/CustomWindLetter'];
/** Pictures that no layout names, only code. */
const MORE = ['row-me', 'petal'];
/** The page asks for them before any code runs. */
const EARLY =
  /^res\/(cfg\/(allCfgDb|dynamicBone|3dConfig|shaderCompile)|uipkg\/(base|loading|tryout)\.|sheets\/(first|wardrobe-dress)|fonts\/(\w+First|LookNumber)|figures\/maomi|models\/(fairy_shenti|face_petal|hair_rose_waves|\w+_petal_)|clips\/temper_petal)/;

/** The page of all layers as visitors get it: what one sees first lies in small files of its own. */
export async function buildTryout(): Promise<Files> {
  const workshop = new Workshop();
  await openScreens(workshop);
  const view = look(SCREENS);
  const files = await gather(workshop, [...view.pictures, ...MORE], PACKAGES);
  workshop.close();
  // Its code is in English, and all else in it can be read on the page.
  const texts = globSync('src/devtools/tryout/*.ts').map((file) => readFileSync(file, 'utf8'));
  const fonts = await firstFonts([...Object.values(view.letters), ...texts].join(''));
  for (const [path, content] of fonts.files) files.set(path, content);

  const early = [...files.keys()].filter((path) => EARLY.test(path));
  const result = await build({
    ...config,
    configFile: false,
    logLevel: 'warn',
    plugins: [
      tryoutPage(() => true),
      firstPage({ faces: fonts.faces, early: [early], later: [], versions: {} }),
    ],
    build: { ...config.build, write: false },
  });
  const [{ output }] = [result].flat() as {
    output: { fileName: string; code?: string; source?: string }[];
  }[];
  for (const { fileName, code, source = '' } of output) {
    files.set(fileName, Buffer.from(code ?? source));
  }
  return files;
}
