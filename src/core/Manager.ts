import { guard } from '../engine/guard.ts';
import { Timers } from '../engine/Timers.ts';
import { FileRecord } from './FileRecord.ts';
import { Global } from './Global.ts';
import { Logger } from './Logger.ts';

/** Seconds that a manager may take to load. After them the game goes on without its files. */
const PATIENCE = 30;

/**
 * A feature's memory and rules, as a static class. `ManagerLoader` says who comes when. What the save
 * record keeps of a feature follows from what a new player has:
 *
 *     static override fresh() {
 *       return { seeds: [] as number[], lastVisit: 0 };
 *     }
 *     protected static override saved = this.fresh();
 *
 * `saved` is there when the game starts; after a change call `saveRecord()`.
 */
export class Manager {
  /** In the order in which they load and start. */
  static readonly _managerInstances: (typeof Manager)[] = [];
  static readonly managerMap: Record<string, typeof Manager> = {};
  /** Where the save record keeps it. Without a key it is the name of the class. */
  protected static readonly recordKey: string = '';
  protected static saved: object = {};
  /** These have gone on without their files, and may still call `onLoad`. */
  private static readonly late = new Set<typeof Manager>();
  /** Says that the next one may load. Each manager is given its own. */
  static loadedCallback = () => {};

  static __init() {
    this._managerInstances.push(this);
    this.managerMap[this.name] = this;
  }

  /**
   * One after the other, for some ask others while they load. A manager that fails, or never says that it
   * has loaded, costs the others nothing.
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
   * A manager that needs a file first overrides this, and calls `super.onLoad()` when the file is there.
   * After that call the record has been read.
   */
  static onLoad() {
    // The record has been read, and may have changed since.
    if (Manager.late.delete(this)) return;
    Global.registerListeners(this, { MSG_RECORD_RESET: this.readRecord });
    this.loadedCallback();
    this.readRecord();
  }

  /** Comes once, before all else, for those who wait for the answers of a server. */
  static onRegisterNetworkResponseListeners() {}

  /** All managers have loaded by now. */
  static onStart() {}

  /** What a new player has. A field that comes with an update begins like this in older records. */
  static fresh(): object {
    return {};
  }

  static loadRecord() {
    this.saved = FileRecord.restore(this.recordKey || this.name, this.fresh());
  }

  static saveRecord() {
    FileRecord.setData(this.recordKey || this.name, this.saved);
  }

  private static load(manager: typeof Manager) {
    return new Promise<void>((done) => {
      let isLoaded = false;
      const complain = (reason: unknown) => {
        Logger.catchError(`Manager.loadAllManagers ${manager.name}`, reason);
        if (isLoaded) return;
        // Without the record the manager's next save would write over it.
        Manager.onLoad.call(manager);
        this.late.add(manager);
      };
      this.late.delete(manager);
      const cancel = Timers.after(PATIENCE, () => complain('nobody has called loadedCallback'));
      manager.loadedCallback = () => {
        isLoaded = true;
        cancel();
        done();
      };
      guard(() => manager.onRegisterNetworkResponseListeners());
      // It may be waiting for a file.
      const loading = async () => manager.onLoad();
      loading().catch(complain);
    });
  }

  /** A damaged record costs its manager alone, and is kept aside before that writes over it. */
  private static readRecord() {
    FileRecord.tryToLoad(() => this.loadRecord());
  }
}
