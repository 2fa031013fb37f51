import type { Payload } from './CVEvent.ts';
import { readRecord, writeRecord } from './records.ts';
import { isOneDay, time } from './tools/dates.ts';

/** So many seconds ahead a date can only come from a clock that was wrong. */
const FAR = 2 * 86400;

/** What one part of the SDK remembers until midnight. A clock that was set back begins no new day. */
export function readToday(owner: string): Payload {
  const record = readRecord(owner);
  const day = Number(record.day);
  if (day > time() + FAR) return {};
  return day < time() && !isOneDay(day, time()) ? {} : record;
}

export function writeToday(owner: string, record: object) {
  const day = Number(readToday(owner).day) || 0;
  writeRecord(owner, { ...readToday(owner), ...record, day: Math.max(day, time()) });
}
