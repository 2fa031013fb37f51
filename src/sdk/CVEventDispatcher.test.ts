/*
 * Pins down the order in which listeners hear an event, when it stops, and what the dispatcher
 * returns. The tests share the one dispatcher and the event type `ask`, and most of them read the
 * outcome from the `called` list.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { CVEvent } from './CVEvent.ts';
import { CVEventDispatcher } from './CVEventDispatcher.ts';
import { CVSDK } from './CVSDK.ts';

const bus = CVEventDispatcher.getInstance();
const called: string[] = [];
/**
 * Notes the name before running `then`, so a nested dispatch adds its names after that of its
 * caller.
 */
const note =
  (name: string, then?: (event: CVEvent) => void) =>
  (event: CVEvent): void => {
    called.push(name);
    then?.(event);
  };
const fail = () => {
  throw new Error('on purpose');
};

beforeEach(() => {
  called.length = 0;
  // The dispatcher outlives each test, and listeners left on it would be heard in the next one.
  bus.removeListenersByType('ask');
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
});

test('the highest priority hears first, and equals in the order in which they came', () => {
  bus.addListener('ask', 2, note('first'));
  bus.addListener('ask', -1, note('last'));
  bus.addListener('ask', 2, note('second'));
  // A priority of -1 is still heard, -2 is not.
  bus.addListener('ask', -2, note('switched off'));
  expect(bus.dispatch('ask')).toBe(true);
  expect(called).toEqual(['first', 'second', 'last']);
});

test.each([
  { title: 'who stops it', first: (event: CVEvent) => event.stopImmediatePropagation() },
  { title: 'who answers', first: (event: CVEvent) => event.setReturnValue('yes') },
])('$title is the last to hear', ({ first }) => {
  bus.addListener('ask', 2, note('first', first));
  bus.addListener('ask', -1, note('last'));
  bus.dispatch('ask');
  expect(called).toEqual(['first']);
});

test('no answer lets others answer, and a list can be filled by all', () => {
  // Null is no answer, so the search goes on although this listener is asked first.
  bus.addListener('ask', 3, (event) => event.setReturnValue(null));
  // Added in reverse: `b` has priority 1 and `a` has 2, so the list shows that priority decides
  // and not the order of adding.
  for (const [priority, name] of [
    [1, 'b'],
    [2, 'a'],
  ] as const) {
    bus.addListener('ask', priority, (event) =>
      event.setReturnValue([...((event.getReturnValue() as string[]) ?? []), name], true),
    );
  }
  expect(bus.dispatchWithReturn('ask')).toEqual(['a', 'b']);
  expect(bus.dispatchWithReturn('unheard of')).toBeNull();
});

test('a failing listener does not count and does not keep the next from hearing', () => {
  bus.addListener('ask', 1, fail);
  // The only listener threw, so nobody counts as having heard.
  expect(bus.dispatch('ask')).toBe(false);
  bus.addListener('ask', 0, note('next'));
  expect(bus.dispatch('ask')).toBe(true);
});

test('who listens once hears once, even if the same is asked meanwhile', () => {
  bus.once(
    'ask',
    3,
    note('once', () => bus.dispatch('ask')),
  );
  bus.once('ask', 2, fail);
  bus.addListener('ask', 1, note('always'));
  bus.dispatch('ask');
  expect(called).toEqual(['once', 'always', 'always']);
  called.length = 0;
  bus.dispatch('ask');
  expect(called).toEqual(['always']);
});

test('who was not reached still hears the next time', () => {
  // Stops the first event before `later` is reached. A listener for one time is used up by being
  // called, not by the event passing, so the second dispatch gets to it.
  bus.once('ask', 2, (event) => event.stopImmediatePropagation());
  bus.once('ask', 1, note('later'));
  bus.dispatch('ask');
  bus.dispatch('ask');
  expect(called).toEqual(['later']);
});

test('the same callback is only registered once', () => {
  const same = note('same');
  expect(bus.addListener('ask', 1, same)).toBe(true);
  expect(bus.addListener('ask', 2, same)).toBe(false);
  // One removal is enough, as the refused second registration left nothing behind.
  bus.removeListenerByCallback('ask', same);
  expect(bus.dispatch('ask')).toBe(false);
});

test('one switch silences the SDK and nobody else', () => {
  CVSDK.console.allowConsole = false;
  CVSDK.console.warn('unseen');
  CVSDK.console.allowConsole = true;
  CVSDK.console.warn('seen');
  // `console.warn` is the spy from `beforeEach`, so this sees what the SDK's console passes on.
  expect(console.warn).not.toHaveBeenCalledWith('unseen');
  expect(console.warn).toHaveBeenLastCalledWith('seen');
});
