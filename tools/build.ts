/** Makes what players get, into `dist/`: a web page, and a package for hosts of small games. */
import { spawnSync } from 'node:child_process';
import { readFileSync, rmSync } from 'node:fs';
import type { View } from './content/screens.ts';
import { Workshop } from './content/Workshop.ts';
import { gather } from './release/gather.ts';
import { buildHost } from './release/host.ts';
import { buildWeb } from './release/web.ts';
import { stop } from './stop.ts';

const content = spawnSync('node_modules/.bin/tsx', ['tools/content.ts'], { stdio: 'inherit' });
if (content.status !== 0) stop('The content must be mended first.');

const first: View = JSON.parse(readFileSync('.cache/first.json', 'utf8'));
const workshop = new Workshop();
const files = await gather(workshop, first.pictures);
workshop.close();

rmSync('dist', { recursive: true, force: true });
await buildWeb(files, Object.values(first.letters).join(''));
await buildHost(files);
console.log('The page is in dist/web, the package for hosts in dist/host.');
