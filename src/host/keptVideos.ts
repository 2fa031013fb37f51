import { FileRecord } from '../core/FileRecord.ts';

const KEY = 'KEY_ADV_KEPT';

const counts = () => FileRecord.restore<Record<string, number>>(KEY, {}, 0);
const count = (advName: string) => counts()[advName] ?? 0;
const keep = (advName: string, amount: number) =>
  FileRecord.setData(KEY, { ...counts(), [advName]: amount });

/** Videos that came too late to bring anything, by what they were for: the next time that costs none. */
export const keptVideos = {
  has: (advName: string) => count(advName) > 0,

  add(advName: string) {
    keep(advName, count(advName) + 1);
  },

  /** False if there is none. */
  take(advName: string): boolean {
    const isKept = this.has(advName);
    if (isKept) keep(advName, count(advName) - 1);
    return isKept;
  },
};
