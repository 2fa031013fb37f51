/*
 * Checks that hex colours are read into parts from 0 to 1 and written back, and that other texts
 * give undefined.
 */
import { expect, test } from 'vitest';
import { Tools } from '../Tools.ts';

test.each([
  { text: '#ff000080', color: { r: 1, g: 0, b: 0, a: 128 / 255 } },
  { text: '00ff00', color: { r: 0, g: 1, b: 0, a: 1 } },
  { text: 'fff', color: undefined },
  { text: '#rainbow', color: undefined },
])('$text is $color', ({ text, color }) => {
  expect(Tools.toEngineColor(text)).toEqual(color);
});

test('a colour is written with its alpha', () => {
  expect(Tools.toHexColor({ r: 1, g: 0.5, b: 0, a: 1 })).toBe('#ff7f00ff');
});
