import { expect, test } from 'vitest';
import { packTables } from '../tables/pack.ts';
import { planPacks } from './planPacks.ts';

const TABLES = 'res/cfg/allCfgDb.txt';

/** In a release with nothing but these files, of 200 KB each. */
function packsOf(...files: string[]) {
  const all = new Map(files.map((file) => [file, Buffer.alloc(200_000)]));
  all.set(TABLES, Buffer.from(packTables()));
  const packs = planPacks(all, (file) => file === TABLES);
  return files.map((file) => packs.get(file));
}

test.each([
  { what: 'a place', file: 'res/models/map02.glb', pack: 'garden' },
  { what: 'a place that others show, too', file: 'res/models/map01.glb', pack: 'home' },
  { what: 'a sound', file: 'res/sounds/harvest.mp3', pack: 'garden' },
  { what: 'what a gap in a name stands for', file: 'res/icon/ope_sun.png', pack: 'garden' },
  {
    what: 'what only one feature reads in a table',
    file: 'res/models/flower01_01.glb',
    pack: 'garden',
  },
])('$what lies with the screen that shows it', ({ file, pack }) => {
  expect(packsOf(file)).toEqual([pack]);
});

test('fairies, of whom a screen shows few, do not come all at once', () => {
  const [daisy, tulip] = packsOf('res/models/fairy_daisy.glb', 'res/models/fairy_tulip.glb');
  expect(daisy).not.toBe(tulip);
});

test('music never comes with a screen that waits', () => {
  const [music, screen] = packsOf('res/sounds/garden.mp3', 'res/models/map02.glb');
  expect(music).not.toBe(screen);
});
