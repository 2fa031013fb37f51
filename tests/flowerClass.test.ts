import { expect, test } from 'vitest';
import type { CustomRoom } from '../src/features/school/CustomRoom.ts';
import type { mgrSchool } from '../src/people/pupil/mgrSchool.ts';
import type { mgrGuide } from '../src/ui/lessons/mgrGuide.ts';
import { Player } from './Player.ts';
import { learned, resident } from './resident.ts';

const FLOWER_CLASS = 1;
const LILY = 6205;

const school = (player: Player) => player.manager<typeof mgrSchool>('mgrSchool');
const lessonsLeft = (player: Player) => school(player).getClassState(FLOWER_CLASS)?.count;

async function enterSchool(lessons: number[] = []) {
  const player = await Player.comeHome({ ...resident, mgrGuide: learned(...lessons) });
  // Nobody knocks at the door today.
  player.offerVideos();
  await player.show('PanelSchool', {});
  return player;
}

async function startClass(player: Player) {
  await player.tap('PanelSchool', 'CC_buttonHelp');
  await player.opens('PanelClassList');
  await player.tap(player.cell('PanelClassList', 'CC_listCards', 2));
  await player.opens('PanelFlowerClass');
}

test('a new teacher is led to her first bouquet, and three pupils get one answer each', async () => {
  const player = await enterSchool();
  const before = lessonsLeft(player) ?? 0;
  const guide = player.manager<typeof mgrGuide>('mgrGuide');
  /** A hand points at the next thing. */
  const isLedTo = async (step: number) => {
    await player.until(() => guide.curExecutingGuideId === step, `nobody leads her to ${step}`);
    await player.wait(1);
  };
  await isLedTo(1300);
  await player.tap('PanelSchool', 'CC_buttonHelp');
  await isLedTo(1301);
  await player.tap(player.cell('PanelClassList', 'CC_listCards', 2));
  await player.opens('PanelFlowerClass');
  await isLedTo(1302);
  await player.tap('PanelFlowerClass', 'CC_buttonFlower');
  await isLedTo(1304);
  await player.tap(player.cell('PanelFlowerClass', 'CC_listParts', 2));
  await isLedTo(1303);
  await player.tapTwice('PanelFlowerClass', 'CC_buttonSummit');
  await player.closes('PanelFlowerClass');
  await isLedTo(802);

  const room = player.see<CustomRoom>('PanelSchool', 'CC_comRoom');
  for (const [roleId, verdict] of [
    [2, 'CC_buttonPunish'],
    [1, 'CC_buttonRaise'],
    [1, 'CC_buttonRaise'],
  ] as const) {
    // The light of the lesson falls on what one sees of her above the desk.
    await player.tapTwice(room.find(roleId)?.localToGlobal(0, -80) ?? room);
    await player.opens('PanelCorrect');
    await player.drag({ x: 400, y: 0 }, 'PanelCorrect', 'CC_operate');
    expect(player.see('PanelCorrect', 'CC_labelScore')).toMatchObject({ text: '100' });
    await player.tap('PanelCorrect', 'CC_buttonSummit');
    // Praise and broom come after a moment.
    await player.wait(0.8);
    await player.tapTwice('PanelCorrect', verdict);
    await player.closes('PanelCorrect');
    await player.wait(6);
  }
  await player.opens('PanelSchoolReward');
  expect(school(player).getRoleState(2)).toMatchObject({ punish: true });
  expect(school(player).getRoleState(1)).toMatchObject({ punish: false });
  expect(lessonsLeft(player)).toBe(before - 1);
  expect(guide.isFinished(802)).toBe(true);
  expect(player.errors).toEqual([]);
});

test('a flower costs one video for ever; a player who leaves a class leaves everybody in her seat', async () => {
  const player = await enterSchool([1300, 1301, 1302, 1304, 1303, 802]);
  await startClass(player);
  await player.tap('PanelFlowerClass', 'CC_buttonFlower');
  await player.tap(player.cell('PanelFlowerClass', 'CC_listParts', 4));
  await player.until(() => school(player).getFlowerState(LILY));
  await player.tapTwice('PanelFlowerClass', 'CC_buttonBack');
  await player.closes('PanelFlowerClass');
  await startClass(player);

  // She calls a pupil to the front, and leaves while the bouquet lies before her.
  await player.tap('PanelFlowerClass', 'CC_buttonSummit');
  await player.closes('PanelFlowerClass');
  const room = player.see<CustomRoom>('PanelSchool', 'CC_comRoom');
  await player.wait(1);
  await player.tap(room.find(1) ?? room);
  await player.tap('PanelSchool', 'CC_buttonBack');
  await player.opens('PanelCorrect');
  await player.tap('PanelDialog', 'CC_buttonYes');
  await player.closes('PanelCorrect');
  await player.wait(8);
  const pupils = room.children.filter((child) => 'studentId' in child);
  expect(pupils.length).toBe(room.students.length);
  for (const pupil of room.students) {
    expect(pupil.position).toMatchObject(room.findSeatPos(pupil.seat));
  }
  expect(player.errors).toEqual([]);
});
