/*
 * Gives the game fetch, blobs, pictures and text coding on a host that has only a disk and
 * requests. A fetch looks in up to three places: blobs kept in memory, then the network for http
 * and https, then the disk for all else. For the disk, a plan read on first use tells which pack
 * holds a file, and that pack is loaded before the file is read. Plan, packs, blobs and one
 * counter are shared by all calls on the same result.
 */
import { gunzipSync, strFromU8, strToU8 } from 'fflate';
import { ask, type HostApi } from './HostApi.ts';
import type { HostSignal } from './HostSignal.ts';
import { FIRST, folderOf, PLAN, type Plan } from './packs.ts';

/** Milliseconds after which the game asks once more for a pack, and says that the line is slow. */
const PATIENCE = 20_000;

interface Wish {
  method?: string;
  headers?: Record<string, string>;
  body?: unknown;
  signal?: HostSignal;
}

/** Bytes that go as a file. */
class HostBlob {
  readonly bytes: Uint8Array<ArrayBuffer>;

  /**
   * The slice gives a blob its own buffer, exactly as long as its content: a view of 4 bytes into
   * a buffer of 100 ends up with 4. Code below hands on bytes.buffer whole and relies on this.
   */
  constructor([content]: [BufferSource]) {
    const view = ArrayBuffer.isView(content) ? content : new Uint8Array(content);
    this.bytes = new Uint8Array(view.buffer, view.byteOffset, view.byteLength).slice();
  }
}

/** What a page does with files, for hosts that know only their own disk and requests. */
export function makeFiles(host: HostApi) {
  const disk = host.getFileSystemManager();
  const packs = new Map<string, Promise<unknown>>();
  const blobs = new Map<string, HostBlob>();
  let count = 0;

  const read = async (filePath: string) =>
    (await ask<{ data: ArrayBuffer }>((answers) => disk.readFile({ ...answers, filePath }))).data;

  /** By file. */
  let places: Promise<Map<string, string>> | undefined;
  // Turns the plan round: { a: ['x', 'y'] } becomes a map from x to a and from y to a.
  const readPlan = async () => {
    const plan: Plan = JSON.parse(strFromU8(gunzipSync(new Uint8Array(await read(PLAN)))));
    return new Map(
      Object.entries(plan).flatMap(([pack, files]) => files.map((file) => [file, pack])),
    );
  };

  /** Throws if the pack that has it does not arrive. */
  async function readFile(file: string) {
    // The promise is stored before it is awaited, so calls that come together share one reading of
    // the plan.
    const name = (await (places ??= readPlan())).get(file);
    if (!name) return read(FIRST + file).catch(() => undefined);
    let pack = packs.get(name);
    if (!pack) {
      // Files of one pack wait for the same promise. A failed load leaves the map, so a later call
      // tries again, while this one throws at the await below.
      packs.set(name, (pack = fetchPack(name)));
      // The line may be up again next time.
      pack.catch(() => packs.delete(name));
    }
    await pack;
    return read(folderOf(name) + file).catch(() => undefined);
  }

  /** Some hosts never answer when the line goes down on the way. */
  const fetchPack = (name: string) =>
    new Promise<unknown>((done, refuse) => {
      // Whichever comes first settles the promise; a refusal after the answer has no effect.
      setTimeout(() => refuse(new Error(`${name} is lost`)), PATIENCE);
      ask((answers) => host.loadSubpackage({ ...answers, name })).then(done, refuse);
    });

  async function get(url: string, { method = 'GET', headers, body }: Wish) {
    const blob = blobs.get(url);
    if (blob) return { status: 200, data: blob.bytes.buffer };
    if (/^https?:/.test(url)) {
      const { statusCode, data } = await ask<{ statusCode: number; data: ArrayBuffer }>((answers) =>
        host.request({
          ...answers,
          url,
          method,
          header: headers,
          data: body,
          responseType: 'arraybuffer',
        }),
      );
      return { status: statusCode, data };
    }
    const data = await readFile(url);
    // An empty file is still a buffer and counts as found. Only undefined becomes 404.
    return { status: data ? 200 : 404, data: data ?? new ArrayBuffer(0) };
  }

  return {
    Blob: HostBlob,
    URL: {
      createObjectURL(blob: HostBlob) {
        const url = `blob:${count++}`;
        blobs.set(url, blob);
        return url;
      },
      revokeObjectURL: (url: string) => blobs.delete(url),
    },
    async fetch(url: string, wish: Wish = {}) {
      // The signal ends the waiting, not the work: get runs on behind it.
      const { status, data } = await (wish.signal
        ? Promise.race([get(url, wish), wish.signal.end])
        : get(url, wish));
      const text = async () => strFromU8(new Uint8Array(data));
      return {
        status,
        ok: status >= 200 && status < 300,
        text,
        json: async () => JSON.parse(await text()),
        arrayBuffer: async () => data,
        blob: async () => new HostBlob([data]),
      };
    },
    /** Hosts read pictures from their disk only. */
    async createImageBitmap({ bytes }: HostBlob) {
      // Blob addresses use the same counter, so no number comes twice: blob:0, then picture1.
      const filePath = `${host.env.USER_DATA_PATH}/picture${count++}`;
      await ask((answers) => disk.writeFile({ ...answers, filePath, data: bytes.buffer }));
      const image = host.createImage();
      await new Promise((done, refuse) => {
        // The handlers are assigned before src, so they are in place when loading begins.
        Object.assign(image, { onload: done, onerror: refuse, src: filePath });
      }).finally(() => disk.unlink({ filePath }));
      return Object.assign(image, { close() {} });
    },
    TextDecoder: class {
      decode = (bytes: Uint8Array) => strFromU8(new Uint8Array(bytes));
    },
    TextEncoder: class {
      encode = strToU8;
    },
  };
}
