import { expect, test, vi } from 'vitest';
import type { BaseFacade } from '../src/economy/BaseFacade.ts';
import type { PanelDIYOperationMain } from '../src/features/tailor/PanelDIYOperationMain.ts';
import type { mgrAdv } from '../src/host/mgrAdv.ts';
import type { mgrPart } from '../src/people/heroine/mgrPart.ts';
import type { mgrDIY } from '../src/render/paint/mgrDIY.ts';
import type { Loader } from '../src/uikit/Loader.ts';
import { holdBack } from './holdBack.ts';
import { Player } from './Player.ts';
import { learned, resident } from './resident.ts';

const SHOP = 'PanelMakeClothMain';
const WORKSHOP = 'PanelDIYOperationMain';
const GOT = 'PanelPartGotDialog';
/** What opens these patterns. */
const [QIPAO, CAPE] = [4201, 4202];
/** Parts of the wardrobe. */
const [DRESS, HOODIE] = [12001, 12002];
const LESSONS = [1900, 1901, 1902, 1903, 1904];
const tailor = { ...resident, mgrGuide: learned(...LESSONS) };

async function enterShop(save = tailor) {
  const player = await Player.comeHome(save);
  await player.wait(8);
  await player.tap('PanelMain', 'CC_buttonMakeCloth');
  await player.opens(SHOP);
  return player;
}

async function enterWorkshop(player: Player, button = 'CC_buttonHelp') {
  await player.until(() => player.see(SHOP, button).visible);
  await player.wait(1);
  await player.tap(SHOP, button);
  await player.opens(WORKSHOP);
  await player.closes(SHOP);
  await player.wait(1);
}

async function choose(player: Player, list: string, index: number) {
  await player.tap(player.cell(WORKSHOP, list, index));
  await player.wait(0.5);
}

/** Takes the tool by its handle, and draws it across the garment. */
async function paint(player: Player) {
  const handle = player.see(WORKSHOP, 'CC_comOperation').localToGlobal();
  await player.draw([handle, { x: 380, y: 330 }, { x: 380, y: 480 }]);
}

/** All steps, as quickly as a child can tap. */
async function makeSomething(player: Player) {
  await player.tap(WORKSHOP, 'CC_buttonNext');
  await choose(player, 'CC_listColors', 0);
  await paint(player);
  await player.tap(WORKSHOP, 'CC_buttonNext');
  await choose(player, 'CC_listPrints', 0);
  await paint(player);
  await player.tap(WORKSHOP, 'CC_buttonNext');
  await choose(player, 'CC_listHangings', 0);
  await player.tapTwice(WORKSHOP, 'CC_buttonSummit');
}

test('A customer pays once before the player can leave, who keeps for herself what she has cut', async () => {
  const player = await enterShop();
  const { mItem } = player.manager<typeof BaseFacade>('BaseFacade');
  const gold = mItem.getItemAmount(2);
  await enterWorkshop(player);
  // Not the pattern that the customer has in mind.
  const { styleData } = player.find<PanelDIYOperationMain>(WORKSHOP).context.userData ?? {};
  const [index, partId] = styleData?.partId === DRESS ? [1, HOODIE] : [0, DRESS];
  await choose(player, 'CC_listModels', index);
  await makeSomething(player);
  await player.opens('PanelDIYResultShow');
  // She may close the page now.
  const paid = mItem.getItemAmount(2);
  expect(paid).toBeGreaterThan(gold);
  await player.opens(SHOP);
  await player.closes('PanelDIYResultShow');
  expect(player.see(SHOP, 'CC_buttonBack').visible).toBe(false);
  await player.opens('PanelMakeClothReward');
  await player.wait(1);
  await player.tapTwice('PanelMakeClothReward', 'CC_buttonGet');
  expect(player.saved(`mgrMakeClothMain`)).toEqual({ curLevelId: 2 });
  expect(mItem.getItemAmount(2)).toBe(paid);
  await player.opens(GOT);
  await player.wait(1);
  await player.tap(GOT, 'CC_buttonOk');

  await player.opens('PanelMakeClothEnd');
  await player.wait(1);
  await player.tap('PanelMakeClothEnd', 'CC_buttonPut');
  await player.opens('PanelDIYResultShow');
  await player.closes('PanelDIYResultShow');
  const partIds = player.manager<typeof mgrPart>('mgrPart').getLastClothes(true);
  const paintings = player.manager<typeof mgrDIY>('mgrDIY');
  expect(partIds.filter((id) => paintings.isDiy(id))).toEqual([partId]);
  expect(player.errors).toEqual([]);
});

