import { expect, test } from 'vitest';
import type { mgrAdv } from '../src/host/mgrAdv.ts';
import type { mgrPlant } from '../src/features/garden/mgrPlant.ts';
import type { PanelFairyGotDialog } from '../src/features/garden/PanelFairyGotDialog.ts';
import type { PanelFlowerIllu } from '../src/features/garden/PanelFlowerIllu.ts';
import type { PanelFlowerLevelUp } from '../src/features/garden/PanelFlowerLevelUp.ts';
import type { PanelGardenPartExtract } from '../src/features/garden/PanelGardenPartExtract.ts';
import type { PanelSeedDialog } from '../src/features/garden/PanelSeedDialog.ts';
import type { mgrTip } from '../src/ui/tips/mgrTip.ts';
import { panelNamed } from '../src/ui/Panels.ts';
import type { PanelWarpWithAnim } from '../src/ui/curtain/PanelWarpWithAnim.ts';
import type { Label } from '../src/uikit/Label.ts';
import { Player } from './Player.ts';
import { bag, resident } from './resident.ts';

const [DIAMOND, GOLD, TICKET] = [1, 2, 4];
const [DAISY, TULIP, ROSE, SUNFLOWER, LAVENDER] = [301, 302, 303, 304, 309];
/** What a daisy may bring; the first six are a suit. */
const DAISY_PARTS = [11021, 11022, 11023, 11024, 11025, 11026, 11301, 11164];

/** Somewhere no pop-up comes, with these things in her bag. */
async function play(things: Record<number, number>, garden = {}) {
  const none = { [DIAMOND]: 0, [GOLD]: 0, [TICKET]: 0, [DAISY]: 0, [TULIP]: 0 };
  const player = await Player.comeHome({
    ...resident,
    mgrPlant: garden,
    items_data: bag({ ...none, ...things }),
  });
  await player.wait(1);
  player.game.Director.openPanelWithClearLayer('PanelSetting');
  await player.closes('PanelMain');

  const offered: string[] = [];
  player.manager<typeof mgrAdv>('mgrAdv').checkActive = (advName) => offered.includes(advName);
  const sown: unknown[] = [];
  return {
    player,
    offered,
    sown,
    has: (id: number) => player.amountOf(id),
    /** Looks at all that she has got. */
    thank: async () => {
      await player.opens('PanelPartGotDialog');
      while (player.manager<typeof mgrTip>('mgrTip').isShowingGotItem()) {
        await player.tap('PanelPartGotDialog', 'CC_buttonOk');
        await player.wait(1);
      }
    },
    show: async <Panel>(name: string, context = {}) => {
      await player.show(panelNamed(name), {
        fSow: (seedId: number) => sown.push(seedId),
        ...context,
      });
      return player.find<Panel>(name);
    },
  };
}

test('A seed comes from her bag, for gold or for a video, and once however fast she taps', async () => {
  const { player, offered, sown, has, show } = await play({ [GOLD]: 800, [DAISY]: 1 });
  player.manager<typeof mgrPlant>('mgrPlant').getAdSeedIds = () => [DAISY, SUNFLOWER];
  offered.push('free_seed');
  for (const seedId of [DAISY, ROSE, SUNFLOWER]) {
    const dialog = await show<PanelSeedDialog>('PanelSeedDialog');
    for (let i = 0; i < 2; i++) dialog['choose'](seedId);
    await player.closes('PanelSeedDialog');
  }
  expect(sown).toEqual([DAISY, ROSE, SUNFLOWER]);
  expect([DAISY, ROSE, SUNFLOWER, GOLD].map(has)).toEqual([1, 1, 1, 380]);

  const dialog = await show<PanelSeedDialog>('PanelSeedDialog');
  dialog['choose'](LAVENDER);
  expect([dialog.isClosing, has(LAVENDER), has(GOLD)]).toEqual([false, 0, 380]);
  expect(player.errors).toEqual([]);
});

test('What the wheel brings is hers when she has paid, whether she waits for it or not', async () => {
  const { player, has, thank, show } = await play({ [DIAMOND]: 799, [TICKET]: 1 });
  // With such luck it stops at five seeds, all of them daisies.
  player.game.Clock.random = () => 0;
  const dialog = await show<PanelSeedDialog>('PanelSeedDialog', { fFailed() {} });
  for (let i = 0; i < 2; i++) dialog.on_click_buttonExtract();
  expect([TICKET, DIAMOND, DAISY].map(has)).toEqual([0, 799, 5]);
  await player.opens('PanelPartGotDialog');
  expect(player.see<Label>('PanelPartGotDialog', 'CC_labelAmount').text).toBe('x5');
  await thank();

  await player.tap('PanelSeedDialog', 'CC_buttonExtract');
  await player.tap('PanelSeedDialog', 'CC_buttonClose');
  await player.closes('PanelSeedDialog');
  await player.opens('PanelPartGotDialog');
  expect([DIAMOND, DAISY].map(has)).toEqual([399, 10]);

  const again = await show<PanelSeedDialog>('PanelSeedDialog');
  again.on_click_buttonExtract();
  expect([DIAMOND, DAISY].map(has)).toEqual([399, 10]);
  expect(player.errors).toEqual([]);
});

