/*
 * Plays the garden's manager through sowing, care, harvest and payment, against small tables of
 * its own and a clock that the tests move by hand. Tables and record are set up anew before each
 * test, and spies stand in for videos and the lesson, so a test decides when a video is on offer.
 * Plants catch up only when someone looks, so a test moves the clock first and then reads the
 * state, and that reading itself brings the plant up to date.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { economy, MONDAY } from '../../../tests/economy.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { BASE_ACTION_ID } from '../../core/BASE_ACTION_ID.ts';
import { FileRecord } from '../../core/FileRecord.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { E_PLANT_STATE, mgrPlant } from './mgrPlant.ts';

const GOLD = 2;
const TULIP = 301;
const LOCKED = 2;
const STAGES = [60, 120, 180];
const CUT = 30;
const { empty, seed, seedling, bud, mature, wait_one_key_harvest } = E_PLANT_STATE;

/**
 * The rows get ids 11 to 14 and stages 1 to 4. enterStage finds a row by its state, so row 14,
 * which lasts 0 seconds, belongs to mature.
 */
const plants = [...STAGES, 0].map((originDuration, i) => {
  const row = { id: 11 + i, seedId: TULIP, stageIndex: i + 1, originDuration };
  return [row.id, { ...row, operatinReduceTime: CUT }];
});
const levels = [1, 2, 3].map((level) => {
  const row = { id: 20 + level, seedId: TULIP, level, consumeItemId: 1, consumeItemAmount: 10 };
  return [row.id, row];
});
/**
 * Plot 1 costs nothing and so is open from the start. The 1000 gold pay for one of the other two
 * plots, not for both.
 */
const ROWS = {
  item_db: { 1: { id: 1, initCount: 25 }, 2: { id: 2, initCount: 1000 } },
  soil_block_db: {
    1: { id: 1, unlockItemId: GOLD, unlockItemAmount: 0 },
    2: { id: 2, unlockItemId: GOLD, unlockItemAmount: 600 },
    3: { id: 3, unlockItemId: GOLD, unlockItemAmount: 600 },
  },
  seed_db: {
    301: { id: TULIP, initCount: 1 },
    302: { id: 302, initCount: 0, bNeedAdUnlock: 1 },
    303: { id: 303, initCount: 0 },
  },
  plant_db: Object.fromEntries(plants),
  seed_level_up_db: Object.fromEntries(levels),
};
let isOffered: boolean;
const alertNotEnough = vi.fn();

beforeEach(() => {
  isOffered = false;
  economy.begin(ROWS);
  // Reads the variable at each call, so a test can switch the offer on and off midway.
  vi.spyOn(mgrAdv, 'checkActive').mockImplementation(() => isOffered);
  vi.spyOn(mgrAdv, 'isNeverOffered').mockReturnValue(false);
  vi.spyOn(mgrGuide, 'isGuiding').mockReturnValue(false);
  vi.spyOn(mgrTip, 'alertNotEnough').mockImplementation(alertNotEnough.mockClear());
  mgrPlant.loadRecord();
});

const stateOf = (soilId = 1) => mgrPlant.getPlantStateBySoilId(soilId)?.state;
const amount = (itemId: number) => BaseFacade.mItem.getItemAmount(itemId);
const reopen = () => {
  economy.restart();
  mgrPlant.loadRecord();
};

