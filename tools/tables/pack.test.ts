import { gunzipSync } from 'node:zlib';
import { expect, test, vi } from 'vitest';
import { db } from '../../src/core/db.ts';
import { Logger } from '../../src/core/Logger.ts';
import { mergeItems } from '../../src/core/mergeItems.ts';
import { packTables } from './pack.ts';

test('one small file holds all tables, and the game finds its rows in it', () => {
  const error = vi.spyOn(Logger, 'error');
  const packed = packTables();
  db.setAllDbs(JSON.parse(gunzipSync(packed).toString()));
  mergeItems();
  expect(packed.length).toBeLessThan(300_000);
  expect(Object.keys(db._allDbs ?? {})).toHaveLength(132);
  expect(error).not.toHaveBeenCalled();

  expect(db.get_item_db(11011)?.name).toBe('星星卫衣');
  expect(db.get_interaction_config_db('magic')?.cd).toBeGreaterThan(0);
  expect(db.get_sign_db(7, 4)?.rewardItemId).toHaveLength(1);
  expect(db.get_alert_router_db_map()[3]).toEqual({});
  expect(db.get_random_name_db_arr().length).toBeGreaterThan(15);
});
