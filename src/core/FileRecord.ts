import { Storage } from '../engine/Storage.ts';
import { Global } from './Global.ts';
import { Leftovers } from './Leftovers.ts';
import { Logger } from './Logger.ts';
import { Timer } from './Timer.ts';
import { compressToBase64, decompressFromBase64 } from './tools/zip.ts';

declare module './BASE_MSG.ts' {
  interface Messages {
    /** The game goes on in another window. It is sent again until a screen can tell the player. */
    MSG_RECORD_TAKEN: void;
    /** The device has no room for the record, or is locked. It is sent at each try; false when it is kept again. */
    MSG_RECORD_REFUSED: boolean;
  }
}

const RECORD_AGE_KEY = '__age__';
const RECORD_VERSION_KEY = '__version__';
const RECORD_FILES_KEY = '__files__';

/** No record of ours ever has this version, so the next start begins afresh. */
const DELETED = 123698745;

/** How packed texts begin. Plain ones begin with a brace. */
const PACKED = 'H8KL';

/**
 * All of the player's progress: one object, in which each manager has a key of its own.
 * It reaches the device within a second of a change, and at once when the page is hidden. Of several open
 * windows only the one keeps it that wrote last.
 */
export class FileRecord {
  static isNewRecord = false;
  static writeEnable = true;
  /** A packed record takes a fifth of the room, and more time. A device that is almost full gets it anyway. */
  static compressEnable = false;
  private static record: Record<string, unknown> = {};
  private static bNeedFlush = false;
  private static isRefused = false;
  private static readonly leftovers = new Leftovers();
  /** What the device holds, as far as this window knows. */
  private static known?: string;
  private static loop?: Timer;
  /** The keys that were read since a manager began to load. */
  private static readonly asked = new Set<string>();

  private static get RECORD_DATA_KEY() {
    return `record_game${Global.GAME_ID}`;
  }

  static init() {
    this.leftovers.forget();
    this._readRecord();
    this.loop?.stop();
    this.loop = Timer.callLoop(1, () => this._onTimerSpan(), this);
    // A phone may end a hidden page without another word. When it is shown again, the player may have been
    // in another window, which also says so itself as long as both are awake.
    document.addEventListener('visibilitychange', this.onTurn);
    window.addEventListener('pagehide', this.onTurn);
    window.addEventListener('storage', this.onTurn);
  }

  /** Gives the kept object itself: change it in place, then call `setData` so that it is written. */
  static getData<Value = object>(key: string): Value | undefined {
    this.asked.add(key);
    return this.record[key] as Value | undefined;
  }

  /**
   * What is kept under a key, on top of what a new player has. Fields that are missing begin afresh, and so
   * does what is of another kind than there, say a text in the place of a list. That is kept aside. Fields
   * without a name, such as one for each item, are like `member`.
   */
  static restore<Saved extends object>(key: string, fresh: Saved, member?: unknown): Saved {
    const kept = this.getData<unknown>(key) ?? {};
    const usual = fresh as Record<string, unknown>;
    const fields = isLike(kept, fresh) ? Object.entries(kept as object) : [];
    const fits = ([name, value]: [string, unknown]) => isLike(value, usual[name] ?? member);
    const fitting = fields.filter(fits);
    const isRefused = fields.some((field) => field[1] && !fits(field));
    if (isRefused || !isLike(kept, fresh)) {
      Logger.warn(`FileRecord.restore: ${key} is not what it should be`);
      this.keepAside(key, JSON.stringify(kept));
    }
    return { ...fresh, ...Object.fromEntries(fitting) };
  }

  static setData(key: string, value: unknown) {
    this.record[key] = value;
    this.record[RECORD_AGE_KEY] = this.age + 1;
    this.markFlush();
  }

  /** Grows with each change. */
  static get age() {
    return Number(this.record[RECORD_AGE_KEY] ?? 0);
  }

  static markFlush() {
    this.bNeedFlush = true;
  }

  /** At once, for what must not be lost in any case: what was paid for with money. */
  static flush() {
    if (this.writeEnable) this._writeRecord();
  }

  /**
   * Lets a manager load what it has saved. One that fails starts with nothing, and will write over what it
   * could not read, so that is kept aside. Says whether all went well.
   */
  static tryToLoad(load: () => void): boolean {
    this.asked.clear();
    try {
      load();
      return true;
    } catch (error) {
      Logger.catchError('FileRecord.tryToLoad', error);
      const { stored } = this;
      for (const key of this.asked) {
        if (stored?.[key]) this.keepAside(key, JSON.stringify(stored[key]));
      }
      return false;
    }
  }

  static resetRecord() {
    this.deletFileData();
    this.record = {
      [RECORD_AGE_KEY]: 0,
      [RECORD_VERSION_KEY]: Global.RECORD_VERSION,
      [RECORD_FILES_KEY]: {},
    };
    this.isNewRecord = true;
    this.markFlush();
  }

  /** The next start begins afresh. This run may go on with what it has in memory. */
  static deletAllData(clearMemory = true) {
    this.deletFileData();
    if (clearMemory) this.record = { [RECORD_AGE_KEY]: 0 };
    this.record[RECORD_VERSION_KEY] = Global.RECORD_VERSION + DELETED;
    this.record[RECORD_FILES_KEY] = {};
    Storage.remove(this.RECORD_DATA_KEY);
    this.bNeedFlush = false;
  }

