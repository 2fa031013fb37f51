/*
 * Checks the encoding against known results and makes sure that decoding brings each text back.
 */
import { expect, test } from 'vitest';
import { CVBase64 } from './CVBase64.ts';

test.each([
  { text: 'f', encoded: 'Zg==' },
  { text: 'fo', encoded: 'Zm8=' },
  { text: 'foobar', encoded: 'Zm9vYmFy' },
  { text: '花仙', encoded: '6Iqx5LuZ' },
  // Each half on its own, as the SDK's peers do.
  { text: '🌸', encoded: '7aC87by4' },
])('$text is $encoded', ({ text, encoded }) => {
  expect(CVBase64.encode(text)).toBe(encoded);
  // Puts a line break and a blank after every second letter, which decoding has to ignore.
  expect(CVBase64.decode(encoded.replace(/(..)/g, '$1\n '))).toBe(text);
});

test('another alphabet and addresses come back as they were', () => {
  const swapped = 'abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789+/=';
  expect(CVBase64.decode(CVBase64.encode('花🌸a', swapped), swapped)).toBe('花🌸a');

  // Three > encode to Pj4+ and three ? to Pz8/, so both letters that need replacing occur.
  const text = '>>>???>>>???';
  const encoded = CVBase64.encodeForUrl(text) ?? '';
  expect(encoded).not.toMatch(/[+/]/);
  expect(CVBase64.decodeForUrl(encoded)).toBe(text);
  expect([CVBase64.encodeForUrl(''), CVBase64.decodeForUrl('')]).toEqual([null, null]);
});
