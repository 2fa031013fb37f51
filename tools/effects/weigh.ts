/** Prints how heavy each effect is: npm run weigh. What the game loads is this data as JSON. */
import { EFFECTS } from '../../content/effects/index.ts';

const LIMIT = 2048;

const weights = Object.entries(EFFECTS).map(([name, data]) => ({
  name,
  bytes: JSON.stringify(data).length,
}));
weights.sort((a, b) => b.bytes - a.bytes);
for (const { name, bytes } of weights) {
  console.log(
    `${name.padEnd(32)}${String(bytes).padStart(6)} B${bytes > LIMIT ? '  too heavy' : ''}`,
  );
}
const all = weights.reduce((sum, { bytes }) => sum + bytes, 0);
console.log(`${weights.length} effects, ${(all / 1024).toFixed(0)} KB`);
