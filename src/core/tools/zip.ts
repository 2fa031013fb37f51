import { decompressSync, gzipSync, strFromU8, strToU8, zlibSync } from 'fflate';
import { Base64 } from '../Base64.ts';
import { Logger } from '../Logger.ts';

// Packed data is a text with one byte in each character, or plain bytes.

export function compress(text: string) {
  return strFromU8(gzipSync(strToU8(text)), true);
}

/** Nothing if the text is damaged. */
export function decompress(packed: string) {
  return orNothing('Tools.decompress', () => strFromU8(decompressSync(strToU8(packed, true))));
}

export function compressToBase64(text: string) {
  return Base64.encodeByteString(compress(text));
}

export function decompressFromBase64(packed: string) {
  return decompress(Base64.decode(packed));
}

export function compressArr(bytes: Uint8Array): Uint8Array<ArrayBuffer> {
  return zlibSync(bytes);
}

/** Nothing if the bytes are damaged. */
export function decompressArr(packed: Uint8Array) {
  return orNothing('Tools.decompressArr', () => decompressSync(packed));
}

export function decompressArrToStr(packed: Uint8Array) {
  return strFromU8(decompressSync(packed));
}

function orNothing<Content>(tag: string, unpack: () => Content): Content | undefined {
  try {
    return unpack();
  } catch (error) {
    Logger.catchError(tag, error);
    return undefined;
  }
}