test('What she makes for herself hangs in her wardrobe, and does not go for the next one before she says so', async () => {
  const player = await enterShop();
  const paintings = player.manager<typeof mgrDIY>('mgrDIY');
  const look = () => paintings.getPartTexture(DRESS, 1);
  await enterWorkshop(player, 'CC_buttonMake');
  await makeSomething(player);
  await player.opens('PanelMakeClothEnd');
  expect(player.amountOf(DRESS)).toBe(1);
  const first = look();
  expect(first).toBeDefined();
  await player.tap('PanelMakeClothEnd', 'CC_buttonGoOn');
  await player.opens(SHOP);

  for (const answer of ['CC_buttonNo', 'CC_buttonYes']) {
    await enterWorkshop(player, 'CC_buttonMake');
    await makeSomething(player);
    await player.opens('PanelDiyDialog');
    expect(look()).toBe(first);
    await player.tap('PanelDiyDialog', answer);
    if (answer === 'CC_buttonNo') await player.opens(SHOP);
  }
  await player.opens('PanelMakeClothEnd');
  expect(look()).not.toBe(first);
  expect(player.errors).toEqual([]);
});

test('If the game closes while it asks which design to keep, the shop asks again', async () => {
  const player = await enterShop();
  const paintings = player.manager<typeof mgrDIY>('mgrDIY');
  await enterWorkshop(player, 'CC_buttonMake');
  await makeSomething(player);
  await player.opens('PanelMakeClothEnd');
  await player.tap('PanelMakeClothEnd', 'CC_buttonGoOn');
  await player.opens(SHOP);
  await enterWorkshop(player, 'CC_buttonMake');
  await makeSomething(player);
  await player.opens('PanelDiyDialog');
  const first = paintings.getPartTexture(DRESS, 1);
  const newest = paintings.getPartTexture(DRESS, 1, true)?.image as { data: Uint8Array };

  // From now on the game knows only what the device has kept.
  player.game.Director.disposeAllPanel();
  paintings.loadRecord();
  await player.show(SHOP);
  await player.opens('PanelDiyDialog');
  await player.tap('PanelDiyDialog', 'CC_buttonYes');
  await player.closes('PanelDiyDialog');
  expect(paintings.getPartTexture(DRESS, 1)).not.toBe(first);
  expect(paintings.getPartTexture(DRESS, 1)?.image).toMatchObject(newest);
  // It asks once.
  await player.until(() => player.see(SHOP, 'CC_buttonHelp').visible);
  expect(paintings.undecidedId).toBe(0);
  expect(player.errors).toEqual([]);
});

test('A player who wants no print waits a little, and goes on without', async () => {
  const player = await Player.comeHome(tailor);
  await player.show(WORKSHOP, { roleId: 3, styleId: 1 });
  await player.wait(1);
  await player.tap(WORKSHOP, 'CC_buttonNext');
  await choose(player, 'CC_listColors', 0);
  await paint(player);
  await player.tap(WORKSHOP, 'CC_buttonNext');
  expect(player.see(WORKSHOP, 'CC_buttonNext').visible).toBe(false);
  await player.wait(8);
  await player.tap(WORKSHOP, 'CC_buttonNext');
  expect(player.see(WORKSHOP, 'CC_buttonSummit').visible).toBe(true);
  expect(player.errors).toEqual([]);
});

test('A finger on the cloth paints right there or takes paint off, and one that only lifts the tool does nothing', async () => {
  const player = await Player.comeHome(tailor);
  await player.show(WORKSHOP, { roleId: 3, styleId: 1 });
  await player.wait(1);
  await player.tap(WORKSHOP, 'CC_buttonNext');
  await choose(player, 'CC_listColors', 0);
  // So that dots have clear edges.
  await player.tap(WORKSHOP, 'CC_buttonHard');
  const { paint, stand } = player.find<PanelDIYOperationMain>(WORKSHOP);
  // Where nobody has painted it is white.
  const painted = () => paint.colors.read().filter((part, i) => i % 4 === 1 && part < 250).length;
  const { y: angle } = stand.angles;
  await player.tap(WORKSHOP, 'CC_comOperation');
  expect(painted()).toBe(0);

  await player.draw([{ x: 290, y: 240 }]);
  const dot = painted();
  await player.draw([{ x: 290, y: 440 }]);
  // Two dots, and no streak from one to the other or from where the tool rests.
  expect(dot).toBeGreaterThan(500);
  expect(painted() / dot).toBeGreaterThan(1.4);
  expect(painted() / dot).toBeLessThan(2.6);
  expect(stand.angles.y).toBeCloseTo(angle);

  await player.tap(WORKSHOP, 'CC_buttonWhite');
  await player.draw([{ x: 290, y: 440 }]);
  expect(painted() / dot).toBeLessThan(1.5);
  expect(player.errors).toEqual([]);
});

test('A player who leaves the workshop finds the same customer with the same dream, and what she made is gone', async () => {
  const player = await enterShop();
  await enterWorkshop(player);
  const { roleId, userData } = player.find<PanelDIYOperationMain>(WORKSHOP).context;
  await makeSomething(player);
  await player.tap(WORKSHOP, 'CC_buttonBack');
  await player.opens('PanelDialog');
  await player.tap('PanelDialog', 'CC_buttonYes');
  await player.opens(SHOP);
  await player.wait(6);
  await enterWorkshop(player);
  expect(player.find<PanelDIYOperationMain>(WORKSHOP).context).toMatchObject({ roleId, userData });
  expect(player.errors).toEqual([]);
});

