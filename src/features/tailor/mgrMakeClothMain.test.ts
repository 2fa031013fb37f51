import { beforeEach, expect, test } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrMakeClothMain } from './mgrMakeClothMain.ts';

const LESSON = 1900;
const [CLOAK, HAT] = [11221, 11222];
const [PINK, RED] = [5001, 5006];
const level = (id: number, rounter: number) => ({
  id,
  rounter,
  itemsId: [2],
  amounts: [600 * id],
  minReward: 180,
});
const rows = {
  make_clothes_level_db: { 1: level(1, 1), 2: level(2, 1), 7: level(7, 0) },
  make_clothes_customer_db: {
    1: { id: 1, supportRoleIds: [2, 3, 4], customerType: [1, 1, 2] },
  },
  make_clothes_style_db: {
    1: { id: 1, isFirst: 1, colorId: PINK },
    2: { id: 2, isFirst: 0, colorId: PINK },
    3: { id: 3, isFirst: 0, colorId: RED },
  },
  paint_color_db: { [PINK]: { id: PINK, defaultAmount: 1 }, [RED]: { id: RED } },
  make_cloth_drop_items_db: {
    [CLOAK]: { id: CLOAK, goldAmount: 900, randomWeight: 10 },
    [HAT]: { id: HAT, goldAmount: 960, randomWeight: 10 },
  },
  item_db: { [CLOAK]: { id: CLOAK }, [HAT]: { id: HAT } },
};

beforeEach(() => {
  economy.begin(rows);
  mgrMakeClothMain.loadRecord();
  mgrGuide.loadRecord();
});

test('The shop goes through its levels in their order, and then stays among the others', () => {
  const seen = [1, 2, 3, 4].map(() => {
    const levelId = mgrMakeClothMain.getCurLevelId();
    mgrMakeClothMain.addCurLevel();
    return levelId;
  });
  expect(seen).toEqual([1, 2, 7, 7]);
  expect(mgrMakeClothMain.getCurLevelReward(false).amounts).toEqual([4200]);
});

test('The same customer never comes twice in a row, and one comes in any case', () => {
  const first = mgrMakeClothMain.randomCustomer(false);
  expect(mgrMakeClothMain.randomCustomer(false)).toBe(first === 2 ? 3 : 2);
  expect(mgrMakeClothMain.randomCustomer(true)).toBe(4);
  expect(mgrMakeClothMain.randomCustomer(true)).toBeUndefined();
  expect([2, 3]).toContain(mgrMakeClothMain.inviteCustomer(true));
});

test('A special customer pays with clothes that are missing, and with gold when none is', () => {
  BaseFacade.mItem.addItem(CLOAK, 1, 'test');
  expect(mgrMakeClothMain.getCurLevelReward(true)).toMatchObject({
    items: [2, HAT],
    amounts: [960, 1],
  });
  BaseFacade.mItem.addItem(HAT, 1, 'test');
  expect(mgrMakeClothMain.getCurLevelReward(true)).toMatchObject({
    items: [2, 2],
    amounts: [960, 960],
  });
});

test('Everybody dreams of the first style, and after the lesson of something else in the shop each time', () => {
  const draw = () => Array.from({ length: 20 }, () => mgrMakeClothMain.randomStyleData()?.id);
  expect(new Set(draw())).toEqual(new Set([1]));
  mgrGuide.forceFinishGuide(LESSON);
  expect(new Set(draw())).toEqual(new Set([1, 2]));
  BaseFacade.mItem.addItem(RED, 1, 'test');
  const dreams = draw();
  expect(new Set(dreams)).toEqual(new Set([1, 2, 3]));
  expect(dreams.filter((id, i) => id === dreams[i - 1])).toEqual([]);
});
