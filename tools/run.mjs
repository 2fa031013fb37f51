/**
 * Runs one of the tools beside this file: `node tools/run.mjs start`. It needs nothing but Node, and
 * installs all packages that are missing.
 */
import { spawnSync } from 'node:child_process';
import { existsSync, statSync, utimesSync } from 'node:fs';
import process from 'node:process';
import { fileURLToPath } from 'node:url';

/** npm writes it when all packages are there. */
const INSTALLED = 'node_modules/.package-lock.json';
const timeOf = (file) => statSync(file).mtimeMs;

process.chdir(fileURLToPath(new URL('..', import.meta.url)));
installPackages();
const { register } = await import('tsx/esm/api');
register();
const [tool] = process.argv.splice(2, 1);
await import(`./${tool}.ts`);

function installPackages() {
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 20 || (major === 20 && minor < 19)) {
    stop(`Node 20.19 or newer is needed, and this is ${process.versions.node}.`);
  }
  const isThere = existsSync(INSTALLED);
  if (isThere && timeOf(INSTALLED) >= timeOf('package-lock.json')) return;

  console.log('Installing packages. The first time this takes a minute.');
  const words = [isThere ? 'install' : 'ci', '--no-audit', '--no-fund', '--loglevel=error'];
  const options = { stdio: 'inherit', shell: process.platform === 'win32' };
  if (spawnSync('npm', words, options).status !== 0) {
    stop('The packages could not be installed. Is there a connection to the internet?');
  }
  utimesSync(INSTALLED, new Date(), new Date());
}

function stop(reason) {
  console.error(reason);
  process.exit(1);
}
