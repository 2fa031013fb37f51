import { cop_db } from './cop_db.ts';
import { Global } from './Global.ts';
import { Manager } from './Manager.ts';

/** Rows and features carry a content version, and wait until theirs is opened from afar. */
export class mgrGameResVersion extends Manager {
  static override onLoad() {
    Global.registerListeners(this, { SDK_COP_CHANGED: this.refreshGameResVersion });
    super.onLoad();
  }

  static isGameResOpened(version: number) {
    return cop_db.game_res_version.includes(version);
  }

  /** Nothing is kept here that could grow old. */
  static refreshGameResVersion() {}
}
