import { afterEach, expect, test, vi } from 'vitest';
import { economy } from '../../tests/economy.ts';
import { Clock } from '../engine/Clock.ts';
import { BaseFacade } from './BaseFacade.ts';

const ID = 1;
const NESTED = 2;
const SWITCH = 7;

const entry = (id: number, rate = 10000, count = 1) => ({
  id,
  min: count,
  max: count,
  rate,
  idx: 0,
});
const drop = {
  id: ID,
  type: 1,
  items: [entry(11), entry(12), entry(13)],
  bDrops: [0],
  switchId: 0,
  loop: 0,
};

function begin(row: object) {
  economy.begin({
    drop_db: {
      [ID]: { ...drop, ...row },
      [NESTED]: { ...drop, id: NESTED, type: 3, items: [entry(21), entry(22)], loop: 1 },
    },
    switch_db: { [SWITCH]: { id: SWITCH, type: 1, count: 2, params: '', duration: 0, delta: 60 } },
  });
}

const make = () => BaseFacade.mDrop.makeDrop(ID).map(({ itemId, count }) => `${count}×${itemId}`);

afterEach(() => void vi.restoreAllMocks());

/** Each roll is from 1 to 10000. */
const load = (...rolls: number[]) => {
  const random = vi.spyOn(Clock, 'random').mockReturnValue(0);
  for (const roll of rolls) random.mockReturnValueOnce((roll - 0.5) / 10000);
};

test.each([
  { name: 'each has its own chance', row: {}, rolls: [1], expected: ['1×11', '1×12', '1×13'] },
  {
    name: 'a chance of 0 is none, and one of 5000 ends there',
    row: { items: [entry(11, 0), entry(12, 5000), entry(13, 5000)] },
    // The second one takes a roll of luck for its amount as well.
    rolls: [1, 5000, 1, 5001],
    expected: ['1×12'],
  },
  {
    name: 'one of them: the first',
    row: { type: 2, items: [entry(11, 3000), entry(12, 2000)] },
    rolls: [3000],
    expected: ['1×11'],
  },
  {
    name: 'one of them: the next',
    row: { type: 2, items: [entry(11, 3000), entry(12, 2000)] },
    rolls: [3001],
    expected: ['1×12'],
  },
  {
    name: 'one of them: none',
    row: { type: 2, items: [entry(11, 3000), entry(12, 2000)] },
    rolls: [5001],
    expected: [],
  },
  {
    name: 'a drop within it comes as often as it says',
    row: { items: [entry(NESTED, 10000, 3), { ...entry(13), idx: 1 }], bDrops: [1, 0] },
    rolls: [1],
    expected: ['1×21', '1×22', '1×21', '1×13'],
  },
  { name: 'a kind that nobody knows gives nothing', row: { type: 4 }, rolls: [1], expected: [] },
])('$name', ({ row, rolls, expected }) => {
  begin(row);
  load(...rolls);
  expect(make()).toEqual(expected);
});

test.each([
  { loop: 0, draws: [11, 12, 13, undefined, undefined], isActive: false },
  { loop: 1, draws: [11, 12, 13, 11, 12], isActive: true },
  { loop: 2, draws: [11, 12, 13, 13, 13], isActive: true },
  { loop: 3, draws: [11, 12, undefined, undefined, undefined], isActive: true },
])('one after the other, with loop $loop, also across a restart', ({ loop, draws, isActive }) => {
  begin({ type: 3, loop });
  const drawn = draws.map(() => {
    economy.restart();
    const [seen] = BaseFacade.mDrop.makeLottery(ID, true);
    const [result] = BaseFacade.mDrop.makeDrop(ID);
    if (loop < 3) expect(seen).toEqual(result);
    return result?.itemId;
  });
  expect(drawn).toEqual(draws);
  expect(BaseFacade.mDrop.getLotteryActive(ID)).toBe(isActive);
});

test('a drop opens as often as its switch says, also for those who drew nothing', () => {
  begin({ switchId: SWITCH, items: [entry(11, 5000)] });
  load(9999, 1);
  expect([make(), make(), make()]).toEqual([[], ['1×11'], []]);
  expect(BaseFacade.mDrop.getDropActive(ID)).toBe(false);
});

test('what she sees of a sequence: drawn, next, later', () => {
  begin({ type: 3 });
  make();
  expect([0, 1, 2].map((index) => BaseFacade.mDrop.getLotteryState(ID, index))).toEqual([1, 0, 2]);
});
