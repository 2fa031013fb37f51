/*
 * Checks how rows get from a set of tables to the accessors of `db`, and how loading answers its
 * caller. The first two tests hand tables straight to `db`, the third goes through
 * `CfgLoader.initCfg`, and the last enters by `init` with `ResLoader` replaced. `db` is shared, so
 * each test that reads rows sets its own tables first.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { CfgLoader } from './CfgLoader.ts';
import { db } from './db.ts';
import { Logger } from './Logger.ts';
import { ResLoader } from './ResLoader.ts';

const bow = { id: 7, name: '蝴蝶结', icon: 'bow' };

afterEach(() => void vi.restoreAllMocks());

test('rows are found by number or text, whole tables and days by their own accessors', () => {
  const log = vi.spyOn(Logger, 'log').mockImplementation(() => {});
  db.setAllDbs({
    part_tag_db: { 7: bow },
    sign_db: { 1: { 1: { rewardGap: 60 } } },
    random_name_db: [{ word1: '会飞的' }],
  });
  expect(db.get_part_tag_db(7)).toBe(bow);
  // Property names are texts, so 7 and '7' reach the same row, and `toBe` wants the very object
  // that was put in.
  expect(db.get_part_tag_db('7')).toBe(bow);
  expect(db.get_part_tag_db_map()).toEqual({ 7: bow });
  expect(db.get_sign_db(1, 1)?.rewardGap).toBe(60);
  expect(db.get_random_name_db_arr()).toHaveLength(1);
  expect(log).not.toHaveBeenCalled();
});

test('what is missing is told, and breaks nothing', () => {
  const log = vi.spyOn(Logger, 'log').mockImplementation(() => {});
  const error = vi.spyOn(Logger, 'error').mockImplementation(() => {});
  // Group 1 has no day 5, and there is no group 9 at all. Either way the message names the second
  // number, so `get_sign_db(9, 1)` tells of [1].
  db.setAllDbs({ part_tag_db: {}, sign_db: { 1: {} } });
  expect(db.get_part_tag_db(8)).toBeUndefined();
  expect(db.get_sign_db(1, 5)).toBeUndefined();
  expect(db.get_sign_db(9, 1)).toBeUndefined();
  expect(log.mock.calls.flat()).toEqual([
    "can't find data in part_tag_db by id [8]",
    "can't find data in sign_db by index [5]",
    "can't find data in sign_db by index [1]",
  ]);
  expect(db.get_suit_db_map()).toEqual({});
  expect(error).toHaveBeenCalledExactlyOnceWith('[警告] db.getDb db not found! dbName=[suit_db]');
});

test('seeds, pieces, clothes and paints join the items, unless their number is taken', () => {
  const error = vi.spyOn(Logger, 'error').mockImplementation(() => {});
  // `more` comes last, so it can replace a field of `bow`, or blank it as `icon: undefined` does.
  const thing = (id: number, more: object) => ({ [id]: { ...bow, id, ...more } });
  CfgLoader.initCfg({
    item_db: thing(2, { name: '金币' }),
    seed_db: { ...thing(2, {}), ...thing(3, { initCount: 4, quality: 5 }) },
    fragment_db: thing(4, { pic: 'piece', icon: undefined }),
    part_db: {
      ...thing(3, {}),
      ...thing(5, { level: 3, bDefaultHave: 1, sellItemId: 2, sellItemAmount: 60 }),
    },
    paint_color_db: thing(6, { defaultAmount: 1 }),
    paint_print_db: {},
    paint_hangings_db: {},
    adv_db: { free_gold: { advName: 'free_gold', defaultRate: 1 }, other: { advName: 'other' } },
    adv_banner_int_db: { free_gold: { advName: 'free_gold', defaultRate: 100 } },
  });

  // Seed 2 meets an item, and part 3 meets seed 3, which has joined before it. Who holds the
  // number keeps it: item 3 still has the seed's quality 5.
  expect(error.mock.calls.flat()).toEqual(['种子表与物品表Id冲突: 2', '部件表与物品表Id冲突: 3']);
  expect(db.get_item_db(2)?.name).toBe('金币');
  expect(db.get_item_db(3)).toMatchObject({ initCount: 4, quality: 5, type: 2, autoSell: false });
  expect(db.get_item_db(4)).toMatchObject({ icon: 'ui://natal/piece', initCount: 0, quality: 1 });
  expect(db.get_item_db(5)).toMatchObject({ initCount: 1, autoSell: true, sellPrice: 60 });
  expect(db.get_item_db(6)).toMatchObject({ initCount: 1, sellItemId: 1, sellPrice: 1 });
  expect(Object.keys(db.get_adv_db_map())).toEqual(['free_gold', 'other']);
  // The 100 from `adv_banner_int_db` prevails over the 1 in `adv_db`.
  expect(db.get_adv_db('free_gold')?.defaultRate).toBe(100);
});

test('without tables the start is told so, and may ask again', () => {
  vi.spyOn(Logger, 'error').mockImplementation(() => {});
  // One answer for each load. The third `init` finds `loaded` set and needs none, so two answers
  // serve three calls.
  const answers = [undefined, { item_db: { 2: bow } }];
  const load = vi.spyOn(ResLoader, 'loadJson').mockImplementation((_url, callback) => {
    callback?.(answers.shift() as never);
  });
  const told: boolean[] = [];
  for (let i = 0; i < 3; i++) CfgLoader.init((success) => told.push(success));
  expect(told).toEqual([false, true, true]);
  expect(load).toHaveBeenCalledTimes(2);
});
