import type { Payload } from './CVEvent.ts';
import { readRecord, writeRecord } from './records.ts';
import { isOneDay, time } from './tools/dates.ts';

/** What one part of the SDK remembers until midnight. A clock that was set back begins no new day. */
export function readToday(owner: string): Payload {
  const record = readRecord(owner);
  const day = Number(record.day);
  return day < time() && !isOneDay(day, time()) ? {} : record;
}

export function writeToday(owner: string, record: object) {
  const day = Number(readRecord(owner).day) || 0;
  writeRecord(owner, { ...readToday(owner), ...record, day: Math.max(day, time()) });
}
