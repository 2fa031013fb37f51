/** Renders the sounds it is told to, and tells its parent about each. */
import { writeFileSync } from 'node:fs';
import { sounds } from '../../content/sounds/index.ts';

for (const name of process.argv.slice(2)) {
  const { data, ...known } = await sounds[name].render();
  const file = `${name}.mp3`;
  writeFileSync(new URL(`./out/${file}`, import.meta.url), data);
  process.send?.([name, { file, bytes: data.length, ...known }]);
}
