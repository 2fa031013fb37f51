/*
 * Adds dresses to a small economy of its own records and checks what follows. The setup supplies
 * the records, and listen puts itself in the way of switches, goals, statistics and item events.
 * All of these write to one shared list, so the order between them is checked too.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../tests/economy.ts';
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
  // push returns the new length, so this notes the call and also answers true.
  vi.spyOn(mSwitch, 'active').mockImplementation((id) => heard.push(`switch ${id}`) > 0);
  vi.spyOn(mGoal, 'commit').mockImplementation((action, amount, target) => {
    heard.push(`goal ${action}: ${amount} of ${target}`);
  });
  vi.spyOn(GameStatistics, 'postTallyhub').mockImplementation((event) => {
    heard.push(event.join(' '));
  });
  Global.registerListeners(heard, {
    ITEM_CHANGE({ itemId, lastCount, count, changeCount, reason, itemDb }) {
      // Reads false in place of the id if the event carries the record of another item.
      heard.push(
        `${itemDb?.id === itemId && itemId}: ${lastCount}+${changeCount}=${count} ${reason}`,
      );
    },
  });
  return heard;
}

// Two of the three dresses go for 30 each, so the gold rises by 60 from 100 to 160, while the
// dress goes from 0 to 1. The 4 in coinChange is the index of the reason 签到 in the records above.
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
