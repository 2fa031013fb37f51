import { CVConfig } from './CVConfig.ts';
import type { Payload } from './CVEvent.ts';
import { CVSDK } from './CVSDK.ts';
import { CVStorageManager } from './CVStorageManager.ts';

/** What one part of the SDK remembers of earlier runs. Nobody knows what a device has made of it: check before use. */
export function readRecord(owner: string): Payload {
  return parseObject(CVStorageManager.getInstance().getStorage(keyOf(owner)) ?? '{}') ?? {};
}

export function writeRecord(owner: string, record: object) {
  CVStorageManager.getInstance().setStorage(keyOf(owner), JSON.stringify(record));
}

function keyOf(owner: string) {
  return `${owner}_record_${CVConfig.getText('s_sdk_tallyhub_game_id')}`;
}

/** Nothing if the text is no JSON. */
export function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    // The error itself would quote the text, and that may hold a secret.
    CVSDK.console.error('JSON.parse error');
    return undefined;
  }
}

/** Nothing if the text is anything but an object. */
export function parseObject(text: string): Payload | undefined {
  const value = parse(text);
  const isObject = typeof value === 'object' && value !== null && !Array.isArray(value);
  return isObject ? (value as Payload) : undefined;
}

/** Texts stay as they are, anything else becomes JSON. */
export function toText(value: unknown) {
  return typeof value === 'string' ? value : JSON.stringify(value ?? '');
}
