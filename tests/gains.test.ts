import { expect, test } from 'vitest';
import type { PanelOnlineReward } from '../src/data/PanelOnlineReward.ts';
import type { PanelSignEx } from '../src/data/PanelSignEx.ts';
import type { FairyActionOnlineReward } from '../src/hub/FairyActionOnlineReward.ts';
import type { PanelMain } from '../src/hub/PanelMain.ts';
import { Player } from './Player.ts';
import { resident } from './resident.ts';

const [HOME, SIGN, PRESENT] = ['PanelMain', 'PanelSignEx', 'PanelOnlineReward'];
const [DIAMOND, GOLD] = [1, 2];

const find = <Panel>(player: Player, name: string) =>
  player.game.Director.findPanelByName(name) as unknown as Panel;
const amountOf = (player: Player, id: number) =>
  player.saved<Record<number, { amount: number }>>('items_data')?.[id]?.amount ?? 0;

/** On a day on which luck grants everything, with the sign-in open. */
async function comeHome() {
  const player = await Player.open(resident, { hasPopUps: true });
  player.game.Clock.random = () => 0.01;
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.opens(HOME);
  await player.opens(SIGN);
  return player;
}

test('the gift of the day is hers once, and after midnight the open screen gives the next one', async () => {
  const player = await comeHome();
  const { Clock } = player.game;
  const [diamonds, gold] = [amountOf(player, DIAMOND), amountOf(player, GOLD)];
  const signIn = () => {
    for (let tap = 0; tap < 3; tap++) find<PanelSignEx>(player, SIGN).on_click_buttonSign();
    return [amountOf(player, DIAMOND) - diamonds, amountOf(player, GOLD) - gold];
  };
  expect(signIn()).toEqual([40, 0]);
  Clock.wind(Clock.wall() + 24 * 3600);
  await player.wait(1);
  expect(signIn()).toEqual([40, 400]);
  expect(player.errors).toEqual([]);
});

test('the fairy brings a present, and whoever opens it has it once', async () => {
  const player = await comeHome();
  await player.wait(1);
  await player.tap(SIGN, 'CC_buttonClose');
  await player.closes(SIGN);
  const { place, fairyMain } = find<PanelMain>(player, HOME);
  const bag = () => (fairyMain?.childStateObj as FairyActionOnlineReward | undefined)?.goldDaizi;
  await player.until(() => bag()?.isLoaded);
  await player.wait(2);
  const { x, y } = place.stagePoint(bag()!.getWorldPosition(place.camera.position.clone()));
  await player.tap({ x, y: y + 8 });
  await player.opens(PRESENT);

  const before = amountOf(player, GOLD);
  const present = find<PanelOnlineReward & { getReward(): void }>(player, PRESENT);
  for (let video = 0; video < 2; video++) present.getReward();
  expect(amountOf(player, GOLD)).toBe(before + 500);
  await player.closes(PRESENT);
  expect(player.errors).toEqual([]);
});
