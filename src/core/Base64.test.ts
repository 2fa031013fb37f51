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

test.each([
  { name: 'numbers', made: () => Base64.decodeToUnit32Array('AQIDBA==', 2), bytes: [513, 1027] },
  {
    name: 'a buffer',
    made: () => new Uint8Array(Base64.decodeToArrayBuffer('YWI=')),
    bytes: [97, 98, 0],
  },
  { name: 'one sign less', made: () => Base64.removePaddingChars('YQ=='), bytes: ['Y', 'Q', '='] },
  {
    name: 'bytes of a text',
    made: () => Base64._utf8_encode('é\r\n'),
    bytes: ['\xc3', '\xa9', '\n'],
  },
  { name: 'a text of bytes', made: () => Base64._utf8_decode('\xe8\x8a\xb1'), bytes: ['花'] },
])('also makes $name', ({ made, bytes }) => {
  expect([...made()]).toEqual(bytes);
});
