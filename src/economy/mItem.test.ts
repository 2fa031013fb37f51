import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../tests/economy.ts';
import { db } from '../core/db.ts';
import { Global } from '../core/Global.ts';
import { BaseFacade } from './BaseFacade.ts';
import { GameStatistics } from './GameStatistics.ts';

const GOLD = 2;
const DRESS = 11011;
const BADGE = 900;

const item = { initCount: 0, type: 1, switch: 0, autoSell: false, sellItemId: 0, sellPrice: 0 };

beforeEach(() => {
  economy.begin({
    item_db: {
      [GOLD]: { ...item, id: GOLD, initCount: 100 },
      [BADGE]: { ...item, id: BADGE, autoSell: true },
      [DRESS]: {
        ...item,
        id: DRESS,
        type: 2,
        switch: 7,
        autoSell: true,
        sellItemId: GOLD,
        sellPrice: 30,
      },
    },
    part_db: { [DRESS]: { id: DRESS } },
    switch_db: { 7: { id: 7, type: 1, count: 5, params: '', duration: 0, delta: 60 } },
    item_add_sub_statis_db: {
      4: { index: 4, desc: '签到', bAddItem: 1 },
      5: { index: 5, desc: '种花', bAddItem: 0 },
    },
  });
});

/** Everything that others notice, in its order. */
function listen() {
  const heard: string[] = [];
  const { mGoal, mSwitch } = BaseFacade;
  vi.spyOn(mSwitch, 'active').mockImplementation((id) => heard.push(`switch ${id}`) > 0);
  vi.spyOn(mGoal, 'commit').mockImplementation((action, amount, target) => {
    heard.push(`goal ${action}: ${amount} of ${target}`);
  });
  vi.spyOn(GameStatistics, 'postTallyhub').mockImplementation((event) => {
    heard.push(event.join(' '));
  });
  Global.registerListeners(heard, {
    ITEM_CHANGE({ itemId, lastCount, count, changeCount, reason, itemDb }) {
      heard.push(
        `${itemDb?.id === itemId && itemId}: ${lastCount}+${changeCount}=${count} ${reason}`,
      );
    },
  });
  return heard;
}

test('of three equal dresses one stays and two are sold, and everybody hears it in order', () => {
  const heard = listen();
  expect(BaseFacade.mItem.addItem(DRESS, 3, '签到')).toBe(true);
  expect(heard).toEqual([
    'switch 0',
    'goal 2: 60 of 2',
    '2: 100+60=160 AUTO_SELL',
    'switch 7',
    'goal 39: 1 of 11011',
    'coinChange 11011 1 1 4 1',
    '11011: 0+1=1 签到',
  ]);
  expect(BaseFacade.mItem.isItemRepeated(DRESS)).toBe(true);
});

test.each([
  { name: 'the first copy stays', has: 0, count: 1, isSold: false, gold: 100 },
  { name: 'a further copy is sold', has: 1, count: 2, isSold: true, gold: 160 },
])('$name', ({ has, count, isSold, gold }) => {
  const { mItem } = BaseFacade;
  mItem.setItem(DRESS, has);
  expect(mItem.addItem(DRESS, count)).toBe(isSold);
  expect(mItem.isItemRepeated(DRESS)).toBe(isSold);
  expect([DRESS, GOLD].map((id) => mItem.getItemAmount(id))).toEqual([1, gold]);
});

test('a further copy that nobody buys changes nothing', () => {
  BaseFacade.mItem.addItem(BADGE, 1);
  expect(BaseFacade.mItem.addItem(BADGE, 1)).toBe(false);
  expect(BaseFacade.mItem.getItemAmount(BADGE)).toBe(1);
});

test('a spend is counted for goals and statistics, and then told', () => {
  const heard = listen();
  expect(BaseFacade.mItem.subItem(GOLD, 40, '种花')).toBe(true);
  expect(heard).toEqual(['goal 1: 40 of 2', 'coinChange 2 0 40 5 1', '2: 100+-40=60 种花']);
});

test.each([
  { count: 0, added: 100, taken: 100, isPaid: true },
  { count: -5, added: 100, taken: 100, isPaid: true },
  { count: 100, added: 200, taken: 0, isPaid: true },
  { count: 101, added: 201, taken: 100, isPaid: false },
  { count: 2.5, added: 102, taken: 97, isPaid: true },
  { count: '5', added: 105, taken: 95, isPaid: true },
  { count: NaN, added: 100, taken: 100, isPaid: false },
  { count: Infinity, added: 100, taken: 100, isPaid: false },
  { count: 'many', added: 100, taken: 100, isPaid: false },
  { count: undefined, added: 100, taken: 100, isPaid: false },
])('$count leaves whole amounts: $added when added, $taken when spent', (one) => {
  const { mItem } = BaseFacade;
  // Channels and remote values do not keep to our types.
  const count = one.count as number;
  mItem.addItem(GOLD, count);
  expect(mItem.getItemAmount(GOLD)).toBe(one.added);
  mItem.setItem(GOLD, 100);
  expect(mItem.subItem(GOLD, count)).toBe(one.isPaid);
  expect(mItem.getItemAmount(GOLD)).toBe(one.taken);
});

test('what no table knows does not come into the bag', () => {
  expect(BaseFacade.mItem.addItem(12345, 1)).toBe(false);
  BaseFacade.mItem.setItem(12345, 1);
  expect(BaseFacade.mItem.isOwned(12345)).toBe(false);
});

test('she keeps what she has, and what an update brings is there at the next start', () => {
  BaseFacade.mItem.subItem(GOLD, 100);
  const items = db.get_item_db_map();
  items[3] = { ...items[GOLD], id: 3, initCount: 10 };
  economy.restart();
  expect([GOLD, 3].map((id) => BaseFacade.mItem.getItemAmount(id))).toEqual([0, 10]);
});
