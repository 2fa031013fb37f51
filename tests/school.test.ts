import { expect, test } from 'vitest';
import type { CustomPlayground } from '../src/features/school/CustomPlayground.ts';
import type { PanelSchool } from '../src/features/school/PanelSchool.ts';
import type { CustomRoom } from '../src/features/school/CustomRoom.ts';
import type { mgrAdv } from '../src/host/mgrAdv.ts';
import type { mgrFairy } from '../src/people/fairy/mgrFairy.ts';
import { E_SCHOOL_STATE, type mgrSchool } from '../src/people/pupil/mgrSchool.ts';
import type { Label } from '../src/uikit/Label.ts';
import type { UiNode } from '../src/uikit/UiNode.ts';
import { MONDAY } from './economy.ts';
import { Player } from './Player.ts';
import { bag, learned, resident } from './resident.ts';

const SCHOOL = 'PanelSchool';
const LESSONS = [1300, 1301, 1302, 1303, 1304, 802, 1400, 1500, 1501];
const [CHANT, QUIZ] = [2, 3];
const [DIAMOND, FIRST_CARD, LAST_CARD] = [1, 101, 104];
const FIRST_ROLE_CARD = 111;
const SHY = 9;

const school = (player: Player) => player.manager<typeof mgrSchool>('mgrSchool');
const lessonsLeft = (player: Player, classId: number) =>
  school(player).getClassState(classId)?.count;

/** Where a finger meets the head of a pupil. */
const headOf = (player: Player, roleId: number) => {
  const student = player.see<CustomRoom>(SCHOOL, 'CC_comRoom').find(roleId);
  if (!student) throw new Error(`pupil ${roleId} is not in the classroom`);
  return student.localToGlobal(0, -80);
};
const shows = (player: Player, name: string) =>
  player.until(() => player.see(SCHOOL, name).visible, `nobody sees ${name}`);

/** A player who has taught before goes from home to the timetable. `ads` are the videos that there are. */
async function goToSchool(save: object = {}, ads: string[] = []) {
  const player = await Player.comeHome({
    ...resident,
    mgrGuide: learned(...LESSONS),
    ...save,
  });
  player.offerVideos(...ads);
  await player.tap('PanelMain', 'CC_buttonCourse');
  await player.opens('PanelPreviewCourse');
  await player.tap('PanelPreviewCourse', 'CC_buttonStart');
  await player.opens('PanelClassList');
  return player;
}

/** The teacher may answer "that is right", or "that is wrong", and taps twice. */
async function judge(player: Player, roleId: number, verdict: 'Right' | 'Error') {
  const answer = () => player.see<Label>(SCHOOL, 'CC_labelAnswer').text;
  await player.until(() => player.see(SCHOOL, 'CC_comYuWen').visible && !answer(), 'nobody asks');
  await player.tap(headOf(player, roleId));
  await player.tapTwice(SCHOOL, `CC_buttonYuWen${verdict}`);
}

async function leaveClass(player: Player) {
  await player.tap(SCHOOL, 'CC_buttonBack');
  await player.opens('PanelDialog');
  await player.tap('PanelDialog', 'CC_buttonYes');
  await shows(player, 'CC_buttonClassCard');
}

test('a class has three rounds and one reward, however fast she taps, and a video brings three more', async () => {
  const player = await goToSchool({}, ['delay_class']);
  await player.tapTwice('PanelClassList', 'CC_comBannerClass');
  await judge(player, 1, 'Error');
  expect(school(player).getRoleState(1)).toMatchObject({
    state: E_SCHOOL_STATE.playground,
    punish: true,
  });
  await judge(player, 2, 'Right');
  await judge(player, 3, 'Right');
  await player.until(() => player.find<PanelSchool>(SCHOOL).bell.visible);
  // A player who closes the game now has her card.
  expect(player.amountOf(FIRST_CARD)).toBe(1);
  await player.opens('PanelSchoolReward');
  await player.opens('PanelNewFairy');
  await player.tap('PanelNewFairy', 'CC_buttonSure');
  await player.closes('PanelNewFairy');
  await player.tap('PanelSchoolReward', 'CC_buttonGoOn');
  await player.closes('PanelSchoolReward');

  // These are a class, too, and a player who leaves it has no reward for it.
  await judge(player, 2, 'Right');
  await leaveClass(player);
  expect([player.amountOf(FIRST_CARD), lessonsLeft(player, QUIZ)]).toEqual([1, 2]);
  await player.tap(SCHOOL, 'CC_buttonBack');
  await player.opens('PanelMain');
  expect(player.errors).toEqual([]);
});

