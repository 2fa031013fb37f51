import { registerClass } from './core/requireModule.ts';
import { GameFiles } from './engine/GameFiles.ts';
import { Loop } from './engine/Loop.ts';
import { Timers } from './engine/Timers.ts';
import { CustomCloset } from './ui/start/CustomCloset.ts';
import { loadFeatures } from './features.ts';
import { Director } from './ui/Director.ts';
import { FirstPage } from './ui/start/FirstPage.ts';
import { PanelLoading } from './ui/start/PanelLoading.ts';
import { loadFonts } from './uikit/loadFonts.ts';
import { stageIsOpen } from './openStage.ts';

/** Written into the page by the build, which spares it a request. */
declare const versions: Record<string, string> | undefined;
/** In the page itself, which must be able to do it without this script. Hosts have no page, and go on waiting. */
declare const openAgain: (() => void) | undefined;

const retry = () => typeof openAgain === 'function' && openAgain();
const closed = { text: '门还没有打开，再试一次？', retry };
const tooLong = Timers.after(15, () => FirstPage.say(closed));

/** Settles when all code is there. Tests wait for it. */
export const opening = begin();

/** The page's first script: the loading screen opens while most of the game is still on its way. */
async function begin() {
  try {
    Loop.start();
    // Screens wait for them, and nobody else.
    void loadFonts();
    const [{ start }] = await Promise.all([import('./Start.ts'), loadFeatures(), openLoading()]);
    start();
    FirstPage.say();
  } catch (error) {
    console.error(error);
    FirstPage.say(closed);
  } finally {
    tooLong();
  }
}

async function openLoading() {
  await Promise.all([stageIsOpen, findFiles()]);
  registerClass('CustomCloset', CustomCloset);
  Director.init();
  Director.openPanel(PanelLoading);
}

/** Learns where the files of this build are, and which pictures are parts of larger ones. */
async function findFiles() {
  if (typeof versions === 'object') GameFiles.versions = versions;
  else await GameFiles.readVersions('version.json');
  const [place] = await Promise.all([
    GameFiles.json<{ path?: string }>('url_path.json'),
    GameFiles.readAtlases('fileconfig.json'),
  ]);
  // At a desk the game always plays what lies beside its page.
  const isAtDesk = matchMedia('(hover: hover)').matches;
  if (place?.path && !isAtDesk) GameFiles.base = place.path;
}
