import { db } from '../core/db.ts';
import { Logger } from '../core/Logger.ts';
import { Timer } from '../core/Timer.ts';
import { Borrowed } from '../render/Borrowed.ts';
import { mgrMaterial } from '../render/materials/mgrMaterial.ts';
import { Director } from '../ui/Director.ts';
import { LAYERS } from '../ui/Layer.ts';
import type { DebugMain } from './DebugMain.ts';

/** Frames in which all that a model shows has been drawn. */
const ROUNDS = 3;

/** Shows one model after the other, and notes which shaders each of them needs. Closing the menu ends it. */
export function recordAllVariants(menu: DebugMain) {
  // What one sees there needs shaders, too.
  const screens = Director.getLayer(LAYERS.screens);
  // A recording is under way already.
  if (!screens.visible) return;
  screens.visible = false;
  menu.once('destroyed', () => (screens.visible = true));
  const ids = Object.keys(db.get_model_db_map());
  const next = () => {
    const id = ids.shift();
    if (!id) {
      screens.visible = true;
      return Logger.error('CVLog: 记录变体完成!');
    }
    Logger.error(`CVLog: 开始记录模型: ${id}`);
    mgrMaterial.startRecordModelCompileInfo();
    menu.present(id);
    let rounds = 0;
    const look = (timer: Timer) => {
      if (!Borrowed.allLoadedModelIds[id] || ++rounds < ROUNDS) return;
      timer.stop();
      menu.present();
      mgrMaterial.endRecordModelCompileInfo(id);
      next();
    };
    Timer.callLoopFrame(1, look, menu);
  };
  next();
}
