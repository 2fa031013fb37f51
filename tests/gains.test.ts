import { expect, test } from 'vitest';
import { CfgLoader } from '../src/core/CfgLoader.ts';
import { db } from '../src/core/db.ts';
import type { PanelMoneyTree } from '../src/features/gifts/PanelMoneyTree.ts';
import type { FairyActionOnlineReward } from '../src/people/fairy/FairyActionOnlineReward.ts';
import type { PanelMain } from '../src/features/home/PanelMain.ts';
import type { mgrRole } from '../src/people/heroine/mgrRole.ts';
import type { mgrTip } from '../src/ui/tips/mgrTip.ts';
import type { Label } from '../src/uikit/Label.ts';
import type { Loader } from '../src/uikit/Loader.ts';
import { MONDAY } from './economy.ts';
import type { Circumstances, Save } from './GamePage.ts';
import { Player } from './Player.ts';
import { bag, resident } from './resident.ts';

const [HOME, SIGN, PRESENT] = ['PanelMain', 'PanelSignEx', 'PanelOnlineReward'] as const;
const [TREE, HARVEST, SAVINGS] = [
  'PanelMoneyTree',
  'PanelPromptGoldRain',
  'PanelOfflineReward',
] as const;
const [SHOP, GOT] = ['PanelMallDialog', 'PanelPartGotDialog'] as const;
const [DIAMOND, GOLD, TICKET, TULIP] = [1, 2, 4, 302];
const HOUR = 3600;

/** On a day on which luck grants everything. */
async function comeHome(save: Save = resident, circumstances?: Circumstances) {
  const player = await Player.open(save, circumstances);
  player.game.Clock.random = () => 0.01;
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.opens(HOME);
  return player;
}

/** What the record holds of each at this very moment. */
function bagOf(player: Player) {
  return [DIAMOND, GOLD, TICKET, TULIP].map((id) => player.amountOf(id));
}

/** Counts what she gets from now on. */
function count(player: Player) {
  const before = bagOf(player);
  return () => bagOf(player).map((amount, i) => amount - before[i]);
}

async function takeAll(player: Player) {
  while (player.manager<typeof mgrTip>('mgrTip').isShowingGotItem()) {
    await player.opens(GOT);
    const dialog = player.find(GOT);
    await player.tap(GOT, 'CC_buttonOk');
    await player.until(() => dialog.destroyed);
  }
}

test('the gifts of a day are hers once: one, then all others, and after midnight the next ones', async () => {
  const player = await comeHome();
  await player.show(SIGN);
  const gained = count(player);
  await player.tapTwice(SIGN, 'CC_buttonSign');
  expect(gained()).toEqual([40, 0, 0, 0]);
  await takeAll(player);

  await player.tapTwice(SIGN, 'CC_buttonAdSignAll');
  await player.until(() => gained()[1]);
  expect(gained()).toEqual([40, 300, 1, 2]);
  await takeAll(player);

  const { Clock } = player.game;
  Clock.wind(Clock.wall() + 24 * HOUR);
  await player.wait(1);
  await player.tapTwice(SIGN, 'CC_buttonSign');
  expect(gained()).toEqual([40, 700, 1, 2]);
  expect(player.errors).toEqual([]);
});

test.each([
  { gift: 'ticket for the bus', id: 4000, day: 6 },
  { gift: 'piece of a heroine', id: 171, day: 3 },
])('a second $gift turns into diamonds, and says so', async ({ id, day }) => {
  const signed = { lastSignTime: MONDAY - HOUR, signCount: 3 };
  const player = await comeHome({
    ...resident,
    items_data: bag({ [DIAMOND]: 0, [id]: 1 }),
    mgrSign: { signDatas: Array(day).fill(signed), latestTime: 0 },
  });
  await player.show(SIGN);
  await player.tap(SIGN, 'CC_buttonSign');
  expect([player.amountOf(id), player.amountOf(DIAMOND)]).toEqual([1, 20]);
  await player.opens(GOT);
  const amount = player.see<Label>(GOT, 'CC_labelAmount');
  await player.until(() => amount.visible && amount.text === 'x20');
  expect(player.errors).toEqual([]);
});

