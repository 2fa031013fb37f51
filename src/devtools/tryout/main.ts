/** Shows all layers of the game at once, for visitors and for measurements: `/?tryout`. */
import { CfgLoader } from '../../core/CfgLoader.ts';
import { FileRecord } from '../../core/FileRecord.ts';
import { ManagerLoader } from '../../core/ManagerLoader.ts';
import { registerClass } from '../../core/requireModule.ts';
import { Timer } from '../../core/Timer.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import '../../engine/bringThreeTools.ts';
import { GameFiles } from '../../engine/GameFiles.ts';
import { Loop } from '../../engine/Loop.ts';
import { Sound } from '../../engine/Sound.ts';
import { Stage } from '../../engine/Stage.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { mgrDynamicBone } from '../../render/bones/mgrDynamicBone.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Director } from '../../ui/Director.ts';
import { FirstPage } from '../../ui/start/FirstPage.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { StageTouchEvent } from '../../ui/motion/StageTouchEvent.ts';
import { loadFonts } from '../../uikit/loadFonts.ts';
import { CustomWindLetter } from './CustomWindLetter.ts';
import { PanelTryout } from './PanelTryout.ts';

/** Written into the page. */
declare const versions: Record<string, string>;

const SERVICES = { BaseFacade, mgrDynamicBone, mgrMaterial, mgrRole, mgrSound };

GameFiles.versions = versions;
const classes = { ...SERVICES, CustomWindLetter, PanelTryout };
for (const [name, found] of Object.entries(classes)) registerClass(name, found);

const tables = new Promise((done) => CfgLoader.init(done));
const fonts = loadFonts();
await Stage.start();
Loop.start();
Timer.initTime();
FileRecord.init();
StageTouchEvent.start();
Director.init();
await Promise.all([tables, fonts]);
await new Promise((done) => ManagerLoader.onLoad(done));

const panel = Director.openPanel(PanelTryout);
panel?.callIfLoaded(() => {
  FirstPage.leave();
  void Sound.start('res/sounds/sounds.json');
  // Measurements wait for `game`, which comes when nothing is missing.
  const game = { Loop, Stage, Director };
  panel.heroine.registerAllLoadEndCallback(() => Object.assign(window, { game }));
});
