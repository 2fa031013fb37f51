import { Clock } from './Clock.ts';

/** When the day of a time began where the player lives. Both are in seconds since 1970. */
export function midnightOf(seconds: number) {
  return new Date(seconds * 1000).setHours(0, 0, 0, 0) / 1000;
}

export function isOneDay(a: number, b: number) {
  return midnightOf(a) === midnightOf(b);
}

/** Two days ahead: such a date can only come from a clock that was wrong. */
export function isFarAhead(seconds: number, now: number) {
  return seconds > now + 2 * 86400;
}

/** Whether a day has begun since then. A clock that was set back begins none, so nothing is given twice. */
export function isLaterDay(since: number, now: number) {
  return isFarAhead(since, now) || (since < now && !isOneDay(since, now));
}

/** `%H`, `%M` and `%S` have two digits, `%h`, `%m` and `%s` as many as they need. */
export function writeSpan(seconds: number, pattern: string) {
  const parts = {
    h: Math.floor(seconds / 3600),
    m: Math.floor(seconds / 60) % 60,
    s: Math.floor(seconds) % 60,
  };
  return Object.entries(parts).reduce(
    (text, [letter, value]) =>
      text
        .replace(`%${letter}`, String(value))
        .replace(`%${letter.toUpperCase()}`, String(value).padStart(2, '0')),
    pattern,
  );
}

/** Such as `yyyy-MM-dd HH:mm:ss`. `q` is the quarter and `S` the milliseconds. */
export function writeDate(date: Date, pattern: string) {
  const parts = {
    M: date.getMonth() + 1,
    d: date.getDate(),
    H: date.getHours(),
    m: date.getMinutes(),
    s: date.getSeconds(),
    q: Math.floor(date.getMonth() / 3) + 1,
    S: date.getMilliseconds(),
  };
  const year = pattern.replace(/y+/, (run) => String(date.getFullYear()).slice(-run.length));
  return Object.entries(parts).reduce(
    (text, [letter, value]) =>
      text.replace(new RegExp(`${letter}+`), (run) => String(value).padStart(run.length, '0')),
    year,
  );
}

/** A name that nobody else has: random, and mixed with the time in case the device is bad at dice. */
export function generateUUID() {
  let seed = Math.floor(Clock.wall() * 1000);
  return 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) => {
    const digit = Math.floor((seed + 16 * Clock.random()) % 16);
    seed = Math.floor(seed / 16);
    return (place === 'x' ? digit : (digit % 4) + 8).toString(16);
  });
}
