/** Shows all layers of the game at once, for visitors and for measurements: `/?tryout`. */
import { CfgLoader } from '../../core/CfgLoader.ts';
import { FileRecord } from '../../core/FileRecord.ts';
import { Global } from '../../core/Global.ts';
import { ManagerLoader } from '../../core/ManagerLoader.ts';
import { registerClass, requireModule } from '../../core/requireModule.ts';
import { Timer } from '../../core/Timer.ts';
import { BaseFacade } from '../../data/BaseFacade.ts';
import { Loader } from '../../engine/Loader.ts';
import { Loop } from '../../engine/Loop.ts';
import { Sound } from '../../engine/Sound.ts';
import { Stage } from '../../engine/Stage.ts';
import { mgrRole } from '../../garden/mgrRole.ts';
import { mgrDynamicBone } from '../../render/mgrDynamicBone.ts';
import { mgrMaterial } from '../../render/mgrMaterial.ts';
import { Curtain } from '../../ui/Curtain.ts';
import { Director } from '../../ui/Director.ts';
import { mgrSound } from '../../ui/mgrSound.ts';
import { TouchFeel } from '../../ui/TouchFeel.ts';
import { CustomWindLetter } from './CustomWindLetter.ts';
import { PanelTryout } from './PanelTryout.ts';

/** Written into the page. */
declare const versions: Record<string, string>;

const CLASSES = {
  BaseFacade,
  CustomWindLetter,
  PanelTryout,
  mgrDynamicBone,
  mgrMaterial,
  mgrRole,
  mgrSound,
};

Loader.versions = versions;
Global.require = requireModule;
for (const [name, found] of Object.entries(CLASSES)) registerClass(name, found);
const tables = new Promise((done) => CfgLoader.init(done));
await Stage.start();
Loop.start();
Timer.initTime();
TouchFeel.start();
FileRecord.init();
await tables;
await new Promise((done) => ManagerLoader.onLoad(done));
Director.init();
const panel = Director.openPanel(PanelTryout, {}, () => panel?.heroine);
void Sound.start('res/sounds/sounds.json');
Object.assign(window, { game: { Loop, Stage, Director } });
Curtain.open();
