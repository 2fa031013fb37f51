/*
 * Runs the updater against an app held in memory, with a faked `fetch` for the description of the
 * patches and zip archives made on the spot. `makeApp` supplies the runtime and a record of what
 * happened to it, and `start` runs one update to its end. The tests then compare the table, the
 * cached files, the messages and what is left in `localStorage`.
 */
import { zipSync, unzipSync } from 'fflate';
import { beforeEach, expect, test, vi } from 'vitest';
import { Logger } from '../core/Logger.ts';
import { Container } from '../engine/nodes.ts';
import { Loop } from '../engine/Loop.ts';
import type { PatchRuntime } from './PatchRuntime.ts';
import { UpdaterScript } from './UpdaterScript.ts';

const INSTALLED = {
  VERSION: '1.0',
  P_ID: 6,
  APP: 'flowers',
  CHANNEL: 'app',
  HOST: 'patches',
  PATCH_PATH: 'p',
  PATCH_INFO_FILENAME: 'patch_info.json',
};
const text = (words: string) => new TextEncoder().encode(words);
/**
 * The table is a row of 32-bit words, of which the first two are the same for each test. The words
 * 0xab and 0xcd are later saved as the text `ab cd`.
 */
const tableOf = (...words: number[]) =>
  new Uint8Array(new Uint32Array([0xffeeddcc, 1, ...words]).buffer);

/** An app in memory: what its server has, and what it reads. */
function makeApp(archives: Record<string, Record<string, Uint8Array>> = {}) {
  const files = new Map<string, Uint8Array>();
  const cached = new Map([['#/res/a.txt', 'old']]);
  // `fullAt` is the number of writes after which the device takes no new files.
  const app = { table: 'old', reloads: 0, cached, urls: [] as string[], fullAt: Infinity };
  const runtime: PatchRuntime = {
    cachePath: '/cache',
    readAsset: () => JSON.stringify(INSTALLED),
    makeFolder: () => true,
    exists: (path) => files.has(path),
    remove: (path) => void files.delete(path),
    download(url, path, done) {
      app.urls.push(url);
      // `/cache/patch_temp/8.zip` becomes `8.zip`, the key under which a test lists its archive.
      const archive = archives[path.replace('/cache/patch_temp/', '')];
      if (archive) files.set(path, zipSync(archive));
      // The answer comes within the call, so a whole chain of patches runs without waiting.
      done(archive ? 200 : 404);
    },
    openArchive(path) {
      const entries = unzipSync(files.get(path) ?? new Uint8Array());
      return { names: Object.keys(entries), read: (name) => entries[name], close() {} };
    },
    cache: {
      hash: (path) => `#${path}`,
      read: (hash) => (cached.has(hash) ? text(cached.get(hash) ?? '') : undefined),
      write(hash, content) {
        // A full device still overwrites files it has, so old contents can be put back after a
        // failure.
        if (--app.fullAt < 0 && !cached.has(hash)) return false;
        cached.set(hash, new TextDecoder().decode(content));
        return true;
      },
      remove: (hash) => void cached.delete(hash),
      saveTable: (table) => ((app.table = table), true),
      reopen() {},
    },
    stopSounds() {},
    reload: () => app.reloads++,
  };
  return { app, runtime };
}

/** Until the game begins, or the page begins anew. */
async function start(remote: unknown, { app, runtime }: ReturnType<typeof makeApp>) {
  const request = vi.spyOn(globalThis, 'fetch');
  // The body of a response can be read only once, so each request gets a new one.
  request.mockImplementation(() => Promise.resolve(new Response(JSON.stringify(remote))));
  const heard: string[] = [];
  new UpdaterScript(new Container(), (message) => heard.push(message), runtime).startUpdate();
  // Either the page reloads or the next scene is entered. Both together would make 2.
  await expect.poll(() => app.reloads + Number(heard.includes('ENTER_NEXT_SCENE'))).toBe(1);
  return { heard, asked: String(request.mock.lastCall?.[0]) };
}

beforeEach(() => {
  // The updater remembers its level in storage, and a level left by one test would make the next
  // one skip its patches.
  localStorage.clear();
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(Logger, kind).mockReturnValue();
});

