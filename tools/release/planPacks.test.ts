import { expect, test } from 'vitest';
import { packTables } from '../tables/pack.ts';
import { planPacks } from './planPacks.ts';

const TABLES = 'res/cfg/allCfgDb.txt';

const CASES = [
  { what: 'a place', file: 'res/models/map02.glb', pack: 'garden' },
  { what: 'a place that others show, too', file: 'res/models/map01.glb', pack: 'home' },
  { what: 'a sound', file: 'res/sounds/harvest.mp3', pack: 'garden' },
  { what: 'what a gap in a name stands for', file: 'res/icon/ope_sun.png', pack: 'garden' },
  { what: 'a thing of a single table', file: 'res/models/flower01_01.glb', pack: 'garden' },
];
const FAIRIES = ['res/models/fairy_daisy.glb', 'res/models/fairy_tulip.glb'];
const MUSIC = 'res/sounds/garden.mp3';

/** A release with nothing but these files, of 200 KB each. */
const files = [...CASES.map(({ file }) => file), ...FAIRIES, MUSIC];
const release = new Map(files.map((file) => [file, Buffer.alloc(200_000)]));
release.set(TABLES, Buffer.from(packTables()));
const packs = planPacks(release, (file) => file === TABLES);

test.each(CASES)('$what lies with the screen that shows it', ({ file, pack }) => {
  expect(packs.get(file)).toBe(pack);
});

test('fairies, of whom a screen shows few, do not come all at once', () => {
  const [daisy, tulip] = FAIRIES;
  expect(packs.get(daisy)).not.toBe(packs.get(tulip));
});

test('music never comes with a screen that waits', () => {
  expect(packs.get(MUSIC)).not.toBe('garden');
});
