import { guard } from '../engine/guard.ts';
import { Timers } from '../engine/Timers.ts';
import { FileRecord } from './FileRecord.ts';
import { Global } from './Global.ts';
import { Logger } from './Logger.ts';

/** Seconds that a manager may take to load. After them he goes on alone. */
const PATIENCE = 30;

/**
 * A feature's memory and rules, as a static class. It reads its part of the save record when the game
 * starts, and writes it back itself. `ManagerLoader` says who comes when.
 */
export class Manager {
  /** In the order in which they load and start. */
  static readonly _managerInstances: (typeof Manager)[] = [];
  static readonly managerMap: Record<string, typeof Manager> = {};
  /** Says that the next one may load. Each manager is given his own. */
  static loadedCallback = () => {};

  static __init() {
    this._managerInstances.push(this);
    this.managerMap[this.name] = this;
  }

  /**
   * One after the other, for some ask others while they load. Whoever fails, or never says that he has
   * loaded, costs the others nothing.
   */
  static async loadAllManagers(complete: () => void) {
    for (const manager of this._managerInstances) await this.load(manager);
    guard(complete);
    this.startAllManagers();
  }

  static startAllManagers() {
    for (const manager of this._managerInstances) guard(() => manager.onStart());
  }

  /**
   * Whoever needs a file first overrides this, and calls `super.onLoad()` when the file is there. After
   * that call the record has been read.
   */
  static onLoad() {
    Global.registerListeners(this, { MSG_RECORD_RESET: this.readRecord });
    this.loadedCallback();
    this.readRecord();
  }

  /** All managers have loaded by now. */
  static onStart() {}

  static loadRecord() {}

  static saveRecord() {}

  private static load(manager: typeof Manager) {
    return new Promise<void>((done) => {
      const complain = (reason: unknown) => {
        Logger.catchError(`Manager.loadAllManagers ${manager.name}`, reason);
        manager.loadedCallback();
      };
      const cancel = Timers.after(PATIENCE, () => complain('nobody has called loadedCallback'));
      manager.loadedCallback = () => {
        cancel();
        done();
      };
      // He may be waiting for a file.
      const loading = async () => manager.onLoad();
      loading().catch(complain);
    });
  }

  /** A damaged record costs its owner alone, and is kept aside before he writes over it. */
  private static readRecord() {
    FileRecord.tryToLoad(() => this.loadRecord());
  }
}