test('the patches that are missing come one after the other, and then the game begins anew', async () => {
  const table = { 'update/filetable.bin': tableOf(0xab, 0xcd) };
  const made = makeApp({
    '8.zip': { ...table, 'res/a.txt': text('new') },
    '9.zip': { ...table, 'res/b.txt': text('more') },
  });
  // The package is at level 6, so 5 and 6 are passed over, and 8 and 9 are fetched.
  const PATCH_LIST = [{ pid: 5 }, { pid: 6 }, { pid: 8, version: '1.8' }, { pid: 9 }];
  const { heard, asked } = await start({ ...INSTALLED, P_ID: 9, PATCH_LIST }, made);

  expect(asked).toBe('https://patches/p/flowers/app/patch_info.json');
  expect(made.app.urls.map((url) => url.split('/').at(-1))).toEqual(['8.zip', '9.zip']);
  expect(made.app.table).toBe('ab cd\n');
  expect([...made.app.cached.values()]).toEqual(['new', 'more']);
  // `ENTER_NEXT_SCENE` is missing because the reload takes its place.
  expect(heard).toEqual(['GET_VERSION', 'DOWNLOAD_SUCCESS']);
  // Patch 9 names no version, so that of patch 8 stays, while the level moves on to 9.
  expect([UpdaterScript.GAME_VERSION, localStorage.PATCH_PID]).toEqual(['1.8', '9']);
});

const TABLE = { 'update/filetable.bin': tableOf(0xab, 0xcd) };
test.each<{ why: string; archive?: Record<string, Uint8Array> }>([
  { why: 'has no table', archive: { 'res/a.txt': text('new') } },
  {
    why: 'has a table of another kind',
    archive: { 'update/filetable.bin': text('somewhere else'), 'res/a.txt': text('new') },
  },
  {
    why: 'does not fit on the device',
    archive: { ...TABLE, 'res/a.txt': text('new'), 'res/b.txt': text('more') },
  },
  { why: 'is not there', archive: undefined },
])('a patch that $why leaves the game as it was', async ({ archive }) => {
  const made = makeApp(archive && { '8.zip': archive });
  // With room for one write, `res/a.txt` is replaced and `res/b.txt` is refused, so the first file
  // must be restored.
  made.app.fullAt = 1;
  const { heard } = await start({ ...INSTALLED, P_ID: 8, PATCH_LIST: [{ pid: 8 }] }, made);
  expect(heard.at(-1)).toBe('ENTER_NEXT_SCENE');
  expect([made.app.table, ...made.app.cached.values()]).toEqual(['old', 'old']);
  // The level stays at that of the package, so the next start tries the patch again.
  expect(localStorage.PATCH_PID).toBe('6');
});

test('a patch may take longer to come than the server to answer', async () => {
  const made = makeApp({ '8.zip': { ...TABLE, 'res/a.txt': text('new') } });
  const { download } = made.runtime;
  made.runtime.download = (...given) => {
    // Ten seconds pass during the download, twice the time limit, which must have been stopped by
    // then.
    Loop.skip(10);
    download(...given);
  };
  await start({ ...INSTALLED, P_ID: 8, PATCH_LIST: [{ pid: 8 }] }, made);
  expect([made.app.table, ...made.app.cached.values()]).toEqual(['ab cd\n', 'new']);
});

test('a newer app than the server knows, or a silent server, lets the game begin', async () => {
  // The server is at 5 and the app at 6, so even patch 8 is left alone.
  await start({ ...INSTALLED, P_ID: 5, PATCH_LIST: [{ pid: 8 }] }, makeApp());
  expect(localStorage.GAME_VERSION).toBe('1.0');

  vi.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => {}));
  const heard: string[] = [];
  const { runtime } = makeApp();
  new UpdaterScript(new Container(), (message) => heard.push(message), runtime).startUpdate();
  // The request never settles, so only the limit of five seconds can let the game begin.
  Loop.skip(6);
  expect(heard).toEqual(['GET_VERSION', 'ENTER_NEXT_SCENE']);
});
