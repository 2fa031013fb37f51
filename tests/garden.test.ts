import { expect, test } from 'vitest';
import seeds from '../content/tables/seed_db.json';
import type { BaseFacade } from '../src/economy/BaseFacade.ts';
import type { mgrPlant } from '../src/features/garden/mgrPlant.ts';
import type { PanelFairyGotDialog } from '../src/features/garden/PanelFairyGotDialog.ts';
import type { PanelGarden } from '../src/features/garden/PanelGarden.ts';
import type { PanelUnlockSoilDialog } from '../src/features/garden/PanelUnlockSoilDialog.ts';
import { MONDAY } from './economy.ts';
import type { mgrGuide as guide } from '../src/ui/lessons/mgrGuide.ts';
import type { Circumstances } from './GamePage.ts';
import { Player } from './Player.ts';
import { resident } from './resident.ts';

const GARDEN = 'PanelGarden';
const DAISY = 301;
const known = {
  ...resident,
  mgrGuide: { finishedGuideIds: [200, 300, 400, 500, 501, 504, 600] },
};
const inFlower = { state: 4, seedId: DAISY, plantId: 3014, startTime: MONDAY, duration: 0 };

const gardenOf = (player: Player) => player.find<PanelGarden>(GARDEN);
const plantsOf = (player: Player) => player.manager<typeof mgrPlant>('mgrPlant');
const stateOf = (player: Player, soilId: number) =>
  plantsOf(player).getPlantStateBySoilId(soilId)?.state;

/** How many of the clothes in her bag a daisy has brought. */
const partsOf = (player: Player) =>
  seeds[0].dropPartIds.reduce((sum, id) => sum + player.amountOf(id), 0);

const seedOf = (player: Player, place = 0) => player.cell('PanelSeedDialog', 'CC_listSeed', place);

/** A tap on the bubble of a plot. */
async function tapPlot(player: Player, soilId: number) {
  const { place, allSoils } = gardenOf(player);
  const { x, y } = place.stagePoint(allSoils[soilId - 1].middle);
  await player.tap({ x, y });
}

/** Pixels between the two bubbles that a thumb could confuse most easily. */
function narrowestGap(player: Player) {
  const { place, allSoils } = gardenOf(player);
  const points = allSoils.map(({ middle }) => place.stagePoint(middle));
  const gaps = points.flatMap(({ x, y }, i) =>
    points.slice(i + 1).map((other) => Math.hypot(x - other.x, y - other.y)),
  );
  return Math.min(...gaps);
}

async function enterGarden(mgrPlant: object, circumstances?: Circumstances) {
  const player = await Player.comeHome({ ...known, mgrPlant }, circumstances);
  await player.tap('PanelMain', 'CC_buttonGarden');
  await player.opens(GARDEN);
  await player.until(() => gardenOf(player).entrance);
  await player.until(() => !gardenOf(player).entrance);
  await player.wait(1.5);
  return player;
}

test('from home into the garden: what she harvests and sows is so at once, whenever she leaves', async () => {
  const player = await enterGarden({ plantState: { 8: inFlower } });
  expect(narrowestGap(player)).toBeGreaterThan(72);
  // Luck offers no videos today, and brings clothes, not the flower's fairy.
  player.offerVideos();
  player.game.Clock.random = () => 0.9;
  expect(partsOf(player)).toBe(0);
  // The fairy is on her way when the player opens a book, and must not cover it with a prize.
  await tapPlot(player, 8);
  await player.tap(GARDEN, 'CC_buttonFlowerIllu');
  await player.opens('PanelFlowerIllu');
  await player.wait(4);
  expect([stateOf(player, 8), partsOf(player)]).toEqual([4, 0]);
  await player.tap('PanelFlowerIllu', 'CC_buttonClose');
  await player.closes('PanelFlowerIllu');

  await tapPlot(player, 8);
  await player.until(() => stateOf(player, 8) === 0);
  // She may close the page long before the light stops.
  expect(partsOf(player)).toBe(1);
  await player.opens('PanelPartGotDialog');
  await player.tap('PanelPartGotDialog', 'CC_buttonOk');
  await player.closes('PanelPartGotDialog');
  await player.tap('PanelGardenPartExtract', 'CC_buttonBack');
  await player.closes('PanelGardenPartExtract');
  expect(partsOf(player)).toBe(1);

  await tapPlot(player, 1);
  await player.opens('PanelSeedDialog');
  await player.tap(seedOf(player));
  expect(stateOf(player, 1)).toBe(1);
  await player.tap(GARDEN, 'CC_buttonBack');
  await player.opens('PanelMain');
  expect(stateOf(player, 1)).toBe(1);
  expect(player.errors).toEqual([]);
});

test('a flower whose fairy asks stands until she has an answer, and brings one thing for it', async () => {
  const player = await enterGarden({ plantState: { 8: inFlower } }, { videoSeconds: 20 });
  player.offerVideos('upgrade_seed');
  player.game.Clock.random = () => 0.01;
  await tapPlot(player, 8);
  await player.opens('PanelFairyGotDialog');
  const fairy = player.find<PanelFairyGotDialog>('PanelFairyGotDialog');
  await player.until(() => fairy['bFadeInFinised']);
  expect([stateOf(player, 8), partsOf(player)]).toEqual([4, 0]);

  // Her video is so long in coming that she goes without it.
  fairy.on_click_buttonAd();
  fairy.on_click_buttonBack();
  expect([stateOf(player, 8), partsOf(player)]).toEqual([4, 0]);
  await player.wait(11);
  for (let tap = 0; tap < 2; tap++) fairy.on_click_buttonBack();
  await player.opens('PanelGardenPartExtract');
  expect([stateOf(player, 8), partsOf(player)]).toEqual([0, 1]);

  // It comes at last, when another flower stands there.
  plantsOf(player).sow(DAISY, 8);
  plantsOf(player).oneKeyHarvest(8);
  await player.opens('PanelFlowerLevelUp');
  expect([stateOf(player, 8), plantsOf(player).getSeedLevel(DAISY)]).toEqual([4, 2]);
  expect(player.errors).toEqual([]);
});

