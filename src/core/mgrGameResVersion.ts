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

  /** The one that came last; nothing if all that is open is older than `oldest`. */
  static getNewest<Row extends { gameResVersion: number }>(rows: Record<string, Row>, oldest = 1) {
    const open = Object.values(rows).filter(
      ({ gameResVersion }) => gameResVersion >= oldest && this.isGameResOpened(gameResVersion),
    );
    const newest = Math.max(...open.map(({ gameResVersion }) => gameResVersion));
    return open.find(({ gameResVersion }) => gameResVersion === newest);
  }

  /** Whether the content of a row has come into the game. */
  static isRowOpened(row?: { gameResVersion: number }) {
    return row !== undefined && this.isGameResOpened(row.gameResVersion);
  }

  /** Nothing is kept here that could grow old. */
  static refreshGameResVersion() {}
}