test('After a week of visits, some with a wrong clock, each plant is as far as it was seen to grow', () => {
  let luck = 1;
  // The start is fixed, so each run meets the same week. The product stays below 2 ** 53 and is
  // therefore exact.
  const roll = (count: number) => (luck = (luck * 48271) % 0x7fffffff) % count;
  const ends = STAGES.map((_, i) => STAGES.slice(0, i + 1).reduce((sum, time) => sum + time));
  let [now, grown, harvests] = [MONDAY, 0, 0];
  mgrPlant.sow(TULIP, 1);

  while (now < MONDAY + 7 * 86400) {
    const isClockSetBack = roll(8) === 0;
    // One turn in eight sets the clock back by less than two hours. Of the others, about four in
    // five take 10 to 99 seconds, and the rest up to some eight hours.
    const passed = isClockSetBack ? -roll(7200) : roll(5) ? 10 + roll(90) : roll(30000);
    economy.travelTo((now += passed));
    // Going back takes no growth away, since keepPace moves startTime back by the same seconds.
    grown += Math.max(0, passed);
    if (roll(4) === 0) reopen();

    const stage = ends.filter((end) => end <= grown).length;
    expect([now - MONDAY, stateOf()]).toEqual([now - MONDAY, seed + stage]);
    const isCaredFor = mgrPlant.getPlantStateBySoilId(1)?.bOperate;
    if (stage < ends.length && !isCaredFor && roll(2)) {
      mgrPlant.operate(1);
      // Care cannot reach into the next stage. At 50 seconds it gives 10, not 30, and the seed
      // ends at 60.
      grown = Math.min(grown + CUT, ends[stage]);
    } else if (stage === ends.length) {
      mgrPlant.harvert(1);
      mgrPlant.sow(TULIP, 1);
      [grown, harvests] = [0, harvests + 1];
    }
  }
  expect(harvests).toBeGreaterThan(50);
});

test('Before each stage a video may bring the flower, for three seconds that do not count as growth', () => {
  isOffered = true;
  mgrPlant.sow(TULIP, 1);
  // Three waits of 3 seconds and 360 seconds of growth make 369. The seed grows from 3 to 63, the
  // seedling from 66 to 186 and the bud from 189 to 369.
  const states = [2, 3, 62, 63, 66, 186, 189, 368, 369].map((seconds) => {
    economy.travelTo(MONDAY + seconds);
    return stateOf();
  });
  expect(states).toEqual([5, 1, 1, 5, 2, 5, 3, 3, 4]);
  mgrPlant.harvert(1);
  mgrPlant.sow(TULIP, 1);
  economy.travelTo(MONDAY + 86400);
  expect(stateOf()).toBe(mature);
});

test('The video of a flower ripens what grows, and leaves an emptied plot alone', () => {
  mgrPlant.sow(TULIP, 1);
  mgrPlant.oneKeyHarvest(1);
  mgrPlant.oneKeyHarvest(1);
  expect(mgrPlant.getPlantStateBySoilId(1)).toMatchObject({ state: mature, plantId: 14 });
  mgrPlant.harvert(1);
  mgrPlant.harvert(1);
  mgrPlant.oneKeyHarvest(1);
  expect([stateOf(), mgrPlant.isSeedFlowerUnlocked(TULIP)]).toEqual([empty, true]);
});

test('A stage takes care once, and nothing that does not grow takes any', () => {
  expect(mgrPlant.operate(1)).toBe(false);
  isOffered = true;
  mgrPlant.sow(TULIP, 1);
  expect([stateOf(), mgrPlant.operate(1)]).toEqual([wait_one_key_harvest, false]);
  isOffered = false;
  economy.travelTo(MONDAY + 10);
  expect([mgrPlant.operate(1), mgrPlant.operate(1), stateOf()]).toEqual([true, undefined, seed]);
  // The care at 10 seconds moved the seed's start from 3 to -27, so it ended at 33, and the
  // seedling would last until 153.
  economy.travelTo(MONDAY + 150);
  expect([stateOf(), mgrPlant.operate(1)]).toEqual([seedling, true]);
  // Three seconds were left, so that is all she saves.
  expect(mgrPlant.getPlantStateBySoilId(1)).toMatchObject({ state: bud, startTime: MONDAY + 150 });
  expect(mgrPlant.operate(9)).toBeUndefined();
});

