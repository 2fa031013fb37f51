import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../tests/economy.ts';
import { Global } from '../core/Global.ts';
import { BaseFacade } from './BaseFacade.ts';
import { mPay, type OpenPay } from './mPay.ts';

const GEM = 1;
const GOLD = 2;
const TICKET = 4;
const SEED = 301;

const item = { initCount: 0, type: 1, switch: 0, autoSell: false, sellItemId: 0, sellPrice: 0 };
const entry = (id: number, idx: number, count: number) => ({
  id,
  min: 1,
  max: count,
  rate: 1,
  idx,
});
const drop = { type: 1, bDrops: [0, 1], switchId: 0, loop: 0 };
const offer = {
  gid: 2,
  order: 1,
  firstCostItemId: 0,
  firstCostCount: 0,
  costItemId: GEM,
  costCount: 20,
  payCode: 0,
  getItemId: SEED,
  getCount: 1,
  dropId: 0,
  switchId: 0,
  statistics: 0,
};
const pack = { ...offer, gid: 1, costItemId: 1003, costCount: 6, payCode: 1 };

beforeEach(() => {
  economy.begin({
    item_db: Object.fromEntries([GEM, GOLD, TICKET, SEED].map((id) => [id, { ...item, id }])),
    drop_db: {
      1: { ...drop, id: 1, items: [entry(GOLD, 0, 500), entry(2, 1, 2)] },
      2: { ...drop, id: 2, items: [{ ...entry(TICKET, 0, 1), rate: 10000 }] },
    },
    switch_db: { 7: { id: 7, type: 1, count: 1, params: '', duration: 0, delta: 60 } },
    pay_db: {
      1: { ...offer, id: 1, firstCostItemId: TICKET, firstCostCount: 1 },
      2: { ...offer, id: 2, costCount: 0, order: 0, switchId: 7 },
      3: { ...offer, id: 3, costItemId: 0 },
      4: { ...pack, id: 4, getCount: 3 },
      5: { ...pack, id: 5, dropId: 1 },
    },
  });
});

afterEach(() => void (mPay.openPay = undefined));

const bag = () => [GEM, GOLD, TICKET, SEED].map((id) => BaseFacade.mItem.getItemAmount(id));

test.each([
  { name: 'the first price, if she can', payId: 1, has: [20, 0, 1, 0], left: [20, 0, 0, 1] },
  { name: 'else the other one', payId: 1, has: [20, 0, 0, 0], left: [0, 0, 0, 1] },
  { name: 'nothing if she has too little', payId: 1, has: [19, 0, 0, 0], left: undefined },
  { name: 'nothing for what is free', payId: 2, has: [0, 0, 0, 0], left: [0, 0, 0, 1] },
  { name: 'nothing where a price names no item', payId: 3, has: [99, 0, 0, 0], left: undefined },
  { name: 'nothing for what nobody sells', payId: 9, has: [99, 0, 0, 0], left: undefined },
])('she pays $name', ({ payId, has, left }) => {
  [GEM, GOLD, TICKET, SEED].forEach((id, i) => BaseFacade.mItem.setItem(id, has[i]));
  const heard = vi.fn();
  BaseFacade.mPay.buyGoods(payId, heard, '购买种子');
  expect(bag()).toEqual(left ?? has);
  const goods = [{ itemId: SEED, count: 1 }];
  expect(heard.mock.calls).toEqual([left ? [true, goods] : [false]]);
});

test('a present costs nothing, and a pack brings all that is in it', () => {
  const heard = vi.fn();
  BaseFacade.mPay.buyGoods(5, heard, undefined, true);
  expect(bag()).toEqual([0, 500, 2, 1]);
  expect(heard.mock.calls[0][1]).toMatchObject([
    { itemId: SEED, count: 1 },
    { itemId: GOLD, count: 500 },
    { itemId: TICKET, count: 1 },
    { itemId: TICKET, count: 1 },
  ]);
});

test('money is taken once: late and repeated answers meet their own purchase', () => {
  const answers: Record<number, Parameters<OpenPay>[2]> = {};
  mPay.openPay = (_, payId, callback) => void (answers[payId] = callback);
  const tips: string[] = [];
  Global.registerListeners(tips, { UI_SHOW_TIP: (text) => void tips.push(text) });
  const heard: string[] = [];
  for (const id of [4, 5])
    BaseFacade.mPay.buyGoods(id, (isBought) => heard.push(`${id} ${isBought}`));

  answers[4](false, '处理中', true);
  answers[5](false, '余额不足', false);
  expect([bag(), heard, tips]).toEqual([[0, 0, 0, 0], ['5 false'], ['余额不足']]);
  answers[4](true, '', false);
  answers[4](true, '', false);
  expect([bag(), heard]).toEqual([
    [0, 0, 0, 3],
    ['5 false', '4 true'],
  ]);
});

test('however often she taps while a payment is on its way, it is one order', () => {
  const order = vi.fn<OpenPay>();
  mPay.openPay = order;
  const heard = vi.fn();
  for (let taps = 0; taps < 3; taps++) BaseFacade.mPay.buyGoods(4, heard);
  order.mock.calls[0][2](false, '处理中', true);
  BaseFacade.mPay.buyGoods(4, heard);
  expect([order, heard].map(({ mock }) => mock.calls.length)).toEqual([1, 3]);

  // If it never ends she may try again, and both count.
  economy.wait(121);
  BaseFacade.mPay.buyGoods(4, heard);
  for (const [, , answer] of order.mock.calls) answer(true, '', false);
  expect(bag()).toEqual([0, 0, 0, 6]);
});

test('what was paid for is on the device at once, and reaches the window that has the record', () => {
  const record = () => localStorage.getItem('record_game274') ?? '';
  BaseFacade.mPay.buyGoods(4, undefined, '', true);
  expect(JSON.parse(record()).items_data[SEED].amount).toBe(3);

  const given = vi.fn();
  Global.registerListeners(given, { SDK_PRE_PAY: given });
  const other = record().replace('{', '{"other":1,');
  localStorage.setItem('record_game274', other);
  BaseFacade.mPay.buyGoods(5, undefined, '', true);
  expect(record()).toBe(other);
  for (let starts = 0; starts < 2; starts++) {
    economy.restart();
    Global.sendMsg('BASE_MGR_LOADED');
  }
  expect(given.mock.calls).toEqual([[5]]);
});

test('nobody pays where there is no channel', () => {
  const heard = vi.fn();
  BaseFacade.mPay.buyGoods(4, heard);
  expect(heard).toHaveBeenCalledExactlyOnceWith(false);
});

test('shops show what is open, in their order; what was paid for comes in any case', () => {
  const { mPay: shop } = BaseFacade;
  expect([shop.getPays(2), shop.getAllPays(2), shop.getPays(1)]).toEqual([
    [2, 1, 3],
    [1, 2, 3],
    [4, 5],
  ]);
  shop._onGetGoods(2, 'BEFORE_PAY');
  expect(shop.getPays(2)).toEqual([1, 3]);
  shop._onGetGoods(2, 'BEFORE_PAY');
  expect(bag()).toEqual([0, 0, 0, 2]);
  expect([1, 2, 3, 4].map((id) => shop.isCostEnough(id))).toEqual([false, true, false, true]);
  BaseFacade.mItem.addItem(GEM, 20);
  expect(shop.isCostEnough(1)).toBe(true);
});
