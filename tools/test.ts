/** `npm test` checks everything; `npm test -- src/core/Timer.test.ts` runs only those tests. */
import { spawnSync } from 'node:child_process';
import { needChromium } from './chromium.ts';

const wanted = process.argv.slice(2);
needChromium();

const CHECKS: Record<string, string[]> = {
  types: ['tsc', '-p', '.'],
  'careless code': ['oxlint', '--quiet'],
  'unused code': ['knip', '--no-progress'],
  'methods that nobody calls': ['tsx', 'tools/lint/callers.ts'],
  format: ['prettier', '--check', '--log-level=warn', '.'],
  content: ['tsx', 'tools/content.ts'],
};
const failed = Object.keys(CHECKS).filter((name) => {
  if (wanted.length) return false;
  console.log(`Checking ${name}`);
  return !run(CHECKS[name]);
});
const isSound = run(['vitest', 'run', ...wanted]);
if (failed.length) console.error(`Failed: ${failed.join(', ')}`);
process.exitCode = isSound && !failed.length ? 0 : 1;

function run([name, ...words]: string[]) {
  return spawnSync(`node_modules/.bin/${name}`, words, { stdio: 'inherit' }).status === 0;
}