test.each([
  { why: 'is unknown', seedId: 999, soilId: 1 },
  { why: 'finds its plot locked', seedId: TULIP, soilId: LOCKED },
  { why: 'finds another there', seedId: TULIP, soilId: 3 },
])('A seed that $why stays in the bag', ({ seedId, soilId }) => {
  // Opens plot 3 for nothing and fills it, so that only the check for an empty plot can refuse the
  // tulip.
  mgrPlant.unlockSoil(3, undefined, true);
  mgrPlant.sow(303, 3);
  expect([mgrPlant.sow(seedId, soilId), amount(TULIP)]).toEqual([false, 1]);
});

test('In her first lesson the flower opens at once, and nobody offers a video', () => {
  isOffered = true;
  vi.mocked(mgrGuide.isGuiding).mockReturnValue(true);
  mgrPlant.sow(TULIP, 1);
  expect([stateOf(), amount(TULIP)]).toEqual([mature, 0]);
});

test('A plot is paid once, stays hers, and names what is missing', () => {
  const told = vi.fn();
  mgrPlant.unlockSoil(LOCKED, told);
  mgrPlant.unlockSoil(3, told);
  mgrPlant.unlockSoil(3, told, true);
  mgrPlant.unlockSoil(LOCKED, told, true);
  expect(told.mock.calls).toEqual([[true], [false], [true], [true]]);
  // 1000 less 600 for plot 2 leaves 400. That was too little for plot 3, which then came free.
  expect([amount(GOLD), alertNotEnough.mock.calls]).toEqual([400, [[GOLD, true]]]);
  reopen();
  expect([1, 2, 3, 4].map((id) => mgrPlant.isSoilUnlocked(id))).toEqual([true, true, true, false]);
});

test('A flower rises to its last level, and each level is paid', () => {
  const commit = vi.spyOn(BaseFacade.mGoal, 'commit').mockReturnValue(undefined);
  const raise = (free = false) => mgrPlant.levelUpSeed(TULIP, free);
  expect([raise(), raise(), raise()]).toEqual([true, true, false]);
  expect([mgrPlant.getSeedLevel(TULIP), mgrPlant.getNextLevel(TULIP), amount(1)]).toEqual([
    3, 3, 5,
  ]);
  expect(commit).toHaveBeenCalledWith(BASE_ACTION_ID.UPGRADE_SPECIAL_FLOWER2LEVEL, 3, TULIP, 2);

  // Without a record the flower is back at level 1, while the bag keeps its 5. The free step needs
  // none of them, and the next, at 10, is refused.
  FileRecord.setData('mgrPlant', undefined);
  mgrPlant.loadRecord();
  expect([raise(true), raise(), amount(1)]).toEqual([true, false, 5]);
  expect(alertNotEnough).toHaveBeenCalledWith(1, true);
});

test('Seeds for a video are unlocked ones, and change after two minutes', () => {
  expect(mgrPlant.getAdSeedIds()).toEqual([]);
  isOffered = true;
  expect(mgrPlant.getAdSeedIds().toSorted()).toEqual([TULIP, 303]);
  mgrPlant.unlockSeed(302);
  // The draw is renewed only after more than 120 seconds, so at exactly 120 seed 302 is still left
  // out.
  economy.travelTo(MONDAY + 120);
  expect(mgrPlant.getAdSeedIds()).toHaveLength(2);
  economy.travelTo(MONDAY + 121);
  expect(mgrPlant.getAdSeedIds().toSorted()).toEqual([TULIP, 302, 303]);
});

test('An old record gets what it lacks, and a damaged one what it needs', () => {
  const plantState = {
    1: { state: seed, seedId: TULIP, startTime: MONDAY, duration: 60, plantId: 11 },
  };
  // isSoilUnlocked would throw on null, so the false for plot 3 also shows that loading has
  // replaced the list.
  FileRecord.setData('mgrPlant', { plantState, unlockedSoilIds: null });
  mgrPlant.loadRecord();
  expect(mgrPlant.getPlantStateBySoilId(1)).toMatchObject({
    state: seed,
    backState: { state: -1 },
  });
  expect([stateOf(3), mgrPlant.isSoilUnlocked(3)]).toEqual([empty, false]);
});
