import { FileRecord } from './FileRecord.ts';
import { Global } from './Global.ts';

/**
 * A feature's memory and rules, as a static class. It reads its part of the save record when the game
 * starts, and writes it back itself. `ManagerLoader` says who comes when.
 */
export class Manager {
  /** In the order in which they load and start. */
  static readonly _managerInstances: (typeof Manager)[] = [];
  static readonly managerMap: Record<string, typeof Manager> = {};
  /** Lets the next manager load. The loader gives each manager its own. */
  static loadedCallback = () => {};
  private static readonly haveNetworkListeners = new Set<typeof Manager>();

  static __init() {
    this._managerInstances.push(this);
    this.managerMap[this.name] = this;
  }

  /**
   * Whoever needs a file first overrides this, and calls `super.onLoad()` when the file is there. After
   * that call the record has been read.
   */
  static onLoad() {
    Global.registerListeners(this, { MSG_RECORD_RESET: this.readRecord });
    if (!this.haveNetworkListeners.has(this)) {
      this.haveNetworkListeners.add(this);
      this.onRegisterNetworkResponseListeners();
    }
    this.loadedCallback();
    this.readRecord();
  }

  /** All managers have loaded by now. */
  static onStart() {}

  static loadRecord() {}

  static saveRecord() {}

  static onRegisterNetworkResponseListeners() {}

  /** A damaged record costs its owner alone, and is kept aside before he writes over it. */
  private static readRecord() {
    FileRecord.tryToLoad(() => this.loadRecord());
  }
}
