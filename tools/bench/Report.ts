type Unit = 's' | 's of work' | 's of line' | 'ms' | 'times' | 'KB' | 'MB';

/** What has been measured, beside the most that it may be. */
export class Report {
  private readonly misses: string[] = [];

  /** With `isLenient`, too many seconds are no failure: on a busy machine everything has to wait. */
  constructor(private readonly isLenient: boolean) {}

  title(text: string) {
    console.log(`\n${text}`);
  }

  add(what: string, value: number, unit: Unit, limit = Infinity) {
    const isForgiven = unit === 's' && this.isLenient;
    const most = limit === Infinity ? '' : `of ${limit} ${unit}`;
    this.write(what, `${round(value)} ${unit}`, most, value > limit, isForgiven);
  }

  /** What there was before something, and after it. */
  compare(what: string, before: number, after: number, room = 0) {
    const most = `${room || 'no'} more`;
    this.write(what, `${round(before)} → ${round(after)}`, most, after > before + room);
  }

  /** Says what must be mended, and gives the program's exit code. */
  end() {
    const { misses } = this;
    console.log(misses.length ? `\nToo much: ${misses.join('; ')}` : '\nAll within its limits');
    return Number(misses.length > 0);
  }

  private write(what: string, found: string, most: string, isMissed: boolean, isForgiven = false) {
    if (isMissed && !isForgiven) this.misses.push(what);
    console.log(`${isMissed ? '✗' : ' '} ${what.padEnd(42)}${found.padStart(16)}  ${most}`);
  }
}

/** Small numbers keep two significant digits, others none behind the point. */
const round = (value: number) => (value < 10 ? Number(value.toPrecision(2)) : Math.round(value));
