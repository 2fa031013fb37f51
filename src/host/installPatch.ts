import { Logger } from '../core/Logger.ts';
import type { PatchArchive, PatchRuntime } from './PatchRuntime.ts';

const TABLE = 'update/filetable.bin';
/** How a file table begins. */
const [MARK, FORM] = [0xffeeddcc, 1];
/** What follows in tables of the present form, whose entries begin later. */
const PRESENT = 0x00ffffff;

/**
 * Puts the files of a patch where the game will read them. All of it is read first, and the table that
 * makes the files count comes last: whatever fails, the game is as it was.
 */
export function installPatch(path: string, runtime: PatchRuntime): boolean {
  const archive = runtime.openArchive(path);
  if (!archive) {
    Logger.error('downloadBigFile set zip src error!');
    return false;
  }
  const patch = readAll(archive);
  archive.close();
  if (runtime.exists(path)) runtime.remove(path);
  return patch !== undefined && writeAll(patch, runtime);
}

interface Patch {
  table: string;
  files: [name: string, content: Uint8Array][];
}

function readAll(archive: PatchArchive): Patch | undefined {
  const name = archive.names.find((entry) => entry.includes(TABLE));
  const bytes = name && archive.read(name);
  if (!bytes) {
    Logger.error('unZipPatchFile: 找不到update/filetable.bin');
    return undefined;
  }
  const table = readTable(bytes);
  if (!table) {
    Logger.error('更新dccbin失败.');
    return undefined;
  }
  const files: Patch['files'] = [];
  for (const entry of archive.names) {
    if (entry.startsWith('update/')) continue;
    const content = archive.read(entry);
    if (!content) {
      Logger.error('unZipPatchFile:', entry);
      return undefined;
    }
    files.push([entry, content]);
  }
  return { table, files };
}

/** As the cache wants it: a line for each pair of words. Nothing if it is no table. */
function readTable(bytes: Uint8Array): string | undefined {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  const count = Math.floor(bytes.byteLength / 4);
  const word = (i: number) => view.getUint32(i * 4, true);
  if (count < 3 || word(0) !== MARK || word(1) !== FORM) {
    Logger.error('updateDcc: dcc.bin file err!');
    return undefined;
  }
  let table = '';
  for (let i = word(2) === PRESENT ? 6 : 1; i < Math.floor(count / 2); i++) {
    table += `${word(2 * i).toString(16)} ${word(2 * i + 1).toString(16)}\n`;
  }
  return table || undefined;
}

function writeAll({ table, files }: Patch, { cache }: PatchRuntime): boolean {
  const before: [hash: string, content: Uint8Array | undefined][] = [];
  const isWritten = files.every(([name, content]) => {
    const hash = cache.hash(`/${name}`);
    before.push([hash, cache.read(hash)]);
    const isFine = cache.write(hash, content);
    if (!isFine) Logger.error('unZipPatchFile: 写入失败', name);
    return isFine;
  });
  if (isWritten && cache.saveTable(table)) {
    Logger.log('更新dccbin完成.');
    cache.reopen();
    return true;
  }
  for (const [hash, content] of before) {
    if (content) cache.write(hash, content);
    else cache.remove(hash);
  }
  return false;
}
