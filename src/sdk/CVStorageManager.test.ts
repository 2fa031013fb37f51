/*
 * Takes the SDK's text store and clipboard through a start of the SDK, looking at both before and
 * after it. Both are singletons fetched once here, so what one test leaves behind is there for the
 * next, and the last test fails when it is run alone. Only the second test calls initCvsdk.
 */
import { expect, test, vi } from 'vitest';
import { CVClipboardManager } from './CVClipboardManager.ts';
import { CVNativeControllerHtml5 } from './CVNativeControllerHtml5.ts';
import { CVSdkManager } from './CVSdkManager.ts';
import { CVStorageManager } from './CVStorageManager.ts';

const storage = CVStorageManager.getInstance();
const clipboard = CVClipboardManager.getInstance();

vi.spyOn(console, 'log').mockReturnValue();
vi.spyOn(console, 'warn').mockReturnValue();

// The channel comes with the SDK's only start, so these follow each other.

test('without a channel, texts last until the game closes and there is no clipboard', () => {
  expect(storage.getStorage('a')).toBeUndefined();
  storage.setStorage('a', 'kept');
  expect(storage.getStorage('a')).toBe('kept');
  // No listener took the write, so the text lies in the manager's own map and nowhere on the
  // device.
  expect(localStorage.getItem('a')).toBeNull();

  const read = vi.fn();
  const written = vi.fn();
  clipboard.getClipboardData(read);
  clipboard.setClipboardData('text', written);
  // Each callback has been called exactly once and before the call returned, so a caller gets an
  // answer even when nothing can be done.
  expect([read.mock.calls, written.mock.calls]).toEqual([[[null]], [[false]]]);
  expect(clipboard.isSupport()).toBe(false);
});

test('a new player gets an id for good', () => {
  localStorage.setItem('mUserId_1', '');
  CVNativeControllerHtml5.initCvsdk();
  const { channelInfo, modules } = CVSdkManager.getInstance();
  const id = localStorage.getItem('mUserId_1');
  expect(id).toMatch(/^1_[\w-]{22}_0$/);
  expect(channelInfo).toMatchObject({ _sdkUserId: id, isNewUser: true });

  const channel = modules.find((module) => 'sdkUserId' in module);
  // A second init finds the id that the first one stored, so the player is no longer new. Had no
  // module been found, isNewUser would still be true and the next check would fail.
  channel?.init();
  expect(channelInfo).toMatchObject({ _sdkUserId: id, isNewUser: false });
});

test('with the channel, texts are kept and the clipboard works', () => {
  storage.setStorage('b', 'kept');
  expect(localStorage.getItem('b')).toBe('kept');
  const read = vi.fn();
  // Reading starts only in the callback of writing. The check that follows at once needs both to
  // call back synchronously.
  clipboard.setClipboardData('花', () => clipboard.getClipboardData(read));
  expect(read).toHaveBeenCalledWith('花');
  expect(clipboard.isSupport()).toBe(true);
});