test('a flower whose fairy does not arrive can be tapped again', async () => {
  const notice = 'PanelNetworkConnectTip';
  const player = await enterGarden({ plantState: { 8: inFlower } });
  player.game.Clock.random = () => 0.01;
  const mend = player.cutLine();
  await tapPlot(player, 8);
  await player.opens(notice);
  await player.tap(notice, 'cc_buttonYes');
  await player.closes('PanelWarpWithAnim');
  await player.wait(1);
  mend();
  await tapPlot(player, 8);
  await player.opens('PanelFairyGotDialog');
});

test('a new player learns to sow, harvest and sow again, and is led home', async () => {
  const mgrGuide = { finishedGuideIds: [200, 300, 400] };
  const player = await Player.open({ ...known, mgrGuide });
  const step = () => player.manager<typeof guide>('mgrGuide').curExecutingGuideId;
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.opens('PanelMain');
  await player.tap('PanelMain', 'CC_buttonGarden');
  await player.opens(GARDEN);
  await player.until(() => step() === 501);
  await player.wait(2);
  await tapPlot(player, 8);
  await player.opens('PanelSeedDialog');
  await player.wait(1);
  await player.tap(seedOf(player));
  await player.until(() => step() === 504);
  await player.wait(3);
  // Whatever it brings, she can wear something new.
  expect(partsOf(player)).toBe(0);
  await tapPlot(player, 8);
  await player.opens('PanelPartGotDialog');
  expect(partsOf(player)).toBe(1);
  await player.tap('PanelPartGotDialog', 'CC_buttonOk');
  await player.until(() => step() === 507);
  await player.tap('PanelGardenPartExtract', 'CC_buttonPlant');
  await player.until(() => step() === 506);
  await player.wait(2);
  await tapPlot(player, 1);
  await player.opens('PanelSeedDialog');
  await player.wait(1);
  await player.tap(seedOf(player, 1));
  await player.until(() => step() === 508);
  expect([1, 8].map((soilId) => stateOf(player, soilId))).toEqual([4, 4]);
  await player.tap(GARDEN, 'CC_buttonBack');
  await player.opens('PanelMain');
  expect(player.errors).toEqual([]);
});

test('a plot is paid once, however fast she taps, and is hers before the fairy has come', async () => {
  const player = await enterGarden({});
  const gold = () => player.manager<typeof BaseFacade>('BaseFacade').mItem.getItemAmount(2);
  const before = Number(gold());
  const soil = gardenOf(player).allSoils[6];
  await player.show('PanelUnlockSoilDialog', {
    soildId: 7,
    unlockSuc: () => soil.unlock(),
    fFailed: () => {},
  });
  await player.wait(1);
  const dialog = player.game.Director.findPanelByName('PanelUnlockSoilDialog');
  for (let tap = 0; tap < 3; tap++)
    (dialog as unknown as PanelUnlockSoilDialog).on_click_buttonSure();
  expect([plantsOf(player).isSoilUnlocked(7), gold()]).toEqual([true, before - 600]);
  await player.closes('PanelUnlockSoilDialog');

  // The lesson of the lake still waits for her there, and keeps her from nothing here.
  player.manager<typeof guide>('mgrGuide').startGuide(700);
  await tapPlot(player, 2);
  await player.opens('PanelAdUnlockSoilDialog');
  await player.wait(1);
  await player.tap('PanelAdUnlockSoilDialog', 'CC_buttonClose');
  await player.closes('PanelAdUnlockSoilDialog');
  expect(plantsOf(player).isSoilUnlocked(2)).toBe(false);
  expect(player.errors).toEqual([]);
});

test('videos open a plot and bring its flower at once', async () => {
  const player = await enterGarden({});
  await tapPlot(player, 2);
  await player.opens('PanelAdUnlockSoilDialog');
  await player.wait(1);
  await player.tap('PanelAdUnlockSoilDialog', 'CC_buttonAd');
  expect(plantsOf(player).isSoilUnlocked(2)).toBe(true);
  await player.closes('PanelAdUnlockSoilDialog');
  // The fairy comes by to see it.
  await player.wait(3);

  player.offerVideos('one_key_harvest');
  player.game.Clock.random = () => 0.5;
  await tapPlot(player, 2);
  await player.opens('PanelSeedDialog');
  await player.tap(seedOf(player));
  expect(stateOf(player, 2)).toBe(5);
  // On a busy machine its three seconds could be over before the fairy has come by, and its bubble with her.
  Object.assign(plantsOf(player).getPlantStateBySoilId(2) ?? {}, { duration: 1e6 });
  // The old bubble goes, and the next one grows.
  await player.wait(1);
  const { place, allSoils } = gardenOf(player);
  const ray = () => place.aim(place.stagePoint(allSoils[1].middle));
  await player.until(() => allSoils[1].checkOperate(ray()) !== undefined);
  await tapPlot(player, 2);
  await player.opens('PanelGardenPartExtract');
  expect([stateOf(player, 2), partsOf(player)]).toEqual([0, 1]);
  expect(player.errors).toEqual([]);
});
