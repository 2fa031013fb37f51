import { expect, test, vi } from 'vitest';
import type { mgrRole } from '../src/people/heroine/mgrRole.ts';
import type { PanelMain } from '../src/features/home/PanelMain.ts';
import type { PanelWarpWithAnim } from '../src/ui/curtain/PanelWarpWithAnim.ts';
import type { mgrAlertRouter } from '../src/ui/news/mgrAlertRouter.ts';
import { Player } from './Player.ts';
import { resident } from './resident.ts';

const HOME = 'PanelMain';
const STAR = 2;
const SEA = 3;
/** The moment for screens that open by themselves. */
const AT_HOME = 1;
const withStar = {
  ...resident,
  mgrRole: { natalRoleId: STAR, unlockedRoleIds: [STAR, SEA] },
};

const homeOf = (player: Player) => player.find<PanelMain>(HOME);
const heroineOf = (player: Player) => player.manager<typeof mgrRole>('mgrRole').getNatalRoleId();

/** A heroine who has come is good news. */
async function tellNobody(player: Player) {
  await player.opens('PanelRoleShareDialog');
  await player.tap('PanelRoleShareDialog', 'CC_buttonClose');
  await player.closes('PanelRoleShareDialog');
}

/** The player has a heroine, and has just chosen another one. */
async function choose(player: Player, newRoleId: number) {
  // One curtain after the other.
  await player.until(() => !player.game.Director.getLayer(5).panels.length);
  const Warp = player.game.Director.getPanelClass('PanelWarpWithAnim') as typeof PanelWarpWithAnim;
  Warp.warp(HOME, { bRoleSwitch: true, newRoleId });
  await player.closes('PanelWarpWithAnim');
}

test('a new player chooses a heroine, calls her, and is at home with her', async () => {
  const player = await Player.open(undefined);
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.opens('PanelRoleSelect');
  await player.wait(3);
  await player.tap(player.see('PanelRoleSelect', 'CC_compCardContainer').children[0]);
  await player.tap('PanelRoleSelect', 'CC_buttonOk');
  await player.opens(HOME);
  expect(heroineOf(player)).toBe(0);

  // The button hears her as soon as it is there.
  await player.until(() => player.see(HOME, 'CC_buttonCallRole').visible);
  await player.tap(HOME, 'CC_buttonCallRole');
  await player.until(() => heroineOf(player));
  await player.until(() => !homeOf(player).roleSwitch);
  await player.wait(3);
  await player.tap(HOME, 'CC_buttonInteraction');
  await player.wait(2);
  expect(player.errors).toEqual([]);
});

test.each([
  { moment: 'while the old one says goodbye', seconds: 1 },
  { moment: 'when the new one has appeared', seconds: 8 },
])('who knows the story skips it with a tap $moment', async ({ seconds }) => {
  const player = await Player.comeHome({ ...withStar, Story: ['RoleSwitch'] });
  await choose(player, SEA);
  const home = homeOf(player);
  await player.wait(seconds);
  await player.tap({ x: 288, y: 300 });
  await tellNobody(player);
  expect([home.roleSwitch, home.place.model.visible]).toEqual([undefined, true]);
  expect([home.heroine?.roleId, heroineOf(player)]).toEqual([SEA, SEA]);
  await player.tap(HOME, 'CC_buttonFreeWear');
  await player.opens('PanelChangeCloth');
  expect(player.errors).toEqual([]);
});

test('a player who tells her friends takes the gold for it before another screen opens by itself', async () => {
  const player = await Player.comeHome({ ...withStar, Story: ['RoleSwitch'] });
  await choose(player, SEA);
  await player.wait(1);
  await player.tap({ x: 288, y: 300 });
  await player.opens('PanelRoleShareDialog');
  const popUps = vi.spyOn(player.manager<typeof mgrAlertRouter>('mgrAlertRouter'), 'tryAlertView');
  await player.tap('PanelRoleShareDialog', 'CC_buttonShare');
  await player.opens('PanelPartGotDialog');
  await player.wait(1);
  expect(popUps).not.toHaveBeenCalledWith(AT_HOME);
  await player.tap('PanelPartGotDialog', 'CC_buttonOk');
  await player.wait(1);
  expect(popUps).toHaveBeenCalledWith(AT_HOME);
});

test('a player who taps without pause calls her once, and one who leaves while places change finds home whole', async () => {
  const player = await Player.comeHome(withStar);
  await choose(player, SEA);
  const home = homeOf(player);
  const chosen = vi.spyOn(player.manager<typeof mgrRole>('mgrRole'), 'setNatalRoleId');
  await player.until(() => {
    home.on_click_buttonCallRole();
    return chosen.mock.calls.length;
  });
  for (let i = 0; i < 20; i++) {
    home.on_click_buttonCallRole();
    await player.wait(0.1);
  }
  expect(chosen.mock.calls).toEqual([[SEA]]);

  await player.until(() => home.place.model.visible);
  await player.wait(0.5);
  await choose(player, STAR);
  expect(homeOf(player)).not.toBe(home);
  player.game.Director.openPanelWithClearLayer(HOME);
  await player.until(() => homeOf(player).isLoaded && !homeOf(player).roleSwitch);
  await player.wait(1);
  const { place, heroine } = homeOf(player);
  expect([place.model.visible, heroine?.roleId, heroineOf(player)]).toEqual([true, SEA, SEA]);
  expect(player.errors).toEqual([]);
});

test('she comes home even if nothing of the story has arrived', async () => {
  const player = await Player.open(withStar);
  player.lose(/huanren|map07|wand_|noise|sounds/);
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.opens(HOME);
  await choose(player, SEA);
  await player.until(() => player.see(HOME, 'CC_buttonCallRole').visible);
  await player.wait(1);
  expect(homeOf(player).place.model.visible).toBe(true);
  await player.tap(HOME, 'CC_buttonCallRole');
  await tellNobody(player);
  await player.tap(HOME, 'CC_buttonInteraction');
  expect(homeOf(player).heroine?.roleId).toBe(SEA);
});
