import { mgrSdk } from '../../host/mgrSdk.ts';
import { db } from '../../core/db.ts';
import { Manager } from '../../core/Manager.ts';
import { Mathf } from '../../core/Mathf.ts';
import { mgrWordFilter } from './mgrWordFilter.ts';

declare module '../../core/Services.ts' {
  interface Services {
    mgrName: typeof mgrName;
  }
}

/** Draws after which it gives up. */
const PATIENCE = 1000;

/** What the player is called, and names for the rivals whom the game invents. */
export class mgrName extends Manager {
  protected static override readonly recordKey = 'player';
  protected static override saved = this.fresh();

  static override fresh() {
    return { playerName: undefined as string | undefined, uid: undefined as string | undefined };
  }

  static override loadRecord() {
    super.loadRecord();
    this.saved.uid ??= mgrSdk.uuid;
    this.saveRecord();
  }

  /** Empty until the player has chosen a name. */
  static getName() {
    return this.saved.playerName ?? '';
  }

  /** For lists, where a player without a name is called 我. */
  static getShownName() {
    return this.getName() || '我';
  }

  static setName(playerName: string) {
    this.saved.playerName = playerName;
    this.saveRecord();
  }

  static getUid() {
    return this.saved.uid;
  }

  static setUid(uid: string) {
    this.saved.uid = uid;
  }

  /** `会飞的桃子公主`: a word of each column. Empty if the words make no name. */
  static calcRandomName(): string {
    const rows = db.get_random_name_db_arr();
    const columns = (['word1', 'word2', 'word3'] as const).map((column) =>
      rows.map((row) => row[column]).filter(Boolean),
    );
    for (let draw = 0; draw < PATIENCE; draw++) {
      const name = columns.map((words) => words[Mathf.random(words.length) - 1] ?? '').join('');
      if (!mgrWordFilter.hasSymbol(name) && mgrWordFilter.checkStr(name)) return name;
    }
    return '';
  }
}
