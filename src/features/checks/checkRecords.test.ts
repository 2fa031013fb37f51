/*
 * Tests how pupils, things and tickets are dealt out at the gate and in the two inspections.
 * `open` sets up small tables and then has the managers load their records, so it comes first in
 * each test. What was dealt is read back from the managers, for the term check mostly through
 * `seated` and `hidden`.
 */
import { expect, test } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { E_TRAVEL_TITCKET_STATE } from './CheckRecord.ts';
import { SEATS } from './CheckSeats.ts';
import { mgrCheckMain } from './mgrCheckMain.ts';
import { mgrTermBeginCheck } from './mgrTermBeginCheck.ts';
import { mgrTravelCheck } from './mgrTravelCheck.ts';

const LINE = [1, 2, 3];
/** A magnifier finds the first two, and only the gate finds the third. */
const THINGS = [1, 2, 3];
const SPECIAL = 3;
/** As often as it takes to see what luck can do. */
const DRAWS = 50;

/**
 * Keys the rows by id. What `row` returns is spread last, so it wins over the defaults.
 */
const table = (ids: number[], row: (id: number) => object = () => ({})) =>
  Object.fromEntries(ids.map((id) => [id, { id, gameResVersion: 0, ...row(id) }]));

/** A school of so many pupils, of whom the first ones have been called. */
function open({ pupils = 5, unlocked = 5, things = THINGS, version = 2 } = {}) {
  const items = table(things, () => ({ termCheckVersion: [1, version] }));
  // Things 1 and 2 get 1 and thing 3 gets 0, which parts the normal things from the special one.
  const feedbacks = table(things, (id) => ({ bCanChecked: Number(id !== SPECIAL) }));
  const ids = Array.from({ length: pupils }, (_, i) => i + 1);
  economy.begin({
    course_role_db: table(ids, (id) => ({ defaultUnlock: Number(id <= unlocked) })),
    _2d_role_item_db: items,
    travelcheck_item_db: items,
    check_item_feedback_db: feedbacks,
    travelcheck_item_feedback_db: feedbacks,
    travelcheck_part_game_db: table([1, 2, 3]),
  });
  for (const manager of [mgrSchool, mgrTermBeginCheck, mgrTravelCheck, mgrCheckMain]) {
    manager.loadRecord();
  }
}

const seated = () => SEATS.map((seat) => mgrTermBeginCheck.getSeatStudentId(seat));
const hidden = () => LINE.map((id) => mgrTermBeginCheck.getStudentState(id).itemId);

// With 2 of 8 unlocked, both are drawn first and a locked pupil fills the third seat. With only 2
// pupils the third draw finds nobody, so one seat stays empty.
test.each([
  { pupils: 8, unlocked: 2, playable: 2, waiting: 3 },
  { pupils: 8, unlocked: 8, playable: 3, waiting: 3 },
  { pupils: 2, unlocked: 1, playable: 1, waiting: 2 },
])('of $pupils pupils $waiting wait at the gate, and $playable can play', (school) => {
  open(school);
  mgrCheckMain.randomStudent();
  const ids = mgrCheckMain.seatedIds.filter(Boolean);
  expect(new Set(ids).size).toBe(school.waiting);
  expect(ids.filter((id) => mgrSchool.isRoleUnlocked(id))).toHaveLength(school.playable);
});

// With only thing 2 there, the first draw empties the list and the other two fall back to a random
// one of all, so each pupil hides thing 2.
test.each([
  { case: 'three things', things: THINGS, isDealt: true },
  { case: 'one thing for all', things: [2], isDealt: true },
  { case: 'nothing', things: [], isDealt: false },
  { case: 'things of another term', version: 1, isDealt: false },
])('with $case in the school there is a round: $isDealt', ({ isDealt, ...school }) => {
  open(school);
  expect(mgrTermBeginCheck.startTermBeginCheck(LINE)).toBe(isDealt);
  expect(hidden().every((id) => id > 0)).toBe(isDealt);
  // Sorted, because the seats are drawn by lot.
  if (isDealt) expect(seated().sort()).toEqual(LINE);
});

// A line is refused if it is too short or has a 0 in it.
test.each([[[]], [[1, 2]], [[1, 2, 0]]])('nobody checks a line of %j', (line) => {
  open();
  expect(mgrTermBeginCheck.startTermBeginCheck(line)).toBe(false);
  expect(mgrTravelCheck.startTravelCheck(line)).toBe(false);
});

test.each([0, 1, 2, 3])(
  'one ticket is wrong, and another pupil hides something well, with %i pupils called',
  (unlocked) => {
    for (let draw = 0; draw < DRAWS; draw++) {
      open({ unlocked });
      // Only the first three are seated, so pupil 4 stays out.
      expect(mgrTravelCheck.startTravelCheck([...LINE, 4])).toBe(true);
      const students = LINE.map((id) => mgrTravelCheck.getStudentState(id));
      const isForger = ({ ticketState }: (typeof students)[0]) =>
        ticketState !== E_TRAVEL_TITCKET_STATE.RIGHT;
      const forgers = students.filter(isForger);
      const sly = students.filter(({ itemId }) => itemId === SPECIAL);
      // If pupil 1 alone is unlocked and has the wrong ticket, the special thing goes to a locked
      // pupil with a right one.
      expect([forgers.length, sly.length, forgers.includes(sly[0])]).toEqual([1, 1, false]);
      expect(new Set(students.map(({ gameId }) => gameId)).size).toBe(3);
    }
  },
);

// The spare pupil takes the first seat. From 2, 3, 1 the last one leaves, and 4, 2, 3 remain.
// Without a spare the first seat is 0.
test.each([
  { case: 'the last one', pupils: 4, from: 3, after: (ids: number[]) => [4, ids[0], ids[1]] },
  { case: 'the first one', pupils: 4, from: 1, after: (ids: number[]) => [4, ids[1], ids[2]] },
  { case: 'nobody of them', pupils: 4, from: 0, after: (ids: number[]) => ids },
  { case: 'one of only three', pupils: 3, from: 2, after: (ids: number[]) => [0, ids[0], ids[2]] },
])('when $case becomes the checker, the others move up', ({ pupils, from, after }) => {
  open({ pupils });
  mgrTermBeginCheck.startTermBeginCheck(LINE);
  const before = seated();
  const checker = from ? before[from - 1] : 4;
  const spare = mgrTermBeginCheck.setStudent2Checker(checker);
  expect(seated()).toEqual(after(before));
  expect(spare).toBe(from && pupils > 3 ? 4 : 0);
  if (spare) expect(mgrTermBeginCheck.getStudentState(spare).itemId).toBeGreaterThan(0);
});

test('what was found stays in the book, once', () => {
  open();
  expect([2, 2, 0].map((id) => mgrTermBeginCheck.addCheckedItem(id))).toEqual([true, false, false]);
  economy.restart();
  mgrTermBeginCheck.loadRecord();
  expect(THINGS.filter((id) => mgrTermBeginCheck.isItemChecked(id))).toEqual([2]);
});
