/*
 * Sends messages through `Global` and checks who hears them, in which order, and what happens when
 * a handler fails or changes the listeners. Registrations are static and stay from test to test,
 * so each test uses message names of its own.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { BASE_MSG } from './BASE_MSG.ts';
import { Global } from './Global.ts';
import { Logger } from './Logger.ts';
import { MsgHandler } from './MsgHandler.ts';

let told: string[];
/** Notes in `told` what it hears. */
class Listener {
  /**
   * Set by the tests to end an owner's life without telling `MsgHandler`.
   */
  destroyed = false;
  constructor(readonly name: string) {}
  hear(text: string) {
    told.push(`${this.name}: ${text}`);
  }
}

beforeEach(() => {
  told = [];
  // Comes before the new spies, so that their calls are counted from 0 in each test.
  vi.restoreAllMocks();
  vi.spyOn(Logger, 'log').mockReturnValue();
  vi.spyOn(Logger, 'error').mockReturnValue();
});

test('All who listen hear a message before the send returns, in the order of their registration', () => {
  const [a, b] = [new Listener('a'), new Listener('b')];
  // Both register the very same unbound function. The name in `told` differs only because the
  // handler is called with its owner as `this`.
  const shared = { UI_SHOW_TIP: a.hear };
  Global.registerListeners(a, shared);
  Global.registerListeners(b, shared);
  Global.sendMsg('UI_SHOW_TIP', 'hello');
  expect(told).toEqual(['a: hello', 'b: hello']);

  a.destroyed = true;
  Global.sendMsg('UI_SHOW_TIP', 'you');
  expect(told.slice(2)).toEqual(['b: you']);
});

test('Who stops listening hears nothing until he begins again', () => {
  const a = new Listener('a');
  Global.registerListeners(a, { NEWS: a.hear });
  // The registration stays, but messages sent meanwhile are not stored: 'lost' does not arrive
  // later.
  MsgHandler.stopProcMsg(a);
  Global.sendMsg('NEWS', 'lost');
  MsgHandler.startProcMsg(a);
  Global.sendMsg('NEWS', 'heard');
  expect(told).toEqual(['a: heard']);
});

test('Who fails costs nobody else the message', () => {
  Global.registerListeners(
    {},
    {
      PAID: () => {
        throw new Error('oops');
      },
    },
  );
  // Registered after the one that throws, so it is reached only if the error is caught for each
  // handler by itself.
  const payer = vi.fn();
  Global.registerListeners({}, { PAID: payer });
  Global.sendMsg('PAID', 3);
  expect(payer).toHaveBeenCalledWith(3);
  expect(Logger.error).toHaveBeenCalledExactlyOnceWith(
    expect.stringContaining('[MsgHandler.sendMsg:PAID error]:\nmessage:oops stack:'),
  );
});

// The outer send goes on with the list it began with, a and b. So b is still in it and must be
// passed over by the check before its call, while late stands only in a new list and hears the
// next CLOSE at the earliest. The inner send is finished before a notes 'outer'.
test('A listener may close others, open new ones and send messages itself', () => {
  const [a, b, late] = [new Listener('a'), new Listener('b'), new Listener('late')];
  Global.registerListeners(a, {
    CLOSE: () => {
      b.destroyed = true;
      Global.registerListeners(late, { CLOSE: () => late.hear('close') });
      Global.sendMsg('CLOSED', 'inner');
      a.hear('outer');
    },
    CLOSED: a.hear,
  });
  Global.registerListeners(b, { CLOSE: () => b.hear('close') });
  Global.sendMsg('CLOSE');
  expect(told).toEqual(['a: inner', 'a: outer']);
});

test('An owner who registers for a message twice keeps his first handler', () => {
  const [first, second] = [vi.fn(), vi.fn()];
  const owner = {};
  Global.registerListeners(owner, { TWICE: first });
  Global.registerListeners(owner, { TWICE: second });
  Global.sendMsg('TWICE');
  expect([first, second].map((handler) => handler.mock.calls.length)).toEqual([1, 0]);
  // The second registration is dropped with one note in the log, not with an error.
  expect(Logger.log).toHaveBeenCalledOnce();
});

// The wrong payload is a matter for the type checker, which complains if the marked line has no
// error. When it runs, no handler from these tests waits for the message, so nothing can throw.
test('Each message has the name of its member, but for the right button, and a payload of its own', () => {
  expect(BASE_MSG.ITEM_CHANGE).toBe('ITEM_CHANGE');
  expect(BASE_MSG.SYS_RIGHT_MOUSE_UP).toBe('SYS_MOUSE_UP');
  // @ts-expect-error A wrong payload is found before anybody plays.
  expect(() => Global.sendMsg('ITEM_CHANGE', 3)).not.toThrow();
});
