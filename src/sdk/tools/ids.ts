import { generateUUID } from '../../engine/calendar.ts';
import { time } from './dates.ts';
import { random } from './numbers.ts';

export { generateUUID };

/** None that people take for another. */
const CLEAR_LETTERS = 'ABCDEFGHJKMNPQRSTWXYZabcdefhijkmnprstwxyz123456789';
const URL_LETTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_';

/** 36 letters as 22: after the first two, three hexadecimal digits become two letters. */
export function compressUuid(uuid: string) {
  const digits = uuid.replaceAll('-', '');
  const rest = digits.slice(2).replace(/.{3}/g, (three) => {
    const bits = parseInt(three.replace(/[^0-9a-f]/g, '0'), 16);
    return URL_LETTERS[bits >> 6] + URL_LETTERS[bits & 63];
  });
  return digits.slice(0, 2) + rest;
}

export function decompressUuid(text: string) {
  if (text.length < 22) return text;
  const rest = text.slice(2, 22).replace(/../g, ([first, second]) => {
    const bits = (URL_LETTERS.indexOf(first) << 6) | URL_LETTERS.indexOf(second);
    return bits.toString(16).padStart(3, '0');
  });
  return (text.slice(0, 2) + rest).replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}

export function createRandomUserId() {
  return compressUuid(generateUUID());
}

export function createRandomString(length = 32) {
  const letters = Array.from({ length }, () => CLEAR_LETTERS[random(CLEAR_LETTERS.length) - 1]);
  return letters.join('');
}

export function createRandomOrderId() {
  return Math.floor(time() * 1000) + createRandomString(7);
}

/** Above 0 if the first is newer, below 0 if it is older. */
export function compareVersion(a: string, b: string) {
  const [left, right] = [a, b].map((version) => version.split('.'));
  for (let i = 0; i < Math.max(left.length, right.length); i++) {
    const difference = parseInt(left[i] ?? '0', 10) - parseInt(right[i] ?? '0', 10);
    if (difference) return Math.sign(difference);
  }
  return 0;
}
