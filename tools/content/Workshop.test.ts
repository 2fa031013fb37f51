import { mkdirSync, mkdtempSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Workshop } from './Workshop.ts';

const EFFECTS = 'content/effects/index.ts';
const SPARK = 'res/effects/spark.json';
const home = process.cwd();
let workshop: Workshop;

/** A small game of one effect, or of whatever is written. */
function write(source: string) {
  writeFileSync(EFFECTS, source);
  workshop.refresh();
}

beforeAll(() => {
  mkdirSync('.cache', { recursive: true });
  process.chdir(mkdtempSync('.cache/workshop-'));
  mkdirSync('content/effects', { recursive: true });
  workshop = new Workshop();
  write(`export const EFFECTS = { spark: { size: 1 } };`);
});

afterAll(() => {
  workshop.close();
  const folder = process.cwd();
  process.chdir(home);
  rmSync(folder, { recursive: true });
});

test('things are made when they are wanted, and again only if their source has changed', async () => {
  expect(await workshop.want('effects/spark')).toBeUndefined();
  expect(readFileSync(SPARK, 'utf8')).toBe('{"size":1}');
  const { mtimeMs } = statSync(SPARK);

  write(`/** It glows. */\nexport const EFFECTS = { spark: { size: 1 } };`);
  expect(await workshop.wantAll()).toEqual([]);
  expect(statSync(SPARK).mtimeMs).toBe(mtimeMs);

  writeFileSync('content/effects/big.ts', 'export const BIG = 9;');
  write(`import { BIG } from './big.ts';\nexport const EFFECTS = { spark: { size: BIG } };`);
  await workshop.want('effects/spark');
  expect(readFileSync(SPARK, 'utf8')).toBe('{"size":9}');

  writeFileSync('content/effects/big.ts', 'export const BIG = 10;');
  workshop.refresh();
  await workshop.want('effects/spark');
  expect(readFileSync(SPARK, 'utf8')).toBe('{"size":10}');
});

test('what cannot be made says where to mend it, and what nobody makes any more goes', async () => {
  expect(await workshop.want('effects/nothing')).toContain('res/effects/nothing');

  write(`export const EFFECTS = {\n  get spark() {\n    throw new Error('too bright');\n  },\n};`);
  expect(await workshop.wantAll()).toEqual([`${EFFECTS}:3 too bright`]);

  write(`export const EFFECTS = { glow: {} };`);
  expect(await workshop.wantAll()).toEqual([]);
  await workshop.tidy();
  expect(await workshop.files()).toEqual(['res/effects/glow.json']);
  expect(statSync(SPARK, { throwIfNoEntry: false })).toBeUndefined();
});

test('a girl on a picture looks there as she does now, and other pictures stay as they are', async () => {
  const photograph = (dress: string) =>
    sharp({ create: { width: 8, height: 8, channels: 3, background: dress } }).toFile(
      'res/her.webp',
    );
  const picture = (body: string) => {
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8">${body}</svg>`;
    return { scale: 1, pictures: { it: { w: 8, h: 8, svg } } };
  };
  const girl = picture('<image width="8" height="8" href="res/her.webp"/>');
  const sheets = JSON.stringify({ girl, tree: picture('') });
  mkdirSync('content/ui/home', { recursive: true });
  writeFileSync('content/ui/home/pictures.ts', `export const sheets = ${sheets};`);
  workshop.refresh();
  await photograph('red');
  expect(await workshop.wantAll()).toEqual([]);
  const times = () =>
    ['girl', 'tree'].map((name) => statSync(`res/sheets/home-${name}.webp`).mtimeMs);
  const [oldGirl, oldTree] = times();

  await photograph('blue');
  expect(await workshop.wantAll()).toEqual([]);
  const [newGirl, newTree] = times();
  expect(newGirl).toBeGreaterThan(oldGirl);
  expect(newTree).toBe(oldTree);
});
