import { CVConfig } from './CVConfig.ts';
import { CVConst } from './CVConst.ts';
import { CVSDK } from './CVSDK.ts';
import { CVTimer } from './CVTimer.ts';
import { CVTools } from './CVTools.ts';

/** What the statistics server takes: a type of record and its columns. */
export interface StatisRecord {
  typeid: string;
  updata: unknown[];
}

/** A server that is away must not fill the device, where the player's own record lies too. */
const MOST_RECORDS = 1000;

/** Keeps records until the statistics server has taken them. Without an address it only keeps them. */
export class StatisUpload {
  /** Oldest first. */
  cacheItems: StatisRecord[] = [];
  private bUploading = false;
  private saving?: CVTimer;

  constructor(
    private readonly isTest: () => boolean,
    private readonly save: () => void,
  ) {}

  /** Takes over what an earlier run has kept, as far as it is sound. */
  restore(items: unknown) {
    this.cacheItems = Array.isArray(items) ? items.filter(isRecord).slice(-MOST_RECORDS) : [];
  }

  add(record: StatisRecord) {
    this.cacheItems = [...this.cacheItems, record].slice(-MOST_RECORDS);
    // All of them are written anew each time, so one second's records go together.
    this.saving ??= CVTimer.callLater(1, () => this.flush());
    if (this.cacheItems.length >= CVConst.STATIS_UPLOAD_SINGLE_REQUEST_MAX_COUNT) {
      this.tryUploadToServer();
    }
  }

  /** Writes what is not written yet. */
  flush() {
    if (!this.saving) return;
    this.saving.stop();
    this.saving = undefined;
    this.save();
  }

  tryUploadToServer() {
    if (this.bUploading || this.cacheItems.length === 0 || !this.address) return;
    const batch = this.cacheItems.slice(0, CVConst.STATIS_UPLOAD_SINGLE_REQUEST_MAX_COUNT);
    this.bUploading = true;
    this.send(batch, (isTaken) => {
      this.bUploading = false;
      if (!isTaken) return;
      // More may have come, and the oldest may have been dropped: remove exactly what was sent.
      const taken = new Set(batch);
      this.cacheItems = this.cacheItems.filter((record) => !taken.has(record));
      this.save();
    });
  }

  /** Sends some records now, and says whether the server has them. */
  send(batch: StatisRecord[], done: (isTaken: boolean) => void) {
    const url = this.address;
    if (!url) return done(false);

    const text = JSON.stringify(batch.map(({ typeid, updata }) => ({ typeid, updata })));
    const end = (isTaken: boolean, reason = '') => {
      if (CVConst.B_INNER_DEBUG) {
        CVSDK.console.log('CVStatisManager.upload', url, text, isTaken, reason);
      }
      done(isTaken);
    };
    const request = {
      url,
      timeoutMillisecond: CVConfig.getNumber('i_net_timeout'),
      success: () => end(true),
      fail: (reason: string) => end(false, reason),
    };
    if (CVConfig.isOn('i_sdk_tallyhub_encrypt')) {
      CVTools.httpPostEncryption({ ...request, postString: text });
    } else {
      // The server reads it as it is, not as a form.
      CVTools.httpPost({ ...request, postData: `updata=${text}` });
    }
  }

  private get address() {
    return CVConfig.getText(this.isTest() ? 's_sdk_tallyhub_test_url' : 's_sdk_tallyhub_url');
  }
}

function isRecord(item: unknown): item is StatisRecord {
  const { typeid, updata } = (item ?? {}) as Partial<StatisRecord>;
  return typeof typeid === 'string' && Array.isArray(updata);
}
