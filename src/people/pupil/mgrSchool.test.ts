import { beforeEach, expect, test, vi } from 'vitest';
import { economy, MONDAY } from '../../../tests/economy.ts';
import { cop_db } from '../../core/cop_db.ts';
import { Global } from '../../core/Global.ts';
import { Clock } from '../../engine/Clock.ts';
import { E_SCHOOL_STATE, mgrSchool } from './mgrSchool.ts';

const { classRoom, playground } = E_SCHOOL_STATE;
const [AWAKE, OPEN, SHUT] = [1, 2, 5];
const [FLOWERS, CHANT, QUIZ] = [1, 2, 3];
const DAY = 86400;
/** All pupils who may go out do so, or stay. */
const [GO, STAY] = [0.99, 0];

const luck = vi.fn<() => number>();

const pupil = (id: number, defaultUnlock: number) => ({ id, defaultUnlock, gameResVersion: 0 });
const lesson = (id: number, advCount: number, gameResVersion: number) => ({
  [id]: { id, advCount, gameResVersion, defaultCount: 3, copIndex: id - 1 },
});
const rows = (roles = [pupil(AWAKE, 1), pupil(OPEN, 1), pupil(SHUT, 0)]) => ({
  course_role_db: Object.fromEntries(roles.map((row) => [row.id, row])),
  course_class_db: { ...lesson(FLOWERS, 0, 0), ...lesson(CHANT, 1, 1), ...lesson(QUIZ, 2, 1) },
  new_flower_part_db: { 61: { id: 61, bDefaultOwn: 1 }, 62: { id: 62, bDefaultOwn: 0 } },
});
const reopen = () => {
  economy.restart();
  mgrSchool.loadRecord();
};
const places = () => Object.values(mgrSchool.getRoleStates()).map(({ state }) => state);

beforeEach(() => {
  luck.mockReturnValue(GO);
  vi.spyOn(Clock, 'random').mockImplementation(luck);
  economy.begin(rows());
  mgrSchool.loadRecord();
});

test('On the first day all lessons are left, and who is still to be called sits in class', () => {
  luck.mockReturnValue(STAY);
  expect(places()).toEqual([playground, playground, classRoom]);
  expect(mgrSchool.getRoleState(SHUT)).toMatchObject({ seatNumber: 5, bNewIn: true });
  expect(mgrSchool.getClassState(CHANT)).toEqual({ classId: CHANT, advCount: 0, count: 3 });
  expect([61, 62].map((id) => mgrSchool.getFlowerState(id))).toEqual([true, false]);
});

test('Lessons come back the next day, and watched videos stay', () => {
  for (let i = 0; i < 5; i++) mgrSchool.startClass(CHANT);
  mgrSchool.addClassAdv(CHANT);
  reopen();
  expect(mgrSchool.getClassState(CHANT)?.count).toBe(0);
  economy.travelTo(MONDAY + DAY);
  // Also in a page that was open all night.
  expect(mgrSchool.getClassState(CHANT)?.count).toBe(3);
  reopen();
  expect(mgrSchool.getClassState(CHANT)).toEqual({ classId: CHANT, advCount: 1, count: 3 });
});

test('An update may take a pupil or a class away, and bring others', () => {
  mgrSchool.startClass(QUIZ);
  window.dispatchEvent(new Event('pagehide'));
  const record = { ...localStorage };
  const { course_class_db, ...others } = rows([pupil(AWAKE, 1), pupil(6, 0)]);
  economy.begin({ ...others, course_class_db: { [FLOWERS]: course_class_db[FLOWERS] } });
  Object.assign(localStorage, record);
  economy.travelTo(MONDAY + DAY);
  reopen();
  expect(Object.keys(mgrSchool.getRoleStates())).toEqual([`${AWAKE}`, '6']);
  expect(mgrSchool.getClassState(QUIZ)?.count).toBe(2);
});

test('The bell brings everybody back, and only it brings back who was sent to sweep', () => {
  mgrSchool.punishRole(AWAKE);
  mgrSchool.goPlayground(OPEN);
  mgrSchool.endClass();
  expect(places()).toEqual([playground, classRoom, classRoom]);
  mgrSchool.startClass(QUIZ);
  expect(mgrSchool.getRoleState(AWAKE)).toMatchObject({
    state: classRoom,
    punish: false,
    bNewIn: true,
  });
  mgrSchool.endClass();
  expect(places()).toEqual([playground, playground, classRoom]);
});

test('Nobody hears of a pupil who does not exist', () => {
  const send = vi.spyOn(Global, 'sendMsg');
  mgrSchool.unlockRole(77);
  expect(send).not.toHaveBeenCalled();
  mgrSchool.unlockRole(SHUT);
  expect(send).toHaveBeenCalledExactlyOnceWith('MSG_STUDENT_UNLOCKED');
  reopen();
  expect([SHUT, 77].map((id) => mgrSchool.isRoleUnlocked(id))).toEqual([true, false]);
});

test('The publisher says how many videos open a class, or the table does', () => {
  expect([FLOWERS, CHANT, QUIZ].map((id) => mgrSchool.canClassAdv(id))).toEqual([
    false,
    true,
    true,
  ]);
  cop_db.class_adv_count = [0, 3, 0];
  expect([CHANT, QUIZ].map((id) => mgrSchool.needAdvCount(id))).toEqual([3, 2]);
  cop_db.class_adv_count = [0, 0, 0];
});

test.each([
  { open: [0, 1], newest: CHANT },
  { open: [0], newest: FLOWERS },
  { open: [], newest: -1 },
])('With versions $open open, the newest class is $newest', ({ open, newest }) => {
  const before = cop_db.game_res_version;
  cop_db.game_res_version = open;
  expect(mgrSchool.getCurSeniorClassId()).toBe(newest);
  cop_db.game_res_version = before;
});
