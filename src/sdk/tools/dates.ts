import { midnightOf, writeDate, writeSpan } from '../../engine/calendar.ts';
import { Clock } from '../../engine/Clock.ts';

export { isOneDay, writeDate as formatDate } from '../../engine/calendar.ts';

/** Seconds since 1970. */
export function time() {
  return Clock.wall();
}

export function timeInDay() {
  return time() - midnightOf(time());
}

export function isOneMonth(a: number, b: number) {
  const [month, other] = [a, b].map((seconds) => writeDate(new Date(seconds * 1000), 'yyyyM'));
  return month === other;
}

/** A part of a second counts as a whole one. */
export function formatTime(seconds: number, pattern: string) {
  return writeSpan(Math.ceil(seconds), pattern);
}
