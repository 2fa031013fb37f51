import { formatNumber } from './texts.ts';

/** Whether two times, in seconds, fall on the same day of the player's calendar. */
export function isOneDay(a?: number, b?: number) {
  if (a === undefined || b === undefined) return false;
  return new Date(a * 1000).toDateString() === new Date(b * 1000).toDateString();
}

/** A countdown: `00:05`, or `1:01:01` from an hour on. */
export function formatTime(seconds: number) {
  const left = Math.max(0, Math.ceil(seconds));
  const hours = Math.floor(left / 3600);
  const rest = [Math.floor(left / 60) % 60, left % 60].map((part) => formatNumber(part, '0', 2));
  return (hours ? [hours, ...rest] : rest).join(':');
}

/** The day of a time in milliseconds: `2021-3-7`. */
export function formatDate(milliseconds: number) {
  const date = new Date(milliseconds);
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('-');
}