test('who still thinks about leaving the chant when it ends has had her class, and its reward', async () => {
  const player = await goToSchool();
  // One duck in each verse, and in the third a pupil quacks too early.
  player.game.Clock.random = () => 0;
  await player.tap(player.cell('PanelClassList', 'CC_listCards', 3));
  for (let round = 1; round <= 3; round++) {
    await shows(player, 'CC_buttonXingquStart');
    await player.tapTwice(SCHOOL, 'CC_buttonXingquStart');
    const isOver = () => player.see(SCHOOL, `CC_imageRound${round}`).visible;
    const isHerTurn = () => player.see(SCHOOL, 'CC_comXingqu').visible;
    while (!isOver()) {
      if (isHerTurn()) await player.tap(SCHOOL, 'CC_buttonXingqu1');
      await player.until(() => isOver() || isHerTurn());
    }
  }
  await player.tap(SCHOOL, 'CC_buttonBack');
  await player.opens('PanelSchoolReward');
  await player.closes('PanelDialog');
  await player.wait(3);
  const reward = player.amountOf(FIRST_ROLE_CARD);
  await player.tap('PanelNewRole', 'CC_buttonSure');
  await player.closes('PanelNewRole');
  await player.tap('PanelSchoolReward', 'CC_buttonEnd');
  await shows(player, 'CC_buttonClassCard');
  expect([reward, lessonsLeft(player, CHANT)]).toEqual([1, 2]);
  expect(player.errors).toEqual([]);
});

test('a class that waits for its video keeps no other one from beginning', async () => {
  const classStates = { [QUIZ]: { classId: QUIZ, advCount: 0, count: 0 } };
  const today = { lastDailyRefreshTime: MONDAY, classStates };
  const player = await goToSchool({ mgrSchool: today }, ['add_class_count']);
  player.game.SDKBridge.sendToSdk = () => true;
  await player.tap(player.cell('PanelClassList', 'CC_listCards', 0));
  await player.wait(1);
  await player.tap(player.cell('PanelClassList', 'CC_listCards', 3));
  await player.closes('PanelClassList');
  expect(lessonsLeft(player, CHANT)).toBe(2);
});

test('with the fourth card the shy fairy comes, and the player can take her along', async () => {
  const cards = bag({ [FIRST_CARD]: 1, [FIRST_CARD + 1]: 1, [FIRST_CARD + 2]: 1, [LAST_CARD]: 1 });
  const player = await goToSchool({ items_data: cards });
  await player.show('PanelNewFairy', { itemId: LAST_CARD });
  expect(player.manager<typeof mgrFairy>('mgrFairy').isFairyUnlocked(SHY)).toBe(true);
  await player.tapTwice('PanelNewFairy', 'CC_buttonSure');
  await player.opens('PanelNatalFairySwitch');
  expect(player.errors).toEqual([]);
});

