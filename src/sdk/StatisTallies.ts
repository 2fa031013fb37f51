import { CVConst } from './CVConst.ts';
import { CVSDK } from './CVSDK.ts';

interface Tally {
  count: number;
  /** Seconds played, or coins. */
  sum: number;
}

const POINT = 'point';
const {
  STATIS_TYPE_COMMON_EVENT: COMMON,
  STATIS_TYPE_LEVEL_START_EVENT: START,
  STATIS_TYPE_LEVEL_COMPLETE_EVENT: COMPLETE,
  STATIS_TYPE_VIDEO_POINT_EVENT: VIDEO,
  STATIS_TYPE_BUY_ACTION: BUY,
  STATIS_TYPE_COIN_CHANGE_EVENT: COIN,
} = CVConst;

/** The values of an action that make its line, and the one that is summed up. The seconds of a level come last. */
const COLUMNS: Record<string, { key: number[]; sum?: number }> = {
  [POINT]: { key: [0, 1] },
  [COMMON]: { key: [0, 1] },
  [START]: { key: [0] },
  [COMPLETE]: { key: [0, 1], sum: -1 },
  [VIDEO]: { key: [0, 1] },
  [BUY]: { key: [0, 1, 2] },
  [COIN]: { key: [0, 1, 3], sum: 2 },
};

/** Counts what the statistics were told since the game began, for testers to look at. */
export class StatisTallies {
  private readonly all = new Map<string, Map<string, Tally>>();

  /** Types that are not listed above are not counted. */
  count(type: string, values: unknown[]) {
    const columns = COLUMNS[type];
    if (!columns) return;
    const key = columns.key.map((column) => values[column] ?? '').join('-');
    const lines = this.linesOf(type);
    const tally = lines.get(key) ?? { count: 0, sum: 0 };
    tally.count++;
    if (columns.sum !== undefined) tally.sum += parseInt(String(values.at(columns.sum))) || 0;
    lines.set(key, tally);
  }

  countPoint(eventId: number, parameterId: number) {
    this.count(POINT, [eventId, parameterId]);
  }

  /** By their numbers, while all others are sorted as texts. */
  genPointEventLog() {
    const lines = [...this.linesOf(POINT)].map(([key, { count }]) => ({ key, count }));
    const numbers = (key: string) => key.split('-').map(Number);
    lines.sort((a, b) => {
      const [[event, parameter], [other, otherParameter]] = [numbers(a.key), numbers(b.key)];
      return event - other || parameter - otherParameter;
    });
    return lines.map(({ key, count }) => `${key}: ${count}`);
  }

  getCommonEventLog = () => this.write(COMMON);
  getLevelStartLog = () => this.write(START);
  getLevelCompletetLog = () =>
    this.write(COMPLETE, (key, { count, sum }) => `${key}: ${count}   时长：${sum}`);
  getVideoPointLog = () => this.write(VIDEO);
  getBuyActionLog = () => this.write(BUY);
  getCoinChangeLog = () =>
    this.write(COIN, (key, { count, sum }) => `${key}  次数：${count}   货币数量：${sum}`);

  private write(type: string, line = (key: string, { count }: Tally) => `${key}: ${count}`) {
    const lines = this.linesOf(type);
    CVSDK.console.log('StatisTallies', type, Object.fromEntries(lines));
    const keys = [...lines.keys()].sort();
    return keys.map((key) => line(key, lines.get(key) ?? { count: 0, sum: 0 }));
  }

  private linesOf(type: string) {
    let lines = this.all.get(type);
    if (!lines) this.all.set(type, (lines = new Map()));
    return lines;
  }
}
