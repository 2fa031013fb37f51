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
  const startTime = firstOpening(row, day || Timer.time);
  const endTime = row.duration > 0 ? startTime + 3600 * row.duration : LONG_DELTA_TIME;
  const period = 3600 * row.delta;
  // Without a period it opens only once.
  const periods = period > 0 ? Math.ceil((Timer.time - endTime) / period) : 0;
  const shift = Math.max(0, periods) * period;
  return { startTime: startTime + shift, endTime: endTime + shift };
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
