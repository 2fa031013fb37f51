import { gunzipSync } from 'fflate';
import { Clock } from './Clock.ts';
import { Timers } from './Timers.ts';

export type Bytes = Uint8Array<ArrayBuffer>;

/** Seconds before each try. */
const PAUSES = [0, 0.3, 0.8, 2, 4, 8, 15];
/** Milliseconds after which a file is lost on its way. */
const PATIENCE = 60_000;
/** Seconds after which a request without any answer may be lost, too. */
const SILENCE = 8;
/** What a server says that has heard too much at once. */
const TOO_MANY = 429;
/** How a packed file begins. One that bears a name inside begins otherwise, and stays packed. */
const PACKED = [0x1f, 0x8b, 8, 0];

/** The line to the server, which may be slow, or down. */
export class Line {
  /** From a file's name to its address in this build, such as `map01.glb?3fa9c1`. */
  static versions: Record<string, string> = {};
  /** Stands before the addresses of all files. */
  static base = '';
  /** From a failed try until anything arrives again. */
  static isDown = false;
  /** How many tries each file has cost in vain. */
  static readonly failures = new Map<string, number>();
  /** Files that were not what they should be. The browser may have kept what came in their place. */
  static readonly doubts = new Set<string>();
  /** Files that wait before their next try. */
  private static readonly sleepers = new Set<() => void>();
  /** Requests that nobody has answered yet, by their files. */
  private static readonly silent = new Map<string, { since: number; end(): void }>();

  /** What is in a file, unpacked; nothing after many tries in vain. Throws if there is no such file. */
  static async fetch(file: string): Promise<Bytes | undefined> {
    const name = this.versions[file] ?? file;
    const address = /^(\w+:|\/)/.test(name) ? name : this.base + name;
    const cache = this.doubts.delete(file) ? 'reload' : 'default';
    for (let tries = 0; tries < PAUSES.length; tries++) {
      // A file that is woken has all its tries again.
      if (tries && (await this.rest(PAUSES[tries]))) tries = 0;
      const { status, bytes } = await this.ask(file, address, cache);
      this.isDown = !status;
      if (status) this.wake();
      else this.failures.set(file, (this.failures.get(file) ?? 0) + 1);
      if (bytes) return PACKED.every((byte, i) => byte === bytes[i]) ? unpack(bytes) : bytes;
      if (status) throw new Error(`the server says ${status}`);
    }
    return undefined;
  }

  /** All files that wait try again at once: something has arrived, or the player asks once more. */
  static wake() {
    for (const wake of this.sleepers) wake();
  }

  /** Somebody wants a file once more that is on its way. A request that hangs would keep it back for a minute. */
  static askAgain(file: string) {
    this.wake();
    const request = this.silent.get(file);
    if (request && Clock.now - request.since > SILENCE) request.end();
  }

  /** True if `wake` ended the pause. */
  private static rest(seconds: number) {
    return new Promise<boolean>((done) => {
      const end = (isWoken: boolean) => {
        this.sleepers.delete(wake);
        cancel();
        done(isWoken);
      };
      const wake = () => end(true);
      const cancel = Timers.after(seconds, () => end(false));
      this.sleepers.add(wake);
    });
  }

  /** Without a status it is worth another try: the line is down, or the server is busy. */
  private static async ask(
    file: string,
    address: string,
    cache: RequestCache,
  ): Promise<{ status?: number; bytes?: Bytes }> {
    const request = new AbortController();
    const end = () => request.abort();
    const patience = setTimeout(end, PATIENCE);
    this.silent.set(file, { since: Clock.now, end });
    try {
      const response = await fetch(address, { signal: request.signal, cache });
      this.silent.delete(file);
      const { ok, status } = response;
      if (ok) return { status, bytes: new Uint8Array(await response.arrayBuffer()) };
      return { status: status < 500 && status !== TOO_MANY ? status : undefined };
    } catch {
      return {};
    } finally {
      clearTimeout(patience);
      this.silent.delete(file);
    }
  }
}

/** Browsers unpack while the game goes on. Hosts have nobody for it, and their files are no streams. */
async function unpack(bytes: Bytes): Promise<Bytes> {
  const canStream = 'DecompressionStream' in globalThis && 'stream' in Blob.prototype;
  if (!canStream) return gunzipSync(bytes);
  const unpacked = new Blob([bytes]).stream().pipeThrough(new DecompressionStream('gzip'));
  return new Uint8Array(await new Response(unpacked).arrayBuffer());
}
