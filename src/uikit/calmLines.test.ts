import { expect, test } from 'vitest';
import { calmLines } from './calmLines.ts';
import type { Letters } from './Letters.ts';
import { readPieces } from './pieces.ts';

/** Every letter is one wide. */
const letters = { at: () => ({ advance: 1 }) } as unknown as Letters;

test.each([
  { rule: 'pauses where one would', text: '嘘，我是来旁听的。', lines: ['嘘，', '我是来旁听的。'] },
  { rule: 'leaves no letter alone', text: '我听见口袋在说梦话', lines: ['我听见口袋', '在说梦话'] },
  { rule: 'keeps words whole', text: '今天没有邮票和信封', lines: ['今天没有', '邮票和信封'] },
  {
    rule: 'needs no more lines than others',
    text: '一二三四五六七八',
    lines: ['一二三四五六七八'],
  },
  { rule: 'ends lines where the text does', text: '好\n走吧', lines: ['好', '走吧'] },
])('$rule', ({ text, lines }) => {
  const cut = calmLines(readPieces(text, letters), 8).map((line) => line.map(({ char }) => char));
  expect(cut.map((line) => line.join(''))).toEqual(lines);
});
