import * as calendar from '../../engine/calendar.ts';
import { Timer } from '../Timer.ts';

/** Whether two times, in seconds, fall on the same day of the player's calendar. */
export function isOneDay(a?: number, b?: number) {
  return a !== undefined && b !== undefined && calendar.isOneDay(a, b);
}

/** Whether a day has begun since then, by the game's clock: what comes by the day comes again. */
export const hasDayBegun = (since: number) => calendar.isLaterDay(since, Timer.time);

export const isFarAhead = (seconds: number) => calendar.isFarAhead(seconds, Timer.time);

/** @public */
export const getMidnightTime = (seconds = Timer.now) => calendar.midnightOf(seconds);

/** A countdown: `00:05`, or `1:01:01` from an hour on. */
export function formatTime(seconds: number) {
  const left = Math.max(0, Math.ceil(seconds));
  return calendar.writeSpan(left, left < 3600 ? '%M:%S' : '%h:%M:%S');
}

/** `%H:%M:%S` is `01:02:05`, and `%h-%m-%s` is `1-2-5`. @public */
export const _formatTime = calendar.writeSpan;

/** The day of a time in milliseconds: `2021-3-7`. */
export function formatDate(milliseconds: number) {
  return calendar.writeDate(new Date(milliseconds), 'yyyy-M-d');
}

/** `2021-03-07 09:05:00`. @public */
export function formatFullTime(milliseconds = Timer.now * 1000) {
  return calendar.writeDate(new Date(milliseconds), 'yyyy-MM-dd HH:mm:ss');
}
