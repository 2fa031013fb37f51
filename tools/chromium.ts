import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { stop } from './stop.ts';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];

/** `CHROMIUM` names a browser; else it is one of those on the PATH. */
function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(delimiter);
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(existsSync);
}

/** Tests run in a real browser. On a Debian system the superuser gets one, all others are told. */
export function needChromium() {
  const found = findChromium();
  if (found && existsSync(found)) return;
  if (found) stop(`CHROMIUM names ${found}, and there is nothing.`);
  if (process.getuid?.() !== 0 || spawnSync('apt-get', ['--version']).status !== 0) {
    stop('Tests need Chromium: install it, or name one with CHROMIUM=/its/path.');
  }
  console.log('Installing Chromium.');
  execFileSync('apt-get', ['update', '-qq'], { stdio: 'inherit' });
  const quietly = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  execFileSync('apt-get', ['install', '-y', '-qq', 'chromium'], { stdio: 'inherit', env: quietly });
}

/** The installed browser, drawing without a graphics card. */
export const CHROMIUM = {
  executablePath: findChromium(),
  args: [
    '--use-gl=angle',
    '--use-angle=swiftshader',
    '--enable-unsafe-swiftshader',
    // On a busy machine drawing takes long, and would be given up.
    '--disable-gpu-watchdog',
    '--js-flags=--expose-gc',
    '--enable-precise-memory-info',
    '--disable-background-networking',
    '--disable-component-update',
    '--disable-sync',
    '--no-first-run',
  ],
};