  /**
   * Large things may have an entry of their own on the device. They go when the record goes. False if the
   * device has no room for it.
   */
  static setDataToFile(storageKey: string, value: unknown, encode = true): boolean {
    this.setData(RECORD_FILES_KEY, { ...this.files, [storageKey]: 1 });
    return Storage.setText(storageKey, encode ? this._encodeData(value) : String(value));
  }

  static getDataFromFile(storageKey: string, decode = true): unknown {
    const text = Storage.getText(storageKey);
    return text && decode ? this._decodeData(text) : text;
  }

  static removeFile(storageKey: string) {
    const { [storageKey]: _, ...others } = this.files;
    this.setData(RECORD_FILES_KEY, others);
    Storage.remove(storageKey);
  }

  static deletFileData() {
    for (const storageKey of Object.keys(this.files)) Storage.remove(storageKey);
  }

  static _readRecord(text = Storage.getText(this.RECORD_DATA_KEY)) {
    this.known = Storage.getKept(this.RECORD_DATA_KEY);
    if (!text) {
      Logger.log('提示] FileRecord._readRecord 存档未找到！重置存档！');
      this.resetRecord();
      return;
    }

    const record = this._decodeData(text) as Record<string, unknown> | undefined;
    // A text such as "2" has always passed, too.
    if (record && Number(record[RECORD_VERSION_KEY]) === Global.RECORD_VERSION) {
      this.record = record;
      return;
    }

    const reason = record ? '存档版本改变' : '存档数据损坏';
    Logger.warn(`警告] FileRecord._readRecord ${reason}！重置存档！`);
    this.keepAside('refused', text);
    this.resetRecord();
  }

  static _writeRecord() {
    if (this.isTaken) return Global.sendMsg('MSG_RECORD_TAKEN');
    const text = this.encodeRecord();
    const keep = (form: string) => Storage.setText(this.RECORD_DATA_KEY, form);
    // What is packed already could not be read if it were packed again.
    const keepSmaller = () => !this.compressEnable && keep(compressToBase64(text));
    const isKept = this.leftovers.write() && (keep(text) || keepSmaller());
    if (isKept) {
      this.known = Storage.getKept(this.RECORD_DATA_KEY);
      this.bNeedFlush = false;
    } else if (!this.isRefused) {
      Logger.error('FileRecord._writeRecord: the device refuses the record, trying again');
    }
    if (!isKept || this.isRefused) Global.sendMsg('MSG_RECORD_REFUSED', !isKept);
    this.isRefused = !isKept;
  }

  static _encodeData(value: unknown) {
    const text = JSON.stringify(value);
    return this.compressEnable ? compressToBase64(text) : text;
  }

  static _decodeData(text: string): unknown {
    try {
      const plain = text.startsWith(PACKED) ? decompressFromBase64(text) : text;
      return JSON.parse(plain ?? '') || undefined;
    } catch (error) {
      Logger.catchError('FileRecord._decodeData', error);
      return undefined;
    }
  }

  static _onTimerSpan() {
    if (this.writeEnable && this.bNeedFlush) this._writeRecord();
  }

  /** Another window has the record, and nothing that this one is given will last. */
  static get isLost() {
    return !this.writeEnable || this.isTaken;
  }

  private static readonly onTurn = () => {
    // The loop goes on saying it until a screen can tell the player.
    if (FileRecord.isTaken) FileRecord.markFlush();
    FileRecord._onTimerSpan();
  };

  /** Another window has written since this one did: what this one knows is old. */
  private static get isTaken() {
    const stored = Storage.getKept(this.RECORD_DATA_KEY);
    return stored !== undefined && stored !== this.known;
  }

  /** The record as it was last written. */
  private static get stored() {
    const text = Storage.getText(this.RECORD_DATA_KEY);
    return text ? (this._decodeData(text) as Record<string, unknown> | undefined) : undefined;
  }

  private static get files() {
    return (this.record[RECORD_FILES_KEY] ?? {}) as Record<string, 1>;
  }

  /** One manager's unwritable value, say an object that holds itself, must not cost the others their progress. */
  private static encodeRecord() {
    try {
      return this._encodeData(this.record);
    } catch (error) {
      Logger.catchError('FileRecord._encodeData', error);
      const { stored } = this;
      const writable = Object.entries(this.record).map(([key, value]) => {
        try {
          return [key, JSON.parse(JSON.stringify(value))];
        } catch {
          return [key, stored?.[key]];
        }
      });
      return this._encodeData(Object.fromEntries(writable));
    }
  }

  private static keepAside(name: string, text: string) {
    this.leftovers.keep(`${this.RECORD_DATA_KEY}_${name}`, text);
  }
}

/** Whether a value is of the same kind as the usual one: a list, an object or neither. */
function isLike(value: unknown, usual: unknown) {
  if (usual === undefined) return true;
  return value !== null && value !== undefined && kindOf(value) === kindOf(usual);
}

function kindOf(value: unknown) {
  if (Array.isArray(value)) return 'list';
  return typeof value === 'object' ? 'object' : 'value';
}
