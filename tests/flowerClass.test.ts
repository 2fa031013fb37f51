import { expect, test, vi } from 'vitest';
import type { CustomRoom } from '../src/features/school/CustomRoom.ts';
import type { mgrAdv } from '../src/host/mgrAdv.ts';
import type { mgrSchool } from '../src/people/mgrSchool.ts';
import type { List } from '../src/uikit/List.ts';
import { Player } from './Player.ts';
import { resident } from './resident.ts';

const FLOWER_CLASS = 1;
const STUDENT = 2;
const LILY = 6205;
const knowsAll = { finishedGuideIds: [...resident.mgrGuide.finishedGuideIds, 1300, 1301, 802] };

const school = (player: Player) => player.manager<typeof mgrSchool>('mgrSchool');
const lessonsLeft = (player: Player) => school(player).getClassState(FLOWER_CLASS)?.count;
const listOf = (player: Player, panel: string, name: string, index: number) => {
  const cell = player.see<List>(panel, name).cellAt(index);
  if (!cell) throw new Error(`${name} does not show ${index}`);
  return cell;
};

async function startClass(player: Player) {
  await player.tap('PanelSchool', 'CC_buttonHelp');
  await player.opens('PanelClassList');
  await player.tap(listOf(player, 'PanelClassList', 'CC_listCards', 2));
  await player.opens('PanelFlowerClass');
}

async function enterSchool() {
  const player = await Player.comeHome({ ...resident, mgrGuide: knowsAll });
  // Nobody knocks at the door today.
  vi.spyOn(player.manager<typeof mgrAdv>('mgrAdv'), 'checkActive').mockReturnValue(false);
  await player.show('PanelSchool', {});
  return player;
}

test('three pupils show their bouquets, and each gets one answer', async () => {
  const player = await enterSchool();
  const before = lessonsLeft(player) ?? 0;
  await startClass(player);

  // A lily costs a video, and is hers for ever.
  await player.tap('PanelFlowerClass', 'CC_buttonFlower');
  await player.tap(listOf(player, 'PanelFlowerClass', 'CC_listParts', 4));
  await player.until(() => school(player).getFlowerState(LILY));
  await player.tapTwice('PanelFlowerClass', 'CC_buttonSummit');
  await player.closes('PanelFlowerClass');

  const room = player.see<CustomRoom>('PanelSchool', 'CC_comRoom');
  for (const verdict of ['CC_buttonPunish', 'CC_buttonRaise', 'CC_buttonRaise']) {
    const student = room.find(STUDENT) ?? room.students[0];
    await player.tapTwice(student);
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
  expect(room.find(STUDENT)).toBeUndefined();
  expect(school(player).getRoleState(STUDENT)).toMatchObject({ punish: true });
  expect(lessonsLeft(player)).toBe(before - 1);
  expect(player.errors).toEqual([]);
});

test('whoever leaves the homework has no class, and may begin another one', async () => {
  const player = await enterSchool();
  await startClass(player);
  await player.tapTwice('PanelFlowerClass', 'CC_buttonBack');
  await player.closes('PanelFlowerClass');
  await startClass(player);
  expect(player.errors).toEqual([]);
});