test('who is still to be called comes for diamonds, or for one video', async () => {
  const player = await goToSchool({ items_data: bag({ [DIAMOND]: 150 }) });
  await player.tap('PanelClassList', 'CC_buttonBack');
  await player.closes('PanelClassList');
  await player.tap(SCHOOL, 'CC_buttonRegister');
  await player.opens('PanelRegister');
  const call = (roleId: number) => {
    const card = player.cell('PanelRegister', 'CC_listCards', roleId - 1);
    return player.tap(card.getChildByLabel('CC_buttonAdBack', true) ?? card);
  };
  for (const [roleId, answer] of [
    [5, 'No'],
    [5, 'Yes'],
  ] as const) {
    await call(roleId);
    await player.opens('PanelDialog');
    await player.tap('PanelDialog', `CC_button${answer}`);
    await player.closes('PanelDialog');
  }
  await call(6);
  expect([5, 6].map((id) => school(player).isRoleUnlocked(id))).toEqual([true, false]);
  expect(player.amountOf(DIAMOND)).toBe(50);
  player.manager<typeof mgrAdv>('mgrAdv').checkActive = () => true;
  await call(6);
  await player.until(() => school(player).isRoleUnlocked(6));
  await player.tap('PanelRegister', 'CC_buttonBack');
  await player.closes('PanelRegister');
  const room = player.see<CustomRoom>(SCHOOL, 'CC_comRoom');
  // Some are still on their way in.
  await player.until(() => room.find(7), 'she does not come');
  await player.wait(3);
  const shy = room.find(7);
  await player.tap((shy as unknown as { viewCourseAd: UiNode }).viewCourseAd);
  await player.until(() => shy?.bShowContext, 'she says nothing');
  expect(school(player).isRoleUnlocked(7)).toBe(true);
  expect(player.amountOf(DIAMOND)).toBe(50);
  expect(player.errors).toEqual([]);
});

test('a pupil who is tapped while she comes, goes or turns round does no harm', async () => {
  const pupil = (roleId: number) => ({
    state: E_SCHOOL_STATE.classRoom,
    roleId,
    seatNumber: roleId,
    unlock: roleId < 5,
    bNewIn: roleId === 1,
    punish: false,
  });
  const roleStates = Object.fromEntries([1, 2, 3, 4].map((id) => [id, pupil(id)]));
  const player = await Player.comeHome({
    ...resident,
    mgrGuide: learned(...LESSONS),
    mgrSchool: { lastDailyRefreshTime: MONDAY, roleStates },
  });
  // Nobody goes out by herself, and nobody falls asleep.
  player.game.Clock.random = () => 0.4;
  await player.show('PanelSchool', {});
  const room = player.see<CustomRoom>(SCHOOL, 'CC_comRoom');
  const isAsked = () => player.see(SCHOOL, 'CC_comInte').visible;
  const copies = () => room.children.filter((child) => Reflect.get(child, 'studentId') === 2);

  await player.until(() => room.find(1), 'she does not come');
  await player.wait(1);
  await player.tap(headOf(player, 1));
  expect([isAsked(), room.find(1)?.bInSeat]).toEqual([true, false]);
  await player.tap(SCHOOL, 'CC_buttonPunish');

  await player.tap(headOf(player, 2));
  const [leaving] = copies() as UiNode[];
  await player.tap(SCHOOL, 'CC_buttonRaise');
  await player.wait(3);
  await player.tap(leaving.localToGlobal(0, -80));
  expect([isAsked(), leaving.destroyed]).toEqual([false, false]);

  await player.tap(headOf(player, 3));
  school(player).startClass(QUIZ);
  room.refreshRoom();
  for (let i = 0; i < 80; i++) {
    await player.wait(0.1);
    expect(copies().length).toBeLessThan(2);
  }
  expect([room.students.length, room.isComplete]).toEqual([8, true]);
  expect(player.errors).toEqual([]);
});

test('in the yard they play or sweep as the teacher says, and never stand on each other', async () => {
  const player = await goToSchool();
  school(player).punishRole(1);
  await player.tap('PanelClassList', 'CC_buttonBack');
  await player.closes('PanelClassList');
  await player.tap(SCHOOL, 'CC_buttonPunishArena');
  await player.opens('PanelPunish');
  const yard = player.see<CustomPlayground>('PanelPunish', 'CC_compPlayGround');
  await player.wait(6);
  const sweeper = yard.children.find((child) => 'studentId' in child && child.studentId === 1);
  await player.tap(sweeper ?? yard);
  await player.tap('PanelPunish', 'CC_buttonRaise');
  expect(school(player).getRoleState(1)?.punish).toBe(false);
  // Seventeen can stand there.
  const places = Array.from({ length: 40 }, () => yard.changePoint(77, 0));
  expect(new Set(places).size).toBeLessThan(18);
  expect(player.errors).toEqual([]);
});
