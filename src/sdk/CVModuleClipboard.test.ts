/*
 * Sends the clipboard commands straight over the dispatcher to the module, with the clipboard
 * itself and the way back to the game replaced, and compares the three answers in the order of the
 * commands.
 */
import { expect, test, vi } from 'vitest';
import { CVClipboardManager } from './CVClipboardManager.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVModuleClipboard } from './CVModuleClipboard.ts';
import { CVSdkManager } from './CVSdkManager.ts';

test('where the channel has no words of its own for the clipboard, the game is still answered', () => {
  vi.spyOn(console, 'log').mockReturnValue();
  const response = vi.spyOn(CVSdkManager.getInstance(), 'response').mockReturnValue();
  const clipboard = CVClipboardManager.getInstance();
  const read = vi.spyOn(clipboard, 'getClipboardData');
  vi.spyOn(clipboard, 'setClipboardData').mockImplementation((_text, done) => done(true));
  new CVModuleClipboard().init();

  const bus = CVEventDispatcher.getInstance();
  const userData = 'mine';
  bus.dispatch('/c/setClipboardData', { clipboardData: '花', userData });
  // The replacement calls back at once, so each answer is recorded before the next line changes
  // what the clipboard holds.
  read.mockImplementation((done) => done('花'));
  bus.dispatch('/c/getClipboardData', { userData });
  read.mockImplementation((done) => done(''));
  bus.dispatch('/c/getClipboardData', { userData });

  // Empty text counts as a failed read and reaches the game as null. `userData` comes back
  // untouched each time, also on failure.
  expect(response.mock.calls.map(([, data]) => data)).toEqual([
    { code: 1, msg: '保存成功', clipboardData: '花', userData },
    { code: 1, msg: '获取成功', clipboardData: '花', userData },
    { code: 0, msg: '获取失败', clipboardData: null, userData },
  ]);
});
