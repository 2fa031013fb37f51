import { expect, test } from 'vitest';
import { Base64 } from './Base64.ts';

test.each([
  { text: '', code: '' },
  { text: 'a', code: 'YQ==' },
  { text: 'ab', code: 'YWI=' },
  { text: 'abc', code: 'YWJj' },
  { text: '花信谷', code: '6Iqx5L+h6LC3' },
  { text: 'é\nü', code: 'w6kKw7w=' },
  { text: '🌸', code: '7aC87by4' },
])('$text is written as $code, and read again', ({ text, code }) => {
  expect(Base64.encode(text)).toBe(code);
  expect(Base64.decode(code)).toBe(text);
});

test('line ends are one kind of character in texts, and two bytes in packed data', () => {
  expect(Base64.encode('a\r\nb')).toBe(Base64.encode('a\nb'));
  expect(Base64.decode(Base64.encodeByteString('a\r\n\xff'))).toBe('a\r\n\xff');
});

test('reads what a host sends: broken lines, and flowers in four bytes', () => {
  expect(Base64.decode('8J+M\n uA = =')).toBe('🌸');
});

test('gives bytes back as they were, many of them too', () => {
  for (const length of [0, 1, 2, 3, 40_000]) {
    const bytes = Uint8Array.from({ length }, (_, i) => i * 7);
    const code = Base64.encodeArrayBuffer(bytes.buffer);
    expect(new Uint8Array(Base64.decodeArrayBuffer(code))).toEqual(bytes);
    expect(Base64.decodeToUnit8Array(code)).toEqual(bytes);
  }
});
