import type { Row } from '../core/db.ts';
import { Logger } from '../core/Logger.ts';
import { Timer } from '../core/Timer.ts';

const SECONDS_IN_DAY = 86400;

/** A date in a thousand years. What ends then stays open, and what begins then stays closed. */
export const LONG_DELTA_TIME = 365 * SECONDS_IN_DAY * 1000;

/**
 * When a switch that follows the clock opens next, or since when it is open. The day is that of its
 * last opening, as a time in seconds; 0 means today.
 */
export function nextOpening(row: Row<'switch_db'>, day: number) {
  const first = firstOpening(row, day || Timer.time);
  const opening = (periods: number) => {
    const startTime = later(first, periods * row.delta);
    const endTime = row.duration > 0 ? later(startTime, row.duration) : LONG_DELTA_TIME;
    return { startTime, endTime };
  };
  // Without a period it opens only once.
  if (row.delta <= 0) return opening(0);
  const passed = (Timer.time - opening(0).endTime) / (3600 * row.delta);
  let periods = Math.max(0, Math.floor(passed));
  while (opening(periods).endTime < Timer.time) periods++;
  return opening(periods);
}

/** Whole days follow the calendar: those on which summer time begins or ends are shorter or longer. */
function later(seconds: number, hours: number): number {
  if (hours % 24 !== 0) return seconds + 3600 * hours;
  const date = new Date(seconds * 1000);
  return date.setDate(date.getDate() + hours / 24) / 1000;
}

/** `hour:minute` of that day, or `hour:minute:year:month:date`. */
function firstOpening({ id, params }: Row<'switch_db'>, day: number): number {
  const numbers = params.split(':').map(Number);
  const [hour, minute, year, month, date] = numbers;
  const start = new Date(day * 1000);
  if (numbers.length === 5) start.setFullYear(year, month - 1, date);
  start.setHours(hour, minute, 0, 0);
  const isReadable = [2, 5].includes(numbers.length) && !Number.isNaN(start.getTime());
  if (isReadable) return start.getTime() / 1000;
  Logger.error(`开关[${id}]起始时间[${params}]错误.`);
  return LONG_DELTA_TIME;
}
