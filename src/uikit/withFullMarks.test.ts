import { expect, test } from 'vitest';
import { withFullMarks } from './withFullMarks.ts';

test.each([
  ['钻石不足!', '钻石不足！'],
  ['[color=#f865a0]谷雨[/color]: 你好, 风', '[color=#f865a0]谷雨[/color]：你好，风'],
  ['敬请期待。。', '敬请期待……'],
  ['x3', '×3'],
  ['*12', '×12'],
  ['04:59, ok?', '04:59, ok?'],
])('%s is drawn as %s', (text, drawn) => {
  expect(withFullMarks(text)).toBe(drawn);
});
