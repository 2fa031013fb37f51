/**
 * Watches every heroine and every suit in every movement, and says where hands, legs and skirts go through
 * each other: `npm run bodies`, or `npm run bodies idle dance` for some. It takes minutes; `npm run content`
 * watches the daily movements by itself.
 */
import { watchBodies } from './bodies/check.ts';

const words = process.argv.slice(2);
const isWanted = (clip: string) => !words.length || words.some((word) => clip.includes(word));
const problems = await watchBodies(isWanted);
for (const problem of problems) console.error(problem);
console.log(`${problems.length || 'nothing'} to mend`);
process.exit(problems.length ? 1 : 0);
