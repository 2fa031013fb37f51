import { afterEach, expect, test, vi } from 'vitest';
import { Logger } from '../../core/Logger.ts';
import { CVConfig } from '../CVConfig.ts';
import { CVSdkManager } from '../CVSdkManager.ts';
import { CVTools } from '../CVTools.ts';

/** A developer's machine, as far as the game sees it. */
class Line {
  static made: Line[] = [];
  readonly sent: string[] = [];
  isClosed = false;
  onopen?: (event: Event) => void;
  onclose?: (event: Event) => void;
  constructor(readonly url: string) {
    Line.made.push(this);
  }
  send(text: string) {
    this.sent.push(text);
  }
  close() {
    this.isClosed = true;
  }
}

CVSdkManager.getInstance();

afterEach(() => {
  CVTools._close_console_print_LAN();
  localStorage.clear();
  CVConfig.updateValueByCop({});
  CVTools._hack_console_print_method();
  vi.unstubAllGlobals();
});

test.each([
  { mode: 0, kinds: [] },
  { mode: 1, kinds: ['warn', 'error'] },
  { mode: 2, kinds: ['log', 'warn', 'error'] },
])('in mode $mode the console prints $kinds, also for the game', ({ mode, kinds }) => {
  CVConfig.updateValueByCop({ i_sdk_debug_mode: 2 });
  CVTools._hack_console_print_method();
  const own = { log: console.log, warn: console.warn, error: console.error };
  CVConfig.updateValueByCop({ i_sdk_debug_mode: mode });
  CVTools._hack_console_print_method();
  const isOpen = (kind: keyof typeof own) => Logger[kind] === own[kind];
  expect((['log', 'warn', 'error'] as const).filter(isOpen)).toEqual(kinds);
});

test('a developer machine gets all lines in their order, and none when the mirror is closed', async () => {
  vi.stubGlobal('WebSocket', Line);
  localStorage.console_lan_id = '192.168.1.20';
  CVTools._start_console_print_LAN();
  CVTools._start_console_print_LAN();
  await expect.poll(() => Line.made).toHaveLength(1);
  const [line] = Line.made;
  expect(line.url).toBe('ws://192.168.1.20:3002/websocket/test');

  const circle: Record<string, unknown> = {};
  circle.self = circle;
  Logger.warn('early', 1);
  line.onopen?.(new Event('open'));
  console.log(circle);
  const lines = () => line.sent.map((text) => JSON.parse(text) as { type: number; data: unknown });
  await expect.poll(lines).toContainEqual({ type: 3, data: {} });
  expect(lines()[0]).toEqual({ type: 2, data: ['early', 1] });

  CVTools._close_console_print_LAN();
  const count = line.sent.length;
  console.log('late');
  expect([line.isClosed, line.sent.length]).toEqual([true, count]);
});
