import { expect, test, vi } from 'vitest';
import { economy, MONDAY } from '../../tests/economy.ts';
import { Global } from '../core/Global.ts';
import { BaseFacade } from './BaseFacade.ts';

const DAY = 86400;
const ENERGY = 3;
const ROOM = 4;

const item = { initCount: 0, type: 1, switch: 0, autoSell: false, sellItemId: 0, sellPrice: 0 };
const energy = {
  itemId: ENERGY,
  increaseDelta: 600,
  increaseCount: 1,
  maxAmount: 5,
  maxCheckItemId: 0,
};

function begin(initCount: number, row: object = {}) {
  economy.begin({
    item_db: {
      [ENERGY]: { ...item, id: ENERGY, initCount },
      [ROOM]: { ...item, id: ROOM, initCount: 4 },
    },
    auto_increase_db: { [ENERGY]: { ...energy, dayUpdate: 0, ...row } },
  });
}

const amount = () => BaseFacade.mItem.getItemAmount(ENERGY);
const cd = () => BaseFacade.mAutoIncreaseItem.getCd(ENERGY);

test('whole steps are added when the amount is asked for, the rest of a step goes on, and full is full', () => {
  begin(2);
  economy.wait(1900);
  expect([amount(), cd()]).toEqual([5, 0]);
  BaseFacade.mItem.subItem(ENERGY, 1);
  economy.wait(599);
  expect([amount(), cd()]).toEqual([4, 1]);
  economy.wait(1);
  expect(amount()).toBe(5);
  economy.wait(10 * DAY);
  expect(amount()).toBe(5);
});

test('it goes on while the game is closed', () => {
  begin(0);
  economy.wait(900);
  economy.restart();
  expect([amount(), cd()]).toEqual([1, 300]);
});

test.each([
  {
    name: 'as many as she has of another item',
    row: { maxAmount: 0, maxCheckItemId: ROOM },
    most: 4,
  },
  { name: 'without end', row: { maxAmount: 0 }, most: 144 },
  { name: 'nothing without a step', row: { increaseDelta: 0 }, most: 0 },
])('$name', ({ row, most }) => {
  begin(0, row);
  economy.wait(DAY);
  expect(amount()).toBe(most);
  expect(BaseFacade.mAutoIncreaseItem.isMax(ENERGY)).toBe(most === 4);
});

test('a new day fills up what is marked for it, once', () => {
  begin(1, { dayUpdate: 1, increaseDelta: 100 * DAY });
  expect(amount()).toBe(1);
  economy.wait(DAY);
  economy.restart();
  expect(amount()).toBe(5);
  BaseFacade.mItem.subItem(ENERGY, 3);
  economy.restart();
  expect(amount()).toBe(2);
});

test('a device that was a year ahead once does not stop it', () => {
  begin(0);
  economy.travelTo(MONDAY + 365 * DAY);
  amount();
  BaseFacade.mItem.setItem(ENERGY, 0);
  economy.travelTo(MONDAY);
  amount();
  economy.wait(600);
  expect(amount()).toBe(1);
});

test('a failure while one is added does not stop the others', () => {
  begin(0);
  economy.wait(600);
  const send = vi.spyOn(Global.pool, 'getObject').mockImplementationOnce(() => {
    throw new Error('no event');
  });
  expect(amount).toThrow();
  send.mockRestore();
  economy.wait(600);
  expect(amount()).toBe(2);
});

test('a gift fills it up at most', () => {
  begin(3);
  const { mAutoIncreaseItem } = BaseFacade;
  expect([mAutoIncreaseItem.accItem(ENERGY, 9), amount()]).toEqual([true, 5]);
  expect(mAutoIncreaseItem.accItem(ENERGY, 9)).toBe(false);
});
