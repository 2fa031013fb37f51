import { expect, test, vi } from 'vitest';
import type { mgrGameResVersion } from '../src/core/mgrGameResVersion.ts';
import type { PanelMain } from '../src/features/home/PanelMain.ts';
import type { mgrTip } from '../src/ui/tips/mgrTip.ts';
import type { Label } from '../src/uikit/Label.ts';
import { middleOf } from './places.ts';
import { Player } from './Player.ts';
import { resident } from './resident.ts';

const HOME = 'PanelMain';
const GAME = 'PanelInteractionPractice';
/** Seconds until she has come in, and all that one can tap. */
const SETTLED = 8;

const UNSEEN = ['clock', 'timers', 'tweens', 'updates', 'animators', 'lateUpdates'] as const;

const homeOf = (player: Player) => player.find<PanelMain>(HOME);

async function comeHome() {
  const player = await Player.comeHome();
  await player.wait(SETTLED);
  return { player, home: homeOf(player) };
}

test('At home drawers and games come and go, and a player who taps without pause finds all in its place', async () => {
  const { player, home } = await comeHome();
  const { heroine } = home;
  await player.drag({ x: 90, y: 0 }, { x: 200, y: 620 });
  expect(heroine?.angles.y).toBeCloseTo(90);
  await player.wait(4);
  expect(heroine?.angles.y).toBeCloseTo(0);

  const { x } = home.buttonGames;
  await player.tap(HOME, 'CC_buttonGames');
  await player.tap(HOME, 'CC_buttonSetting');
  await player.opens('PanelSetting');
  await player.tap('PanelSetting', 'CC_buttonClose');
  await player.closes('PanelSetting');
  await player.tap(HOME, 'CC_buttonWelfare');
  await player.tap(HOME, 'CC_buttonArrowWelfare');

  for (let i = 0; i < 3; i++) {
    home.on_click_buttonInteraction();
    home.on_click_buttonInteractionBack();
  }
  home.on_click_buttonInteraction();
  // It is on its way out, and a quick finger has still met it.
  home.on_click_buttonGames();
  await player.wait(1);
  expect(home.hasOpenDrawer).toBe(false);
  await player.tap(HOME, 'CC_buttonInteractionBack');
  await player.wait(1);
  expect(home.buttonGames.x).toBeCloseTo(x);
  expect(player.see<Label>(HOME, 'CC_labelTaskName').text).toMatch(/0\/1/);
  expect(player.errors).toEqual([]);
});

/** Taps twice, as a hasty finger does, and nothing may have opened the second time. */
async function tapHastily(player: Player, panel: string, button: string) {
  await player.wait(1);
  const place = middleOf(player.see(panel, button));
  await player.tap(place);
  await player.wait(0.1);
  await player.tap(place);
  await player.wait(1);
  expect([player.find<PanelMain>(HOME).isFocus, player.errors]).toEqual([true, []]);
}

test.each(['CC_buttonWelfare', 'CC_buttonGames', 'CC_buttonInteractionBack'])(
  'A second tap on %s opens nothing that has come into its place',
  async (button) => {
    const { player, home } = await comeHome();
    if (button === 'CC_buttonInteractionBack') home.on_click_buttonInteraction();
    await tapHastily(player, HOME, button);
  },
);

test('A second tap on the cross of a dialog opens nothing that lay below it', async () => {
  const { player } = await comeHome();
  await player.show('PanelMallDialog');
  await tapHastily(player, 'PanelMallDialog', 'CC_buttonClose');
});

test('A player who has seen the heroine come in once may use all buttons within two seconds', async () => {
  const player = await Player.comeHome({ ...resident, Story: ['stepIn'] });
  await player.wait(1.5);
  await player.tap(HOME, 'CC_buttonFreeWear');
  await player.opens('PanelChangeCloth');
  expect(player.errors).toEqual([]);
});

test('Nothing opens by itself before a player who is on her way out', async () => {
  const player = await Player.comeHome({ ...resident, Story: ['stepIn'] }, { hasPopUps: true });
  const home = homeOf(player);
  let arrive: (() => void) | undefined;
  Object.assign(home.heroine ?? {}, {
    playAnimation: (_: string, { onEnd }: { onEnd(): void }) => (arrive = onEnd),
  });
  await player.until(() => arrive);
  await player.tap(HOME, 'CC_buttonGarden');
  arrive?.();
  await player.wait(0.1);
  expect(home.isFocus).toBe(true);
  await player.opens('PanelGarden');
  expect(player.errors).toEqual([]);
});

test('The camera rises to a game in the sky and comes down from there, and all is ready for another one', async () => {
  const { player, home } = await comeHome();
  await player.tap(HOME, 'CC_buttonInteraction');
  await player.tap(HOME, 'CC_buttonInteractionMagic');
  await player.opens('PanelInteractionTipDialog');
  await player.tap('PanelInteractionTipDialog', 'CC_buttonAd');
  await player.until(() => home.destroyed || home.camera.position.y > 2);
  await player.opens(GAME);
  await player.closes(HOME);

  player.game.Director.openPanelWithClearLayer(HOME, { bFromPractice: true });
  await player.opens(HOME);
  const { camera, interactionPanel, heroine } = homeOf(player);
  expect(camera.position.y).toBeGreaterThan(4);
  await player.wait(SETTLED);
  expect(camera.position.y).toBeCloseTo(0.7, 1);
  expect([camera.angles.x, heroine?.position.x]).toEqual([expect.closeTo(0, 1), 0]);
  expect(interactionPanel.visible).toBe(true);
  await player.tap(HOME, 'CC_buttonInteractionBack');
  await player.tap(HOME, 'CC_buttonFreeWear');
  await player.opens('PanelChangeCloth');
  expect(player.errors).toEqual([]);
});

test('After an hour at home there is no more of anything than after some minutes', async () => {
  const { player } = await comeHome();
  const play = (seconds: number) => {
    for (let i = 0; i < seconds * 10; i++) player.game.Loop.step(0.1, UNSEEN);
  };
  play(300);
  await player.wait(1);
  const before: Record<string, number> = player.game.countAll();
  play(3600);
  await player.wait(1);
  const after: Record<string, number> = player.game.countAll();
  // She may think at one time and dance at the other.
  for (const thing in after) expect(after[thing], thing).toBeLessThan(before[thing] + 9);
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

test('Night falls at home, but not on painted pictures', async () => {
  const { player, home } = await comeHome();
  await player.tap(HOME, 'CC_buttonDecSwitch');
  await player.wait(2);
  expect(home.resNode.tint).not.toBe(0xffffff);
  await player.show('PanelFairyIllustrateBook');
  await player.wait(1);
  const album = player.find<PanelMain>('PanelFairyIllustrateBook');
  expect(album.resNode.tint).toBe(0xffffff);
});
