import { expect, test } from 'vitest';
import type { PanelDrawSuit } from '../src/features/wardrobe/PanelDrawSuit.ts';
import type { PanelSuitPreview } from '../src/features/wardrobe/PanelSuitPreview.ts';
import type { RoleAvatar } from '../src/people/heroine/RoleAvatar.ts';
import type { Label } from '../src/uikit/Label.ts';
import { Player } from './Player.ts';
import { bag, resident } from './resident.ts';

const DIAMOND = 1;
/** A whole suit, and what the lantern feast gives first, but for its last part. */
const WALTZ = [11041, 11042, 11043, 11044, 11045, 11046];
const LANTERNS = [11201, 11202, 11203, 11204, 11205];
const RABBIT = 11206;
/** Two everyday suits have their own hair, the third has none. */
const [BOB, PONYTAIL, OWN_HAIR] = [11015, 11026, 10022];

async function play(partIds: number[], diamonds = 0) {
  const parts = Object.fromEntries(partIds.map((id) => [id, 1]));
  const items_data = bag({ [DIAMOND]: diamonds, ...parts });
  const player = await Player.comeHome({ ...resident, items_data });
  return { player, has: (id: number) => player.amountOf(id) };
}

test('A whole suit brings its reward once, however fast one taps', async () => {
  const { player, has } = await play(WALTZ);
  await player.tap('PanelMain', 'CC_buttonGames');
  await player.tap('PanelMain', 'CC_buttonSuit');
  await player.opens('PanelSuit');
  await player.tap('PanelSuit', 'CC_buttonSuitClass02');
  await player.opens('PanelSuitPreview');

  // With such luck she may double it for a video.
  player.game.Clock.random = () => 0;
  const preview = player.find<PanelSuitPreview>('PanelSuitPreview');
  for (let i = 0; i < 2; i++) preview.on_click_buttonReward();
  await player.opens('PanelVideoDoubleReward');
  await player.tap('PanelVideoDoubleReward', 'CC_buttonClose');
  for (let i = 0; i < 2; i++) preview.on_click_buttonReward();
  expect([has(DIAMOND), preview.spriteRewarded.visible]).toEqual([200, true]);
  expect(player.errors).toEqual([]);
});

test('A suit without hair is shown with her own, whichever suits she has seen before', async () => {
  const { player } = await play([]);
  await player.show('PanelSuitPreview', { suitTypeId: 1 });
  const { avatar } = player.find<{ avatar: RoleAvatar }>('PanelSuitPreview');
  const wears = (partId: number) =>
    player.until(() => avatar.isPartUsed(partId) && !avatar.bLoading);
  await wears(BOB);
  for (const partId of [PONYTAIL, OWN_HAIR]) {
    await player.tap('PanelSuitPreview', 'CC_buttonRight');
    await wears(partId);
  }
});

test('What the lanterns give is hers when she has paid, whether she waits for it or not', async () => {
  const { player, has } = await play(LANTERNS, 1000);
  // With such luck no dialog offers a video.
  player.game.Clock.random = () => 0.99;
  await player.show('PanelDrawSuit');
  const feast = () => player.find<PanelDrawSuit>('PanelDrawSuit');
  for (let i = 0; i < 2; i++) feast().on_click_buttonBigDiamond();
  expect([has(RABBIT), has(DIAMOND)]).toEqual([1, 600]);

  await player.opens('PanelPartGotDialog');
  await player.tap('PanelPartGotDialog', 'CC_buttonOk');
  await player.closes('PanelPartGotDialog');
  expect(player.see<Label>('PanelDrawSuit', 'CC_labelTitle').text).toContain('蓝色加场');

  await player.tap('PanelDrawSuit', 'CC_buttonBigDiamond');
  const next = [11211, 11212, 11213, 11214, 11215, 11216];
  feast().close();
  await player.closes('PanelDrawSuit');
  await player.opens('PanelPartGotDialog');
  expect([next.filter(has).length, has(DIAMOND)]).toEqual([1, 200]);
  expect(player.errors).toEqual([]);
});

test('Each video opens a lantern of its own', async () => {
  const { player, has } = await play([]);
  player.game.Clock.random = () => 0.99;
  await player.show('PanelDrawSuit');
  for (const count of [1, 2]) {
    await player.tap('PanelDrawSuit', 'CC_buttonSure');
    await player.opens('PanelPartGotDialog');
    expect([...LANTERNS, RABBIT].filter(has)).toHaveLength(count);
    await player.tap('PanelPartGotDialog', 'CC_buttonOk');
    await player.closes('PanelPartGotDialog');
  }
});
