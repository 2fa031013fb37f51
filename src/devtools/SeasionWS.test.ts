import { expect, test, vi } from 'vitest';
import { Logger } from '../core/Logger.ts';
import { SeasionWS } from './SeasionWS.ts';

/** What arrives when the line brings these texts. */
function read(...texts: string[]) {
  // A real `EventTarget`, so the session's own listeners run; only `send` is faked.
  const socket = Object.assign(new EventTarget(), { send: vi.fn() });
  const seasion = new SeasionWS();
  seasion.setSocket(socket as unknown as WebSocket);
  const heard: unknown[] = [];
  seasion.on('data', (message) => heard.push(message));
  for (const data of texts) socket.dispatchEvent(new MessageEvent('message', { data }));
  return { heard, seasion, socket };
}

test('a message bears its length in letters', () => {
  const { seasion, socket } = read();
  seasion.write('花x仙');
  // Three letters and two quotes make 5: letters are counted, not bytes.
  expect(socket.send).toHaveBeenCalledWith('{"dataLength":5}"花x仙"');
});

test('messages arrive whole, however the line cuts them up', () => {
  vi.spyOn(Logger, 'error').mockImplementation(() => {});
  // The replaced 1 is the last character, so the second body is `"花"` and a space, 4 letters that
  // still parse.
  const [one, two] = ['{"dataLength":7}{"a":1}', '{"dataLength":4}"花"1'.replace('1', ' ')];
  expect(read(one + two).heard).toEqual([{ a: 1 }, '花']);
  expect(read('{"dataLe', 'ngth":7}{"a"', ':1}').heard).toEqual([{ a: 1 }]);
  // `{a}` has the stated length but is not JSON. It is logged and dropped, and the message after
  // it is still read.
  expect(read(`{"dataLength":3}{a}${one}`).heard).toEqual([{ a: 1 }]);
  expect(Logger.error).toHaveBeenCalledWith('ST_READ_DATA error:', expect.any(SyntaxError));
});
