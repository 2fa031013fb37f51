import type { Page } from 'playwright';
import type { Report } from './Report.ts';

const TIMES = 200;
const MB = 1024 * 1024;
/** Other children come by, and requests are still under way: only what is left nearly each time is a fault. */
const ROOM = TIMES / 20;
/** MB that the browser itself may need: for code that it has made quicker, and for lists that were longer in between. */
const MEMORY = 5;

/**
 * Does something 200 times in the page, by a call of `remains.ts`, and reports what there is more of
 * afterwards. Gives what the call gives.
 */
export async function measureRemains(
  page: Page,
  report: Report,
  what: string,
  call: (times: number) => string,
) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable');
  const run = <Result>(code: string) =>
    page.evaluate<Result>(`import('/tools/bench/remains.ts').then((bench) => bench.${code})`);

  const count = async (): Promise<Record<string, number>> => {
    const things = await run<Record<string, number>>('count()');
    await page.evaluate('gc()');
    const { metrics } = await devtools.send('Performance.getMetrics');
    const metric = (wanted: string) => metrics.find(({ name }) => name === wanted)?.value ?? 0;
    return {
      ...things,
      'listeners of the page': metric('JSEventListeners'),
      'MB of memory': metric('JSHeapUsedSize') / MB,
    };
  };

  // Until everything has been shown once, there is more each time.
  await run(call(TIMES / 10));
  const before = await count();
  const result = await run<number>(call(TIMES));
  const after = await count();
  report.title(`Before and after ${TIMES} ${what}`);
  for (const thing in after) {
    report.compare(thing, before[thing], after[thing], thing.startsWith('MB') ? MEMORY : ROOM);
  }
  return result;
}
