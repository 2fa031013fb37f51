import { expect, test } from 'vitest';
import { db } from '../db.ts';
import { idByName } from './catalogue.ts';

const { ADV_DB_ADVNAME, ANIMATION_DB_ID, MODEL_DB_ID, SPINE_DB_ID } = db;

test.each([
  { name: 'models', ids: MODEL_DB_ID, count: 798 },
  { name: 'animations', ids: ANIMATION_DB_ID, count: 326 },
  { name: 'figures', ids: SPINE_DB_ID, count: 124 },
  { name: 'advertisements', ids: ADV_DB_ADVNAME, count: 58 },
])('all $count $name have a name of their own', ({ ids, count }) => {
  expect(Object.keys(ids)).toHaveLength(count);
  expect(new Set(Object.values(ids)).size).toBe(count);
});

test('ids are found by the names that code and tables use', () => {
  expect(MODEL_DB_ID.Main_Camera).toBe('Main Camera');
  expect(SPINE_DB_ID._80hudie_1).toBe('80hudie_1');
  expect(idByName(MODEL_DB_ID, `pz${3}`)).toBe('pz3');
  expect(idByName(MODEL_DB_ID, 'pz6')).toBeUndefined();
  expect(idByName(MODEL_DB_ID, 'constructor')).toBeUndefined();
  // @ts-expect-error The compiler finds misspelt ones.
  expect(MODEL_DB_ID.fairy_shentl).toBeUndefined();
});
