/*
 * Drives a `HostInput` with a fake host whose keyboard listeners are kept in sets, so the test can
 * type through `say`. It follows one field from focus through typing and completion to removal.
 */
import { expect, test, vi } from 'vitest';
import type { HostApi } from './HostApi.ts';
import { HostInput } from './HostInput.ts';

type Hear = (told: { value: string }) => void;

test('a field without a page has what was written on the host’s keyboard, until it goes', () => {
  const listeners = new Map<string, Set<Hear>>([
    ['Input', new Set()],
    ['Complete', new Set()],
  ]);
  const host = { showKeyboard: vi.fn(), hideKeyboard: vi.fn() } as Record<string, unknown>;
  for (const [name, all] of listeners) {
    host[`onKeyboard${name}`] = (hear: Hear) => all.add(hear);
    // A set finds a function by identity: `remove` must hand back the very functions that `focus`
    // gave, or 'too late' would still reach the field.
    host[`offKeyboard${name}`] = (hear: Hear) => all.delete(hear);
  }
  const say = (name: string, value: string) =>
    listeners.get(name)?.forEach((hear) => hear({ value }));

  const onblur = vi.fn();
  const field = Object.assign(new HostInput(host as unknown as HostApi), { value: '小满', onblur });
  field.focus();
  expect(host.showKeyboard).toHaveBeenCalledWith(expect.objectContaining({ defaultValue: '小满' }));
  say('Input', '小满和谷');
  expect([field.value, onblur.mock.calls.length]).toEqual(['小满和谷', 0]);
  // Completing brings the last text and the single `onblur`; typing alone leaves it uncalled.
  say('Complete', '小满和谷雨');
  field.remove();
  say('Input', 'too late');
  expect([field.value, onblur.mock.calls.length]).toEqual(['小满和谷雨', 1]);
});
