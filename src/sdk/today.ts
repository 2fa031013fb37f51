import { isLaterDay } from '../engine/calendar.ts';
import type { Payload } from './CVEvent.ts';
import { readRecord, writeRecord } from './records.ts';
import { time } from './tools/dates.ts';

/** What one part of the SDK remembers until midnight. */
export function readToday(owner: string): Payload {
  const record = readRecord(owner);
  return isLaterDay(Number(record.day), time()) ? {} : record;
}

export function writeToday(owner: string, record: object) {
  const day = Number(readToday(owner).day) || 0;
  writeRecord(owner, { ...readToday(owner), ...record, day: Math.max(day, time()) });
}
