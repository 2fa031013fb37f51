/*
 * Builds the settings section, presses its buttons by their text and plays the tester's choice by
 * calling the callback that the picker was given. Spies on the shared checker catch what would be
 * shown. Settings changed by one test stay in the shared configuration for the next.
 */
import { expect, test, vi } from 'vitest';
import { configSection } from './configSection.ts';
import { CVConfig } from './CVConfig.ts';
import { CVSdkManager } from './CVSdkManager.ts';
import type { PickerEntry } from './CVModuleCheckerManager.ts';

const sdk = CVSdkManager.getInstance();
const checker = sdk.moduleCheckerManager;

/** Presses a button of the section and gives back the list that opens, and what a choice does. */
function press(text: string) {
  const pick = vi.spyOn(checker, 'showPickerDialog');
  configSection()
    .find((item) => item.type === 'button' && item.text === text)
    ?.onClick?.();
  // The arguments are title, entries and callback. The last call counts, since the same spy may
  // hold earlier ones.
  const [, entries, onPick] = pick.mock.lastCall ?? [];
  return { entries: entries as PickerEntry<unknown>[], onPick: onPick as (value: unknown) => void };
}

test('testers see every setting, shortened where it is long, but no secret', () => {
  const secret = 's_sdk_vivo_app_secret';
  // Brackets, name, quotes and line break add 13 characters. So 50 letters make 63, which still
  // fits, and 51 make 64, which is cut to 62 and two dots.
  CVConfig.updateValueByCop({ [secret]: 'hidden', s_a: 'x'.repeat(50), s_b: 'x'.repeat(51) });
  const prompt = vi.spyOn(checker, 'alertPrompt');
  const { entries, onPick } = press('显示cConfig');
  // Choosing the secret opens the prompt with its value, the second place where it could show.
  onPick(secret);

  const lines = new Map(entries.map(({ value, text }) => [value, text]));
  expect(lines.get('s_a')).toBe(`[s_a] = ["${'x'.repeat(50)}"]\n`);
  expect(lines.get('s_b')).toBe(`[s_b] = ["${'x'.repeat(51)}"..`);
  expect(JSON.stringify([entries, prompt.mock.calls])).not.toContain('hidden');
});

test('testers choose the debug mode and look into messages', () => {
  press('切换调试模式').onPick(2);
  expect(CVConfig.getNumber('i_sdk_debug_mode')).toBe(2);

  sdk.recordSdkCommunicationLog('not JSON');
  sdk.recordSdkCommunicationLog('{"cmd":"/c/openAdv"}');
  // The text that is not JSON is left out but keeps its place 0, so the next message is numbered
  // 1.
  expect(press('查看...').entries).toEqual([
    { text: '1: /c/openAdv', value: '{"cmd":"/c/openAdv"}' },
  ]);
});
