/** Says what is wrong with the tables: `npm run tables`. */
import { checkTables } from './check.ts';
import { Tables } from './Tables.ts';

const tables = new Tables();
const problems = checkTables(tables);
for (const { file, line, text } of problems) console.error(`${file}:${line} ${text}`);
if (!problems.length) console.log(`${tables.names.length} tables, nothing to mend`);
process.exitCode = problems.length ? 1 : 0;
