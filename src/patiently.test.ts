import { afterEach, expect, test, vi } from 'vitest';
import { Global } from './core/Global.ts';
import { Logger } from './core/Logger.ts';
import { Loop } from './engine/Loop.ts';
import { patiently } from './patiently.ts';
import type { Trouble } from './ui/start/FirstPage.ts';

const error = vi.spyOn(Logger, 'error').mockImplementation(() => {});
const troubles: (Trouble | undefined)[] = [];
Global.registerListeners(troubles, { MSG_START_TROUBLE: (trouble) => troubles.push(trouble) });

afterEach(() => {
  troubles.length = 0;
  error.mockClear();
});

async function seconds(count: number) {
  for (let second = 0; second < count; second++) {
    await new Promise((done) => setTimeout(done));
    Loop.step(1);
  }
}

test('a task that gets on says nothing', async () => {
  const next = vi.fn();
  patiently(() => {})(next);
  await seconds(20);
  expect(next).toHaveBeenCalledOnce();
  expect(troubles).toEqual([]);
});

test('a task that fails is tried again when the player wants it', async () => {
  const next = vi.fn();
  const task = vi.fn().mockRejectedValueOnce(new Error('no line')).mockResolvedValue(undefined);
  patiently(task)(next);
  await seconds(1);
  expect(next).not.toHaveBeenCalled();
  troubles[0]?.retry();
  await seconds(20);
  expect(next).toHaveBeenCalledOnce();
  expect(troubles).toEqual([expect.objectContaining({ text: expect.any(String) }), undefined]);
});

test('a task that takes long may still come through, and then its second attempt no longer counts', async () => {
  const next = vi.fn();
  const arrive: (() => void)[] = [];
  const fail: (() => void)[] = [];
  patiently(
    () =>
      new Promise<void>((done, failed) => {
        arrive.push(done);
        fail.push(() => failed(new Error('too late')));
      }),
  )(next);
  await seconds(16);
  troubles[0]?.retry();
  arrive[0]();
  await seconds(1);
  fail[1]();
  await seconds(20);
  expect(next).toHaveBeenCalledOnce();
  expect(troubles.at(-1)).toBeUndefined();
});