test('A flower brings a part at once; the last one of a suit opens its chest', async () => {
  const suit = DAISY_PARTS.slice(0, 6);
  const owned = Object.fromEntries(suit.slice(1).map((id) => [id, 1]));
  const { player, sown, has, thank, show } = await play({ ...owned, [GOLD]: 1000 });
  player.game.Clock.random = () => 0;
  const harvest = { fairyId: 1, seedId: DAISY };
  const roulette = await show<PanelGardenPartExtract>('PanelGardenPartExtract', harvest);
  expect(has(suit[0])).toBe(1);
  // She shall not see it before the light has stopped.
  expect(roulette.labelProgress.text).toBe('5/6');
  await thank();
  await player.tap('PanelGardenPartExtract', 'CC_buttonReward');
  expect(roulette.labelProgress.text).toBe('6/6');
  const diamonds = has(DIAMOND);
  roulette.on_click_buttonReward();
  expect([diamonds > 0, has(DIAMOND)]).toEqual([true, diamonds]);

  await thank();
  const gold = has(GOLD);
  for (let i = 0; i < 2; i++) roulette.on_click_buttonCoin();
  expect([sown, has(DAISY), gold - has(GOLD)]).toEqual([[DAISY], 1, 120]);
  await player.closes('PanelGardenPartExtract');

  // The next one is a hat, and she leaves before the light reaches it.
  player.game.Clock.random = () => 0.8;
  const other = await show<PanelGardenPartExtract>('PanelGardenPartExtract', harvest);
  other.close();
  await player.opens('PanelPartGotDialog');
  expect(has(DAISY_PARTS[6])).toBe(1);
  expect(player.errors).toEqual([]);
});

test('The fairy of a flower raises it by one level for each price, and it can be sown again', async () => {
  const { player, offered, sown, has, show } = await play({ [GOLD]: 1000, [DAISY]: 1 });
  const level = () => player.manager<typeof mgrPlant>('mgrPlant').getSeedLevel(DAISY);
  const birth = await show<PanelFairyGotDialog>('PanelFairyGotDialog', { fairyId: 1 });
  birth.on_click_buttonBuy();
  expect(level()).toBe(1);
  await player.until(() => birth['bFadeInFinised']);
  for (let i = 0; i < 2; i++) birth.on_click_buttonBuy();
  expect([level(), has(GOLD)]).toEqual([2, 520]);
  await player.opens('PanelFlowerLevelUp');
  expect(player.see<Label>('PanelFlowerLevelUp', 'CC_labelLevelRight').text).toBe('等级2');
  await player.tap('PanelFlowerLevelUp', 'CC_buttonPlant');
  await player.closes('PanelFlowerLevelUp');
  expect(sown).toEqual([DAISY]);

  // The next one comes behind a curtain, as after a harvest.
  offered.push('upgrade_seed');
  const fSow = () => sown.push(DAISY);
  const curtain = player.manager<typeof PanelWarpWithAnim>('PanelWarpWithAnim');
  curtain.open('PanelFairyGotDialog', { fairyId: 1, fSow });
  await player.opens('PanelFairyGotDialog');
  const next = player.find<PanelFairyGotDialog>('PanelFairyGotDialog');
  await player.until(() => next['bFadeInFinised']);
  await player.tap('PanelFairyGotDialog', 'CC_buttonAd');
  await player.opens('PanelFlowerLevelUp');
  expect([level(), has(GOLD)]).toEqual([3, 520]);
  const result = player.find<PanelFlowerLevelUp>('PanelFlowerLevelUp');
  for (let i = 0; i < 2; i++) result.on_click_buttonPlant();
  expect(sown).toEqual([DAISY, DAISY]);
  expect(player.errors).toEqual([]);
});

test('The flower book knows what she has harvested, and how to go on', async () => {
  const garden = { unlockedSeedFlowers: [DAISY, TULIP], seedLevels: { [TULIP]: 5 } };
  const { player, show } = await play({}, garden);
  const tips: string[] = [];
  player.manager<typeof mgrTip>('mgrTip').showMsgTip = (text) => void tips.push(text);
  const { listFlower } = await show<PanelFlowerIllu>('PanelFlowerIllu');
  for (const index of [0, 1, 2]) await player.tap(listFlower.cellAt(index)!);
  expect(tips).toEqual([
    '收花时遇见精灵王就可以升级花朵了喔！',
    '已经提升到最高等级了喔！',
    '还未收获该花朵喔，快去种花吧！',
  ]);
});

test('A tap costs what the button has shown, though there are no videos any more', async () => {
  const { player, offered, has, show } = await play({ [DIAMOND]: 1000 });
  offered.push('ad_seed_turn');
  await show('PanelSeedDialog', { fFailed() {} });
  offered.length = 0;
  await player.tap('PanelSeedDialog', 'CC_buttonExtract');
  await player.wait(5);
  expect(has(DIAMOND)).toBe(1000);
});
