/** Writes each effect as the file that the game loads, into out/: npm run generate */
import { mkdirSync, writeFileSync } from 'node:fs';
import { EFFECTS } from '../../content/effects/index.ts';

const out = new URL('../out/', import.meta.url).pathname;
mkdirSync(out, { recursive: true });
for (const [name, effect] of Object.entries(EFFECTS)) {
  writeFileSync(`${out}${name}.json`, JSON.stringify(effect));
}
console.log(`${Object.keys(EFFECTS).length} effects`);
