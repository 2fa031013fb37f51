import { expect, test } from 'vitest';
import type { CustomWonderLevelGroup } from '../src/features/dreams/CustomWonderLevelGroup.ts';
import type { mgrWonderland } from '../src/features/dreams/mgrWonderland.ts';
import type { PanelMain } from '../src/features/home/PanelMain.ts';
import type { List } from '../src/uikit/List.ts';
import { Player } from './Player.ts';

const FOOT = 'PanelWonderlandReady';
const ROADS = 'PanelWonderlandSelectLevel';
const ROAD = 'PanelWonderlandMain';
const WAY = 25;
const PIECE = 181;

/** Chooses the first stretch of the first road. */
async function setOut(player: Player) {
  await player.until(() => player.see(FOOT, 'CC_buttonSelectLevel').visible);
  await player.wait(1);
  await player.tap(FOOT, 'CC_buttonSelectLevel');
  await player.opens(ROADS);
  await player.wait(2);
  const group = player.see<List>(ROADS, 'CC_listLevel').cellAt(0) as CustomWonderLevelGroup;
  const stretch = group.listLevel.cellAt(0);
  if (!stretch) throw new Error('the first road has no stretch');
  await player.tapTwice(stretch);
  await player.opens(ROAD);
}

test('she dreams, runs to the end and brings home a piece of somebody', async () => {
  const player = await Player.comeHome();
  const book = player.manager<typeof mgrWonderland>('mgrWonderland');
  await player.wait(8);
  player.manager<typeof PanelMain>('PanelMain').router2Fun[WAY]?.();
  await player.opens('PanelWonderlandTimeline');
  await player.wait(2);
  await player.tap('PanelWonderlandTimeline', 'CC_buttonSkin');
  await player.opens(FOOT);

  await setOut(player);
  expect(book.getPlayGameCount()).toBe(3);
  await player.until(() => player.see(ROAD, 'CC_imageHand').visible);
  await player.tap({ x: 288, y: 700 });
  // Along the edge, past the flower of all colours.
  await player.drag({ x: 300, y: 0 }, { x: 200, y: 700 });
  await player.wait(45);
  await player.opens('PanelWonderlandReward');
  expect(book.isUnlockLevle(1, 1)).toBe(true);
  await player.wait(1);
  await player.tapTwice('PanelWonderlandReward', 'CC_buttonGetRewardAd');
  await player.opens('PanelPartGotDialog');
  await player.wait(1);
  await player.tap('PanelPartGotDialog', 'CC_buttonOk');
  await player.opens('PanelNatalNewRoleSix');
  expect(player.saved('items_data')).toMatchObject({ [PIECE]: { amount: 1 } });
  await player.wait(4);
  await player.tap('PanelNatalNewRoleSix', 'CC_buttonBack');
  await player.opens(FOOT);
  expect(player.errors).toEqual([]);
});

test('whoever turns back on the road is at its foot again, with one walk less', async () => {
  const player = await Player.comeHome();
  await player.show(FOOT);
  await setOut(player);
  await player.until(() => player.see(ROAD, 'CC_buttonBack').visible);
  await player.wait(1);
  await player.tap({ x: 288, y: 700 });
  await player.wait(1);
  await player.tap(ROAD, 'CC_buttonBack');
  await player.opens('PanelDialog');
  await player.wait(1);
  await player.tap('PanelDialog', 'CC_buttonYes');
  await player.opens(FOOT);
  const book = player.manager<typeof mgrWonderland>('mgrWonderland');
  expect([book.getPlayGameCount(), book.isUnlockLevle(1, 1)]).toEqual([3, false]);
});
