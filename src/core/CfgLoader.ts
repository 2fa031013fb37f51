import { db } from './db.ts';
import { Global } from './Global.ts';
import { mergeItems } from './mergeItems.ts';
import { ResLoader } from './ResLoader.ts';

/** Brings the configuration tables, all in one file, before anybody asks for a row. */
export class CfgLoader {
  static loaded = false;

  /** Says whether there are tables now. If not, one may ask again. */
  static init(callback: (success: boolean) => void) {
    if (this.loaded) this.complete(callback);
    else this.loadFromText(callback);
  }

  static loadFromText(callback: (success: boolean) => void) {
    this.load('res/cfg/allCfgDb.txt', callback);
  }

  /** For tables that come as they were written. @public */
  static loadFromJson(callback: (success: boolean) => void) {
    this.load('res/cfg/allCfgDb.json', callback);
  }

  private static load(file: string, callback: (success: boolean) => void) {
    ResLoader.loadJson<Record<string, object>>(file, (tables) => {
      if (tables) this.initCfg(tables);
      this.loaded = tables !== undefined;
      this.complete(callback);
    });
  }

  static initCfg(tables: Record<string, object>) {
    db.setAllDbs(tables);
    mergeItems();
  }

  private static complete(callback: (success: boolean) => void) {
    Global.sendMsg('CFG_LOAD_FINISH');
    callback(this.loaded);
  }
}
