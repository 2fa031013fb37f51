import { afterEach, expect, test } from 'vitest';
import { economy, MONDAY } from '../../tests/economy.ts';
import { db, tables, type TableName } from '../core/db.ts';
import { Mathf } from '../core/Mathf.ts';
import { Timer } from '../core/Timer.ts';
import { Tools } from '../core/Tools.ts';
import { Clock } from '../engine/Clock.ts';
import { BaseFacade } from './BaseFacade.ts';
import { mPay } from './mPay.ts';

const DAYS = 6;
const STEPS = 120;

const files = import.meta.glob<object[]>(
  '../../content/tables/{item,part,seed,fragment,auto_increase,drop,pay,switch,goal,quest}_db.json',
  { eager: true, import: 'default' },
);
const authored = Object.entries(files).map(([file, rows]) => {
  const name = file.slice(file.lastIndexOf('/') + 1, -'.json'.length) as TableName;
  const { column } = tables[name];
  return [name, Object.fromEntries(rows.map((row) => [Reflect.get(row, column), row]))];
});

afterEach(() => {
  Clock.random = Math.random;
  mPay.openPay = undefined;
});

const any = <Row>(rows: Record<string, Row>) => Tools.randomOne(Object.values(rows)) as Row;
const amounts = () => JSON.stringify(BaseFacade.mItem.getAllItemInBag());

/** Whatever a player may do, in any order. */
const deeds = [
  function play() {
    const { actionId, targetId, value } = any(db.get_goal_db_map());
    BaseFacade.mGoal.commit(actionId, Mathf.random(value), targetId, Mathf.random(0, 2));
  },
  function find() {
    BaseFacade.mItem.addItem(any(db.get_item_db_map()).id, Mathf.random(0, 3), '签到');
    for (const { itemId, count } of BaseFacade.mDrop.makeDrop(any(db.get_drop_db_map()).id)) {
      BaseFacade.mItem.addItem(itemId, count, '课堂结算');
    }
  },
  function spend() {
    const { id } = any(db.get_item_db_map());
    const price = Mathf.random(0, 20);
    const has = BaseFacade.mItem.getItemAmount(id);
    const isPaid = BaseFacade.mItem.subItem(id, price);
    expect([isPaid, BaseFacade.mItem.getItemAmount(id)]).toEqual([
      has >= price,
      has >= price ? has - price : has,
    ]);
  },
  function buy() {
    const { id } = any(db.get_pay_db_map());
    mPay.openPay = (_code, _id, answer) => {
      answer(false, '', true);
      const isPaid = Mathf.random(2) === 1;
      answer(isPaid, '', false);
      const before = amounts();
      answer(true, '', false);
      expect(amounts()).toBe(before);
    };
    BaseFacade.mPay.buyGoods(id);
  },
  function claim() {
    const { mQuest } = BaseFacade;
    const id = Mathf.random(2) === 1 ? mQuest.getHeadMainQuest() : any(db.get_quest_db_map()).id;
    if (!id || !mQuest.commit(id, Mathf.random(4) === 1)) return;
    const before = amounts();
    expect(mQuest.commit(id)).toBeUndefined();
    expect(amounts()).toBe(before);
  },
  function wait() {
    economy.wait(Mathf.random(240));
  },
];

const isAmount = (amount = -1) => Number.isSafeInteger(amount) && amount >= 0;

/** Some days of play. The same seed brings the same days. */
function live(seed: number, restartAfter: number) {
  Clock.random = () => (seed = (seed * 48271) % 2147483647) / 2147483647;
  economy.begin(Object.fromEntries(authored));
  for (let day = 1; day <= DAYS; day++) {
    for (let step = 1; step <= STEPS; step++) {
      Tools.randomOne(deeds)?.();
      if (step % restartAfter === 0) economy.restart();
      const bag = Object.values(BaseFacade.mItem.getAllItemInBag());
      expect(bag.filter((entry) => !isAmount(entry?.amount))).toEqual([]);
    }
    economy.wait(MONDAY + day * 86400 - Timer.time);
    economy.restart();
  }
  const record = JSON.parse(localStorage.getItem('record_game274') ?? '{}') as object;
  return { ...record, __age__: 0 };
}

test.each([1, 22, 333, 4444])(
  'whatever a player does (%i), amounts stay whole, rewards come once, and a restart changes nothing',
  (seed) => {
    expect(live(seed, 7)).toEqual(live(seed, Infinity));
  },
);
