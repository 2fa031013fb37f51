import { expect, test } from 'vitest';
import type { mgrRole } from '../src/garden/mgrRole.ts';
import type { PanelMain } from '../src/hub/PanelMain.ts';
import type { PanelWarpWithAnim } from '../src/ui/PanelWarpWithAnim.ts';
import { Player } from './Player.ts';

const HOME = 'PanelMain';
const STAR = 2;
const SEA = 3;
const withStar = { mgrRole: { natalRoleId: STAR, unlockedRoleIds: [STAR, SEA] } };

const homeOf = ({ game }: Player) => game.Director.findPanelByName(HOME) as unknown as PanelMain;
const heroineOf = (player: Player) => player.manager<typeof mgrRole>('mgrRole').getNatalRoleId();

/** The player has a heroine, and has just chosen another one. */
async function choose(player: Player, newRoleId: number) {
  const Warp = player.game.Director.getPanelClass('PanelWarpWithAnim') as typeof PanelWarpWithAnim;
  Warp.warp(HOME, { bRoleSwitch: true, newRoleId });
  await player.closes('PanelWarpWithAnim');
}

test('a new player chooses a heroine, calls her, and is at home with her', async () => {
  const player = await Player.open(undefined, { resolution: 1 });
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.opens('PanelRoleSelect');
  await player.wait(3);
  await player.tap(player.see('PanelRoleSelect', 'CC_compCardContainer').children[0]);
  await player.tap('PanelRoleSelect', 'CC_buttonOk');
  await player.opens(HOME);
  await player.photo('summon-first');
  expect(heroineOf(player)).toBe(0);

  await player.until(() => player.see(HOME, 'CC_buttonCallRole').visible);
  await player.wait(1);
  await player.photo('summon-call');
  await player.tap(HOME, 'CC_buttonCallRole');
  expect(heroineOf(player)).toBeGreaterThan(0);
  await player.until(() => !homeOf(player).roleSwitch);
  await player.wait(3);
  await player.photo('summon-home');
  await player.tap(HOME, 'CC_buttonInteraction');
  await player.wait(2);
  await player.photo('summon-games');
  expect(player.errors).toEqual([]);
});
