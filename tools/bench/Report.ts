/** Of times one forgives a busy machine some. */
type Unit = 'times' | 'ms' | 's' | 'KB' | 'MB' | 'more';

/** What has been measured, beside the most that it may be. */
export class Report {
  private readonly misses: string[] = [];

  /** On a busy machine times are told, but nobody has to mend them. */
  constructor(private readonly isLenient: boolean) {}

  title(text: string) {
    console.log(`\n${text}`);
  }

  add(what: string, value: number, unit: Unit, limit = Infinity) {
    const isTime = unit === 'ms' || unit === 's';
    const isMissed = value > limit;
    if (isMissed && !(isTime && this.isLenient)) this.misses.push(what);
    const most = limit === Infinity ? '' : `of ${limit} ${unit}`;
    const measured = `${round(value)} ${unit}`;
    console.log(`${isMissed ? '✗' : ' '} ${what.padEnd(46)}${measured.padStart(12)}  ${most}`);
  }

  /** Says what must be mended, and gives the program's exit code. */
  end() {
    const { misses } = this;
    console.log(misses.length ? `\nToo much: ${misses.join('; ')}` : '\nAll within its limits');
    return Number(misses.length > 0);
  }
}

/** Two digits that matter, or whole numbers. */
const round = (value: number) => (value < 10 ? Number(value.toPrecision(2)) : Math.round(value));
