import { readFileSync } from 'node:fs';
import { gunzipSync } from 'node:zlib';
import type { Page } from 'playwright';
import { folderOf, PLAN, type Plan } from '../../src/engine/host/packs.ts';
import { choose, toFirstScreen } from './roads.ts';
import type { Report } from './Report.ts';
import { sizeOf } from './sizes.ts';

/** Bytes a second, and the seconds that each question takes. */
const LINE = 1_000_000;
const LATENCY = 0.04;
const LIMIT = 3;
/** All files but sounds, for which no screen waits. */
const SILENT = /^res\/(?!sounds\/).*/;

/** How long a host loads for each screen behind a button of home, on a slow line and with nothing there. */
export async function measurePacks(page: Page, report: Report, host: string) {
  const plan: Plan = JSON.parse(gunzipSync(readFileSync(`${host}/${PLAN}`)).toString());
  const packOf = new Map(
    Object.entries(plan).flatMap(([pack, files]) => files.map((file) => [file, pack])),
  );
  const asked = new Set<string>();
  // In a release, the pictures of the first choice lie on sheets of their own.
  let isFirst = true;
  page.on('request', (request) => {
    const [file] = SILENT.exec(new URL(request.url()).pathname.slice(1)) ?? [];
    const pack = file && packOf.get(file);
    if (isFirst && file?.startsWith('res/sheets/')) return;
    if (pack) asked.add(pack);
  });

  const here = new Set<string>();
  const tell = (screen: string) => {
    const fresh = [...asked].filter((pack) => !here.has(pack));
    const seconds = fresh.map((pack) => LATENCY + sizeOf(`${host}/${folderOf(pack)}`) / LINE);
    for (const pack of fresh) here.add(pack);
    asked.clear();
    report.add(
      screen,
      seconds.reduce((sum, time) => sum + time, 0),
      's of line',
      LIMIT,
    );
  };

  report.title('In a host, on a line with 1 MB/s, for the packs of');
  await toFirstScreen(page);
  tell('PanelRoleSelect');
  isFirst = false;
  await choose(page);
  tell('PanelMain');
  const screens = await page.evaluate<string[]>(
    `import('/src/ui/feature.ts').then(({ doors, isBuilt }) =>
      Object.values(doors).map(({ opens }) => opens).filter((screen) => screen && isBuilt(screen)))`,
  );
  for (const screen of new Set(screens)) {
    await page.evaluate(`import('/tools/bench/remains.ts').then(({ look }) => look('${screen}'))`);
    tell(screen);
  }
}
