import { expect, test, vi } from 'vitest';
import type { mgrGameResVersion } from '../src/core/mgrGameResVersion.ts';
import type { PanelMain } from '../src/hub/PanelMain.ts';
import type { mgrTip } from '../src/ui/mgrTip.ts';
import type { Label } from '../src/uikit/Label.ts';
import { Player } from './Player.ts';

const HOME = 'PanelMain';

async function comeHome(resolution?: number) {
  const save = { mgrRole: { natalRoleId: 2, unlockedRoleIds: [2] } };
  const player = await Player.open(save, { resolution });
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.opens(HOME);
  await player.wait(2);
  return { player, home: player.game.Director.findPanelByName(HOME) as unknown as PanelMain };
}

test('At home drawers and games come and go, and whoever taps without pause finds all in its place', async () => {
  const { player, home } = await comeHome(1);
  const facing = () => Math.cos(home.heroine.rotation.y);
  await player.drag({ x: 100, y: 0 }, { x: 400, y: 620 });
  expect(facing()).toBeLessThan(0.9);
  await player.wait(4);
  expect(facing()).toBeCloseTo(1);

  const { x } = home.buttonGames;
  await player.photo('home');
  await player.tap(HOME, 'CC_buttonGames');
  await player.tap(HOME, 'CC_buttonSetting');
  await player.opens('PanelSetting');
  await player.tap('PanelSetting', 'CC_buttonClose');
  await player.closes('PanelSetting');
  await player.photo('home-drawer');
  await player.tap(HOME, 'CC_buttonWelfare');
  await player.tap(HOME, 'CC_buttonArrowWelfare');

  for (let i = 0; i < 3; i++) {
    home.on_click_buttonInteraction();
    home.on_click_buttonInteractionBack();
  }
  home.on_click_buttonInteraction();
  await player.wait(1);
  await player.photo('home-games');
  await player.tap(HOME, 'CC_buttonInteractionBack');
  await player.wait(1);
  expect(home.buttonGames.x).toBeCloseTo(x);
  expect(player.see<Label>(HOME, 'CC_labelTaskName').text).toMatch(/0\/1/);
  expect(player.errors).toEqual([]);
});

test('What belongs to a later version says so, and ways that begin at home end with it', async () => {
  const { player, home } = await comeHome();
  const { router2Fun } = home.constructor as typeof PanelMain;
  const tip = vi.spyOn(player.manager<typeof mgrTip>('mgrTip'), 'showMsgTip');
  const versions = player.manager<typeof mgrGameResVersion>('mgrGameResVersion');
  vi.spyOn(versions, 'isGameResOpened').mockReturnValue(false);
  for (const way of [18, 19, 20, 21, 22, 23]) router2Fun[way]?.();
  expect(tip.mock.calls).toEqual(Array(6).fill(['功能暂未开放，敬请期待。。']));

  router2Fun[3]?.();
  await player.opens('PanelChangeCloth');
  await player.closes(HOME);
  for (const way of [12, 17]) router2Fun[way]?.();
  expect(tip).toHaveBeenCalledTimes(6);
  expect(player.errors).toEqual([]);
});
