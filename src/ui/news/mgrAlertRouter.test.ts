/*
 * Fills `alert_router_db` and the remote lists, lets `tryAlertView` choose with a fixed random
 * number, and looks at the panel name that reaches `Director.openPanel`. `begin` comes first in a
 * test, for it puts the tables in place and loads the record; each `roll` then gives what one try
 * opened. Rests are tried by moving the time on with `economy.wait`, and what outlives a closed
 * game by a restart and a new `loadRecord`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { cop_db } from '../../core/cop_db.ts';
import { registerClass } from '../../core/requireModule.ts';
import { Clock } from '../../engine/Clock.ts';
import { Director } from '../Director.ts';
import { feature } from '../feature.ts';
import { mgrAlertRouter, MOMENT } from './mgrAlertRouter.ts';
import { mgrGuide } from '../lessons/mgrGuide.ts';

const opened: unknown[] = [];
const openPanel = vi.spyOn(Director, 'openPanel');

feature({
  conditions: { isCanOpenSign: () => false },
  popUps: { openSign: { opens: 'PanelSignEx' }, openMoneyTree: { opens: 'PanelMoneyTree' } },
});

/** Weights, rests and orders of the main screen's rows, by their number there. */
const places = ['weights', 'cds', 'orders'].flatMap((list) =>
  [1, 2, 3].map((index) => ({
    subCopKey: `${list}${index}`,
    copKey: `alert_${list}_main`,
    idx: index - 1,
  })),
);
/**
 * With the lists of `beforeEach`, row 1 has weight 30, rest 60 and order 2, and row 2 has 70, 0
 * and 1.
 */
const row = (index: number, openViewFunctionName: string, more = {}) => ({
  routerId: MOMENT.home,
  index,
  weightFromCopKey: `weights${index}`,
  orderFromCopKey: `orders${index}`,
  cdFromCopKey: `cds${index}`,
  conditionFunctionName: '',
  openViewFunctionName,
  bRecordLastAlertTime: 1,
  statisPoint: index,
  ...more,
});

function begin(...rows: ReturnType<typeof row>[]) {
  economy.begin({
    sub_cop: Object.fromEntries(places.map((place) => [place.subCopKey, place])),
    alert_router_db: { [MOMENT.home]: Object.fromEntries(rows.map((one) => [one.index, one])) },
  });
  // Loaded after the tables are there, since `loadRecord` walks their rows to clear the times that
  // are not to be kept.
  mgrAlertRouter.loadRecord();
}

/**
 * Number n makes `Clock.random` give (n - 1) / 100, so 71 becomes 0.7. Emptying `opened` leaves
 * nothing for the next roll; undefined means that no screen opened.
 */
function roll(number: number) {
  const total = 100;
  vi.spyOn(Clock, 'random').mockReturnValue((number - 1) / total);
  mgrAlertRouter.tryAlertView(MOMENT.home);
  return opened.splice(0)[0];
}

beforeEach(() => {
  for (const name of ['PanelSignEx', 'PanelMoneyTree']) {
    // `canOpen` drops a row whose panel `isBuilt` turns down, so both names need a class.
    registerClass(
      name,
      class {
        static sourceName = name;
      },
    );
  }
  openPanel.mockImplementation((name) => void opened.push(name));
  vi.spyOn(mgrGuide, 'isAllGuideFinished').mockReturnValue(true);
  Object.assign(cop_db, {
    alert_weights_main: [30, 70, 100],
    alert_cds_main: [60, 0, 0],
    alert_orders_main: [2, 1, 3],
  });
});

// Order 1 puts the money tree first, and its weight of 70 covers numbers 1 to 70. Of 71 there
// remains 1, and of 100 there remains 30, which the sign screen's weight of 30 just covers.
test.each([
  { number: 1, panel: 'PanelMoneyTree' },
  { number: 70, panel: 'PanelMoneyTree' },
  { number: 71, panel: 'PanelSignEx' },
  { number: 100, panel: 'PanelSignEx' },
])('of 100 chances, number $number opens $panel', ({ number, panel }) => {
  begin(row(1, 'openSign'), row(2, 'openMoneyTree'));
  expect(roll(number)).toBe(panel);
});

test('what has just opened rests, and some of it only until the game is closed', () => {
  begin(row(1, 'openSign', { bRecordLastAlertTime: 0 }));
  const tries = [roll(1), roll(1)];
  // A rest of 60 still holds when exactly 60 seconds have gone, and is over at 61.
  economy.wait(60);
  tries.push(roll(1));
  economy.wait(1);
  tries.push(roll(1));
  economy.restart();
  // Without `bRecordLastAlertTime`, loading sets the last time to 0, so the screen opens although
  // its rest has only just begun again.
  mgrAlertRouter.loadRecord();
  expect([...tries, roll(1)]).toEqual([
    'PanelSignEx',
    undefined,
    undefined,
    'PanelSignEx',
    'PanelSignEx',
  ]);
});

test('what opens once a day waits for the next one, whatever its rest and however often she starts', () => {
  // The rest of row 2 is 0, so after an hour only `bOnceADay` holds it back, by a time that has
  // outlived the restart.
  begin(row(2, 'openSign', { bOnceADay: 1 }));
  const tries = [roll(1)];
  economy.wait(3600);
  economy.restart();
  mgrAlertRouter.loadRecord();
  tries.push(roll(1));
  economy.wait(86400);
  expect([...tries, roll(1)]).toEqual(['PanelSignEx', undefined, 'PanelSignEx']);
});

test.each([
  {
    name: 'a weight that the remote list lacks',
    spoil: () => void (cop_db.alert_weights_main = [30]),
  },
  { name: 'a screen that nobody knows', more: { openViewFunctionName: 'openNothing' } },
  { name: 'a condition that does not hold', more: { conditionFunctionName: 'isCanOpenSign' } },
])('$name leaves the others their chance', ({ spoil, more }) => {
  // The money tree would come first and win number 1, so the sign screen opens only if row 2 was
  // left out. A weight that the list lacks counts as 0.
  begin(row(1, 'openSign'), row(2, 'openMoneyTree', more));
  spoil?.();
  expect(roll(1)).toBe('PanelSignEx');
});

test('nobody is disturbed before the way to the stages is found', () => {
  vi.spyOn(mgrGuide, 'isAllGuideFinished').mockReturnValue(false);
  begin(row(1, 'openSign'));
  expect(roll(1)).toBeUndefined();
});