test('a heroine whose last piece is a gift of the day comes along with it, once', async () => {
  const [LI_XIA, PICTURE] = [9, 'PanelNatalNewRoleSix'] as const;
  const signed = { lastSignTime: MONDAY - HOUR, signCount: 3 };
  const player = await comeHome({
    ...resident,
    items_data: bag({ 171: 1, 172: 1, 173: 1, 174: 1, 175: 1, 176: 0 }),
    mgrSign: { signDatas: Array(26).fill(signed), latestTime: 0 },
  });
  const heroines = () => player.saved<{ unlockedRoleIds: number[] }>('mgrRole')?.unlockedRoleIds;
  await player.show(SIGN);
  await player.tap(SIGN, 'CC_buttonSign');
  expect([player.amountOf(176), heroines()]).toEqual([1, [2, LI_XIA]]);
  await takeAll(player);
  await player.opens(PICTURE);
  await player.wait(3);
  expect(player.see<Label>(PICTURE, 'CC_labelCount').text).toBe('6/6');
  await player.tap(PICTURE, 'CC_buttonBack');
  await player.closes(PICTURE);
  await player.tap(SIGN, 'CC_buttonClose');
  await player.closes(SIGN);

  // Once she lives with the player, nobody offers her to herself.
  player.manager<typeof mgrRole>('mgrRole').setNatalRoleId(LI_XIA);
  const home = player.find(HOME);
  await player.show(PICTURE, { bRole: true, roleId: LI_XIA });
  await player.wait(2);
  await player.tap(PICTURE, 'CC_buttonSure');
  await player.closes(PICTURE);
  expect([player.find(HOME) === home, player.errors]).toEqual([true, []]);
});

test('the money tree, the savings and the shop pay once, also if she closes the game at once', async () => {
  const away = { goOfflineTime: MONDAY - 4 * HOUR };
  const player = await comeHome({ ...resident, offline_reward: away });
  const gained = count(player);
  await player.show(TREE);
  await player.tapTwice(TREE, 'CC_buttonBegin');
  for (let time = 0; time < 3; time++) await player.tapTwice(TREE, 'CC_buttonShake');
  const { shakeCount, duration } = player.find<PanelMoneyTree>(TREE);
  expect([shakeCount, duration]).toEqual([3, 4]);
  await player.opens(HARVEST);
  await player.closes(TREE);
  // Coins that are still in the air do not fall over the harvest.
  expect(player.game.Director.getLayer(2).children).toEqual([]);
  expect(gained()).toEqual([0, 75, 0, 0]);
  await player.tapTwice(HARVEST, 'CC_buttonGet');
  await takeAll(player);

  await player.show(SAVINGS);
  await player.tapTwice(SAVINGS, 'CC_buttonAdGet');
  expect(gained()).toEqual([0, 5_400_075, 0, 0]);
  await takeAll(player);
  await player.show(SHOP);
  await player.tapTwice(SHOP, 'CC_buttonBuy');
  expect(gained()).toEqual([800, 5_400_075, 0, 0]);

  player.game.FileRecord.flush();
  const record = JSON.parse(localStorage.getItem('record_game274') ?? '{}') as Save;
  const again = await comeHome(record);
  await again.show(SAVINGS);
  await again.tap(SAVINGS, 'CC_buttonAdGet');
  expect(bagOf(again)).toEqual(bagOf(player));
  expect([...player.errors, ...again.errors]).toEqual([]);
});

test('the fairy brings a present, and a player who opens it has it once', async () => {
  const player = await comeHome(resident, { hasPopUps: true });
  await player.opens(SIGN);
  await player.wait(1);
  await player.tap(SIGN, 'CC_buttonClose');
  await player.closes(SIGN);
  const { place, fairyMain } = player.find<PanelMain>(HOME);
  const bag = () => (fairyMain?.childStateObj as FairyActionOnlineReward | undefined)?.goldDaizi;
  await player.until(() => bag()?.isLoaded);
  await player.wait(2);
  const { x, y } = place.stagePoint(bag()!.getWorldPosition(place.camera.position.clone()));
  await player.tap({ x, y: y + 8 });
  await player.opens(PRESENT);

  // The first one of a day costs no video.
  expect(player.see(PRESENT, 'CC_imageAdYellowTag').visible).toBe(false);
  const gained = count(player);
  await player.tapTwice(PRESENT, 'CC_buttonAdGet');
  await player.closes(PRESENT);
  expect(gained()).toEqual([0, 500, 0, 0]);
  expect(player.errors).toEqual([]);
});

test('the shop has a picture of everything that one can get', async () => {
  const player = await comeHome();
  await player.show(SHOP);
  await new Promise((done) => CfgLoader.init(done));
  const picture = player.see<Loader>(SHOP, 'CC_loaderIcon');
  const unseen: string[] = [];
  for (const { name, icon } of Object.values(db.get_item_db_map())) {
    picture.src = icon;
    await picture.arriving;
    if (picture.texture.width < 2) unseen.push(name);
  }
  expect([unseen, player.errors]).toEqual([[], []]);
});
