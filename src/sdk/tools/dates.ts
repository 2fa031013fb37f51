import { Clock } from '../../engine/Clock.ts';

/** Seconds since 1970. */
export function time() {
  return Clock.wall();
}

export function timeInDay() {
  const midnight = new Date(time() * 1000).setHours(0, 0, 0, 0);
  return time() - midnight / 1000;
}

/** Whether two times, in seconds, are on the same day where the player lives. */
export function isOneDay(a: number, b: number) {
  return new Date(a * 1000).toDateString() === new Date(b * 1000).toDateString();
}

export function isOneMonth(a: number, b: number) {
  return formatDate(new Date(a * 1000), 'yyyyM') === formatDate(new Date(b * 1000), 'yyyyM');
}

/** `%H`, `%M` and `%S` have two digits, `%h`, `%m` and `%s` as many as they need. */
export function formatTime(seconds: number, pattern: string) {
  const whole = Math.ceil(seconds);
  const parts = {
    h: Math.floor(whole / 3600),
    m: Math.floor(whole / 60) % 60,
    s: whole % 60,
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
export function formatDate(date: Date, pattern: string) {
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