test('New players are led from the first customer to the first spray of colour', async () => {
  const player = await enterShop(resident);
  await enterWorkshop(player);
  await choose(player, 'CC_listModels', 0);
  await player.tap(WORKSHOP, 'CC_buttonNext');
  await choose(player, 'CC_listColors', 0);
  await paint(player);
  const { finishedGuideIds } = player.saved<{ finishedGuideIds: number[] }>('mgrGuide') ?? {};
  expect(finishedGuideIds).toEqual(expect.arrayContaining(LESSONS));
  expect(player.errors).toEqual([]);
});

test('A locked pattern is hers for a video, and one that is free to try is locked again tomorrow', async () => {
  const player = await enterShop();
  const { mItem } = player.manager<typeof BaseFacade>('BaseFacade');
  // Chance always takes the first.
  player.game.Clock.random = () => 0.01;
  await enterWorkshop(player);
  const { shelves } = player.find<PanelDIYOperationMain>(WORKSHOP);
  await choose(player, 'CC_listModels', 2);
  await player.opens('PanelDiyDialog');
  await player.wait(1);
  await player.tap('PanelDiyDialog', 'CC_buttonYes');
  expect([shelves.chosen.model, mItem.getItemAmount(QIPAO)]).toEqual([3, 0]);

  await choose(player, 'CC_listModels', 3);
  await player.opens(GOT);
  expect([shelves.chosen.model, mItem.getItemAmount(CAPE)]).toEqual([4, 1]);
  expect(player.errors).toEqual([]);
});

const isAsked = (player: Player) => player.see(SHOP, 'CC_buttonRefuse').visible;

async function sendAway(player: Player) {
  await player.until(() => isAsked(player));
  await player.wait(1);
  await player.tap(SHOP, 'CC_buttonRefuse');
  await player.opens('PanelDiyDialog');
  await player.tap('PanelDiyDialog', 'CC_buttonYes');
  await player.until(() => !isAsked(player));
}

/** The customer leaves, and the next one asks. */
async function refuse(player: Player) {
  await sendAway(player);
  await player.until(() => isAsked(player));
}

test('Whoever has no video for a special customer waits for one who needs none', async () => {
  const player = await enterShop();
  const { Clock } = player.game;
  const costsVideo = () => player.see(SHOP, 'CC_loaderAdvIcon').visible;
  // Luck brings a special one, and then it does not.
  Clock.random = () => 0.01;
  await refuse(player);
  expect(costsVideo()).toBe(true);
  Clock.random = () => 0.9;
  await refuse(player);
  expect(costsVideo()).toBe(false);
  expect(player.errors).toEqual([]);
});

/** The first customer is nobody special. */
async function awaitSpecialCustomer(player: Player) {
  const offers = player.manager<typeof mgrAdv>('mgrAdv');
  vi.spyOn(offers, 'checkActive').mockImplementation((name) => /special/.test(name));
  await refuse(player);
  await player.until(() => player.see(SHOP, 'CC_loaderAdvIcon').visible);
  await player.wait(1);
}

test('A video for a special customer pays for a workshop that opens, however often it takes', async () => {
  const notice = 'PanelNetworkConnectTip';
  const player = await enterShop();
  const watch = vi.spyOn(player.manager<typeof mgrAdv>('mgrAdv'), 'watch');
  await awaitSpecialCustomer(player);

  const mend = player.cutLine();
  await player.tap(SHOP, 'CC_buttonHelp');
  await player.opens(notice);
  await player.tap(notice, 'cc_buttonYes');
  await player.closes(notice);
  mend();
  await player.tap(SHOP, 'CC_buttonHelp');
  await player.opens(WORKSHOP);
  expect(watch).toHaveBeenCalledOnce();
});

test('A video for a special customer who has gone makes the next one free, once', async () => {
  const player = await enterShop();
  await awaitSpecialCustomer(player);
  const answer = holdBack(player, '/c/openAdv');
  await player.tap(SHOP, 'CC_buttonHelp');
  await player.wait(11);
  await sendAway(player);
  expect(answer()).toBe(1);
  const kept = () => player.saved<Record<string, number>>('KEY_ADV_KEPT');
  await player.until(kept);
  const tag = player.see<Loader>(SHOP, 'CC_loaderAdvIcon');
  await player.until(() => tag.src === 'ui://base/icon_adv_free');
  await player.wait(1);
  await player.tapTwice(SHOP, 'CC_buttonHelp');
  await player.opens(WORKSHOP);
  await player.until(() => kept()?.make_cloth_special_customer === 0);
  expect(answer()).toBe(0);
});
