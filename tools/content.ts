/** Makes everything in `res/` that has changed, and says what is wrong: `npm run content`. */
import { checkBodies } from './bodies/check.ts';
import { write } from './content/write.ts';
import { FIRST_PICTURES, FIRST_SCREENS, FIRST_WORDS } from './content/first.ts';
import { lightFiles } from './content/light.ts';
import { news } from './content/news.ts';
import { checkScreens, look, openScreens } from './content/screens.ts';
import { Workshop } from './content/Workshop.ts';
import { noteFacts } from './tables/assets/facts.ts';
import { settings } from './tables/assets/settings.ts';
import { checkTables } from './tables/check.ts';

const start = performance.now();
const workshop = new Workshop();
const problems = await workshop.wantAll(news((await workshop.offers()).size));
const light = Object.entries(lightFiles()).filter(([path]) => path.startsWith('res/'));
await workshop.tidy(light.map(([path]) => path));
for (const [path, make] of light) write(path, await make(workshop));
if (await noteFacts()) {
  console.log('content/facts.json knows what is new: it belongs into your commit.');
  workshop.refresh();
  await workshop.want('cfg/allCfgDb');
  for (const [file, make] of Object.entries(settings)) write(`res/cfg/${file}`, make());
}
await openScreens(workshop);
workshop.close();
// A release brings the pictures and letters of the first screens before all others.
const { pictures, letters } = look(FIRST_SCREENS);
const first = {
  pictures: [...pictures, ...FIRST_PICTURES],
  letters: { ...letters, names: FIRST_WORDS },
};
write('.cache/first.json', JSON.stringify(first));
problems.push(...checkScreens());
problems.push(...checkTables().map(({ file, line, text }) => `${file}:${line} ${text}`));
// This module looks through `res/` while it is imported, so all must have been made by now.
const { findMissing } = await import('./tables/missing.ts');
problems.push(...findMissing());
problems.push(...(await checkBodies()));

for (const problem of problems) console.error(problem);
const seconds = Math.round((performance.now() - start) / 1000);
console.log(
  `${(await workshop.files()).length} files in ${seconds} s, ${problems.length || 'nothing'} to mend`,
);
process.exit(problems.length ? 1 : 0);
