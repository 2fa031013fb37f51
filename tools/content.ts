/** Makes everything in `res/` that has changed, and says what is wrong: `npm run content`. */
import { Workshop } from './content/Workshop.ts';

const start = performance.now();
const workshop = new Workshop();
const faults = await workshop.wantAll((done, all) => {
  if (done % 50 === 0 || done === all) console.log(`${done} of ${all}`);
});
workshop.close();
for (const fault of faults) console.error(fault);
console.log(`${((performance.now() - start) / 1000).toFixed(1)} s`);
process.exitCode = faults.length ? 1 : 0;
